namespace Korvalo.Game.Scenery.Lands;

/// <summary>A track that is a blanket: patches to ride on, a white hem, and patches that hang down towards the camera in folds.</summary>
internal static class Cloth
{
    /// <summary>Metres below the path where the hanging patches begin.</summary>
    private const float Hem = 0.55f;

    /// <summary>Metres that a patch swells between its seams.</summary>
    private const float Swell = 0.13f;

    /// <summary>The lines of its surface from its foot up, in place of a cliff's, turf and path.</summary>
    public static TrackRow[] GetRows(TrackShape shape)
    {
        float half = shape.Half;
        return
        [
            new TrackRow(half + 1.6f, 28f, "patch", 0f),
            .. Enumerable.Range(0, TrackRow.CliffRows - 1).Select(i => Hang(half, Hem + shape.Patch * 0.5f * (TrackRow.CliffRows - 2 - i))),
            new TrackRow(half + 0.52f, 0.42f, "edge", 0f),
            new TrackRow(half + 0.42f, 0.06f, "edge", 0f),
            new TrackRow(half + 0.2f, 0f, "patch", 0f),
            new TrackRow(0.1f, 0f, "patch", 0f),
            new TrackRow(-half, 0f, "patch", 0f),
            .. shape.Back.Select(point => new TrackRow(-half - point.X, point.Y, "patch", 0f)),
        ];

        static TrackRow Hang(float half, float drop) => new(half + 0.34f + 0.06f * drop, drop, drop > Hem ? "patch" : "edge", 0f);
    }

    /// <summary>How deep the scallops of the hem hang there.</summary>
    public static float GetScallop(float way, float depth) => depth * (2f * MathF.Abs(MathF.Sin(way * 1.5f)) - 1f);

    /// <summary>How far a line of the hanging part comes forward there.</summary>
    /// <param name="way">Metres from the track's start.</param>
    public static float GetFold(int row, float drop, float way, float patch)
    {
        if (row > TrackRow.CliffRows + 1) return 0f;
        float across = 2f * (way / patch - MathF.Floor(way / patch)) - 1f;
        float swell = row % 2 == 0 && row < TrackRow.CliffRows ? Swell * (1f - across * across * across * across) : 0f;
        return swell + (0.04f + 0.05f * MathF.Min(drop, 7f)) * MathF.Sin(way * 1.5f + 0.4f * MathF.Sin(way * 0.6f));
    }

    /// <summary>The colour of its surface between a line and the next.</summary>
    public static string PaintAt(int row, TrackRow line, float way, float patch)
    {
        if (line.Paint != "patch") return line.Paint;
        int place = row < TrackRow.CliffRows ? (TrackRow.CliffRows - row) / 2 : row + 2;
        return Quilt.PaintOf(place, (int)MathF.Floor(way / patch), isPale: row > TrackRow.CliffRows + 4);
    }
}
