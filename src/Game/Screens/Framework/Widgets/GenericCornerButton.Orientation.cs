namespace Korvalo.Game.Screens.Framework.Widgets;

public sealed partial class GenericCornerButton
{
    /// <summary>The corner of the screen that it belongs to.</summary>
    public enum Orientation
    {
        TopLeft = 0,
        TopRight = 1,
        BottomLeft = 2,
        BottomRight = 3,
    }
}
