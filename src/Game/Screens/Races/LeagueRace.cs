/*
 * Connects a league race with the league's controller, which starts the search and hears of a
 * finished, abandoned or dropped match, while drives go to LeagueManager. Begin checks the
 * version, then searches; if that fails, the player may begin again or go back to the league menu.
 * Calls on an Instance that is null are skipped.
 */
using Korvalo.Common.Drives;
using Korvalo.Game.Data;
using Korvalo.Game.Levels;
using Korvalo.Game.Online.League;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Screens.Versus;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Races;

/// <summary>A match of the league.</summary>
public sealed class LeagueRace : RaceMode
{
    public override GameType Type => GameType.League;

    public override string PriceOfLeaving => LosesMatch;

    /// <summary>Looks for somebody to race against. The player waits where both riders are shown.</summary>
    public static void Begin()
    {
        if (VersionGate.IsLockedForGameModeLockedbyVersion(TurnBack)) return;
        // Without a controller this compares null with true, which gives false, so nobody is left
        // waiting on a screen for a search that never began.
        bool isSearching = LeagueController.Instance?.StartMatch(static rival => PVPUI.Instance?.SetData(rival, GameType.League), AskAgain) == true;
        // No rival is known yet, hence the null. The callback given to StartMatch brings him
        // later.
        if (isSearching) PVPUI.Instance?.Greet(null, GameType.League);
    }

    public override void OnLevelMissing() => LeagueController.Instance?.DropMatch();

    public override void OnFinished(LevelController run, RunResult result) => LeagueController.Instance?.OnMatchCompleted(result.IsWon);

    public override void KeepDrive(LevelController run, TrackData drive) => LeagueManager.Instance?.SaveLeagueDriveIfNeeded(drive);

    public override void GiveUp(LevelController run)
    {
        // Giving up is reported just as a lost race is in OnFinished.
        LeagueController.Instance?.OnMatchCompleted(won: false);
        VersusScreen.ShowDefeat("--", run.GameTime, run.Ghost?.DataFinishTime ?? 0f);
    }

    private static void AskAgain() => new Confirmable.Builder()
        .SetTitleAndDescr("Failed to connect", "Failed to find an opponent, try again?\n If the problem persists, try restarting the game")
        .SetRightButton(new Confirmable.ButtonArgs("Retry"))
        .SetRightCallback(Begin)
        .SetLeftCallback(TurnBack)
        .SetCloseCallback(TurnBack)
        .BuildAndOpen();

    private static void TurnBack() => MainMenuUI.Instance?.SetMainMenuState(MainMenuState.League);
}
