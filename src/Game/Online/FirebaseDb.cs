using System.Collections;
using System.Diagnostics;
using System.Text.Json;
using Korvalo.Common.Drives;
using Korvalo.Common.Packing;
using Korvalo.Common.Players;
using Korvalo.Game.Online.Analytics;
using Korvalo.Game.Online.League;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Online;

/// <summary>What all players share, place by place: drives to race against, riders, settings and statistics.</summary>
public static partial class FirebaseDb
{
    private const string Multiplayer = "Multiplayer";

    /// <summary>Places on the leaderboard.</summary>
    private const int Best = 10;

    /// <summary>Seconds for which a player waits for what others have left.</summary>
    private const float LongestRead = 5f;

    static FirebaseDb() => GameWorld.Entered += static () =>
    {
        AreSettingsFetched = false;
        ResetUnSentPackages();
    };

    /// <summary>Raised once, when it can be asked.</summary>
    public static event Action? OnInitialized
    {
        add => FirebaseCommon.OnInitialized += value;
        remove => FirebaseCommon.OnInitialized -= value;
    }

    public static bool isInitialized => FirebaseCommon.IsInitialized;

    /// <summary>The settings that hold for all players are known, or nobody could be asked and the usual ones hold.</summary>
    public static bool AreSettingsFetched { get; private set; }

    /// <summary>The version of the game as it stands in paths: "1_02". Each version has drives of its own.</summary>
    public static string AppVersion => GameVersion.Text.Replace('.', '_');

    /// <summary>Reads the settings that hold for all players, and leaves them in <see cref="SharedSettings"/>.</summary>
    public static void GetAllSettingsFromFireBase()
    {
        OnlineLink.Read("Stats/Settings", Apply, exception =>
        {
            // Who is alone has events and cups all the same.
            D.LogWarning($"FAILED TO FECTH SETTINGS: {exception.Message}");
            Apply(default);
        });

        static void Apply(JsonElement settings)
        {
            AreSettingsFetched = true;
            SharedSettings.IsFirebaseDbSuccess = settings.ValueKind == JsonValueKind.Object;
            SharedSettings.IsGatheringRealTimeDatabaseLevelData = (int)Get("AllLevelsStatsOn");
            SharedSettings.GatherEventRealtimeData = Get("EventClaimDataOn") == 1f;
            SharedSettings.ForcedMultiplayerVersion = Get("ForceMultiplayerVersion");
            SharedSettings.ForcedEventVersion = Get("ForceEventVersion");

            float Get(string name) => settings.ValueKind == JsonValueKind.Object && settings.TryGetProperty(name, out JsonElement value)
                && Helpers.TryParseFloat(value.ToString(), out float number) ? number : 0f;
        }
    }

    /// <summary>How many drives a level of the day's tournaments has.</summary>
    public static void GetTournamentChildCountForLevel(int lvl, Action<int> callback, Action? errorCallback) =>
        Read($"{GetTournamentPath(lvl)}/ChildCount", value => callback(value.ValueKind == JsonValueKind.Number && value.TryGetInt32(out int count) ? count : 0), errorCallback);

    public static void SendTournamentDrive(TrackData data, int lvl, int round, int slot, Action? callback) =>
        Send(data, $"{GetTournamentPath(lvl)}/R_{round}/D_{slot}", callback);

    /// <param name="errorCallback">Nobody has left a drive there, or nobody answers.</param>
    public static void GetTournamentDrive(int lvl, int round, int slot, Action<TrackData> callback, Action? errorCallback) =>
        GetDrive($"{GetTournamentPath(lvl)}/R_{round}/D_{slot}", callback, errorCallback);

    /// <summary>Lets others meet the player in their tournaments.</summary>
    public static void SendTournamentProfile(PlayerProfileSimple data, int slot) =>
        OnlineLink.Write($"{Multiplayer}/Tournaments/Profiles/V_1/p_{slot}", JsonSerializer.SerializeToElement(PackedText.PackValue(data.GetCompressed())));

