/*
 * Plays through the garage, the upgrade page, purchases and test drives in a running game. Tests
 * prepare the save through Save and Bikes, act through the menu's own methods or its buttons, and
 * run game time so that popups, ceremonies and camera moves can follow. What the garage shows
 * (Garage.CurrentBike) and what is ridden (Bikes.CurrentBike) are separate values, and many checks
 * compare the two. Adverts come from TestAdverts, whose rewards and closings a test triggers
 * itself once it has set AdManager.Client.
 */
using Korvalo.Engine.Cameras;
using Korvalo.Engine.Input;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.Adverts;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Garage;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Screens.Menus.Tutorials;
using Korvalo.Game.Shell;
using Korvalo.Game.Tests.Flow;
using Korvalo.Game.Tests.Online;

namespace Korvalo.Game.Tests.Screens;

public sealed class GarageTests : IDisposable
{
    private readonly RunningGame _running = new();
    /// <summary>
    /// It takes no part until a test hands it to AdManager; the other tests run without adverts.
    /// </summary>
    private readonly TestAdverts _adverts = new();

    private static MainMenuUI Menu => MainMenuUI.Instance!;

    private static BikeSelectionUI Garage => Menu.CustomizeBikeUI!;

    private static BikeDataManager Bikes => BikeDataManager.Instance!;

    private static LocalDataManager Save => LocalDataManager.Instance!;

    private static BikeUpgradeUI1 Upgrades => Menu.UpgradeBikeWindow!;

    private TestGame Game => _running.Game;

    public void Dispose()
    {
        // The client is static and would outlive this test, so it is taken back before the game
        // ends.
        AdManager.Client = null;
        _running.Dispose();
    }

    [Fact]
    public void ABikeThatIsOnlyLookedAtIsNeitherRiddenNorLeftThere()
    {
        // Trial is owned but not equipped. The first step therefore lands on an owned bike, which
        // is ridden at once, and the second on one that can only be looked at.
        Bikes.UnlockBike(Bike.Trial, shouldEquip: false);
        Menu.OpenGarage();
        Garage.SelectNextBike(isNext: true);
        Assert.Equal((Bike.Trial, Bike.Trial, true), (Garage.CurrentBike, Bikes.CurrentBike, Menu.ContinueButton.IsActive));

        Garage.SelectNextBike(isNext: true);
        Assert.Equal((Bike.Scrambler, Bike.Trial, false), (Garage.CurrentBike, Bikes.CurrentBike, Menu.ContinueButton.IsActive));
        Menu.OpenBikeCustomization();
        // Leaving the garage drops the bike that was only looked at and returns to the ridden one.
        Assert.Equal((Bike.Trial, "Play"), (Garage.CurrentBike, Menu.ContinueButton.Text));

        // All of them stand in a ring.
        Menu.OpenGarage();
        Garage.SelectPreviousBike();
        Garage.SelectPreviousBike();
        // Two steps back from Trial pass the first bike and come out at the other end, at Havoc. A
        // single child on the spot means that the models passed on the way were removed.
        Assert.Equal((Bike.Havoc, 1), (Garage.CurrentBike, Garage.BikeSpot!.Children.Count));
        Game.RunSeconds(0.5f);
        Assert.Empty(Game.Errors);
    }

    [Fact]
    public void WhatThereIsToLearnLiesOverTheGarageForKeysAsWellAndNeverOverARide()
    {
        var keyboard = new Keyboard();
        Game.World.Input.Add(keyboard);
        TutorialSpotlight light = TutorialSpotlight.Instance!;
        Menu.OpenGarage();
        Game.RunFrames(2);
        Garage.ShowUpgradeTutorial();
        Bike bike = Garage.CurrentBike;
        Game.Press(keyboard[Key.E]);
        // While the spotlight is open it takes the keys: E does not change the bike, and the first
        // Escape closes the spotlight and not the garage.
        Assert.Equal((bike, true), (Garage.CurrentBike, light.IsOpen));
        Game.Press(keyboard[Key.Escape]);
        Assert.Equal((MainMenuState.Garage, false), (Menu.GetCurrentState(), light.IsOpen));
        Game.Press(keyboard[Key.E]);
        Assert.NotEqual(bike, Garage.CurrentBike);

        bool isRead = false;
        // Unlike the tutorial above, the explainer stays open on Escape. Leaving the menu closes
        // it, and its callback must still run, or whoever waits for it would wait for ever.
        Garage.ShowUpgradeTutorialExplainer(() => isRead = true);
        Game.Press(keyboard[Key.Escape]);
        Assert.Equal((MainMenuState.Garage, true), (Menu.GetCurrentState(), light.IsOpen));
        Menu.SetMainMenuState(MainMenuState.Null);
        Game.RunFrames(2);
        Assert.Equal((false, true), (light.IsOpen, isRead));
    }

