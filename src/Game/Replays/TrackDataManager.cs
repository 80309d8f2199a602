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

    /// <summary>Lets somebody else's drive ride along.</summary>
    public void SetOpponentData(TrackData trackData)
    {
    }
}
