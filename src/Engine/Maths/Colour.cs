using System.Globalization;
using System.Numerics;

namespace Korvalo.Engine.Maths;

/// <summary>A colour as designers write it (sRGB), with opacity. Parts may exceed 1 for light.</summary>
public readonly record struct Colour(float R, float G, float B, float A = 1f)
{
    public static readonly Colour White = new(1f, 1f, 1f);
    public static readonly Colour Black = new(0f, 0f, 0f);
    public static readonly Colour Clear = new(0f, 0f, 0f, 0f);

    /// <summary>Reads "#RRGGBB" or "#RRGGBBAA", with or without the "#".</summary>
    public static Colour FromHex(string text) =>
        TryFromHex(text, out Colour colour) ? colour : throw new FormatException($"\"{text}\" is no colour: write #RRGGBB or #RRGGBBAA.");

    public static bool TryFromHex(ReadOnlySpan<char> text, out Colour colour)
    {
        colour = default;
        ReadOnlySpan<char> digits = text.TrimStart('#');
        if (digits.Length is not (6 or 8)) return false;
        if (!uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint bits)) return false;
        if (digits.Length == 6) bits = (bits << 8) | 0xFF;
        colour = new Colour((bits >> 24) / 255f, ((bits >> 16) & 0xFF) / 255f, ((bits >> 8) & 0xFF) / 255f, (bits & 0xFF) / 255f);
        return true;
    }

    /// <summary>Eight digits: red, green, blue and opacity.</summary>
    public string ToHex()
    {
        return $"{Digits(R)}{Digits(G)}{Digits(B)}{Digits(A)}";

        static string Digits(float part) => $"{(int)MathF.Round(Math.Clamp(part, 0f, 1f) * 255f):X2}";
    }

    public static Colour Lerp(Colour a, Colour b, float t) =>
        new(float.Lerp(a.R, b.R, t), float.Lerp(a.G, b.G, t), float.Lerp(a.B, b.B, t), float.Lerp(a.A, b.A, t));

    /// <summary>By hue, saturation and value, each from 0 to 1. Values above 1 stay, for light.</summary>
    public static Colour FromHsv(float hue, float saturation, float value, float alpha = 1f)
    {
        float place = (hue - MathF.Floor(hue)) * 6f;
        return new Colour(Part(5f), Part(3f), Part(1f), alpha);

        float Part(float shift)
        {
            float k = (shift + place) % 6f;
            return value - value * saturation * Math.Clamp(MathF.Min(k, 4f - k), 0f, 1f);
        }
    }

    /// <summary>Hue from 0 to 1, saturation, and value, which may exceed 1.</summary>
    public (float Hue, float Saturation, float Value) ToHsv()
    {
        float value = MathF.Max(R, MathF.Max(G, B));
        float range = value - MathF.Min(R, MathF.Min(G, B));
        if (range <= 0f) return (0f, 0f, value);

        float sixth = value == R ? (G - B) / range : value == G ? 2f + (B - R) / range : 4f + (R - G) / range;
        return ((sixth < 0f ? sixth + 6f : sixth) / 6f, range / value, value);
    }

    /// <summary>Part by part, opacity included: how a tint works.</summary>
    public static Colour operator *(Colour a, Colour b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    /// <summary>Brighter above 1, darker below; opacity stays.</summary>
    public Colour Brighten(float factor) => new(R * factor, G * factor, B * factor, A);

    public Colour WithAlpha(float alpha) => this with { A = alpha };

    /// <summary>The amounts of light, for sums and shaders. Opacity stays.</summary>
    public Vector4 ToLinear() => new(ToLinear(R), ToLinear(G), ToLinear(B), A);

    /// <summary>The colour that these amounts of light make.</summary>
    public static Colour FromLinear(Vector4 light) => new(FromLinear(light.X), FromLinear(light.Y), FromLinear(light.Z), light.W);

    public Vector4 ToVector() => new(R, G, B, A);

    private static float FromLinear(float part) => part <= 0.0031308f ? part * 12.92f : 1.055f * MathF.Pow(part, 1f / 2.4f) - 0.055f;

    private static float ToLinear(float part) => part <= 0.04045f ? part / 12.92f : MathF.Pow((part + 0.055f) / 1.055f, 2.4f);
}
