/*
 * Plays league matches, event races, tournament rounds and the leaderboard against a service that
 * runs inside the test. The constructor connects the game to it, loads save and levels, and builds
 * a ladder of eight steps before the first frames run. Answers come through callbacks, so a test
 * sends a request and then runs the game until a local variable or a flag has changed. League
 * state lives in the save behind LocalDataManager.Instance, which lets StartAgain swap the
 * controller and show what a new one makes of the same save.
 */
using Korvalo.Common.Drives;
using Korvalo.Common.Players;
using Korvalo.Engine.Content;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online;
using Korvalo.Game.Online.Accounts;
using Korvalo.Game.Online.Events;
using Korvalo.Game.Online.Friends;
using Korvalo.Game.Online.League;
using Korvalo.Game.Online.Tournaments;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Tests.Online;

/// <summary>Leagues, events and tournaments on the drives that ship with the game.</summary>
public sealed class RaceTests : IDisposable
{
    /// <summary>
    /// The shipped content is needed here: a service without it knows one level and no drives, so a
    /// search would find no rival.
    /// </summary>
    private readonly LocalService _service = new(ContentFolder.Find("online"));
    private readonly TestGame _game = new();
    /// <summary>
    /// Holds the first controller. StartAgain destroys that one, so whatever follows a restart has
    /// to go through LeagueController.Instance.
    /// </summary>
    private readonly LeagueController _league;

    public RaceTests()
    {
        _service.Serve();
        _game.Add(new LocalDataManager()).LoadImmediate();
        _game.Add(new LevelDataManager()).LoadImmediate();
        // The season must carry the present month before the controller runs its first frames, or
        // it would be settled as one that is over.
        Save.LeagueSaveData = new LeagueSaveData { TimeStarted = ThisMonth };
        // Steps 0 to 3 become the first division and 4 to 7 the second, so a player with 4 wins
        // stands at the start of the second. Step 2 is the checkpoint, and a step pays 10 coins.
        LeagueStep[] steps = [.. Enumerable.Range(0, 8).Select(static i => new LeagueStep { Rewards = [Coins(10)], checkpoint = i == 2 })];
        _league = _game.Add(new LeagueController { leagueData = new LeagueData { leagueDivisions = [new() { leagueSteps = [.. steps[..4]] }, new() { leagueSteps = [.. steps[4..]] }] } });
        _game.Add(new LeagueManager());
        _game.RunFrames();
    }

    private static DateTime ThisMonth => new(DateTime.UtcNow.Year, DateTime.UtcNow.Month, 1);

    private static LocalDataManager Save => LocalDataManager.Instance!;

    /// <summary>
    /// Reads through the save at the moment of the call, because tests replace the whole
    /// LeagueSaveData object.
    /// </summary>
    private static int Wins => Save.LeagueSaveData.CurrentWins;

    public void Dispose()
    {
        // The game goes first, so that nothing in it can still ask a service whose database is
        // closed.
        _game.Dispose();
        _service.Dispose();
    }

    /// <summary>
    /// From 0 wins, the first loss has nothing to take. The second comes at checkpoint 2 and costs
    /// nothing, two wins lead to 4, and the last three losses give 3, 2 and again 2.
    /// </summary>
    [Fact]
    public void ALossCostsAStepButNeverACheckpointOrAShield()
    {
        List<int> wins = [];
        foreach (char result in "lwwlwwlll") Book(result == 'w');
        Assert.Equal([0, 1, 2, 2, 3, 4, 3, 2, 2], wins);

        Book(won: true);
        // While the protection runs, the loss leaves the 3 wins alone. Asking whether the shield
        // was used also clears the answer, hence true and then false from two calls in one tuple.
        Save.LeagueProtectionEnds = DateTime.UtcNow.AddDays(2);
        Book(won: false);
        Assert.Equal((3, true, false), (Wins, _league.GetWasShieldUsed(), _league.GetWasShieldUsed()));

        void Book(bool won)
        {
            _league.OnMatchCompleted(won);
            wins.Add(Wins);
        }
    }

