/*
 * Plays friendships and challenges through between the player's game and a friend who talks to the
 * same local service directly. The constructor logs the player in and makes the two friends, so
 * each test starts with one friend on level 85. The player's calls go through a CutLine, which
 * tests cut, mend or make lie, while the friend acts through Ask and Challenge. Nothing is
 * instant: tests run frames until the expected state is there, and what the player keeps is read
 * from Save.
 */
using System.Text.Json;
using Korvalo.Backend.Client;
using Korvalo.Common.Packing;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Levels;
using Korvalo.Game.Online.Accounts;
using Korvalo.Game.Online.Friends;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Tests.Online;

/// <summary>The player's game and a friend who is somewhere else.</summary>
public sealed class FriendTests : IDisposable
{
    private readonly LocalService _service = new();
    private readonly TestGame _game = new();
    private readonly IOnline _friend;
    private readonly string _friendId;
    private readonly CutLine _line;

    public FriendTests()
    {
        (_friend, _friendId) = _service.Join().GetAwaiter().GetResult();
        // The line is kept so that tests can cut it. The friend's own connection doesn't depend on
        // it.
        _line = _service.Serve();
        _game.Add(new LocalDataManager()).LoadImmediate();
        _game.Add(new LevelDataManager()).LoadImmediate();
        _game.Add(new LevelController()).SetLevelID(85);
        PlayfabLoginManager.Login(forceLogin: true);
        _game.RunUntil(static () => PlayfabLoginManager.IsLoggedIn);
        BecomeFriends();
    }

    private static LocalDataManager Save => LocalDataManager.Instance!;

    public void Dispose()
    {
        _game.Dispose();
        _service.Dispose();
    }

    [Fact]
    public async Task AChallengeIsSentOnceAnsweredAndBooked()
    {
        string told = "";
        FriendListManager.ResetFirstTimeChallenging();
        FriendListManager.ChallengeFriend(_friendId, LocalService.MakeDrive(31f));
        // The second call belongs to the same run, as no reset lies between them, and must not
        // make a second challenge. Assert.Single below would notice one.
        FriendListManager.ChallengeFriend(_friendId, LocalService.MakeDrive(31f));
        _game.RunUntil(() => FriendListManager.GetChallengeSendState(_friendId) == FriendListManager.ChallengeSendState.Sent);
        _game.RunUntil(() => FriendListManager.GetNumberOfActiveChallenges(_friendId) == 1);

        FriendListManager.FriendlyChallenge challenge = Assert.Single(FriendListManager.Challenges);
        string drive = PackedText.PackValue(LocalService.MakeDrive(28f).GetCompressed());
        // From the friend's side the player is the friend. He reports a win with 28 seconds
        // against 31, so the player books no win and one loss.
        await Ask("reportChallengeResult", new { friendId = PlayfabLoginManager.PlayfabID, challengeId = challenge.ChallengeId, challengeResult = true, message = "Ha!", replayData = drive, gameTime = 28f });
        _game.RunUntil(static () => Save.SentChallengesMatchHistory.Count == 1);
        Assert.Equal(((0, 1), 28f), (FriendListManager.GetWinLossDataValueAgainstFriend(_friendId), Save.SentChallengesMatchHistory[0].ResultGameTime));
        Assert.Empty(FriendListManager.Challenges);

        // If there is nothing to watch, "none" ends the wait, and the comparison fails with a
        // clear text instead of the wait running out.
        FriendListManager.WatchChallengeReplay(Save.SentChallengesMatchHistory[0], (own, other) => told = $"{own.Time} {other.Time}", () => told = "none");
        _game.RunUntil(() => told.Length > 0);
        Assert.Equal("31 28", told);
    }

