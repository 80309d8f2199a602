using System.Numerics;

namespace Korvalo.Engine.UI.Painting;

/// <summary>
/// Draws contours wider by so much all around, with pointed corners. The area must lie to the right of them, as in letters.
/// </summary>
internal sealed class RimPen(IContourPen target, float width) : IContourPen
{
    private const int CurveSteps = 5;

    /// <summary>Sharper corners than this many widths are cut off.</summary>
    private const float LongestPoint = 4f;

    private readonly List<Vector2> _points = [];

    public void MoveTo(Vector2 point)
    {
        Close();
        _points.Add(point);
    }

    public void LineTo(Vector2 point)
    {
        if (Vector2.DistanceSquared(point, _points[^1]) > 1e-10f) _points.Add(point);
    }

    public void CurveTo(Vector2 pull, Vector2 point)
    {
        Vector2 from = _points[^1];
        for (int i = 1; i <= CurveSteps; i++)
        {
            float time = i / (float)CurveSteps;
            LineTo(Vector2.Lerp(Vector2.Lerp(from, pull, time), Vector2.Lerp(pull, point, time), time));
        }
    }

    public void Close()
    {
        if (_points.Count > 1 && Vector2.DistanceSquared(_points[0], _points[^1]) < 1e-10f) _points.RemoveAt(_points.Count - 1);
        if (_points.Count > 2) DrawAround();
        _points.Clear();
    }

    private void DrawAround()
    {
        int last = _points.Count - 1;
        Vector2 outwards = OutwardsFrom(last);
        target.MoveTo(_points[0] + outwards * width);
        for (int i = 0; i <= last; i++)
        {
            Vector2 next = OutwardsFrom(i);
            DrawCorner(_points[i], outwards, next, MathF.Min(LengthOf(i), LengthOf(i == 0 ? last : i - 1)));
            target.LineTo(_points[i == last ? 0 : i + 1] + next * width);
            outwards = next;
        }

        target.Close();
    }

    private void DrawCorner(Vector2 corner, Vector2 before, Vector2 after, float shorterSide)
    {
        float turn = before.X * after.Y - before.Y * after.X;
        float share = (1f + Vector2.Dot(before, after)) * 0.5f;
        bool isPoint = turn <= 0f && share * LongestPoint * LongestPoint > 1f;

        // In a notch the sides cross. Where they are short for that, or the notch is sharp, the way leads through the corner
        // itself, so that nothing between them is left out.
        bool isDeep = turn > 0f && (turn * width > shorterSide || share < 0.5f);
        if (isPoint) target.LineTo(corner + (before + after) * (width * 0.5f / share));
        else if (isDeep) target.LineTo(corner);
        target.LineTo(corner + after * width);
    }

    private float LengthOf(int side) => Vector2.Distance(_points[side], _points[(side + 1) % _points.Count]);

    private Vector2 OutwardsFrom(int point)
    {
        Vector2 way = Vector2.Normalize(_points[(point + 1) % _points.Count] - _points[point]);
        return new Vector2(-way.Y, way.X);
    }
}
