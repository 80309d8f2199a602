using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Levels;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Screens.Menus.Levels;
using Korvalo.Game.Shell;
using Korvalo.Game.Tests.Flow;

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
        Menu.OpenBikeCustomization();
        Menu.OnSideBarLevelSelectionClicked();
        for (int given = 0; given < 3; given++)
        {
            // Whoever leaves in the middle finds it again.
            Game.RunSeconds(0.6f);
            Menu.OpenBikeCustomization();
            Menu.OnSideBarLevelSelectionClicked();
            Game.RunSeconds(2.5f);
            Assert.Equal(before + 100 * given, LocalDataManager.Instance.Coins);
            GenericButton open = FindOpen()!;
            open.Press();
            open.Press();
            Game.RunSeconds(0.1f);
            Assert.Equal(before + 100 * (given + 1), LocalDataManager.Instance.Coins);
        }

        Game.RunSeconds(3f);
        Assert.False(PopupController.Instance!.IsAnyOpen());

        GenericButton? FindOpen() => PopupController.Instance!.Object.GetAllInChildren<GenericButton>().SingleOrDefault(static button => button.Text == "Open");
    }

    private static LevelProgressUnlock Reward(int id, int level) => new()
    {
        RewardID = id,
        UnlocksAfterLevel = level,
        RequiredPixelInLevelSelection = 250,
        Reward = new RewardData { storeItemType = RewardData.Type.Currency, currency = Currency.Coins, amount = 100 },
    };
}