    [Fact]
    public void AChallengeArrivesHoweverLongItTakes()
    {
        _line.IsCut = true;
        FriendListManager.ResetFirstTimeChallenging();
        FriendListManager.ChallengeFriend(_friendId, LocalService.MakeDrive(31f));
        // The challenge waits for 100 seconds without a line. The reset for the next run must not
        // throw it away, and it appears among the challenges only after the line is whole again.
        _game.RunSeconds(100f);

        // The next run is won meanwhile.
        FriendListManager.ResetFirstTimeChallenging();
        Assert.Empty(FriendListManager.Challenges);
        _line.IsCut = false;
        _game.RunUntil(() => FriendListManager.GetNumberOfActiveChallenges(_friendId) == 1 && FriendListManager.Challenges.Count == 1);
    }

    [Fact]
    public void AFriendChosenBeforeTheRunIsToldOfOnlyOnceHeHasItsDrive()
    {
        int told = 0;
        // The delegate is kept in a variable because the same one has to be taken off the static
        // event at the end, even if an assertion fails.
        Action<string> count = _ => told++;
        FriendListManager.AutoChallengeSent += count;
        try
        {
            Challenge(seconds: 700f);
            _line.IsCut = true;
            Challenge(seconds: 31f);
            _game.RunSeconds(5f);
            Assert.Equal(0, told);
            _line.IsCut = false;
            _game.RunUntil(() => told == 1);
        }
        finally
        {
            FriendListManager.AutoChallengeSent -= count;
        }

        // The order matters: the friend is chosen before the run, and the drive is handed over
        // after it. The call must accept the drive even while the line is cut.
        void Challenge(float seconds)
        {
            FriendListManager.ResetFirstTimeChallenging();
            FriendListManager.OnFriendChallengedFromFriendList(_friendId);
            Assert.True(FriendListManager.AutoChallengeFriend(LocalService.MakeDrive(seconds)));
        }
    }

    [Fact]
    public void WhoeverAsksHearsOfAnAnswerThatIsNone()
    {
        // Each text is valid JSON but no usable answer. "null" is a JSON null and not a missing
        // lie, so the line does give it as an answer.
        foreach (string lie in (string[])["5", "null", "{}", """{ "status": "FAILED", "data": "" }"""])
        {
            _line.Lie = lie;
            List<bool> told = [];
            FriendListFirebaseFunctions.RemoveFriend(_friendId, () => told.Add(true), () => told.Add(false));
            PlayfabManager.FetchPlayfabSave((isFetched, _) => told.Add(isFetched));
            _game.RunUntil(() => told.Count == 2);
            // Both callers must be told of the failure, once each. A caller left without any
            // answer would keep the wait above from ending.
            Assert.Equal([false, false], told);
        }
    }

    /// <summary>
    /// The first news lacks the challenge but may be older than its sending, so the challenge
    /// stays. The second knows it. Only when the third lacks it again has it been taken back, which
    /// gives 1, 1, 0.
    /// </summary>
    [Fact]
    public void OnlyNewsFromAfterAChallengeWasSentCanTakeItBack()
    {
        JsonElement without = Tell(""), with = Tell(""", "challengeResults": { "one": true }""");
        Save.FriendlyChallenges = [new() { ChallengeId = "one", FriendId = _friendId, LevelID = 85, WhoChallenged = FriendListManager.Challenger.Me, ChallengeTime = DateTime.UtcNow }];
        // The nodes are handled one after the other as the array is filled, and each count is
        // taken right after its node.
        int[] open = [.. new[] { without, with, without }.Select(static node =>
        {
            FriendListManager.OnFriendListChanged(node);
            return FriendListManager.Challenges.Count;
        })];
        Assert.Equal([1, 1, 0], open);

        JsonElement Tell(string more) => JsonElement.Parse($$"""{ "{{_friendId}}": { "since": 1{{more}} } }""");
    }

