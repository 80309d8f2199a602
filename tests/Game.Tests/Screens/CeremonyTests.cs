/*
 * Checks that rewards are paid exactly once, whichever way the player goes through chests, reward
 * screens, event ladders, sponsor milestones and gifts. Each test sets up the shared data of a
 * RunningGame, such as GameData, the save or the current event, then clicks or presses keys and
 * compares the save and the open screens. FillChests makes chests predictable and has to run again
 * after a restart, because it changes the instances of the present game. Clicks on a ceremony go
 * straight to RewardCeremonyUI, while other tests send real keys.
 */
using Korvalo.Common.Packing;
using Korvalo.Engine.Input;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.Adverts;
using Korvalo.Game.Online.Events;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Screens.Rewards;
using Korvalo.Game.Shell;
using Korvalo.Game.Tests.Flow;
using Korvalo.Game.Tests.Online;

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

    public void Dispose()
    {
        // The client is static and would otherwise stay for the tests that follow.
        AdManager.Client = null;
        _running.Dispose();
    }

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
        // The chest is kept in the save until it is paid. This copy is taken while the ceremony
        // still runs, so that the second half can go on from this very moment.
        string kept = PlainJson.Serialize(Save.WaitingChests);
        Menu.OnSideBarLevelSelectionClicked();
        Game.RunSeconds(3f);
        // Leaving for the level selection in the middle of the ceremony pays the chest and takes
        // it off the list.
        Assert.Equal((false, false, Prize, 0), (Chests.IsCeremonyOngoing, IsOpen, Save.Coins, Save.WaitingChests.Count));

        // Now the machine has lost its power in that moment.
        _running.Dispose();
        _running = new RunningGame();
        FillChests();
        // The chests are filled before this, as a waiting chest opens by itself once the game
        // runs. The new save begins without coins, so one Prize at the end means that it was paid
        // once.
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
        // With a chance of 100 each click makes the chest better while it can: Rare becomes Epic
        // with 3 chances left, then Legendary with 0, and the third click opens it. The list marks
        // the opening with -1.
        Chests.defaultChanceOfUpgrade = 100f;
        List<(BoxRarity, int)> seen = [];
        Chests.UpgradeBoxSuccess += chest => seen.Add((chest.Rarity, chest.ChancesLeft));
        Chests.OpenBox += chest => seen.Add((chest.Rarity, -1));

        // Without a menu state the ceremony has to wait; it opens as soon as the menu for the bike
        // does.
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
        // The bike was won while the first chest was still shown, so its screen comes next, with
        // no chest ceremony going on. The click closes it, and the chest from inside the first one
        // follows. A chance of -1 keeps that one from changing.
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
        var pad = new Gamepad();
        Game.World.Input.Add(keys);
        Game.World.Input.Add(pad);
        foreach (InputControl button in (ReadOnlySpan<InputControl>)[keys[Key.Enter], keys[Key.Escape], pad.ButtonEast, pad.ButtonSouth])
        {
            int closed = 0;
            // The handlers of earlier rounds stay attached, but each counts in a variable of its
            // own round, so closed is 1 only if this key closed the ceremony once. A key that also
            // reached the menu would leave Levels.
            RewardCeremonyManager.Instance!.CeremonyClose += () => closed++;
            RewardCeremonyManager.Instance.OpenSponsorRewardScreen(4);
            Game.RunFrames(2);
            Game.Press(button);
            Assert.Equal((1, false, MainMenuState.Levels), (closed, IsOpen, Menu.GetCurrentState()));
        }
    }

    /// <param name="multiplier">What the player gets of a step: once, or twice for an advert.</param>
    [Theory]
    [InlineData(false, false, 1)]
    [InlineData(true, false, 1)]
    [InlineData(true, true, 2)]
    public void AStepIsTakenOnceAsItIsOrTwiceForAnAdvert(bool hasAdvert, bool isWatched, int multiplier)
    {
        var adverts = new TestAdverts { CanStart = hasAdvert };
        AdManager.Client = adverts;
        // The client has to be set before Init, also where it can't start an advert.
        AdManager.Init();
        var step = new EventRewardStepData { Rewards = [new RewardData { storeItemType = RewardData.Type.Currency, currency = Currency.Coins, amount = Prize }] };
        EventRewardLadderData week = EventDataManager.Instance!.GetCurrentEvent()!;
        week.rewards = [step, step];
        EventProgressData progress = Save.EventProgressData;
        progress.HighestWins = progress.CurrentWins = 1;
        Save.EventProgressData = progress;

        var tile = new RewardElement();
        Game.World.Scenes.Lasting.Add(new Canvas("ladder") { Children = { tile } });
        tile.SetContent(0, step, 1f);
        tile.Press();
        Game.RunSeconds(0.5f);
        // Without an advert the press has already paid the step. With one, a choice is opened
        // first, and nothing is paid until the player decides: index 0 takes the step as it is,
        // index 1 doubles it.
        if (hasAdvert)
        {
            RewardElement[] choices = [.. Game.World.Scenes.Get<DoubleRewardUI>()!.GetAllInChildren<RewardElement>()];
            Assert.Equal(0, Save.Coins);

            // It was watched for something else meanwhile.
            adverts.Chosen.Show("");
            // This uses up the advert while the choice is open. Doubling then has to say so and
            // pay nothing, and the choice stays usable once another advert is loaded.
            choices[1].Press();
            Game.RunSeconds(0.5f);
            Assert.Equal("No Ad Available", Game.World.Scenes.GetAll<GenericPopupUI>().Single(static popup => popup.IsVisible).Confirmable!.Title);
            PopupController.Instance!.EnqueueRequestCloseTop(instantClose: true, fromCustomContent: false);
            adverts.Chosen.Load();
            Game.RunSeconds(0.5f);
            choices[isWatched ? 1 : 0].Press();
            Assert.Equal(isWatched ? 0 : Prize, Save.Coins);
            // Whoever watches is paid only now, and the second report must not pay again. Whoever
            // took the plain step gets nothing more from either, so the sums are 240 and 120.
            adverts.Chosen.Reward();
            adverts.Chosen.Reward();
        }

        tile.Press();
        Game.RunSeconds(1f);
        Assert.Equal((multiplier * Prize, false), (Save.Coins, PopupController.Instance!.IsAnyOpen()));
        Assert.Equal(RewardStepData.ElementStatus.Claimed, step.GetRewardStatus(0));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void KeysFindWhatALadderHasToGive(bool hasPillars)
    {
        EventRewardLadderData week = EventDataManager.Instance!.GetCurrentEvent()!;
        week.rewards = [.. Enumerable.Range(1, 20).Select(static step => new EventRewardStepData
        {
            Rewards = [new RewardData { storeItemType = RewardData.Type.Currency, currency = Currency.Coins, amount = step }],
        })];
        // Five wins reach the first five steps, and three of them are claimed, which leaves steps
        // 4 and 5. Each step pays its own number, so the coins show which ones were taken.
        EventProgressData progress = Save.EventProgressData;
        (progress.HighestWins, progress.CurrentWins, progress.PrizesClaimed) = (5, 5, [1, 1, 1, .. new int[17]]);
        Save.EventProgressData = progress;
        var ladder = new RewardLadderOSVController(hasPillars) { Place = Place.Fill() };
        Game.World.Scenes.Lasting.Add(new Canvas("ladder") { SortingOrder = 10, Children = { ladder } });
        ladder.SetData(week, new RewardLadderOSVController.WinData(5, 4), includeGrandPrize: false, forceNewOsv: false);
        Game.RunSeconds(1f);

        var keys = new Keyboard();
        Game.World.Input.Add(keys);
        // The first Enter works without any move, so the selection has to begin at step 4, the
        // first that can be claimed. The arrow then leads to step 5.
        foreach (Key key in (ReadOnlySpan<Key>)[Key.Enter, Key.RightArrow, Key.Enter]) Game.Press(keys[key], heldFrames: 3, 3f * TestGame.FrameTime);

        Assert.Equal(4 + 5, Save.Coins);
        Assert.Equal([1, 1, 1, 1, 1, .. new int[15]], Save.EventProgressData.PrizesClaimed!);
    }

    [Fact]
    public void NewMilestonesOfSponsorsAreNewOnce()
    {
        SponsorTrack.ReportSponsorsGained(-1);
        GameData.Instance!.SponsorTrackSO!.milestones = [new() { SponsorsRequired = 900 }, new() { SponsorsRequired = 0, Value = 5 }];
        SponsorTrack.ReportSponsorsGained(-1);
        // The milestone that needs 0 sponsors is given last but shown first, so the page sorts by
        // what is required. Seeing it once turns "NEW!" into "UNLOCKED".
        Assert.Equal(["NEW!", $"{900 - SponsorTrack.TotalSponsors} to go"], Open());
        Assert.Equal(["UNLOCKED", $"{900 - SponsorTrack.TotalSponsors} to go"], Open());

        string[] Open()
        {
            PopupController.Instance!.EnqueueRequest(CustomContentType.SponsorTrack);
            Game.RunSeconds(1f);
            SponsorTrackContentUI track = Game.World.Scenes.Get<SponsorTrackContentUI>()!;
            string[] states = [.. track.GetAllInChildren<Label>().Select(static label => label.Text).Where(static text => text is "NEW!" or "UNLOCKED" || text.EndsWith(" to go", StringComparison.Ordinal))];
            track.CloseFromContent();
            Game.RunSeconds(0.5f);
            return states;
        }
    }

    [Theory]
    [InlineData("Equip")]
    [InlineData("Ok")]
    public void GiftsAreOwnedBeforeTheyAreSeenAndWornOnlyIfThePlayerWants(string answer)
    {
        ItemDataManager items = ItemDataManager.Instance!;
        BikeDataManager bikes = BikeDataManager.Instance!;
        SingleItemData hat = items.GetItemDataWithIdForSlot(5, ItemEquipmentSlot.Head);
        SingleBikeItemData paint = items.GetSkinIDsForBike(Bike.Trial)[^1];
        Open(gift => gift.SetData([hat]));
        Open(gift => gift.SetBikeData(Bike.Trial, paint));
        bool isWorn = answer == "Equip";
        // "Equip" has to put on the hat, change to the bike and use its paint; "Ok" has to leave
        // all three as they were.
        Assert.Equal((isWorn, isWorn), (items.PlayerWornItems[0] == hat.ItemId, bikes.CurrentBike == Bike.Trial));
        Assert.Equal(isWorn, items.GetWornSkinIdForBike(Bike.Trial) == paint.ItemId);

        void Open(Action<FreeOfferContent> give)
        {
            PopupController.Instance!.EnqueueRequest(CustomContentType.LimitedTimeOfferLNY, onContentCreated: content => give((FreeOfferContent)content));
            // No frame has run since the request, so the hat is owned before the popup can be seen
            // or answered.
            Assert.True(items.DoesPlayerOwnTheItem(hat.ItemId, hat.EquipmentSlot));
            Game.RunSeconds(1f);
            Game.World.Scenes.Get<FreeOfferContent>()!.GetAllInChildren<GenericButton>().Single(button => button.Text == answer).Press();
            Game.RunSeconds(0.5f);
            Assert.False(PopupController.Instance.IsAnyOpen());
        }
    }

    private static void FillChests()
    {
        // A chance of -1 rules out upgrades, and a single reward leaves nothing to luck: each
        // chest gives exactly Prize coins.
        BoxCeremonyManager.Instance!.defaultChanceOfUpgrade = -1f;
        var coins = new RewardData { storeItemType = RewardData.Type.Currency, currency = Currency.Coins, amount = Prize };
        foreach (ChestRarityData chest in GameData.Instance!.Chests) chest.Rewards = [new() { Weight = 1, Reward = coins }];
    }

    private void Press(int times)
    {
        for (int i = 0; i < times; i++) RewardCeremonyUI.Instance!.OnCeremonyClicked();
    }
}