    public static void GetTournamentProfile(int slot, Action<PlayerProfileSimple> callback, Action? errorCallback) => Read(
        $"{Multiplayer}/Tournaments/Profiles/V_1/p_{slot}",
        value => Use(() => PlainJson.Parse<PlayerProfileCompressed>(PackedText.Unpack(value.GetString()!))!.GetDecompressed(), callback, errorCallback),
        errorCallback,
        isNeeded: true);

    /// <summary>How many drives the levels of a rank have, by level; nothing once all have enough.</summary>
    public static void GetLeagueLevelCountForTrophyRange(LeagueManager.LeagueRank range, Action<Dictionary<int, int>?> callback, Action? errorCallback) =>
        GetCounts(GetRankedCounts(LeagueManager.GetRangeName(range)), callback, errorCallback);

    public static void SendLeagueDrive(TrackData data, LeagueManager.LeagueRank range, int level, int slot, Action? callback) =>
        SendRankedDrive(data, LeagueManager.GetRangeName(range), level, slot, callback);

    /// <inheritdoc cref="GetTournamentDrive"/>
    public static void GetLeagueDrive(LeagueManager.LeagueRank range, int level, int slot, Action<TrackData> callback, Action? errorCallback) =>
        GetRankedDrive(LeagueManager.GetRangeName(range), level, slot, callback, errorCallback);

    /// <summary>The same for a rank by its name. Unknown levels are told, too, and nothing comes for a rank in which all have enough.</summary>
    public static void GetRankedLevelCountForTrophyRange(string range, Action<Dictionary<int, int>> callback, Action? errorCallback) =>
        GetCounts(GetRankedCounts(range), counts => callback(counts ?? []), errorCallback);

    public static void SendRankedDrive(TrackData data, string range, int level, int slot, Action? callback) =>
        Send(data, GetRankedSlot(range, level, slot), callback);

    /// <inheritdoc cref="GetTournamentDrive"/>
    public static void GetRankedDrive(string range, int level, int slot, Action<TrackData> callback, Action? errorCallback) =>
        GetDrive(GetRankedSlot(range, level, slot), callback, errorCallback);

    /// <summary>Tells the ten best of the league, by rank. Places that nobody has come last.</summary>
    public static void GetOrderedLeaderboard(Action<LeaderboardData[]> callback, Action? errorCallback) =>
        Read($"{Multiplayer}/Ranked/Leaderboards/Top10", value => Use(() => OrderLeaderboard(value), callback, errorCallback), errorCallback);

    /// <inheritdoc cref="GetLeagueLevelCountForTrophyRange"/>
    public static void GetEventsLevelCount(Action<Dictionary<int, int>?> callback, Action? errorCallback) =>
        GetCounts($"{Multiplayer}/Events/Versions/{AppVersion}/DriveAmounts", callback, errorCallback);

    public static void SendEventsDrive(TrackData data, int level, int slot, Action? callback) => Send(data, GetEventsSlot(level, slot), callback);

    /// <inheritdoc cref="GetTournamentDrive"/>
    public static void GetEventsDrive(int level, int slot, Action<TrackData> callback, Action? errorCallback) =>
        GetDrive(GetEventsSlot(level, slot), callback, errorCallback);

    /// <summary>Fetches a drive that a friend has sent.</summary>
    /// <inheritdoc cref="GetTournamentDrive"/>
    public static void GetChallengeDrive(string address, Action<TrackData> callback, Action? errorCallback) =>
        Read(address, value => Use(() => TrackDataCompressed.ParsePacked(value.GetString()!), callback, errorCallback), errorCallback, isNeeded: true);

    private static string GetTournamentPath(int level) => $"{Multiplayer}/Tournaments/Versions/{AppVersion}/l_{level}";

    private static string GetRankedCounts(string range) => $"{Multiplayer}/Ranked/Versions/{AppVersion}/DriveAmounts/{range}";

    private static string GetRankedSlot(string range, int level, int slot) => $"{Multiplayer}/Ranked/Versions/{AppVersion}/{range}/Levels/L_{level}/D_{slot}";

