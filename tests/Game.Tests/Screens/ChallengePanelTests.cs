/*
 * Plays through the challenge panels of the level info screen in a running game: locked, picked,
 * ridden, won and paid out. The constructor gives level 85 two challenges, once in the level data
 * that the menu reads and once in the scene that is ridden. A test first writes progress into the
 * save and then calls Open, which walks the menu back to the level screen so that the panels show
 * the new state. Info and Panels look the screen up again on access, because it doesn't outlive a
 * change of scene.
 */
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Challenges;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Challenges;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Levels;
using Korvalo.Game.Online.Adverts;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.InGame;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Screens.Menus.Levels;
using Korvalo.Game.Screens.Rewards;
using Korvalo.Game.Shell;
using Korvalo.Game.Tests.Flow;
using Korvalo.Game.Tests.Online;

namespace Korvalo.Game.Tests.Screens;

public sealed class ChallengePanelTests : IDisposable
{
    private const int Level = 85;

    private readonly RunningGame _running = new();

    public ChallengePanelTests()
    {
        // The ids "0" and "3" are what the save records as completed or unclaimed. Their order
        // must match the sets in the scene below: index 0 is low gravity, index 1 needs the Monkey
        // bike.
        LevelDataManager.Instance!.LevelChallengeData.Levels =
        [
            new LevelChallengeData.LevelChallenges
            {
                LevelId = Level,
                Challenges =
                [
                    new LevelChallengeData.ChallengeEntry { ChallengeId = "0" },
                    new LevelChallengeData.ChallengeEntry { ChallengeId = "3", MetaDatas = [new SpecificBikeChallengeMetaData { Bike = Bike.Monkey }] },
                ],
            },
        ];
        _running.Levels["85"] = static () =>
        {
            SceneObject level = RunningGame.MakeLevel();
            level.Get<LevelMetaData>()!.LevelChallengeSets =
            [
                new LevelMetaData.LevelChallengeSet { Challenges = [new LowGravityChallenge()] },
                new LevelMetaData.LevelChallengeSet { Challenges = [new SpecificBikeChallenge { Bike = Bike.Monkey }] },
            ];
            return level;
        };
        PlayerPrefsHelper.HasSeenChallengesUnlockedPopUp = true;

        // Rewards on the way would call the player to the map.
        GameData.Instance!.LevelProgressUnlocks = new();
    }

    private static MainMenuUI Menu => MainMenuUI.Instance!;

    private static LocalDataManager Save => LocalDataManager.Instance!;

    private LevelInfoUI Info => _running.Game.World.Scenes.Get<LevelInfoUI>()!;

    private LevelChallengeUI[] Panels => [.. Info.GetAllInChildren<LevelChallengeUI>()];

    /// <summary>
    /// The advert client and the selected challenge are static and would leak into the next test,
    /// so they are reset before the game goes.
    /// </summary>
    public void Dispose()
    {
        AdManager.Client = null;
        LevelChallengeController.ClearSelectedChallenge();
        _running.Dispose();
    }

