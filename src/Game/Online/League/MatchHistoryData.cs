namespace Korvalo.Game.Online.League;

/// <summary>How a match of the league ended. The save holds its fields by their names.</summary>
public sealed class MatchHistoryData
{
    /// <summary>The level.</summary>
    public int ID;

    /// <summary>The opponent's.</summary>
    public string name = "";

    /// <summary>The opponent's, two letters for the country.</summary>
    public string flag = "";

    public bool won;

    /// <summary>Below 0 for those that were lost.</summary>
    public int deltaTrophies;

    /// <summary>By the player's own clock.</summary>
    public DateTime timeStamp;
}
