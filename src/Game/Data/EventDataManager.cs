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
}
