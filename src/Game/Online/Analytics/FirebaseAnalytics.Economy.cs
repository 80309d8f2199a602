using Korvalo.Game.Data;
using Korvalo.Game.Data.Saving;

namespace Korvalo.Game.Online.Analytics;

/// <content>What players gain and what they spend it on.</content>
public static partial class FirebaseAnalytics
{
    public const string PARAM_BikeUpgrade = "new_bike_upgrade";

    /// <summary>More gems than anybody earns.</summary>
    public const int HACKER_GEMS_THRESHOLD = 1_000_000;

    /// <summary>Of the levels of a stat, the first and every one that this divides are noted.</summary>
    private const int StatStep = 5;

    private static readonly string[] GemLevels = ["10", "25", "50", "75", "100", "125", "150"];
    private static readonly int[] GemBounds = [5, 10, 20, 35, 50, 75, 100, 125, 150];

    private static bool _upgradeTutorialShownSent;

    public static void SetCustomizeItemPurchased(string name) => NotePurchase("item_bought", name);

    public static void SetBikePurchased(string name) => NotePurchase("bike_bought", name);

    public static void SetTestDriveAdWatched(string name) => NotePurchase("test_drive_watched", name);

    /// <param name="isBothCurrencyOption">The player could pay in either way.</param>
    public static void SetBikeUpgraded(string bikeName, string level, bool isBothCurrencyOption, bool usedGems)
    {
        NotePurchase("bike_upgrade", $"{bikeName}_{level}");
        if (isBothCurrencyOption) NotePurchase("bike_upgrade", "Gem_or_Ad_" + (usedGems ? "Gem" : "Ad"));
    }

    /// <summary>Noted once, however often it is shown until the game ends.</summary>
    public static void SetUpgradeTutorialShown()
    {
        if (_upgradeTutorialShownSent) return;
        _upgradeTutorialShownSent = true;
        NotePurchase(PARAM_BikeUpgrade, "tutorial_shown");
    }

    public static void SetBikePartUpgraded(string bikeName, BikeStats stat, int newLevel)
    {
        bool isNoted = newLevel == 1 || (newLevel > 0 && newLevel % StatStep == 0);
        if (isNoted) NotePurchase(PARAM_BikeUpgrade, $"level_{newLevel}_{GetBikeAnalyticsName(bikeName)}_{stat}");
    }

    public static void SetAnyBikeUpgradeBought() => NotePurchase(PARAM_BikeUpgrade, "any_upgrade_bought");

    public static void SetBikeStageReady(string bikeName, int readyStage)
    {
        if (readyStage > 0) NotePurchase(PARAM_BikeUpgrade, $"ready_stage_{readyStage}_{GetBikeAnalyticsName(bikeName)}");
    }

    public static void SetBikeStageUpgraded(string bikeName, int newStage)
    {
        if (newStage > 0) NotePurchase(PARAM_BikeUpgrade, $"stage_{newStage}_{GetBikeAnalyticsName(bikeName)}");
    }

    public static void SetEventClaimData(string parameter) => NotePurchase("event_claim", parameter);

    /// <summary>Notes how many gems the player has earned in all by the time of certain levels.</summary>
    public static void SetTotalGemsAtLevel(string lvlNum)
    {
        if (!GemLevels.Contains(lvlNum) || LocalDataManager.Instance is not { } save) return;
        int bound = Array.FindIndex(GemBounds, each => save.TotalGemsGained < each);
        string amount = bound switch
        {
            < 0 => $"Over_{GemBounds[^1]}",
            0 => $"Under_{GemBounds[0]}",
            _ => $"{GemBounds[bound - 1]} - {GemBounds[bound]}",
        };
        NotePurchase("total_gems_at_level", $"lvl{lvlNum}_{amount}");
    }

    public static void SetHackerCheck(int gems) => NotePurchase("hacker", gems <= HACKER_GEMS_THRESHOLD ? "gems_under_1m" : "gems_over_1m");
}
