using System.Numerics;
using System.Runtime.InteropServices;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Terrain.Generator;

/// <summary>The upper side that all else is made from. It begins flat, at height 0.</summary>
public static class TopSurface
{
    /// <summary>Keeps a place at the edge of a picture from counting as part of the one before.</summary>
    private const float EdgeTolerance = 0.00001f;

    /// <summary>In metres. What is no wider than this can't be seen.</summary>
    private const float NarrowestQuad = 0.01f;

    /// <summary>In metres.</summary>
    private const float LargestPatch = 24f;

    private const float MostPatches = 48f;

    public static SurfaceBody Generate(SurfaceShape shape)
    {
        if (shape.IsDisc) return GenerateCircle(shape);
        return shape.NeedsGrid ? GeneratePlaneTiled(shape) : GenerateQuad(shape);
    }

    /// <summary>Four corners, or a few more where it is so large that light and fog would differ too much between them.</summary>
    public static SurfaceBody GenerateQuad(SurfaceShape shape)
    {
        var body = new SurfaceBody();
        if (shape.SizeX <= NarrowestQuad || shape.SizeZ <= NarrowestQuad) return body;
        int columns = CountPatches(shape.SizeX), rows = CountPatches(shape.SizeZ);
        for (int column = 0; column <= columns; column++)
        {
            for (int row = 0; row <= rows; row++)
            {
                (float x, float z) = (shape.SizeX * column / columns, shape.SizeZ * row / rows);
                var uv = new Vector2((shape.AnchorShift + x) / shape.Tiles.Width, z / shape.Tiles.Depth);
                int corner = body.Add(new Vector3(shape.PivotOffset + x, 0f, z), uv);
                if (column == 0 || row == 0) continue;
                int left = corner - rows - 1;
                body.Triangles.AddRange([left - 1, left, corner, left - 1, corner, corner - 1]);
            }
        }

        return body;
    }

    /// <summary>
    /// Cells that never reach beyond the edge of a picture. Each has corners of its own, so that pictures can begin anew in each. Bumps, if
    /// there are any for the upper side alone, are in it.
    /// </summary>
    public static SurfaceBody GeneratePlaneTiled(SurfaceShape shape)
    {
        List<float> columns = BuildXBreakpoints(shape);
        List<float> rows = BuildZBreakpoints(shape);
        var body = new SurfaceBody();
        if (shape.UseLocalVolumeGrid)
        {
            VolumeGrid.EmitLocalVolumeGrid(body, shape, columns, rows);
            return body;
        }

        AddCells(body, shape, columns, rows);
        body.CellCorners = body.Vertices.Count;
        return body;
    }

    /// <summary>Rings around a middle, or ovals where it is longer than wide.</summary>
    public static SurfaceBody GenerateCircle(SurfaceShape shape)
    {
        int segments = Math.Max(3, shape.CircleSegments);
        int rings = Math.Max(3 * shape.Density + 1, shape.HasNoise || shape.VolumesActive ? 2 : 1);
        VolumeCircleDensity(shape, ref rings, ref segments);
        var radius = new Vector2(shape.SizeX, shape.SizeZ) / 2f;
        var body = new SurfaceBody();
        Add(Vector2.Zero);
        for (int ring = 1; ring <= rings; ring++)
        {
            for (int i = 0; i < segments; i++)
            {
                (float sine, float cosine) = MathF.SinCos(MathF.Tau * i / segments);
                Add(new Vector2(cosine, sine) * radius * (ring / (float)rings));
            }
        }

        for (int i = 0; i < segments; i++) body.Triangles.AddRange([0, 1 + (i + 1) % segments, 1 + i]);
        for (int ring = 1; ring < rings; ring++) AddRing(body, 1 + (ring - 1) * segments, segments);
        return body;

        void Add(Vector2 place)
        {
            SurfaceTiles tiles = shape.Tiles;
            var uv = new Vector2(tiles.ColumnStart + tiles.ColumnWidth * ((place.X + radius.X) / tiles.Width), (place.Y + radius.Y) / tiles.Depth);
            body.Add(new Vector3(place.X, NoiseOffsetAt(shape, place.X, place.Y), place.Y), uv);
        }
    }

