using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Framework.Tweens;

/// <summary>Plays the animations of a widget by their names, one at a time. When it is switched off, all that it moved is at its end.</summary>
public sealed partial class TweenAnimator : Component
{
    /// <summary>Of two for the same purpose the first is played.</summary>
    public List<Sequence> sequences = [];

    private List<TweenAnimationBase> _currentTweens = [];
    private int? _playOnCompleteId;

    /// <param name="customType">The name of a custom one.</param>
    public void Play(Type type, string customType = "")
    {
        foreach (TweenAnimationBase tween in _currentTweens) tween.Stop(setToFinalState: false);
        World.Tweens.Cancel(_playOnCompleteId);
        if (Find(type, customType) is not { } sequence)
        {
            D.LogWarning($"No sequence found for type {type}", this);
            return;
        }

        _currentTweens = sequence.Play();
        if (sequence.playOnComplete == Type.None) return;
        _playOnCompleteId = World.Tweens
            .Call(sequence.GetDuration(), () => Play(sequence.playOnComplete, sequence.playOnCompleteCustomType))
            .InRealTime().Id;
    }

    /// <param name="setToFinalState">Lets all that it moves jump to the end.</param>
    public void Stop(bool setToFinalState)
    {
        World.Tweens.Cancel(_playOnCompleteId);
        _playOnCompleteId = null;

        // What happens at the end of one may switch this animator off, which calls this again.
        List<TweenAnimationBase> stopped = _currentTweens;
        _currentTweens = [];
        foreach (TweenAnimationBase tween in stopped) tween.Stop(setToFinalState);
    }

    /// <summary>Seconds that an animation lasts; 0 if there is none of that name.</summary>
    public float GetDuration(Type type, string customType = "") => Find(type, customType)?.GetDuration() ?? 0f;

    protected override void OnEnabled()
    {
        if (sequences.Find(static sequence => sequence.playOnEnable) is { } first) Play(first.type, first.customType);
    }

    protected override void OnDisabled() => Stop(setToFinalState: true);

    private Sequence? Find(Type type, string customType) =>
        type == Type.Custom ? sequences.Find(each => each.customType == customType) : sequences.Find(each => each.type == type);

    /// <summary>One movement of a sequence, and what it moves.</summary>
    public sealed class TweenAnimationStep
    {
        /// <summary>Without one there is nothing to do.</summary>
        public SceneObject? target;

        public TweenAnimationData data = new();

        public TweenAnimationBase? GetTweenAnimationBase() => target is { IsDestroyed: false } ? data.GetTweenAnimation(target) : null;
    }

    /// <summary>What a sequence is for.</summary>
    public enum Type
    {
        None = 0,
        Appear = 1,
        Idle = 2,
        Hide = 3,
        Win = 4,
        Lose = 5,
        Click = 6,

        /// <summary>It has a name of its own.</summary>
        Custom = 999,
    }
}
