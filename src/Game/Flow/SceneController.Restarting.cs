using System.Collections;
using Korvalo.Common.Drives;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Levels;
using Korvalo.Game.Replays;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Flow;

/// <content>The present level once more, from its beginning.</content>
public sealed partial class SceneController
{
    /// <summary>Starts the present level from the beginning.</summary>
    public void RestartGame()
    {
        if (IsBusy()) return;
        if (LevelController.Instance is { IsFriendlyChallenge: true } run)
        {
            CoroutineRunner.Run(RestartFriendlyChallenge(run));
            return;
        }

        LevelController.Instance?.ResetData();
        if (TryRenewLevel()) return;
        LoadinStatus01 = 0f;
        ShowLoadingScreen(true);
        LoadScene(_currentlyLoadedSceneName, _currentAddressablePath, _currentPackKey);
    }

    /// <summary>Within this frame, so that the player rides again at once. False where the level has to be loaded again.</summary>
    private bool TryRenewLevel()
    {
        if (_level is null || !IsReady || !LevelRenewal.TryRenew(_level)) return false;
        LocalDataManager.RaiseResetContainers();
        TrackDataManager.Instance?.LoadGhostData();
        NoteStart();
        return true;
    }

    /// <summary>The opponent's drive and the mode outlive the level, which is loaded anew.</summary>
    private IEnumerator RestartFriendlyChallenge(LevelController run)
    {
        TrackData? drive = run.VersusOpponentData;
        LoadinStatus01 = 0f;
        run.ResetData();
        if (RemoveLevel()) yield return null;
        _currentlyLoadedSceneName = null;
        if (drive is null) yield break;

        MainMenuUI.Instance?.openThisUponEnteringMenu = MainMenuState.PvpScreen;
        run.SetFriendlyChallenge(drive);
        TrackDataManager.Instance?.SetOpponentData(drive);
        LoadLevel(drive.LevelId);
        while (!IsReady) yield return null;
        if (IsLevelLoaded) run.StartCountdown();
    }
}
