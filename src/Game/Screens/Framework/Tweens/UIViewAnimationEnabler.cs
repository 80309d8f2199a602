using System.Collections;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Screens.Framework.Tweens;

/// <summary>
/// Lets the elements of a view appear one after another. There are two groups of them: the normal one, mostly buttons, and another
/// that can appear anew on its own, as when the player turns a page. All of it runs in real time.
/// </summary>
public sealed class UIViewAnimationEnabler : Component
{
    private const StateTweenSequenceState Hidden = StateTweenSequenceState.IdleHidden;
    private const StateTweenSequenceState Appearing = StateTweenSequenceState.Appear;

    public TweenAnimator[] NormalAnimators = [];

    /// <summary>Seconds from one to the next; otherwise all appear at once.</summary>
    public float AnimationNormalAppearDelay = -1f;

    public TweenAnimator[] OtherAnimators = [];

    /// <inheritdoc cref="AnimationNormalAppearDelay"/>
    public float AnimationOtherAppearDelay = -1f;

    /// <summary>Appear with the normal group, if that has a delay.</summary>
    public StateTweenAnimator[] StateTweenAnimators = [];

    public StateTweenAnimator[] OtherStateTweenAnimators = [];

    /// <summary>The normal group appears whenever this is switched on.</summary>
    public bool runOnEnable = true;

    private Routine? _normalRoutine;
    private Routine? _otherRoutine;
    private Routine? _otherTweenRoutine;
    private bool _isDue;

    /// <summary>Lets the normal group appear.</summary>
    public void Run()
    {
        if (AnimationNormalAppearDelay > 0f)
        {
            _normalRoutine = StartRoutine(ButtonDelayedAnimations());
            StartRoutine(DelayedTweenAnimations(StateTweenAnimators, AnimationNormalAppearDelay));
        }
        else
        {
            PlayAll(NormalAnimators, TweenAnimator.Type.Appear);
        }
    }

    public void Trigger() => Run();

    public void Hide()
    {
        PlayAll(NormalAnimators, TweenAnimator.Type.Hide);
        PlayAll(OtherAnimators, TweenAnimator.Type.Hide);
    }

    /// <summary>Lets the other group appear anew, also while the screen that holds it is just being switched on.</summary>
    public void HideAndAppearAnimators()
    {
        _otherRoutine?.Stop();
        if (AnimationOtherAppearDelay > 0f) _otherRoutine = StartRoutine(OtherDelayedAnimations());
        else PlayAll(OtherAnimators, TweenAnimator.Type.Appear, includeInactive: true);
        HideAndAppearStateTweenAnimators();
    }

    public void HideAndAppearStateTweenAnimators()
    {
        _otherTweenRoutine?.Stop();
        if (AnimationOtherAppearDelay > 0f)
        {
            _otherTweenRoutine = StartRoutine(DelayedTweenAnimations(OtherStateTweenAnimators, AnimationOtherAppearDelay));
            return;
        }

        foreach (StateTweenAnimator animator in OtherStateTweenAnimators)
        {
            if (animator.IsAlive()) animator.ChangeAnimationStateTo(Appearing);
        }
    }

    protected override void OnEnabled() => _isDue = runOnEnable;

    /// <summary>By then the elements below its object are switched on as well.</summary>
    protected override void OnLateFrame()
    {
        if (!_isDue) return;
        _isDue = false;
        Run();
    }

    protected override void OnDisabled()
    {
        _normalRoutine?.Stop();
        _otherRoutine?.Stop();
        PlayAll(NormalAnimators, TweenAnimator.Type.Hide);
    }

    private static void PlayAll(TweenAnimator[] animators, TweenAnimator.Type type, bool includeInactive = false)
    {
        foreach (TweenAnimator animator in animators)
        {
            if (animator.IsRunning || (includeInactive && animator.IsAlive())) animator.Play(type);
        }
    }

    /// <summary>The first appears at once, and those that are switched off take no time.</summary>
    private IEnumerator ButtonDelayedAnimations()
    {
        PlayAll(NormalAnimators, TweenAnimator.Type.Hide);
        foreach (TweenAnimator animator in NormalAnimators)
        {
            if (!animator.IsRunning) continue;
            animator.Play(TweenAnimator.Type.Appear);
            yield return Wait.RealSeconds(AnimationNormalAppearDelay);
        }
    }

    private IEnumerator OtherDelayedAnimations()
    {
        PlayAll(OtherAnimators, TweenAnimator.Type.Hide, includeInactive: true);
        foreach (TweenAnimator animator in OtherAnimators)
        {
            yield return Wait.RealSeconds(AnimationOtherAppearDelay);
            if (animator.IsAlive()) animator.Play(TweenAnimator.Type.Appear);
        }
    }

    private static IEnumerator DelayedTweenAnimations(StateTweenAnimator[] animators, float delay)
    {
        foreach (StateTweenAnimator animator in animators)
        {
            if (animator.IsAlive()) animator.ChangeAnimationStateTo(Hidden);
        }

        foreach (StateTweenAnimator animator in animators)
        {
            yield return Wait.RealSeconds(delay);
            if (animator.IsRunning) animator.ChangeAnimationStateTo(Appearing);
        }
    }
}
