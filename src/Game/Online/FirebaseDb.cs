using Korvalo.Game.Levels;
using Korvalo.Game.Online.Analytics;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Packing;

namespace Korvalo.Game.Online;

/// <summary>What all players share: drives, profiles, settings and statistics.</summary>
public static partial class FirebaseDb
{
    /// <summary>Raised once, when it can be asked.</summary>
    public static event Action? OnInitialized
    {
        add => FirebaseCommon.OnInitialized += value;
        remove => FirebaseCommon.OnInitialized -= value;
    }

    /// <summary>It can be asked: that of this machine as soon as the services are there.</summary>
    public static bool isInitialized => FirebaseCommon.IsInitialized;

    /// <summary>The version of the game as it stands in paths: "1_02".</summary>
    public static string AppVersion => GameVersion.Text.Replace('.', '_');

    /// <summary>The settings that hold for all players are known, or it is known that there are none.</summary>
    public static bool AreSettingsFetched { get; private set; }

    /// <summary>Reads the settings that hold for all players, and leaves them with the run. There are none to read yet.</summary>
    public static void GetAllSettingsFromFireBase()
    {
        if (LevelController.Instance is not { } run) return;
        run.IsFirebaseDbSuccess = false;
        run.IsGatheringRealTimeDatabaseLevelData = 0;
        run.ForcedMultiplayerVersion = run.ForcedEventVersion = 0f;
        AreSettingsFetched = true;
    }

    /// <summary>Counts a moment of play. Nobody collects the counts yet: developers read them in the log.</summary>
    public static void SetDatabaseStatistics(
        string eventName,
        string paramName,
        bool isUnique,
        string firstParam,
        bool isLevelEvent,
        bool includeVersion)
    {
        if (!D.LoggingEnabled) return;
        D.Log("Statistics: " + JsonHelpers.Serialize(new DataPacketToFirebaseStatistics
        {
            eventname = eventName,
            paramname = paramName,
            version = includeVersion ? AppVersion : "",
            unique = isUnique,
            istracked = firstParam.Length > 0,
            firstparamname = firstParam,
        }));
    }
}
