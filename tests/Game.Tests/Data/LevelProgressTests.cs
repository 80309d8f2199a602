/*
 * Follows a player's way through the main list, a second pack and the second round, using the
 * small level lists that PlayersGame writes. Stars set through LevelDataManager move the unlock
 * progress, and the tests then read locks, neighbours, best times and perfection back from it. Ids
 * say nothing about order: a level's place comes from its position in the list, and a bonus level
 * shares the order number of the main level before it. Second round ids are the first round's plus
 * 1,000,000.
 */
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Challenges;
using Korvalo.Game.Data.Saving;
using static Korvalo.Game.Data.Catalogue.LevelPackManager.LevelPack;

namespace Korvalo.Game.Tests.Data;

public sealed class LevelProgressTests : IDisposable
{
    /// <summary>
    /// Order numbers count main levels only: 85 is 0, 2 is 1, 4 is 2 and 6 is 3, while the bonus
    /// levels 7, 3 and 5 take 0, 1 and 2. In the pack, 300, 302 and 304 are 0, 1 and 2.
    /// </summary>
    private readonly PlayersGame _player = new("85 7b 2 3b 4 5b 6 8 9 10 11 12 13 14", "300 301b 302 303b 304");

    private LevelDataManager Levels => _player.Levels;

    public void Dispose() => _player.Dispose();

    [Fact]
    public void EachLevelOpensTheNextOneAndItsBonusLevel()
    {
        Assert.Equal([85], FindOpen());
        Levels.SetStarsFromLevel(2, 1);
        // Finishing 2 (order 1) opens 4 (order 2) and its own bonus level 3, and everything
        // earlier opens with them. Bonus level 5 stays shut until 4 is finished.
        Assert.Equal([85, 7, 2, 3, 4], FindOpen());
        // Neither call moves the way on: zero stars are no finish, and 3 is a bonus level, which
        // opens nothing after it.
        Levels.SetStarsFromLevel(4, 0);
        Levels.SetStarsFromLevel(3, 3);
        Assert.Equal([85, 7, 2, 3, 4], FindOpen());

        Levels.ResetHighestUnlockedLevels();
        // The reset takes the way back to order 1, which shuts 3 and 4, yet the stars stay: 1 on
        // level 2 and 3 on bonus level 3 make the two finished levels and four stars below.
        Assert.Equal([85, 7, 2], FindOpen());
        Assert.Equal(1, Levels.GetHighestOpenOrderNumber());
        Assert.Equal((2, 4), (Levels.GetAmountOfLevelsCompleted(), Levels.GetTotalCountOfCollectedStars()));
        Assert.Equal(1, Levels.GetTotalCountOfBonusLevelsWith3Stars());
    }

    [Fact]
    public void WhatWasSkippedStaysOpenAfterEarlierSkipsAndInTheNextRun()
    {
        Levels.SkipLevelWithID(9);
        Levels.SkipLevelWithID(2);
        // Skipping 9 (order 5) has opened 10. The later skip of 2 and the finish of 85 lie further
        // back and must not lower that progress.
        Levels.CompleteLevetAt(0);
        Assert.False(Levels.IsLevelLocked(10));

        Levels.Object.DestroyNow();
        // A second manager in the same game stands in for the next run and has to find what the
        // first one left behind.
        LevelDataManager next = _player.Game.Add(new LevelDataManager());
        next.LoadImmediate();
        // The number is the order of the last level passed, one below the furthest open one: 5 for
        // level 9, so 10 is open and 11 is not.
        Assert.Equal((5, false, true), (next.GetHighestOpenLevelNumber(), next.IsLevelLocked(10), next.IsLevelLocked(11)));

        // A skip in the pack opens 302 there and leaves the main list's number at 5.
        next.SkipLevelWithID(300);
        Assert.Equal((5, false), (next.GetHighestOpenLevelNumber(), next.IsLevelLocked(302)));
    }

