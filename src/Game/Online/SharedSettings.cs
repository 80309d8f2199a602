using Korvalo.Game.Shell;

namespace Korvalo.Game.Online;

/// <summary>What whoever runs the server settles for all players. <see cref="FirebaseDb.GetAllSettingsFromFireBase"/> reads it; until then all is as usual.</summary>
public static class SharedSettings
{
    static SharedSettings() => GameWorld.Entered += static () =>
        (IsFirebaseDbSuccess, IsGatheringRealTimeDatabaseLevelData, GatherEventRealtimeData, ForcedMultiplayerVersion, ForcedEventVersion) = (false, 0, false, 0f, 0f);

    /// <summary>They have been read, and not only given up.</summary>
    public static bool IsFirebaseDbSuccess { get; internal set; }

    /// <summary>Above 0, statistics are gathered in every level.</summary>
    public static int IsGatheringRealTimeDatabaseLevelData { get; internal set; }

    /// <summary>Statistics are gathered of who takes part in events and how far they come.</summary>
    public static bool GatherEventRealtimeData { get; internal set; }

    /// <summary>The version that the game must have for races against others.</summary>
    public static float ForcedMultiplayerVersion { get; internal set; }

    /// <summary>The version that the game must have for events.</summary>
    public static float ForcedEventVersion { get; internal set; }
}
