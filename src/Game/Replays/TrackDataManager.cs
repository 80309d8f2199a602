using System.Numerics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Replays;

/// <summary>The drives that are kept on this device.</summary>
public partial class TrackDataManager : Singleton<TrackDataManager>
{
    /// <summary>The levels of which the player's best drive is kept.</summary>
    public static HashSet<int> GetExistingReplayFileIdSet() => [];

    /// <summary>Lets the player's best drive of this level ride along as a ghost, if there is one and the player wants it.</summary>
    public void LoadGhostData()
    {
    }

    /// <summary>Ends the recording, and gives what there is of it.</summary>
    public TrackData? GetReplayForced() => null;

    /// <summary>Lets a drive be watched.</summary>
    /// <param name="shouldFollow">It is the drive that the player follows.</param>
    public GhostBikeController SpawnReplayGhost(TrackData data, Vector3 position, Quaternion rotation, bool shouldFollow)
    {
        var ghost = new GhostBikeController();
        var thing = new SceneObject(shouldFollow ? "MainGhost" : "Ghost") { Components = { ghost } };
        thing.Transform.SetPose(position, rotation);
        thing.MoveTo(LevelController.Instance?.MetaData?.Object ?? Object, keepWorldPose: true);
        return ghost;
    }

    /// <summary>Lets somebody else's drive ride along.</summary>
    public void SetOpponentData(TrackData trackData)
    {
    }
}