    [Fact]
    public void WhoIsGoneAgainBeforeTheProfileArrivesStaysAway()
    {
        const string Passing = "ABCDEF0123456789";
        FriendListManager.OnFriendListChanged(JsonElement.Parse($$"""{ "{{_friendId}}": {}, "{{Passing}}": {} }"""));
        // No frame runs between the two pieces of news, so the profile asked for by the first
        // can't have been dealt with when the second drops this friend.
        FriendListManager.OnFriendListChanged(JsonElement.Parse($$"""{ "{{_friendId}}": {} }"""));
        // Waiting for three later requests for the same profile gives the earlier one time to come
        // back. If it added the friend after all, there would be two in the save.
        for (int i = 0; i < 3; i++)
        {
            bool isAnswered = false;
            FriendListFirebaseFunctions.GetProfile(Passing, null, () => isAnswered = true);
            _game.RunUntil(() => isAnswered);
        }

        Assert.Equal(_friendId, Assert.Single(Save.Friends).ID);
    }

    [Fact]
    public async Task AResultReachesTheFriendAndOneThatWasLeftIsLost()
    {
        string drive = PackedText.PackValue(LocalService.MakeDrive(30f).GetCompressed());
        await Challenge("first", drive);
        await Challenge("second", drive);
        _game.RunUntil(static () => FriendListManager.Challenges.Count == 2);
        float toBeat = 0f;
        // The drive to beat has to be there before a result is given. The wait ends once its time
        // is known.
        FriendListManager.StartChallengeUsingChallengeId("first", found => toBeat = found.Time, null);
        _game.RunUntil(() => toBeat > 0f);
        FriendListManager.SetChallengeResult("first", won: true, "!", LocalService.MakeDrive(29f).GetCompressed());
        // The win of 29 seconds against 30 is booked at once, before any frame has run and before
        // the friend hears of it.
        Assert.Equal((1, 0), FriendListManager.GetTotalWinLossFriendAgainstFriends());
        AwaitResult("first", "\"gameTime\":29");
        _game.RunUntil(static () => FriendListManager.Challenges.Count == 1);
        Assert.Single(Save.SentChallengesMatchHistory);

        // Nobody rides this level in 9 seconds. The friend gets an answer all the same.
        FriendListManager.SetChallengeResult("second", won: true, "!", LocalService.MakeDrive(9f).GetCompressed());
        AwaitResult("second", "\"result\":false");
    }

    /// <summary>
    /// Both sides have something to catch up on: the player's result for the first challenge was
    /// never sent, and the friend's second challenge was never heard. Once the line is whole, the
    /// game has to log in again by itself, as the test doesn't do it.
    /// </summary>
    [Fact]
    public async Task AnHourWithoutANetworkLosesNothing()
    {
        string drive = PackedText.PackValue(LocalService.MakeDrive(30f).GetCompressed());
        await Challenge("first", drive);
        _game.RunUntil(static () => FriendListManager.Challenges.Count == 1);

        // The race is ridden out of reach, and what the friend does meanwhile isn't heard. Nobody is logged in any more after an hour.
        _line.IsCut = true;
        FriendListManager.SetChallengeResult("first", won: true, "!", LocalService.MakeDrive(29f).GetCompressed());
        PlayfabLoginManager.Logout();
        await Challenge("second", drive);
        // The service is put an hour ahead to match the 3600 seconds that the game runs.
        _service.Ahead = TimeSpan.FromHours(1);
        _game.RunSeconds(3600f);
        Assert.False(PlayfabLoginManager.IsLoggedIn);
        // The finished race is kept in the history and no longer open, and the second challenge is
        // still unknown.
        Assert.Equal((1, 0), (Save.SentChallengesMatchHistory.Count, FriendListManager.Challenges.Count));

        _line.IsCut = false;
        AwaitResult("first", "\"gameTime\":29");
        _game.RunUntil(static () => FriendListManager.Challenges.Count == 1 && Save.SentChallengesMatchHistory[0].IsReplayable);
        // Sending the result late must not book the win again, so it stays at one.
        Assert.Equal((1, 0), FriendListManager.GetWinLossDataValueAgainstFriend(_friendId));
    }

