namespace Korvalo.Game.Screens.Framework.Tweens;

public sealed partial class TweenAnimator
{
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
