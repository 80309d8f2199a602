/*
 * Keeps the saved friends and challenges in step with the node that the service sends. Listen
 * starts a watch in the background, and each node it yields is posted to the world, where
 * OnFriendListChanged compares it as a whole with the save. Friends not yet saved are fetched
 * through Meet and join in AddNewLocalFriend, TakeChallenges and TakeResults take over the races,
 * and what the node no longer holds is dropped. Awaited and Told carry over from one node to the
 * next, so StopListening has to empty them before another account is listened to.
 */
using System.Text.Json;
using Korvalo.Backend.Client;
using Korvalo.Common.Players;
using Korvalo.Engine;
using Korvalo.Engine.Diagnostics;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.Accounts;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Online.Friends;

/// <content>Takes over what the service knows: it tells all of it at first and after each change. While nobody answers, everything stays as it is.</content>
public static partial class FriendListManager
{
    /// <summary>Friends whose profile is on its way.</summary>
    private static readonly HashSet<string> Awaited = [];

    /// <summary>Challenges that the service has told of.</summary>
    private static readonly HashSet<string> Told = [];

    /// <summary>For so long a node may still be on its way that is older than the answer to a challenge: a line that is silent for longer is given up.</summary>
    private static readonly TimeSpan LongestDelay = TimeSpan.FromMinutes(2);

    /// <summary>In the year 5138. Beyond the year 9999 no time can be told.</summary>
    private const double LatestTimestamp = 1e14;

    /// <summary>What was told last.</summary>
    private static JsonElement _node;

    /// <summary>How many challenges each friend hasn't answered yet.</summary>
    private static readonly Dictionary<string, int> ActiveChallenges = [];

    /// <summary>
    /// Set for as long as a watch counts as running. Listen does nothing while it is set, so
    /// whoever cancels it must also set it to null.
    /// </summary>
    private static CancellationTokenSource? _watching;

    /// <summary>Whose friends they are. The player may change to another account.</summary>
    private static string _listener = "";

    /// <summary>The challenges that a friend hasn't answered yet.</summary>
    public static int GetNumberOfActiveChallenges(string? friendId) => ActiveChallenges.GetValueOrDefault(friendId ?? "");

    /// <summary>The player is logged in again. Who was refused before that would else wait a minute and more until he asks anew.</summary>
    internal static void ListenAgain()
    {
        // Only the same account may go on here, because Awaited and Told are kept and belong to
        // it.
        if (_watching is null || _listener != PlayfabLoginManager.PlayfabID) return;
        _watching.Cancel();
        _watching = null;
        Listen();
    }

    /// <summary>
    /// Finish also calls this with the last node again, so taking the same node twice must add
    /// nothing twice.
    /// </summary>
    internal static void OnFriendListChanged(JsonElement node)
    {
        if (LocalDataManager.Instance is not { } save) return;
        _node = node;
        PlayerPrefsHelper.HasAddedFriends = true;
        // TakeResults counts these anew from zero; without clearing, a node that comes twice would
        // double them.
        ActiveChallenges.Clear();
        if (node.ValueKind != JsonValueKind.Object || !node.EnumerateObject().Any())
        {
            // A profile that arrives after this finds its id missing in AddNewLocalFriend and is
            // dropped.
            Awaited.Clear();
            ForgetFriends(save);
            return;
        }

        // Collects the ids under both challenges and results of all friends; an open challenge
        // that isn't among them may be removed below.
        HashSet<string> friends = [], challenges = [];
        bool hasChanged = false;
        foreach (JsonProperty friend in node.EnumerateObject())
        {
            friends.Add(friend.Name);
            // Add returns false while a profile is being fetched, so further nodes don't ask for
            // it again.
            if (GetFriendWithID(friend.Name) is null && Awaited.Add(friend.Name)) Meet(friend.Name);
            // The single bar is needed: TakeResults must run even if TakeChallenges has found
            // something, as it also fills the ids and the counts.
            hasChanged |= TakeChallenges(save, friend, challenges) | TakeResults(save, friend, challenges);
        }

        // Who has gone again must not come in with a profile that is late.
        Awaited.IntersectWith(friends);
        // The list is fixed first, since the loop replaces save.Friends.
        foreach (Friend gone in save.Friends.Where(friend => !friends.Contains(friend.ID!)).ToList())
        {
            RemoveChallengesOf(gone.ID!);
            save.FriendIdsWithDefaultProfile = [.. save.FriendIdsWithDefaultProfile.Where(id => id != gone.ID)];
            save.Friends = [.. save.Friends.Where(friend => friend != gone)];
            Callbacks.Raise(OnFriendRemoved);
            hasChanged = true;
        }

        Told.UnionWith(challenges);
        // An own challenge sent at 12:00:00 and never told of survives a node at 12:00:30, but not
        // one at 12:02:10. Had it been told of at 12:00:20, its absence at 12:00:30 would remove
        // it at once.
        List<FriendlyChallenge> open = save.FriendlyChallenges.FindAll(challenge => challenges.Contains(challenge.ChallengeId!) || IsStillUntold(challenge));
        if (open.Count < save.FriendlyChallenges.Count) save.FriendlyChallenges = open;
        // While profiles are outstanding, AddNewLocalFriend raises this after the last of them
        // instead.
        if (hasChanged && Awaited.Count == 0) Callbacks.Raise(RefreshFriends);
    }

