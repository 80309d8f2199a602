using Korvalo.Game.Data.Rewards;
using Korvalo.Common.Drives;
using Korvalo.Game.Data;
using Korvalo.Game.Levels;
using Korvalo.Game.Online;
using Korvalo.Game.Screens.Menus;

namespace Korvalo.Game.Screens.Races;

/// <summary>A match of the league.</summary>
public sealed class LeagueRace : RaceMode
{
    public override GameType Type => GameType.League;

    public override string PriceOfLeaving => LosesMatch;

    public override void OnFinished(LevelController run, RunResult result) => LeagueController.Instance?.OnMatchCompleted(result.IsWon);

    public override void KeepDrive(LevelController run, TrackData drive) => LeagueManager.Instance?.SaveLeagueDriveIfNeeded(drive);

    public override void GiveUp(LevelController run)
    {
        LeagueController.Instance?.OnMatchCompleted(won: false);
        VersusScreen.ShowDefeat("--", run.GameTime, run.Ghost?.DataFinishTime ?? 0f);
    }
}
