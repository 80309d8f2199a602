namespace Korvalo.Game.Online.Analytics;

/// <summary>One moment of play, as the statistics of all players count it. Messages hold its fields by their names.</summary>
public sealed class DataPacketToFirebaseStatistics
{
    public string eventname = "";
    public string paramname = "";

    /// <summary>The version of the game, as "1_02", or nothing.</summary>
    public string version = "";

    public bool unique;

    /// <summary>There is a first parameter.</summary>
    public bool istracked;

    public string firstparamname = "";
}
