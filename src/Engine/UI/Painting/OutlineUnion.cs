using System.Runtime.InteropServices;

namespace Korvalo.Engine.UI.Painting;

/// <summary>
/// Leaves of overlapping contours only what bounds the whole area. It looks at strips between heights where curves begin,
/// end or cross: within one, they lie side by side in one order.
/// </summary>
internal sealed class OutlineUnion(List<OutlineCurve> curves, bool isEvenOdd)
{
    private const int CrossingSamples = 6;
    private const int CrossingSteps = 18;

    private readonly List<float> _heights = [];
    private readonly List<(float X, int Curve)> _row = [];
    private readonly List<OutlineCurve> _result = [];

    /// <summary>For each curve: from where up it counts at present, and how.</summary>
    private readonly (float From, int Way)[] _open = new (float, int)[curves.Count];

    /// <summary>The curves that reach into the present strip, and how many have begun so far.</summary>
    private readonly List<int> _reached = [];
    private int _begun;

    /// <summary>The bounding curves. Left of the area their way is -1, right of it 1.</summary>
    public List<OutlineCurve> Find()
    {
        curves.Sort(static (a, b) => a.Start.Y.CompareTo(b.Start.Y));
        FindHeights();
        for (int i = 1; i < _heights.Count; i++) Scan(_heights[i - 1], _heights[i]);
        for (int i = 0; i < _open.Length; i++) Close(i, curves[i].End.Y);
        return _result;
    }

    private void FindHeights()
    {
        Span<OutlineCurve> all = CollectionsMarshal.AsSpan(curves);
        for (int i = 0; i < all.Length; i++)
        {
            _heights.Add(all[i].Start.Y);
            _heights.Add(all[i].End.Y);
            for (int j = i + 1; j < all.Length && all[j].Start.Y < all[i].End.Y; j++) FindCrossings(all[i], all[j]);
        }

        _heights.Sort();
        float least = (_heights[^1] - _heights[0]) * 1e-6f;
        int kept = 0;
        for (int i = 1; i < _heights.Count; i++)
        {
            if (_heights[i] - _heights[kept] > least) _heights[++kept] = _heights[i];
        }

        _heights.RemoveRange(kept + 1, _heights.Count - kept - 1);
    }

    private void FindCrossings(in OutlineCurve a, in OutlineCurve b)
    {
        float low = MathF.Max(a.Start.Y, b.Start.Y);
        float high = MathF.Min(a.End.Y, b.End.Y);
        if (low >= high || a.Right < b.Left || b.Right < a.Left) return;

        // Lines cross once at most.
        int samples = a.IsStraight && b.IsStraight ? 1 : CrossingSamples;
        float from = low;
        float before = a.XAt(low) - b.XAt(low);
        for (int i = 1; i <= samples; i++)
        {
            float to = float.Lerp(low, high, i / (float)samples);
            float after = a.XAt(to) - b.XAt(to);
            if (after == 0f) _heights.Add(to);
            else if (before * after < 0f) _heights.Add(samples == 1 ? float.Lerp(from, to, before / (before - after)) : FindCrossing(a, b, from, to, before));
            (from, before) = (to, after);
        }
    }

    private static float FindCrossing(in OutlineCurve a, in OutlineCurve b, float low, float high, float side)
    {
        for (int i = 0; i < CrossingSteps; i++)
        {
            float middle = (low + high) * 0.5f;
            if ((a.XAt(middle) - b.XAt(middle)) * side > 0f) low = middle;
            else high = middle;
        }

        return (low + high) * 0.5f;
    }

    /// <summary>Goes through a strip from left to right and keeps the curves where the area begins and ends.</summary>
    private void Scan(float low, float high)
    {
        float middle = (low + high) * 0.5f;
        while (_begun < curves.Count && curves[_begun].Start.Y < middle) _reached.Add(_begun++);
        _row.Clear();
        for (int i = _reached.Count - 1; i >= 0; i--)
        {
            OutlineCurve curve = curves[_reached[i]];
            if (curve.End.Y > middle) _row.Add((curve.XAt(middle), _reached[i]));
            else _reached.RemoveAt(i);
        }

        _row.Sort();
        int around = 0;
        foreach ((_, int curve) in _row)
        {
            bool wasInside = IsInside(around);
            around += curves[curve].Way;
            int way = IsInside(around) == wasInside ? 0 : wasInside ? 1 : -1;
            if (_open[curve].Way == way) continue;
            Close(curve, low);
            _open[curve] = (low, way);
        }
    }

    private bool IsInside(int around) => isEvenOdd ? (around & 1) != 0 : around != 0;

    private void Close(int curve, float height)
    {
        (float from, int way) = _open[curve];
        if (way == 0) return;
        OutlineCurve part = curves[curve].Between(from, height);
        if (part.End.Y > part.Start.Y) _result.Add(part with { Way = way });
    }
}
