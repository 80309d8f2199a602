namespace Korvalo.Game.Terrain.Generator;

/// <summary>Cells of a grid that get smaller ones in their place.</summary>
/// <param name="firstColumn">The first of its cells across; <paramref name="endColumn"/> is the first beyond it. Rows are counted alike.</param>
internal sealed class RefinedRegion(int firstColumn, int endColumn, int firstRow, int endRow, VolumeFootprint footprint)
{
    /// <summary>What share of a step fine lines stay away from those that are there already.</summary>
    private const float VOLUME_STATION_MIN_GAP = 0.3f;

    private readonly List<VolumeFootprint> _footprints = [footprint];

    public int FirstColumn { get; private set; } = firstColumn;

    public int EndColumn { get; private set; } = endColumn;

    public int FirstRow { get; private set; } = firstRow;

    public int EndRow { get; private set; } = endRow;

    /// <summary>All lines within it, old and new.</summary>
    public List<float> XLines { get; private set; } = [];

    public List<float> ZLines { get; private set; } = [];

    /// <summary>True when it has taken in the other one, because they touch.</summary>
    public bool TryAbsorb(RefinedRegion other)
    {
        bool isApart = FirstColumn > other.EndColumn || other.FirstColumn > EndColumn || FirstRow > other.EndRow || other.FirstRow > EndRow;
        if (isApart) return false;
        (FirstColumn, EndColumn) = (Math.Min(FirstColumn, other.FirstColumn), Math.Max(EndColumn, other.EndColumn));
        (FirstRow, EndRow) = (Math.Min(FirstRow, other.FirstRow), Math.Max(EndRow, other.EndRow));
        _footprints.AddRange(other._footprints);
        return true;
    }

    public void FindLines(List<float> columns, List<float> rows)
    {
        XLines = RefinedRegionLines(columns[FirstColumn..(EndColumn + 1)], [.. _footprints.Select(static footprint => footprint.Across)]);
        ZLines = RefinedRegionLines(rows[FirstRow..(EndRow + 1)], [.. _footprints.Select(static footprint => footprint.Along)]);
    }

    /// <summary>Adds lines as close as the finest range at each place wants them.</summary>
    public static List<float> RefinedRegionLines(List<float> coarse, LineRange[] ranges)
    {
        var cuts = new List<float> { coarse[0], coarse[^1] };
        foreach (LineRange range in ranges)
        {
            cuts.Add(Math.Clamp(range.From, coarse[0], coarse[^1]));
            cuts.Add(Math.Clamp(range.To, coarse[0], coarse[^1]));
        }

        cuts.Sort();
        var fine = new List<float>();
        for (int i = 0; i + 1 < cuts.Count; i++) AddLines(fine, coarse, cuts[i], cuts[i + 1], FindStep((cuts[i] + cuts[i + 1]) / 2f));
        fine.AddRange(coarse);
        fine.Sort();
        return fine;

        float FindStep(float place)
        {
            float step = float.PositiveInfinity;
            foreach (LineRange range in ranges)
            {
                if (range.From <= place && place <= range.To) step = MathF.Min(step, range.Step);
            }

            return step;
        }
    }

    private static void AddLines(List<float> fine, List<float> coarse, float from, float to, float step)
    {
        if (to - from <= BreakLists.Tolerance || !float.IsFinite(step)) return;
        int count = Math.Max(1, (int)MathF.Ceiling((to - from) / step - 0.0001f));
        float gap = VOLUME_STATION_MIN_GAP * step;
        for (int i = 0; i <= count; i++)
        {
            float line = from + (to - from) * i / count;
            bool isFree = BreakLists.DistanceToNearestLine(coarse, line) > gap && (fine.Count == 0 || line - fine[^1] > gap);
            if (isFree) fine.Add(line);
        }
    }
}
