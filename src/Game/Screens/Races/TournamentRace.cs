/*
 * Passes the events of a tournament race on to the tournament's screen, its manager and the
 * analytics. Round and tournament are asked of the screen, and count as 0 if there is none. Giving
 * up loses the whole tournament, and leaving after a defeat takes the same way.
 */
using Korvalo.Common.Drives;
using Korvalo.Game.Data;
using Korvalo.Game.Levels;
using Korvalo.Game.Online.Analytics;
using Korvalo.Game.Online.Tournaments;
using Korvalo.Game.Screens.Tournaments;

namespace Korvalo.Game.Screens.Races;

/// <summary>A round of a tournament. Who loses one is out.</summary>
public sealed class TournamentRace : RaceMode
{
    public override GameType Type => GameType.Tournament;

    public override bool GoesOnByItself => true;

    public override string PriceOfLeaving => "You will forfeit the entire tournament if you leave the match early, are you sure you want to continue to menu?";

    /// <summary>
    /// Asked anew at each use and not kept from the start of the race, so it follows the screen.
    /// </summary>
    private static int Round => TournamentScreenUI.Instance?.CurrentRoundIndex ?? 0;

    public override void OnFinished(LevelController run, RunResult result)
    {
        TournamentScreenUI.Instance?.OnRaceFinished(result.IsWon);
        FirebaseAnalytics.SetTournamentLevelFinished(run.LevelID, Round, result.IsWon);
    }

    public override void KeepDrive(LevelController run, TrackData drive) =>
        TournamentManager.Instance?.SaveTournamentDrive(drive, run.LevelID, Round, TournamentScreenUI.Instance?.CurrentTournamentIndex ?? 0);

    public override void GiveUp(LevelController run) => TournamentScreenUI.Instance?.OnTournamentLost(showAdvert: true);

    public override void OnLeft(LevelController run)
    {
        // Only a defeat costs the tournament here; a run left with any other result reports
        // nothing.
        if (run.GameResult == GameResult.Defeat) GiveUp(run);
    }
}
