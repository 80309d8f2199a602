/*
 * Takes the player from a confirmation, through a rewarded advert, to a skipped level. The
 * dialog's right button leads to OnLevelSkipLevelAccepted, which hands OnRewardedAdWatched to
 * AdManager as the callback; that one has the level skipped and then goes the way of the menu
 * button. No state is kept between the steps: each reads the current level from
 * LevelController.Instance.
 */
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Levels;
using Korvalo.Game.Online.Adverts;
using Korvalo.Game.Online.Analytics;
using Korvalo.Game.Screens.Framework;

namespace Korvalo.Game.Screens.InGame;

/// <summary>Lets players pass over a level that is too hard for them, for an advert.</summary>
public static class SkipLevelAdHandler
{
    public static void OnSkipLevelClicked() => new Confirmable.Builder()
        .SetTitleAndDescr("Watch Ad?", "Do you want to skip the level?")
        .SetRightButton(new Confirmable.ButtonArgs(isAd: true))
        .SetRightCallback(OnLevelSkipLevelAccepted)
        .BuildAndOpen();

    public static void OnLevelSkipLevelAccepted()
    {
        AdManager.TryToShowRewarded(AdManager.AdType.skip_level, OnRewardedAdWatched, null);
        Report();
    }

    public static void OnRewardedAdWatched() => OnSkipLevelAdWatched();

    public static void OnSkipLevelAdWatched()
    {
        Report();
        if (LevelController.Instance is { } run) LevelDataManager.Instance?.SkipLevelWithID(run.LevelID);
        InGameUIController.Instance?.OnMenuButtonClicked();
    }

    private static void Report()
    {
        // The event needs the level from one and its analytics code from the other, so without
        // both nothing is sent.
        if (LevelController.Instance is not { } run || LevelDataManager.Instance is not { } levels) return;
        FirebaseAnalytics.SetLevelSkipped(levels.GetAnalyticsLevelCode(run.LevelID), run.IsSecondRoundLevel);
    }
}
