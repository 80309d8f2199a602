using System.Text.Json;
using Korvalo.Common.Drives;
using Korvalo.Engine.Diagnostics;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Levels;
using Korvalo.Game.Online.Analytics;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Online.Friends;

/// <content>The drive of a won run goes to friends, for them to beat. It is sent once, however many friends get it.</content>
public static partial class FriendListManager
{
    public const int MaxChallengesPerFriend = 5;
    public const float MIN_CHALLENGE_REPLAY_TIME_SECONDS = 10f;
    public const float MAX_CHALLENGE_REPLAY_TIME_MINUTES = 10f;

    private const float LongestDrive = MAX_CHALLENGE_REPLAY_TIME_MINUTES * 60f;
    private const string IdLetters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";
    private const int IdLength = 20;

    private static readonly Dictionary<string, ChallengeSendState> SendStates = [];

    /// <summary>Drives that haven't arrived yet.</summary>
    private static readonly HashSet<Delivery> Deliveries = [];

    /// <summary>Friends who were chosen before a run, and whose challenge hasn't arrived yet.</summary>
    private static readonly HashSet<string> AutoChallenged = [];

    /// <summary>What has become of the drive of the run that was won last.</summary>
    private static Delivery _delivery = new();

    public static event Action<string>? SendingChallenge;

    public static event Action<string>? ChallengeSent;

    public static event Action<string>? ChallengeSendingFailed;

    /// <summary>A friend who was chosen before the run has got its drive. Told his name.</summary>
    public static event Action<string>? AutoChallengeSent;

    public enum ChallengeSendState
    {
        NotSent = 0,
        Sending = 1,
        Sent = 2,
    }

    /// <summary>The friend who is challenged as soon as the player has won a level; empty for nobody.</summary>
    public static string autoSendInviteToID { get; private set; } = "";

    /// <param name="time">Seconds.</param>
    public static bool CanChallenge(float time) => time is >= MIN_CHALLENGE_REPLAY_TIME_SECONDS and <= LongestDrive;

    public static float GetTime(TrackDataCompressed? replay) => (replay?.T ?? 0) / 1000f;

    public static ChallengeSendState GetChallengeSendState(string friendId) => SendStates.GetValueOrDefault(friendId);

    public static int GetSentChallengesCount(string friendId) => Challenges.Count(challenge => IsSentTo(challenge, friendId));

    public static bool GetMaxChallengesReached(string friendId) => GetSentChallengesCount(friendId) >= MaxChallengesPerFriend;

    public static bool GetHasChallengedThisTrack(string friendId) =>
        Challenges.Exists(challenge => IsSentTo(challenge, friendId) && challenge.LevelID == LevelController.Instance?.LevelID);

    /// <summary>The player knows how that is done.</summary>
    public static bool GetHasChallengedAnyFriend() => Challenges.Exists(static challenge => challenge.WhoChallenged == Challenger.Me);

    public static bool HasChallengeAgainstFriend(string friendId) =>
        Challenges.Exists(challenge => challenge.FriendId == friendId && challenge.WhoChallenged == Challenger.Friend);

    /// <summary>Another run is won: its drive hasn't been sent to anybody.</summary>
    public static void ResetFirstTimeChallenging()
    {
        SendStates.Clear();
        _delivery = new Delivery();
        foreach (Friend friend in Friends ?? [])
        {
            if (GetHasChallengedThisTrack(friend.ID!) || GetMaxChallengesReached(friend.ID!)) SendStates[friend.ID!] = ChallengeSendState.Sent;
        }
    }

    /// <summary>Sends a friend the drive of the run that was just won.</summary>
    public static void ChallengeFriend(string friendId, TrackData? drive)
    {
        if (LevelController.Instance is not { } run || GetChallengeSendState(friendId) != ChallengeSendState.NotSent) return;
        if (GetHasChallengedThisTrack(friendId) || GetMaxChallengesReached(friendId)) return;
        if (LevelDataManager.Instance?.IsMainLevel(run.LevelID) != true) return;
        if (drive?.GetCompressed() is not { } packed || !CanChallenge(GetTime(packed)))
        {
            Fail([friendId]);
            return;
        }

        SendStates[friendId] = ChallengeSendState.Sending;
        Callbacks.Raise(SendingChallenge, friendId);
        if (_delivery.Address.Length > 0) SendAgain(friendId, packed, _delivery.Address);
        else if (Deliveries.Contains(_delivery)) _delivery.Waiting.Add(friendId);
        else SendFirst(friendId, packed, _delivery);
    }

    public static void OnFriendChallengedFromFriendList(string id) => autoSendInviteToID = id;

    public static void ResetAutoChallengeFriend() => autoSendInviteToID = "";

    public static string GetAutoChallengeFriendName() => GetFriendWithID(autoSendInviteToID)?.Profile?.Name ?? "";

