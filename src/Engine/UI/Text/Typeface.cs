using System.Collections.Concurrent;
using System.Numerics;
using Korvalo.Engine.UI.Painting;

namespace Korvalo.Engine.UI.Text;

/// <summary>
/// All weights of the game's typeface, drawn from two of them: its outlines and widths grow evenly with the weight, so that
/// the heaviest are found by going on beyond the bold one. Lengths are in heights of the type.
/// </summary>
internal sealed class Typeface
{
    private const float RegularWeight = 400f;
    private const float BoldWeight = 700f;

    /// <summary>Rims are kept by their width in these shares of the type's height.</summary>
    private const float RimSteps = 500f;

    private static readonly Lazy<Typeface> Loaded = new(() => new Typeface(InterFont.Read("Regular"), InterFont.Read("Bold")));

    private readonly FontFile _regular;
    private readonly FontFile _bold;
    private readonly ConcurrentDictionary<(int Glyph, int Weight, int Rim), Outline> _outlines = new();

    public Typeface(FontFile regular, FontFile bold)
    {
        _regular = regular;
        _bold = bold;
    }

    /// <summary>The one that all texts are set in.</summary>
    public static Typeface Shared => Loaded.Value;

    public float Ascent => _regular.Ascent;

    public float Descent => _regular.Descent;

    /// <summary>The glyph of a character; one that stands for missing letters, if it has none.</summary>
    public int FindGlyph(int character, bool isEvenFigure = false)
    {
        int glyph = _regular.FindGlyph(character);
        return isEvenFigure ? _regular.FindEvenFigure(glyph) : glyph;
    }

    public float WidthOf(int glyph, int weight) => Between(_regular.WidthOf(glyph), _bold.WidthOf(glyph), weight);

    /// <summary>What is added between two letters; mostly below 0.</summary>
    public float GapBetween(int left, int right, int weight) => Between(_regular.GapBetween(left, right), _bold.GapBetween(left, right), weight);

    /// <param name="rim">How much wider the letter is all around, for an outline behind it.</param>
    public Outline OutlineOf(int glyph, int weight, float rim = 0f)
    {
        (int Glyph, int Weight, int Rim) key = (glyph, weight, (int)MathF.Round(rim * RimSteps));
        return _outlines.TryGetValue(key, out Outline? known) ? known : _outlines.GetOrAdd(key, Trace);
    }

    private float Between(int regular, int bold, int weight) => float.Lerp(regular, bold, ShareOf(weight)) / _regular.UnitsPerEm;

    private static float ShareOf(int weight) => (weight - RegularWeight) / (BoldWeight - RegularWeight);

    private Outline Trace((int Glyph, int Weight, int Rim) key)
    {
        var points = new List<GlyphPoint>();
        var bold = new List<GlyphPoint>();
        _regular.ReadOutline(key.Glyph, points);
        _bold.ReadOutline(key.Glyph, bold);
        for (int i = 0; i < points.Count; i++)
        {
            points[i] = points[i] with { Position = Vector2.Lerp(points[i].Position, bold[i].Position, ShareOf(key.Weight)) / _regular.UnitsPerEm };
        }

        return GlyphTracer.Trace(points, key.Rim / RimSteps);
    }
}
