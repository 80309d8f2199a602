using System.Globalization;
using System.Numerics;
using Korvalo.Common.Drives;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.Storage;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Levels;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Replays;

/// <summary>
/// Records the player's drive, keeps the best one of each level on this device, and lets recorded drives ride along as ghosts. Ghosts belong
/// to a run and go with it.
/// </summary>
public sealed partial class TrackDataManager : Singleton<TrackDataManager>
{
    private readonly List<GhostBikeController> _ghosts = [];
    private TrackData? _ghostData;

    /// <summary>A drive waits to be ridden by a ghost.</summary>
    public bool GhostDriveFound { get; private set; }

    private static string FolderPath => DataFolder.Find(Path.Combine("Drives", "0_549"));

    /// <summary>The levels of which the player's best drive is kept.</summary>
    public static HashSet<int> GetExistingReplayFileIdSet()
    {
        var levels = new HashSet<int>();
        try
        {
            if (!Directory.Exists(FolderPath)) return levels;
            foreach (string file in Directory.EnumerateFiles(FolderPath))
            {
                bool isFinished = !file.EndsWith(SafeFile.UnfinishedEnding, StringComparison.Ordinal);
                string name = Path.GetFileNameWithoutExtension(file);
                if (isFinished && int.TryParse(name, NumberStyles.Integer, CultureInfo.InvariantCulture, out int level)) levels.Add(level);
            }
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // Without ghosts one can still ride.
            D.LogError("The kept drives can't be looked through: " + exception.Message);
        }

        return levels;
    }

    /// <summary>Lets the player's best drive of this level ride along, if there is one and the player wants it.</summary>
    public void LoadGhostData()
    {
        if (!PlayerPrefsHelper.UseGhosts || LevelController.Instance is not { } run) return;
        _ghostData = LoadTrackData(run.LevelID);
        GhostDriveFound = _ghostData is not null;
        SpawnGhost();
    }

    /// <summary>Lets an opponent's drive ride along.</summary>
    public void SetOpponentData(TrackData data)
    {
        _ghostData = data;
        GhostDriveFound = true;
        SpawnGhost();
    }

    /// <summary>Sends the waiting drive to where the player's bike stands, or will stand.</summary>
    public void SpawnGhost()
    {
        if (!GhostDriveFound || _ghostData is null) return;
        GhostDriveFound = false;
        CreateGhost("Ghost").Initialize(_ghostData);
    }

    /// <summary>Lets a drive be watched.</summary>
    /// <param name="shouldFollow">It is the drive that the player follows.</param>
    public GhostBikeController SpawnReplayGhost(TrackData data, Vector3 position, Quaternion rotation, bool shouldFollow)
    {
        GhostBikeController ghost = CreateGhost(shouldFollow ? "MainGhost" : "Ghost");
        ghost.Initialize(data, position, rotation);
        return ghost;
    }

    /// <summary>The player's best drive of a level, if one is kept.</summary>
    public TrackData? GetLevelReplay(int levelID) => LoadTrackData(levelID);

    /// <inheritdoc cref="GetLevelReplay"/>
    public TrackData? LoadTrackData(int levelID) => DriveFile.Load(GetPath(levelID));

    private static string GetPath(int levelID) => Path.Combine(FolderPath, levelID.ToString(CultureInfo.InvariantCulture));

    private GhostBikeController CreateGhost(string name)
    {
        var ghost = new GhostBikeController();

        // It moves into the level with its bike. The level that is there now may be on its way out.
        Object.Scene!.Add(new SceneObject(name) { Components = { ghost } });
        _ghosts.Add(ghost);
        return ghost;
    }

    /// <summary>At once: another step, with the clock back at 0, would have them bring new bikes.</summary>
    private void RemoveGhosts()
    {
        foreach (GhostBikeController ghost in _ghosts)
        {
            if (ghost.IsAlive()) ghost.Object.DestroyNow();
        }

        _ghosts.Clear();
    }
}
