using Korvalo.Engine.Content;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Data.Garage;

/// <summary>A bike: its name, prices, stats and looks.</summary>
public sealed class BikeDataSO : DataAsset
{
    /// <summary>The number of its <see cref="BikeType"/>.</summary>
    public int id;

    public string Name = "Name";

    /// <summary>What <see cref="Price"/> is paid in.</summary>
    public Currency CurrencyUsedToUnlock;

    public int Price;
    public BikeTier Tier = BikeTier.Tier1;

    /// <summary>Its place among the bikes of its tier, from 0 on.</summary>
    public int TierPosition;

    /// <summary>The price in bike parts, for those who don't pay the other one; 0 if there is none.</summary>
    public int BlueprintPrice;

    /// <summary>Acceleration, rotation, top speed and jump of a bike without upgrades.</summary>
    public float[] BaseStats = new float[4];

    /// <summary>The same with all upgrades.</summary>
    public float[] MaxStats = new float[4];

    public Bike BikeType;
    public BikeCategory BikeCategory;
    public ItemRarity Rarity;

    /// <summary>The bike to ride. Somewhere in it are its physics.</summary>
    public AssetLink<Template>? BikePrefab;

    public Texture? BikeSprite;

    /// <summary>Upgrades of the older kind, if it has any.</summary>
    public BikeUpgrades? BikeUpgrades;

    public BikeUpgradeCosts UpgradeCosts = new();

    /// <summary>How many upgrades of the older kind there are.</summary>
    public int AmountOfUpgrades = 15;

    public BikeSponsors? Sponsors = new();

    /// <summary>The sponsors that it brings with all upgrades.</summary>
    internal int GetMaxSponsors() => Sponsors?.GetSponsorsAtStage(BikeUpgradeLevel.MAX_STAGE) ?? 0;

    public bool IsUnlocked() => BikeDataManager.Instance?.IsBikeOpen(BikeType) == true;
}
