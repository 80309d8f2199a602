using Korvalo.Common.Drives;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Online;

/// <summary>The day's tournaments.</summary>
public partial class TournamentManager : Singleton<TournamentManager>
{
    /// <summary>Finds out which levels the day has. Once is enough.</summary>
    public void Initialize()
    {
    }

    /// <summary>Offers a drive that the player has just raced in a tournament.</summary>
    public void SaveTournamentDrive(TrackData drive, int levelId, int round, int tournament)
    {
    }

    /// <summary>Offers a drive for a level that has too few.</summary>
    public void SaveDriveForTournamentSeedDriveIfNeeded(TrackData drive, int levelId)
    {
    }
}
