using System.Numerics;
using System.Runtime.InteropServices;
using Korvalo.Engine.Maths;

namespace Korvalo.Engine.UI.Painting;

/// <summary>Gathers contours and makes an <see cref="Outline"/> of them. Contours may overlap.</summary>
internal sealed class OutlineBuilder : IContourPen
{
    /// <summary>Curves cut at their turning points, so that each only climbs.</summary>
    private readonly List<OutlineCurve> _curves = [];
    private Vector2 _start;
    private Vector2 _at;
    private Vector2 _least = new(float.PositiveInfinity);
    private Vector2 _most = new(float.NegativeInfinity);

    public void MoveTo(Vector2 point)
    {
        Close();
        _start = _at = point;
    }

    public void LineTo(Vector2 point) => CurveTo((_at + point) * 0.5f, point);

    public void CurveTo(Vector2 pull, Vector2 point)
    {
        Vector2 from = _at;
        _at = point;

        // Where it turns back up or down, it falls into two.
        float bend = from.Y - 2f * pull.Y + point.Y;
        float turn = bend == 0f ? 0f : (from.Y - pull.Y) / bend;
        if (turn is > 0f and < 1f)
        {
            (OutlineCurve first, OutlineCurve second) = new OutlineCurve(from, pull, point, 1).Split(turn);
            float top = first.End.Y;
            Add(first with { Pull = first.Pull with { Y = top } });
            Add(second with { Pull = second.Pull with { Y = top } });
        }
        else
        {
            Add(new OutlineCurve(from, pull, point, 1));
        }
    }

    public void Close()
    {
        if (_at != _start) LineTo(_start);
    }

    /// <param name="isEvenOdd">Contours within others are holes, whichever way they run.</param>
    public Outline Build(bool isEvenOdd = false)
    {
        Close();
        if (_curves.Count == 0) return new Outline(default, []);

        Span<OutlineCurve> curves = CollectionsMarshal.AsSpan(_curves);
        foreach (ref OutlineCurve curve in curves) curve = curve.MovedBy(-_least);
        return new Outline(Rectangle.Between(_least, _most), new OutlineUnion(_curves, isEvenOdd).Find());
    }

    private void Add(OutlineCurve curve)
    {
        // The sides of the box that holds the three points may lie a little outside the curve.
        _least = Vector2.Min(_least, Vector2.Min(curve.Start, Vector2.Min(curve.Pull, curve.End)));
        _most = Vector2.Max(_most, Vector2.Max(curve.Start, Vector2.Max(curve.Pull, curve.End)));
        if (curve.Start.Y != curve.End.Y) _curves.Add(curve.Start.Y < curve.End.Y ? curve : curve.Turned());
    }
}
