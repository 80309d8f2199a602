/*
 * Reads a colour from a hex string or a list of three or four numbers, and writes hex where that
 * reproduces the value exactly.
 */
using Korvalo.Engine.Maths;
using Newtonsoft.Json.Linq;

namespace Korvalo.Engine.Content.Formats;

/// <summary>"#RRGGBB", "#RRGGBBAA", or [r, g, b, a] for light beyond 1.</summary>
internal sealed class ColourFormat : ContentFormat<Colour>
{
    private const string Meaning = "A colour (\"#RRGGBB\", \"#RRGGBBAA\" or [r, g, b, a])";

    public override Colour Read(JToken json)
    {
        if (json.Type == JTokenType.String)
            return Colour.TryFromHex((string?)json, out Colour colour) ? colour : throw new FormatException($"{Meaning} is wanted.");

        float[] parts = NumberList.Read(json, 3, 4, Meaning);
        // Three numbers mean an alpha of 1, so Write can leave it out then.
        return new Colour(parts[0], parts[1], parts[2], parts.Length > 3 ? parts[3] : 1f);
    }

    public override JToken Write(Colour value)
    {
        string text = $"#{Byte(value.R):X2}{Byte(value.G):X2}{Byte(value.B):X2}";
        if (value.A != 1f) text += $"{Byte(value.A):X2}";
        // Bytes can lose precision or range: 0.5 rounds to 128 and 2 is clamped to 255, hence the
        // comparison after parsing the text again.
        if (Colour.FromHex(text) == value) return text;
        return value.A == 1f ? NumberList.Write(value.R, value.G, value.B) : NumberList.Write(value.R, value.G, value.B, value.A);
    }

    private static int Byte(float part) => (int)MathF.Round(Math.Clamp(part, 0f, 1f) * 255f);
}
