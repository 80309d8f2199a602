using Korvalo.Game.Data.Items;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.Analytics;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Data.Garage;

/// <content>How far each bike is upgraded.</content>
public sealed partial class BikeDataManager
{
    /// <summary>Levels of an older kind, by bike. They are the save's own.</summary>
    private Dictionary<int, int> _bikeUpgrades = [];

    /// <summary>By bike. They are the save's own.</summary>
    private Dictionary<int, BikeUpgradeLevel> _newBikeUpgrades = [];

    /// <summary>A bike's upgrades; none for one that was never upgraded.</summary>
    public BikeUpgradeLevel GetNewUpgradeLevelForBike(Bike bike) => _newBikeUpgrades.GetValueOrDefault((int)bike) ?? new BikeUpgradeLevel();

    /// <summary>A bike's upgrades, to change them.</summary>
    public BikeUpgradeLevel GetOrCreateUpgradeLevel(Bike bikeId)
    {
        if (_newBikeUpgrades.TryGetValue((int)bikeId, out BikeUpgradeLevel? known)) return known;
        return _newBikeUpgrades[(int)bikeId] = new BikeUpgradeLevel();
    }

    /// <summary>The level of an older kind.</summary>
    public int GetUpgradeLevelForBike(Bike bike) => _bikeUpgrades.GetValueOrDefault((int)bike);

    public bool IsBikeAtMaxLevel(Bike bike) => GetNewUpgradeLevelForBike(bike).IsFullyUpgraded;

    public bool HasAnyBikeStageBeenUpgraded() => _newBikeUpgrades.Values.Any(static bike => bike.HasStageUpgrade);

    public float GetStatValueForBike(Bike bike, BikeStats stat) =>
        BikeDataStorageSO.GetStatValueForLevel(bike, stat, GetNewUpgradeLevelForBike(bike).GetLevelForStat(stat));

    /// <summary>From 0 to 1, among all that bikes can have.</summary>
    public float GetStatValue01ForBike(Bike bike, BikeStats stat) => GetStatValue01(stat, GetStatValueForBike(bike, stat));

    /// <inheritdoc cref="GetStatValue01ForBike"/>
    public float GetStatValue01(BikeStats stat, float value)
    {
        float least = BikeDataStorageSO.GetMinimumValueForEachStat()[(int)stat];
        float most = BikeDataStorageSO.GetMaximumValueForEachStat()[(int)stat];
        return least == most ? 0f : Math.Clamp((value - least) / (most - least), 0f, 1f);
    }

    /// <summary>The stats after upgrades of an older kind.</summary>
    public float[] GetBikeUpgradeStatModifiersFromLevelToLevel(int startLevel, int endLevel, Bike bike) =>
        BikeDataStorageSO.GetUpgradeModifiersFromLevelToLevel(startLevel, endLevel, bike);

    public BikeUpgradeCosts GetUpgradeCostsForBike(Bike bike) => BikeDataStorageSO.GetBikeUpgradeCosts(bike);

    /// <summary>The price of a stat's next level.</summary>
    public int GetStatUpgradePrice(Bike bike, BikeStats stat) =>
        BikeDataStorageSO.GetStatUpgradePrice(bike, GetNewUpgradeLevelForBike(bike).GetLevelForStat(stat));

    public Currency GetStatUpgradeCurrency(Bike bike, BikeStats stat) =>
        BikeDataStorageSO.GetStatUpgradeCurrency(bike, GetNewUpgradeLevelForBike(bike).GetLevelForStat(stat));

    /// <summary>The price of the next stage.</summary>
    public int GetStageUpgradePrice(Bike bike) => BikeDataStorageSO.GetStageUpgradePrice(bike, GetNewUpgradeLevelForBike(bike).Stage);

    public Currency GetStageUpgradeCurrency(Bike bike) =>
        BikeDataStorageSO.GetStageUpgradeCurrency(bike, GetNewUpgradeLevelForBike(bike).Stage);

