using System.Numerics;

namespace Korvalo.Game.Terrain.Land;

/// <summary>Answers how high straight land is.</summary>
/// <param name="Vertices">In the land's own space: across from minus its width to 0, along from 0.</param>
public sealed record LandSurface(Vector3[] Vertices, LandGrid Grid)
{
    /// <summary>Two triangles for each cell, where places are asked for that something is seen to stand on.</summary>
    public int[] Triangles { get; init; } = [];

    /// <summary>The height of what is seen. Corners can stand beside their rows, so that the next cells count, too.</summary>
    public float FaceAt(Vector3 place)
    {
        (int column, int row) = ((int)MathF.Floor(place.X / Grid.CellWidth + Grid.CellsAcross), (int)MathF.Floor(place.Z / Grid.CellDepth));
        foreach ((int across, int along) in (ReadOnlySpan<(int, int)>)[(0, 0), (0, 1), (0, -1), (1, 0), (-1, 0), (1, 1), (1, -1), (-1, 1), (-1, -1)])
        {
            (int x, int z) = (column + across, row + along);
            if (x < 0 || z < 0 || x >= Grid.CellsAcross || z >= Grid.CellsAlong) continue;
            int first = 6 * (z * Grid.CellsAcross + x);
            for (int i = first; i < first + 6 && i + 2 < Triangles.Length; i += 3)
            {
                if (FindOn(Vertices[Triangles[i]], Vertices[Triangles[i + 1]], Vertices[Triangles[i + 2]], place) is { } height) return height;
            }
        }

        return HeightAt(place);
    }

    /// <summary>Beyond the edges, the height of the nearest edge.</summary>
    public float HeightAt(Vector3 place)
    {
        float x = Math.Clamp(place.X / Grid.CellWidth + Grid.CellsAcross, 0f, Grid.CellsAcross);
        float z = Math.Clamp(place.Z / Grid.CellDepth, 0f, Grid.CellsAlong);
        (int column, int row) = (Math.Min((int)x, Grid.CellsAcross - 1), Math.Min((int)z, Grid.CellsAlong - 1));
        int near = Grid.IndexOf(column, row);
        int far = near + Grid.Columns;
        return float.Lerp(
            float.Lerp(Vertices[near].Y, Vertices[near + 1].Y, x - column),
            float.Lerp(Vertices[far].Y, Vertices[far + 1].Y, x - column),
            z - row);
    }

    /// <summary>The height of a triangle above or below a place; none beside it.</summary>
    private static float? FindOn(Vector3 a, Vector3 b, Vector3 c, Vector3 place)
    {
        float area = Cross(b - a, c - a);
        if (area == 0f) return null;
        float shareOfB = Cross(place - a, c - a) / area, shareOfC = Cross(b - a, place - a) / area;
        return shareOfB < 0f || shareOfC < 0f || shareOfB + shareOfC > 1f ? null : a.Y + shareOfB * (b.Y - a.Y) + shareOfC * (c.Y - a.Y);

        static float Cross(Vector3 one, Vector3 other) => one.X * other.Z - one.Z * other.X;
    }
}
