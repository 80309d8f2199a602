using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.LevelBuilding;
using static Korvalo.Game.Roads.RoadBuilder;

namespace Korvalo.Game.Roads;

/// <summary>Works out where the edges of a road lie: pairs of points in the world, left and right, from its path's start to its end.</summary>
public static class RoadEdges
{
    /// <summary>The share of a path over which its direction is measured.</summary>
    private const float DirectionReach = 0.001f;

    private const float SmallestSquare = 1e-4f;

    /// <summary>More than any road of a level needs. Many more would take seconds to build.</summary>
    private const int MostCorners = 100000;

    /// <summary>Metres above and below a road where it looks for ground.</summary>
    private const float GroundReach = 500f;

    /// <summary>Metres from one pair of points to the next, so that a road doesn't get more corners than can be built.</summary>
    /// <param name="length">Metres of its path.</param>
    /// <param name="bankSegments">Pieces across one bank.</param>
    internal static float KeepStep(float triangleSize, float length, int bankSegments, SafeNumbers values)
    {
        int mostPairs = MostCorners / (2 * (Math.Clamp(bankSegments, 1, 100) + 2));
        return values.Keep("TriangleSize", triangleSize, MathF.Max(0.01f, length / (mostPairs - 2)), float.MaxValue);
    }

    /// <summary>The nearest ground under or above a point, as seen from high above.</summary>
    /// <param name="onlyTerrain">Looks through all that is not tagged as land.</param>
    internal static Vector3? FindGround(PhysicsWorld physics, Vector3 point, bool onlyTerrain)
    {
        Vector3 above = point + Vector3.UnitY * GroundReach;
        if (!onlyTerrain) return physics.RayCast(above, -Vector3.UnitY, 2f * GroundReach, out RayHit nearest) ? nearest.Point : null;

        var hits = new RayHit[64];
        int count = physics.RayCastAll(above, -Vector3.UnitY, 2f * GroundReach, hits);
        int land = Array.FindIndex(hits, 0, count, static hit => hit.Collider.Object.Tag == Tags.Terrain);
        return land < 0 ? null : hits[land].Point;
    }

    /// <summary>Leaves out the pairs that lie nowhere, as they do where a path has broken numbers.</summary>
    internal static List<Vector3> KeepRealPairs(IReadOnlyList<Vector3> edges, object owner)
    {
        var kept = new List<Vector3>(edges.Count);
        for (int i = 0; i + 1 < edges.Count; i += 2)
        {
            if (float.IsFinite((edges[i] + edges[i + 1]).LengthSquared())) kept.AddRange([edges[i], edges[i + 1]]);
        }

        if (kept.Count < edges.Count - edges.Count % 2) D.LogError("Parts of its path lie nowhere; the road leaves them out.", owner);
        return kept;
    }

    /// <param name="width">Metres from edge to edge.</param>
    /// <param name="pairs">At least 2; the first lies at the path's start and the last at its end.</param>
    public static List<Vector3> Follow(IPath path, float width, int pairs)
    {
        var edges = new List<Vector3>(2 * pairs);
        for (int i = 0; i < pairs; i++)
        {
            float t = i / (float)(pairs - 1);
            Vector3 middle = path.GetPathPosition(t).Position;
            Vector3 aside = Vector3.Cross(Vector3.UnitY, GetPathForward(path, t)) * (width / 2f);
            edges.Add(middle - aside);
            edges.Add(middle + aside);
        }

        return edges;
    }

    /// <summary>Gives both points of each pair one height, made of those of the pairs around.</summary>
    /// <param name="window">How many pairs each way have a say.</param>
    public static void SmoothRoadPoints(List<Vector3> edges, RaycastSmoothing type, int window)
    {
        if (type == RaycastSmoothing.None) return;
        float[] heights = [.. edges.Select(static point => point.Y)];
        int pairs = edges.Count / 2;
        for (int pair = 0; pair < pairs; pair++)
        {
            int from = Math.Max(0, pair - window), to = Math.Min(pairs - 1, pair + window);
            ReadOnlySpan<float> around = heights.AsSpan(2 * from, 2 * (to - from + 1));
            float height = type == RaycastSmoothing.Smooth ? GetMean(around) : GetHighest(around);
            edges[2 * pair] = edges[2 * pair] with { Y = height };
            edges[2 * pair + 1] = edges[2 * pair + 1] with { Y = height };
        }
    }

    /// <summary>A level direction of length 1. Paths too short to measure it know their heading themselves.</summary>
    private static Vector3 GetPathForward(IPath path, float t)
    {
        Vector3 from = path.GetPathPosition(Numbers.Clamp01(t - DirectionReach)).Position;
        Vector3 to = path.GetPathPosition(Numbers.Clamp01(t + DirectionReach)).Position;
        Vector3 forward = (to - from) with { Y = 0f };
        return forward.LengthSquared() < SmallestSquare ? path.GetPathPosition(t).Forward : forward.ToDirection();
    }

    private static float GetMean(ReadOnlySpan<float> heights)
    {
        float sum = 0f;
        foreach (float height in heights) sum += height;
        return sum / heights.Length;
    }

    private static float GetHighest(ReadOnlySpan<float> heights)
    {
        float highest = heights[0];
        foreach (float height in heights) highest = MathF.Max(highest, height);
        return highest;
    }
}