    /// <summary>Challenges the friend who was chosen before the run. False for nobody.</summary>
    public static bool AutoChallengeFriend(TrackData? drive)
    {
        string id = autoSendInviteToID;
        autoSendInviteToID = "";
        if (GetFriendWithID(id) is null) return false;
        ChallengeFriend(id, drive);
        if (GetChallengeSendState(id) == ChallengeSendState.Sending) AutoChallenged.Add(id);
        return true;
    }

    private static bool IsSentTo(FriendlyChallenge challenge, string friendId) => challenge.FriendId == friendId && challenge.WhoChallenged == Challenger.Me;

    private static void SendFirst(string friendId, TrackDataCompressed drive, Delivery delivery)
    {
        if (Deliveries.Count == 0) GameWorld.Current.Application.Quitting += SendToWaiting;
        Deliveries.Add(delivery);
        delivery.Drive = drive;
        FriendlyChallenge challenge = Make(friendId, drive);
        FriendListFirebaseFunctions.ChallengeFriend(
            challenge,
            drive,
            () =>
            {
                End(delivery);
                delivery.Address = challenge.ChallengeReplayAddress!;
                Finish(challenge);
                foreach (string other in delivery.Waiting) SendAgain(other, drive, delivery.Address);
                delivery.Waiting.Clear();
            },
            () =>
            {
                // The next one tries it anew; those who wait needn't wait for that.
                End(delivery);
                string[] all = [friendId, .. delivery.Waiting];
                delivery.Waiting.Clear();
                Fail(all);
            });
        FirebaseAnalytics.OnFriendChallenged();

        static void End(Delivery delivery)
        {
            Deliveries.Remove(delivery);
            if (Deliveries.Count == 0) GameWorld.Current.Application.Quitting -= SendToWaiting;
        }
    }

    private static void SendAgain(string friendId, TrackDataCompressed drive, string address)
    {
        FriendlyChallenge challenge = Make(friendId, drive);
        FriendListFirebaseFunctions.ChallengeFriend(challenge, address, drive.L, () => Finish(challenge), () => Fail([friendId]));
    }

    private static FriendlyChallenge Make(string friendId, TrackDataCompressed drive) => new()
    {
        ChallengeId = string.Create(IdLength, 0, static (id, _) => Random.Shared.GetItems(IdLetters, id)),
        FriendId = friendId,
        LevelID = drive.L,
        ChallengeMessage = $"{PlayerPrefsHelper.PlayerName} challenged you!",
        WhoChallenged = Challenger.Me,
        ChallengeGameTime = GetTime(drive),
    };

    /// <summary>The game ends before a drive has arrived. Each friend who waits for it gets it by himself then.</summary>
    private static void SendToWaiting()
    {
        foreach (Delivery delivery in Deliveries)
        {
            foreach (string friend in delivery.Waiting) FriendListFirebaseFunctions.ChallengeFriend(Make(friend, delivery.Drive!), delivery.Drive!, callback: null, errorCallback: null);
        }
    }

    /// <summary>A challenge that was sent before the game was started has arrived.</summary>
    private static void FinishEarlier(JsonElement sent, string address) => Finish(new FriendlyChallenge
    {
        ChallengeId = GetText(sent, "challengeId"),
        FriendId = GetText(sent, "friendId"),
        LevelID = (int)(GetNumber(sent, "levelId") ?? 0d),
        ChallengeMessage = GetText(sent, "message"),
        WhoChallenged = Challenger.Me,
        ChallengeGameTime = (float)(GetNumber(sent, "gameTime") ?? 0d),
        ChallengeReplayAddress = address,
    });

    private static void Finish(FriendlyChallenge challenge)
    {
        challenge.ChallengeTime = DateTime.UtcNow;
        if (LocalDataManager.Instance is { } save) save.FriendlyChallenges = [.. save.FriendlyChallenges, challenge];

        // The friend may have answered before the service did.
        if (Told.Contains(challenge.ChallengeId!)) OnFriendListChanged(_node);
        SendStates[challenge.FriendId!] = ChallengeSendState.Sent;
        Callbacks.Raise(ChallengeSent, challenge.FriendId!);
        if (AutoChallenged.Remove(challenge.FriendId!)) Callbacks.Raise(AutoChallengeSent, GetFriendWithID(challenge.FriendId)?.Profile?.Name ?? "");
    }

    private static void Fail(string[] friendIds)
    {
        ConfirmableTemplateProvider.SingleButton("Failed to connect", "Failed to send the challenge drive", "Ok");
        foreach (string id in friendIds)
        {
            SendStates[id] = ChallengeSendState.NotSent;
            AutoChallenged.Remove(id);
            Callbacks.Raise(ChallengeSendingFailed, id);
        }
    }

    private sealed class Delivery
    {
        /// <summary>Friends who get the drive once it has arrived.</summary>
        public List<string> Waiting { get; } = [];

        /// <summary>Where it lies; empty until it has arrived.</summary>
        public string Address { get; set; } = "";

        public TrackDataCompressed? Drive { get; set; }
    }
}
