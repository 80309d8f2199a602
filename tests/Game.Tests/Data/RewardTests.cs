/*
 * Covers rewards from the single payout to the systems that hand them out: sponsors, league steps,
 * weekly events and unlocks along the levels. Each test builds its own small tables, triggers
 * claims and compares the coins in the save, often claiming twice to show that the second claim
 * pays nothing. The constructor sets up GameData and the item tables on top of PlayersGame,
 * because rewards look up items, bikes and sponsor data through these managers.
 */
using Korvalo.Common.Players;
using Korvalo.Engine.Content;
using Korvalo.Forge.Economy;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.Accounts;
using Korvalo.Game.Online.Events;
using Korvalo.Game.Online.League;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Tests.Data;

public sealed class RewardTests : IDisposable
{
    /// <summary>
    /// Ids equal positions and order numbers in this list, so a level can be named by any of the
    /// three.
    /// </summary>
    private readonly PlayersGame _player = new("0 1 2 3 4 5 6 7 8 9 10");
    private readonly GameData _data;

    public RewardTests()
    {
        _data = _player.Game.Add(new GameData());
        // Entry 0 is a blank item, and entry 1 is the only rare hat. Once it is owned, a random
        // rare reward has nothing new to give.
        var hats = new List<SingleItemData> { new(), new() { ItemId = 1, ItemRarity = ItemRarity.Rare, ItemPrice = [0, 8000] } };
        _player.Game.Add(new ItemDataManager { ItemDataAllSO = new ItemDataAllSO { AllHeadItems = hats, AllBikeSkins = [new(), new()] } });
    }

    private LocalDataManager Save => _player.Save;

    public void Dispose() => _player.Dispose();

    [Fact]
    public void WhoOwnsARewardGetsItsWorthWithinLimits()
    {
        _player.Bikes.GetBikeDataForBike(Bike.Trial).Price = 9000;
        _player.Bikes.GetBikeDataForBike(Bike.Trial).CurrencyUsedToUnlock = Currency.Coins;
        RewardData[] rewards =
        [
            new() { storeItemType = RewardData.Type.Bike, bike = Bike.Trial },
            new() { storeItemType = RewardData.Type.BikeItem, id = 1, bike = Bike.Trial, amount = 4000 },
            new() { storeItemType = RewardData.Type.Character, id = 1 },
            new() { storeItemType = RewardData.Type.RandomItem, rarity = ItemRarity.Rare },
            new() { storeItemType = RewardData.Type.Currency, currency = Currency.Coins, amount = 10, amountMax = 11 },
        ];
        // The first round hands over the bike, the skin and the hat, so no coins. The random
        // reward finds its one rare hat already owned and pays the replacement. For the currency,
        // amountMax is exclusive, so it is 10 times 1.25, and 12.5 is paid as 12.
        Assert.Equal([0, 0, 0, 5000, 12], rewards.Select(Give));
        // Now all is owned. The bike at 9000 and the hat at 8000 are capped at 5000, while the
        // skin pays its own 4000. The multiplier does not touch replacements.
        Assert.Equal([5000, 4000, 5000, 5000, 12], rewards.Select(Give));
        Assert.True(_player.Bikes.IsBikeOpen(Bike.Trial));

        int Give(RewardData reward)
        {
            int before = Save.Coins;
            reward.GiveReward(equip: false, showRewardEffect: false, giveReplacementReward: true, multiplier: 1.25f);
            return Save.Coins - before;
        }
    }

    [Fact]
    public void SponsorsRaiseEarningsAndBringAJackpotInTime()
    {
        _data.SponsorTrackSO = new SponsorTrackSO
        {
            milestones = [new() { SponsorsRequired = 1, Value = 50 }, new() { SponsorsRequired = 2, Value = 50 }],
            forcedCoinJackpotFirstLevel = 3,
            forcedCoinJackpotLastLevel = 3,
            baseJackpotChancePercent = 0,
            maxJackpotChancePercent = 0,
        };
        // One 50 percent milestone applies: 100 becomes 150, and 4.5 coins are cut to 4. Gems are
        // not raised.
        Assert.Equal((150, 4, 7), (SponsorTrack.GetBoostedAmount(100, Currency.Coins), SponsorTrack.GetBoostedAmount(3, Currency.Coins), SponsorTrack.GetBoostedAmount(7, Currency.Gems)));

        List<int> earned = [];
        for (int level = 0; level < 5; level++)
        {
            // Levels have to be counted before their payment, since the forced jackpot goes by
            // this count. With the chance at zero, only the third level can hit, and it pays five
            // times the raised 150.
            SponsorTrack.CountLevelReward();
            earned.Add(Save.GiveEarnedCurrency(100, Currency.Coins, allowJackpot: true).Amount);
        }

        Assert.Equal([150, 150, 750, 150, 150], earned);

        _data.SponsorTrackSO.baseJackpotChancePercent = _data.SponsorTrackSO.maxJackpotChancePercent = 1;
        int longest = 0, misses = 0;
        for (int i = 0; i < 2000; i++) longest = Math.Max(longest, misses = SponsorTrack.RollJackpot(Currency.BikeParts) ? 0 : misses + 1);
        // A jackpot comes after 24 misses at the latest. At one percent, 2000 rolls are all but
        // certain to reach that limit, so the longest streak is exactly 24.
        Assert.Equal(24, longest);
    }