    [Fact]
    public void AMatchThatWasLeftIsLostAndANewMonthBeginsAnew()
    {
        Save.LeagueSaveData = new LeagueSaveData { TimeStarted = ThisMonth, CurrentWins = 4 };
        LeagueManager.Instance!.Initialize();
        _game.RunUntil(static () => LeagueManager.Instance!.IsInitialized);
        TrackData? rival = null;
        Assert.True(_league.StartMatch(drive => rival = drive, static () => Assert.Fail("Nobody is there.")));
        // A second search is refused while the first is still waiting for its rival.
        Assert.False(_league.StartMatch(static _ => { }, static () => { }));
        _game.RunUntil(() => rival is not null);
        Assert.True(Save.HasUnfinishedLeagueMatch);

        // The match has a rival but no result, so the new controller books it as lost and 4 wins
        // become 3.
        StartAgain();
        Assert.Equal((3, 3), (Wins, LocalProfileProvider.GetExtended().BestLeagueWins));

        // A season from last month is closed at the start. The 4 wins go into the history as the
        // highest and as one finish in division 1, then the count returns to 0. The 40 coins are
        // four steps at 10, which fits steps 1 to 4 with step 0 already claimed.
        Save.LeagueSaveData = new LeagueSaveData { TimeStarted = ThisMonth.AddMonths(-1), CurrentWins = 4, RewardStepsClaimed = [0] };
        StartAgain();
        Assert.Equal((0, 40, 4, 1), (Wins, Save.Coins, Save.LeagueHistoryData.HighestWins, Save.LeagueHistoryData.RanksAchieved[1]));

        // The clock was set back, by a little and by a lot.
        foreach ((int months, int left) in (ReadOnlySpan<(int, int)>)[(1, 4), (3, 0)])
        {
            // A season that starts in the future is how a clock set back looks to the game. One
            // month ahead keeps the 4 wins; three months ahead begins a new season.
            Save.LeagueSaveData = new LeagueSaveData { TimeStarted = ThisMonth.AddMonths(months), CurrentWins = 4 };
            StartAgain();
            Assert.Equal(left, Wins);
        }

        // A machine whose battery is empty shows a time from before the game, until somebody tells it.
        DateTime protectedUntil = DateTime.UtcNow.AddDays(5);
        // The loop above ended with 0 wins, so the season is set up again before the clock is
        // moved to the year 2000.
        Save.LeagueSaveData = new LeagueSaveData { TimeStarted = ThisMonth, CurrentWins = 4 };
        Save.LeagueProtectionEnds = protectedUntil;
        DateTimeProvider.OverrideCurrentTime(new DateTime(2000, 1, 1));
        StartAgain();
        Assert.Equal((4, protectedUntil), (Wins, Save.LeagueProtectionEnds));
    }

    [Fact]
    public void EachMatchChangesTrophiesOnceAndStaysInTheHistory()
    {
        LeagueManager.Instance!.Initialize();
        _game.RunUntil(static () => LeagueManager.Instance!.IsInitialized);
        TrackData first = Meet();
        _league.OnMatchCompleted(won: true);
        // A total of 530 after a gain of 30 means that the match began at 500 trophies.
        Assert.Equal((530, 30), (Save.Trophies, LeagueManager.TrophiesFromLastMatch));

        // A step that an advert gives back is no match, and a game that ended in the middle of one has lost it to whoever was met.
        _league.OnMatchCompleted(won: true);
        // A loss takes no more than there is: from 10 trophies the total stops at 0 and the
        // history notes -10. The second restart shows that the loss is booked once.
        Save.Trophies = 10;
        TrackData second = Meet();
        StartAgain();
        StartAgain();
        Assert.Equal((0, 1, 1), (Save.Trophies, LeagueManager.GetLeagueWins(), LeagueManager.GetLeagueLosses()));
        // The history runs from the newest match to the oldest and has no entry for the win that
        // came without a rival.
        Assert.Equal(
            [(second.LevelId, second.Profile!.Name, false, -10), (first.LevelId, first.Profile!.Name, true, 30)],
            LeagueManager.MatchHistory.Select(static match => (match.ID, (string?)match.name, match.won, match.deltaTrophies)));
        // League matches leave the tally between friends untouched.
        Assert.Equal((0, 0), FriendListManager.GetTotalWinLossFriendAgainstFriends());

        TrackData Meet()
        {
            TrackData? rival = null;
            LeagueController.Instance!.StartMatch(drive => rival = drive, static () => Assert.Fail("Nobody is there."));
            _game.RunUntil(() => rival is not null);
            return rival!;
        }
    }

