namespace Korvalo.Common.Players;

/// <summary>What the player has reached in all seasons of the league. Saves hold its fields by their names.</summary>
public sealed class LeagueHistoryData
{
    /// <summary>From the first to the highest; the one above that has no place of its own.</summary>
    public const int RankCount = 10;

    /// <summary>For each rank, how many seasons ended in it.</summary>
    public int[] RanksAchieved = new int[RankCount];

    /// <summary>The highest step that a season ended on.</summary>
    public int HighestWins;
}
