using System.Numerics;

namespace Korvalo.Game.Terrain.Land;

/// <summary>Lets land come up to roads where they begin and end, so that bikes roll on and off without a step.</summary>
internal static class RoadEnds
{
    /// <summary>In metres: ends that are closer meet each other.</summary>
    private const float Touch = 1f;

    /// <param name="roads">The ground below each road, and how many metres the road lies above it.</param>
    public static void Meet(IReadOnlyList<(GroundLine Ground, float Height)> roads)
    {
        // All ends are looked at before any is changed.
        var open = new List<(Vector3[] Road, Index End, float Height)>();
        foreach ((GroundLine ground, float height) in roads)
        {
            foreach (Index end in (ReadOnlySpan<Index>)[0, ^1])
            {
                if (!IsContinued(ground, end, roads)) open.Add((ground.Points, end, height));
            }
        }

        foreach ((Vector3[] road, Index end, float height) in open) road[end].Y += height;
    }

    /// <summary>Another road, or the other end of the same one, takes the bike on.</summary>
    private static bool IsContinued(GroundLine ground, Index end, IReadOnlyList<(GroundLine Ground, float Height)> roads)
    {
        Vector3 place = ground.Points[end];
        if (Vector3.Distance(ground.Points[0], ground.Points[^1]) < Touch) return true;
        return roads.Any(other => other.Ground != ground && other.Ground.GetDistance(place) < Touch);
    }
}
