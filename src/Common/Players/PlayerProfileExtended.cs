namespace Korvalo.Common.Players;

/// <summary>What other players see of somebody. Saves and messages hold its fields by their names.</summary>
public sealed class PlayerProfileExtended
{
    public string? Name;

    /// <summary>Two letters for the country.</summary>
    public string? Flag;

    public bool IsMale;

    /// <summary>The item worn in each slot.</summary>
    public int[]? Items;

    public int Bike;
    public int BikeSkin;
    public int Trophies;
    public int Level;
    public string? RankedWins;
    public string? RankedLosses;
    public int CurrentLeagueWins;
    public int BestLeagueWins;

    /// <summary>For each rank of the league, how many seasons ended in it.</summary>
    public int[]? LeagueRankHistory;
}
