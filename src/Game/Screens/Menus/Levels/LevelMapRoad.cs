using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Menus.Levels;

/// <summary>The road along which the levels of the map stand, in colour as far as the player has come.</summary>
internal sealed class LevelMapRoad() : Graphic("road")
{
    private const float Width = 60f;

    /// <summary>It is seen beyond its ends when somebody pulls at the map.</summary>
    private const float Beyond = 3000f;

    private static readonly Colour[] Ahead = [Palette.Ink6, Palette.Ink7, Palette.Ink9];
    private static readonly Colour[] Behind = [Palette.Sun, Palette.Amber, Palette.Flame];

    /// <summary>How far the player has come.</summary>
    public float Way { get; set; }

    /// <summary>It runs upwards, and not to the right.</summary>
    public bool IsUpright
    {
        get;
        set
        {
            field = value;
            Place = value ? Place.AlongLeft(Width) with { AnchorMin = Spot.Bottom, AnchorMax = Spot.Top, Position = default } : Place.AlongBottom(Width, 16f);
        }
    }

    protected override void Paint(Painter painter)
    {
        Rectangle area = Rect.Area;
        float lane = Width / Ahead.Length;
        for (int i = 0; i < Ahead.Length; i++)
        {
            Rectangle ahead = IsUpright
                ? new Rectangle(area.X + i * lane, area.Y + Way, lane, area.Height - Way + Beyond)
                : new Rectangle(area.X + Way, area.Top - (i + 1) * lane, area.Width - Way + Beyond, lane);
            Rectangle behind = IsUpright ? ahead with { Y = area.Y - Beyond, Height = Way + Beyond } : ahead with { X = area.X - Beyond, Width = Way + Beyond };
            painter.Shape(ahead, new ShapeStyle { Fill = Ahead[i] });
            painter.Shape(behind, new ShapeStyle { Fill = Behind[i] });
        }
    }
}
