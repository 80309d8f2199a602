using Korvalo.Game.Shell;

namespace Korvalo.Game.Data.Experience;

/// <summary>What it takes to reach a player level, and what that brings.</summary>
public sealed class PlayerLevelInfo
{
    /// <summary>Experience from the level before to this one.</summary>
    public int RequiredExperience;

    public int AwardedCoins;
    public int AwardedGems;

    /// <summary>Where the item is worn that comes with the level.</summary>
    public ItemEquipmentSlot ItemReward;

    /// <summary>-1 if no item comes with it.</summary>
    public int IdOfSlotItem = -1;
}
