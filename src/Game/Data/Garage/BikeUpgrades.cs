using Korvalo.Game.Shell;

namespace Korvalo.Game.Data.Garage;

/// <summary>The upgrades of the older kind, which had one level for the whole bike.</summary>
public sealed class BikeUpgrades
{
    public int ForcedAdsUntilLevel;
    public int AdOfferedAsAChoiseUntilLevel;
    public int MaximumGemPrice;
    public int MaximumCoinPrice;
    public List<BikeUpgrade> ListOfUpgrades = [];

    /// <summary>What leads to a level, from 1 on.</summary>
    public BikeUpgrade? GetBikeUpgradeAtLevel(int bikeLevel)
    {
        if (ListOfUpgrades.IsNullOrEmpty())
        {
            D.LogError("No upgrades for bike!");
            return null;
        }

        if (bikeLevel >= 1) return ListOfUpgrades[bikeLevel - 1];
        D.LogError($"Your bikeLevel parameter is too low: {bikeLevel}, which means {bikeLevel - 1}");
        return ListOfUpgrades[0];
    }
}
