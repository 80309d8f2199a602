/*
 * Tests how the list of levels is built, refused when damaged, and walked by the rules for locks
 * and neighbours. PlayersGame.Describe turns a short text into such a list: each word is an id,
 * followed by b for a bonus level, m for missions or x for a level still to be made. Some tests
 * call LevelDataBuildResult.Build directly, others go through LevelDataManager, which has to
 * finish loading before it is asked for levels.
 */
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Shell;
using static Korvalo.Game.Data.Catalogue.LevelPackManager.LevelPack;

namespace Korvalo.Game.Tests.Data;

public sealed class CatalogueTests
{
    [Fact]
    public void LevelsWithMissionsComeAgainInASecondRound()
    {
        LevelDataBuildResult catalogue = LevelDataBuildResult.Build(PlayersGame.Describe("85 7m 9bm 4m 6b"));

        // The second round repeats the levels with missions under their id plus 1000000. 85 has
        // none and comes once.
        Assert.Equal([85, 7, 4, 1000007, 1000004], catalogue.NormalLevels.Select(static level => level.ID));
        // Runs parallel to NormalLevels, with null where no bonus level follows: 9 belongs to 7,
        // and 6 to 4. As 6 has no missions, the repeated 4 has no bonus level.
        Assert.Equal([null, 9, 6, 1000009, null], catalogue.BonusLevels.Select(static level => level?.ID));
        Assert.Equal(["L0", "L1", "L1", "L2", "L2", "4", "4B", "5"], catalogue.AllLevels.Select(static level => level.LevelCode));
        // Place 6 is the repeated bonus level 1000009, shown as 4B but reported under the code of
        // level 9, which it repeats.
        Assert.Equal("L1", catalogue.AllLevels[6].AnalyticsLevelCode);
    }

    /// <summary>
    /// A missing OrderNumber counts as 0. A bonus level takes the place of the main level before
    /// it, so one at the very start stands at -1.
    /// </summary>
    [Theory]
    [InlineData("not JSON", "The list of levels can't be read.")]
    [InlineData("[]", "The list of levels is empty.")]
    [InlineData("""[{"ID":3},{"ID":3,"OrderNumber":1}]""", "Two levels have the id 3.")]
    [InlineData("""[{"ID":3},{"ID":4,"OrderNumber":2}]""", "The level 4 has the order number 2, but stands at 1.")]
    [InlineData("""[{"ID":3,"IsBonusLevel":true}]""", "The level 3 has the order number 0, but stands at -1.")]
    public void ADamagedListLeavesTheGameWithoutLevelsAndSaysWhy(string list, string reason)
    {
        using var content = new TemporaryFolder();
        Directory.CreateDirectory(content.Find("Json"));
        File.WriteAllText(content.Find("Json/Levels.json"), list);
        using var game = new TestGame(content: content.Path);
        LevelDataManager levels = game.Add(new LevelDataManager());
        levels.StartLoading();
        while (!levels.IsLoaded) game.RunFrames();

        // The loop above ends because loading counts as finished even when the build fails; the
        // failure shows in the log.
        Assert.Contains(game.Errors, error => error.Contains("Build failed: " + reason, StringComparison.Ordinal));
        // Nothing of a damaged list is kept, not even its level 3: lookups give -1, or a level
        // whose ID is -1 instead of null.
        Assert.Equal((-1, -1, -1), (levels.GetFirstLevelID(), levels.GetLevelData(3).ID, levels.GetNextMainLevelIDfromID(3)));
        Assert.Contains("installing the game anew", PlayerNotices.Take(), StringComparison.Ordinal);

        // Emptied so that the reason found below must come from CheckAll and not from the loading
        // before.
        LogService.ClearAll();
        game.World.Assets.CheckAll();
        Assert.Contains(game.Errors, error => error.Contains(reason, StringComparison.Ordinal));
    }

    [Fact]
    public void ALevelWithoutMissionsOrOfNoListNeedsNoCare()
    {
        using var player = new PlayersGame("85 7", "300 301b");
        Assert.False(LevelDataBuildResult.Build("""[{"ID":3,"Missions":null}]""").AllLevels[0].Missions.HasMissions);
        Assert.Equal(LevelPackManager.LevelPack.Brasshaven, player.Levels.GetLevelData(301).Pack);
        Assert.Equal((false, true), (player.Levels.IsMainLevel(301), player.Levels.DoesLevelExist(301)));
        // An unknown id gives the first level, 85, and the log holds one error in all.
        Assert.Equal(85, player.Levels.GetLevelData(99).ID);
        Assert.Single(player.Game.Errors);
    }

    [Fact]
    public void LevelsThatAreStillToBeMadeStandInNobodysWay()
    {
        using var player = new PlayersGame("85 7x 8x 2 3b 4x 5bx", "300x 301 302x 303");
        LevelDataManager levels = player.Levels;
        // A pack opens with its first level that is made: 300 is missing, so 301 is open from the
        // start.
        Assert.Equal([85, 301], FindOpen());
        levels.SetStarsFromLevel(85, 1);
        levels.SetStarsFromLevel(301, 1);
        // A star on 85 opens 2, past the missing 7 and 8, and one on 301 opens 303, past 302.
        Assert.Equal([85, 2, 301, 303], FindOpen());

        Assert.Equal((2, 85, -1), (levels.GetNextMainLevelIDfromID(85), levels.GetPreviousMainLevelIndexFromIndex(2), levels.GetNextMainLevelIDfromID(2)));
        Assert.Equal((2, 303), (levels.GetNextMainLevelIDfromID(85, LevelSelectFilter.JumpLevels), levels.GetNextPackLevelIDFromID(Brasshaven, 301)));
        // Five levels are made, namely 85, 2, 3, 301 and 303: 15 stars at three each, and 5 gems.
        Assert.Equal((0, 15, 5), (levels.GetHighestOpenLevelNumber(), levels.GetTotalCountOfStars(), levels.GetTotalGemsInLevels()));

        IEnumerable<int> FindOpen() =>
            levels.Levels.Concat(LevelPackManager.GetLevelPackData(Brasshaven)).Where(static level => !level.IsLocked()).Select(static level => level.ID);
    }

    [Fact]
    public void TheGamesOwnLevelsCanBePlayedFromTheFirstStart()
    {
        using var game = new TestGame();
        LevelDataManager levels = game.Add(new LevelDataManager());
        levels.LoadImmediate();

        Assert.Empty(game.Errors);
        Assert.Equal(85, levels.GetFirstLevelID());
        Assert.False(levels.IsLevelLocked(85));
        // Levels still to be made may lack sensible times, but the check below holds them to a
        // theme and a name as well.
        Assert.All(levels.Levels, static level => Assert.True(level.IsMissing || level.TargetTimeFor3Stars < level.TargetTimeFor2Stars));
        Assert.All(levels.Levels, static level => Assert.True(level.Theme != Theme.None && level.LevelName.Length is > 0 and <= 20));
    }
}
