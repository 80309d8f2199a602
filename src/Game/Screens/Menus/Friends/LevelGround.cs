/*
 * Paints a level's picture as a dim backdrop in three layers: a solid dark ground, the picture if
 * there is one, and a see-through shade over both. Show picks the level, and null leaves the dark
 * ground and its shade.
 */
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Screens.Menus.Levels;

namespace Korvalo.Game.Screens.Menus.Friends;

/// <summary>The picture of a level, in the dark, behind a whole page.</summary>
internal sealed class LevelGround : Graphic
{
    private static readonly ShapeStyle Night = Surfaces.Plain(Palette.Ink9, 0f);
    private static readonly ShapeStyle Shade = new() { Top = Palette.Ink9.WithAlpha(0.35f), Bottom = Palette.Ink9.WithAlpha(0.55f) };

    private LevelPicture? _picture;

    public LevelGround()
        : base("ground") => Place = Place.Fill(-LayoutBox.Reach, 0f, -LayoutBox.Reach);

    public void Show(LevelData? level, LevelPictures pictures)
    {
        // A fresh picture for each level, so nothing of the level before can linger.
        _picture = level is null ? null : new LevelPicture(pictures);
        if (level is not null) _picture!.Show(level);
    }

    protected override void Paint(Painter painter)
    {
        painter.Shape(Rect.Area, Night);
        _picture?.Paint(painter, Rect.Area, Surfaces.Plain(Colour.White, 0f));
        painter.Shape(Rect.Area, Shade);
    }
}