    [Fact]
    public void TheBikeInTheGarageWearsWhatThePlayerHasChosenWhereverThatWas()
    {
        Menu.SetMainMenuState(MainMenuState.UpgradeBike);
        PaintJobItemUI[] locked = [.. Upgrades.PaintJobs.Where(static job => job.IsLocked)];
        // Both ways out of a preview are tried: an upgrade on the same page, and a change to the
        // garage. After either, the bike must wear its saved skin again.
        foreach (Action goOn in (ReadOnlySpan<Action>)[() => Upgrades.OnStatUpgradeApplied(BikeStats.Jump), Menu.OpenGarage])
        {
            locked[0].Press();
            Assert.Equal(locked[0].ItemId, ShownPaint());
            goOn();
            Assert.Equal(ItemDataManager.Instance!.GetWornSkinIdForBike(Bike.Motocross), ShownPaint());
        }

        Menu.OpenBikeCustomization();
        // The prize is equipped while another page is open, so the garage has to read the choice
        // when it opens and can't rely on what it showed last.
        var prize = new RewardData { storeItemType = RewardData.Type.BikeItem, id = locked[1].ItemId };
        prize.GiveReward(equip: true, showRewardEffect: false, giveReplacementReward: false, multiplier: 1f);
        Menu.OpenGarage();
        Assert.Equal(prize.id, ShownPaint());

        // Reads the paint from the model that stands in the garage, not from the save, so the
        // checks above compare what is seen with what is stored.
        static int ShownPaint() => Garage.GetCurrentBikeVisualController()!.WornItemCopies[0]!.itemId;
    }

    /// <param name="isInGarage">Otherwise a level asks for that bike.</param>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ABikeIsPaidForOnceHoweverOftenItsButtonIsPressedAndRiddenFromThenOn(bool isInGarage)
    {
        BikeDataSO bike = Bikes.GetBikeDataForBike(Bike.Trial);
        int price = bike.Price;
        // There is money for two purchases, so that a second payment would go through and be
        // noticed. With a price of 1000 the player starts with 2500 and must keep 1500.
        Save.SetCurrency(2 * price + 500, Currency.Coins);
        Menu.SetMainMenuState(isInGarage ? MainMenuState.Garage : MainMenuState.Levels);
        if (isInGarage) Garage.SelectBikeWithID(Bike.Trial);
        Action ask = isInGarage ? Garage.TryToBuyBike : () => BikeConfirmable.OpenPurchase(bike);
        ask();
        ask();
        Game.RunSeconds(0.5f);
        // Two requests may have left more than one button with this price, so the last is taken.
        // It is then pressed twice, as a hasty player would.
        GenericButton buy = Game.World.Scenes.GetAll<GenericButton>().Last(button => button.IsActive && button.Text.Contains($"{price:N0}", StringComparison.Ordinal));
        buy.Press();
        buy.Press();
        Game.RunSeconds(1f);
        // Two owned bikes are the first one and Trial.
        Assert.Equal((price + 500, 2, Bike.Trial), (Save.Coins, Bikes.GetOwnedBikes().Count, Bikes.CurrentBike));
    }

