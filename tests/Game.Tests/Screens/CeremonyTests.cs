using Korvalo.Common.Packing;
using Korvalo.Engine.Input;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Screens.Rewards;
using Korvalo.Game.Shell;
using Korvalo.Game.Tests.Flow;

namespace Korvalo.Game.Tests.Screens;

public sealed class CeremonyTests : IDisposable
{
    private const int Prize = 120;

    private RunningGame _running = new();

    public CeremonyTests() => FillChests();

    private TestGame Game => _running.Game;

    private MainMenuUI Menu => MainMenuUI.Instance!;

    private BoxCeremonyManager Chests => BoxCeremonyManager.Instance!;

    private LocalDataManager Save => LocalDataManager.Instance!;

    private bool IsOpen => RewardCeremonyUI.Instance!.IsOpen;

    public void Dispose() => _running.Dispose();

    /// <param name="presses">After so many of them the player has enough.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    [InlineData(5)]
    [InlineData(6)]
    public void AChestIsPaidOnceHoweverItEnds(int presses)
    {
        Chests.StartCeremony(BoxRarity.Rare);
        Press(presses);
        Assert.Equal((true, 0), (Chests.IsCeremonyOngoing, Save.Coins));
        string kept = PlainJson.Serialize(Save.WaitingChests);
        Menu.OnSideBarLevelSelectionClicked();
        Game.RunSeconds(3f);
        Assert.Equal((false, false, Prize, 0), (Chests.IsCeremonyOngoing, IsOpen, Save.Coins, Save.WaitingChests.Count));

        // Now the machine has lost its power in that moment.
        _running.Dispose();
        _running = new RunningGame();
        FillChests();
        Save.WaitingChests = PlainJson.Parse<List<BoxData>>(kept)!;
        Game.RunSeconds(0.5f);
        for (int i = 0; IsOpen && i < 20; i++)
        {
            Press(1);
            Game.RunSeconds(0.4f);
        }

        Game.RunSeconds(3f);
        Assert.Equal((false, Prize, 0, MainMenuState.CustomizeBike), (IsOpen, Save.Coins, Save.WaitingChests.Count, Menu.GetCurrentState()));
    }

    [Fact]
    public void ChestsBecomeBetterAndWaitForEachOther()
    {
        // The best one has another one in it.
        GameData.Instance!.Chests[2].Rewards = [new() { Weight = 1, Reward = new RewardData { storeItemType = RewardData.Type.Box, boxRarity = BoxRarity.Epic } }];
        Chests.defaultChanceOfUpgrade = 100f;
        List<(BoxRarity, int)> seen = [];
        Chests.UpgradeBoxSuccess += chest => seen.Add((chest.Rarity, chest.ChancesLeft));
        Chests.OpenBox += chest => seen.Add((chest.Rarity, -1));

        Menu.SetMainMenuState(MainMenuState.Null);
        Chests.StartCeremony(BoxRarity.Rare);
        Game.RunSeconds(0.2f);
        Assert.False(IsOpen);
        Menu.OpenBikeCustomization();
        Game.RunFrames(2);
        Assert.Equal(MainMenuState.BoxCeremony, Menu.GetCurrentState());

        // What is won beside it is shown after it.
        RewardCeremonyManager.Instance!.OpenBikeRewardScreen(BikeDataManager.Instance!.GetBikeDataForBike(Bike.Trial));
        Press(3);
        Game.RunSeconds(2f);
        Assert.Equal([(BoxRarity.Epic, 3), (BoxRarity.Legendary, 0), (BoxRarity.Legendary, -1)], seen);

        Chests.defaultChanceOfUpgrade = -1f;
        Press(1);
        Game.RunFrames(2);
        Assert.Equal((true, false), (IsOpen, Chests.IsCeremonyOngoing));
        Press(1);
        Game.RunFrames(2);
        Assert.Equal((true, true), (IsOpen, Chests.IsCeremonyOngoing));
    }

    [Fact]
    public void OneKeyEndsACeremonyAndDoesNothingBelowIt()
    {
        Menu.OnSideBarLevelSelectionClicked();
        var keys = new Keyboard();
        Game.World.Input.Add(keys);
        foreach (Key key in (ReadOnlySpan<Key>)[Key.Enter, Key.Escape])
        {
            int closed = 0;
            RewardCeremonyManager.Instance!.CeremonyClose += () => closed++;
            RewardCeremonyManager.Instance.OpenSponsorRewardScreen(4);
            Game.RunFrames(2);
            Game.World.Input.Queue(InputEvent.Changed(keys[key], 1f));
            Game.RunFrames(2);
            Game.World.Input.Queue(InputEvent.Changed(keys[key], 0f));
            Game.RunFrames(2);
            Assert.Equal((1, false, MainMenuState.Levels), (closed, IsOpen, Menu.GetCurrentState()));
        }
    }

    private static void FillChests()
    {
        BoxCeremonyManager.Instance!.defaultChanceOfUpgrade = -1f;
        var coins = new RewardData { storeItemType = RewardData.Type.Currency, currency = Currency.Coins, amount = Prize };
        foreach (ChestRarityData chest in GameData.Instance!.Chests) chest.Rewards = [new() { Weight = 1, Reward = coins }];
    }

    private void Press(int times)
    {
        for (int i = 0; i < times; i++) RewardCeremonyUI.Instance!.OnCeremonyClicked();
    }
}
