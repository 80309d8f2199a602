using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Terrain.Land;

/// <summary>Cuts large land into strips for riding on. The simulation takes in so many triangles only one by one.</summary>
public static class LandStrips
{
    /// <summary>Triangles that can be taken in without loading holding its breath.</summary>
    private const int MostTriangles = 8000;

    /// <returns>None for land that is small enough, or whose corners no longer lie in rows.</returns>
    public static Mesh[] Cut(Mesh land, LandGrid grid)
    {
        int count = (land.Triangles.Count / 3 + MostTriangles - 1) / MostTriangles;
        count = Math.Min(count, grid.CellsAlong);
        if (count < 2 || land.Vertices.Count != grid.Count) return [];
        var strips = new Mesh[count];
        for (int i = 0; i < count; i++) strips[i] = Cut(land, grid, i * grid.CellsAlong / count, (i + 1) * grid.CellsAlong / count);
        return strips;
    }

    private static Mesh Cut(Mesh land, LandGrid grid, int firstRow, int lastRow)
    {
        var strip = new Mesh("TerrainGround");
        int first = grid.IndexOf(0, firstRow);
        int row = 6 * grid.CellsAcross;
        strip.Vertices.AddRange(land.Vertices.GetRange(first, grid.Columns * (lastRow - firstRow + 1)));
        foreach (int corner in land.Triangles.GetRange(firstRow * row, (lastRow - firstRow) * row)) strip.Triangles.Add(corner - first);
        strip.Apply();
        return strip;
    }
}