    [Theory]
    [InlineData(Currency.Coins, "150 Coins!")]
    [InlineData(Currency.BikeParts, "100 Bike Parts!")]
    [InlineData(Currency.Gems, "100 Gems!")]
    public void PrizesAreCalledWhatTheyPay(Currency currency, string name)
    {
        _data.SponsorTrackSO = new SponsorTrackSO { milestones = [.. new[] { SponsorBuff.CoinGain, SponsorBuff.BlueprintGain }.Select(static buff => new SponsorMilestone { SponsorsRequired = 1, Buff = buff, Value = 50 })] };
        var prize = new RewardData { storeItemType = RewardData.Type.Currency, currency = currency, amount = 100 };
        Assert.Equal(name, prize.GetRewardName());
        prize.GiveReward(equip: false, showRewardEffect: false, giveReplacementReward: true, prize.GetSponsorMultiplier());
        // The save starts empty, so its balance is what was paid and must match the promised name.
        // Only coins are raised here, even with a BlueprintGain milestone in the table.
        Assert.Equal(name, $"{Save.GetCurrencyAmount(currency)} {Helpers.GetCurrencyDisplayName(currency)}!");
    }

    [Fact]
    public void AStepOfTheLeaguePaysOnce()
    {
        LeagueStep[] steps = [.. Enumerable.Range(0, 5).Select(static i => new LeagueStep { Rewards = [Coins(100 + i)], checkpoint = i is 1 or 3 })];
        var league = new LeagueData { leagueDivisions = [new() { leagueSteps = [.. steps[..2]] }, new() { leagueSteps = [.. steps[2..]] }] };
        _player.Game.Add(new LeagueController { leagueData = league });
        Save.LeagueSaveData = new LeagueSaveData { CurrentWins = 3 };
        for (int i = 0; i < 2; i++)
        {
            // With three wins, steps 0 to 3 can be claimed and step 4 cannot. The second pass over
            // the steps must add nothing.
            for (int step = 0; step < 5; step++) league.ClaimReward(step);
        }

        Assert.Equal(100 + 101 + 102 + 103, Save.Coins);
        // Steps 0 and 1 form the first division and 2 to 4 the second. Step 5 is past the end and
        // stays in the last division.
        Assert.Equal([0, 0, 1, 1, 1, 1], Enumerable.Range(0, 6).Select(league.GetDivisionIndex));
        // Steps 1 and 3 are checkpoints, but at three wins only step 3 shows its text.
        Assert.Equal([false, false, false, true, false], steps.Select(static (step, i) => step.GetIsCheckpointTextEnabled(i)));
    }

    [Fact]
    public void ANewWeekPaysWhatWaitsAndNoClockPaysTwice()
    {
        EventRewardLadderData first = MakeEvent(1), second = MakeEvent(2);
        EventDataManager events = _player.Game.Add(new EventDataManager { EventData = new() { EventsInRotation = [first, second], EventBank = [first, second] } });
        events.ResetEvent();
        int week = Save.EventProgressData.FridaysSince;
        for (int i = 0; i < 3; i++) events.OnEventRaceWon();
        first.rewards[0].OnRewardClaimed(0, 1f);
        first.rewards[0].OnRewardClaimed(0, 1f);
        // Step 3 needs a fourth win, as event step i is reached with i + 1 wins. Together with the
        // repeated claim of step 0, this leaves just 100 coins.
        first.rewards[3].OnRewardClaimed(3, 1f);
        Assert.Equal(100, Save.Coins);

        events.OnEventRaceLost();
        events.OnEventRaceLost();
        // The checkpoint at step 1 holds the wins at 2 through both losses, while the highest
        // count stays 3. The two lives are used up, so the event is closed.
        Assert.Equal((2, 3, false), (Save.EventProgressData.CurrentWins, Save.EventProgressData.HighestWins, events.CanPlayEvent()));

        events.CheatNewEvent(addDays: true);
        // The new week pays the steps that were reached but not claimed, 1 and 2, judged by the
        // highest wins and not the current ones. Then the count starts again at zero.
        Assert.Equal((100 + 101 + 102, week + 1, 0), (Save.Coins, Save.EventProgressData.FridaysSince, Save.EventProgressData.HighestWins));
        events.CheatNewEvent(addDays: false);
        events.CheatNewEvent(addDays: true);
        // Asking for new events again, without and then with added days, ends in the same week and
        // pays nothing more.
        Assert.Equal((100 + 101 + 102, week + 1), (Save.Coins, Save.EventProgressData.FridaysSince));
        Assert.InRange(events.GetTimeLeftTillNextEvent(), TimeSpan.Zero, TimeSpan.FromDays(7));

        static EventRewardLadderData MakeEvent(int id) => new()
        {
            ID = id,
            lives = 2,
            rewards = [.. Enumerable.Range(0, 5).Select(static i => new EventRewardStepData { Rewards = [Coins(100 + i)], IsCheckpoint = i == 1 })],
        };
    }

