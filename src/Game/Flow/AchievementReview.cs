/*
 * Works out from the player's bikes, items, events, friends, challenges and levels which
 * achievements are due, and passes them to AchievementManager. Conditions that are either met or
 * not go through Report, counted ones through Set. Bikes and items are left out while their
 * managers aren't there.
 */
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Challenges;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.Events;
using Korvalo.Game.Online.Friends;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Flow;

/// <summary>Reports what follows from the player's progress, for a service that has just got to know the player.</summary>
internal static class AchievementReview
{
    public static void CheckForAchievementCompletionFromData()
    {
        // Without LocalDataManager nothing is reported, not even what the other managers could
        // answer.
        if (LocalDataManager.Instance is null) return;
        if (BikeDataManager.Instance is { } garage)
        {
            List<BikeDataSO> bikes = garage.GetOwnedBikes();
            // The first bike isn't enough; the second one earns this.
            Report("achievement_garage_expansion", bikes.Count > 1);
            Report("achievement_getting_an_upgrade", bikes.Exists(bike => garage.GetNewUpgradeLevelForBike(bike.BikeType).IsUpgraded));
            Report("achievement_maxed_out", bikes.Exists(bike => garage.IsBikeAtMaxLevel(bike.BikeType)));
        }

        if (ItemDataManager.Instance is { } wardrobe)
        {
            Report("achievement_new_gear_new_me", wardrobe.DoesPlayerOwnAnyItem());
            Report("achievement_fashion_star", wardrobe.IsEachSlotOtherThanDefault());
            Report("achievement_beyond_legendary", wardrobe.DoesPlayerOwnTheItem(33, ItemEquipmentSlot.Head));
        }

        // Comparing with true turns the null of a missing manager into false.
        Report("achievement_champion", EventDataManager.Instance?.IsEventCompleted() == true);
        Report("achievement_bff", FriendListManager.HasFriends);
        // This return also skips challenges and collectibles, so a check that has to run without
        // LevelDataManager belongs above it.
        if (LevelDataManager.Instance is not { } levels) return;

        Report("achievement_master_of_challenges", ChallengeProgress.HasCompletedAnyChallenge() && ChallengeProgress.IsEachTypeOfChallengeCompleted());
        Set(ChallengeProgress.GetCompletedChallengesCount(), "achievement_the_challenger", "achievement_getting_the_hang_of_this", "achievement_bring_it_on");
        Set(levels.GetTotalCountOfCollectedStars(), "achievement_rising_star", "achievement_starstruck", "achievement_startastic", "achievement_all_star");
        // A missing manager counts as 0 collectibles, and that 0 is still sent.
        Set(
            SecretCollectibleManager.Instance?.SecretCollectiblesCollected ?? 0,
            "achievement_rags_to_riches",
            "achievement_gotta_find_them_all",
            "achievement_there_you_are",
            "achievement_no_stone_unturned");
        Set(levels.GetTotalCountOfBonusLevelsWith3Stars(), "achievement_too_easy");
    }

    /// <summary>
    /// An unmet condition sends nothing, so it takes nothing back either.
    /// </summary>
    private static void Report(string achievement, bool isThere)
    {
        if (isThere) AchievementManager.AchievementProgressed(achievement);
    }

    /// <summary>
    /// Gives the same count to each achievement: 7 completed challenges set all three of theirs to
    /// 7.
    /// </summary>
    private static void Set(int steps, params ReadOnlySpan<string> achievements)
    {
        foreach (string achievement in achievements) AchievementManager.SetAchievementProgress(achievement, steps);
    }
}