    [Fact]
    public void AStageIsBoughtWithAllThatBelongsToItWhereverThePlayerGoesMeanwhile()
    {
        BikeUpgradeLevel levels = Prepare(stage: 2);
        Save.SetCurrency(700, Currency.BikeParts);
        Menu.SetMainMenuState(MainMenuState.UpgradeBike);
        // This has to be read before the upgrade, for afterwards the next stage is another one.
        // The last skin in the list is the one the bike should wear in the end.
        int skin = Bikes.GetSkinsUnlockedByNextStage(Bike.Motocross)[^1];
        Upgrades.UpgradeStage();
        Upgrades.UpgradeStage();
        Game.RunSeconds(1f);
        // The second call adds nothing: stage 2 becomes 3 and not 4, and the 700 parts are used up
        // exactly.
        Assert.Equal((3, 0, MainMenuState.UpgradeBikeCeremony), (levels.Stage, Save.Blueprints, Menu.GetCurrentState()));

        // The player leaves in the midst of the ceremony. The skin must be owned and worn all the
        // same, and the ceremony must not stay open.
        Menu.OpenBikeCustomization();
        Game.RunSeconds(1f);
        Assert.Equal((skin, false), (ItemDataManager.Instance!.GetWornSkinIdForBike(Bike.Motocross), Upgrades.IsInCeremony));
        Assert.Contains(skin, Save.PlayerOwnedBikeSkins!);
        Assert.Empty(Game.Errors);
    }

    [Fact]
    public void TheCeremonyOfANewStageLeadsBackOnceThePlayerHasSeenIt()
    {
        Prepare(stage: 0);
        Save.SetCurrency(100, Currency.BikeParts);
        Menu.SetMainMenuState(MainMenuState.UpgradeBike);
        Upgrades.UpgradeStage();
        Game.RunUntil(() => Upgrades.Summary.IsActive, 8f);
        Assert.False(Upgrades.Summary.CanContinue);
        // The summary can't be left as soon as it appears, so the click comes only after this
        // pause.
        Game.RunSeconds(3.1f);
        Upgrades.Summary.Events.Clicked!(null!);
        // The first click may already have removed the handler, hence the null check here and not
        // above. A second click must not lead any further.
        Upgrades.Summary.Events.Clicked?.Invoke(null!);
        Game.RunSeconds(1f);
        Assert.Equal((MainMenuState.UpgradeBike, false, true), (Menu.GetCurrentState(), Upgrades.IsInCeremony, Upgrades.GetPartButton(BikeStats.Jump)!.IsActive));
        Assert.Empty(Game.Errors);
    }

    [Fact]
    public void WhoeverHearsThatAPartIsFinishedIsLedToTheNextStep()
    {
        BikeUpgradeLevel levels = Prepare(stage: 1);
        // With all parts at the cap of the stage, one step less leaves Jump as the only unfinished
        // one, and the focus should go there. Once it is finished too, the focus goes to a
        // GoalButton.
        levels.Jump--;
        Menu.SetMainMenuState(MainMenuState.UpgradeBike);
        Assert.Equal(Upgrades.GetPartButton(BikeStats.Jump), HearOfTheEnd());
        levels.Jump++;
        Assert.IsType<GoalButton>(HearOfTheEnd());

        // Asks for TopSpeed, which is at its cap in both rounds, closes the popup that tells so,
        // and returns what has the focus afterwards.
        UIElement? HearOfTheEnd()
        {
            Upgrades.OnUpgradeButtonClicked(BikeStats.TopSpeed);
            Game.RunSeconds(1f);
            PopupController.Instance!.EnqueueRequestCloseAll(fromCustomContent: false);
            Game.RunSeconds(1f);
            return Game.World.UI.Selected;
        }
    }

    [Fact]
    public void AnUpgradeForAnAdvertCostsNothingAndIsGivenOnce()
    {
        AdManager.Client = _adverts;
        AdManager.Init();
        Menu.SetMainMenuState(MainMenuState.UpgradeBike);
        // The stat on offer is found by its button's text. Single also checks that there is just
        // one.
        BikeStats free = Enum.GetValues<BikeStats>().Single(static stat => Upgrades.GetPartButton(stat)!.ButtonText.EndsWith("FREE", StringComparison.Ordinal));
        Upgrades.OnUpgradeButtonClicked(free);
        // Choosing the offer gives nothing yet; the level rises only when the advert reports its
        // reward.
        Assert.Equal(0, Bikes.GetNewUpgradeLevelForBike(Bike.Motocross).GetLevelForStat(free));

        // Some providers say so twice, and some players are gone by then.
        Menu.OpenBikeCustomization();
        _adverts.Chosen.Reward();
        _adverts.Chosen.Reward();
        Assert.Equal((1, 0), (Bikes.GetNewUpgradeLevelForBike(Bike.Motocross).GetLevelForStat(free), Save.Coins));

        // Counting starts at 1 because the advert above has used one offer already. With a maximum
        // of 3, two more would be consumed here, after which no stat may have an offer.
        for (int i = 1; i < BikeUpgradeAdOffers.MAX_ADS_PER_VISIT; i++) BikeUpgradeAdOffers.ConsumeOffer(Bike.Motocross, free, watchedAd: true);
        Assert.DoesNotContain(Enum.GetValues<BikeStats>(), static stat => BikeUpgradeAdOffers.TryGetOffer(Bike.Motocross, stat, out _));
        // A started level lifts that limit, and the roll after it brings one new offer.
        BikeUpgradeAdOffers.OnLevelStarted();
        BikeUpgradeAdOffers.RollForBike(Bike.Motocross);
        Assert.Single(Enum.GetValues<BikeStats>(), static stat => BikeUpgradeAdOffers.TryGetOffer(Bike.Motocross, stat, out _));
    }

