namespace Korvalo.Game.Online.League;

public partial class LeagueManager
{
    /// <summary>The ranks of the league, from the lowest up.</summary>
    public enum LeagueRank
    {
        Rookie = 0,
        Bronze = 1,
        Silver = 2,
        Gold = 3,
        Platinum = 4,
        Diamond = 5,
        Master = 6,
        Grandmaster = 7,
        Champion = 8,
        Legend = 9,
        Legend2 = 10,
    }
}
