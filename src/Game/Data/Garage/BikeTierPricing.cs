using Korvalo.Game.Shell;

namespace Korvalo.Game.Data.Garage;

/// <summary>What upgrades cost for the bikes of a tier. The bikes' own price lists are made from it.</summary>
public sealed class BikeTierPricing
{
    public BikeTier Tier;

    /// <summary>The first level of a stat, for the first bike of the tier.</summary>
    public int MinimumStatUpgradePrice;

    /// <summary>The last level of a stat, for the first bike of the tier.</summary>
    public int MaximumStatUpgradePrice;

    /// <summary>By this factor each bike costs more than the one before it in the tier.</summary>
    public float PriceGrowthPerBikeInTier = 1f;

    /// <summary>From each stage to the next.</summary>
    public List<int> StagePrices = [];

    public List<Currency> StageCurrencies = [];

    /// <summary>From this stage on, levels of stats are paid in gems.</summary>
    public int GemStatUpgradesFromStage = 3;

    /// <summary>One for each of those levels.</summary>
    public List<int> GemStatUpgradePrices = [];

    public int SponsorsForOwning = 1;

    /// <summary>How many more come with each stage.</summary>
    public List<int> SponsorsPerStage = [];
}