    /// <summary>
    /// Challenges from friends get no such delay: they are only created from a node, so their
    /// absence means that they are gone.
    /// </summary>
    private static bool IsStillUntold(FriendlyChallenge challenge) =>
        challenge.WhoChallenged == Challenger.Me && !Told.Contains(challenge.ChallengeId!) && DateTime.UtcNow - challenge.ChallengeTime < LongestDelay;

    /// <summary>Nobody is left. The races stay, for whoever becomes a friend again.</summary>
    private static void ForgetFriends(LocalDataManager save)
    {
        if (save.Friends.Count == 0) return;
        save.Friends = [];
        Callbacks.Raise(OnFriendRemoved);
        Callbacks.Raise(RefreshFriends);
    }

    private static void Listen()
    {
        if (OnlineLink.Online is not { } online || _watching is not null) return;
        World world = GameWorld.Current;
        _watching = new CancellationTokenSource();
        _listener = PlayfabLoginManager.PlayfabID;
        // Each watch keeps its own token, because the field may hold a later watch, or none, by
        // the time a node is taken.
        CancellationToken cancellation = _watching.Token;
        Task.Run(
            async () =>
            {
                try
                {
                    await FriendsWatch.RunAsync(online, node => world.Post(() => Take(node)), static loss => D.Log($"Friends are out of reach: {loss.Message}"), cancellation);
                }
                catch (OperationCanceledException)
                {
                }
                catch (Exception exception)
                {
                    D.LogError($"DatabaseError: {exception.Message}");
                }
            },
            cancellation);

        void Take(JsonElement node)
        {
            // A node may have been posted before the cancellation and run after it; it must not
            // reach the lists of another account.
            if (!cancellation.IsCancellationRequested) OnFriendListChanged(node);
        }
    }

    private static void StopListening()
    {
        _watching?.Cancel();
        _watching = null;
        IsInitialized = false;
        ActiveChallenges.Clear();
        Awaited.Clear();
        Told.Clear();
    }

    /// <summary>
    /// A failed fetch also ends in AddNewLocalFriend, so the friend comes in with the default
    /// profile and the id doesn't stay awaited.
    /// </summary>
    private static void Meet(string id) => FriendListFirebaseFunctions.GetProfile(id, profile => AddNewLocalFriend(profile, id), () => AddNewLocalFriend(null, id));

    private static void AddNewLocalFriend(PlayerProfileExtended? profile, string id)
    {
        // The id is gone from Awaited if the friend was removed or listening was stopped in the
        // meantime.
        if (!Awaited.Remove(id) || LocalDataManager.Instance is not { } save) return;
        if (profile is null) save.FriendIdsWithDefaultProfile = [.. save.FriendIdsWithDefaultProfile.Append(id).Distinct()];
        var friend = new Friend { ID = id, Profile = profile ?? LocalProfileProvider.GetDefaultExtended() };
        save.Friends = [.. save.Friends, friend];
        MarkNews();
        AchievementManager.AchievementProgressed("achievement_bff");
        Callbacks.Raise(OnNewFriend, friend);
        // Three new friends in one node raise OnNewFriend three times, but this only after the
        // last.
        if (Awaited.Count == 0) Callbacks.Raise(RefreshFriends);
    }

    private static void MarkNews() => IMenu.Current?.ShowSidebarNotification(show: true, MainMenuState.Friends);

