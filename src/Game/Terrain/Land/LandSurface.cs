using System.Numerics;

namespace Korvalo.Game.Terrain.Land;

/// <summary>Answers how high straight land is.</summary>
/// <param name="Vertices">In the land's own space: across from minus its width to 0, along from 0.</param>
public sealed record LandSurface(Vector3[] Vertices, LandGrid Grid)
{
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
}
