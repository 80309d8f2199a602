/*
 * Reads a TrueType file straight from one byte array. The constructor finds the tables once and
 * keeps their offsets; later calls compute places from these and read big-endian numbers there, so
 * no parsed copy is kept. A character goes through FindGlyph to a glyph number, which the methods
 * for widths, gaps and outlines take. Widths and outline points come out in font units, to be
 * divided by UnitsPerEm, while Ascent and Descent are already divided.
 */
using System.Buffers.Binary;
using System.Numerics;

namespace Korvalo.Engine.UI.Text;

/// <summary>Reads what text needs from one weight of a typeface, in a TrueType file: letters, their outlines and widths, and pairs that stand closer.</summary>
internal sealed class FontFile
{
    /// <summary>
    /// Bits of the flags that begin a part of a composite glyph. They also decide how many bytes
    /// the part takes up, so ReadParts must heed them to find the next one.
    /// </summary>
    private const int CompositeWords = 0x0001;
    private const int CompositeOffsets = 0x0002;
    private const int CompositeScale = 0x0008;
    private const int CompositeMore = 0x0020;
    private const int CompositeTwoScales = 0x0040;
    private const int CompositeMatrix = 0x0080;

    private readonly byte[] _data;
    private readonly int _glyphs;
    private readonly int _places;
    private readonly bool _hasLongPlaces;
    private readonly int _widths;
    private readonly int _widthCount;
    private readonly int _characters;
    private readonly PairTable? _pairs;
    private readonly SwapTable? _evenFigures;

    /// <exception cref="InvalidDataException">It is no font with TrueType outlines.</exception>
    public FontFile(byte[] data)
    {
        // Must come first: Find and the Read methods below use it, and PairTable and SwapTable are
        // handed this object before the constructor ends.
        _data = data;
        int head = Find("head");
        int hhea = Find("hhea");
        UnitsPerEm = Read16(head + 18);
        _hasLongPlaces = Read16(head + 50) != 0;
        Ascent = ReadSigned(hhea + 4) / (float)UnitsPerEm;
        Descent = -ReadSigned(hhea + 6) / (float)UnitsPerEm;
        _widthCount = Read16(hhea + 34);
        _widths = Find("hmtx");
        _places = Find("loca");
        _glyphs = Find("glyf");
        _characters = FindCharacters(Find("cmap"));
        // Both tables are optional. Without them GapBetween gives 0 and FindEvenFigure gives back
        // its glyph.
        if (TryFind("GPOS", out int positions)) _pairs = PairTable.Find(this, positions);
        if (TryFind("GSUB", out int swaps)) _evenFigures = SwapTable.Find(this, swaps, "tnum");
    }

    public int UnitsPerEm { get; }

    /// <summary>How far the type reaches above the line it stands on, in heights of the type.</summary>
    public float Ascent { get; }

    /// <summary>
    /// The file counts depths below the line as negative, so the sign is turned: -500 with 2000
    /// units per em gives 0.25.
    /// </summary>
    public float Descent { get; }

    /// <summary>The glyph of a character, or 0 if there is none.</summary>
    public int FindGlyph(int character)
    {
        int groups = Read32(_characters + 12);
        int low = 0;
        int high = groups - 1;
        while (low <= high)
        {
            // Halving works because groups are sorted by character. Each takes 12 bytes: first
            // character, last character, glyph of the first. A group from 65 to 90 that starts at
            // glyph 10 gives 12 for character 67.
            int middle = (low + high) / 2;
            int group = _characters + 16 + middle * 12;
            if (character < Read32(group)) high = middle - 1;
            else if (character > Read32(group + 4)) low = middle + 1;
            else return Read32(group + 8) + character - Read32(group);
        }

        return 0;
    }

    /// <summary>The form of a figure that is as wide as all others, or the glyph itself.</summary>
    public int FindEvenFigure(int glyph) => _evenFigures?.Swap(glyph) ?? glyph;

    /// <summary>
    /// Records take 4 bytes and begin with the width. Glyphs beyond the last record share its
    /// width: with 3 records, glyph 7 reads record 2.
    /// </summary>
    public int WidthOf(int glyph) => Read16(_widths + Math.Min(glyph, _widthCount - 1) * 4);

    /// <summary>What a pair of glyphs moves together (below 0) or apart.</summary>
    public int GapBetween(int left, int right) => _pairs?.GapBetween(left, right) ?? 0;

    /// <summary>Appends the points of a glyph's outline.</summary>
    public void ReadOutline(int glyph, List<GlyphPoint> points) => ReadOutline(glyph, points, Matrix3x2.Identity, 0);

    internal int Read16(int at) => BinaryPrimitives.ReadUInt16BigEndian(_data.AsSpan(at));

    internal int ReadSigned(int at) => BinaryPrimitives.ReadInt16BigEndian(_data.AsSpan(at));

    internal int Read32(int at) => BinaryPrimitives.ReadInt32BigEndian(_data.AsSpan(at));

    internal bool HasTag(int at, string tag) => _data[at] == tag[0] && _data[at + 1] == tag[1] && _data[at + 2] == tag[2] && _data[at + 3] == tag[3];

    private int Find(string table) => TryFind(table, out int place) ? place : throw new InvalidDataException($"The font has no table \"{table}\".");

    /// <summary>
    /// The directory starts at byte 12 with 16 bytes per table; the offset at byte 8 of an entry
    /// counts from the start of the file.
    /// </summary>
    private bool TryFind(string table, out int place)
    {
        int count = Read16(4);
        for (int i = 0; i < count; i++)
        {
            if (!HasTag(12 + i * 16, table)) continue;
            place = Read32(12 + i * 16 + 8);
            return true;
        }

        place = 0;
        return false;
    }

