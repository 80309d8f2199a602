namespace Korvalo.Game.Terrain.Generator;

/// <summary>Where the rows of a body lie that is drawn along its length.</summary>
public static class LengthRows
{
    private const int MostRows = 10000;
    private const int MostBumpRows = 512;

    /// <summary>At those places that its path wants, if there are any, or else evenly.</summary>
    public static List<float> Find(SurfaceShape shape)
    {
        (SurfaceTiles tiles, float length) = (shape.Tiles, shape.SizeZ);
        if (length <= 0f) return [0f];
        List<float> stations = shape.Stations ?? PathBend.BuildStationDistances(length, (int)MathF.Min(MostRows, CountEvenRows(shape)));

        // Bumps would not be seen between two rows, however straight the way is.
        if (shape.HasNoise) stations = BreakLists.MergeAscending(stations, PathBend.BuildStationDistances(length, CountBumpRows(shape)), length);

        // A part of a picture can't repeat within a row.
        if (tiles.TextureUsageActive) stations = BreakLists.MergeAscending(BreakLists.BuildBreakpoints(length, length, tiles.Depth), stations, length);
        return shape.SizeCurve is null ? stations : BreakLists.MergeSizeCurveStations(stations, length, shape.SizeCurveSegments);
    }

    private static int CountBumpRows(SurfaceShape shape) => (int)MathF.Min(MostBumpRows, MathF.Ceiling(4f * shape.SizeZ / shape.Noise.NoiseBumpSize));

    private static float CountEvenRows(SurfaceShape shape)
    {
        float tiles = shape.SizeZ / shape.Tiles.Depth;
        if (shape.FollowsPath) return MathF.Max(2f, Math.Max(1, shape.Density) * MathF.Ceiling(tiles / 4f));
        return shape.Density < 1 ? 1f : shape.Density * MathF.Ceiling(tiles);
    }
}
