namespace Korvalo.Game.Data.Catalogue;

/// <summary>Which levels the player wants to see: for most filters, those where something is left to do.</summary>
public enum LevelSelectFilter
{
    NoFilter = 0,
    LevelCompletion = 1,
    LevelStars = 2,
    SecretCollectibles = 3,
    Perfection = 4,
    Challenges = 5,

    /// <summary>All levels, ten at a time.</summary>
    JumpLevels = 6,
}