    [Fact]
    public void APickedChallengeIsRiddenTickedAndPaidOnce()
    {
        // With 12 levels done there are no panels, just the text that names level 50. With 60 done
        // they appear, but a click selects nothing while the track itself is unfinished.
        Open(levelsDone: 12);
        Assert.Empty(Panels);
        Assert.True(Shows("Unlocks after level 50"));

        Open(levelsDone: 60);
        Assert.True(Shows("Finish track"));
        Panels[0].InvokeClick();
        Assert.Equal(-1, LevelChallengeController.SelectedChallengeIndex);

        // One star makes the track count as finished, which opens the first challenge and leaves
        // the second waiting for it.
        LevelDataManager.Instance!.SetStarsFromLevel(Level, 1, payRewards: false);
        Open(levelsDone: 60);
        Assert.True(Shows("Complete challenge 1"));
        // A click toggles: the first selects, the second clears again, back to -1. The third
        // selects once more, to show that leaving for the bike screen clears the choice too.
        Panels[0].InvokeClick();
        Panels[0].InvokeClick();
        Assert.Equal(-1, LevelChallengeController.SelectedChallengeIndex);
        Panels[0].InvokeClick();
        Menu.OpenBikeCustomization();
        Assert.Equal(-1, LevelChallengeController.SelectedChallengeIndex);

        Open(levelsDone: 60);
        Panels[0].InvokeClick();
        Menu.OnLevelSelectionButtonClicked();
        // The level loads over several frames, so the bike has to exist before the challenge can
        // be checked.
        _running.Game.RunUntil(() => _running.Flow.IsReady && LevelController.Instance!.PlayerBike is not null);
        Assert.True(LevelChallengeController.IsChallengeTypeActive(LevelChallengeType.LowGravity));

        LevelController.Instance!.StartTheGame();
        LevelController.Instance.SetGoalReached(wasFinishedByDebug: false);
        _running.Game.RunSeconds(0.5f);
        _running.Game.World.Scenes.Get<ChallengeIconUI>()!.Press();
        _running.Game.RunSeconds(0.5f);
        Assert.NotNull(_running.Game.World.Scenes.Get<ChallengeLegendUI>());
        PopupController.Instance!.EnqueueRequestCloseAll(fromCustomContent: false);
        InGameUIController.Instance!.OpenLevelSelection();
        _running.Game.RunUntil(() => _running.Game.World.Scenes.Get<LevelInfoUI>() is not null);
        Assert.False(Shows("Complete challenge 1"));
        // The balance is read after the ride, so that the difference of 1000 is the claim alone
        // and not what the finish paid.
        int coins = Save.GetCurrencyAmount(Currency.Coins);
        Panels[0].GetAllInChildren<GenericButton>().Single().Press();
        Assert.Equal(coins + 1000, Save.GetCurrencyAmount(Currency.Coins));
        // The claim button is gone after the payment, which is what keeps a reward from being
        // taken twice.
        Assert.Empty(Panels[0].GetAllInChildren<GenericButton>());

        // The second challenge has been the first when it was won.
        Save.LevelChallengesCompleted = new() { [Level] = ["3"] };
        // Being completed isn't enough for a claim button; the id has to be among the unclaimed
        // ones as well.
        Save.LevelChallengeRewardsUnClaimed = new() { [Level] = ["3"] };
        Open(levelsDone: 60);
        var adverts = new TestAdverts();
        AdManager.Client = adverts;
        AdManager.Init();
        Panels[1].GetAllInChildren<GenericButton>().Single().Press();
        _running.Game.RunSeconds(0.5f);
        // Claiming this one opens a choice first, so no gem has been paid yet. The two gems come
        // when the advert reports its reward.
        Assert.Equal(0, Save.GetCurrencyAmount(Currency.Gems));
        _running.Game.World.Scenes.Get<DoubleRewardUI>()!.GetAllInChildren<RewardElement>()[1].Press();
        adverts.Chosen.Reward();
        Assert.Equal(2, Save.GetCurrencyAmount(Currency.Gems));
        Assert.Empty(Panels[1].GetAllInChildren<GenericButton>());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoLacksTheBikeGetsItAndRidesAtOnce(bool buysIt)
    {
        LevelDataManager.Instance!.SetStarsFromLevel(Level, 1, payRewards: false);
        // The first challenge is recorded as done, so that the second can be picked.
        Save.LevelChallengesCompleted = new() { [Level] = ["0"] };
        Save.SetCurrency(50000, Currency.Coins);
        Open(levelsDone: 60);
        Panels[1].InvokeClick();
        Menu.OnLevelSelectionButtonClicked();
        _running.Game.RunSeconds(1f);
        // The ride doesn't start without the bike: the menu stays on the levels and a popup offers
        // ways to get it.
        Assert.Equal(MainMenuState.Levels, Menu.GetCurrentState());
        ChallengeSpecificBikeNeededUI needed = _running.Game.World.Scenes.Get<ChallengeSpecificBikeNeededUI>()!;
        if (buysIt)
        {
            needed.OnBuyClicked();
            _running.Game.RunSeconds(1f);
            // The price is found by the end of its text; the leading space keeps a price such as
            // 115,000 from matching. The 50000 coins set above cover it.
            _running.Game.World.Scenes.GetAll<GenericButton>().First(static button => button.Text.EndsWith(" 15,000", StringComparison.Ordinal)).Press();
        }
        else
        {
            needed.OnAdWatched();
        }

        _running.Game.RunUntil(() => _running.Flow.IsReady && LevelController.Instance!.PlayerBike is not null);
        // Both ways lead to a ride on the Monkey, but only buying leaves the bike owned; after the
        // advert it is merely lent.
        Assert.Equal((Bike.Monkey, buysIt), (BikeDataManager.Instance!.CurrentBike, BikeDataManager.Instance.IsBikeOpen(Bike.Monkey)));
        Assert.False(PopupController.Instance!.IsAnyOpen());
    }

    private void Open(int levelsDone)
    {
        // Progress is reset first, so that a call with fewer levels than the one before still
        // gives exactly the state asked for.
        LevelDataManager.Instance!.ResetHighestUnlockedLevels();
        LevelDataManager.Instance.CompleteLevetAt(levelsDone);
        // The detour over the bike screen makes the level screen open anew instead of staying as
        // it was.
        Menu.OpenBikeCustomization();
        Menu.OnSideBarLevelSelectionClicked();
        _running.Game.RunSeconds(1f);
    }

    private bool Shows(string text) => Info.GetAllInChildren<Label>().Exists(label => label.Text == text);
}
