/*
 * Looks up in the font's pair positioning tables how far to move the second letter of a pair. Find
 * takes the subtables of the "kern" feature, and GapBetween goes through them in order, finding a
 * value record by single glyph or by class. Places are byte offsets into the font, and gaps are in
 * the font's own units.
 */
using System.Numerics;

namespace Korvalo.Engine.UI.Text;

/// <summary>Pairs of letters that stand closer together or farther apart than their widths say.</summary>
internal sealed class PairTable
{
    private const int PairLookup = 2;
    private const int MovesNext = 0x0004;

    private readonly FontFile _font;
    private readonly int[] _subtables;

    private PairTable(FontFile font, int[] subtables)
    {
        _font = font;
        _subtables = subtables;
    }

    /// <summary>
    /// Null if the feature's lookup is of another kind, so callers must do without gaps then.
    /// </summary>
    public static PairTable? Find(FontFile font, int positions)
    {
        (int kind, int[] subtables) = FeatureSearch.Find(font, positions, "kern");
        return kind == PairLookup ? new PairTable(font, subtables) : null;
    }

    /// <summary>The first subtable that knows the pair decides.</summary>
    public int GapBetween(int left, int right)
    {
        foreach (int table in _subtables)
        {
            int place = GlyphCoverage.IndexOf(_font, table + _font.Read16(table + 2), left);
            if (place < 0) continue;
            int record = _font.Read16(table) == 1 ? FindPair(table, place, right) : FindClasses(table, left, right);
            // Only FindPair gives 0, for a pair that isn't listed, and the next subtable is tried.
            // A class table that covers the left letter always decides, even with a gap of 0.
            if (record != 0) return ReadGap(_font.Read16(table + 4), record);
        }

        return 0;
    }

    private int FindPair(int table, int place, int right)
    {
        // Each entry is the right glyph in 2 bytes, then the value records. The entries are sorted
        // by glyph, which the search relies on.
        int stride = 2 + SizeOf(table);
        int set = table + _font.Read16(table + 10 + place * 2);
        int found = GlyphCoverage.Search(_font, set + 2, _font.Read16(set), stride, hasRanges: false, right);
        return found < 0 ? 0 : set + 2 + found * stride + 2;
    }

    private int FindClasses(int table, int left, int right)
    {
        int first = GlyphCoverage.ClassOf(_font, table + _font.Read16(table + 8), left);
        int second = GlyphCoverage.ClassOf(_font, table + _font.Read16(table + 10), right);
        // Records form a grid with a row for each left class. With 5 right classes, classes 2 and
        // 3 lead to record 2 * 5 + 3 = 13.
        return table + 16 + (first * _font.Read16(table + 14) + second) * SizeOf(table);
    }

    /// <summary>Bytes of the two value records of a pair.</summary>
    private int SizeOf(int table) => 2 * (BitOperations.PopCount((uint)_font.Read16(table + 4)) + BitOperations.PopCount((uint)_font.Read16(table + 6)));

    /// <summary>
    /// A record holds only the fields whose bits are set, 2 bytes each, in bit order. For format 5
    /// one field comes before the advance, so it is read at record + 2.
    /// </summary>
    private int ReadGap(int format, int record) =>
        (format & MovesNext) == 0 ? 0 : _font.ReadSigned(record + 2 * BitOperations.PopCount((uint)(format & (MovesNext - 1))));
}
