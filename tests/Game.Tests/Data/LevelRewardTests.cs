/*
 * Checks what a finished level pays: blueprints and coins for a finish, and gems that each bike
 * can earn once per level. The tests call the reward methods of LevelDataManager directly, or play
 * a short run through LevelController, and compare the save before and after. The four levels of
 * the fixture cover a main and a bonus level in both the main list and a pack, since these pay
 * differently.
 */
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Levels;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Tests.Data;

public sealed class LevelRewardTests : IDisposable
{
    private readonly PlayersGame _player = new("85m 7bm", "300 301b");

    public void Dispose() => _player.Dispose();

    /// <summary>
    /// The columns are level, stars before, stars now, blueprints and coins. A repeat with the same
    /// two stars still pays 180, a run with zero stars pays nothing, and the pack's levels pay 20
    /// blueprints where the main list pays 10.
    /// </summary>
    [Theory]
    [InlineData(85, 0, 3, 10, 600)]
    [InlineData(85, 1, 2, 10, 180)]
    [InlineData(85, 2, 2, 10, 180)]
    [InlineData(85, 2, 0, 0, 0)]
    [InlineData(7, 0, 1, 10, 180)]
    [InlineData(7, 3, 1, 10, 270)]
    [InlineData(300, 2, 3, 20, 600)]
    [InlineData(301, 1, 3, 20, 1440)]
    public void NewStarsPayMoreThanAnotherFinish(int level, int before, int stars, int parts, int coins)
    {
        _player.Levels.GiveStarProgressReward(level, before, stars);

        Assert.Equal((parts, coins), (_player.Save.Blueprints, _player.Save.Coins));
        LevelRewardBreakdown paid = _player.Levels.ConsumeLastLevelRewards();
        Assert.Equal((parts, coins, stars > 0), (paid.BlueprintsTotal, paid.GetTotalPaid(Currency.Coins), paid.HasAnything));
        // Consuming hands the breakdown over and leaves an empty one, so that the same rewards are
        // not shown twice.
        Assert.False(_player.Levels.LastLevelRewards.HasAnything);
    }

    /// <summary>
    /// Gems follow the bike's best result so far. Level 85 has one gem for three stars. Bonus level
    /// 7 has one per star, so finishes of 2, 1 and 3 stars earn 2, 0 and 1. Bonus level 301 in the
    /// pack has two per star.
    /// </summary>
    [Theory]
    [InlineData(85, "3 3", "1 0")]
    [InlineData(7, "1 2 3 3", "1 1 1 0")]
    [InlineData(7, "1 3", "1 2")]
    [InlineData(7, "2 1 3", "2 0 1")]
    [InlineData(7, "3 1 2", "3 0 0")]
    [InlineData(301, "2 3", "4 2")]
    public void EachBikeEarnsALevelsGemsOnce(int level, string finishes, string gems)
    {
        // Both bikes run the same finishes: the second would earn less if gems were remembered per
        // level alone.
        foreach (Bike bike in new[] { Bike.Motocross, Bike.Trial })
        {
            _player.Bikes.SetOverridedBike(bike);
            int all = _player.Levels.GetTotalGemsInLevel(level);
            int before = _player.Save.Gems;
            foreach ((int stars, int gain) in Read(finishes).Zip(Read(gems)))
            {
                int had = _player.Save.Gems;
                _player.Levels.GiveLevelRewardToPlayer(level, _player.Levels.GetIsBonusLevel(level), stars);
                Assert.Equal(gain, _player.Save.Gems - had);
            }

            Assert.Equal(all - (_player.Save.Gems - before), _player.Levels.GetGemRewardLeftInLevelWithCurrentBike(level));
        }
    }

    [Theory]
    [InlineData(1, 0, 0)]
    [InlineData(2, 1, 3)]
    public void MissionsLeftUndoneCostGemsAndStars(int flips, int gems, int stars)
    {
        // Missions count in the second round, so the run uses its id for level 85.
        const int secondRound = LevelDataManager.SecondRoundLevelIndexOffset + 85;
        LevelController run = _player.Game.Add(new LevelController());
        _player.Game.Add(new LevelMetaData { Missions = new LevelMetaData.SecondRoundLevelMissions { FrontFlips = 2, ThreeStarTime = 40f, TwoStarTime = 50f } });
        run.SetLevelID(secondRound);
        run.StartTheGame();
        for (int i = 1; i <= flips; i++) run.SetFlip(isBackflip: false, i);
        // No frame runs between start and goal, so the time limits are met and only the flips
        // decide: one of two gives no stars, both give three.
        run.SetGoalReached(wasFinishedByDebug: false);
        Assert.Equal((gems, stars), (_player.Save.Gems, _player.Levels.GetStarsFromLevel(secondRound)));
    }

    [Fact]
    public void ABikesGemsAreCountedInBothRounds()
    {
        PlayerPrefsHelper.HasSecondRoundAccess = true;
        _player.Levels.GiveLevelRewardToPlayer(85, isBonus: false, 3);
        _player.Levels.GiveLevelRewardToPlayer(7, isBonus: true, 2);
        _player.Levels.GiveLevelRewardToPlayer(1000007, isBonus: true, 3);
        // The three finishes earn 1, 2 and 3 gems, all with the bike in use.
        Assert.Equal((6, 0), (Count("w"), Count("e")));
        // Level 85 holds one gem and level 7 three. Both rounds together make 8, and the pack's
        // levels are not counted.
        Assert.Equal(8, _player.Levels.GetTotalGemsInLevels());

        int Count(string bike) => _player.Levels.GetTotalCollectedGemsWithBikeIdentifier(bike);
    }

    private static IEnumerable<int> Read(string numbers) => numbers.Split(' ').Select(int.Parse);
}
