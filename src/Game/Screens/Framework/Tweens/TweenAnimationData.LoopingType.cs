namespace Korvalo.Game.Screens.Framework.Tweens;

public sealed partial class TweenAnimationData
{
    public enum LoopingType
    {
        Repeat = 0,

        /// <summary>There and back. At its end the target is as it was before.</summary>
        PingPong = 1,
    }
}
