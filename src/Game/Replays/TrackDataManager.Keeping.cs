using Korvalo.Common.Drives;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Drives;
using Korvalo.Game.Levels;
using Korvalo.Game.Online;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Replays;

/// <content>Where finished drives go.</content>
public sealed partial class TrackDataManager
{
    /// <summary>Keeps a drive as the player's best one of the present level.</summary>
    public void SaveTrackData(TrackData data)
    {
        int level = LevelController.Instance?.LevelID ?? data.LevelId;
        if (DriveFile.TrySave(GetPath(level), data)) LevelDataManager.Instance?.SetLevelHasReplay(level);
    }

    /// <summary>Those who match players take what they need.</summary>
    private static void HandOnRace(LevelController run, TrackData drive)
    {
        switch (run.GameType)
        {
            case GameType.Tournament:
                TournamentScreenUI? screen = TournamentScreenUI.Instance;
                TournamentManager.Instance?.SaveTournamentDrive(drive, run.LevelID, screen?.currentRoundIndex ?? 0, screen?.currentTournamentIndex ?? 0);
                break;
            case GameType.League:
                LeagueManager.Instance?.SaveLeagueDriveIfNeeded(drive);
                break;
            case GameType.Event:
                EventDataManager.Instance?.SaveEventDriveIfNeeded(drive);
                break;
            case GameType.FriendlyChallenge:
                // The run itself sends it to the friend.
                break;
            default:
                D.Log("What gamemode is this??");
                break;
        }
    }

    private void KeepBestDrive(LevelController run, TrackData drive)
    {
        int level = run.LevelID;
        LevelDataManager? levels = LevelDataManager.Instance;

        // A damaged file is as good as none.
        bool hasDrive = levels is { } known && known.DoesLevelHaveReplay(level) && LoadTrackData(level) is not null;
        if (!hasDrive || run.WasNewRecord) SaveTrackData(drive);
        if (levels is null || !levels.IsMainLevel(level)) return;
        TournamentManager.Instance?.SaveDriveForTournamentSeedDriveIfNeeded(drive, level);
        LeagueManager.Instance?.SaveSinglePlayerDriveForLeagueIdNeeded(drive);
        EventDataManager.Instance?.SaveSinglePlayerDriveForEventIdNeeded(drive);
    }
}
