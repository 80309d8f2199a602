/*
 * Turns the pricing of a bike's tier into price lists stored on the bike itself. FillPrices
 * replaces those lists, GetStatPrice picks gems or coins for each stat level, and Snap rounds gem
 * and stage prices. Purchases look up the stored lists, so a change to tier pricing needs
 * FillPrices to run again.
 */
using Korvalo.Game.Shell;

namespace Korvalo.Game.Data.Garage;

/// <content>Works out the price lists of bikes from their tiers. Designers do that; the game reads the lists.</content>
public sealed partial class BikeDataStorageSO
{
    /// <summary>Gives a bike its prices and sponsors. Its paint jobs stay.</summary>
    public void FillPrices(BikeDataSO bike)
    {
        if (GetTierPricing(bike.Tier) is not { } pricing) return;
        // The first bike of a tier has position 0 and so a factor of 1; with a growth of 1.5,
        // position 2 gives 2.25.
        float growth = MathF.Pow(pricing.PriceGrowthPerBikeInTier, bike.TierPosition);
        IEnumerable<int> levels = Enumerable.Range(0, BikeUpgradeCosts.UpgradesPerStat);
        List<BikeStageUpgrade> stages = bike.UpgradeCosts.StageUpgrades;

        bike.UpgradeCosts.StatUpgrades = [.. levels.Select(level => GetStatPrice(pricing, level, growth))];
        bike.UpgradeCosts.StageUpgrades =
        [
            .. pricing.StagePrices.Select((price, stage) => new BikeStageUpgrade
            {
                Price = Snap(price * growth, GetOr(pricing.StageCurrencies, stage, Currency.Gems)),
                UnlockedSkinIDs = stages.IsNotNullAndHasIndex(stage) ? stages[stage].UnlockedSkinIDs : [],
            }),
        ];
        // Sponsors don't scale with growth, and the stage list is copied so that bikes of one tier
        // don't share it.
        bike.Sponsors = new BikeSponsors { ForOwningBike = pricing.SponsorsForOwning, ForReachingStage = [.. pricing.SponsorsPerStage] };
    }

    private static T GetOr<T>(List<T> list, int index, T otherwise) => list.IsNotNullAndHasIndex(index) ? list[index] : otherwise;

    /// <summary>Gems are few, so that each of them counts.</summary>
    private UpgradePrice Snap(float price, Currency currency) =>
        new(currency, BikeUpgradeCosts.SnapPrice(price, currency == Currency.Gems ? 1 : StatUpgradePriceRounding));

    private UpgradePrice GetStatPrice(BikeTierPricing pricing, int level, float growth)
    {
        int firstInGems = pricing.GemStatUpgradesFromStage * BikeUpgradeLevel.LEVELS_PER_STAGE;
        // Levels before the first gem stage give a negative index, so they get 0 and fall through
        // to coins, as does a level past the list's end.
        int gems = GetOr(pricing.GemStatUpgradePrices, level - firstInGems, 0);
        if (gems > 0) return Snap(gems * growth, Currency.Gems);

        // Both ends grow before the level's price is worked out, and fractions are cut: 25 * 1.5
        // becomes 37.
        int least = (int)(pricing.MinimumStatUpgradePrice * growth);
        int most = (int)(pricing.MaximumStatUpgradePrice * growth);
        return new UpgradePrice(Currency.Coins, BikeUpgradeCosts.CalculateStatUpgradePrice(level, least, most, StatUpgradePriceRounding));
    }
}
