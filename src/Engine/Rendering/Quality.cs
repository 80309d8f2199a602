namespace Korvalo.Engine.Rendering;

/// <summary>What pictures may cost.</summary>
public sealed record Quality
{
    /// <summary>For machines on which the processor draws.</summary>
    public static readonly Quality Low = new() { HasPixelLight = false, ShadowSize = 1024, ShadowDistances = [24f], HasSoftShadows = false, Samples = 1 };

    /// <summary>For machines with a small graphics card.</summary>
    public static readonly Quality Middle = new() { ShadowSize = 2048, Samples = 2 };

    public static readonly Quality High = new() { ShadowSize = 2048, Samples = 4 };

    /// <summary>Share of the window's pixels, each way, that are really drawn.</summary>
    public float ResolutionScale { get; init; } = 1f;

    /// <summary>Samples of each pixel, for smooth edges.</summary>
    public int Samples { get; init; } = 4;

    /// <summary>Works out light for each pixel, not only for each corner.</summary>
    public bool HasPixelLight { get; init; } = true;

    /// <summary>Pixels of a shadow picture each way; 0 for no shadows.</summary>
    public int ShadowSize { get; init; } = 2048;

    /// <summary>In metres from the eye: how far the first, sharp shadow picture reaches, and how far the second.</summary>
    public IReadOnlyList<float> ShadowDistances { get; init; } = [22f, 130f];

    public bool HasSoftShadows { get; init; } = true;
}