    [Fact]
    public void ABikeOnATestDriveIsRiddenButNotOwnedAndNotKept()
    {
        AdManager.Client = _adverts;
        AdManager.Init();
        // Array positions are the bikes' enum values. Level 1 makes the drive available to a
        // player who has only just begun.
        Garage.bikeTestDriveUnlockAtLevelSO.TestDriveUnlockedAt[(int)Bike.Trial].UnlockAtLevel = 1;
        Menu.OpenGarage();
        Assert.False(Garage.GetTestDriveActivityForBike(Bike.Motocross));
        Assert.True(Garage.GetTestDriveActivityForBike(Bike.Trial));
        Bikes.TryToShowTestDriveAd(Bike.Trial);
        // An advert that is closed without a reward starts no drive.
        _adverts.Chosen.Close();
        Assert.Equal(Bike.Motocross, Bikes.CurrentBike);

        Bikes.TryToShowTestDriveAd(Bike.Trial);
        _adverts.Chosen.Reward();
        Assert.Equal((Bike.Trial, MainMenuState.Levels, false), (Bikes.CurrentBike, Menu.GetCurrentState(), Bikes.IsBikeOpen(Bike.Trial)));
        Assert.False(Garage.GetTestDriveActivityForBike(Bike.Scrambler));

        // Until the ride is over the garage has it ready, and sells it to nobody.
        Menu.OpenGarage();
        Assert.Equal((Bike.Trial, true), (Garage.CurrentBike, Menu.ContinueButton.IsActive));
        Assert.DoesNotContain(Game.World.Scenes.GetAll<GoalButton>(), static price => price.IsActive);

        // Who chooses an own bike meanwhile rides and upgrades that one.
        Garage.SelectBikeWithID(Bike.Motocross);
        Garage.OnUpgradeButtonsPressed();
        Assert.Equal((Bike.Motocross, Bike.Motocross), (Bikes.CurrentBike, Garage.CurrentBike));
        Menu.OpenGarage();
        // Riding the own bike has not ended the drive: Trial can be chosen again until
        // EndTestDrive, which puts the player back on Motocross.
        Garage.SelectBikeWithID(Bike.Trial);
        Assert.Equal(Bike.Trial, Bikes.CurrentBike);
        Bikes.EndTestDrive();
        Assert.Equal(Bike.Motocross, Bikes.CurrentBike);
    }

    [Fact]
    public void TheTestDrivesThatCameLastAreAdvertised()
    {
        LevelDataManager levels = LevelDataManager.Instance!;
        for (int i = 0; i < 5; i++) levels.CompleteLevetAt(i);
        int open = levels.GetHighestOpenLevelNumber();
        BikeTestDriveUnlockAtLevel drives = Unlock(-1, -1, 0, open - 2, open - 2, open);
        // One call may return either of two bikes, so many answers are gathered in a set. The set
        // must hold both of them and no other.
        HashSet<Bike> seen = [.. Enumerable.Range(0, 60).Select(_ => drives.GetHighestAvailableTestDrives(2))];
        Assert.Equal([Bike.Scrambler, Bike.Monkey], seen.Order());
        Assert.Equal(Bike.Trial, Unlock(-1, -1, -1, open).GetHighestAvailableTestDrives(2));

        // The position of each number is the bike it belongs to. In the first list the fourth and
        // fifth entries share a level, so neither of them came later than the other.
        static BikeTestDriveUnlockAtLevel Unlock(params int[] at) =>
            new() { TestDriveUnlockedAt = [.. at.Select(static (level, bike) => new BikeTestDriveLevel { BikeType = (Bike)bike, UnlockAtLevel = level })] };
    }

