using System.Text.Json;
using Korvalo.Common.Drives;
using Korvalo.Common.Packing;
using Korvalo.Common.Players;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Online.Friends;

/// <summary>What friends ask of the service. In a later frame one of two callbacks comes, and only one.</summary>
public static class FriendListFirebaseFunctions
{
    internal const string ChallengeFunction = "challengeFriend";

    /// <summary>Those that are on their way, by id.</summary>
    private static readonly Dictionary<string, (FriendListManager.FriendlyChallenge Challenge, Action? OnSent, Action? OnRefused)> Challenges = [];

    static FriendListFirebaseFunctions() => GameWorld.Entered += Challenges.Clear;

    public static void AddFriend(string friendId, Action? callback, Action? errorCallback) => Call("addFriend", new { friendId }, _ => callback?.Invoke(), errorCallback);

    public static void RemoveFriend(string friendId, Action? callback, Action? errorCallback) =>
        Call("removeFriend", new { friendId }, _ => callback?.Invoke(), errorCallback);

    /// <summary>Removes all that others know of the player.</summary>
    public static void RemoveUser(Action? callback, Action? errorCallback) => Call("removeUser", new { }, _ => callback?.Invoke(), errorCallback);

    /// <summary>
    /// Sends a drive to beat. The challenge then knows where it lies. On a slow network that may take until the game has been started anew: then
    /// nobody is called back, and the friend list takes it over.
    /// </summary>
    /// <param name="errorCallback">It was refused.</param>
    public static void ChallengeFriend(FriendListManager.FriendlyChallenge challenge, TrackDataCompressed trackData, Action? callback, Action? errorCallback) =>
        Challenge(challenge, trackData.L, PackedText.PackValue(trackData), replayKey: null, callback, errorCallback);

    /// <summary>Sends another friend a drive that one has got already.</summary>
    /// <inheritdoc cref="ChallengeFriend(FriendListManager.FriendlyChallenge, TrackDataCompressed, Action, Action)"/>
    public static void ChallengeFriend(FriendListManager.FriendlyChallenge challenge, string replayAddress, int levelId, Action? callback, Action? errorCallback) =>
        Challenge(challenge, levelId, replayData: null, replayAddress, callback, errorCallback);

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

    /// <summary>The service has answered a call of <see cref="ChallengeFriend(FriendListManager.FriendlyChallenge, TrackDataCompressed, Action, Action)"/>.</summary>
    /// <param name="address">Where the drive lies; null if it was refused.</param>
    /// <returns>False if the call was made before the game was started.</returns>
    internal static bool TryFinishChallenge(string challengeId, string? address)
    {
        if (!Challenges.Remove(challengeId, out var sent)) return false;
        sent.Challenge.ChallengeReplayAddress = address;
        (address is null ? sent.OnRefused : sent.OnSent)?.Invoke();
        return true;
    }

    private static void Challenge(
        FriendListManager.FriendlyChallenge challenge, int levelId, string? replayData, string? replayKey, Action? callback, Action? errorCallback)
    {
        Challenges[challenge.ChallengeId!] = (challenge, callback, errorCallback);
        OnlineLink.Send(
            ChallengeFunction,
            new
            {
                friendId = challenge.FriendId, replayData, replayKey, message = challenge.ChallengeMessage, challengeId = challenge.ChallengeId, levelId,
                gameTime = challenge.ChallengeGameTime,
            });
    }

    private static PlayerProfileExtended? JsonOf(string json) => Shell.Packing.JsonHelpers.DeserializeObject<PlayerProfileExtended>(json);

    private static void Call(string name, object arguments, Action<string>? callback, Action? errorCallback)
    {
        OnlineLink.Ask(online => online.CallAsync(name, JsonSerializer.SerializeToElement(arguments)), Take, exception => Fail(exception.Message));

        void Take(JsonElement answer)
        {
            if (answer.ValueKind != JsonValueKind.Object) Fail("Unexpected response format.");
            else if (Get("status") != "SUCCESS") Fail(Get("message"));
            else callback?.Invoke(Get("data"));

            string Get(string part) => answer.TryGetProperty(part, out JsonElement value) ? value.ToString() : "";
        }

        void Fail(string reason)
        {
            D.LogWarning($"Function {name} failed: {reason}");
            errorCallback?.Invoke();
        }
    }
}
