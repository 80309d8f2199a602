namespace Korvalo.Game.Online.Analytics;

/// <summary>Tells the games service how the player gets on.</summary>
public static partial class GameStatsManager
{
    /// <summary>The player has signed in there.</summary>
    public static void OnAuthenticated()
    {
    }

    /// <summary>Metres that the player has ridden.</summary>
    public static void AddDistance(float metres)
    {
    }

    public static void AddFlips(float count)
    {
    }

    /// <summary>The player has finished a level, or crashed in it.</summary>
    public static void ReportTrackEnded(bool goalReached)
    {
    }

    /// <summary>Tells how many stars and secrets the player has by now, and the place in the league.</summary>
    public static void ReportProgress()
    {
    }

    public static void Flush()
    {
    }
}