    private static string GetEventsSlot(int level, int slot) => $"{Multiplayer}/Events/Versions/{AppVersion}/Levels/L_{level}/D_{slot}";

    private static void GetDrive(string path, Action<TrackData> callback, Action? errorCallback) =>
        Read(path, value => Use(() => TrackDataCompressed.Parse(value.GetRawText()), callback, errorCallback), errorCallback, isNeeded: true);

    private static LeaderboardData[] OrderLeaderboard(JsonElement top)
    {
        IEnumerable<LeaderboardData> known = top.ValueKind == JsonValueKind.Object ? top.EnumerateObject().Select(static entry => PlainJson.Parse<LeaderboardData>(entry.Value.GetRawText())!) : [];
        LeaderboardData[] best = [.. known.Concat(Enumerable.Range(0, Best).Select(static _ => new LeaderboardData())).OrderByDescending(static entry => entry.trophies).Take(Best)];
        for (int i = 0; i < best.Length; i++) best[i].rank = i;
        return best;
    }

    /// <summary>One digit for each level at the place of its number, or "c" for enough.</summary>
    private static void GetCounts(string path, Action<Dictionary<int, int>?> callback, Action? errorCallback) => Read(
        path,
        value =>
        {
            string text = value.ValueKind == JsonValueKind.String ? value.GetString()! : "";
            callback(text == "c" ? null : text.Index().Where(static digit => digit.Item is >= '1' and <= '9').ToDictionary(static digit => digit.Index, static digit => digit.Item - '0'));
        },
        errorCallback);

    /// <summary>One of the two callbacks comes, once. What arrives after the time for it is too late.</summary>
    /// <param name="isNeeded">Nothing there is as bad as no answer.</param>
    private static void Read(string path, Action<JsonElement> callback, Action? errorCallback, bool isNeeded = false)
    {
        bool isOver = false;
        CoroutineRunner.Run(HandleTimeout(() => isOver, LongestRead, () => Fail("Operation timed out.")));
        OnlineLink.Read(path, Take, exception => Fail($"Error fetching data: {exception.Message}"));

        void Take(JsonElement value)
        {
            if (isOver) return;
            isOver = true;
            if (isNeeded && value.ValueKind == JsonValueKind.Null) errorCallback?.Invoke();
            else callback(value);
        }

        void Fail(string reason)
        {
            if (isOver) return;
            isOver = true;
            D.LogWarning(reason);
            errorCallback?.Invoke();
        }
    }

    /// <summary>Waits in the game's time, which a pause stops. Where frames follow each other more quickly than time passes, others need theirs all the same.</summary>
    private static IEnumerator HandleTimeout(Func<bool> isOver, float timeoutSeconds, Action onTimeout)
    {
        float waited = 0f;
        while (!isOver() && waited < timeoutSeconds)
        {
            long start = Stopwatch.GetTimestamp();
            yield return null;
            waited += MathF.Min(GameWorld.Current.Clock.FrameTime, (float)Stopwatch.GetElapsedTime(start).TotalSeconds);
        }

        if (!isOver()) onTimeout();
    }

    /// <summary>What others have written may be damaged.</summary>
    private static void Use<T>(Func<T> read, Action<T> callback, Action? errorCallback)
    {
        T value;
        try
        {
            value = read();
        }
        catch (Exception exception) when (exception is InvalidDataException or NullReferenceException or InvalidOperationException || PlainJson.IsUnreadable(exception))
        {
            D.LogError($"Error fetching data: {exception.Message}");
            errorCallback?.Invoke();
            return;
        }

        callback(value);
    }

    /// <summary>A drive is only worth sending while its slot is free, so nobody sends it later.</summary>
    private static void Send(TrackData data, string path, Action? callback)
    {
        if (data.GetCompressed() is not { } drive) return;
        string json = PlainJson.Serialize(drive);
        OnlineLink.Ask(
            async online =>
            {
                await online.WriteAsync(path, json);
                return true;
            },
            _ => callback?.Invoke(),
            exception => D.LogWarning($"fuu fuu: {exception.Message}"));
    }
}
