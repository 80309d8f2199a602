namespace Korvalo.Game.Terrain;

/// <summary>Content holds the numbers.</summary>
public enum VolumeShape
{
    Ball = 0,

    /// <summary>A rod with round ends.</summary>
    Capsule = 1,
}
