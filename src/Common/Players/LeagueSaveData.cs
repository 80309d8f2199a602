namespace Korvalo.Common.Players;

/// <summary>The player's season in the league. Saves hold its fields by their names.</summary>
public sealed class LeagueSaveData
{
    /// <summary>The first day of the season's month.</summary>
    public DateTime TimeStarted = new(2025, 4, 1);

    /// <summary>The step of the ladder that the player stands on.</summary>
    public int CurrentWins;

    public int TotalWins;
    public int TotalLosses;

    /// <summary>The steps whose rewards were claimed this season.</summary>
    public List<int> RewardStepsClaimed = [];
}