    /// <summary>Lets the surface rise one way. Its lowest edge stays where it was.</summary>
    public static void ApplyTopSlope(SurfaceBody body, SurfaceShape shape)
    {
        if (shape.SlopeAngle <= 0.001f || body.Vertices.Count == 0) return;
        Vector2 slope = shape.Slope;
        float lowest = float.PositiveInfinity;
        foreach (Vector3 vertex in body.Vertices) lowest = MathF.Min(lowest, RiseAt(vertex));
        body.Move(vertex => vertex + Vector3.UnitY * (RiseAt(vertex) - lowest));

        float RiseAt(Vector3 vertex) => Vector2.Dot(new Vector2(vertex.X, vertex.Z), slope);
    }

    /// <summary>How high a tilted surface is at a place.</summary>
    internal static float SlopeAt(SurfaceShape shape, Vector3 place)
    {
        Vector2 slope = shape.Slope;
        Vector2 lowest = Vector2.Min(slope * new Vector2(shape.SizeX, shape.SizeZ), Vector2.Zero);
        return Vector2.Dot(new Vector2(place.X - shape.PivotOffset, place.Z), slope) - lowest.X - lowest.Y;
    }

    /// <summary>Lets pictures run on along a path instead of beginning anew.</summary>
    public static void RetileLengthUV(SurfaceBody body, SurfaceShape shape)
    {
        Span<Vector2> uvs = CollectionsMarshal.AsSpan(body.UVs);
        for (int i = 0; i < uvs.Length; i++) uvs[i].Y = Math.Clamp(body.Vertices[i].Z, 0f, shape.SizeZ) / shape.Tiles.Depth;
    }

    /// <summary>How many cells its grid has, or those of them that volumes need.</summary>
    internal static float CountCells(SurfaceShape shape)
    {
        List<float> columns = BuildXBreakpoints(shape), rows = BuildZBreakpoints(shape);
        return shape.UseLocalVolumeGrid ? VolumeGrid.CountCells(shape, columns, rows) : (columns.Count - 1f) * (rows.Count - 1f);
    }

    /// <summary>Where the lines of the grid lie across the surface.</summary>
    internal static List<float> BuildXBreakpoints(SurfaceShape shape)
    {
        List<float> breaks = BreakLists.BuildBreakpoints(shape.SizeX, shape.Tiles.Width / Math.Max(1, shape.Density), shape.Tiles.Width);
        if (shape.AnchorShift != 0f) breaks = BreakLists.Mirror(breaks);
        return shape.RoundEdgesActive ? FitIntoEdges(shape, breaks, static footprint => footprint.Across) : breaks;
    }

    /// <summary>Where the lines of the grid lie along the surface.</summary>
    internal static List<float> BuildZBreakpoints(SurfaceShape shape)
    {
        List<float> breaks = FindRows(shape);
        return shape.RoundEdgesActive ? FitIntoEdges(shape, breaks, static footprint => footprint.Along) : breaks;
    }

    internal static void AddCells(SurfaceBody body, SurfaceShape shape, List<float> columns, List<float> rows)
    {
        for (int column = 0; column + 1 < columns.Count; column++)
        {
            for (int row = 0; row + 1 < rows.Count; row++) AddCell(body, shape, columns[column], columns[column + 1], rows[row], rows[row + 1]);
        }
    }

    internal static void AddCell(SurfaceBody body, SurfaceShape shape, float x0, float x1, float z0, float z1)
    {
        Vector2 origin = FindTileOrigin(shape, x0, z0);
        int first = AddCorner(body, shape, x0, z0, origin);
        AddCorner(body, shape, x1, z0, origin);
        AddCorner(body, shape, x1, z1, origin);
        AddCorner(body, shape, x0, z1, origin);
        body.Triangles.AddRange([first, first + 2, first + 1, first, first + 3, first + 2]);
    }

    /// <summary>Where the picture begins that a cell lies in.</summary>
    internal static Vector2 FindTileOrigin(SurfaceShape shape, float x0, float z0)
    {
        SurfaceTiles tiles = shape.Tiles;
        if (tiles.UVRotationActive) return Vector2.Zero;
        float column = MathF.Floor((shape.AnchorShift + x0) / tiles.Width + EdgeTolerance);
        return new Vector2(tiles.Width * column, tiles.Depth * MathF.Floor(z0 / tiles.Depth + EdgeTolerance));
    }

