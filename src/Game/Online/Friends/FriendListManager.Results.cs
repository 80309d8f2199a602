using System.Text.Json;
using Korvalo.Backend.Client;
using Korvalo.Common.Drives;
using Korvalo.Common.Packing;
using Korvalo.Engine.Diagnostics;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Levels;
using Korvalo.Game.Online.Analytics;
using Korvalo.Game.Online.League;
using Korvalo.Game.Replays;

namespace Korvalo.Game.Online.Friends;

/// <content>
/// Races against what friends have sent. The player's result is booked here at once, and reaches the friend as soon as there is a way.
/// </content>
public static partial class FriendListManager
{
    private const int LongestHistory = 100;
    private const string Report = "reportChallengeResult";

    /// <summary>Entries beside those of friends.</summary>
    private static readonly string[] ModeRecords = ["Ranked1v1", LeagueManager.GetLeagueDataKey];

    /// <summary>The challenge that is being raced.</summary>
    public static FriendlyChallenge? CurrentChallenge { get; private set; }

    /// <summary>A challenge that is still open, by its id.</summary>
    public static FriendlyChallenge? GetChallengeAgainstFriend(string? challengeId) => Challenges.Find(challenge => challenge.ChallengeId == challengeId);

    /// <summary>The drive to beat is on its way. Until it is there, no other challenge can be taken up.</summary>
    public static bool IsFetchingChallenge { get; private set; }

    /// <summary>Accepts a challenge: fetches the drive to beat.</summary>
    public static void StartChallengeUsingChallengeId(string challengeId, Action<TrackData> onFetched, Action? errorCallback)
    {
        if (IsFetchingChallenge) return;
        FirebaseAnalytics.OnFriendChallengeAccepted();
        if (GetChallengeAgainstFriend(challengeId) is not { ChallengeReplayAddress: { } address } challenge || LocalDataManager.Instance is not { } save)
        {
            errorCallback?.Invoke();
            return;
        }

        IsFetchingChallenge = true;
        ReplayBank.GetReplay(
            address,
            drive =>
            {
                IsFetchingChallenge = false;
                CurrentChallenge = challenge;
                LevelController.Instance?.SetFriendId(challengeId);
                (challenge.ChallengeStatus, challenge.ChallengeGameTime) = (Status.Started, drive.Time);
                save.FriendlyChallenges = save.FriendlyChallenges;
                onFetched(drive);
            },
            () =>
            {
                IsFetchingChallenge = false;
                errorCallback?.Invoke();
            });
    }

    /// <summary>The challenge that was taken up last isn't raced after all, and stays open.</summary>
    public static void PutChallengeBack()
    {
        if (CurrentChallenge is not { ChallengeStatus: Status.Started } challenge || LocalDataManager.Instance is not { } save) return;
        challenge.ChallengeStatus = Status.NotStarted;
        save.FriendlyChallenges = save.FriendlyChallenges;
        CurrentChallenge = null;
    }

    /// <summary>Tells the friend how a challenge has ended.</summary>
    /// <param name="replay">The player's drive; none where the player has given up.</param>
    /// <param name="errorCallback">There is no such challenge.</param>
    public static void SetChallengeResult(
        string? challengeId,
        bool won,
        string message,
        TrackDataCompressed? replay,
        Action? callback = null,
        Action? errorCallback = null)
    {
        float time = GetTime(replay);
        if (GetChallengeAgainstFriend(challengeId) is not { } challenge || LocalDataManager.Instance is not { } save)
        {
            errorCallback?.Invoke();
            return;
        }

        if (time > LongestDrive) replay = null;
        (challenge.ResultMessage, challenge.ChallengeStatus, challenge.ResultTime) = (message, Status.Finished, DateTime.UtcNow);
        (challenge.ResultGameTime, challenge.Winner) = (time, won ? Challenger.Me : Challenger.Friend);
        AddNewFriendMatchHistoryData(save, challenge);
        SendResult(challenge, won, replay);
        callback?.Invoke();
    }

    /// <summary>Declines a challenge. It leaves the list once the service says so.</summary>
    public static void DismissChallenge(FriendlyChallenge challenge, Action? callback, Action? errorCallback) =>
        FriendListFirebaseFunctions.RemoveChallenges(challenge.FriendId!, [challenge.ChallengeId!], callback, errorCallback);

