using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Flow;
using Korvalo.Game.Levels;
using Korvalo.Game.Online;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus;

namespace Korvalo.Game.Screens.InGame;

/// <content>The ways out of a level.</content>
public partial class InGameUIController
{
    private const string LosesMatch = "You will lose if you leave the match early, are you sure you want to continue to menu?";

    /// <summary>Leaves the level. Who leaves a race before its end gives it up, and is asked first.</summary>
    public void OnMenuButtonClicked()
    {
        LevelController? run = LevelController.Instance;
        bool isOnTheWay = run is { IsGoalReached: false };
        if (run is { IsTournament: true } && isOnTheWay)
        {
            AskToSurrender("You will forfeit the entire tournament if you leave the match early, are you sure you want to continue to menu?", SurrenderTournament);
        }
        else if (run is { IsTournament: true, GameResult: GameResult.Defeat }) SurrenderTournament();
        else if (run is { IsLeague: true } && isOnTheWay) AskToSurrender(LosesMatch, SurrenderLeague);
        else if (run is { IsEvent: true } && isOnTheWay)
        {
            AskToSurrender("You will lose a life if you leave early, are you sure you want to continue to menu?", SurrenderEvent);
        }
        else if (run is { IsFriendlyChallenge: true } && isOnTheWay) AskToSurrender(LosesMatch, SurrenderFriendlyMatch);
        else
        {
            if (IsInSecondPack(run) && MainMenuUI.Instance is { } menu) menu.openThisUponEnteringMenu = MainMenuState.BrasshavenLevels;
            Leave();
        }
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
        if (SceneController.Instance?.LoadLevel(level) != true) return;
        BikeDataManager.Instance?.EndTestDrive();
        FriendListManager.ResetAutoChallengeFriend();
        LevelController.Instance?.IsRestart = false;
        OnStartLevel();
        AdManager.TryToShowInterstitial(GameType.SinglePlayer, isRestart: false);
    }

    /// <summary>Leaves the level for the menu.</summary>
    public void GoToMenu(bool goToLevels)
    {
        if (LevelController.Instance is not { IsTournament: true }) BikeDataManager.Instance?.EndTestDrive();
        SceneController.Instance?.UnloadCurrentLevel();
        LevelController.Instance?.ResetData();
        FriendListManager.ResetAutoChallengeFriend();
        MainMenuUI.Instance?.OpenMainMenu(goToLevels);
        MainMenuUI.Instance?.HandlePopUpsAfterLevel();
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

    /// <summary>The menu opens where both riders are seen.</summary>
    private static void ShowDefeat(string opponentTime, float current, float goal)
    {
        PVPUI.Instance?.SetState(PVPUI.PVPUIState.Lost);
        PVPUI.Instance?.SetPlayerTimes("DNF", opponentTime, show: true, current, goal);
        MainMenuUI.Instance?.openThisUponEnteringMenu = MainMenuState.PvpScreen;
    }

    private void SurrenderTournament()
    {
        TournamentScreenUI.Instance?.OnTournamentLost(showAdvert: true);
        Leave();
    }

    private void SurrenderLeague()
    {
        LeagueController.Instance?.OnMatchCompleted(won: false);
        LevelController? run = LevelController.Instance;
        ShowDefeat("--", run?.GameTime ?? 0f, run?.Ghost?.DataFinishTime ?? 0f);
        Leave();
    }

    private void SurrenderEvent()
    {
        EventDataManager.Instance?.OnEventRaceLost();
        Leave();
    }

    private void SurrenderFriendlyMatch()
    {
        string? id = LevelController.Instance?.LatestChallengeFriendId;
        FriendListManager.FriendlyChallenge? challenge = FriendListManager.GetChallengeAgainstFriend(id);
        if (challenge is not null) FriendListManager.SetChallengeResult(id, false, "You win... This time", null);
        ShowDefeat(challenge is null ? "--" : $"{challenge.GetOpponentFinishTime()}s", 0f, 0f);
        Leave();
    }
}