    /// <param name="x">Counted from the surface's edge.</param>
    internal static int AddCorner(SurfaceBody body, SurfaceShape shape, float x, float z, Vector2 origin)
    {
        SurfaceTiles tiles = shape.Tiles;
        float u = tiles.ColumnStart + tiles.ColumnWidth * ((shape.AnchorShift + x - origin.X) / tiles.Width);
        float place = shape.PivotOffset + x;
        return body.Add(new Vector3(place, NoiseOffsetAt(shape, place, z), z), new Vector2(u, (z - origin.Y) / tiles.Depth));
    }

    /// <summary>How far bumps lift the upper side at a place. They are counted from the object's own.</summary>
    internal static float NoiseOffsetAt(SurfaceShape shape, float x, float z)
    {
        if (!shape.HasNoise || shape.HasNoiseOnAllSides) return 0f;
        return shape.Noise.ApplyNoise(new Vector3(x + (shape.AnchorShift - shape.PivotOffset), 0f, z)).Y;
    }

    private static int CountPatches(float size) => (int)MathF.Ceiling(MathF.Min(MostPatches, size / LargestPatch));

    /// <summary>
    /// Leaves room for round edges. They need all lines to go right across, so that those for volumes are added here.
    /// </summary>
    private static List<float> FitIntoEdges(SurfaceShape shape, List<float> breaks, Func<VolumeFootprint, LineRange> choose)
    {
        var stations = new List<float>();
        foreach (LineRange range in VolumeGrid.CollectVolumeFootprints(shape).Select(choose))
        {
            int count = (int)MathF.Ceiling((range.To - range.From) / range.Step);
            for (int i = 0; i <= count; i++) stations.Add(range.From + (range.To - range.From) * i / count);
        }

        stations.Sort();
        return BreakLists.InsetBreakpoints(BreakLists.MergeAscending(breaks, stations, breaks[^1]), shape.EdgeRadius);
    }

    private static List<float> FindRows(SurfaceShape shape)
    {
        // Bumps need even rows, however straight the path is.
        bool hasBumps = shape.HasNoise && !shape.HasNoiseOnAllSides;
        if (shape.Stations is { } stations && !hasBumps) return stations;
        List<float> breaks = BreakLists.BuildBreakpoints(shape.SizeZ, shape.Tiles.Depth / Math.Max(1, shape.Density), shape.Tiles.Depth);
        bool isScaledAlong = shape is { FollowsPath: true, SizeCurve: not null };
        return isScaledAlong ? BreakLists.MergeSizeCurveStations(breaks, shape.SizeZ, shape.SizeCurveSegments) : breaks;
    }

    /// <summary>More rings and segments where volumes need them, but not without end.</summary>
    private static void VolumeCircleDensity(SurfaceShape shape, ref int rings, ref int segments)
    {
        const float mostCells = 12000f;
        float step = float.PositiveInfinity;
        foreach (VolumeBody volume in shape.Volumes)
        {
            if (volume.TouchesSurface) step = MathF.Min(step, volume.VolumeStep);
        }

        if (!float.IsFinite(step)) return;
        float radius = MathF.Max(shape.SizeX, shape.SizeZ) / 2f;
        float wantedRings = Math.Clamp(MathF.Ceiling(radius / step), 2f, 256f);
        float wantedSegments = Math.Clamp(MathF.Ceiling(MathF.Tau * radius / step), 8f, 512f);
        float share = MathF.Min(1f, MathF.Sqrt(mostCells / (wantedRings * wantedSegments)));
        rings = Math.Max(rings, Numbers.Round(share * wantedRings));
        segments = Math.Max(segments, Numbers.Round(share * wantedSegments));
    }

    private static void AddRing(SurfaceBody body, int inner, int segments)
    {
        int outer = inner + segments;
        for (int i = 0; i < segments; i++)
        {
            int next = (i + 1) % segments;
            body.Triangles.AddRange([inner + i, outer + next, outer + i, inner + i, inner + next, outer + next]);
        }
    }
}
