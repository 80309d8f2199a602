using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Menus.Levels;

/// <summary>The road along which the levels of the map stand, in colour as far as the player has come.</summary>
internal sealed class LevelMapRoad() : Graphic("road")
{
    public const float Height = 60f;

    /// <summary>It is seen beyond its ends when somebody pulls at the map.</summary>
    private const float Beyond = 3000f;

    private static readonly Colour[] Ahead = [Palette.Ink6, Palette.Ink7, Palette.Ink9];
    private static readonly Colour[] Behind = [Palette.Sun, Palette.Amber, Palette.Flame];

    /// <summary>How far the player has come.</summary>
    public float Way { get; set; }

    protected override void Paint(Painter painter)
    {
        Rectangle area = Rect.Area;
        for (int i = 0; i < Ahead.Length; i++)
        {
            var lane = new Rectangle(area.X + Way, area.Top - (i + 1) * Height / Ahead.Length, area.Width - Way + Beyond, Height / Ahead.Length);
            painter.Shape(lane, new ShapeStyle { Fill = Ahead[i] });
            painter.Shape(lane with { X = area.X - Beyond, Width = Way + Beyond }, new ShapeStyle { Fill = Behind[i] });
        }
    }
}
