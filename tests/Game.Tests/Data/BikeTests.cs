/*
 * Tests the garage end to end: prices, buying bikes, raising stats and stages, and what is kept in
 * the save. PlayersGame supplies a player who owns Motocross, a BikeDataManager and a save. The
 * tests change the data of Trial in memory, act through the manager and then read the save, the
 * preferences or the error list. Havoc plays the bike that has an enum value but no data, so it
 * must be refused or passed over.
 */
using Korvalo.Engine.Content;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Packing;
using static Korvalo.Game.Data.Garage.BikeUpgradeCosts;

namespace Korvalo.Game.Tests.Data;

public sealed class BikeTests : IDisposable
{
    private readonly PlayersGame _player = new("85", "300 301");

    private BikeDataManager Bikes => _player.Bikes;

    /// <summary>
    /// Has to be the very object that the manager works with, since the tests set prices and stats
    /// on it and expect purchases to follow them.
    /// </summary>
    private BikeDataSO Trial => Bikes.GetBikeDataForBike(Bike.Trial);

    public void Dispose() => _player.Dispose();

    [Fact]
    public void PricesGrowEvenlyAndAreRound()
    {
        // Twenty levels from 100 to 5000 in steps of equal ratio, 50^(1/19) or about 1.229, then
        // rounded to tens: level 1 is 122.9 and gives 120, level 2 is 151 and gives 150.
        int[] prices = [100, 120, 150, 190, 230, 280, 340, 420, 520, 640, 780, 960, 1180, 1450, 1790, 2190, 2700, 3310, 4070, 5000];
        Assert.Equal(prices, Enumerable.Range(0, 20).Select(static level => CalculateStatUpgradePrice(level, 100, 5000, 10)));
        // No ratio can be formed from a least price of 0, and 400 lies above the greatest price of
        // 300. In both cases the larger of the two bounds comes out.
        Assert.Equal([300, 400], new[] { 0, 400 }.Select(static least => CalculateStatUpgradePrice(5, least, 300, 10)));

        // Halves go to the even neighbour, so 45 gives 40 but 55 gives 60. 12345 becomes 12300
        // although the step is 10, because large prices take a coarser step.
        float[] rough = [0f, 45f, 55f, 87f, 7f, 999.5f, 12345f];
        Assert.Equal([0, 40, 60, 90, 10, 1000, 12300], rough.Select(static price => SnapPrice(price, 10)));
    }

    [Fact]
    public void ABikeRisesAStageOnceAllItsStatsAreThere()
    {
        // The single entry has to serve for all levels of all stats.
        Trial.UpgradeCosts.StatUpgrades = [new UpgradePrice(Currency.Coins, 10)];
        Trial.UpgradeCosts.StageUpgrades = [new BikeStageUpgrade { Price = new UpgradePrice(Currency.BikeParts, 3) }];
        // Exactly enough for 4 stats of 5 levels at 10 coins, so any wrongly charged or refused
        // purchase would show in the final balance.
        _player.Save.SetCurrency(200, Currency.Coins);
        _player.Save.SetCurrency(3, Currency.BikeParts);

        foreach (BikeStats stat in Enum.GetValues<BikeStats>())
        {
            // Fails on each pass, because the stat of this pass and those after it are still at 0.
            Assert.False(Bikes.TryBuyStageUpgrade(Bike.Trial));
            // Six tries give five levels, as stage 0 ends at level 5. For the first three stats
            // there are coins left at the sixth try, so it is the stage that stops it.
            Assert.Equal(5, Enumerable.Range(0, 6).Count(_ => Bikes.TryBuyStatUpgrade(Bike.Trial, stat)));
        }

        Assert.True(Bikes.TryBuyStageUpgrade(Bike.Trial));
        Assert.Equal((0, 0, 1), (_player.Save.Coins, _player.Save.Blueprints, Bikes.GetNewUpgradeLevelForBike(Bike.Trial).Stage));
        // The new stage leaves room for more levels, but all 200 coins are spent.
        Assert.False(Bikes.TryBuyStatUpgrade(Bike.Trial, BikeStats.Jump));

        // Stage 7 is cut down to the last one, 4, with its 20 levels per stat. The later request
        // for stage 2 must not lower anything, which the saved text proves.
        Bikes.UpgradeBikeToStage(Bike.Trial, 7);
        Assert.True(Bikes.IsBikeAtMaxLevel(Bike.Trial));
        Bikes.UpgradeBikeToStage(Bike.Trial, 2);
        string saved = JsonHelpers.Serialize(_player.Save.NewBikeUpgradeLevels[(int)Bike.Trial]);
        Assert.Equal("""{"Stage":4,"Acceleration":20,"Rotation":20,"TopSpeed":20,"Jump":20}""", saved);
    }

