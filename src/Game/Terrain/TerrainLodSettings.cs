using System.Globalization;

namespace Korvalo.Game.Terrain;

/// <summary>Land is drawn in square pieces, each in less detail the smaller it looks.</summary>
public sealed class TerrainLodSettings
{
    /// <summary>Without it, it is drawn as one.</summary>
    public bool enabled = true;

    /// <summary>In metres: about how long the side of a piece is.</summary>
    public float chunkSize = 100f;

    /// <summary>In metres: how far the rim of a piece hangs down, so that no gap shows beside a coarser one.</summary>
    public float skirtDepth = 5f;

    /// <summary>For each level of detail the share of the picture's height below which the next one is shown.</summary>
    public float[]? distances = [0.3f, 0.18f];

    /// <summary>How many coarser levels there are.</summary>
    public int Levels => Math.Max(1, (distances?.Length ?? 0) - 1);

    /// <summary>One for each level, the finest included.</summary>
    internal float[] Thresholds => [.. Enumerable.Range(0, Levels + 1).Select(level => distances is not null && level < distances.Length ? distances[level] : 0f)];

    /// <summary>What is wrong with thresholds, or null.</summary>
    internal static string? FindFault(float[] thresholds)
    {
        bool isValid = true;
        for (int i = 0; i < thresholds.Length; i++) isValid &= thresholds[i] is >= 0f and <= 1f && (i == 0 || thresholds[i] < thresholds[i - 1]);
        if (isValid) return null;
        string got = string.Join(", ", thresholds.Select(static value => value.ToString("0.###", CultureInfo.InvariantCulture)));
        return $"must be between 0 and 1 and each lower than the one before it. Got [{got}]. Terrain LODs were not built. Click this message to highlight the object.";
    }
}
