namespace Korvalo.Engine.UI.Text;

/// <summary>Lists of glyphs as fonts write them: each glyph that is listed has an index or a class.</summary>
internal static class GlyphCoverage
{
    /// <summary>The place of a glyph in a coverage table, or -1.</summary>
    public static int IndexOf(FontFile font, int table, int glyph)
    {
        bool hasRanges = font.Read16(table) == 2;
        int stride = hasRanges ? 6 : 2;
        int found = Search(font, table + 4, font.Read16(table + 2), stride, hasRanges, glyph);
        if (found < 0 || !hasRanges) return found;

        int range = table + 4 + found * stride;
        return font.Read16(range + 4) + glyph - font.Read16(range);
    }

    /// <summary>The class of a glyph; 0 for all that are not listed.</summary>
    public static int ClassOf(FontFile font, int table, int glyph)
    {
        if (font.Read16(table) == 1)
        {
            int place = glyph - font.Read16(table + 2);
            return place >= 0 && place < font.Read16(table + 4) ? font.Read16(table + 6 + place * 2) : 0;
        }

        int found = Search(font, table + 4, font.Read16(table + 2), 6, hasRanges: true, glyph);
        return found < 0 ? 0 : font.Read16(table + 4 + found * 6 + 4);
    }

    /// <summary>The sorted entry that holds a glyph, or -1.</summary>
    public static int Search(FontFile font, int entries, int count, int stride, bool hasRanges, int glyph)
    {
        int low = 0;
        int high = count - 1;
        while (low <= high)
        {
            int middle = (low + high) / 2;
            int entry = entries + middle * stride;
            if (glyph < font.Read16(entry)) high = middle - 1;
            else if (glyph > font.Read16(hasRanges ? entry + 2 : entry)) low = middle + 1;
            else return middle;
        }

        return -1;
    }
}
