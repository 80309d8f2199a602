/*
 * Helpers for tests of things laid along a line: one draws a spline, the others reduce a mesh to
 * figures that reveal gaps and faces turned the wrong way.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Terrain.Generator;

namespace Korvalo.Game.Tests.Roads;

/// <summary>Ways to lay things along, and what came of them.</summary>
internal static class RunMeasures
{
    public static SplineContainer Draw(TangentMode mode, params Vector3[] knots)
    {
        var line = new SplineContainer();
        foreach (Vector3 knot in knots) line.Spline!.Add(new Knot(knot), mode);
        return line;
    }

    /// <summary>To millimetres.</summary>
    public static Vector3 Round(Vector3 place) => new(MathF.Round(place.X, 3), MathF.Round(place.Y, 3), MathF.Round(place.Z, 3));

    /// <summary>Edges that are not met by exactly one other triangle.</summary>
    public static int CountOpenEdges(Mesh mesh)
    {
        // Faces with their own normals repeat corners, so corners at one place must share a number
        // first.
        int[] places = PositionWeld.BuildPositionWeldMap(mesh.Vertices, out _);
        var edges = new Dictionary<(int, int), int>();
        for (int i = 0; i < mesh.Triangles.Count; i++)
        {
            (int, int) edge = (places[mesh.Triangles[i]], places[mesh.Triangles[i % 3 == 2 ? i - 2 : i + 1]]);
            // Counted by direction: the two triangles at a closed edge walk it once each way. A
            // lone triangle gives 3 open edges, a closed box 0.
            edges[edge] = edges.GetValueOrDefault(edge) + 1;
        }

        return edges.Count(edge => edge.Value != 1 || edges.GetValueOrDefault((edge.Key.Item2, edge.Key.Item1)) != 1);
    }

    public static float MeasureVolume(Mesh mesh)
    {
        // Adds signed tetrahedra from the origin. For a closed mesh this gives its content,
        // positive if faces look outwards.
        double volume = 0d;
        for (int i = 0; i < mesh.Triangles.Count; i += 3)
        {
            (Vector3 a, Vector3 b, Vector3 c) = (mesh.Vertices[mesh.Triangles[i]], mesh.Vertices[mesh.Triangles[i + 1]], mesh.Vertices[mesh.Triangles[i + 2]]);
            volume += Vector3.Dot(a, Vector3.Cross(b, c)) / 6d;
        }

        return (float)volume;
    }
}
