/*
 * Paints the backdrop of the event screen from back to front: a gradient, the city picture, two
 * shades, then rays and two rings around one middle. EventScreenUI sets RingPlace and RingRadius
 * whenever it arranges itself, and Paint works out all positions from them and from its own area.
 * The picture is loaded while the element is enabled and freed when it is disabled.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework.Widgets;

namespace Korvalo.Game.Screens.Events;

/// <summary>A night in the city, and rings of light for the prize.</summary>
internal sealed class EventGround : Graphic
{
    private const float RingWidth = 16f;
    private const int Rays = 22;

    private static readonly ShapeStyle Whole = Surfaces.Plain(Colour.White, 0f);
    private static readonly ShapeStyle Night = new() { Top = Colour.FromHex("#1E1650"), Bottom = Colour.FromHex("#4A2A78") };
    private static readonly ShapeStyle TopShade = new() { Top = Colour.FromHex("#0A0A2899"), Bottom = Colour.FromHex("#0A0A2800") };
    private static readonly ShapeStyle SideShade = new() { Top = Colour.FromHex("#0A0A28B8"), Bottom = Colour.FromHex("#0A0A2800"), IsSideways = true };
    private static readonly Colour Cyan = Colour.FromHex("#5FF4FF");
    private static readonly Colour Pink = Colour.FromHex("#FF9BFF");

    private readonly PagePicture _city = new("textures/modes/night.jpg");

    /// <summary>
    /// Negative insets make it reach beyond its parent by LayoutBox.Reach on each side. Whatever is
    /// measured from the screen's edge has to take that off again, as Paint does for the middle of
    /// the rings.
    /// </summary>
    public EventGround()
        : base("ground") => Place = Place.Fill(-LayoutBox.Reach, -LayoutBox.Reach, -LayoutBox.Reach, -LayoutBox.Reach);

    /// <summary>The middle of the rings, in units from the right side and the top of the screen.</summary>
    public Vector2 RingPlace { get; set; }

    public float RingRadius { get; set; }

    protected override void OnEnabled() => _city.Load(World!);

    protected override void OnDisabled() => _city.Free(World!);

    protected override void Paint(Painter painter)
    {
        Rectangle area = Rect.Area;
        painter.Shape(area, Night);
        _city.Paint(painter, area, Whole);
        // Y grows upwards here, so a band that hangs from the top begins 420 units below it.
        painter.Shape(area with { Y = area.Top - 420f, Height = 420f }, TopShade);
        painter.Shape(area with { Width = area.Width * 0.6f }, SideShade);

        Vector2 middle = new(area.Right - LayoutBox.Reach - RingPlace.X, area.Top - LayoutBox.Reach - RingPlace.Y);
        PaintRays(painter, middle, area);
        PaintRing(painter, middle, RingRadius, Cyan);
        PaintRing(painter, middle, RingRadius - 3f * RingWidth, Pink);
    }

    private static void PaintRing(Painter painter, Vector2 middle, float radius, Colour colour)
    {
        var area = new Rectangle(middle.X - radius, middle.Y - radius, 2f * radius, 2f * radius);
        // A faint edge of 30.4 units lies under the bright one of 16. The bright ring is drawn in
        // by 7.2 units, which is half of the difference between the two widths.
        painter.Shape(area, Surfaces.Plain(colour.WithAlpha(0.05f), radius) with { Edge = colour.WithAlpha(0.25f), EdgeWidth = RingWidth * 1.9f });
        painter.Shape(area.Grow(-0.45f * RingWidth), Surfaces.Plain(Colour.Clear, radius) with { Edge = colour, EdgeWidth = RingWidth });
    }

    /// <summary>Short strokes all around, some of them missing.</summary>
    private void PaintRays(Painter painter, Vector2 middle, in Rectangle area)
    {
        // The painter is shared with the rings that follow, so its matrix is kept here and put
        // back after the loop. Otherwise they would be turned and moved like the last ray.
        Matrix4x4 ground = painter.ToScreen;
        painter.IsStill = false;
        // On a wide area 14 of the 22 places get a ray, on an upright one 8.
        for (int i = 0; i < Rays; i++)
        {
            // Where there is much to read they are missing: on the upper left, or on phones held upright above.
            if (i % 5 == 3 || i is > 8 and < 13 || (area.Height > area.Width && i is > 0 and < 11)) continue;
            float length = i % 2 == 0 ? 92f : 64f;
            // The order matters: out from the middle, then around it, then to its place on the
            // ground. Ray 5 starts 98 units outside RingRadius (50 + 2 * 24), is turned by 5/22 of
            // a circle, about 82 degrees, and is 64 long.
            painter.ToScreen = Matrix4x4.CreateTranslation(RingRadius + 50f + i % 3 * 24f, 0f, 0f)
                * Matrix4x4.CreateRotationZ(MathF.Tau * i / Rays) * Matrix4x4.CreateTranslation(middle.X, middle.Y, 0f) * ground;
            painter.Shape(new Rectangle(0f, -7f, length, 14f), Surfaces.Plain((i % 3 == 0 ? Pink : Colour.White).WithAlpha(0.75f), 2f));
        }

        painter.ToScreen = ground;
        painter.IsStill = true;
    }
}
