using Korvalo.Engine.Maths;

namespace Korvalo.Game.Levels.Route;

/// <content>The height profile: a smooth line through its points.</content>
public sealed partial class PiecePath
{
    private const float SmallestHeightPointSpacing = 0.01f;

    /// <summary>Metres above the way's own height at a progress.</summary>
    public float EvaluateHeight(float path01)
    {
        List<HeightControlPoint> points = heightData.HeightPoints;
        if (!UseHeightProfile || points.Count == 0) return 0f;

        float at = Math.Clamp(path01, 0f, 1f);
        if (at <= points[0].Position01) return points[0].Y;
        if (at >= points[^1].Position01) return points[^1].Y;

        int i = FindHeightPoint(points, at);
        HeightControlPoint start = points[i], end = points[i + 1];
        float t = Math.Clamp((at - start.Position01) / MathF.Max(end.Position01 - start.Position01, 0.000001f), 0f, 1f);
        return Numbers.CatmullRom(points[Math.Max(i - 1, 0)].Y, start.Y, end.Y, points[Math.Min(i + 2, points.Count - 1)].Y, t);
    }

    /// <summary>Spreads the points evenly again, at the heights that lie between the present ones.</summary>
    public void RebuildHeightPoints()
    {
        Initialize();
        EnsureValidHeightPoints();
        List<HeightControlPoint> old = heightData.HeightPoints;
        var rebuilt = new List<HeightControlPoint>();
        if (_length > 0f && heightData.HeightPointSpacing > SmallestHeightPointSpacing)
        {
            int spaces = Math.Max(1, (int)MathF.Ceiling(_length / heightData.HeightPointSpacing));
            for (int i = 0; i <= spaces; i++)
            {
                float at = (float)i / spaces;
                rebuilt.Add(new HeightControlPoint { Position01 = at, Y = SamplePreviousHeight(old, at) });
            }
        }

        heightData.HeightPoints = rebuilt;
        EnsureValidHeightPoints();
    }

    public void FlattenHeightPoints(float y)
    {
        foreach (HeightControlPoint point in heightData.HeightPoints) point.Y = y;
    }

    /// <summary>Moves a point along the way. The points may change their order.</summary>
    public void EDITOR_SetHeightPointPosition01(int index, float position01)
    {
        heightData.HeightPoints[index].Position01 = Math.Clamp(position01, 0f, 1f);
        EnsureValidHeightPoints();
    }

    /// <summary>Brings the points into order, from the start to the end of the way. There are always two at least.</summary>
    private void EnsureValidHeightPoints()
    {
        List<HeightControlPoint> points = [.. heightData.HeightPoints.OrderBy(static point => point.Position01)];
        if (points.Count == 0) points = [new HeightControlPoint(), new HeightControlPoint { Position01 = 1f }];

        points[0].Position01 = 0f;
        points[^1].Position01 = 1f;
        float previous = 0f;
        foreach (HeightControlPoint point in points)
        {
            point.Position01 = previous = MathF.Max(previous, Numbers.Clamp01(point.Position01));
        }

        heightData.HeightPoints = points;
    }

    /// <summary>The first point of the stretch that a progress lies on.</summary>
    private static int FindHeightPoint(List<HeightControlPoint> points, float at)
    {
        for (int i = 0; i < points.Count - 1; i++)
        {
            if (points[i].Position01 <= at && at <= points[i + 1].Position01) return i;
        }

        return 0;
    }

    private static float SamplePreviousHeight(List<HeightControlPoint> points, float at)
    {
        if (at <= points[0].Position01) return points[0].Y;
        if (at >= points[^1].Position01) return points[^1].Y;
        int i = FindHeightPoint(points, at);
        float t = (at - points[i].Position01) / MathF.Max(points[i + 1].Position01 - points[i].Position01, 0.000001f);
        return float.Lerp(points[i].Y, points[i + 1].Y, t);
    }
}
