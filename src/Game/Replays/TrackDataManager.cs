using Korvalo.Game.Shell;

namespace Korvalo.Game.Replays;

/// <summary>The drives that are kept on this device.</summary>
public partial class TrackDataManager : Singleton<TrackDataManager>
{
    /// <summary>The levels of which the player's best drive is kept.</summary>
    public static HashSet<int> GetExistingReplayFileIdSet() => [];
}
