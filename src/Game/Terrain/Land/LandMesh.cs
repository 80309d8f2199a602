using System.Numerics;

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
}