    [Fact]
    public void UpgradesOfTheOlderKindCountOn()
    {
        // The older save holds one level per bike, the newer one a level per stat. Bike 1 has just
        // the old kind and gets 12 for all four stats; bike 2 has both and keeps its higher Jump
        // of 15, while its stage rises to 2.
        _player.Save.BikeUpgradeLevels = new() { [1] = 12, [2] = 12 };
        _player.Save.NewBikeUpgradeLevels = new() { [2] = new BikeUpgradeLevel { Jump = 15 } };
        Bikes.LoadUpgradeData();
        Assert.Equal([12, 12, 12, 12], Bikes.GetNewUpgradeLevelForBike(Bike.Motocross).GetLevelsAsList());
        Assert.Equal((15, 2), (Bikes.GetNewUpgradeLevelForBike(Bike.Trial).Jump, Bikes.GetNewUpgradeLevelForBike(Bike.Trial).Stage));
    }

    [Theory]
    [InlineData(Bike.Trial, Currency.Coins, "Trial cannot be paid in Coins")]
    [InlineData(Bike.Trial, Currency.BikeParts, "Trial has no bike part price")]
    [InlineData(Bike.Motocross, Currency.None, "Bike already owned! Motocross")]
    [InlineData(Bike.Havoc, Currency.Coins, "no bike data for Havoc, cannot buy it")]
    public void ABikeThatCantBeBoughtCostsNothing(Bike bike, Currency currency, string reason)
    {
        (Trial.CurrencyUsedToUnlock, Trial.Price) = (Currency.Gems, 5);
        // More than the price of 5, so a refusal can't come from a lack of coins. Each case must
        // log exactly one error and leave both the coins and the one owned bike as they were.
        _player.Save.SetCurrency(100, Currency.Coins);
        Assert.False(Bikes.TryPurchaseBike(bike, currency, shouldEquip: false));
        Assert.Contains(reason, Assert.Single(_player.Game.Errors), StringComparison.Ordinal);
        Assert.Equal((100, 1), (_player.Save.Coins, Bikes.GetOwnedBikes().Count));
    }

    [Fact]
    public void ABoughtBikeCanBeRiddenAndBringsSponsors()
    {
        (Trial.CurrencyUsedToUnlock, Trial.Price) = (Currency.Gems, 5);
        _player.Save.SetCurrency(7, Currency.Gems);
        // Choosing a bike that isn't owned is ignored, so Motocross stays current until the
        // purchase below.
        Bikes.SetCurrentBike(Bike.Trial);
        Assert.Equal(Bike.Motocross, Bikes.CurrentBike);

        Assert.True(Bikes.TryPurchaseBike(Bike.Trial, Currency.Gems, shouldEquip: false));
        Bikes.SetCurrentBike(Bike.Trial);
        Assert.Equal((2, Bike.Trial, "e"), (_player.Save.Gems, Bikes.CurrentBike, Bikes.GetCurrenBikeGemRewardIdentifier()));
        Bikes.UpgradeBikeToStage(Bike.Trial, 3);
        Assert.Equal((8, 22), (Bikes.GetTotalSponsors(), Bikes.GetMaxTotalSponsors()));

        // The save is lost, but not the preferences.
        _player.Save.PlayerBikes = [(int)Bike.Motocross];
        // The current bike is read from the preferences but checked against the owned ones, and
        // Motocross steps in for a bike that is no longer owned.
        Assert.Equal(Bike.Motocross, Bikes.CurrentBike);
        PlayerPrefsHelper.CurrentBike = 40;
        // Tuple items are evaluated from left to right: reading CurrentBike first replaces the
        // unusable 40 in the preferences, so that the second item finds 1.
        Assert.Equal((Bike.Motocross, 1), (Bikes.CurrentBike, PlayerPrefsHelper.CurrentBike));
    }

