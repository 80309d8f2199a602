using System.Text.Json;
using Korvalo.Common.Drives;
using Korvalo.Common.Packing;
using Korvalo.Common.Players;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Online.Friends;

/// <summary>What friends ask of the service. In a later frame one of two callbacks comes, and only one.</summary>
public static class FriendListFirebaseFunctions
{
    public static void AddFriend(string friendId, Action? callback, Action? errorCallback) => Call("addFriend", new { friendId }, _ => callback?.Invoke(), errorCallback);

    public static void RemoveFriend(string friendId, Action? callback, Action? errorCallback) =>
        Call("removeFriend", new { friendId }, _ => callback?.Invoke(), errorCallback);

    /// <summary>Removes all that others know of the player.</summary>
    public static void RemoveUser(Action? callback, Action? errorCallback) => Call("removeUser", new { }, _ => callback?.Invoke(), errorCallback);

    /// <summary>Sends a drive to beat. The challenge then knows where it lies.</summary>
    public static void ChallengeFriend(FriendListManager.FriendlyChallenge challenge, TrackDataCompressed trackData, Action? callback, Action? errorCallback) => Call(
        "challengeFriend",
        new { friendId = challenge.FriendId, replayData = PackedText.PackValue(trackData), message = challenge.ChallengeMessage, challengeId = challenge.ChallengeId, levelId = trackData.L },
        address => Keep(challenge, address, callback),
        errorCallback);

    /// <summary>Sends another friend a drive that one has got already.</summary>
    public static void ChallengeFriend(FriendListManager.FriendlyChallenge challenge, string replayAddress, int levelId, Action? callback, Action? errorCallback) => Call(
        "challengeFriend",
        new { friendId = challenge.FriendId, replayKey = replayAddress, message = challenge.ChallengeMessage, challengeId = challenge.ChallengeId, levelId },
        address => Keep(challenge, address, callback),
        errorCallback);

    public static void RemoveOldResults(string friendId, IEnumerable<string> keysToRemove) =>
        Call("removeOldResults", new { friendId, resultsToRemove = keysToRemove }, callback: null, errorCallback: null);

    public static void RemoveChallenges(string friendId, IEnumerable<string> keysToRemove, Action? callback, Action? errorCallback) =>
        Call("removeChallenges", new { friendId, challengesToRemove = keysToRemove }, _ => callback?.Invoke(), errorCallback);

    /// <summary>Finds out who somebody is.</summary>
    public static void GetProfile(string playerId, Action<PlayerProfileExtended>? callback, Action? errorCallback) => Call(
        "getProfile",
        new { playerId },
        json =>
        {
            if (JsonOf(json) is not { } profile)
            {
                errorCallback?.Invoke();
                return;
            }

            FriendListManager.OnFriendProfileUpdated(profile, playerId);
            callback?.Invoke(profile);
        },
        errorCallback);

    private static PlayerProfileExtended? JsonOf(string json) => Shell.Packing.JsonHelpers.DeserializeObject<PlayerProfileExtended>(json);

    private static void Keep(FriendListManager.FriendlyChallenge challenge, string address, Action? callback)
    {
        challenge.ChallengeReplayAddress = address;
        callback?.Invoke();
    }

    private static void Call(string name, object arguments, Action<string>? callback, Action? errorCallback) => OnlineLink.Ask(
        online => online.CallAsync(name, JsonSerializer.SerializeToElement(arguments)),
        answer => callback?.Invoke(answer.TryGetProperty("data", out JsonElement data) ? data.ToString() : ""),
        exception =>
        {
            D.LogWarning($"Function {name} failed: {exception.Message}");
            errorCallback?.Invoke();
        });
}
