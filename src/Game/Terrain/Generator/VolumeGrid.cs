using System.Numerics;

namespace Korvalo.Game.Terrain.Generator;

/// <summary>
/// Gives an upper side smaller cells where volumes will shape it. The cells beside them become fans around a middle, whose corners are
/// those of all their neighbours, so that nothing gapes.
/// </summary>
internal sealed class VolumeGrid
{
    private readonly SurfaceShape _shape;
    private readonly List<float> _columns;
    private readonly List<float> _rows;
    private readonly List<RefinedRegion> _regions;

    /// <summary>For each cell the region that it belongs to, or none.</summary>
    private readonly RefinedRegion?[,] _owners;

    private VolumeGrid(SurfaceShape shape, List<float> columns, List<float> rows)
    {
        (_shape, _columns, _rows) = (shape, columns, rows);
        _regions = BuildRefinedRegions(shape, columns, rows);
        _owners = new RefinedRegion?[columns.Count - 1, rows.Count - 1];
        foreach (RefinedRegion region in _regions)
        {
            for (int i = region.FirstColumn; i < region.EndColumn; i++)
            {
                for (int j = region.FirstRow; j < region.EndRow; j++) _owners[i, j] = region;
            }
        }
    }

    /// <param name="columns">Where the lines of the grid lie across the surface; <paramref name="rows"/> those along it.</param>
    public static void EmitLocalVolumeGrid(SurfaceBody body, SurfaceShape shape, List<float> columns, List<float> rows)
    {
        var grid = new VolumeGrid(shape, columns, rows);
        List<(int Column, int Row)> borders = grid.AddPlainCells(body);
        foreach (RefinedRegion region in grid._regions) TopSurface.AddCells(body, shape, region.XLines, region.ZLines);
        body.CellCorners = body.Vertices.Count;
        foreach ((int column, int row) in borders) grid.AddFan(body, column, row);
    }

    /// <summary>How many cells volumes need, without those that are there anyway.</summary>
    public static long CountCells(SurfaceShape shape, List<float> columns, List<float> rows) =>
        BuildRefinedRegions(shape, columns, rows).Sum(static region => (region.XLines.Count - 1L) * (region.ZLines.Count - 1L));

    /// <summary>The parts of the surface that volumes can change.</summary>
    public static List<VolumeFootprint> CollectVolumeFootprints(SurfaceShape shape)
    {
        var footprints = new List<VolumeFootprint>();
        foreach (VolumeBody volume in shape.Volumes)
        {
            if (!volume.TouchesSurface) continue;
            var middle = new Vector2(volume.Centre.X - shape.PivotOffset, volume.Centre.Z);
            Vector2 reach = volume.FootprintExtents + new Vector2(MathF.Max(ReachAt(volume, volume.From), ReachAt(volume, volume.To)));
            Vector2 from = Vector2.Max(middle - reach, Vector2.Zero);
            Vector2 to = Vector2.Min(middle + reach, new Vector2(shape.SizeX, shape.SizeZ));
            if (to.X - from.X <= 0.0001f || to.Y - from.Y <= 0.0001f) continue;
            footprints.Add(new VolumeFootprint(new LineRange(from.X, to.X, volume.VolumeStep), new LineRange(from.Y, to.Y, volume.VolumeStep)));
        }

        return footprints;

        // Rods may lie deep in a slope with one end, and stand out of it with the other.
        float ReachAt(VolumeBody volume, Vector3 end) => volume.ReachFrom(volume.RiseFrom(TopSurface.SlopeAt(shape, end)));
    }

    private static List<RefinedRegion> BuildRefinedRegions(SurfaceShape shape, List<float> columns, List<float> rows)
    {
        var regions = new List<RefinedRegion>();
        foreach (VolumeFootprint footprint in CollectVolumeFootprints(shape))
        {
            (int firstColumn, int endColumn) = BreakLists.FindCells(columns, footprint.Across.From, footprint.Across.To);
            (int firstRow, int endRow) = BreakLists.FindCells(rows, footprint.Along.From, footprint.Along.To);
            Add(new RefinedRegion(firstColumn, endColumn, firstRow, endRow, footprint));
        }

        foreach (RefinedRegion region in regions) region.FindLines(columns, rows);
        return regions;

        // What has grown may touch others that it did not touch before.
        void Add(RefinedRegion region)
        {
            while (regions.Find(region.TryAbsorb) is { } absorbed) regions.Remove(absorbed);
            regions.Add(region);
        }
    }

    /// <returns>The cells beside regions, which are still to be made.</returns>
    private List<(int Column, int Row)> AddPlainCells(SurfaceBody body)
    {
        var borders = new List<(int, int)>();
        for (int i = 0; i + 1 < _columns.Count; i++)
        {
            for (int j = 0; j + 1 < _rows.Count; j++)
            {
                if (_owners[i, j] is not null) continue;
                bool isBorder = (OwnerAt(i, j - 1) ?? OwnerAt(i, j + 1) ?? OwnerAt(i - 1, j) ?? OwnerAt(i + 1, j)) is not null;
                if (isBorder) borders.Add((i, j));
                else TopSurface.AddCell(body, _shape, _columns[i], _columns[i + 1], _rows[j], _rows[j + 1]);
            }
        }

        return borders;
    }

    private RefinedRegion? OwnerAt(int column, int row) =>
        column >= 0 && row >= 0 && column < _owners.GetLength(0) && row < _owners.GetLength(1) ? _owners[column, row] : null;

    private void AddFan(SurfaceBody body, int column, int row)
    {
        (float x0, float x1, float z0, float z1) = (_columns[column], _columns[column + 1], _rows[row], _rows[row + 1]);
        Vector2 origin = TopSurface.FindTileOrigin(_shape, x0, z0);
        int middle = TopSurface.AddCorner(body, _shape, (x0 + x1) / 2f, (z0 + z1) / 2f, origin);
        Add(x0, z0);
        foreach (float x in BreakLists.LinesStrictlyInside(OwnerAt(column, row - 1)?.XLines, x0, x1)) Add(x, z0);
        Add(x1, z0);
        foreach (float z in BreakLists.LinesStrictlyInside(OwnerAt(column + 1, row)?.ZLines, z0, z1)) Add(x1, z);
        Add(x1, z1);
        foreach (float x in BreakLists.LinesStrictlyInside(OwnerAt(column, row + 1)?.XLines, x0, x1).Reverse()) Add(x, z1);
        Add(x0, z1);
        foreach (float z in BreakLists.LinesStrictlyInside(OwnerAt(column - 1, row)?.ZLines, z0, z1).Reverse()) Add(x0, z);

        int count = body.Vertices.Count - middle - 1;
        for (int i = 0; i < count; i++) body.Triangles.AddRange([middle, middle + 1 + (i + 1) % count, middle + 1 + i]);

        void Add(float x, float z) => TopSurface.AddCorner(body, _shape, x, z, origin);
    }
}