    /// <summary>The paint jobs that come with the next stage.</summary>
    public List<int> GetSkinsUnlockedByNextStage(Bike bike) =>
        BikeDataStorageSO.GetSkinsUnlockedByStage(bike, GetNewUpgradeLevelForBike(bike).Stage);

    /// <summary>The stage that a paint job comes with; -1 if it comes with none.</summary>
    public int GetStageRequiredForBikeSkin(int id, Bike bike) => BikeDataStorageSO.GetStageRequiredForSkin(id, bike);

    /// <summary>The place, from 0 on, of the upgrade of an older kind that a paint job comes with; -1 if it comes with none.</summary>
    public int GetUnlockLevelForBikeSkin(int id, Bike bike) =>
        BikeDataStorageSO.GetUnlockLevelForSkin(id, bike) is var level and > 0 ? level - 1 : -1;

    public BikeUpgrades? GetBikeUpgradeDataForBike(Bike bike) => BikeDataStorageSO.GetBikeUpgradeData(bike);

    /// <summary>Buys the next level of a stat. Says whether that worked.</summary>
    public bool TryBuyStatUpgrade(Bike bike, BikeStats stat)
    {
        if (!GetNewUpgradeLevelForBike(bike).CanUpgradeStat(stat)) return false;
        if (!TryPay(GetStatUpgradeCurrency(bike, stat), GetStatUpgradePrice(bike, stat))) return false;
        OnUpgradeBought(bike, stat);
        return true;
    }

    /// <summary>Buys the next stage. Says whether that worked.</summary>
    public bool TryBuyStageUpgrade(Bike bike)
    {
        if (!GetNewUpgradeLevelForBike(bike).CanUpgradeStage()) return false;
        if (!TryPay(GetStageUpgradeCurrency(bike), GetStageUpgradePrice(bike))) return false;
        OnStageUpgradeBought(bike);
        return true;
    }

    /// <summary>Raises a stat that is paid for, by whatever means.</summary>
    public void OnUpgradeBought(Bike bike, BikeStats type)
    {
        BikeUpgradeLevel upgrades = GetOrCreateUpgradeLevel(bike);
        upgrades.Upgrade(type);
        SaveBikeUpgrades();

        string name = GetBikeAnalyticsName(bike);
        FirebaseAnalytics.SetBikePartUpgraded(name, type, upgrades.GetLevelForStat(type));
        FirebaseAnalytics.SetAnyBikeUpgradeBought();
        if (upgrades.CanUpgradeStage()) FirebaseAnalytics.SetBikeStageReady(name, upgrades.Stage + 1);
        ReportAchievements(bike);
    }

    /// <summary>Raises a bike whose next stage is paid for.</summary>
    public void OnStageUpgradeBought(Bike bike)
    {
        BikeUpgradeLevel upgrades = GetOrCreateUpgradeLevel(bike);
        if (!upgrades.CanUpgradeStage()) return;

        List<int> skins = BikeDataStorageSO.GetSkinsUnlockedByStage(bike, upgrades.Stage);
        upgrades.UpgradeStage();
        SaveBikeUpgrades();
        SponsorTrack.ReportSponsorsChanged();
        FirebaseAnalytics.SetBikeStageUpgraded(GetBikeAnalyticsName(bike), upgrades.Stage);
        FirebaseAnalytics.SetAnyBikeUpgradeBought();
        BikeUpgradeAdOffers.OnStageUpgraded(bike);
        GiveSkins(skins);
        ReportAchievements(bike);
    }

    /// <summary>Raises a bike whose upgrades are of the older kind by one level, and gives what comes with it.</summary>
    /// <returns>The paint job that was new; -1 for none.</returns>
    public int OnLevelUpgradeBought(Bike bike)
    {
        int level = GetUpgradeLevelForBike(bike) + 1;
        if (GetBikeUpgradeDataForBike(bike)?.ListOfUpgrades is not { } all || level >= all.Count) return -1;
        _bikeUpgrades[(int)bike] = level;
        GetOrCreateUpgradeLevel(bike).SetAllToLevelComparison(level);
        SaveBikeUpgrades();
        SponsorTrack.ReportSponsorsChanged();
        ReportAchievements(bike);
        int skin = all[level].UnlockedSkinID;
        return skin >= 0 && GiveSkins([skin]) > 0 ? skin : -1;
    }

