using Korvalo.Common.Drives;
using Korvalo.Game.Data;
using Korvalo.Game.Levels;
using Korvalo.Game.Online.Events;
using Korvalo.Game.Replays;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Races;

/// <summary>A race of the week's event. Each lost one costs a life.</summary>
public sealed class EventRace : RaceMode
{
    public override GameType Type => GameType.Event;

    public override bool EndsOnVersusScreen => false;

    public override string PriceOfLeaving => "You will lose a life if you leave early, are you sure you want to continue to menu?";

    /// <summary>Finds somebody to race against, and rides.</summary>
    /// <param name="isWanted">Whether the player still waits for it when there is somebody.</param>
    /// <param name="onFailed">There is nobody, or nobody answers.</param>
    public static void Begin(Func<bool> isWanted, Action onFailed)
    {
        if (EventDataManager.Instance is { } events) events.GetEventReplay(Ride, onFailed);
        else onFailed();

        void Ride(TrackData drive)
        {
            if (!isWanted()) return;
            MainMenuUI.StartLevel(drive.LevelId, () =>
            {
                MainMenuUI.Instance?.openThisUponEnteringMenu = MainMenuState.Events;
                LevelController.Instance?.SetEvent(drive);
                TrackDataManager.Instance?.SetOpponentData(drive);
            });
        }
    }

    public override void OnStarted(LevelController run) => EventDataManager.OnEventRaceStarted();

    public override void OnFinished(LevelController run, RunResult result)
    {
        if (result.IsWon) EventDataManager.Instance?.OnEventRaceWon();
        else EventDataManager.Instance?.OnEventRaceLost();
    }

    public override void KeepDrive(LevelController run, TrackData drive) => EventDataManager.Instance?.SaveEventDriveIfNeeded(drive);

    public override void GiveUp(LevelController run) => EventDataManager.Instance?.OnEventRaceLost();
}
