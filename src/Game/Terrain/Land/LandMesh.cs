using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Game.Terrain.Generator;

namespace Korvalo.Game.Terrain.Land;

/// <summary>Spans a surface over the corners of land.</summary>
internal static class LandMesh
{
    /// <summary>Two triangles for each cell, cut along the diagonal whose ends are more alike in height, so that ridges and ditches stay whole.</summary>
    public static void AddTriangles(List<int> triangles, IReadOnlyList<Vector3> vertices, int columns, int rows)
    {
        triangles.EnsureCapacity(6 * (columns - 1) * (rows - 1));
        for (int row = 0; row + 1 < rows; row++)
        {
            for (int column = 0; column + 1 < columns; column++)
            {
                int a = row * columns + column;
                (int b, int c, int e) = (a + 1, a + columns, a + columns + 1);
                bool isStraight = MathF.Abs(vertices[e].Y - vertices[a].Y) <= MathF.Abs(vertices[b].Y - vertices[c].Y);
                triangles.AddRange(isStraight ? [a, c, e, a, e, b] : [a, c, b, b, c, e]);
            }
        }
    }

    /// <summary>Each corner gets the mean direction of its triangles, larger ones counting for more.</summary>
    public static void CalculateNormals(SurfaceBody body)
    {
        var normals = new Vector3[body.Vertices.Count];
        for (int i = 0; i + 2 < body.Triangles.Count; i += 3)
        {
            (int a, int b, int c) = (body.Triangles[i], body.Triangles[i + 1], body.Triangles[i + 2]);
            Vector3 outward = Vector3.Cross(body.Vertices[b] - body.Vertices[a], body.Vertices[c] - body.Vertices[a]);
            (normals[a], normals[b], normals[c]) = (normals[a] + outward, normals[b] + outward, normals[c] + outward);
        }

        body.Normals.Clear();
        foreach (Vector3 normal in normals) body.Normals.Add(normal.ToDirection());
    }
}
