using System.Globalization;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Online.Analytics;

/// <summary>Tells the games service how the player gets on.</summary>
public static class GameStatsManager
{
    private const string PREFS_HISTORY_SEEDED = "gamestat_history_seeded";
    private const string TrackEnded = "trackEnded";
    private const string ProgressSnapshot = "progressSnapshot";

    private static float pendingDistanceMetres;
    private static int pendingFlips;

    static GameStatsManager() => GameWorld.Entered += static () => (pendingDistanceMetres, pendingFlips) = (0f, 0);

    public static bool IsAvailable => AchievementManager.IsSignedIn;

    /// <summary>The player has signed in there.</summary>
    public static void OnAuthenticated()
    {
        SeedHistoryOnce();
        ReportProgress();
    }

    /// <summary>Metres that the player has ridden.</summary>
    public static void AddDistance(float metres) => pendingDistanceMetres += MathF.Max(0f, metres);

    public static void AddFlips(float count) => pendingFlips += Math.Max(0, (int)MathF.Round(count));

    /// <summary>The player has finished a level, or crashed in it.</summary>
    public static void ReportTrackEnded(bool goalReached)
    {
        (float metres, int flips) = (pendingDistanceMetres, pendingFlips);
        (pendingDistanceMetres, pendingFlips) = (0f, 0);
        ReportTracks(goalReached ? 1 : 0, metres, flips);
    }

    /// <summary>Tells how many stars and secrets the player has by now, and the place in the league.</summary>
    public static void ReportProgress()
    {
        if (!IsAvailable || LevelDataManager.Instance is not { } levels) return;
        LocalDataManager? save = LocalDataManager.Instance;
        Note(ProgressSnapshot, "starsTotal", levels.GetTotalCountOfCollectedStars());
        Note(ProgressSnapshot, "moneyBoxesTotal", SecretCollectibleManager.Instance?.SecretCollectiblesCollected ?? 0);
        Note(ProgressSnapshot, "leagueStep", Math.Max(save?.LeagueHistoryData.HighestWins ?? 0, save?.LeagueSaveData.CurrentWins ?? 0));
        int count = levels.NormalLevels.Count;
        if (count > 0) Note("progressUpdate", "currentProgress", Math.Clamp(levels.GetHighestOpenLevelNumber() + 2, 1, count));
    }

    /// <summary>Nothing waits: each note is passed on when it is made.</summary>
    public static void Flush()
    {
    }

    /// <summary>What was ridden before there was anybody to tell.</summary>
    private static void SeedHistoryOnce()
    {
        Engine.Storage.Preferences preferences = GameWorld.Current.Preferences;
        if (preferences.GetInteger(PREFS_HISTORY_SEEDED) == 1 || LevelDataManager.Instance is not { } levels) return;
        if (levels.GetAmountOfLevelsCompleted() is var done and > 0) ReportTracks(done, 0f, 0);
        preferences.Set(PREFS_HISTORY_SEEDED, 1);
    }

    private static void ReportTracks(int completed, float metres, int flips)
    {
        if (!IsAvailable) return;
        Note(TrackEnded, "tracksCompleted", completed);
        FirebaseAnalytics.SetAnalyticsEvent(TrackEnded, "distanceKm", (metres / 1000f).ToString("0.###", CultureInfo.InvariantCulture));
        Note(TrackEnded, "flips", flips);
    }

    private static void Note(string moment, string what, int value) => FirebaseAnalytics.SetAnalyticsEvent(moment, what, value);
}
