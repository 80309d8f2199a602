using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Themes;

namespace Korvalo.Game.Screens.Menus.Levels;

/// <summary>The picture of a land behind a whole page. Another land fades in.</summary>
internal sealed class LandGround : Graphic
{
    private const float FadeSeconds = 0.35f;

    /// <summary>Names and counters are read before any sky.</summary>
    private const float ShadeHeight = 360f;

    private static readonly ShapeStyle Haze = new() { Top = Palette.Cream.WithAlpha(0.06f), Bottom = Palette.Cream.WithAlpha(0.2f) };
    private static readonly ShapeStyle Shade = new() { Top = Palette.Ink9.WithAlpha(0.62f), Bottom = Palette.Ink9.WithAlpha(0f) };

    private readonly Dictionary<Theme, Texture?> _lands = [];
    private readonly Action<float> _fade;
    private Colour _colour;
    private Texture? _land;
    private Texture? _before;
    private float _share = 1f;
    private int? _fadeId;

    public LandGround()
        : base("land")
    {
        (Place, IsTouchTarget) = (Place.Fill(), false);
        _fade = share => _share = share;
    }

    /// <summary>Far away and out of focus, for pages with much before it.</summary>
    public bool IsSoft { get; init; }

    /// <summary>The whole screen, also where the page keeps clear of its edges.</summary>
    public static Rectangle FindScreen(Graphic ground)
    {
        Rectangle screen = ground.Canvas!.Rect.ScreenArea;
        Vector2 low = ground.Rect.ToLocal(new Vector2(screen.X, screen.Y)), high = ground.Rect.ToLocal(new Vector2(screen.Right, screen.Top));
        return new Rectangle(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }

    public void Show(LevelThemeSO themes, Theme theme)
    {
        if (!_lands.TryGetValue(theme, out Texture? land)) _lands[theme] = land = IsSoft ? themes.GetThemeSprite(theme)?.MakeSoft() : themes.GetThemeSprite(theme);
        if (land == _land) return;
        _colour = themes.GetBackgroundColorForTheme(theme);
        (_before, _land) = (_land, land);
        World!.Tweens.Cancel(_fadeId);
        _fadeId = World.Tweens.Run(0f, 1f, FadeSeconds, _fade).InRealTime().Id;
    }

    protected override void Paint(Painter painter)
    {
        Rectangle area = FindScreen(this);

        // Until a picture has been read, there is the one before, or a plain ground in its colour.
        if (_land is not { IsPrepared: true } && _before is not { IsPrepared: true }) painter.Shape(area, new ShapeStyle { Fill = _colour });
        if (_share < 1f || _land is not { IsPrepared: true }) PaintLand(painter, area, _before, 1f);
        PaintLand(painter, area, _land, _share);
        if (IsSoft) painter.Shape(area, Haze);
        painter.Shape(area with { Y = area.Top - ShadeHeight, Height = ShadeHeight }, Shade);
    }

    private static void PaintLand(Painter painter, in Rectangle area, Texture? texture, float opacity)
    {
        if (texture is not { IsPrepared: true } land) return;
        float wanted = area.Width / area.Height * land.Height / land.Width;
        Vector2 size = wanted < 1f ? new Vector2(wanted, 1f) : new Vector2(1f, 1f / wanted), corner = (Vector2.One - size) * 0.5f;
        painter.Picture(land, area, new Rectangle(corner.X, corner.Y, size.X, size.Y), Colour.White.WithAlpha(opacity));
    }
}