    [Fact]
    public void PacksOpenOnTheirOwnAndRememberTheNextLevel()
    {
        LevelData[] pack = LevelPackManager.GetLevelPackData(Brasshaven);
        Assert.Equal([300], FindOpen(pack));
        Levels.SetStarsFromLevel(302, 2);
        Assert.Equal([300, 301, 302, 303, 304], FindOpen(pack));
        // Finishing 302 also stores the level that follows it, 304, as the pack's last opened one.
        Assert.Equal(304, PlayerPrefsHelper.GetLastPackLevelOpened(Brasshaven));
        Assert.Equal([85], FindOpen());
        // Progress is kept per pack as the furthest open order number: 0 for the main list, 2 for
        // Brasshaven.
        Assert.Equal([0, 2], _player.Save.LevelPackUnlockProgress);

        // With the stored progress emptied, the refresh has to cope with the missing entries and
        // find the open levels again.
        _player.Save.LevelPackUnlockProgress = [];
        LevelPackManager.RefreshUnlockedLevels();
        Assert.False(LevelPackManager.IsLevelLocked(Brasshaven, 2));
    }

    [Fact]
    public void TheSecondRoundOpensWithTheLastLevelThatItTakes()
    {
        // Slots 400 to 547 each hold one star, which makes 148 finished levels. Level 85 is the
        // 149th, its better replay adds none, and level 2 is the 150th and opens the round.
        _player.Save.LevelStars = [.. Enumerable.Repeat(0, 400), .. Enumerable.Repeat(1, 148)];
        Levels.SetStarsFromLevel(85, 1);
        Levels.SetStarsFromLevel(85, 3);
        Assert.False(PlayerPrefsHelper.HasSecondRoundAccess);
        Levels.SetStarsFromLevel(2, 1);
        Assert.True(PlayerPrefsHelper.HasSecondRoundAccess);
    }

    [Fact]
    public void AGameWithFewLevelsOpensTheSecondRoundWithItsLastOne()
    {
        // The files of 2 and 4 are missing, so only 85, 7 and 3 can be finished. The round must
        // open once these three are done, although the list names five levels.
        using var small = new PlayersGame("85m 7 3m 2x 4x");
        small.Levels.SetStarsFromLevel(85, 3);
        small.Levels.SetStarsFromLevel(3, 1);
        Assert.False(PlayerPrefsHelper.HasSecondRoundAccess);
        small.Levels.SetStarsFromLevel(7, 1);
        small.Levels.SetStarsFromLevel(3, 2);
        Assert.True(PlayerPrefsHelper.HasSecondRoundAccess);
        Assert.False(small.Levels.IsLevelLocked(1000085));

        // Rewards behind levels that are still to be made wait for them.
        small.Levels.SetStarsFromLevel(1000085, 1);
        // The numbers run on through both rounds: 0 to 4 are the five listed levels and 5 is
        // 1000085. So 2 (level 3) and 5 are passed, 3 and 4 have no file yet, and 6 is unplayed.
        Assert.Equal([true, false, false, true, false], new[] { 2, 3, 4, 5, 6 }.Select(small.Levels.IsPassed));
        // Level 7 has no missions, so the way in the second round leads from 1000085 straight to
        // 1000003.
        Assert.False(small.Levels.IsLevelLocked(1000003));
    }

    [Fact]
    public void BestTimesBelongToTheirRound()
    {
        Assert.Equal(-1f, Levels.GetLevelData(85).GetPersonalBest());
        Levels.SetNewBestLevelTime(85, 31.5f);
        // Without a time, GetBestLevelTime gives 999999 where GetPersonalBest gives -1. The first
        // round's time must not show under 1000085.
        Assert.Equal([31.5f, 999999f, 999999f], new[] { 85, 84, 1000085 }.Select(Levels.GetBestLevelTime));
        Levels.SetNewBestLevelTime(1000085, 0.5f);
        // The 0.5 is not kept for 1000085, and it must not replace the slower 31.5 of level 85
        // either.
        Assert.Equal((31.5f, 999999f), (Levels.GetLevelData(85).GetPersonalBest(), Levels.GetBestLevelTime(1000085)));
    }

