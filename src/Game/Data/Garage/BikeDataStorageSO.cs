using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Data.Garage;

/// <summary>All bikes, and what holds for all of them.</summary>
public sealed partial class BikeDataStorageSO : DataAsset
{
    /// <summary>In the order of the garage. The first place is empty, the second has the bike that everybody begins with.</summary>
    public List<BikeDataSO?> BikeDataSOsOrdered = [];

    /// <summary>How a stat grows from its base (0) to its best (1) over all its levels, from 0 to 1.</summary>
    public Curve UpgradeStatCurve = Curve.Linear();

    /// <summary>How many upgrades of the older kind it takes to reach the best stats.</summary>
    public int DefaultMaxLevels;

    /// <summary>Prices of upgrades are multiples of this.</summary>
    public int StatUpgradePriceRounding = 10;

    public List<BikeTierPricing> TierPricing = [];

    private IEnumerable<BikeDataSO> Bikes => BikeDataSOsOrdered.OfType<BikeDataSO>();

    /// <summary>A bike, or the one that everybody begins with where there is none of that number.</summary>
    public BikeDataSO GetBikeDataForId(Bike id)
    {
        if (FindBike(id) is { } bike) return bike;
        D.LogError("unknown bike, returning motocross");
        return BikeDataSOsOrdered[1]!;
    }

    /// <summary>A bike's place in the garage, from 1 on; -1 if it has none.</summary>
    public int GetBikeIndexFromId(Bike id) => BikeDataSOsOrdered.FindIndex(bike => bike?.id == (int)id) is var index and > 0 ? index : -1;

    public Bike GetBikeIdFromIndex(int index) => (Bike)BikeDataSOsOrdered[index]!.id;

    /// <summary>The neighbour in the garage, where the first bike follows the last.</summary>
    public Bike GetNextBikeInOrderFromId(Bike id, bool isNext)
    {
        int next = GetBikeIndexFromId(id) + (isNext ? 1 : -1);
        if (next <= 0) next = BikeDataSOsOrdered.Count - 1;
        else if (next >= BikeDataSOsOrdered.Count) next = 1;
        return GetBikeIdFromIndex(next);
    }

    public bool CanUpgradeBike(Bike bike) => !BikeDataManager.Instance!.IsBikeAtMaxLevel(bike);

    public BikeTierPricing? GetTierPricing(BikeTier tier) => TierPricing.Find(pricing => pricing.Tier == tier);

    public BikeTierPricing? GetTierPricingForBike(Bike bike) => FindBike(bike) is { } data ? GetTierPricing(data.Tier) : null;

    public int GetMaxSponsorsForTier(BikeTier tier) =>
        GetTierPricing(tier) is { } pricing ? pricing.SponsorsForOwning + pricing.SponsorsPerStage.Sum() : 0;

    /// <summary>The sponsors of all bikes with all upgrades.</summary>
    public int GetMaxTotalSponsors() =>
        Bikes.Where(static bike => bike.BikeType != Bike.Null).Sum(static bike => bike.GetMaxSponsors());

    public BikeUpgradeCosts GetBikeUpgradeCosts(Bike bike) => GetBikeDataForId(bike).UpgradeCosts;

    public int GetStatUpgradePrice(Bike bike, int currentStatLevel) => GetBikeUpgradeCosts(bike).GetStatUpgradePrice(currentStatLevel);

    public Currency GetStatUpgradeCurrency(Bike bike, int currentStatLevel) =>
        GetBikeUpgradeCosts(bike).GetStatUpgradeCurrency(currentStatLevel);

    public UpgradePrice? GetStatUpgrade(Bike bike, int currentStatLevel) => GetBikeUpgradeCosts(bike).GetStatUpgrade(currentStatLevel);

    public int GetStageUpgradePrice(Bike bike, int currentStage) => GetBikeUpgradeCosts(bike).GetStageUpgradePrice(currentStage);

    public Currency GetStageUpgradeCurrency(Bike bike, int currentStage) => GetBikeUpgradeCosts(bike).GetStageUpgradeCurrency(currentStage);

    public List<int> GetSkinsUnlockedByStage(Bike bike, int currentStage) =>
        GetBikeUpgradeCosts(bike).GetSkinsUnlockedByStage(currentStage);

    /// <summary>The stage of a bike that a paint job comes with; -1 if it comes with none.</summary>
    public int GetStageRequiredForSkin(int skinId, Bike bike) => GetBikeUpgradeCosts(bike).GetStageRequiredForSkin(skinId);

    /// <summary>Every bike has its first paint from the start.</summary>
    public int GetDefaultSkinForBike() => 0;

    private BikeDataSO? FindBike(Bike id) => BikeDataSOsOrdered.Find(bike => bike?.id == (int)id);
}
