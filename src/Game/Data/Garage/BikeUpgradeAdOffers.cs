using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.Adverts;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Data.Garage;

/// <summary>
/// Upgrades that the player can have for watching an advert: for each bike one by chance, and one whose price the player lacked right after
/// paying for the level before.
/// </summary>
public static class BikeUpgradeAdOffers
{
    /// <summary>So many can be had between two rides.</summary>
    public const int MAX_ADS_PER_VISIT = 5;

    private const AdManager.AdType Advert = AdManager.AdType.bike_part_upgrade_initial;

    /// <summary>A bike without a stat has nothing to offer.</summary>
    private static readonly Dictionary<Bike, BikeStats?> rolledOffers = [];

    /// <summary>A bike without a stat has had its offer.</summary>
    private static readonly Dictionary<Bike, BikeStats?> noResourceOffers = [];

    private static int adsWatched;

    static BikeUpgradeAdOffers() => GameWorld.Entered += OnLevelStarted;

    /// <summary>Chooses what a bike offers, unless that is done.</summary>
    public static void RollForBike(Bike bike)
    {
        if (bike == Bike.Null || rolledOffers.ContainsKey(bike)) return;
        BikeStats[] stats = [.. Enum.GetValues<BikeStats>().Where(stat => IsUpgradeWorthOffering(bike, stat))];
        rolledOffers[bike] = stats.Length > 0 ? stats[Random.Shared.Next(stats.Length)] : null;
    }

    /// <summary>The stat can rise, and that would cost something.</summary>
    public static bool IsUpgradeWorthOffering(Bike bike, BikeStats stat) =>
        BikeDataManager.Instance is { } bikes && bikes.GetNewUpgradeLevelForBike(bike).CanUpgradeStat(stat) && bikes.GetStatUpgradePrice(bike, stat) > 0;

    /// <param name="placement">The advert that it takes.</param>
    public static bool TryGetOffer(Bike bike, BikeStats stat, out AdManager.AdType placement)
    {
        placement = default;
        if (bike == Bike.Null || adsWatched >= MAX_ADS_PER_VISIT || (!Holds(noResourceOffers, bike, stat) && !Holds(rolledOffers, bike, stat))) return false;
        placement = Advert;
        return IsUpgradeWorthOffering(bike, stat);
    }

    /// <summary>Helps a player who can't pay for the next level of a stat just after paying for one.</summary>
    public static void OnStatUpgradePaidFor(Bike bike, BikeStats stat)
    {
        if (bike == Bike.Null || noResourceOffers.ContainsKey(bike) || !IsUpgradeWorthOffering(bike, stat)) return;
        BikeDataManager bikes = BikeDataManager.Instance!;
        if (!LocalDataManager.CanAfford(bikes.GetStatUpgradeCurrency(bike, stat), bikes.GetStatUpgradePrice(bike, stat), flashNoResource: false)) noResourceOffers[bike] = stat;
    }

    /// <param name="watchedAd">False for a player who has paid after all.</param>
    public static void ConsumeOffer(Bike bike, BikeStats stat, bool watchedAd)
    {
        if (bike == Bike.Null) return;
        if (watchedAd) adsWatched++;
        if (Holds(noResourceOffers, bike, stat)) noResourceOffers[bike] = null;
        if (Holds(rolledOffers, bike, stat)) RollAgain(bike);
    }

    /// <summary>What had reached its end may rise again.</summary>
    public static void OnStageUpgraded(Bike bike)
    {
        if (bike != Bike.Null) RollAgain(bike);
    }

    /// <summary>A run begins: what was offered before is gone.</summary>
    public static void OnLevelStarted()
    {
        rolledOffers.Clear();
        noResourceOffers.Clear();
        adsWatched = 0;
    }

    /// <summary>For developers.</summary>
    public static void CHEAT_Reroll(Bike bike)
    {
        adsWatched = 0;
        noResourceOffers.Remove(bike);
        RollAgain(bike);
    }

    private static void RollAgain(Bike bike)
    {
        rolledOffers.Remove(bike);
        RollForBike(bike);
    }

    private static bool Holds(Dictionary<Bike, BikeStats?> offers, Bike bike, BikeStats stat) => offers.TryGetValue(bike, out BikeStats? offered) && offered == stat;
}
