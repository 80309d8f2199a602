/*
 * Replaces a glyph by the form that a font feature, named by the caller, has for it. Find collects
 * the feature's subtables, and Swap uses the first that covers the glyph; a glyph that none covers
 * comes back unchanged.
 */
namespace Korvalo.Engine.UI.Text;

/// <summary>Other forms of single letters that a feature of the font puts in their place.</summary>
internal sealed class SwapTable
{
    private const int SingleLookup = 1;

    private readonly FontFile _font;
    private readonly int[] _subtables;

    private SwapTable(FontFile font, int[] subtables)
    {
        _font = font;
        _subtables = subtables;
    }

    public static SwapTable? Find(FontFile font, int substitutions, string feature)
    {
        (int kind, int[] subtables) = FeatureSearch.Find(font, substitutions, feature);
        return kind == SingleLookup ? new SwapTable(font, subtables) : null;
    }

    public int Swap(int glyph)
    {
        foreach (int table in _subtables)
        {
            int place = GlyphCoverage.IndexOf(_font, table + _font.Read16(table + 2), glyph);
            if (place < 0) continue;
            // Format 1 adds one signed difference to all its glyphs, wrapping at 16 bits: 65530 +
            // 10 gives 4. Otherwise each covered glyph has its own entry.
            return _font.Read16(table) == 1 ? (glyph + _font.ReadSigned(table + 4)) & 0xFFFF : _font.Read16(table + 6 + place * 2);
        }

        return glyph;
    }
}
