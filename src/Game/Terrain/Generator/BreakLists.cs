namespace Korvalo.Game.Terrain.Generator;

/// <summary>Where the lines of a grid lie along one side of a surface: ascending, from 0 to its whole length.</summary>
public static class BreakLists
{
    /// <summary>In metres. Lines nearer than this are one: blocks take corners within a millimetre for the same, and would lose a wall.</summary>
    private const float SmallestGap = 0.002f;

    /// <summary>A line at each step and at the edge of each picture.</summary>
    public static List<float> BuildBreakpoints(float totalSize, float subStep, float tileSize)
    {
        var breaks = new List<float> { 0f };
        int steps = (int)MathF.Ceiling(totalSize / subStep);
        int tiles = (int)MathF.Ceiling(totalSize / tileSize);
        for (int step = 1, tile = 1; step < steps || tile < tiles;)
        {
            float nextStep = step < steps ? step * subStep : float.PositiveInfinity;
            float nextTile = tile < tiles ? tile * tileSize : float.PositiveInfinity;
            float next = MathF.Min(nextStep, nextTile);
            if (nextStep <= next) step++;
            if (nextTile <= next) tile++;
            if (next - breaks[^1] > SmallestGap && totalSize - next > SmallestGap) breaks.Add(next);
        }

        breaks.Add(totalSize);
        return breaks;
    }

    /// <summary>The same lines, counted from the other end.</summary>
    public static List<float> Mirror(List<float> breaks)
    {
        float size = breaks[^1];
        var mirrored = new List<float>(breaks.Count);
        for (int i = breaks.Count - 1; i >= 0; i--) mirrored.Add(size - breaks[i]);
        return mirrored;
    }

    /// <summary>Adds evenly spaced lines at which a size curve is looked up; those that are there already serve in their place.</summary>
    public static List<float> MergeSizeCurveStations(List<float> breaks, float length, int segments)
    {
        if (breaks.Count == 0 || length <= 0.0001f) return breaks;
        if (segments < 3) segments = 2;
        float tolerance = length * 0.0001f;
        var merged = new List<float>(breaks.Count + segments);
        int next = 0;
        for (int i = 0; i <= segments; i++)
        {
            float station = i * length / segments;
            while (next < breaks.Count && breaks[next] < station - tolerance) merged.Add(breaks[next++]);
            if (next < breaks.Count && breaks[next] <= station + tolerance) merged.Add(breaks[next++]);
            else merged.Add(station);
        }

        while (next < breaks.Count) merged.Add(breaks[next++]);
        return merged;
    }

    /// <summary>At least one row for each picture along a way, where only a part of the picture is used.</summary>
    public static int SliceStationFloor(int segments, float length, in SurfaceTiles tiles)
    {
        const int mostStations = 512;
        if (length <= 0f || !tiles.TextureUsageActive) return segments;
        return Math.Max(segments, (int)MathF.Min(mostStations, MathF.Ceiling(length / tiles.Depth)));
    }
}
