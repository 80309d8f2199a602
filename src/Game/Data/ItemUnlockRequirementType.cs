namespace Korvalo.Game.Data;

/// <summary>What a player has to do before an item can be had.</summary>
public enum ItemUnlockRequirementType
{
    ExperienceLevel = 0,
    HiddenCollectibles = 1,
    LevelCompleted = 2,
    TotalStars = 3,
    NoRequirement = 4,
}
