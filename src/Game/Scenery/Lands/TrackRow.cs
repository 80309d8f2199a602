namespace Korvalo.Game.Scenery.Lands;

/// <summary>One line of a track's surface: how far from the middle, how far below the path, and its paint up to the next line.</summary>
/// <param name="Wild">How much rock is stirred there.</param>
public readonly record struct TrackRow(float X, float Drop, string Paint, float Wild)
{
    public const int CliffRows = 8;

    /// <summary>In metres: how far the cliff goes on below its layers, for tall screens and deep pits.</summary>
    private const float Foot = 22f;

    /// <summary>The cliff towards the camera, from its foot up.</summary>
    public static TrackRow[] Cliff(float half, float depth, float bulge) =>
    [
        new(half + 4.6f * bulge, depth + Foot, "cliff", 1.1f),
        new(half + 2.4f * bulge, depth, "cliff", 1.1f),
        new(half + 2.1f * bulge, depth * 0.72f, "cliff", 1.1f),
        new(half + 1.5f * bulge, depth * 0.5f, "cliff", 1.1f),
        new(half + 1.45f * bulge, depth * 0.36f, "cliff", 0.9f),
        new(half + 0.85f * bulge, depth * 0.25f, "cliff", 0.8f),
        new(half + 0.8f * bulge, depth * 0.155f, "cliff", 0.6f),
        new(half + 0.36f * bulge, 0.66f, "cliff", 0.3f),
    ];

    /// <summary>Lets a surface end at a depth on both sides. What would lie below comes to lie at its end.</summary>
    public static void Cut(ReadOnlySpan<TrackRow> rows, float depth, Span<TrackRow> cut)
    {
        rows.CopyTo(cut);
        for (int k = CliffRows - 1; k >= 0; k--) cut[k] = rows[k].End(cut[k + 1], depth);
        for (int k = CliffRows; k < rows.Length; k++) cut[k] = rows[k].End(cut[k - 1], depth);
    }

    private TrackRow End(in TrackRow inner, float depth)
    {
        if (Drop <= depth) return this;
        float share = inner.Drop < depth ? (depth - inner.Drop) / (Drop - inner.Drop) : 0f;
        return this with { X = float.Lerp(inner.X, X, share), Drop = depth };
    }
}
