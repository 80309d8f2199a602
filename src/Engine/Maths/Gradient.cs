namespace Korvalo.Engine.Maths;

/// <summary>Colours that pass into one another from 0 to 1. Outside the first and last key their colours hold.</summary>
public sealed class Gradient
{
    private readonly GradientKey[] _keys;

    public Gradient(params GradientKey[] keys) => _keys = [.. keys.OrderBy(static key => key.Place)];

    /// <summary>In the order of their places.</summary>
    public IReadOnlyList<GradientKey> Keys => _keys;

    public static Gradient Between(Colour start, Colour end) => new(new GradientKey(0f, start), new GradientKey(1f, end));

    /// <summary>The colour at a place; white without keys.</summary>
    public Colour At(float place)
    {
        if (_keys.Length == 0) return Colour.White;
        int next = 0;
        while (next < _keys.Length && _keys[next].Place <= place) next++;
        if (next == 0) return _keys[0].Colour;
        if (next == _keys.Length) return _keys[^1].Colour;

        GradientKey a = _keys[next - 1];
        GradientKey b = _keys[next];
        return Colour.Lerp(a.Colour, b.Colour, (place - a.Place) / (b.Place - a.Place));
    }
}
