/*
 * Buys things in the running game's shop as a player would, and checks the balance, the inventory,
 * the worn items and the shelf. The tests set the date and the balance, open a department with
 * Open or OpenOffer, press a card and reply to the pop-up through Answer. The helpers let frames
 * or time pass, because the screens and pop-ups need them to catch up. The static properties reach
 * the singletons of the game that RunningGame started, so they are of use while it lives.
 */
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Data.Shop;
using Korvalo.Game.Online.Adverts;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Screens.Rewards;
using Korvalo.Game.Screens.Shop;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Timing;
using Korvalo.Game.Tests.Flow;
using Korvalo.Game.Tests.Online;

namespace Korvalo.Game.Tests.Screens;

public sealed class ShopTests : IDisposable
{
    private readonly RunningGame _running = new();

    /// <summary>On a day without a season.</summary>
    public ShopTests() => DateTimeProvider.OverrideCurrentTime(new DateTime(2026, 9, 1));

    private static MainMenuUI Menu => MainMenuUI.Instance!;

    private static ShopController Shop => ShopController.Instance!;

    private static ShopCharacterPreviewController Preview => Shop.PreviewController!;

    private static LocalDataManager Save => LocalDataManager.Instance!;

    private static ItemDataManager Items => ItemDataManager.Instance!;

    /// <summary>
    /// Index 0 is the head's slot. This is what the preview figure wears, which may differ from
    /// Items.PlayerWornItems while something is tried on.
    /// </summary>
    private static int ShownHead => Menu.CustomizePlayerUI!.CharacterVisuals!.WornItems[0];

    private TestGame Game => _running.Game;

    public void Dispose()
    {
        // The client is static and would outlive this test, so it is cleared before the game goes.
        AdManager.Client = null;
        _running.Dispose();
    }

    [Fact]
    public void WhatIsTriedOnIsOnlyKeptOnceItIsPaidAndThenLeavesTheShelf()
    {
        Open(ShopCategoryType.Head);
        ShopItemUI_SingleItem card = Cards<ShopItemUI_SingleItem>().First(static card => card.Data.GetCurrency() == Currency.Coins);
        card.Press();
        // The card's helmet shows on the figure while the saved outfit still has 0 there.
        Assert.Equal((card.Data.ItemId, 0), (ShownHead, Items.PlayerWornItems[0]));
        Preview.OnBuy();
        Assert.Equal("Not enough Coins", Question());
        Answer("No");

        Shop.JumpToCategory(ShopCategoryType.Torso);
        Cards<ShopItemUI_SingleItem>().Find(static other => other.Data.EquipmentSlot == ItemEquipmentSlot.Torso)!.Press();
        // Trying on something for the torso takes the unpaid helmet off the figure again.
        Assert.Equal(0, ShownHead);

        Shop.JumpToCategory(ShopCategoryType.Head);
        // Five more than the price, so that the balance left over proves the price was taken once.
        Save.SetCurrency(card.Data.GetPrice() + 5, Currency.Coins);
        card.Press();
        Preview.OnBuy();
        Answer(new Confirmable.ButtonArgs(card.Data.GetPrice(), Currency.Coins));
        Assert.Equal((5, card.Data.ItemId, true), (Save.Coins, Items.PlayerWornItems[0], Items.DoesPlayerOwnTheItem(card.Data.ItemId, ItemEquipmentSlot.Head)));
        Assert.DoesNotContain(Cards<ShopItemUI_SingleItem>(), other => other.Data == card.Data);
        Assert.Null(Preview.SelectedItem);

        // Keys go on from there.
        RewardCeremonyUI.Instance!.OnCeremonyClicked();
        Assert.IsType<ShopItemUI_SingleItem>(Game.World.UI.Selected);
    }

