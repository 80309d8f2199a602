namespace Korvalo.Game.Terrain.Generator;

/// <summary>Where the lines of a grid lie along one side of a surface: ascending, from 0 to its whole length.</summary>
public static class BreakLists
{
    /// <summary>In metres: how inexactly a line may be told.</summary>
    public const float Tolerance = 0.00001f;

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

    /// <summary>Adds further lines, all but those next to one that is there already.</summary>
    /// <param name="stations">Ascending, like the breaks.</param>
    public static List<float> MergeAscending(List<float> breaks, List<float> stations, float size)
    {
        float tolerance = MathF.Max(SmallestGap, size * 0.0001f);
        var merged = new List<float>(breaks.Count + stations.Count);
        int next = 0;
        foreach (float station in stations)
        {
            while (next < breaks.Count && breaks[next] <= station + tolerance) merged.Add(breaks[next++]);
            if (merged.Count == 0 || station - merged[^1] > tolerance) merged.Add(station);
        }

        merged.AddRange(breaks[next..]);
        return merged;
    }

    /// <summary>Only the lines between two margins, and one at each of them.</summary>
    public static List<float> InsetBreakpoints(List<float> breaks, float margin)
    {
        float end = breaks[^1] - margin;
        if (end - margin <= SmallestGap) return [margin, margin];
        return [margin, .. breaks.Where(line => line - margin > SmallestGap && end - line > SmallestGap), end];
    }

    /// <summary>The first cell that a stretch touches, and the first one beyond it.</summary>
    public static (int First, int End) FindCells(List<float> lines, float from, float to) =>
        (Math.Clamp(CountBelow(lines, from + Tolerance) - 1, 0, lines.Count - 2), Math.Clamp(CountBelow(lines, to - Tolerance), 1, lines.Count - 1));

    public static float DistanceToNearestLine(List<float> lines, float place)
    {
        int next = CountBelow(lines, place);
        float above = next < lines.Count ? lines[next] - place : float.PositiveInfinity;
        return next > 0 ? MathF.Min(above, place - lines[next - 1]) : above;
    }

    /// <summary>Those lines that lie between two places, but not on one of them.</summary>
    public static IEnumerable<float> LinesStrictlyInside(List<float>? lines, float from, float to)
    {
        if (lines is null) return [];
        int first = CountBelow(lines, from + Tolerance), end = CountBelow(lines, to - Tolerance);
        return first < end ? lines[first..end] : [];
    }

    private static int CountBelow(List<float> lines, float place)
    {
        int found = lines.BinarySearch(place);
        if (found < 0) return ~found;
        while (found > 0 && lines[found - 1] >= place) found--;
        return found;
    }
}
