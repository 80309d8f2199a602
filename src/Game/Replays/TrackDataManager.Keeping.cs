/*
 * Writes finished drives to the level's file and hands those of main levels on to the tournament,
 * league and event managers. KeepBestDrive decides whether SaveTrackData is called, and
 * SaveTrackData marks the level in the catalogue only once the file is written.
 */
using Korvalo.Common.Drives;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Levels;
using Korvalo.Game.Online.Events;
using Korvalo.Game.Online.League;
using Korvalo.Game.Online.Tournaments;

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

    private void KeepBestDrive(LevelController run, TrackData drive)
    {
        int level = run.LevelID;
        LevelDataManager? levels = LevelDataManager.Instance;

        // A damaged file is as good as none.
        bool hasDrive = levels is { } known && known.DoesLevelHaveReplay(level) && LoadTrackData(level) is not null;
        // A drive that is no record is still kept where the catalogue has none marked, or where
        // the marked one doesn't load.
        if (!hasDrive || run.WasNewRecord) SaveTrackData(drive);
        // The managers below are given the drive whether or not it was a record.
        if (levels is null || !levels.IsMainLevel(level)) return;
        TournamentManager.Instance?.SaveDriveForTournamentSeedDriveIfNeeded(drive, level);
        LeagueManager.Instance?.SaveSinglePlayerDriveForLeagueIdNeeded(drive);
        EventDataManager.Instance?.SaveSinglePlayerDriveForEventIdNeeded(drive);
    }
}
