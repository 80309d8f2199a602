/*
 * Paints a softened picture of the chosen level's theme over the whole screen and fades from one
 * theme to the next. Show picks the land and starts a tween that drives _share from 0 to 1; Paint
 * reads _share and lays the new land over the previous one. Softened pictures are kept by theme,
 * so each is made once.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Themes;
using Korvalo.Game.Data;

namespace Korvalo.Game.Screens.Menus.Levels;

/// <summary>The land of the chosen level, far behind the map and out of focus.</summary>
internal sealed class LevelMapLand : Graphic
{
    private const float FadeSeconds = 0.35f;

    /// <summary>Names and counters are read before any sky.</summary>
    private const float ShadeHeight = 360f;

    private static readonly ShapeStyle Haze = new() { Top = Palette.Cream.WithAlpha(0.06f), Bottom = Palette.Cream.WithAlpha(0.2f) };
    private static readonly ShapeStyle Shade = new() { Top = Palette.Ink9.WithAlpha(0.62f), Bottom = Palette.Ink9.WithAlpha(0f) };

    private readonly Dictionary<Theme, Texture?> _lands = [];
    private readonly Action<float> _fade;
    private Texture? _land;
    private Texture? _before;
    /// <summary>
    /// The opacity of the new land; at 1 the previous one is no longer painted.
    /// </summary>
    private float _share = 1f;
    private int? _fadeId;

    public LevelMapLand()
        : base("land")
    {
        (Place, IsTouchTarget) = (Place.Fill(), false);
        _fade = share => _share = share;
    }

    public void Show(LevelThemeSO themes, Theme theme)
    {
        // A theme without a sprite is remembered as null too, so it is not looked up again.
        if (!_lands.TryGetValue(theme, out Texture? land)) _lands[theme] = land = themes.GetThemeSprite(theme)?.MakeSoft();
        if (land == _land) return;
        (_before, _land) = (_land, land);
        // An older fade must stop first, or two tweens would write _share in turn. This needs a
        // World, so the land must already be part of one.
        World!.Tweens.Cancel(_fadeId);
        _fadeId = World.Tweens.Run(0f, 1f, FadeSeconds, _fade).InRealTime().Id;
    }

    protected override void Paint(Painter painter)
    {
        // The screen's corners are turned into local coordinates, so the land covers the screen
        // even where this element is smaller.
        Rectangle screen = Canvas!.Rect.ScreenArea;
        Vector2 low = Rect.ToLocal(new Vector2(screen.X, screen.Y)), high = Rect.ToLocal(new Vector2(screen.Right, screen.Top));
        var area = new Rectangle(low.X, low.Y, high.X - low.X, high.Y - low.Y);
        // The old land stays at full opacity beneath the new one; fading both would let the
        // background through halfway.
        if (_share < 1f) PaintLand(painter, area, _before, 1f);
        PaintLand(painter, area, _land, _share);
        painter.Shape(area, Haze);
        painter.Shape(area with { Y = area.Top - ShadeHeight, Height = ShadeHeight }, Shade);
    }

    private static void PaintLand(Painter painter, in Rectangle area, Texture? texture, float opacity)
    {
        if (texture is not { IsPrepared: true } land) return;
        // Crops the middle of the texture to the shape of the area. For an area of 1600 by 800 and
        // a square texture this gives 2, so the full width and half the height are used, from 0.25
        // to 0.75. A result of 0.5 would crop the width in the same way.
        float wanted = area.Width / area.Height * land.Height / land.Width;
        Rectangle part = wanted < 1f ? new Rectangle((1f - wanted) * 0.5f, 0f, wanted, 1f) : new Rectangle(0f, (1f - 1f / wanted) * 0.5f, 1f, 1f / wanted);
        painter.Picture(land, area, part, Colour.White.WithAlpha(opacity));
    }
}
