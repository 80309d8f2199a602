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

    /// <summary>Friends who get the drive once it has arrived.</summary>
    private static readonly List<string> Waiting = [];

    private static string _replayAddress = "";
    private static bool _isUploading;

    public static event Action<string>? SendingChallenge;

    public static event Action<string>? ChallengeSent;

    public static event Action<string>? ChallengeSendingFailed;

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

    public static bool HasChallengeAgainstFriend(string friendId) =>
        Challenges.Exists(challenge => challenge.FriendId == friendId && challenge.WhoChallenged == Challenger.Friend);

    /// <summary>Another run is won: its drive hasn't been sent to anybody.</summary>
    public static void ResetFirstTimeChallenging()
    {
        SendStates.Clear();
        Waiting.Clear();
        (_replayAddress, _isUploading) = ("", false);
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
        if (_replayAddress.Length > 0) SendAgain(friendId, packed);
        else if (_isUploading) Waiting.Add(friendId);
        else SendFirst(friendId, packed);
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
        return true;
    }

    private static bool IsSentTo(FriendlyChallenge challenge, string friendId) => challenge.FriendId == friendId && challenge.WhoChallenged == Challenger.Me;

    private static void SendFirst(string friendId, TrackDataCompressed drive)
    {
        _isUploading = true;
        FriendlyChallenge challenge = Make(friendId, drive);
        FriendListFirebaseFunctions.ChallengeFriend(
            challenge,
            drive,
            () =>
            {
                _replayAddress = challenge.ChallengeReplayAddress!;
                Finish(challenge);
                foreach (string other in Waiting.ToArray()) SendAgain(other, drive);
                Waiting.Clear();
            },
            () =>
            {
                // The next one tries it anew; those who wait needn't wait for that.
                _isUploading = false;
                string[] all = [friendId, .. Waiting];
                Waiting.Clear();
                Fail(all);
            });
        FirebaseAnalytics.OnFriendChallenged();
    }

    private static void SendAgain(string friendId, TrackDataCompressed drive)
    {
        FriendlyChallenge challenge = Make(friendId, drive);
        FriendListFirebaseFunctions.ChallengeFriend(challenge, _replayAddress, drive.L, () => Finish(challenge), () => Fail([friendId]));
    }

    private static FriendlyChallenge Make(string friendId, TrackDataCompressed drive) => new()
    {
        ChallengeId = string.Create(IdLength, 0, static (id, _) => Random.Shared.GetItems(IdLetters, id)),
        FriendId = friendId,
        LevelID = drive.L,
        ChallengeMessage = $"{PlayerPrefsHelper.PlayerName} challenged you!",
        WhoChallenged = Challenger.Me,
        ChallengeTime = DateTime.UtcNow,
        ChallengeGameTime = GetTime(drive),
    };

    private static void Finish(FriendlyChallenge challenge)
    {
        if (LocalDataManager.Instance is { } save) save.FriendlyChallenges = [.. save.FriendlyChallenges, challenge];
        SendStates[challenge.FriendId!] = ChallengeSendState.Sent;
        Callbacks.Raise(ChallengeSent, challenge.FriendId!);
    }

    private static void Fail(string[] friendIds)
    {
        ConfirmableTemplateProvider.SingleButton("Failed to connect", "Failed to send the challenge drive", "Ok");
        foreach (string id in friendIds)
        {
            SendStates[id] = ChallengeSendState.NotSent;
            Callbacks.Raise(ChallengeSendingFailed, id);
        }
    }
}
