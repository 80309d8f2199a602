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
        Vector2 outwards = OutwardsFrom(_points.Count - 1);
        target.MoveTo(_points[0] + outwards * width);
        for (int i = 0; i < _points.Count; i++)
        {
            Vector2 next = OutwardsFrom(i);
            DrawCorner(_points[i], outwards, next);
            target.LineTo(_points[(i + 1) % _points.Count] + next * width);
            outwards = next;
        }

        target.Close();
    }

    private void DrawCorner(Vector2 corner, Vector2 before, Vector2 after)
    {
        bool isNotch = before.X * after.Y - before.Y * after.X > 0f;
        float share = (1f + Vector2.Dot(before, after)) * 0.5f;

        // Through the corner itself, so that the area is never left out where the sides cross.
        if (isNotch) target.LineTo(corner);
        else if (share * LongestPoint * LongestPoint > 1f) target.LineTo(corner + (before + after) * (width * 0.5f / share));
        target.LineTo(corner + after * width);
    }

    private Vector2 OutwardsFrom(int point)
    {
        Vector2 way = Vector2.Normalize(_points[(point + 1) % _points.Count] - _points[point]);
        return new Vector2(-way.Y, way.X);
    }
}
