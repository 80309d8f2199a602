using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;

namespace Korvalo.Game.Scenery.Scatter;

/// <summary>Fills a box with points that keep their distance from each other.</summary>
public static class FastPoissonDiskSampling3D
{
    private const int DefaultIterationPerPoint = 30;

    /// <param name="minimumDistance">As the box's own size: that of its object applies to both.</param>
    /// <param name="iterationsPerPoint">How often a neighbour is looked for around each point; 0 for the usual number.</param>
    /// <param name="seed">0 to go on from where the shared random source is. Afterwards that one gives the same numbers as without the points.</param>
    /// <returns>Places in the world.</returns>
    public static List<Vector3> Sampling(BoxCollider? box, float minimumDistance, int iterationsPerPoint = 0, int seed = 0)
    {
        var points = new List<Vector3>();
        foreach (bool _ in Sample(points, box, minimumDistance, iterationsPerPoint, seed)) { }
        return points;
    }

    /// <summary>The same in small steps. The points are there after the last one.</summary>
    internal static IEnumerable<bool> Sample(List<Vector3> points, BoxCollider? box, float minimumDistance, int iterationsPerPoint = 0, int seed = 0)
    {
        if (box is null || PointGrid.Create(box.Centre - box.Size * 0.5f, box.Centre + box.Size * 0.5f, minimumDistance) is not { } grid) yield break;
        var random = new RandomSource(seed);
        if (seed == 0) random.State = RandomSource.Shared.State;
        int tries = iterationsPerPoint > 0 ? iterationsPerPoint : DefaultIterationPerPoint;
        foreach (bool step in grid.Fill(random, tries, () => RandomPointInSphericalShell(random, minimumDistance))) yield return step;
        points.AddRange(grid.Points.Select(box.Transform.ToWorldPoint));
    }

    /// <summary>Anywhere between one and two distances away, evenly.</summary>
    private static Vector3 RandomPointInSphericalShell(RandomSource random, float distance)
    {
        // Slices of a ball that are as thick have as much surface.
        float height = random.Between(-1f, 1f);
        float ring = MathF.Sqrt(1f - height * height);
        (float sine, float cosine) = MathF.SinCos(random.Between(0f, MathF.Tau));
        return new Vector3(ring * cosine, height, ring * sine) * (distance * MathF.Cbrt(random.Between(1f, 8f)));
    }
}