    /// <summary>Raises a bike to a stage that the player was given, with all that belongs to it.</summary>
    public void UpgradeBikeToStage(Bike bike, int stage)
    {
        stage = Math.Clamp(stage, 0, BikeUpgradeLevel.MAX_STAGE);
        if (GetNewUpgradeLevelForBike(bike).Stage >= stage) return;
        GetOrCreateUpgradeLevel(bike).SetAllToLevelComparison(stage * BikeUpgradeLevel.LEVELS_PER_STAGE);
        SaveBikeUpgrades();
        SponsorTrack.ReportSponsorsChanged();
        GrantSkinsForReachedStages(bike);
    }

    /// <summary>For developers.</summary>
    public void SetBikeLevelToZero(Bike bike)
    {
        _bikeUpgrades[(int)bike] = 0;
        GetOrCreateUpgradeLevel(bike).SetAllToLevel(0);
        SaveBikeUpgrades();
    }

    /// <summary>For developers.</summary>
    public void SetBikeLevelToMax(Bike bike)
    {
        GetOrCreateUpgradeLevel(bike).SetAllToLevel(BikeUpgradeLevel.MAX_STAT_LEVEL);
        SaveBikeUpgrades();
        GrantSkinsForReachedStages(bike);
    }

    /// <summary>Gives the player the paint jobs of all stages that a bike has reached, unless only another version of the game has that bike.</summary>
    /// <returns>How many were new.</returns>
    public int GrantSkinsForReachedStages(Bike bike) =>
        !IsListed(bike) ? 0 : GiveSkins(GetUpgradeCostsForBike(bike).GetSkinsUnlockedUpToStage(GetNewUpgradeLevelForBike(bike).Stage));

    /// <summary>As <see cref="GrantSkinsForReachedStages(Bike)"/> for all bikes.</summary>
    public void GrantSkinsForReachedStages()
    {
        int count = _newBikeUpgrades.Keys.Sum(bike => GrantSkinsForReachedStages((Bike)bike));
        if (count > 0) D.Log($"[{nameof(BikeDataManager)}] handed out {count} skin(s) for stages that were already bought");
    }

    public void SaveBikeUpgrades()
    {
        if (LocalDataManager.Instance is not { } save) return;
        if (_bikeUpgrades.Count > 0) save.BikeUpgradeLevels = _bikeUpgrades;
        if (_newBikeUpgrades.Count > 0) save.NewBikeUpgradeLevels = _newBikeUpgrades;
    }

    /// <summary>Takes all upgrades from the save, those of an older kind included.</summary>
    public void LoadUpgradeData()
    {
        if (LocalDataManager.Instance is not { } save) return;
        if (!save.IsLoaded)
        {
            D.LogWarning("[BikeDataManager] LoadUpgradeData ran before LocalDataManager finished loading - "
                + "upgrade data stays empty until FullyRefreshUI re-runs it.");
        }

        _bikeUpgrades = save.BikeUpgradeLevels;
        _newBikeUpgrades = save.NewBikeUpgradeLevels;
        if (_bikeUpgrades.Count == 0) return;
        foreach ((int bike, int level) in _bikeUpgrades) GetOrCreateUpgradeLevel((Bike)bike).SetAllToLevelComparison(level);
        SaveBikeUpgrades();
    }

    private void ReportAchievements(Bike bike)
    {
        AchievementManager.AchievementProgressed("achievement_getting_an_upgrade");
        if (IsBikeAtMaxLevel(bike)) AchievementManager.AchievementProgressed("achievement_maxed_out");
    }

    private static int GiveSkins(List<int> skins) => ItemDataManager.Instance is { } items ? skins.Count(items.OnItemAddedToInventory) : 0;
}
