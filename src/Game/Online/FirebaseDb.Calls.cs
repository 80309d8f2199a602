using System.Text.Json;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.Accounts;
using Korvalo.Game.Online.Analytics;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Packing;

namespace Korvalo.Game.Online;

/// <content>Statistics and codes that pay.</content>
public static partial class FirebaseDb
{
    /// <summary>More would be refused when they all come at once.</summary>
    private const int MostUnsent = 60;

    private static List<string> unSentDataPackages = [];

    /// <summary>Counts a moment of play. Before the player is logged in it waits for the first one after that.</summary>
    /// <param name="isLevelEvent">It only counts while somebody wants to know about levels.</param>
    public static void SetDatabaseStatistics(
        string eventName,
        string paramName,
        bool isUnique,
        string firstParam,
        bool isLevelEvent,
        bool includeVersion)
    {
        if (isLevelEvent && SharedSettings.IsGatheringRealTimeDatabaseLevelData == 0) return;
        string packet = JsonHelpers.Serialize(new DataPacketToFirebaseStatistics
        {
            eventname = eventName,
            paramname = paramName,
            version = includeVersion ? AppVersion : "",
            unique = isUnique,
            istracked = firstParam.Length > 0,
            firstparamname = firstParam,
        });
        if (D.LoggingEnabled) D.Log($"Statistics: {packet}");
        if (!PlayfabLoginManager.IsLoggedIn)
        {
            FailedToSendFirebasePackage(packet);
            return;
        }

        string[] packets = [.. unSentDataPackages, packet];
        ResetUnSentPackages();
        OnlineLink.Ask(
            async online =>
            {
                foreach (string each in packets) await online.CallAsync("statistics", JsonSerializer.SerializeToElement(new { jsondata = each }));
                return true;
            },
            callback: null,
            static exception => D.Log($"Nobody has counted it: {exception.Message}"));
    }

    /// <summary>Keeps a moment of play until somebody can be told.</summary>
    public static void FailedToSendFirebasePackage(string packet)
    {
        if (unSentDataPackages.Count < MostUnsent) unSentDataPackages.Add(packet);
    }

    public static void ResetUnSentPackages() => unSentDataPackages = [];

    /// <summary>
    /// Fetches what a code pays. In a later frame one of the two is called, and only one. A code is used up even if the answer gets lost, so
    /// whoever enters it again after that asks the same question, and gets the same answer.
    /// </summary>
    /// <param name="onCompleted">Told the kind and the amount.</param>
    /// <param name="onFailed">Told what the player should read.</param>
    public static void FetchReward(string code, Action<string, string> onCompleted, Action<string> onFailed)
    {
        JsonElement arguments = JsonSerializer.SerializeToElement(new { code, uniqueID = LocalDataManager.Instance?.PlayfabCustomID ?? "" });
        string key = code.Trim().ToUpperInvariant();
        string callId = LocalDataManager.Instance?.UnansweredCodes.GetValueOrDefault(key) ?? Guid.NewGuid().ToString("N");
        Keep(callId);

        // Beginners have no account yet, and codes are paid to accounts.
        if (PlayfabLoginManager.IsLoggedIn || PlayfabLoginManager.IsLoggingIn) Ask();
        else PlayfabLoginManager.Login(forceLogin: true, Ask, Fail);

        void Ask() => OnlineLink.Ask(online => online.CallAsync("getCustomReward", arguments, callId), Read, _ => Fail());

        void Fail() => onFailed("Failed to get reward, check connection");

        void Keep(string? id)
        {
            if (LocalDataManager.Instance is not { } save) return;
            Dictionary<string, string> unanswered = save.UnansweredCodes;
            if (id is null) unanswered.Remove(key);
            else unanswered[key] = id;
            save.UnansweredCodes = unanswered;
        }

        void Read(JsonElement answer)
        {
            // It leaves the save in the frame in which the reward comes into it.
            Keep(null);
            string text = answer.ToString();
            string? failure = text switch
            {
                "F" => "Failed to get reward, check connection",
                "ALREADYUSED" => "Failed to get reward, reward already used",
                "NOTFOUND" => "Failed to get reward, incorrect redeem code",
                _ => null,
            };
            if (failure is not null) onFailed(failure);
            else if (TryRead(text) is { } reward) onCompleted(reward.Kind, reward.Amount);
            else onFailed("Failed to get reward");
        }
    }

    private static (string Kind, string Amount)? TryRead(string json)
    {
        try
        {
            JsonElement reward = JsonElement.Parse(json);
            return (reward.GetProperty("rewardID").ToString(), reward.GetProperty("amount").ToString());
        }
        catch (Exception exception) when (exception is JsonException or KeyNotFoundException or InvalidOperationException)
        {
            return null;
        }
    }
}
