using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Levels;
using Korvalo.Game.Replays;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.InGame;

/// <content>The run can be watched. New players ride on first.</content>
public sealed partial class InGameUI_Won
{
    /// <summary>Drives that took too long have no end.</summary>
    private static bool CanWatch => LevelController.Instance is { IsChallengeActive: false, DEBUG_TESTAUSTILA: false } run
        && run.GameTime <= TrackDataManager.GetLongestTime(run)
        && (ILevels.Current is not { WasInitialFirstLaunch: true } || run.LevelID != LevelDataManager.FirstLevelID);

    private void OnReplayPressed()
    {
        if ((Drive ?? TrackDataManager.Instance?.GetReplayForced()) is { } drive) controller.Watch(drive);
        else D.LogError("Replay not found", this);
    }
}
