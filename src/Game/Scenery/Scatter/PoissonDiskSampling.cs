using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Scenery.Scatter;

/// <summary>Fills a rectangle with points that keep their distance from each other, by the shared random source.</summary>
public static class PoissonDiskSampling
{
    /// <param name="iterationsPerPoint">How often a neighbour is looked for around each point.</param>
    public static List<Vector2> Sampling(Vector2 bottomLeft, Vector2 topRight, float minimumDistance, int iterationsPerPoint)
    {
        var points = new List<Vector2>();
        foreach (bool _ in Sample(points, bottomLeft, topRight, minimumDistance, iterationsPerPoint)) { }
        return points;
    }

    /// <summary>The same in small steps. The points are there after the last one.</summary>
    internal static IEnumerable<bool> Sample(List<Vector2> points, Vector2 bottomLeft, Vector2 topRight, float minimumDistance, int iterationsPerPoint)
    {
        if (PointGrid.Create(new Vector3(bottomLeft, 0f), new Vector3(topRight, 0f), minimumDistance) is not { } grid) yield break;
        RandomSource random = RandomSource.Shared;
        foreach (bool step in grid.Fill(random, iterationsPerPoint, () => RandomPointInRing(random, minimumDistance))) yield return step;
        points.AddRange(grid.Points.Select(static point => point.AsVector2()));
    }

    /// <summary>Anywhere between one and two distances away, evenly.</summary>
    private static Vector3 RandomPointInRing(RandomSource random, float distance)
    {
        (float sine, float cosine) = MathF.SinCos(random.Between(0f, MathF.Tau));
        return new Vector3(cosine, sine, 0f) * (distance * MathF.Sqrt(random.Between(1f, 4f)));
    }
}
