using Korvalo.Game.Data.Rewards;
using Korvalo.Common.Drives;
using Korvalo.Game.Data;
using Korvalo.Game.Levels;

namespace Korvalo.Game.Screens.Races;

/// <summary>A race of the week's event. Each lost one costs a life.</summary>
public sealed class EventRace : RaceMode
{
    public override GameType Type => GameType.Event;

    public override bool EndsOnVersusScreen => false;

    public override string PriceOfLeaving => "You will lose a life if you leave early, are you sure you want to continue to menu?";

    public override void OnFinished(LevelController run, RunResult result)
    {
        if (result.IsWon) EventDataManager.Instance?.OnEventRaceWon();
        else EventDataManager.Instance?.OnEventRaceLost();
    }

    public override void KeepDrive(LevelController run, TrackData drive) => EventDataManager.Instance?.SaveEventDriveIfNeeded(drive);

    public override void GiveUp(LevelController run) => EventDataManager.Instance?.OnEventRaceLost();
}
