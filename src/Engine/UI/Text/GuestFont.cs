using System.Collections.Concurrent;
using System.Numerics;
using System.Runtime.InteropServices;
using HarfBuzzSharp;
using Korvalo.Engine.UI.Painting;

namespace Korvalo.Engine.UI.Text;

/// <summary>
/// Letters of one kind of writing that the game's typeface lacks, in one weight. HarfBuzz chooses their forms: Arabic letters
/// join, vowels of Hindi and Thai stand where they belong, and several signs make up one picture.
/// </summary>
internal sealed class GuestFont
{
    /// <summary>As in <see cref="Typeface"/>.</summary>
    private const float RimSteps = 500f;

    private readonly FontFile _file;
    private readonly Font _shaper;
    private readonly ConcurrentDictionary<(int Glyph, int Rim), Outline> _outlines = new();

    /// <param name="data">A font file in memory that is never moved.</param>
    public GuestFont(byte[] data)
    {
        _file = new FontFile(data);
        using var blob = new Blob(Marshal.UnsafeAddrOfPinnedArrayElement(data, 0), data.Length, MemoryMode.ReadOnly);
        using var face = new Face(blob, 0);
        _shaper = new Font(face);
        _shaper.SetScale(_file.UnitsPerEm, _file.UnitsPerEm);
        _shaper.SetFunctionsOpenType();
    }

    /// <summary>Appends the forms for a text, in the order in which it is read.</summary>
    public void Shape(ReadOnlySpan<char> text, bool isToLeft, List<GuestGlyph> glyphs)
    {
        using var buffer = new HarfBuzzSharp.Buffer();
        buffer.AddUtf16(text);
        buffer.Direction = isToLeft ? Direction.RightToLeft : Direction.LeftToRight;
        buffer.GuessSegmentProperties();
        _shaper.Shape(buffer);
        if (isToLeft) buffer.ReverseClusters();

        ReadOnlySpan<GlyphInfo> infos = buffer.GetGlyphInfoSpan();
        ReadOnlySpan<GlyphPosition> positions = buffer.GetGlyphPositionSpan();
        for (int first = 0; first < infos.Length;)
        {
            int end = first;
            int width = 0;
            while (end < infos.Length && infos[end].Cluster == infos[first].Cluster) width += positions[end++].XAdvance;
            // Written to the right, the first part has already gone past the letter when the next one is placed.
            int x = 0;
            for (int i = first; i < end; i++)
            {
                var shift = new Vector2(x + positions[i].XOffset, positions[i].YOffset);
                glyphs.Add(new GuestGlyph((int)infos[i].Codepoint, shift / _file.UnitsPerEm, i == first ? width / (float)_file.UnitsPerEm : 0f));
                if (i == first && !isToLeft) x -= width;
                x += positions[i].XAdvance;
            }

            first = end;
        }
    }

    /// <param name="rim">How much wider the letter is all around, for an outline behind it.</param>
    public Outline OutlineOf(int glyph, float rim = 0f)
    {
        (int Glyph, int Rim) key = (glyph, (int)MathF.Round(rim * RimSteps));
        return _outlines.TryGetValue(key, out Outline? known) ? known : _outlines.GetOrAdd(key, Trace);
    }

    private Outline Trace((int Glyph, int Rim) key)
    {
        var points = new List<GlyphPoint>();
        _file.ReadOutline(key.Glyph, points);
        foreach (ref GlyphPoint point in CollectionsMarshal.AsSpan(points)) point = point with { Position = point.Position / _file.UnitsPerEm };
        return GlyphTracer.Trace(points, key.Rim / RimSteps);
    }
}
