using Korvalo.Common.Drives;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Online;

/// <summary>The drives that players of the league race against.</summary>
public partial class LeagueManager : Singleton<LeagueManager>
{
    /// <summary>Learns how many drives there are. Once is enough.</summary>
    public void Initialize()
    {
    }

    /// <summary>Offers a drive that the player has just raced in the league.</summary>
    public void SaveLeagueDriveIfNeeded(TrackData drive)
    {
    }

    /// <summary>Offers a drive for a level that has too few.</summary>
    public void SaveSinglePlayerDriveForLeagueIdNeeded(TrackData drive)
    {
    }
}
