namespace Korvalo.Engine.Rendering;

/// <summary>What pictures may cost.</summary>
public sealed record Quality
{
    /// <summary>For machines on which the processor draws.</summary>
    public static readonly Quality Low = new()
    {
        HasPixelLight = false,
        HasSoftShadows = false,
        ShadowSize = 1024,
        ShadowDistances = [24f],
        Samples = 1,
    };

    /// <summary>For machines with a small graphics card.</summary>
    public static readonly Quality Middle = new() { ShadowSize = 1024, ShadowDistances = [24f], Samples = 1 };

    public static readonly Quality High = new();

    /// <summary>From the cheapest to the finest: each looks better than the one before and takes longer.</summary>
    public static readonly IReadOnlyList<Quality> Steps =
    [
        Low with { ResolutionScale = 0.5f, ShadowSize = 512, Simplicity = 3f },
        Low with { ResolutionScale = 0.7f, ShadowSize = 512, Simplicity = 2f },
        Low,
        Middle,
        High with { Samples = 2 },
        High,
    ];

    /// <summary>Share of the window's pixels, each way, that are really drawn.</summary>
    public float ResolutionScale { get; init; } = 1f;

    /// <summary>Samples of each pixel, for smooth edges.</summary>
    public int Samples { get; init; } = 4;

    /// <summary>Works out light for each pixel, not only for each corner.</summary>
    public bool HasPixelLight { get; init; } = true;

    /// <summary>Pixels of a shadow picture each way; 0 for no shadows.</summary>
    public int ShadowSize { get; init; } = 2048;

    /// <summary>In metres from the eye: how far the first, sharp shadow picture reaches, and how far the second, if there is one.</summary>
    public IReadOnlyList<float> ShadowDistances { get; init; } = [22f, 130f];

    public bool HasSoftShadows { get; init; } = true;

    /// <summary>How many times larger than usual things may look and still be drawn in their simpler form.</summary>
    public float Simplicity { get; init; } = 1f;

    /// <summary>This quality as the game wants its shadows: 0 none, 1 for riding, 2 for close views in menus.</summary>
    internal Quality At(int level) => level switch
    {
        <= 0 => this with { ShadowSize = 0 },
        1 => this,
        _ => this with { ShadowDistances = [12f] },
    };
}