    /// <summary>
    /// Weeks turn on Friday at 03:00 UTC. A minute before the first turn gives -1, so the count
    /// rounds down and not towards zero. The last two rows sit on either side of the turn 700 days
    /// later, which is 100 weeks.
    /// </summary>
    [Theory]
    [InlineData("2025-01-24T02:59:00Z", -1)]
    [InlineData("2025-01-24T03:00:00Z", 0)]
    [InlineData("2025-02-01T01:00:00Z", 1)]
    [InlineData("2026-12-25T02:59:00Z", 99)]
    [InlineData("2026-12-25T03:00:00Z", 100)]
    public void WeeksTurnOnFridays(string date, int week) =>
        Assert.Equal(week, new EventRewardLadderRotation().GetFridaysSinceFirstFriday(0, DateTime.Parse(date, null, System.Globalization.DateTimeStyles.AdjustToUniversal)));

    [Fact]
    public void RewardsOnTheWayAreClaimedOnce()
    {
        var unlocks = new LevelProgressUnlocksSO
        {
            LevelProgressUnlocks = [.. Enumerable.Range(1, 3).Select(static id => new LevelProgressUnlock { RewardID = id, UnlocksAfterLevel = id * 2, Reward = Coins(id) })],
        };
        // This makes the highest number 4, so the rewards behind levels 2 and 4 are due and the
        // one behind 6 is not.
        LevelDataManager.Instance!.CompleteLevetAt(4);
        int open = LevelDataManager.Instance!.GetHighestOpenLevelNumber();
        LevelProgressUnlock waiting = unlocks.GetAndClaimUnlockedRewardIfExists()!;
        unlocks.ClaimReward(waiting);
        unlocks.ClaimReward(waiting);
        // Tuple items are evaluated from left to right, so the coins are read before the second
        // call moves on to reward 2.
        Assert.Equal((1, 2), (Save.Coins, unlocks.GetAndClaimUnlockedRewardIfExists()?.RewardID));
        Assert.True(unlocks.GetNextReward()!.UnlocksAfterLevel > open);
    }

    [Fact]
    public void OtherProgressHasItsOwnWayAheadWithAllItsRewards()
    {
        LevelProgressUnlocksSO unlocks = _data.LevelProgressUnlocks = new()
        {
            LevelProgressUnlocks = [.. Enumerable.Range(1, 3).Select(static id => new LevelProgressUnlock { RewardID = id, UnlocksAfterLevel = id * 2, Reward = Coins(id) })],
        };
        // All three rewards lie within reach now. They are settled without a payment, so that the
        // restore below starts from a list with nothing waiting.
        _player.Levels.CompleteLevetAt(9);
        unlocks.ClaimAllRewardsThatAreUnClaimed(claim: false);

        // Level 9 is beyond the progress restored below, so it cannot stay selected even with
        // keepSelection.
        PlayerPrefsHelper.LastLevelOpened = 9;

        Save.LevelStars = [3, 3, 3, 3, 3];
        PlayfabManager.RefreshAfterPlayfabRestore(openMenu: false, keepSelection: true);
        // Stars on levels 0 to 4 give number 4 and open level 5, which becomes the selected one.
        // The rewards behind 2 and 4 are not offered again.
        Assert.Equal((4, 5, null), (_player.Levels.GetHighestOpenLevelNumber(), PlayerPrefsHelper.LastLevelOpened, unlocks.GetAndClaimUnlockedRewardIfExists()));
        _player.Levels.SetStarsFromLevel(6, 1);
        // Reward 3 was settled under the old progress, but it lies ahead of the restored one, so
        // finishing level 6 has to offer it again.
        Assert.Equal(3, unlocks.GetAndClaimUnlockedRewardIfExists()?.RewardID);
    }

    /// <summary>
    /// Runs over the tables of the content itself, not over ones built here, so a faulty entry in
    /// the data fails this test.
    /// </summary>
    [Fact]
    public void AllTablesGiveWhatThereIs() => Assert.Empty(new RewardFit(new AssetStore()).FindMistakes());

    private static RewardData Coins(int amount) => new() { storeItemType = RewardData.Type.Currency, currency = Currency.Coins, amount = amount };
}
