using Korvalo.Engine.Animation;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Bikes.Rider;

/// <summary>
/// Moves a rider who is on foot: in menus, and where races begin and end. Each state plays one of several clips, by chance, and who waits
/// for long looks around now and then.
/// </summary>
public sealed class CharacterAnimationController : Component
{
    private const string IdleBreak = "IdleBreak";
    private const string NewItem = "NewItem";
    private const string ItemAnimationValue = "ItemAnimationValue";

    /// <summary>Seconds between two things that somebody who waits does.</summary>
    private static readonly VariedNumber BreakTime = new(10f, 30f);

    /// <summary>The one beside it if nobody names another.</summary>
    public Animator? CharacterAnimator;

    /// <summary>A man's and a woman's.</summary>
    public AnimationClip[] IdleClips = [];

    public AnimationClip[] GreetingClips = [];
    public AnimationClip[] WinClips = [];
    public AnimationClip[] LoseClips = [];
    public AnimationClip[] WalkClips = [];
    public AnimationClip[] IdleBreakClips = [];

    [Stored]
    private bool shouldUseIdleBreaks = true;

    /// <summary>No two riders move in step.</summary>
    private float _pace = 1f;

    private bool _isMale = true;
    private int? _nextBreak;

    public void SetGenderSpecificValues(bool isMale)
    {
        _isMale = isMale;
        SetAnimationState(CharacterAnimationState.Idle, useRandomPlaySpeed: true);
    }

    public void SetAnimationState(CharacterAnimationState state, bool useRandomPlaySpeed)
    {
        if (FindAnimator() is not { } animator) return;
        if (FindClip(state) is not { } clip) (state, clip) = (CharacterAnimationState.Idle, FindClip(CharacterAnimationState.Idle));
        if (useRandomPlaySpeed) animator.Speed = _pace;
        Play(animator, state.ToString(), clip);
        PlanBreak(state == CharacterAnimationState.Idle);
    }

    /// <summary>Plays a clip that belongs to none of the states.</summary>
    public void ForceAnimateAnimation(AnimationClip clip)
    {
        if (FindAnimator() is not { } animator) return;
        Play(animator, nameof(CharacterAnimationState.ForceAnimation), clip);
        PlanBreak(isIdle: false);
    }

    /// <summary>Looks at what is new, and waits on.</summary>
    public void ShowOff(CharacterAnimations animation)
    {
        if (FindAnimator() is not { } animator) return;
        animator.SetFloat(ItemAnimationValue, (float)animation);
        animator.SetTrigger(NewItem);
        PlanBreak(isIdle: true);
    }

    protected override void OnEnabled()
    {
        _pace = Random.Shared.NextSingle() * 0.2f + 0.9f;
        PlanBreak(isIdle: true);
    }

    protected override void OnDisabled() => PlanBreak(isIdle: false);

    private static AnimationClip? Choose(AnimationClip[] clips) => clips.Length > 0 ? clips[Random.Shared.Next(clips.Length)] : null;

    private static void Play(Animator animator, string state, AnimationClip? clip)
    {
        animator.SetClip(state, clip);
        animator.SetTrigger(state);
    }

    private Animator? FindAnimator() => CharacterAnimator ??= Object.Get<Animator>();

    private AnimationClip? FindClip(CharacterAnimationState state) => state switch
    {
        CharacterAnimationState.Greeting => Choose(GreetingClips),
        CharacterAnimationState.Win => Choose(WinClips),
        CharacterAnimationState.Lose => Choose(LoseClips),
        CharacterAnimationState.Walk => Choose(WalkClips),
        CharacterAnimationState.Idle => IdleClips.ElementAtOrDefault(_isMale ? 0 : 1) ?? IdleClips.FirstOrDefault(),
        _ => null,
    };

    /// <summary>Riders may be dressed before they join a scene. Their first break is planned once they have.</summary>
    private void PlanBreak(bool isIdle)
    {
        if (Object.World is not { } world) return;
        world.Tweens.Cancel(_nextBreak);
        _nextBreak = isIdle && shouldUseIdleBreaks && IdleBreakClips.Length > 0 ? world.Tweens.Call(BreakTime.At(0f, Random.Shared.NextSingle()), DoIdleBreak).Id : null;
    }

    private void DoIdleBreak()
    {
        if (FindAnimator() is { } animator) Play(animator, IdleBreak, Choose(IdleBreakClips));
        PlanBreak(isIdle: true);
    }
}