    /// <summary>The table that holds all characters, also those beyond the first 65,536.</summary>
    private int FindCharacters(int cmap)
    {
        int count = Read16(cmap + 2);
        for (int i = 0; i < count; i++)
        {
            int table = cmap + Read32(cmap + 4 + i * 8 + 4);
            if (Read16(table) == 12) return table;
        }

        throw new InvalidDataException("The font has no full table of characters.");
    }

    private void ReadOutline(int glyph, List<GlyphPoint> points, in Matrix3x2 change, int depth)
    {
        // The entry after a glyph's own tells where its data ends. Short entries hold half the
        // offset, so 150 means byte 300.
        int from = _hasLongPlaces ? Read32(_places + glyph * 4) : Read16(_places + glyph * 2) * 2;
        int to = _hasLongPlaces ? Read32(_places + glyph * 4 + 4) : Read16(_places + glyph * 2 + 2) * 2;
        // Equal offsets mean a glyph without an outline, such as a space. The depth limit ends
        // composites that contain themselves, which would otherwise recurse until the stack
        // overflows.
        if (from == to || depth > 8) return;

        int contours = ReadSigned(_glyphs + from);
        if (contours >= 0) ReadContours(_glyphs + from, contours, points, change);
        else ReadParts(_glyphs + from + 10, points, change, depth);
    }

    private void ReadContours(int glyph, int contours, List<GlyphPoint> points, in Matrix3x2 change)
    {
        if (contours == 0) return;
        int ends = glyph + 10;
        // The list holds the index of the last point of each contour, so ends of 3 and 7 mean 8
        // points.
        int count = Read16(ends + contours * 2 - 2) + 1;
        int at = ends + contours * 2;
        // Skips the hinting instructions, whose length stands before them.
        at += 2 + Read16(at);

        var flags = new byte[count];
        for (int i = 0; i < count; i++)
        {
            byte flag = flags[i] = _data[at++];
            if ((flag & 8) == 0) continue;
            // A repeated flag is stored once with a count of further points: 9 followed by 3
            // covers four points. The index moves on here, too, so that the outer loop skips those
            // filled in.
            for (int repeats = _data[at++]; repeats > 0; repeats--) flags[++i] = flag;
        }

        var x = new int[count];
        // All x values stand before the y values, and their length is known only once they are
        // read.
        at = ReadCoordinates(at, flags, x, isShort: 2, isSame: 16);
        var y = new int[count];
        ReadCoordinates(at, flags, y, isShort: 4, isSame: 32);

        for (int i = 0, contour = 0; i < count; i++)
        {
            bool isLast = i == Read16(ends + contour * 2);
            if (isLast) contour++;
            points.Add(new GlyphPoint(Vector2.Transform(new Vector2(x[i], y[i]), change), (flags[i] & 1) != 0, isLast));
        }
    }

    /// <summary>
    /// Values are stored as steps from the point before. For a one-byte step isSame gives the sign,
    /// set for plus; otherwise it means no step and no bytes. Steps of +10, -4 and none give 10, 6,
    /// 6.
    /// </summary>
    private int ReadCoordinates(int at, byte[] flags, int[] values, int isShort, int isSame)
    {
        int value = 0;
        for (int i = 0; i < values.Length; i++)
        {
            if ((flags[i] & isShort) != 0)
            {
                value += (flags[i] & isSame) != 0 ? _data[at] : -_data[at];
                at++;
            }
            else if ((flags[i] & isSame) == 0)
            {
                value += ReadSigned(at);
                at += 2;
            }

            values[i] = value;
        }

        return at;
    }

    /// <summary>Letters with accents are made of others.</summary>
    private void ReadParts(int at, List<GlyphPoint> points, in Matrix3x2 change, int depth)
    {
        int flags;
        do
        {
            flags = Read16(at);
            int glyph = Read16(at + 2);
            at += 4;
            // Without this bit the two arguments are point numbers to be matched, not distances.
            if ((flags & CompositeOffsets) == 0) throw new InvalidDataException($"Glyph {glyph} is joined by points, which isn't read.");

            bool hasWords = (flags & CompositeWords) != 0;
            var move = hasWords ? new Vector2(ReadSigned(at), ReadSigned(at + 2)) : new Vector2((sbyte)_data[at], (sbyte)_data[at + 1]);
            at += hasWords ? 4 : 2;

            var part = new Matrix3x2(1f, 0f, 0f, 1f, move.X, move.Y);
            // At most one form of scale is read, and its bytes must be passed over to reach the
            // next part.
            if ((flags & CompositeScale) != 0)
            {
                part.M11 = part.M22 = ReadShare(at);
                at += 2;
            }
            else if ((flags & CompositeTwoScales) != 0)
            {
                (part.M11, part.M22) = (ReadShare(at), ReadShare(at + 2));
                at += 4;
            }
            else if ((flags & CompositeMatrix) != 0)
            {
                (part.M11, part.M12, part.M21, part.M22) = (ReadShare(at), ReadShare(at + 2), ReadShare(at + 4), ReadShare(at + 6));
                at += 8;
            }

            // The part's own change comes first, then that of the glyph around it: a move by 100
            // inside a scale of 0.5 ends at 50.
            ReadOutline(glyph, points, part * change, depth + 1);
        }
        while ((flags & CompositeMore) != 0);
    }

    /// <summary>
    /// Fixed-point number with 14 binary places, from -2 to just below 2: 8192 gives 0.5.
    /// </summary>
    private float ReadShare(int at) => ReadSigned(at) / 16384f;
}
