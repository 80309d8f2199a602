using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Terrain.Land;

/// <summary>Cuts land into strips for riding on. The simulation takes in so many triangles only one by one.</summary>
public static class LandStrips
{
    /// <summary>Triangles that can be taken in without loading holding its breath.</summary>
    private const int MostTriangles = 8000;

    /// <summary>The corners of a cell's two triangles.</summary>
    private const int CellCorners = 6;

    /// <param name="reach">Where bodies can come to.</param>
    /// <returns>None for land that is solid as a whole because it is small, or because its corners no longer lie in rows.</returns>
    public static Mesh[] Cut(Mesh land, LandGrid grid, LandReach? reach)
    {
        if (land.Vertices.Count != grid.Count) return [];
        int[] cells = [.. Enumerable.Range(0, grid.CellsAcross * grid.CellsAlong)];
        if (reach is not null) cells = [.. cells.AsParallel().AsOrdered().Where(cell => reach.Contains(land.Vertices[grid.IndexOf(cell % grid.CellsAcross, cell / grid.CellsAcross)]))];
        int count = (2 * cells.Length + MostTriangles - 1) / MostTriangles;
        if (count == 0 || (count == 1 && cells.Length == grid.CellsAcross * grid.CellsAlong)) return [];
        return [.. cells.Chunk((cells.Length + count - 1) / count).Select(part => Cut(land, part))];
    }

    private static Mesh Cut(Mesh land, int[] cells)
    {
        var strip = new Mesh("TerrainGround");
        var corners = new Dictionary<int, int>();
        foreach (int cell in cells)
        {
            foreach (int corner in land.Triangles.GetRange(cell * CellCorners, CellCorners))
            {
                if (corners.TryAdd(corner, strip.Vertices.Count)) strip.Vertices.Add(land.Vertices[corner]);
                strip.Triangles.Add(corners[corner]);
            }
        }

        strip.Apply();
        return strip;
    }
}
