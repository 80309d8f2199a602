using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Screens.Menus.Levels;

namespace Korvalo.Game.Screens.Tournaments;

/// <summary>The land of a tournament, cut to its half of the screen.</summary>
internal sealed class CupGround : Graphic
{
    private LevelPicture? _picture;

    public CupGround()
        : base("land") => IsTouchTarget = false;

    /// <summary>Degrees by which its sides lean.</summary>
    public float Lean { get; set; }

    /// <summary>Nobody can race there now.</summary>
    public bool IsShut { get; set; }

    public void Show(LevelData level, LevelPictures pictures)
    {
        _picture = new LevelPicture(pictures);
        _picture.Show(level);
    }

    protected override void Paint(Painter painter)
    {
        ShapeStyle style = new() { Lean = Lean, Fill = IsShut ? new Colour(0.6f, 0.6f, 0.6f) : Colour.White };
        painter.Shape(Rect.Area, style with { Fill = Palette.Ink7 });
        _picture?.Paint(painter, Rect.Area, style, IsShut ? 0.9f : 0f);
        painter.Shape(Rect.Area, style with { Top = Palette.Ink9.WithAlpha(0f), Bottom = Palette.Ink9.WithAlpha(0.75f) });
    }
}