    [Fact]
    public async Task ARaceThatBeginsBeforeTheLoginIsBookedByItsEnd()
    {
        await Challenge("first", PackedText.PackValue(LocalService.MakeDrive(30f).GetCompressed()));
        _game.RunUntil(static () => FriendListManager.Challenges.Count == 1);

        // At the next start nobody answers at first, and then the drive is there sooner than the account.
        GameWorld.Leave();
        GameWorld.Enter(_game.World);
        _service.Serve();
        bool isRacing = false;
        // Nobody is logged in yet, and the race starts all the same. The login and the friend list
        // follow during the race, and the result given after that must still count against the
        // right friend.
        FriendListManager.StartChallengeUsingChallengeId("first", _ => isRacing = true, null);
        _game.RunUntil(() => isRacing);
        PlayfabLoginManager.Login(forceLogin: true);
        _game.RunUntil(static () => FriendListManager.IsInitialized);
        FriendListManager.SetChallengeResult("first", won: true, "!", LocalService.MakeDrive(29f).GetCompressed());
        Assert.Equal((1, 0), FriendListManager.GetWinLossDataValueAgainstFriend(_friendId));
    }

    [Fact]
    public void AnotherAccountHasFriendsOfItsOwn()
    {
        // Another custom ID makes the next login a different account. The friends of the old one
        // have to go first, or the wait in BecomeFriends would end at once and prove nothing.
        Save.PlayfabCustomID = Guid.NewGuid().ToString("N");
        PlayfabLoginManager.Logout();
        PlayfabLoginManager.Login(forceLogin: true);
        _game.RunUntil(static () => !FriendListManager.HasFriends);
        BecomeFriends();
    }

    [Fact]
    public void NobodyLosesFriendsWhileNobodyAnswersAndWhoIsRemovedIsGone()
    {
        // Refused are an empty ID, the player's own, that of somebody who is a friend already, one
        // of only six characters, and one with a G, which is no hexadecimal digit.
        foreach (string id in (string[])["", PlayfabLoginManager.PlayfabID, _friendId, "ABCDEF", "ABCDEFABCDEG"])
        {
            Assert.False(FriendListManager.CheckAddedPlayfabID(id, null, null, null));
        }

        // Nobody answers: they stay friends, and all that was between them stays as well.
        Save.SentChallengesMatchHistory = [new() { FriendId = _friendId }];
        bool isTold = false;
        _line.IsCut = true;
        // The last callback tells of the failure. Friend and history may go only after the service
        // has agreed, so both are still there afterwards.
        FriendListManager.RemoveFriend(_friendId, null, () => isTold = true);
        _game.RunUntil(() => isTold);
        Assert.Equal((true, 1), (FriendListManager.HasFriends, Save.SentChallengesMatchHistory.Count));

        _line.IsCut = false;
        FriendListManager.RemoveFriend(_friendId, null, null);
        // With an answer, the history shared with the friend goes along with the friendship.
        _game.RunUntil(static () => !FriendListManager.HasFriends && Save.SentChallengesMatchHistory.Count == 0);
    }

    /// <summary>
    /// Acts as the friend. The property names of the arguments are sent as they are written, so
    /// they have to match what the service expects.
    /// </summary>
    private async Task Ask(string function, object arguments) => await _friend.CallAsync(function, JsonSerializer.SerializeToElement(arguments));

    private Task Challenge(string id, string drive) =>
        Ask("challengeFriend", new { friendId = PlayfabLoginManager.PlayfabID, challengeId = id, levelId = 85, message = "Go!", replayData = drive });

    /// <summary>Waits until the friend is told how a challenge has ended.</summary>
    private void AwaitResult(string challengeId, string what) => _game.RunUntil(() => _friend.ReadAsync($"Profiles/{_friendId}/Friends").GetAwaiter().GetResult()
        .GetProperty(PlayfabLoginManager.PlayfabID).GetProperty("challengeResults").GetProperty(challengeId).ToString().Contains(what, StringComparison.Ordinal));

    /// <summary>
    /// Returns as soon as there is any friend, so it must be called while the player has none.
    /// </summary>
    private void BecomeFriends()
    {
        FriendListManager.AddFriend(_friendId, null, null, null, null);
        _game.RunUntil(static () => FriendListManager.HasFriends);
    }
}
