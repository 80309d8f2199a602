using Korvalo.Game.Shell;

namespace Korvalo.Game.Online.Analytics;

/// <summary>
/// Notes what players do, in the words that reports are made from. Nothing leaves this machine: developers read the notes in
/// the log.
/// </summary>
public static partial class FirebaseAnalytics
{
    public const string CATEGORY_Gameplay = "Gameplay";
    public const string CATEGORY_Economy = "Economy";

    /// <summary>All events pass through here. Before the services are ready, and where tools work on the game, they are dropped.</summary>
    /// <param name="eventName">One of the categories.</param>
    /// <param name="parameterName">The moment, such as "level_started".</param>
    /// <param name="parameterValue">What it is about, such as the level.</param>
    public static void SetAnalyticsEvent(string eventName, string parameterName, string parameterValue)
    {
        if (!GameWorld.IsPlaying || !FirebaseCommon.IsInitialized) return;
        D.Log($"{eventName} / {parameterName} = {parameterValue}".ToLowerInvariant());
    }

    public static void SetAnalyticsEvent(string eventName, string parameterName, int parameterValue) =>
        SetAnalyticsEvent(eventName, parameterName, parameterValue.ToString());

    /// <summary>The code of a level as statistics sort it: "lvl_0012", or "lvl_v2_0012" in the second round.</summary>
    public static string GetLevelCodeString(string levelCode, bool isSecondRound) =>
        (isSecondRound ? "lvl_v2_" : "lvl_") + levelCode.PadLeft(4, '0');

    public static string GetBikeAnalyticsName(string? bikeName) => string.IsNullOrEmpty(bikeName) ? "unknown" : bikeName.Replace(' ', '_');

    private static void NotePlay(string moment, string value) => SetAnalyticsEvent(CATEGORY_Gameplay, moment, value);

    private static void NotePurchase(string moment, string value) => SetAnalyticsEvent(CATEGORY_Economy, moment, value);

    private static void Count(string moment, string value) =>
        FirebaseDb.SetDatabaseStatistics(moment, value, isUnique: true, firstParam: "", isLevelEvent: true, includeVersion: true);
}
