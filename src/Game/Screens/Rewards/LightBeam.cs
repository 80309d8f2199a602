/*
 * Computes the picture of a light beam in code and stretches it over the element's area. Paint
 * makes the texture when it is first needed, and again if it has been destroyed. All pixels share
 * one colour; only their alpha gives the beam its shape.
 */
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Rewards;

/// <summary>Light that falls out of an open chest: narrow at its foot, wide above.</summary>
internal sealed class LightBeam : Graphic
{
    private const int Size = 128;

    /// <summary>Half of its foot's width, as a share of the picture.</summary>
    private const float Foot = 0.13f;

    private static readonly Colour Light = Colour.FromHex("#FFF0B8");

    private Texture? _picture;

    public LightBeam()
        : base("light")
    {
    }

    protected override void Paint(Painter painter)
    {
        if (_picture is not { IsDestroyed: false }) _picture = new Texture("beam", Size, Size, Draw()) { Repeats = false };
        painter.Picture(_picture, Rect.Area, new Rectangle(0f, 0f, 1f, 1f), Colour);
    }

    private static byte[] Draw()
    {
        var pixels = new byte[Size * Size * 4];
        for (int y = 0; y < Size; y++)
        {
            float up = (y + 0.5f) / Size;
            float half = float.Lerp(Foot, 0.5f, up);
            for (int x = 0; x < Size; x++)
            {
                float aside = MathF.Abs((x + 0.5f) / Size - 0.5f) / half;
                // Three factors: soft sides over the outer fifth of the half width, a quadratic
                // fade upwards, and a quick rise over the lowest twelfth. In the middle, halfway
                // up, that gives about 1 * 0.25 * 1. Beyond the sides the clamp gives 0.
                float light = Numbers.Clamp01((1f - aside) * 5f) * (1f - up) * (1f - up) * MathF.Min(1f, up * 12f);
                int at = (y * Size + x) * 4;
                (pixels[at], pixels[at + 1], pixels[at + 2]) = ((byte)(Light.R * 255f), (byte)(Light.G * 255f), (byte)(Light.B * 255f));
                pixels[at + 3] = (byte)(light * 255f);
            }
        }

        return pixels;
    }
}
