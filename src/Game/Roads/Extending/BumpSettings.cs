using System.Numerics;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Roads.Extending;

/// <summary>Bumps on something that is laid along a line, as levels store them.</summary>
public abstract class BumpSettings
{
    /// <summary>In metres: no bump, and no step between rows, is larger.</summary>
    private const float LargestSize = 10000f;

    public bool enabled;

    /// <summary>Pushes corners along x.</summary>
    public bool displaceX;

    /// <summary>Pushes corners up and down.</summary>
    public bool displaceY = true;

    /// <summary>Pushes corners along z.</summary>
    public bool displaceZ;

    /// <summary>In metres: how far corners are pushed at most.</summary>
    public float bumpHeight;

    /// <summary>In metres: about as wide is one bump.</summary>
    public float bumpSize = 2f;

    /// <summary>Rows of corners that are added for each bump.</summary>
    public int subdivision;

    public int seed;

    public bool Enabled => enabled && bumpHeight > 0f && (displaceX || displaceY || displaceZ);

    /// <summary>None where nothing is pushed.</summary>
    public Bumps? ToBumps(SafeNumbers values)
    {
        if (!Enabled) return null;
        float height = values.Keep(nameof(bumpHeight), bumpHeight, 0f, LargestSize);
        float size = values.Keep(nameof(bumpSize), bumpSize, 0.01f, LargestSize);
        int rows = values.Keep(nameof(subdivision), subdivision, 0, 16);
        Vector3 reach = new Vector3(displaceX ? 1f : 0f, displaceY ? 1f : 0f, displaceZ ? 1f : 0f) * height;
        return new Bumps(reach, size, rows > 0 ? size / rows : 0f, seed);
    }
}
