using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Levels;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Menus.Settings;

/// <summary>Decides when players are asked to rate the game: only after a victory, not too early, and not too often.</summary>
public static class RateMePopupController
{
    private const string RatedKey = "HasGameBeenRated";
    private const string NextTimeKey = "WhenIsNextRateMeDialog";

    /// <summary>Completed levels before the first time.</summary>
    private const int FirstTimeShownLevel = 10;

    /// <summary>Completed levels from a "No" to the next time.</summary>
    private const int FrequencyOfShowing = 25;

    private static int CompletedLevels => LevelDataManager.Instance?.GetAmountOfLevelsCompleted() ?? 0;

    /// <summary>Asks if it is time to. Where the game is in no store there is nothing to ask.</summary>
    public static bool TryOpenRateMe()
    {
        if (GlobalSettings.StorePage.Length == 0 || !IsTimeToAsk()) return false;
        OpenRateMePopUp();
        return true;
    }

    public static void OpenRateMePopUp() => PopupController.Instance?.EnqueueRequest(CustomContentType.RateMe, null, static content =>
    {
        if (content is not RateMePopupContent question) return;
        question.YesClicked += OnYes;
        question.NoClicked += OnNo;
        question.NeverClicked += OnNever;
    });

    internal static bool IsTimeToAsk() =>
        LevelController.Instance is { LatestGameResult: GameResult.Victory }
        && CompletedLevels >= FirstTimeShownLevel
        && CompletedLevels >= GameWorld.Current.Preferences.GetInteger(NextTimeKey)
        && GameWorld.Current.Preferences.GetInteger(RatedKey) <= 0;

    private static void OnYes()
    {
        OnNever();
        if (Helpers.IsAndroid) ReviewAppGP.Review();
        else Helpers.OpenStore();
    }

    private static void OnNo() => GameWorld.Current.Preferences.Set(NextTimeKey, CompletedLevels + FrequencyOfShowing);

    private static void OnNever() => GameWorld.Current.Preferences.Set(RatedKey, 1);
}
