/*
 * Holds the picture for one level and paints it once it is there. Show asks the shared
 * LevelPictures for the level's own picture and falls back to the theme's sprite if there is none.
 * Loading runs in the background, so Paint checks on it each time and paints nothing until a
 * texture is prepared.
 */
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Screens.Framework.Widgets;

namespace Korvalo.Game.Screens.Menus.Levels;

/// <summary>Paints the picture of one level, cut to a shape.</summary>
internal sealed class LevelPicture(LevelPictures pictures)
{
    private LevelData? _level;
    private AssetLoading<Texture>? _coming;
    private Texture? _texture;

    public void Show(LevelData level)
    {
        _level = level;
        _coming = pictures.Find(level);
        _texture = _coming is null ? pictures.Themes.GetThemeSprite(level.Theme) : null;
        Take();
    }

    /// <summary>Fills the shape without distorting the picture.</summary>
    public void Paint(Painter painter, in Rectangle area, in ShapeStyle style, float greyness = 0f)
    {
        Take();
        // LevelPictures destroys textures it no longer keeps, even one still held here, so the
        // level is asked for again.
        if (_level is not null && _texture is { IsDestroyed: true }) Show(_level);
        if (_texture is { IsPrepared: true } texture) PagePicture.Fill(painter, texture, area, style, greyness);
    }

    private void Take()
    {
        if (_coming is not { IsDone: true }) return;
        _texture = _coming.Asset;
        // Cleared so that a finished loading is taken over once.
        _coming = null;
    }
}
