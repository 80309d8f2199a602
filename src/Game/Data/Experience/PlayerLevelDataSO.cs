using Korvalo.Engine.Content;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Data.Experience;

/// <summary>The levels that players rise through by experience.</summary>
public sealed class PlayerLevelDataSO : DataAsset
{
    /// <summary>Each at the place of its number, so the first two are never reached.</summary>
    public List<PlayerLevelInfo> PlayerLevels = [];

    /// <summary>The experience that each level beyond the list takes, together with <see cref="PlayerExperienceNeedAtStart"/>.</summary>
    public int ExperienceNeedCap = 20000;

    public int PlayerExperienceNeedAtStart = 2000;

    /// <summary>The experience from a level to the next.</summary>
    public int GetNextLevelLevelRequirements(int currentLevel) =>
        currentLevel + 1 < PlayerLevels.Count
            ? PlayerLevels[currentLevel + 1].RequiredExperience
            : ExperienceNeedCap + PlayerExperienceNeedAtStart;

    /// <summary>What comes with the level after this one.</summary>
    public int GetGemReward(int lvl) => GetReward(lvl).AwardedGems;

    /// <inheritdoc cref="GetGemReward"/>
    public int GetCoinReward(int lvl) => GetReward(lvl).AwardedCoins;

    /// <inheritdoc cref="GetGemReward"/>
    public ItemEquipmentSlot GetItemSlotOfAwardedItem(int lvl) => GetReward(lvl).ItemReward;

    /// <inheritdoc cref="GetGemReward"/>
    public int GetIndexOfRewardItem(int lvl) => GetReward(lvl).IdOfSlotItem;

    /// <inheritdoc cref="GetGemReward"/>
    public bool HasItemRewardOnLevel(int lvl) => GetIndexOfRewardItem(lvl) != -1;

    /// <summary>Levels beyond the list bring what the first one did.</summary>
    private PlayerLevelInfo GetReward(int lvl) => PlayerLevels[lvl + 1 < PlayerLevels.Count ? lvl + 1 : 2];
}