    [Fact]
    public void ThePlayerStandsAmongTheTenBestWithTheLevelsThatHeHolds()
    {
        LeaderboardData[] best = [];
        int[] levels = [85, 1, 2, 3, 4, 25, 6, 10, 27, 7, 8, 0];
        int held = 0;
        // The login has to be complete before drives are sent, since the board later looks for
        // them under this player.
        PlayfabLoginManager.Login(forceLogin: true, static () => { });
        _game.RunUntil(static () => PlayfabLoginManager.IsLoggedIn);
        foreach (int level in levels)
        {
            // The best drive of a level is fetched and sent straight back as the player's own,
            // which is enough to hold that level.
            FirebaseDb.GetRankedDrive("Rookie", level, 0, drive => FirebaseDb.SendRankedDrive(drive, "Rookie", level, 0, () => held++), static () => Assert.Fail("Nobody is there."));
        }

        _game.RunUntil(() => held == levels.Length);
        FirebaseDb.GetOrderedLeaderboard(found => best = found, static () => Assert.Fail("Nobody answers."));
        _game.RunUntil(() => best.Length > 0);
        Assert.Equal(Enumerable.Range(0, 10), best.Select(static entry => entry.rank));
        Assert.Equal(best.OrderByDescending(static entry => entry.trophies), best);
        // The trophies on this board count levels held, so twelve drives sent make 12.
        Assert.Equal(levels.Length, Assert.Single(best, static entry => entry.IsLocalPlayer).trophies);
    }

    [Fact]
    public void AMatchCountsUnlessNobodyIsFoundOrThePlayerTurnsBackBefore()
    {
        int found = 0, missing = 0;
        TrackData? rival = null;
        // The league manager isn't initialized yet, so the search begins but ends with nobody
        // found. The match counts as unfinished from the first moment, and the mark goes away once
        // the search has failed.
        Assert.True(Search());
        Assert.Equal((true, 0), (Save.HasUnfinishedLeagueMatch, missing));
        _game.RunUntil(() => missing == 1);
        Assert.False(Save.HasUnfinishedLeagueMatch);

        LeagueManager.Instance!.Initialize();
        _game.RunUntil(static () => LeagueManager.Instance!.IsInitialized);
        Search();
        _league.CancelSearch();
        Assert.False(Save.HasUnfinishedLeagueMatch);
        Search();
        _game.RunUntil(() => rival is not null);
        // These frames give the cancelled search time to answer late. If it did, found would be 2.
        _game.RunFrames(30);
        Assert.Equal(1, found);

        // Nobody gets another rival by leaving the screen.
        TrackData? first = rival;
        Search();
        _game.RunUntil(() => found == 2);
        // Once a rival has been shown, cancelling no longer takes the match back.
        _league.CancelSearch();
        Assert.Equal((first, true), (rival, Save.HasUnfinishedLeagueMatch));

        bool Search() => _league.StartMatch(drive => (rival, found) = (drive, found + 1), () => missing++);
    }

