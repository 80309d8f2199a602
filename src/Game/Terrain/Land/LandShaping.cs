using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Terrain.Land;

/// <summary>Fits land to what lies on it. Only heights change.</summary>
public static class LandShaping
{
    /// <summary>Raises or lowers the ground to that of roads, one road after the other.</summary>
    /// <param name="roads">In the world.</param>
    public static void ApplyRoadSnapToVertices(Vector3[] vertices, IReadOnlyList<GroundLine> roads, Matrix4x4 toWorld, Matrix4x4 toLocal)
    {
        if (roads.Count == 0) return;
        Parallel.For(0, vertices.Length, i =>
        {
            Vector3 place = Vector3.Transform(vertices[i], toWorld);
            foreach (GroundLine road in roads)
            {
                float pull = road.GetPull(place, out float ground);
                if (pull <= 0f) continue;
                float wanted = Vector3.Transform(place with { Y = ground }, toLocal).Y;
                vertices[i].Y += pull * (wanted - vertices[i].Y);
            }
        });
    }

    /// <summary>Gives the ground beside the route the height that it has under the route.</summary>
    /// <param name="route">In the world; its own heights don't count.</param>
    /// <param name="isBent">The land lies along a path, so that its cells don't tell where a corner is.</param>
    public static void ApplyPlayerPathSnapToVertices(Vector3[] vertices, LandGrid grid, GroundLine? route, bool isBent, Matrix4x4 toWorld,
        Matrix4x4 toLocal)
    {
        if (route is null) return;
        var surface = new LandSurface(vertices, grid);
        var points = new Vector3[route.Points.Length];
        Parallel.For(0, points.Length, i =>
        {
            Vector3 place = Vector3.Transform(route.Points[i], toLocal);
            points[i] = route.Points[i] with { Y = MeasureHeight(surface, place, isBent) };
        });
        GroundLine ground = route with { Points = points };
        Parallel.For(0, vertices.Length, i =>
        {
            float pull = ground.GetPull(Vector3.Transform(vertices[i], toWorld), out float height);
            if (pull > 0f) vertices[i].Y += pull * (height - vertices[i].Y);
        });
    }

    /// <param name="distance">In metres: how wide the flattened border is.</param>
    /// <param name="curve">How much of the height is left, from the edge at 0 to the border's inner side at 1.</param>
    public static void ApplyEdgeFlattenToVertices(Vector3[] vertices, LandGrid grid, float distance, Curve? curve)
    {
        distance = MathF.Max(0.01f, distance);
        for (int i = 0; i < vertices.Length; i++)
        {
            (int row, int column) = Math.DivRem(i, grid.Columns);
            float along = Math.Min(row, grid.CellsAlong - row) * grid.CellDepth;
            float across = Math.Min(column, grid.CellsAcross - column) * grid.CellWidth;
            float share = MathF.Min(along, across) / distance;
            if (share < 1f) vertices[i].Y *= curve is null ? share : Numbers.Clamp01(curve.At(share));
        }
    }

    /// <summary>How high land is. Where it is bent, that is the mean height of all corners, of which those close by count for almost everything.</summary>
    /// <param name="place">In the land's own space.</param>
    /// <param name="isBent">It lies along a path, so that its cells don't tell where a corner is.</param>
    internal static float MeasureHeight(LandSurface surface, Vector3 place, bool isBent)
    {
        if (!isBent) return surface.HeightAt(place);
        (double sum, double total) = (0d, 0d);
        foreach (Vector3 vertex in surface.Vertices)
        {
            double distance = Vector2.DistanceSquared(new Vector2(vertex.X, vertex.Z), new Vector2(place.X, place.Z)) + 1e-4;
            double weight = 1d / (distance * distance * distance);
            sum += weight * vertex.Y;
            total += weight;
        }

        return (float)(sum / total);
    }
}