    [Fact]
    public void ARowOfOwnBikesOpensBehindTheOneThatIsRidden()
    {
        Bikes.UnlockBike(Bike.Trial, shouldEquip: false);
        var row = new BikeSelectionSlider();
        // The row is hung into the menu by hand, and the frame after it gives it time to build its
        // buttons.
        Menu.Object.GetInChildren<LayoutBox>()!.Children.Add(row);
        Game.RunFrames();
        BikeSelectButton trial = row.BikeSelectButtons[1];
        Assert.Equal((2, false), (row.BikeSelectButtons.Count, trial.IsActive));
        row.OnChangeBikePressed();
        trial.Press();
        Assert.Equal((Bike.Trial, false), (Bikes.CurrentBike, trial.HasAd));
    }

    [Fact]
    public void ABikeOfTheOlderKindRisesByOneLevelForEachPayment()
    {
        BikeDataSO bike = Bikes.GetBikeDataForBike(Bike.Motocross);
        // Three entries make levels 0 to 2, so only two steps can be paid for. Of 20 gems 12
        // remain after three rounds of asking, and the newer upgrade levels must follow to 2 as
        // well.
        bike.BikeUpgrades = new BikeUpgrades { ListOfUpgrades = [.. Enumerable.Range(0, 3).Select(static _ => new BikeUpgrade { GemPrice = 4 })] };
        Save.SetCurrency(20, Currency.Gems);
        var page = new BikeUpgradeUI();
        Menu.Object.GetInChildren<LayoutBox>()!.Children.Add(page);

        // The last level can't be left upwards, and what is asked twice is paid once.
        for (int i = 0; i < 3; i++)
        {
            page.OnUpgradeBikeGemPressed();
            page.OnUpgradeBikeGemPressed();
            Game.RunSeconds(0.5f);
            // The page shows the price too, so buttons inside it are left out and those of the
            // popups remain. The list is copied first, since a press may change the scenes that
            // are being searched.
            foreach (GenericButton price in Game.World.Scenes.GetAll<GenericButton>().Where(static button => button.IsActive && button.Text.EndsWith(" 4", StringComparison.Ordinal) && button.GetInParents<BikeUpgradeUI>() is null).ToArray()) price.Press();
            Game.RunSeconds(1f);
        }

        Assert.Equal((2, 12, 2), (Bikes.GetUpgradeLevelForBike(Bike.Motocross), Save.Gems, Bikes.GetNewUpgradeLevelForBike(Bike.Motocross).Jump));
        // The bike's data was changed in place, so it is put back.
        bike.BikeUpgrades = null;
    }

    [Fact]
    public void TheCameraNodsForAnUpgradeAndLeavesNoTraceOfIt()
    {
        Menu.OpenGarage();
        Game.RunSeconds(1f);
        VirtualCamera view = Menu.mainMenuCameraHandler!.Cameras[MainMenuCameraState.Default];
        float usual = view.Lens.FieldOfView;
        MenuCameraPunch.Play(1f);
        Game.RunFrames(2);
        MenuCameraPunch.Play(1f);
        Game.RunFrames(2);
        // The second nod begins before the first is over. The two must not add up: from a usual 60
        // degrees the view may narrow to between 56 and 57, no further.
        Assert.InRange(usual - view.Lens.FieldOfView, 3f, 4f);

        // Another view takes over in the midst of it.
        Menu.SetMainMenuState(MainMenuState.UpgradeBike);
        Game.RunSeconds(0.5f);
        // An interrupted nod must give back the full angle, or the view would stay a little
        // narrower after each one.
        Assert.Equal(usual, view.Lens.FieldOfView, 0.001f);
    }

    /// <summary>
    /// Finishes a stage by setting the four stats to its cap, which makes the next stage due. The
    /// returned object is the one the game itself uses, so a test can change it further.
    /// </summary>
    private static BikeUpgradeLevel Prepare(int stage)
    {
        BikeUpgradeLevel levels = Bikes.GetOrCreateUpgradeLevel(Bike.Motocross);
        int level = BikeUpgradeLevel.GetStatCapForStage(stage);
        (levels.Stage, levels.Acceleration, levels.Rotation, levels.TopSpeed, levels.Jump) = (stage, level, level, level, level);
        return levels;
    }
}
