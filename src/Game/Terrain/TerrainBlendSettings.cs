using Korvalo.Engine.Content;

namespace Korvalo.Game.Terrain;

/// <summary>How terrain is painted by its shape.</summary>
public sealed partial class TerrainBlendSettings : IStorageHooks
{
    /// <summary>Each lies over those behind it.</summary>
    public List<Layer> Layers = [];

    // Land of older levels had these four and no others.
    [Stored]
    private Layer? Grass { get; set; }

    [Stored]
    private Layer? Rock { get; set; }

    [Stored]
    private Layer? Dirt { get; set; }

    [Stored]
    private Layer? Snow { get; set; }

    [Stored]
    private bool _migrationDone;

    public void BeforeSaving()
    {
    }

    public void AfterLoading()
    {
        if (_migrationDone) return;
        _migrationDone = true;
        Layers ??= [];
        if (Layers.Count > 0) return;
        Layers.Add(Grass ?? new Layer());
        Layers.Add(Rock ?? new Layer { type = AutomaticPaintType.Slope, rangeMin = 0.5f });
        Layers.Add(Dirt ?? new Layer { rangeMax = 0.1f });
        Layers.Add(Snow ?? new Layer { rangeMin = 0.9f });
    }

    public void CopyFrom(TerrainBlendSettings? other)
    {
        if (other is null || other == this) return;
        Layers = [.. (other.Layers ?? []).Select(static layer => layer.GetCopy())];
        _migrationDone = true;
    }

    /// <summary>What decides where a picture lies. Content holds the numbers.</summary>
    public enum AutomaticPaintType
    {
        Altitude = 0,
        Slope = 1,
        Valleys = 2,
        Ridges = 3,
    }

    public enum LayerMode
    {
        Full = 0,

        /// <summary>In spots.</summary>
        Scatter = 1,
    }
}