    /// <summary>
    /// The columns are start, filter, next and previous, with -1 for none. Without a filter the
    /// steps go between main levels, so bonus level 3 leads back to 85. LevelStars stops at levels
    /// below three stars and LevelCompletion at unfinished ones: from 85 both pass the full 7 and 2
    /// and reach 3. JumpLevels goes to the two ends of the open way, 85 and 6.
    /// </summary>
    [Theory]
    [InlineData(85, LevelSelectFilter.NoFilter, 2, -1)]
    [InlineData(3, LevelSelectFilter.NoFilter, 4, 85)]
    [InlineData(14, LevelSelectFilter.NoFilter, -1, 13)]
    [InlineData(85, LevelSelectFilter.LevelStars, 3, -1)]
    [InlineData(4, LevelSelectFilter.LevelStars, 5, 3)]
    [InlineData(3, LevelSelectFilter.LevelStars, 4, 85)]
    [InlineData(85, LevelSelectFilter.LevelCompletion, 3, -1)]
    [InlineData(6, LevelSelectFilter.LevelCompletion, -1, 5)]
    [InlineData(85, LevelSelectFilter.JumpLevels, 6, 85)]
    [InlineData(302, LevelSelectFilter.NoFilter, -1, 300)]
    public void FiltersLeadToWhatIsOpenAndLeftToDo(int from, LevelSelectFilter filter, int next, int previous)
    {
        // Stars: 85 has two, 7b and 2 all; 3b none; 4 has one; 5b none. The way is open up to 6.
        foreach ((int level, int stars) in new[] { (85, 2), (7, 3), (2, 3), (4, 1) }) Levels.SetStarsFromLevel(level, stars);

        (int, int) found = from >= 300
            ? (Levels.GetNextPackLevelIDFromID(Brasshaven, from, filter), Levels.GetPreviousPackLevelIDFromID(Brasshaven, from, filter))
            : (Levels.GetNextMainLevelIDfromID(from, filter), Levels.GetPreviousMainLevelIndexFromIndex(from, filter));
        Assert.Equal((next, previous), found);
    }

    [Fact]
    public void ALevelIsPerfectOnceItsStarsAndChallengesAreDoneInTheirOrder()
    {
        Levels.LevelChallengeData.Levels.Add(new LevelChallengeData.LevelChallenges
        {
            LevelId = 85,
            Challenges =
            [
                new() { ChallengeId = "9" },
                new() { ChallengeId = "3_12", MetaDatas = [new SpecificBikeChallengeMetaData { Bike = Bike.Trial }] },
            ],
        });
        LevelData level = Levels.GetLevelData(85);
        // An id can join several types with an underscore, and they come back in the order of its
        // parts.
        Assert.Equal([LevelChallengeType.SpecificBike, LevelChallengeType.FuelHunt], level.GetChallengeAtIndex(1));
        // The bike comes from the challenge's metadata. Index 2 is past the end and gives
        // Bike.Null.
        Assert.Equal((Bike.Trial, Bike.Null), (level.GetChallengeBike(1), level.GetChallengeBike(2)));
        Assert.Equal("+1,000 <sprite name=Coin>", level.GetChallengeRewardText(0));
        Assert.Equal((true, true), (level.IsChallengeLocked(0), level.IsChallengeLocked(1)));

        Levels.SetStarsFromLevel(85, 3);
        _player.Save.LevelChallengesCompleted = new() { [85] = ["9"] };
        _player.Save.LevelChallengeRewardsUnClaimed = new() { [85] = ["9"] };
        // Three stars and the finished first challenge unlock both, but the level is not perfect
        // while 3_12 is undone.
        Assert.Equal((false, false, false), (level.IsChallengeLocked(0), level.IsChallengeLocked(1), level.IsLevelPerfected()));
        Assert.Equal((true, false), (level.HasChallengeRewardToClaim(0), level.HasChallengeRewardToClaim(1)));

        _player.Save.LevelChallengesCompleted[85].Add("3_12");
        // Perfection depends on stars and finished challenges only: the reward of the first one is
        // still unclaimed here.
        Assert.True(level.IsLevelPerfected());
        Assert.Empty(_player.Game.Errors);
    }

    private static IEnumerable<int> FindOpen(LevelData[] levels) =>
        levels.Where(static level => !level.IsLocked()).Select(static level => level.ID);

    private IEnumerable<int> FindOpen() => FindOpen(Levels.Levels);
}