    [Fact]
    public void ABikeThatNobodyCanRideIsNotGivenAndBringsNothing()
    {
        // Without data for Havoc the unlocking logs an error and leaves the save alone, even
        // though equipping was asked for.
        Bikes.UnlockBike(Bike.Havoc, shouldEquip: true);
        Assert.Equal([(int)Bike.Motocross], _player.Save.PlayerBikes);
        Assert.Single(_player.Game.Errors);

        // A save may come from a version of the game that has it.
        int sponsors = Bikes.GetTotalSponsors();
        // Written straight into the save, past UnlockBike. Havoc at full level must then add no
        // sponsors, not count as owned and log no second error.
        _player.Save.PlayerBikes = [(int)Bike.Motocross, (int)Bike.Havoc];
        Bikes.GetOrCreateUpgradeLevel(Bike.Havoc).SetAllToLevel(BikeUpgradeLevel.MAX_STAT_LEVEL);
        Bikes.GrantSkinsForReachedStages();
        Assert.Equal((sponsors, 1), (Bikes.GetTotalSponsors(), Bikes.GetOwnedBikes().Count));
        Assert.Single(_player.Game.Errors);
    }

    [Fact]
    public void ClearedProgressTakesUpgradesAndOpenLevelsAlong()
    {
        Bikes.UpgradeBikeToStage(Bike.Motocross, 2);
        LevelPackManager.UnlockAllLevels(LevelPackManager.LevelPack.Brasshaven);
        _player.Save.ClearData(true);
        // No reload comes between clearing and reading, so the manager must see the cleared save
        // by itself.
        Assert.Equal(0, Bikes.GetNewUpgradeLevelForBike(Bike.Motocross).Stage);
        Assert.True(LevelPackManager.IsLevelLocked(LevelPackManager.LevelPack.Brasshaven, 1));
    }

    [Theory]
    [InlineData(Bike.Motocross, Bike.Trial, Bike.Trial)]
    [InlineData(Bike.Trial, Bike.Motocross, Bike.Motocross)]
    [InlineData(Bike.Havoc, Bike.Trial, Bike.Trial)]
    public void TheGarageGoesRound(Bike from, Bike next, Bike previous)
    {
        // With two bikes in the ring both directions lead to the other one. From Havoc, which is
        // not in the ring, both lead to Trial.
        BikeDataStorageSO all = Bikes.BikeDataStorageSO;
        Assert.Equal((next, previous), (all.GetNextBikeInOrderFromId(from, isNext: true), all.GetNextBikeInOrderFromId(from, isNext: false)));
    }

    [Fact]
    public void StatsGrowWithLevelsAndAreShownWithTheBikesMass()
    {
        using var content = new TemporaryFolder();
        content.Write("templates/bike.json", """{ "children": [{ "name": "body", "RigidBody": { "mass": 300 } }] }""");
        Trial.BikePrefab = new AssetLink<Template>(new AssetStore(content.Path, ContentTypes.OfProgram), "templates/bike.json");
        (Trial.BaseStats, Trial.MaxStats) = ([1f, 1f, 1f, 1f], [2f, 2f, 2f, 1.5f]);
        BikeDataStorageSO all = Bikes.BikeDataStorageSO;

        int[] levels = [-1, 10, 20, 30];
        // Level 20 is the top, and levels outside 0 to 20 are clamped. Jump runs from 1 to 1.5, so
        // level 10 gives 1 + 0.5 * 10 / 20 = 1.25, and 30 gives the same as 20.
        Assert.Equal([1f, 1.25f, 1.5f, 1.5f], levels.Select(level => all.GetStatValueForLevel(Bike.Trial, BikeStats.Jump, level)));
        // Acceleration is converted for display, with a tolerance because 0.2917 is itself
        // rounded; a Jump of 1 is shown unchanged.
        Assert.Equal(0.2917f, all.ToDisplayStatValue(Bike.Trial, BikeStats.Acceleration, 1f), 0.0001f);
        Assert.Equal(1f, all.ToDisplayStatValue(Bike.Trial, BikeStats.Jump, 1f));
    }
}
