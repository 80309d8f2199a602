using System.Text.RegularExpressions;
using Korvalo.Common.Players;
using Korvalo.Engine.Diagnostics;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.Accounts;
using Korvalo.Game.Online.Analytics;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Online.Friends;

/// <summary>The player's friends and the races against them. Both stand in the save; what the service knows of them is taken over as it changes.</summary>
public static partial class FriendListManager
{
    static FriendListManager()
    {
        GameWorld.Entered += Forget;
        OnlineLink.Answered += OnAnswered;
    }

    public static event Action<FriendlyChallenge>? OnNewChallenge;

    /// <summary>A friend has raced against the player's drive.</summary>
    public static event Action<FriendlyChallenge>? OnNewChallengeResult;

    public static event Action<Friend>? OnNewFriend;

    public static event Action? OnFriendRemoved;

    /// <summary>Friends, or what is known of them, have changed.</summary>
    public static event Action? RefreshFriends;

    public static int FriendsUnlockLevel => GameModeUnlock.FriendsUnlockLevel;

    public static bool IsInitialized { get; private set; }

    /// <summary>None before there is a save.</summary>
    public static List<Friend>? Friends => LocalDataManager.Instance?.Friends;

    /// <summary>Those that are open, in both directions.</summary>
    public static List<FriendlyChallenge> Challenges => LocalDataManager.Instance?.FriendlyChallenges ?? [];

    public static bool HasFriends => Friends is { Count: > 0 };

    public static bool IsFriendListUnlocked => IsChallengeButtonUnlocked || PlayfabLoginManager.PlayfabID.Length > 0;

    public static bool IsChallengeButtonUnlocked =>
        PlayerPrefsHelper.HasAddedFriends || HasFriends || LevelDataManager.Instance?.GetHighestOpenLevelNumber() > FriendsUnlockLevel;

    public static Friend? GetFriendWithID(string? id) => Friends?.Find(friend => friend.ID == id);

    /// <summary>Lets friends see who the player is.</summary>
    public static void AddProfile()
    {
        if (OnlineLink.Outbox is null || PlayfabLoginManager.PlayfabID.Length == 0) return;
        PlayerPrefsHelper.HasSetProfile = true;
        OnlineLink.Send("addProfile_v2", new { profile = Shell.Packing.JsonHelpers.Serialize(LocalProfileProvider.GetExtended()) });
    }

    /// <summary>Reads the list, and listens for what friends send.</summary>
    /// <param name="forceInitialize">Also where the player has no friends to expect yet.</param>
    public static void InitializeFriendList(bool forceInitialize)
    {
        if (IsInitialized && _listener != PlayfabLoginManager.PlayfabID) StopListening();
        if (IsInitialized || LocalDataManager.Instance is not { } save) return;
        if (!forceInitialize && !IsFriendListUnlocked && !save.ShouldInitializeFriendList) return;
        if (PlayfabLoginManager.PlayfabID.Length == 0)
        {
            // The login comes back here.
            if (!PlayfabLoginManager.IsLoggingIn) PlayfabLoginManager.Login(forceLogin: true);
            return;
        }

        IsInitialized = true;
        save.Friends = [.. save.Friends.DistinctBy(static friend => friend.ID)];
        CleanChallengeList(save);
        save.FriendIdsWithDefaultProfile = [.. save.FriendIdsWithDefaultProfile.Where(static id => GetFriendWithID(id) is not null)];
        foreach (string id in save.FriendIdsWithDefaultProfile) FriendListFirebaseFunctions.GetProfile(id, callback: null, errorCallback: null);
        Listen();
        Callbacks.Raise(RefreshFriends);
    }

    /// <summary>Asks for a friend by id. The friend is in the list once the service says so. One of the four is called.</summary>
    /// <param name="errorCallback">There is no such player, or nobody answers.</param>
    public static void AddFriend(string playfabId, Action? callback, Action? errorCallback, Action? alreadyFriends, Action? ownId)
    {
        if (!CheckAddedPlayfabID(playfabId, errorCallback, alreadyFriends, ownId)) return;
        PlayerPrefsHelper.HasAddedFriends = true;
        PlayfabManager.CheckIfPlayfabIdExists(playfabId, exists =>
        {
            if (!exists)
            {
                errorCallback?.Invoke();
                return;
            }

            AddProfile();
            FriendListFirebaseFunctions.AddFriend(playfabId, callback, errorCallback);
        });
        FirebaseAnalytics.OnFriendAdded();
    }

    public static bool CheckAddedPlayfabID(string? playfabId, Action? errorCallback, Action? alreadyFriends, Action? ownId)
    {
        Action? refusal = string.IsNullOrEmpty(playfabId) ? errorCallback ?? Nothing
            : playfabId == PlayfabLoginManager.PlayfabID ? ownId ?? Nothing
            : GetFriendWithID(playfabId) is not null ? alreadyFriends ?? Nothing
            : !PlayerId().IsMatch(playfabId) ? errorCallback ?? Nothing
            : null;
        refusal?.Invoke();
        return refusal is null;

        static void Nothing()
        {
        }
    }

    /// <summary>Once the service has let the friend go, all challenges between the two are gone as well.</summary>
    /// <param name="errorCallback">They are friends as before.</param>
    public static void RemoveFriend(string playfabId, Action? callback, Action? errorCallback) => FriendListFirebaseFunctions.RemoveFriend(
        playfabId,
        () =>
        {
            RemoveChallengesOf(playfabId);
            callback?.Invoke();
        },
        errorCallback);

    public static void DeleteAccount(Action? callback, Action? errorCallback) => FriendListFirebaseFunctions.RemoveUser(callback, errorCallback);

    internal static void OnFriendProfileUpdated(PlayerProfileExtended profile, string playerId)
    {
        if (GetFriendWithID(playerId) is not { } friend || LocalDataManager.Instance is not { } save) return;
        friend.Profile = profile;
        save.Friends = save.Friends;
        Callbacks.Raise(RefreshFriends);
    }

    private static void RemoveChallengesOf(string friendId)
    {
        if (LocalDataManager.Instance is not { } save) return;
        save.FriendlyChallenges = [.. save.FriendlyChallenges.Where(challenge => challenge.FriendId != friendId)];
        save.SentChallengesMatchHistory = [.. save.SentChallengesMatchHistory.Where(challenge => challenge.FriendId != friendId)];
        save.ReceivedChallengesMatchHistory = [.. save.ReceivedChallengesMatchHistory.Where(challenge => challenge.FriendId != friendId)];
    }

    private static void Forget()
    {
        StopListening();
        CurrentChallenge = null;
        IsFetchingChallenge = false;
        autoSendInviteToID = "";
        SendStates.Clear();
        AutoChallenged.Clear();
        _delivery = new Delivery();
        Deliveries.Clear();
    }

    [GeneratedRegex("^[A-F0-9]{10,30}$")]
    private static partial Regex PlayerId();

    /// <summary>One of the two in a friendly challenge, as the player sees them.</summary>
    public enum Challenger
    {
        Me = 0,
        Friend = 1,
    }

    /// <summary>Saves hold its fields by their names.</summary>
    public sealed class Friend
    {
        /// <summary>The friend's player id.</summary>
        public string? ID;

        public PlayerProfileExtended? Profile;
    }

    /// <summary>How far a friendly challenge has come.</summary>
    public enum Status
    {
        NotStarted = 0,
        Started = 1,
        Finished = 2,
    }
}
