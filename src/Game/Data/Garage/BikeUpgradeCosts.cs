using Korvalo.Game.Shell;

namespace Korvalo.Game.Data.Garage;

/// <summary>What the upgrades of a bike cost.</summary>
public sealed partial class BikeUpgradeCosts
{
    /// <summary>Levels of a stat can be offered for watching an advert.</summary>
    public const bool StatUpgradeHasAdOption = true;

    public const bool StageUpgradeHasAdOption = false;
    public const int UpgradesPerStat = 20;

    /// <summary>From each level of a stat to the next, the same for all four stats.</summary>
    public List<UpgradePrice> StatUpgrades = [];

    /// <summary>From each stage to the next.</summary>
    public List<BikeStageUpgrade> StageUpgrades = [];

    /// <summary>The price from a level to the next. Levels beyond the list cost as much as its last one.</summary>
    public UpgradePrice? GetStatUpgrade(int currentStatLevel) =>
        StatUpgrades.IsNullOrEmpty() ? null : StatUpgrades[Math.Clamp(currentStatLevel, 0, StatUpgrades.Count - 1)];

    public int GetStatUpgradePrice(int currentStatLevel) => GetStatUpgrade(currentStatLevel)?.Amount ?? 0;

    public Currency GetStatUpgradeCurrency(int currentStatLevel) => GetStatUpgrade(currentStatLevel)?.Currency ?? Currency.Coins;

    /// <summary>The first level whose next one is paid in a currency; -1 if none is.</summary>
    public int GetFirstStatLevelPaidIn(Currency currency) => StatUpgrades.FindIndex(price => price.Currency == currency);

    /// <summary>What all levels of all four stats cost in a currency.</summary>
    public int GetTotalStatUpgradeCost(Currency currency) =>
        4 * StatUpgrades.Where(price => price.Currency == currency).Sum(static price => price.Amount);

    public BikeStageUpgrade? GetStageUpgrade(int currentStage) =>
        StageUpgrades.IsNotNullAndHasIndex(currentStage) ? StageUpgrades[currentStage] : null;

    public int GetStageUpgradePrice(int currentStage) => GetStageUpgrade(currentStage)?.Price.Amount ?? 0;

    public Currency GetStageUpgradeCurrency(int currentStage) => GetStageUpgrade(currentStage)?.Price.Currency ?? Currency.Gems;

    public int GetTotalStageCost(Currency currency) =>
        StageUpgrades.Where(stage => stage.Price.Currency == currency).Sum(static stage => stage.Price.Amount);

    /// <summary>The paint jobs that come with the step from a stage to the next.</summary>
    public List<int> GetSkinsUnlockedByStage(int currentStage) => GetStageUpgrade(currentStage)?.UnlockedSkinIDs ?? [];

    /// <summary>The stage that a paint job comes with; -1 if it comes with none.</summary>
    public int GetStageRequiredForSkin(int skinId) =>
        StageUpgrades.FindIndex(stage => stage.UnlockedSkinIDs.Contains(skinId)) is var index and >= 0 ? index + 1 : -1;

    public bool IsSkinUnlockedAtStage(int skinId, int stage) =>
        GetStageRequiredForSkin(skinId) is var required and > 0 && stage >= required;

    /// <summary>All paint jobs that a bike of a stage has brought.</summary>
    public List<int> GetSkinsUnlockedUpToStage(int stage) =>
        [.. StageUpgrades.Take(stage).SelectMany(static upgrade => upgrade.UnlockedSkinIDs)];
}
