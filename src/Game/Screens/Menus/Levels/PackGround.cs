using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework.Widgets;

namespace Korvalo.Game.Screens.Menus.Levels;

/// <summary>The harbourmaster of Brasshaven, who holds the street up for whoever comes.</summary>
internal sealed class PackGround : Graphic
{
    /// <summary>Names are read before any sky.</summary>
    private const float ShadeHeight = 460f;

    /// <summary>How far the picture moves on a phone held upright, in shares of its height: there is room for him alone.</summary>
    private const float Aside = -0.52f;

    private static readonly ShapeStyle Fog = new() { Top = Colour.FromHex("#4E9FB4"), Bottom = Colour.FromHex("#2A8C94") };
    private static readonly ShapeStyle Shade = new() { Top = Palette.Ink9.WithAlpha(0.72f), Bottom = Palette.Ink9.WithAlpha(0f) };

    private readonly PagePicture _harbour = new("textures/modes/brasshaven.jpg");

    public PackGround()
        : base("ground") => (Place, IsTouchTarget) = (Place.Fill(), false);

    /// <summary>Nobody is let in yet.</summary>
    public bool IsDark { get; set; }

    protected override void OnEnabled() => _harbour.Load(World!);

    protected override void OnDisabled() => _harbour.Free(World!);

    protected override void Paint(Painter painter)
    {
        Rectangle area = LandGround.FindScreen(this);
        float aside = area.Height > area.Width ? Aside * area.Height : 0f;
        float light = IsDark ? 0.45f : 1f;
        painter.Shape(area, Fog);
        _harbour.Paint(painter, area, Surfaces.Plain(new Colour(light, light, light), 0f), IsDark ? 0.7f : 0f, aside);
        painter.Shape(area with { Y = area.Top - ShadeHeight, Height = ShadeHeight }, Shade);
    }
}
