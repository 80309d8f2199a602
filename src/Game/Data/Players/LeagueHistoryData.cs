using Korvalo.Game.Online;

namespace Korvalo.Game.Data.Players;

/// <summary>What the player has reached in all seasons of the league. Saves hold its fields by their names.</summary>
public sealed class LeagueHistoryData
{
    /// <summary>For each rank, how many seasons ended in it.</summary>
    public int[] RanksAchieved = new int[Enum.GetValues<LeagueManager.LeagueRank>().Length - 1];

    /// <summary>The highest step that a season ended on.</summary>
    public int HighestWins;
}
