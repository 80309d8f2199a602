using Korvalo.Common.Drives;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Levels;
using Korvalo.Game.Replays;
using Korvalo.Game.Screens.InGame;

namespace Korvalo.Game.Flow;

/// <content>The present level once more, from its beginning.</content>
public sealed partial class SceneController
{
    /// <summary>Starts the present level from the beginning. A race against a friend stays one, and practice wins nothing either time.</summary>
    public void RestartGame()
    {
        if (IsBusy()) return;
        TrackData? rival = LevelController.Instance is { Mode.HasCheckpointAtStart: false } race ? race.VersusOpponentData : null;
        bool isPractise = LevelController.Instance is { IsTournamentPractise: true };
        LevelController.Instance?.ResetData();
        if (!TryRenewLevel(rival)) LoadAgain(rival);
        if (isPractise) LevelController.Instance?.SetIsTournamentPractise();
    }

    /// <summary>Within this frame, so that the player rides again at once. False where the level has to be loaded again.</summary>
    private bool TryRenewLevel(TrackData? rival)
    {
        if (_level is null || !IsReady) return false;
        if (rival is not null) LevelController.Instance?.SetFriendlyChallenge(rival);
        if (!LevelRenewal.TryRenew(_level)) return false;
        LocalDataManager.RaiseResetContainers();
        if (rival is null) TrackDataManager.Instance?.LoadGhostData();
        else TrackDataManager.Instance?.SetOpponentData(rival);
        NoteStart();
        return true;
    }

    private void LoadAgain(TrackData? rival)
    {
        LoadinStatus01 = 0f;
        ShowLoadingScreen(true);
        LoadScene(_currentlyLoadedSceneName, _currentAddressablePath, _currentPackKey, () =>
        {
            if (rival is null) return;
            LevelController.Instance?.SetFriendlyChallenge(rival);
            TrackDataManager.Instance?.SetOpponentData(rival);
            InGameUIController.Instance?.OnStartLevel();
        });
    }
}
