using Korvalo.Common.Drives;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Levels;
using Korvalo.Game.Online.Adverts;
using Korvalo.Game.Online.Friends;
using Korvalo.Game.Online.League;
using Korvalo.Game.Online.Tournaments;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.InGame;

/// <content>The ways out of a level.</content>
public partial class InGameUIController
{
    /// <summary>Leaves the level. Who leaves a race before its end gives it up, and is asked first.</summary>
    public void OnMenuButtonClicked()
    {
        LevelController? run = LevelController.Instance;
        if (run is { IsGoalReached: false, Mode: { PriceOfLeaving: { } price } mode })
        {
            AskToSurrender(price, () =>
            {
                // The race goes on behind the question, and may have come to its end.
                if (run.IsGoalReached) mode.OnLeft(run);
                else mode.GiveUp(run);
                Leave();
            });
            return;
        }

        if (run is { IsGoalReached: true }) run.Mode?.OnLeft(run);
        if (IsInSecondPack(run) && MainMenuUI.Instance is { } menu) menu.openThisUponEnteringMenu = MainMenuState.BrasshavenLevels;
        Leave();
    }

    /// <summary>Leaves the level for the list of levels.</summary>
    public void OpenLevelSelection()
    {
        if (MainMenuUI.Instance is { } menu)
        {
            menu.openThisUponEnteringMenu = IsInSecondPack(LevelController.Instance) ? MainMenuState.BrasshavenLevels : MainMenuState.Levels;
        }

        Leave();
    }

    /// <summary>Goes on to another level without a stop in the menu.</summary>
    public void RideOn(int level)
    {
        if (ILevels.Current?.LoadLevel(level) != true) return;
        BikeDataManager.Instance?.EndTestDrive();
        FriendListManager.ResetAutoChallengeFriend();
        LevelController.Instance?.IsRestart = false;
        OnStartLevel();
        AdManager.TryToShowInterstitial(GameType.SinglePlayer, isRestart: false);
    }

    /// <summary>Shows the run that has just ended. From there the way leads to the menu.</summary>
    public void Watch(TrackData drive)
    {
        if (LevelController.Instance is not { } run) return;
        ILevels.Current?.LoadLevel(run.LevelID, () =>
        {
            run.SetReplay(drive, null);
            OnStartLevel();
        });
    }

    /// <summary>Leaves the level for the menu.</summary>
    public void GoToMenu(bool goToLevels)
    {
        if (LevelController.Instance is not { IsTournament: true }) BikeDataManager.Instance?.EndTestDrive();
        ILevels.Current?.UnloadCurrentLevel();
        LevelController.Instance?.ResetData();
        LevelController.Instance?.IsEditUIModeOn = false;
        FriendListManager.ResetAutoChallengeFriend();
        MainMenuUI.Instance?.OpenMainMenu(goToLevels);
        MainMenuUI.Instance?.HandlePopUpsAfterLevel();
        LevelRewardMenuEffect.ShowForLastLevel();
        TournamentManager.Instance?.Initialize();
        LeagueManager.Instance?.Initialize();
        HideAll();
        GetUI<InGameUI_On>()?.SetStormVisibility(0f);
        LevelController.Instance?.StopCountdown();
    }

    private static bool IsInSecondPack(LevelController? run) =>
        run is not null && LevelPackManager.GetLevelData(LevelPackManager.LevelPack.Brasshaven, run.LevelID) is not null;

    private static void AskToSurrender(string consequence, Action surrender) => new Confirmable.Builder()
        .SetTitleAndDescr("Surrender Match?", consequence)
        .SetLeftButton(new Confirmable.ButtonArgs("Cancel"))
        .SetRightButton(new Confirmable.ButtonArgs("Surrender"))
        .SetRightCallback(surrender)
        .SetDangerous()
        .BuildAndOpen();

    private void Leave() => GoToMenu(goToLevels: true);
}
