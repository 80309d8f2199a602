using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Screens.Framework.Tweens;

public sealed partial class TweenAnimator
{
    /// <summary>One movement of a sequence, and what it moves.</summary>
    public sealed class TweenAnimationStep
    {
        /// <summary>Without one there is nothing to do.</summary>
        public SceneObject? target;

        public TweenAnimationData data = new();

        public TweenAnimationBase? GetTweenAnimationBase() => target is { IsDestroyed: false } ? data.GetTweenAnimation(target) : null;
    }
}