    [Fact]
    public void EventsOfferRivalsForEachThirdOfTheWay()
    {
        // Nine steps make thirds of three, so 0 wins belong to slot 0 and 8 wins to slot 2.
        EventRewardLadderData ladder = new() { ID = 1, lives = 3, rewards = [.. Enumerable.Range(0, 9).Select(static _ => new EventRewardStepData { Rewards = [Coins(1)] })] };
        EventDataManager events = _game.Add(new EventDataManager { EventData = new() { EventsInRotation = [ladder], EventBank = [ladder] } });
        events.ResetEvent();
        _game.RunUntil(() => events.IsInitialized);
        List<int> levels = [];
        for (int race = 0; race < 6; race++)
        {
            TrackData? rival = null;
            events.GetEventReplay(drive => rival = drive, static () => Assert.Fail("Nobody is there."));
            _game.RunUntil(() => rival is not null);
            // Six races are run, so at most five lie before the present one and all six levels
            // must differ.
            Assert.DoesNotContain(rival!.LevelId, levels.TakeLast(5));
            levels.Add(rival.LevelId);
        }

        Assert.Equal(0, events.GetFirebaseSlot());
        for (int i = 0; i < 8; i++) events.OnEventRaceWon();
        Assert.Equal(2, events.GetFirebaseSlot());
    }

    [Fact]
    public void TheDaysTournamentHasSevenRidersAndADriveForEachRound()
    {
        TournamentManager tournaments = _game.Add(new TournamentManager());
        // Fixed dates pin the calendar, so a changed rotation shows up here even if the
        // tournaments still work.
        tournaments.SetLevelIndexes(new DateTime(2024, 2, 13, 9, 0, 0));
        Assert.Equal((1, 2, 223), (tournaments.DefaultTournamentLevelIndex, tournaments.TommorrowsDefaultTournamentLevelIndex, tournaments.GetTournamentLevelId(1, 0)));
        tournaments.SetLevelIndexes(new DateTime(2024, 2, 2));
        Assert.Equal((2, 3, 231), (tournaments.DefaultTournamentLevelIndex, tournaments.TommorrowsDefaultTournamentLevelIndex, tournaments.GetTournamentLevelId(1, 0)));

        tournaments.Initialize();
        _game.RunUntil(() => tournaments.IsTournamentAvailable(0));

        // The service may know levels that this game doesn't have.
        LevelDataManager.Instance!.GetLevelData(tournaments.GetTournamentLevelId(1, 0)).IsMissing = true;
        // One missing level, that of round 0, is enough to close tournament 1.
        Assert.False(tournaments.IsTournamentAvailable(1));
        PlayerProfileSimple[] riders = [];
        tournaments.GetProfiles(found => riders = found, static () => Assert.Fail("Nobody is there."));
        _game.RunUntil(() => riders.Length > 0);
        Assert.Equal(7, riders.DistinctBy(static rider => rider.Name).Count());

        float[] times = new float[3];
        for (int round = 0; round < 3; round++)
        {
            // The callbacks run after the loop has moved on, and they share its counter. Without a
            // copy they would write to the wrong place, or past the end once round is 3.
            int place = round;
            tournaments.GetTournamentDrive(0, round, drive => times[place] = drive.Time, static () => Assert.Fail("Nobody is there."));
        }

        _game.RunUntil(() => Array.TrueForAll(times, static time => time > 0f));
        // The rounds get harder: the rival's time falls from one to the next.
        Assert.Equal(times.OrderDescending(), times);
        // Eighteen draws must bring exactly nine different slots, which independent random draws
        // would often miss.
        Assert.Equal(10, Enumerable.Range(0, 18).Select(_ => tournaments.GetRandomDriveSlot()).Distinct().Count() + 1);
    }

    /// <summary>The game has ended and begins anew.</summary>
    private void StartAgain()
    {
        // The ladder is taken before the old controller is destroyed. The save and the
        // LeagueManager stay, so the new controller finds what the last one left.
        LeagueData ladder = LeagueController.Instance!.leagueData;
        LeagueController.Instance.Object.DestroyNow();
        _game.Add(new LeagueController { leagueData = ladder });
        _game.RunFrames();
    }

    private static RewardData Coins(int amount) => new() { storeItemType = RewardData.Type.Currency, currency = Currency.Coins, amount = amount };
}
