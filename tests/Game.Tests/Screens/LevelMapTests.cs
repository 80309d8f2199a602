/*
 * Tests the level map and the list beside it inside a running game: rewards handed out on the map,
 * choosing and starting levels, and watching the best drive. The tests move through the side bar
 * and press real buttons, then read the result from the saved coins, the last opened level and the
 * menu's state. Map is looked up anew on each use and is null while the menu shows the list
 * instead.
 */
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Levels;
using Korvalo.Game.Replays;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.InGame;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Screens.Menus.Levels;
using Korvalo.Game.Shell;
using Korvalo.Game.Tests.Flow;
using Korvalo.Game.Tests.Online;

namespace Korvalo.Game.Tests.Screens;

public sealed class LevelMapTests : IDisposable
{
    private readonly RunningGame _running = new();

    private TestGame Game => _running.Game;

    private MainMenuUI Menu => MainMenuUI.Instance!;

    private LevelDataManager Levels => LevelDataManager.Instance!;

    private LevelSelectionUI? Map => Menu.Object.GetInChildren<LevelSelectionUI>();

    public void Dispose() => _running.Dispose();

    [Fact]
    public void RewardsCallTheirWinnerToTheMapAndAreGivenOnceEach()
    {
        Menu.OnSideBarLevelSelectionClicked();
        Assert.Null(Map);

        // The last one belongs to a level that isn't on the map.
        GameData.Instance!.LevelProgressUnlocks = new LevelProgressUnlocksSO { LevelProgressUnlocks = [Reward(1, 0), Reward(2, 1), Reward(3, -5)] };
        Levels.CompleteLevetAt(1);
        int before = LocalDataManager.Instance!.Coins;
        // The menu has to be left and entered again before the waiting rewards call up the map.
        Menu.OpenBikeCustomization();
        Menu.OnSideBarLevelSelectionClicked();
        for (int given = 0; given < 3; given++)
        {
            // Whoever leaves in the middle finds it again.
            Game.RunSeconds(0.6f);
            Menu.OpenBikeCustomization();
            Menu.OnSideBarLevelSelectionClicked();
            Game.RunSeconds(2.5f);
            // Leaving in the middle must neither pay this reward nor lose it: the sum is still
            // that of the earlier ones.
            Assert.Equal(before + 100 * given, LocalDataManager.Instance.Coins);
            GenericButton open = FindOpen()!;
            // The second press comes before a frame has passed and must not pay again.
            open.Press();
            open.Press();
            Game.RunSeconds(0.1f);
            Assert.Equal(before + 100 * (given + 1), LocalDataManager.Instance.Coins);
        }

        Game.RunSeconds(3f);
        Assert.False(PopupController.Instance!.IsAnyOpen());

        GenericButton? FindOpen() => PopupController.Instance!.Object.GetAllInChildren<GenericButton>().SingleOrDefault(static button => button.Text == "Open");
    }

