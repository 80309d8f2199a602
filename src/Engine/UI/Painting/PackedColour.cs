using Korvalo.Engine.Maths;

namespace Korvalo.Engine.UI.Painting;

/// <summary>Colours as the shader reads them: a byte each for red, green, blue and opacity, the first one lowest.</summary>
internal static class PackedColour
{
    public static uint Pack(this Colour colour, float alpha = 1f) =>
        ToByte(colour.R) | ToByte(colour.G) << 8 | ToByte(colour.B) << 16 | ToByte(colour.A * alpha) << 24;

    /// <summary>The colour with a share of its tone lost, as bright as before.</summary>
    public static Colour Fade(this Colour colour, float greyness)
    {
        if (greyness <= 0f) return colour;
        float grey = colour.R * 0.299f + colour.G * 0.587f + colour.B * 0.114f;
        return Colour.Lerp(colour, new Colour(grey, grey, grey, colour.A), greyness);
    }

    private static uint ToByte(float part) => (uint)(Math.Clamp(part, 0f, 1f) * 255f + 0.5f);
}