    [Fact]
    public void WhatPlayersComeByWhileTheyAreAskedCostsNothing()
    {
        Open(ShopCategoryType.Head);
        ShopItemUI_SingleItem card = Cards<ShopItemUI_SingleItem>().First(static card => card.Data.GetCurrency() == Currency.Coins);
        int price = card.Data.GetPrice();
        Save.SetCurrency(price, Currency.Coins);
        card.Press();
        Preview.OnBuy();
        // The helmet arrives while the question is open. The confirmation must look again at what
        // is owned, or the player would pay for a thing they already have.
        Items.OnItemAddedToInventory(card.Data.ItemId, ItemEquipmentSlot.Head);
        Answer(new Confirmable.ButtonArgs(price, Currency.Coins));
        Assert.Equal(price, Save.Coins);
    }

    [Fact]
    public void GemsBecomeWhatTheCardSaysAsOftenAsThereAreEnough()
    {
        Save.SetCurrency(45, Currency.Gems);
        Open(ShopCategoryType.Blueprints);
        ShopItemUI_CurrencyExchange card = Cards<ShopItemUI_CurrencyExchange>()[^2];
        // Two exchanges at 20 gems take 45 down to 5, so the third press can't be paid and opens
        // the pop-up about missing funds instead.
        for (int i = 0; i < 2; i++)
        {
            card.Press();
            Answer(new Confirmable.ButtonArgs(20, Currency.Gems));
        }

        card.Press();
        Game.RunSeconds(1f);
        Assert.Equal((5, 400, true), (Save.Gems, Save.Blueprints, PopupController.Instance!.IsOpen(CustomContentType.InsufficientFunds)));
    }

    [Fact]
    public void TheShelfKnowsWhereThePlayerIs()
    {
        Open(ShopCategoryType.Coins);
        Assert.Equal((ShopCategoryType.Coins, false), (Shop.CurrentCategoryType, Preview.IsShown));
        ScrollView shelf = Menu.Object.GetInChildren<ShopPage>(includeInactive: true)!.ScrollRect;
        // Zero is the start of the shelf, where the helmets are, and an X of 1 below is its far
        // end, where the blueprints are. The current department follows the scrolling without a
        // tab being pressed.
        shelf.NormalisedPosition = default;
        Game.RunFrames(2);
        Assert.Equal((ShopCategoryType.Head, true), (Shop.CurrentCategoryType, Preview.IsShown));
        shelf.NormalisedPosition = new(1f, 0f);
        Game.RunFrames(2);
        Assert.Equal((ShopCategoryType.Blueprints, false), (Shop.CurrentCategoryType, Preview.IsShown));

        // Who has all helmets finds no department for them, and begins with the next one.
        foreach (SingleItemData item in Items.GetSlotItemsSortedByRarityWithoutOwned(ItemEquipmentSlot.Head)) Items.OnItemAddedToInventory(item.ItemId, ItemEquipmentSlot.Head);
        // The shop is left and opened again, so that it is built from the new inventory. Asking
        // for the empty department then leads to the torso.
        Menu.OnBackButtonClicked();
        Assert.Equal(MainMenuState.Garage, Menu.GetCurrentState());
        Open(ShopCategoryType.Head);
        Assert.Equal((ShopCategoryType.Torso, false), (Shop.CurrentCategoryType, Shop.Sells(ShopCategoryType.Head)));
        Assert.Equal(4, Menu.Object.GetAllInChildren<ShopTabButton>().Count);
    }

    [Fact]
    public void ASeasonsDepartmentSaysHowLongItStays()
    {
        GameData.Instance!.ForcedSeasonalEvent = new(GlobalSettings.SeasonalEvent.Easter, DateTime.UtcNow, DateTime.UtcNow.AddHours(3));
        CategoryItemMap coins = Shop.Catalogue.GetCategory(ShopCategoryType.Coins)!;
        // The seasonal department borrows the coin cards, so that it has something on its shelf to
        // be shown with.
        Shop.Catalogue = new() { allItems = [coins, new() { Type = ShopCategoryType.Seasonal, Name = "Easter", CurrencyExchangItems = coins.CurrencyExchangItems }] };
        Open(ShopCategoryType.Seasonal);
        Game.RunSeconds(1.5f);
        // Of the three hours a second or two is gone by now, which shows as 02h 59m.
        Assert.Contains(Menu.Object.GetAllInChildren<Label>(), static label => label.Text.StartsWith("<sprite name=Stopwatch> 02h 59m", StringComparison.Ordinal));
    }

