/*
 * Turns a mark at the front of a text into a Mark and tells how many characters it takes. TryRead
 * cuts the mark into name and value, looks the name up with TryFindKind and leaves the value to a
 * reader that suits the kind. The results go by the returned bool alone: after false, the mark and
 * its length may already be partly filled in.
 */
using System.Globalization;
using Korvalo.Engine.Maths;

namespace Korvalo.Engine.UI.Text;

/// <summary>Reads the marks inside texts. What it doesn't know is no mark, but text.</summary>
internal static class MarkReader
{
    private const int LongestMark = 80;

    /// <summary>Reads a mark that begins at the front of a text.</summary>
    /// <param name="length">How many characters it takes.</param>
    public static bool TryRead(ReadOnlySpan<char> text, out Mark mark, out int length)
    {
        mark = default;
        length = 0;
        // Looking no further than this keeps a lone opening sign from searching the whole text.
        // The first character itself isn't checked, so the caller has to find the sign. An end
        // below 2 means no closing sign, or nothing inside.
        int end = text[..Math.Min(text.Length, LongestMark)].IndexOf('>');
        if (end < 2) return false;

        length = end + 1;
        ReadOnlySpan<char> inside = text[1..end];
        if (inside[0] == '/') return TryReadEnd(inside[1..], out mark);

        // "size=80%" is cut at 4 into "size" and "80%"; "sprite name=X" is cut at its first space.
        int cut = inside.IndexOfAny('=', ' ');
        ReadOnlySpan<char> name = cut < 0 ? inside : inside[..cut];
        if (!TryFindKind(name, out MarkKind kind)) return false;
        mark = new Mark(kind);
        ReadOnlySpan<char> value = cut < 0 ? default : inside[(cut + 1)..];
        return kind == MarkKind.Icon ? TryReadIcon(value, ref mark) : TryReadValue(value, ref mark);
    }

    private static bool TryReadEnd(ReadOnlySpan<char> name, out Mark mark)
    {
        // An icon stands alone and encloses nothing, so it has no end mark.
        bool isKnown = TryFindKind(name, out MarkKind kind) && kind != MarkKind.Icon;
        mark = new Mark(kind) { IsEnd = true };
        return isKnown;
    }

    /// <summary>
    /// An unknown name also sets the kind to Bold, the enum's default, so only the result tells the
    /// two apart.
    /// </summary>
    private static bool TryFindKind(ReadOnlySpan<char> name, out MarkKind kind)
    {
        (bool isKnown, kind) = name switch
        {
            "b" => (true, MarkKind.Bold),
            "size" => (true, MarkKind.Size),
            "color" => (true, MarkKind.Colour),
            "alpha" => (true, MarkKind.Alpha),
            "uppercase" => (true, MarkKind.Uppercase),
            "voffset" => (true, MarkKind.Lift),
            "gradient" => (true, MarkKind.Gradient),
            "sprite" => (true, MarkKind.Icon),
            _ => (false, default),
        };
        return isKnown;
    }

    private static bool TryReadValue(ReadOnlySpan<char> value, ref Mark mark)
    {
        value = value.Trim('"');
        switch (mark.Kind)
        {
            // "80%" becomes the share 0.8, while "80" stays 80 units.
            case MarkKind.Size: return TryReadNumber(value, "%", 0.01f, ref mark) && mark.Number > 0f;
            case MarkKind.Lift: return TryReadNumber(value, "em", 1f, ref mark);
            case MarkKind.Alpha: return TryReadAlpha(value, out mark.Number);
            case MarkKind.Gradient: return TextGradients.TryFind(value, out mark.Gradient);
            case MarkKind.Colour:
                bool isColour = Colour.TryFromHex(value, out Colour colour) && value[0] == '#';
                mark.Colour = colour;
                return isColour;
            // Bold and uppercase take no value, so "b=1" is left as text.
            default: return value.IsEmpty;
        }
    }

    /// <summary>A number of units, or a share with its own ending.</summary>
    private static bool TryReadNumber(ReadOnlySpan<char> value, string ending, float worth, ref Mark mark)
    {
        mark.IsShare = value.EndsWith(ending);
        if (mark.IsShare) value = value[..^ending.Length];
        // The parser also accepts NaN and infinity, which would spoil every width reckoned from
        // them.
        if (!float.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out mark.Number) || !float.IsFinite(mark.Number)) return false;
        if (mark.IsShare) mark.Number *= worth;
        return true;
    }

    private static bool TryReadAlpha(ReadOnlySpan<char> value, out float alpha)
    {
        // "#80" is hexadecimal 128 and gives 128 / 255, about 0.5. The length is that of the value
        // before trimming.
        bool isAlpha = byte.TryParse(value.TrimStart('#'), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out byte number) && value.Length == 3;
        alpha = number / 255f;
        return isAlpha;
    }

    /// <summary>Reads "name=X" and "color=#RRGGBB", with or without quotation marks.</summary>
    private static bool TryReadIcon(ReadOnlySpan<char> value, ref Mark mark)
    {
        // Parts can come in any order, and double spaces leave empty ones that are passed over.
        // Any other part, or a colour that can't be read, makes the whole mark text.
        foreach (Range range in value.Split(' '))
        {
            ReadOnlySpan<char> part = value[range];
            if (part.StartsWith("name=")) mark.Icon = Icons.Find(part[5..].Trim('"'));
            else if (part.StartsWith("color=") && Colour.TryFromHex(part[6..].Trim('"'), out Colour colour)) mark.Colour = colour;
            else if (!part.IsEmpty) return false;
        }

        return mark.Icon is not null;
    }
}