    [Fact]
    public void TheFirstPressChoosesTheSecondStartsAndLockedLevelsDoNeither()
    {
        // Without rewards no popup gets in the way of the presses.
        GameData.Instance!.LevelProgressUnlocks = new LevelProgressUnlocksSO();
        foreach (LevelData level in Levels.Levels) level.IsMissing = false;
        // With everything up to 60 done, 61 is the last open level and 62 the first locked one.
        Levels.CompleteLevetAt(60);
        Menu.OnSideBarLevelSelectionClicked();
        Menu.Object.GetAllInChildren<GenericButton>().Last(static button => button.Icon == "Levels" && button.Text.Length == 0).Press();
        Game.RunFrames(2);

        // Far away the same buttons stand for other levels.
        LevelData bonus = Levels.BonusLevels.First(static level => level?.OrderNumber is > 20 and < 60)!;
        // The first is locked and leaves the choice at the first level. The second is open and
        // becomes the choice, without starting.
        foreach (LevelData level in (LevelData[])[Levels.NormalLevels[62], Levels.NormalLevels[bonus.OrderNumber]])
        {
            // Buttons exist just for the part of the map in view, so it has to be scrolled there
            // before Press can find the level.
            Map!.ScrollTo(level);
            Game.RunSeconds(0.5f);
            Press(level);
            Assert.Equal(level.IsLocked() ? Levels.GetFirstLevelID() : level.ID, PlayerPrefsHelper.LastLevelOpened);
        }

        // The list has no place of its own for bonus levels.
        Press(bonus);
        // What is stored is the normal level of the same order, while the map's heading still
        // names the bonus level.
        Assert.Equal(Levels.NormalLevels[bonus.OrderNumber].ID, PlayerPrefsHelper.LastLevelOpened);
        Assert.Equal((MainMenuState.Levels, true), (Menu.GetCurrentState(), Menu.ContinueButton.IsInteractable));

        // It stays chosen while the player is elsewhere, and the arrows go on from it.
        Menu.OpenBikeCustomization();
        Menu.OnSideBarLevelSelectionClicked();
        Game.RunFrames(2);
        Assert.Equal(bonus.GetTitle(), Map!.GetInChildren<PageHeading>()!.Title);
        Map.GetAllInChildren<GenericButton>().Single(static button => button.Icon == "Next").Press();
        // The arrow goes ten levels on but not past the last open one: from 25 to 35, from 55 to
        // 61.
        Assert.Equal(Levels.NormalLevels[Math.Min(bonus.OrderNumber + 10, 61)].ID, PlayerPrefsHelper.LastLevelOpened);

        Map!.ScrollTo(Levels.NormalLevels[0]);
        Game.RunSeconds(0.5f);
        Press(Levels.NormalLevels[0]);
        Press(Levels.NormalLevels[0]);
        Game.RunUntil(() => _running.Flow.IsReady);
        Assert.Equal((Levels.GetFirstLevelID(), MainMenuState.Null), (LevelController.Instance!.LevelID, Menu.GetCurrentState()));

        // Compares the level and not the text, since buttons are given other levels as the map
        // moves.
        void Press(LevelData level) => Map!.GetAllInChildren<LevelButton>().Single(button => button.Level == level).Press();
    }

    [Fact]
    public void ThePlayersBestDriveCanBeWatchedFromTheListAndLeadsBackThere()
    {
        int level = Levels.GetFirstLevelID();
        // The drive is saved for the level that is set, so the order of these two calls matters.
        LevelController.Instance!.SetLevelID(level);
        TrackDataManager.Instance!.SaveTrackData(LocalService.MakeDrive(30f));
        Menu.OnSideBarLevelSelectionClicked();
        Game.RunFrames(5);
        Menu.Object.GetInChildren<LevelBestTime>()!.Press();
        Game.RunFrames(5);
        PopupController.Instance!.Object.GetAllInChildren<GenericButton>().Single(static button => button.Text == "Yes").Press();
        // The replay counts as there once its ghost is loaded and the flow has settled. The menu
        // button is pressed after that.
        Game.RunUntil(() => LevelController.Instance.ReplayGhost is not null && _running.Flow.IsReady);
        Assert.Equal((level, true), (LevelController.Instance.LevelID, LevelController.Instance.IsReplay));

        // A replay is left without a question, and back to the list it was started from.
        InGameUIController.Instance!.OnMenuButtonClicked();
        Game.RunFrames(5);
        Assert.Equal((MainMenuState.Levels, false), (Menu.GetCurrentState(), LevelController.Instance.IsReplay));
    }

    private static LevelProgressUnlock Reward(int id, int level) => new()
    {
        RewardID = id,
        UnlocksAfterLevel = level,
        RequiredPixelInLevelSelection = 250,
        Reward = new RewardData { storeItemType = RewardData.Type.Currency, currency = Currency.Coins, amount = 100 },
    };
}
