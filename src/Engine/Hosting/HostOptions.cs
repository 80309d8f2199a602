using Korvalo.Engine.Content;

namespace Korvalo.Engine.Hosting;

/// <summary>What a host opens with.</summary>
public sealed record HostOptions
{
    public string Title { get; init; } = "Korvalo";

    public int Width { get; init; } = 1280;

    public int Height { get; init; } = 720;

    /// <summary>Opens no window on the screen and no sound device; pictures can still be saved.</summary>
    public bool IsHidden { get; init; }

    /// <summary>Frames are run one by one with given lengths; the machine's clock has no say.</summary>
    public bool IsStepped { get; init; }

    /// <summary>Lets developers open an overlay with frame times, log and panels.</summary>
    public bool HasDebugOverlay { get; init; }

    /// <summary>The link that the program was opened with.</summary>
    public string LaunchLink { get; init; } = "";

    /// <summary>Opens the content on another thread, and may begin to read it, while the window opens.</summary>
    public Func<AssetStore>? OpenAssets { get; init; }
}
