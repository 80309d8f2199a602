using Korvalo.Engine.Content;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Online.Events;

/// <summary>The calendar of events: one a week, and each week begins on a Friday.</summary>
public sealed class EventRewardLadderRotation : DataAsset
{
    private const int DaysInWeek = 7;

    /// <summary>The first week of the calendar began then.</summary>
    private static readonly DateTime FirstFriday = new(2025, 1, 24, 3, 0, 0, DateTimeKind.Utc);

    /// <summary>They take turns.</summary>
    public List<EventRewardLadderData> EventsInRotation = [];

    /// <summary>All events that a save may name.</summary>
    public List<EventRewardLadderData> EventBank = [];

    /// <summary>Weeks with an event of their own.</summary>
    public List<ForceEvent> ForceEventsByDate = [];

    /// <summary>The number of a week. All that depends on weeks asks this.</summary>
    public int GetFridaysSinceFirstFriday(int cheatDayAddition, DateTime comparisonDate) =>
        (int)Math.Floor(((comparisonDate - FirstFriday).TotalDays + cheatDayAddition) / DaysInWeek);

    /// <summary>The event of a week.</summary>
    public EventRewardLadderData? GetCurrentEventByDate(int cheatDayAddition, DateTime comparisonDate, bool ignoreForced)
    {
        if (EventsInRotation.Count == 0)
        {
            D.LogError("No events in rotation!");
            return null;
        }

        int week = GetFridaysSinceFirstFriday(cheatDayAddition, comparisonDate);
        ForceEvent? forced = ignoreForced ? null : ForceEventsByDate.Find(entry => entry.FridaysAfterIndex == week);
        return forced?.ForcedEvent ?? EventsInRotation[(week % EventsInRotation.Count + EventsInRotation.Count) % EventsInRotation.Count];
    }

    /// <summary>When a week began.</summary>
    public DateTime GetStartTime(int cheatDayAddition, DateTime dateNow) => FirstFriday.AddDays(GetFridaysSinceFirstFriday(cheatDayAddition, dateNow) * DaysInWeek);

    /// <summary>An event of the bank; the first one for a number that it doesn't know.</summary>
    public EventRewardLadderData? GetEventByID(int Id) => EventBank.Find(entry => entry.ID == Id) ?? EventBank.FirstOrDefault();

    /// <summary>The wins that are left to who has run out of lives.</summary>
    public int GetPreviousCheckpoint(int wins, int eventID)
    {
        List<EventRewardStepData> steps = GetEventByID(eventID)?.rewards ?? [];
        for (int kept = Math.Min(wins, steps.Count); kept > 0; kept--)
        {
            if (steps[kept - 1].IsCheckpoint) return kept;
        }

        return 0;
    }

    /// <summary>A week that has an event of its own.</summary>
    public sealed class ForceEvent
    {
        public int FridaysAfterIndex = -1;
        public EventRewardLadderData? ForcedEvent;
    }
}
