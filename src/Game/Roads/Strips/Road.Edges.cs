using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Roads.Strips;

/// <summary>Where its edges lie.</summary>
public sealed partial class Road
{
    /// <summary>In metres. Points that are closer together are the same place.</summary>
    private const float SmallestStep = 0.01f;

    /// <summary>The ground under or above a point, raised by as much as the road lies above it; the point itself where there is none.</summary>
    public Vector3 GetGroundPoint(Vector3 point) =>
        RoadEdges.FindGround(World.Physics, point, RoadParams.RaycastOnlyTerrain) is { } ground ? ground + Vector3.UnitY * RoadParams.AboveGroundAmount : point;

    private List<Vector3> LayEdges(PiecePath path, SafeNumbers values)
    {
        float width = values.Keep(nameof(RoadParams.Width), RoadParams.Width, 0.01f, 10000f);
        float length = values.Keep("path length", path.Length, 0f, float.MaxValue);
        float steps = length / KeepStep(length, values);
        var edges = new List<Vector3>();
        Vector3 last = default;
        for (int i = 0; i == 0 || i < steps; i++)
        {
            // The last step is a short one, or none.
            PathPosition place = path.GetPathPosition(i == 0 ? 0f : MathF.Min(1f, i / (steps - 1f)));
            if (i > 0 && Vector3.Distance(place.Position, last) < SmallestStep) continue;
            last = place.Position;
            Vector3 aside = Vector3.Cross(Vector3.UnitY, place.Forward) * (width / 2f);
            edges.AddRange([last - aside, last + aside]);
        }

        if (RoadParams.RaycastToGround) FixPoints(edges, values);
        if (UseManualHeightControlPoints) FollowControlPoints(edges);
        return edges;
    }

    /// <summary>Lays them on the ground, both points of a pair at one height.</summary>
    private void FixPoints(List<Vector3> edges, SafeNumbers values)
    {
        for (int i = 0; i < edges.Count; i += 2)
        {
            (Vector3 left, Vector3 right) = (GetGroundPoint(edges[i]), GetGroundPoint(edges[i + 1]));
            float height = MathF.Max(left.Y, right.Y);
            (edges[i], edges[i + 1]) = (left with { Y = height }, right with { Y = height });
        }

        int window = values.Keep(nameof(RoadParams.SmoothingWindow), RoadParams.SmoothingWindow, 0, 1000);
        RoadEdges.SmoothRoadPoints(edges, RoadParams.RaycastSmoothingType, window);
    }

    private static List<RoadPair> Pair(List<Vector3> edges)
    {
        var pairs = new List<RoadPair>(edges.Count / 2);
        Vector3 forward = Vector3.UnitZ;
        for (int i = 0; i < edges.Count; i += 2)
        {
            Vector3 way = i + 2 < edges.Count ? edges[i + 2] - edges[i] : edges[i] - edges[i - 2];
            if ((way with { Y = 0f }).ToDirection() is var direction && direction != Vector3.Zero) forward = direction;
            pairs.Add(new RoadPair(edges[i], edges[i + 1], edges[i], forward, (edges[i + 1] - edges[i]).ToDirection()));
        }

        return pairs;
    }
}
