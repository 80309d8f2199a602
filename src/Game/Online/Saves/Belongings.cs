using Korvalo.Game.Data.Garage;
using Korvalo.Game.Online.Accounts;

namespace Korvalo.Game.Online.Saves;

/// <summary>Finds out whether anything would be lost with a save.</summary>
internal static class Belongings
{
    /// <summary>The first save lacks something that the second one has: something won or bought, or money that can't just have been spent since.</summary>
    /// <param name="commonXP">What both had when they last met. Whoever has ridden since has earned money, too.</param>
    public static bool AreMissing(PlayfabDataSnapshot save, PlayfabDataSnapshot other, int commonXP) =>
        other.XP > save.XP
        || HasMoreStars(save.LvlStars, other.LvlStars)
        || HasMoreStars(save.LvlStars2, other.LvlStars2)
        || HasOthers(save.Bikes, other.Bikes)
        || HasOthers(save.BikeSkins, other.BikeSkins)
        || (other.Items ?? []).Where((things, slot) => HasOthers(save.Items?.ElementAtOrDefault(slot), things)).Any()
        || (other.LevelChallengesCompleted ?? []).Any(level => HasOthers(save.LevelChallengesCompleted?.GetValueOrDefault(level.Key), level.Value))
        || (other.NewBikeUpgradeLevels ?? []).Any(bike => IsBetter(save.NewBikeUpgradeLevels?.GetValueOrDefault(bike.Key), bike.Value))
        || ((other.XP == save.XP || other.XP > commonXP) && (other.Gems > save.Gems || other.Coins > save.Coins || other.BikeParts > save.BikeParts));

    private static bool HasMoreStars(int[]? levels, int[]? others) => (others ?? []).Where((stars, level) => stars > (levels?.ElementAtOrDefault(level) ?? 0)).Any();

    private static bool HasOthers<T>(IEnumerable<T>? things, IEnumerable<T>? others) => (others ?? []).Except(things ?? []).Any();

    private static bool IsBetter(BikeUpgradeLevel? bike, BikeUpgradeLevel other) =>
        other.Stage > (bike?.Stage ?? 0) || other.GetLevelsAsList().Zip((bike ?? new BikeUpgradeLevel()).GetLevelsAsList()).Any(static stat => stat.First > stat.Second);
}
