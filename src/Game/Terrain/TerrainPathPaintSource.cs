namespace Korvalo.Game.Terrain;

/// <summary>What paint follows. Content holds the numbers.</summary>
public enum TerrainPathPaintSource
{
    /// <summary>The level's route.</summary>
    LevelPath = 0,

    Spline = 1,
}