    [Fact]
    public void AnOfferHasItsPriceWhoeverWearsIt()
    {
        // The figure is swapped before the offer is opened, so a price that depended on it would
        // show here.
        Menu.CustomizePlayerUI!.OnSwapGenderPressed();
        DateTimeProvider.OverrideCurrentTime(new DateTime(2026, 12, 20));
        Open(ShopCategoryType.Seasonal);
        Assert.Contains(Assert.Single(Cards<ShopItemUI_Offer>()).GetAllInChildren<Label>(), static label => label.Text.Contains("80", StringComparison.Ordinal));
    }

    [Fact]
    public void AnOfferIsPaidAndGivenInOneStepAndLeavesTheShelf()
    {
        Save.SetCurrency(100, Currency.Gems);
        IapItemSO offer = OpenOffer();
        Menu.Object.GetInChildren<ShopPackPreviewUI>()!.GetAllInChildren<GenericButton>().Single(static button => button.IsActive).Press();

        // It counts at once, before anything is saved or shown.
        Answer(new Confirmable.ButtonArgs(80, Currency.Gems), runsOn: false);
        // No frame has run since the press, so payment and ownership must both be settled within
        // the button's own call.
        Assert.Equal((20, true), (Save.Gems, offer.storeItems.TrueForAll(static item => item.IsOwned)));
        Game.RunSeconds(0.5f);
        Assert.Equal((MainMenuState.Shop, false), (Menu.GetCurrentState(), Shop.Sells(ShopCategoryType.Seasonal)));
        Answer("Equip");
        // The offer's first two items belong to the slots 0 and 1, in that order.
        Assert.Equal(offer.GetItemIDs()[..2], Items.PlayerWornItems[..2]);
    }

    [Theory]
    [InlineData(100, 0, true, 80, 20)]
    [InlineData(100, 1, true, 40, 60)]
    [InlineData(100, 2, true, 0, 100)]
    [InlineData(79, 0, true, 80, 79)]
    [InlineData(100, 0, false, 80, 100)]
    public void AnOfferIsOnlySoldInItsSeasonAndForWhatThePlayerLacks(int gems, int owned, bool isInSeason, int price, int left)
    {
        // The offer is fetched in its season even for the case outside it; the date moves on
        // afterwards, as for a player who kept the page open.
        IapItemSO offer = OpenOffer();
        Save.SetCurrency(gems, Currency.Gems);
        foreach (RewardData item in offer.storeItems.Take(owned)) Items.OnItemAddedToInventory(item.id, item.equipSlot);
        if (!isInSeason) DateTimeProvider.OverrideCurrentTime(new DateTime(2027, 1, 2));
        // The price is read before buying, because it depends on what is still missing: 80 for
        // both pieces, 40 with one owned, 0 with both.
        offer.GetPrice(out _, out int asked);
        // An empty list means nothing was sold. With 79 gems for a price of 80 the balance stays
        // 79, so no purchase is expected.
        Assert.Equal((price, gems != left), (asked, offer.Buy().Count > 0));
        // A second purchase gives nothing in any of the cases: either the pieces are owned by now,
        // or what refused the first one still holds.
        Assert.Equal((left, 0), (Save.Gems, offer.Buy().Count));
    }