    private static bool TakeChallenges(LocalDataManager save, JsonProperty friend, HashSet<string> seen)
    {
        bool hasChanged = false;
        foreach (JsonProperty sent in GetChildren(friend.Value, "challenges"))
        {
            // Noted before any check, so that an entry skipped below still protects a saved
            // challenge with its id from removal.
            seen.Add(sent.Name);
            // The history counts too: a challenge already answered here may still be in the node
            // and would otherwise come back as new.
            bool isKnown = save.FriendlyChallenges.Exists(IsThis) || save.SentChallengesMatchHistory.Exists(IsThis);
            if (isKnown || GetNumber(sent.Value, "levelId") is not { } level || GetNumber(sent.Value, "timestamp") is not { } time) continue;
            // Also skips while there is no level data. Nothing is saved then, so a later node
            // gives the entry another chance.
            if (LevelDataManager.Instance?.IsMainLevel((int)level) != true) continue;
            var challenge = new FriendlyChallenge
            {
                ChallengeId = sent.Name,
                FriendId = friend.Name,
                LevelID = (int)level,
                ChallengeMessage = GetText(sent.Value, "message"),
                WhoChallenged = Challenger.Friend,
                ChallengeReplayAddress = GetText(sent.Value, "replay"),
                ChallengeTime = GetTime(time),
            };
            save.FriendlyChallenges = [.. save.FriendlyChallenges, challenge];
            MarkNews();
            Callbacks.Raise(OnNewChallenge, challenge);
            hasChanged = true;

            bool IsThis(FriendlyChallenge known) => known.ChallengeId == sent.Name;
        }

        return hasChanged;
    }

    /// <summary>
    /// An entry that isn't an object is a challenge without an answer. An answer whose challenge
    /// isn't saved yet is left alone, and Finish goes through the node again once it has saved it.
    /// </summary>
    private static bool TakeResults(LocalDataManager save, JsonProperty friend, HashSet<string> seen)
    {
        bool hasChanged = false;
        List<string> done = [];
        foreach (JsonProperty answer in GetChildren(friend.Value, "challengeResults"))
        {
            seen.Add(answer.Name);
            if (answer.Value.ValueKind != JsonValueKind.Object)
            {
                ActiveChallenges[friend.Name] = GetNumberOfActiveChallenges(friend.Name) + 1;
            }
            else if (save.SentChallengesMatchHistory.Exists(known => known.ChallengeId == answer.Name))
            {
                // Already booked but still in the node, so its removal is asked for again without
                // counting the race twice.
                done.Add(answer.Name);
            }
            else if (save.FriendlyChallenges.Find(known => known.ChallengeId == answer.Name) is { ChallengeStatus: Status.NotStarted } challenge
                && GetNumber(answer.Value, "timestamp") is { } time)
            {
                done.Add(answer.Name);
                challenge.ResultMessage = GetText(answer.Value, "message");
                // Only a literal true means that the friend has won; false, a missing value or
                // another type counts as the player's win.
                challenge.Winner = answer.Value.TryGetProperty("result", out JsonElement isLost) && isLost.ValueKind == JsonValueKind.True ? Challenger.Friend : Challenger.Me;
                challenge.ChallengeStatus = Status.Finished;
                challenge.ResultReplayAddress = GetText(answer.Value, "replay");
                challenge.ResultTime = GetTime(time);
                challenge.ResultGameTime = (float)(GetNumber(answer.Value, "gameTime") ?? 0d);
                // Moves the challenge from the open ones to the history and books win or loss by
                // Winner, which must therefore be set before.
                AddNewFriendMatchHistoryData(save, challenge);
                Callbacks.Raise(OnNewChallengeResult, challenge);
                hasChanged = true;
            }
        }

        // One request per friend removes all answers that are booked, after the loop has gone
        // through them.
        if (done.Count > 0) FriendListFirebaseFunctions.RemoveOldResults(friend.Name, done);
        return hasChanged;
    }

    private static JsonProperty[] GetChildren(JsonElement friend, string name) =>
        friend.ValueKind == JsonValueKind.Object && friend.TryGetProperty(name, out JsonElement children) && children.ValueKind == JsonValueKind.Object
            ? [.. children.EnumerateObject()]
            : [];

    private static string? GetText(JsonElement value, string name) =>
        value.ValueKind == JsonValueKind.Object && value.TryGetProperty(name, out JsonElement text) && text.ValueKind == JsonValueKind.String ? text.GetString() : null;

    /// <summary>Nothing where no number is. A damaged entry must not hide all others.</summary>
    private static double? GetNumber(JsonElement value, string name) =>
        value.ValueKind == JsonValueKind.Object && value.TryGetProperty(name, out JsonElement number) && number.ValueKind == JsonValueKind.Number ? number.GetDouble() : null;

    /// <summary>
    /// Milliseconds since 1970. A negative number gives the start of 1970, and one that is too
    /// large stops at the limit instead of making AddMilliseconds throw.
    /// </summary>
    private static DateTime GetTime(double timestamp) => DateTime.UnixEpoch.AddMilliseconds(Math.Clamp(timestamp, 0d, LatestTimestamp));
}
