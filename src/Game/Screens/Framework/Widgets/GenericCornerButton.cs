using System.Numerics;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Framework.Widgets;

/// <summary>
/// The button for the corners of the screen: drawn on past its outer side, and round where it looks into the picture. Its edge leans by the
/// same angle at any height.
/// </summary>
public sealed class GenericCornerButton : GenericButton
{
    private readonly bool _isMain;

    /// <param name="isMain">Larger than its neighbours: the most likely way on.</param>
    public GenericCornerButton(Orientation orientation = Orientation.BottomRight, bool isMain = false)
    {
        _isMain = isMain;
        SetOrientation(orientation);
    }

    /// <summary>Gives it the shape for another corner. Where it stands is up to its place.</summary>
    public void SetOrientation(Orientation orientation)
    {
        bool isLeft = orientation is Orientation.TopLeft or Orientation.BottomLeft;
        bool isTop = orientation is Orientation.TopLeft or Orientation.TopRight;
        ButtonSize size = isLeft ? ButtonSize.LeftRail : ButtonSize.RightRail;
        if (_isMain) size = size with { Height = ButtonSize.RightRailMain.Height, LeastWidth = ButtonSize.RightRailMain.LeastWidth, Text = ButtonSize.RightRailMain.Text };

        // The round corner is the inner one: above at the foot of the screen, below at its top.
        Vector4 corners = size.Corners;
        Size = isTop ? size with { Corners = new Vector4(corners.W, corners.Z, corners.Y, corners.X) } : size;

        // A click that makes it smaller must not part it from the edges.
        Rect.Pivot = new Vector2(isLeft ? 0f : 1f, isTop ? 1f : 0f);
    }

    /// <summary>The corner of the screen that it belongs to.</summary>
    public enum Orientation
    {
        TopLeft = 0,
        TopRight = 1,
        BottomLeft = 2,
        BottomRight = 3,
    }
}
