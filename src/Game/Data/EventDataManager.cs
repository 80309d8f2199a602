using Korvalo.Common.Drives;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Data;

/// <summary>The event of the week, and how far the player is in it.</summary>
public partial class EventDataManager : Singleton<EventDataManager>
{
    public void OnEventRaceWon()
    {
    }

    public void OnEventRaceLost()
    {
    }

    /// <summary>Offers a drive that the player has just raced in the event.</summary>
    public void SaveEventDriveIfNeeded(TrackData data)
    {
    }

    /// <summary>Offers a drive for a level that has too few.</summary>
    public void SaveSinglePlayerDriveForEventIdNeeded(TrackData data)
    {
    }
}
