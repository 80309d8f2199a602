namespace Korvalo.Game.Data;

/// <summary>How far the player has come in a weekly event. Saves hold its fields by their names.</summary>
public sealed class EventProgressData
{
    /// <summary>The event that this is about; -1 is none.</summary>
    public int ID = -1;

    /// <summary>The week in which the player began it.</summary>
    public int FridaysSince;

    /// <summary>The step of the ladder that the player stands on.</summary>
    public int CurrentWins;

    /// <summary>The lives that are used up.</summary>
    public int CurrentLosses;

    /// <summary>The highest step reached this week: those below it can be claimed.</summary>
    public int HighestWins;

    /// <summary>For each step 1 if its prize was claimed, else 0.</summary>
    public int[]? PrizesClaimed;

    public bool HasTriedEvent;
}
