/*
 * Fills the screen with a glow, rays and three pale stripes behind a prize. Show computes the glow
 * and rays once on the processor for a rarity and keeps them as a texture, which Paint stretches
 * over the area before it adds the stripes. Until Show has been called, Paint draws nothing.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;

namespace Korvalo.Game.Screens.Garage.Rider;

/// <summary>Light that bursts from behind a prize, in the colour of its rarity, over the whole screen.</summary>
public sealed class BlazeGround : Graphic
{
    private const int Width = 640;
    private const int Height = 360;
    private const int Rays = 20;
    private const float RayShare = 7f / 18f;
    private const float Tilt = 4f;

    /// <summary>Units from the middle, and how bright.</summary>
    private static readonly (float Left, float Light)[] Stripes = [(-405f, 0.34f), (-115f, 0.24f), (175f, 0.15f)];

    private Texture? _picture;
    private ItemRarity? _rarity;

    public BlazeGround()
        : base("blaze")
    {
        Place = Place.Fill(-LayoutBox.Reach, -LayoutBox.ReachAbove, -LayoutBox.Reach);
        IsTouchTarget = true;
    }

    public void Show(ItemRarity rarity)
    {
        // Drawing visits all 230,400 pixels, so the same rarity is not drawn twice. The old
        // texture belongs to this object and is destroyed before it is replaced.
        if (_rarity == rarity) return;
        _rarity = rarity;
        _picture?.Destroy();
        _picture = new Texture("blaze", Width, Height, Draw(RarityLook.Of(rarity))) { Repeats = false };
    }

    protected override void Paint(Painter painter)
    {
        Rectangle area = Rect.Area;
        if (_picture is not { IsDestroyed: false } picture) return;

        // It keeps its shape and covers everything.
        float growth = MathF.Max(area.Width / Width, area.Height / Height);
        // The larger ratio wins: an area of 1920 by 1440 gives max(3, 4) = 4, so the picture is
        // 2560 wide and 320 units hang over on either side.
        Vector2 size = new Vector2(Width, Height) * growth;
        painter.Picture(picture, new Rectangle(area.Centre.X - size.X * 0.5f, area.Centre.Y - size.Y * 0.5f, size.X, size.Y), new Rectangle(0f, 0f, 1f, 1f), Colour.White);
        foreach ((float left, float light) in Stripes)
        {
            var style = new ShapeStyle { Top = Colour.White.WithAlpha(light), Bottom = Colour.White.WithAlpha(0f), Lean = Surfaces.Lean };
            painter.Shape(new Rectangle(area.Centre.X + left, area.Y, 230f, area.Height), style);
        }
    }

    private static byte[] Draw(in RarityLook look)
    {
        var pixels = new byte[Width * Height * 4];
        Vector2 middle = new(Width * 0.5f, Height * 0.53f);
        for (int y = 0; y < Height; y++)
        {
            for (int x = 0; x < Width; x++)
            {
                Vector2 way = new Vector2(x + 0.5f, y + 0.5f) - middle;
                // Height counts 1.56 times, which makes the glow a flat ellipse. Both blends give
                // the ground colour at 0.52, so no ring shows where they meet.
                float far = (way * new Vector2(1f, 1.56f)).Length() / (Width * 0.65f);
                Colour ground = far < 0.52f ? Colour.Lerp(look.Glow, look.Ground, far / 0.52f) : Colour.Lerp(look.Ground, look.Edge, MathF.Min(1f, (far - 0.52f) / 0.6f));
                Colour lit = Colour.Lerp(ground, Colour.White, 0.1f * FindRay(way) * FindFade(way.Length() / (Width * 0.83f)));
                int at = (y * Width + x) * 4;
                (pixels[at], pixels[at + 1], pixels[at + 2], pixels[at + 3]) = (Byte(lit.R), Byte(lit.G), Byte(lit.B), 255);
            }
        }

        return pixels;
    }

    /// <summary>1 within a ray, with soft edges.</summary>
    private static float FindRay(Vector2 way)
    {
        // Position within one ray and its gap, from 0 to 1. Adding 2 keeps the value positive,
        // since % would keep a minus sign.
        float turn = (MathF.Atan2(way.X, way.Y) / MathF.Tau + Tilt / 360f + 2f) * Rays % 1f;
        float inside = RayShare * 0.5f - MathF.Abs(turn - RayShare * 0.5f);
        // Past the middle of the gap the next ray is nearer, so the distance is taken to its
        // start. Times the radius this becomes an arc length in pixels, which keeps edges one
        // pixel soft at any distance.
        if (turn > (1f + RayShare) * 0.5f) inside = turn - 1f;
        float pixels = inside * MathF.Tau / Rays * way.Length();
        return Numbers.Clamp01(pixels + 0.5f);
    }

    /// <summary>They begin outside the prize, and end before the edge.</summary>
    private static float FindFade(float far) => far < 0.48f ? Numbers.Clamp01((far - 0.22f) / 0.26f) : Numbers.Clamp01((0.84f - far) / 0.36f);

    /// <summary>
    /// Clamping prevents overflow in the cast, and adding 0.5 rounds to the nearest value.
    /// </summary>
    private static byte Byte(float part) => (byte)(Numbers.Clamp01(part) * 255f + 0.5f);
}