    [Fact]
    public void AQuestionThatStayedOpenPastTheSeasonSellsNothing()
    {
        Save.SetCurrency(100, Currency.Gems);
        OfferSale.Ask(OpenOffer());
        // The season ends between the question and its answer, so the confirmation has to check
        // the date itself; otherwise 80 of the 100 gems would go.
        DateTimeProvider.OverrideCurrentTime(new DateTime(2027, 1, 2));
        Answer(new Confirmable.ButtonArgs(80, Currency.Gems));
        Assert.Equal((100, MainMenuState.Shop, "Fully Decorated"), (Save.Gems, Menu.GetCurrentState(), Question()));
    }

    [Fact]
    public void AnAdvertPaysForTheThingOfTheDayOnce()
    {
        var adverts = new TestAdverts();
        Open(ShopCategoryType.Head);
        ShopItemUI_SingleItem card = Cards<ShopItemUI_SingleItem>()[0];
        card.Press();
        // Without an advert client there is nothing to pay with, so the thing of the day isn't
        // free yet.
        Assert.False(ShopCharacterPreviewController.IsFree(card.Data));

        AdManager.Client = adverts;
        AdManager.Init();
        Preview.OnBuy();
        Answer(new Confirmable.ButtonArgs(isAd: true));
        // The player has left the shop when the reward comes. The item must still be given and
        // worn, and the second reward must not add it twice.
        Menu.OpenBikeCustomization();
        adverts.Chosen.Reward();
        adverts.Chosen.Reward();
        Assert.Equal((card.Data.ItemId, 0), (Items.PlayerWornItems[0], Save.Coins));
        Assert.Single(Items.GetOwnedItemListForSlot(ItemEquipmentSlot.Head), card.Data.ItemId);
    }

    /// <summary>
    /// Cards that are switched off count as well, so those scrolled out of sight are found too.
    /// </summary>
    private static List<T> Cards<T>()
        where T : ShopItemUI => Menu.Object.GetAllInChildren<T>(includeInactive: true);

    private void Open(ShopCategoryType type)
    {
        // Going by way of the garage makes the shop open anew even if it was showing, and the
        // frames let it lay out and scroll to the department.
        Menu.OpenGarage();
        Shop.OpenToCategory(type);
        Game.RunFrames(3);
    }

    /// <summary>The one for Christmas.</summary>
    private IapItemSO OpenOffer()
    {
        // The date comes first, as the department exists in the season alone. It stays in force
        // for the rest of the test, in place of the constructor's.
        DateTimeProvider.OverrideCurrentTime(new DateTime(2026, 12, 20));
        Open(ShopCategoryType.Seasonal);
        ShopItemUI_Offer card = Assert.Single(Cards<ShopItemUI_Offer>());
        card.Press();
        Game.RunFrames(2);
        Assert.Equal(MainMenuState.PreviewShopPack, Menu.GetCurrentState());
        return card.Offer;
    }

    private string Question()
    {
        // Half a second lets an old pop-up go and a new one come. Single then fails if none or
        // more than one is visible.
        Game.RunSeconds(0.5f);
        return Game.World.Scenes.GetAll<GenericPopupUI>().Single(static popup => popup.IsVisible).Confirmable!.Title;
    }

    private void Answer(Confirmable.ButtonArgs args, bool runsOn = true)
    {
        // A button for a price gets its text from ApplyTo, so a sample is dressed the same way to
        // learn what to look for. For other buttons the sample stays empty and the text of the
        // arguments is used.
        var sample = new GenericButton();
        if (args.ButtonType == Confirmable.ButtonArgs.Type.Resource) args.ApplyTo(sample);
        Answer(sample.Text.Length > 0 ? sample.Text : args.Text, runsOn);
    }

    /// <summary>
    /// The text must match exactly one button of the one visible pop-up. With runsOn false the test
    /// looks at the state right after the press, before another frame.
    /// </summary>
    private void Answer(string text, bool runsOn = true)
    {
        Game.RunSeconds(0.5f);
        Game.World.Scenes.GetAll<GenericPopupUI>().Single(static popup => popup.IsVisible).GetAllInChildren<GenericButton>().Single(button => button.Text == text).Press();
        if (runsOn) Game.RunSeconds(0.5f);
    }
}
