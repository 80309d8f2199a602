namespace Korvalo.Game.Scenery.Lands;

/// <summary>How a track's land looks. All in metres.</summary>
public sealed record TrackShape
{
    /// <summary>Half the width of turf and path.</summary>
    public float Half { get; init; } = 1.45f;

    /// <summary>Height of the cliff.</summary>
    public float Depth { get; init; } = 9f;

    /// <summary>The land behind: how far beyond the turf, and how far below the path.</summary>
    public (float Away, float Drop)[] Back { get; init; } = [(1.6f, 0.25f), (5f, 1.6f), (11f, 5f)];

    /// <summary>How deep the scallops of the turf's hem hang.</summary>
    public float Hem { get; init; } = 0.12f;

    public float Rough { get; init; } = 0.55f;

    public float Step { get; init; } = 0.3f;

    public float Seed { get; init; }

    /// <summary>1 lets the layers of the rock lie level, 0 lets them follow the path.</summary>
    public float Layers { get; init; }
}
