namespace Korvalo.Game.Screens.Framework.Tweens;

public sealed partial class TweenAnimationData
{
    public enum TweenType
    {
        Scale = 0,
        Fade = 1,
        Color = 2,
        Rotate = 3,

        /// <summary>Leads the anchors of an element, which fills the room between them.</summary>
        MoveAnchors = 4,

        /// <summary>Switches the target on or off.</summary>
        Activate = 5,
        Shake = 6,
        Move = 7,
    }
}
