namespace Korvalo.Game.Screens.Framework.Tweens;

public sealed partial class TweenAnimationData
{
    /// <summary>What becomes of the target at the end.</summary>
    public enum OnCompleteBehaviour
    {
        DoNothing = 0,
        Disable = 1,
        Destroy = 2,

        /// <summary>It is again as it was before.</summary>
        Reset = 3,
        InvokeEvent = 4,
    }
}