    /// <summary>The newest first.</summary>
    public static List<FriendlyChallenge> GetMatchHistoryAndChallengesSortedByDate() =>
    [
        .. Challenges.Concat(LocalDataManager.Instance?.SentChallengesMatchHistory ?? [])
            .OrderByDescending(static challenge => challenge.ChallengeStatus == Status.Finished ? challenge.ResultTime : challenge.ChallengeTime),
    ];

    public static (int Wins, int Losses) GetWinLossDataValueAgainstFriend(string? friendId) => WinLossRecords.Get(friendId);

    public static (int Wins, int Losses) GetTotalWinLossFriendAgainstFriends()
    {
        (int Wins, int Losses)[] all = [.. (LocalDataManager.Instance?.PvPWinLossData ?? []).Keys.Where(static key => !ModeRecords.Contains(key)).Select(WinLossRecords.Get)];
        return (all.Sum(static entry => entry.Wins), all.Sum(static entry => entry.Losses));
    }

    /// <summary>Fetches both drives of a finished challenge, the player's own first.</summary>
    public static void WatchChallengeReplay(FriendlyChallenge challenge, Action<TrackData, TrackData> onFetched, Action? errorCallback)
    {
        if (!challenge.IsReplayable || challenge.ChallengeReplayAddress is not { } first)
        {
            errorCallback?.Invoke();
            return;
        }

        bool isOwn = challenge.WhoChallenged == Challenger.Me;
        ReplayBank.GetReplay(
            first,
            sent => ReplayBank.GetReplay(challenge.ResultReplayAddress!, answer => onFetched(isOwn ? sent : answer, isOwn ? answer : sent), errorCallback),
            errorCallback);
    }

    /// <summary>A race that was left is lost, but not the one that goes on while the player is logged in. Nothing is in the list twice.</summary>
    private static void CleanChallengeList(LocalDataManager save)
    {
        foreach (FriendlyChallenge started in save.FriendlyChallenges.FindAll(static challenge => challenge.ChallengeStatus == Status.Started))
        {
            if (started.ChallengeId == CurrentChallenge?.ChallengeId) continue;
            if (started.WhoChallenged == Challenger.Friend) SetChallengeResult(started.ChallengeId, won: false, "", replay: null);
            else started.ChallengeStatus = Status.NotStarted;
        }

        save.FriendlyChallenges = [.. save.FriendlyChallenges.DistinctBy(static challenge => challenge.ChallengeId).Take(LongestHistory)];
    }

    private static void SendResult(FriendlyChallenge challenge, bool won, TrackDataCompressed? replay) => OnlineLink.Send(Report, new
    {
        friendId = challenge.FriendId,
        challengeResult = won,
        message = challenge.ResultMessage,
        challengeId = challenge.ChallengeId,
        replayData = replay is null ? "" : PackedText.PackValue(replay),
        gameTime = GetTime(replay),
    });

    /// <summary>From now on the race can be watched. The report may have been on its way since an earlier start of the game.</summary>
    private static void OnAnswered(Outbox.Letter letter, JsonElement? answer)
    {
        if (letter.Target is not (Report or FriendListFirebaseFunctions.ChallengeFunction) || LocalDataManager.Instance is not { } save) return;
        string? id = letter.Content.GetProperty("challengeId").GetString();
        if (letter.Target != Report)
        {
            string? address = answer is { } sent ? GetText(sent, "data") : null;
            if (!FriendListFirebaseFunctions.TryFinishChallenge(id!, address) && address is not null) FinishEarlier(letter.Content, address);
            return;
        }

        if (save.SentChallengesMatchHistory.Find(known => known.ChallengeId == id) is not { } challenge) return;
        if (answer is { } kept)
        {
            challenge.ResultReplayAddress = GetText(kept, "data");
            save.SentChallengesMatchHistory = save.SentChallengesMatchHistory;
        }
        else if (GetText(letter.Content, "replayData") is { Length: > 0 })
        {
            // Nobody believes this drive. The friend needn't wait for an answer forever, though.
            SendResult(challenge, won: false, replay: null);
        }
    }

    private static void AddNewFriendMatchHistoryData(LocalDataManager save, FriendlyChallenge challenge)
    {
        save.FriendlyChallenges = [.. save.FriendlyChallenges.Where(open => open.ChallengeId != challenge.ChallengeId)];
        save.SentChallengesMatchHistory = [challenge, .. save.SentChallengesMatchHistory.Take(LongestHistory - 1)];

        WinLossRecords.Add(challenge.FriendId!, challenge.Winner == Challenger.Me);
        Callbacks.Raise(RefreshFriends);
    }
}
