/*
 * Follows what is chosen and what is in sight in the shop, and from that dresses the rider, aims
 * the camera, makes room on the page and keeps the buy button right. Open takes the page and
 * subscribes, and Close undoes both. The events in between lead to Show or Hide, which bring the
 * button up to date through ShowPrice. SelectedItem outlives Hide, so the thing can be tried on
 * again later. OnBuy goes through a popup to OnGained, which clears the choice and has
 * ShopController fill the shelf anew.
 */
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Cameras.Garage;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.Adverts;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Garage.Rider;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Shop;

/// <summary>Shows the player in whatever is chosen on the shelf, and sells it. It is the wardrobe's rider who tries things on.</summary>
public sealed class ShopCharacterPreviewController : Component
{
    private const float AimSeconds = 0.2f;

    /// <summary>Films the rider. What it looks at moves up and down.</summary>
    public StandView? View;

    /// <summary>Metres above the stand at which things for the head are looked at.</summary>
    public float HeadY = 1.5f;

    /// <summary>
    /// Slots other than torso and legs are looked at from HeadY.
    /// </summary>
    public float TorsoY = 1.15f;
    public float LegsY = 0.5f;

    private ShopPage? _page;
    /// <summary>
    /// Holds either the camera's move or the delayed hiding of the figure, so one replaces the
    /// other. When Aim moves the camera it thereby drops a hiding still to come, which would take
    /// away a rider who has just come back.
    /// </summary>
    private int? _posTweenId;

    public SingleItemData? SelectedItem { get; private set; }

    /// <summary>The rider has his part of the screen.</summary>
    public bool IsShown { get; private set; }

    internal static string UnlockText => $"{Helpers.GetIconString(IconNames.Ad)} Unlock";

    private static CustomizePlayerUI? Wardrobe => MainMenuUI.Instance?.CustomizePlayerUI;

    /// <summary>The day's free thing of its slot, while there is an advert to watch for it. Quiet ones are only offered in the wardrobe.</summary>
    public static bool IsFree(SingleItemData item) =>
        !AdManager.IsQuiet && ItemDataManager.Instance?.GetDailyFreeItemIDForSlot(item.EquipmentSlot) == item.ItemId && AdManager.IsAdAvailable(AdManager.AdType.item_reward);

    /// <summary>Writes on the button what the chosen thing costs by now.</summary>
    public void ShowPrice()
    {
        if (_page is not { } page) return;
        // Both conditions count: after Hide the choice is kept though the rider is gone, and a
        // rider can be shown with nothing chosen.
        page.BuyButton.IsActiveItself = page.Info.IsActiveItself = IsShown && SelectedItem is not null;
        if (!IsShown || SelectedItem is not { } item) return;
        page.Info.SetItemInfo(item);
        item.GetPrice(out Currency currency, out int price);
        if (IsFree(item)) page.BuyButton.SetText(GenericButtonType.Free, UnlockText);
        else page.BuyButton.SetMainPrice(new Confirmable.ButtonArgs(price, currency));
    }

    /// <summary>
    /// ShopController calls this before it fills the shelf, so that the handlers below hear the
    /// first department announced and can bring the rider in at once.
    /// </summary>
    internal void Open(ShopPage page)
    {
        _page = page;
        (IsShown, SelectedItem) = (false, null);
        page.BuyButton.OnClick = OnBuy;
        page.SetWide(isWide: true, instant: true);
        ShowPrice();
        Wardrobe?.ShowRider(isShown: true, page.Room);
        ShopItemUI_SingleItem.ItemSelected += OnItemSelected;
        ShopController.Instance?.CategoryChanged += OnCategoryChanged;
        ShopController.Instance?.CategoryVisibilityChanged += OnCategoryVisibilityChanged;
        LocalDataManager.CurrencyChanged += OnCurrencyChanged;
    }

    /// <summary>
    /// Runs when the shop closes and again on destruction; taking off handlers that are already
    /// gone does nothing.
    /// </summary>
    internal void Close()
    {
        ShopItemUI_SingleItem.ItemSelected -= OnItemSelected;
        ShopController.Instance?.CategoryChanged -= OnCategoryChanged;
        ShopController.Instance?.CategoryVisibilityChanged -= OnCategoryVisibilityChanged;
        LocalDataManager.CurrencyChanged -= OnCurrencyChanged;
        (IsShown, SelectedItem, _page) = (false, null, null);
        Wardrobe?.SetAllItemsToCurrentlyWorn();
        Wardrobe?.ShowRider(isShown: false);
    }

    /// <summary>
    /// ItemSelected and CurrencyChanged are static events, which would otherwise go on holding and
    /// calling a destroyed controller.
    /// </summary>
    protected override void OnDestroyed() => Close();

    private void OnCurrencyChanged(LocalDataManager.CurrencyChangeArgs change) => ShowPrice();

    /// <summary>Who presses the same card again means to buy: keys go on from the button for that.</summary>
    private void OnItemSelected(ShopItemUI_SingleItem? card)
    {
        // Must come before SelectedItem is overwritten, or each card would count as pressed twice.
        // The page is there, since this handler is subscribed only between Open and Close.
        if (card is not null && card.Data == SelectedItem) PopupController.SelectOnScreen(_page!.BuyButton);
        SelectedItem = card?.Data;
        Show(card is null ? ShopController.Instance!.CurrentCategoryType : Helpers.ItemEquipmentSlotToShopCategoryType(card.Data.EquipmentSlot));
    }

    /// <summary>What was chosen before is shown again when the player comes back to things for riders.</summary>
    private void OnCategoryChanged(ShopCategoryType type)
    {
        // Reaching another kind of department does not hide the rider here: he stays while any
        // department for riders is still in sight.
        if (type.IsEquipmentSlot()) Show(type);
    }

    private void OnCategoryVisibilityChanged(IReadOnlyList<ShopCategoryType> types)
    {
        for (int i = 0; i < types.Count; i++)
        {
            if (types[i].IsEquipmentSlot()) return;
        }

        Hide();
    }

    private void Show(ShopCategoryType type)
    {
        if (!type.IsEquipmentSlot())
        {
            Hide();
            return;
        }

        bool wasShown = IsShown;
        IsShown = true;
        // Jumps only on a fresh page where the rider was not shown yet; otherwise the page slides.
        _page!.SetWide(isWide: false, instant: !wasShown && _page.IsFresh);
        ShowFigure(true);
        // Back to his own things first, so that he tries on only the chosen one and nothing is
        // left of the choice before.
        Wardrobe?.SetAllItemsToCurrentlyWorn();
        if (SelectedItem is { } item) Wardrobe?.CharacterVisuals?.EquipItem(item.ItemId, item.EquipmentSlot);
        // The chosen thing goes before the department: with something for the torso chosen, coming
        // to the legs department still aims at 1.15. With nothing chosen it aims at 0.5. A rider
        // who was out of sight needs no glide, so the camera jumps.
        Aim(SelectedItem?.EquipmentSlot ?? Helpers.ShopCategoryTypeToItemEquipmentSlot(type), instant: !wasShown);
        ShowPrice();
    }

    private void Hide()
    {
        if (!IsShown) return;
        IsShown = false;
        World.Tweens.Cancel(_posTweenId);
        _page!.SetWide(isWide: true, instant: _page.IsFresh);
        // The figure stays until the page has slid over his place, or he would vanish in plain
        // view. On an upright page he is not switched off at all.
        if (!_page.IsUpright) _posTweenId = World.Tweens.Call(ShopPage.SlideSeconds, () => ShowFigure(false)).InRealTime().Id;
        ShowPrice();
    }

    private static void ShowFigure(bool isShown) => Wardrobe?.CharacterVisuals?.Object.IsActiveItself = isShown;

    private void Aim(ItemEquipmentSlot slot, bool instant)
    {
        if (View is not { } view) return;
        float y = slot switch { ItemEquipmentSlot.Torso => TorsoY, ItemEquipmentSlot.Legs => LegsY, _ => HeadY };
        // A move still under way would go on writing the same height and pull against the new one.
        World.Tweens.Cancel(_posTweenId);
        if (instant) view.Subject.Y = y;
        else _posTweenId = World.Tweens.Run(view.Subject.Y, y, AimSeconds, height => view.Subject.Y = height).With(Easing.EaseOutCubic).InRealTime().Id;
    }

    public void OnBuy()
    {
        if (SelectedItem is not { } item) return;
        // Asked anew at the press, because the advert may have gone or come since the button was
        // written.
        if (IsFree(item)) OfferAdvert(item);
        else OfferPurchase(item);
    }

    private void OfferPurchase(SingleItemData item)
    {
        item.GetPrice(out Currency currency, out int price);
        if (!LocalDataManager.CanAffordOpenPopUp(currency, price, flashNoResource: true)) return;
        // The callback only takes the thing off the shelf; it neither charges nor hands over,
        // unlike the advert's, which gives the thing itself.
        new ItemConfirmable.ItemBuilder()
            .SetItem(item.ItemId, item.EquipmentSlot)
            .SetTitleAndDescr("Purchase item", $"Do you want to buy {item.ItemName}?")
            .SetRawImage(RunTimeSpriteHandler.Instance?.GetSavedTexture(item))
            .SetPrice(price, currency)
            .SetRightButton(new Confirmable.ButtonArgs(price, currency))
            .SetRightCallback(() => OnGained(item))
            .SetLeftButton(new Confirmable.ButtonArgs("Back", style: GenericButtonType.Default))
            .BuildAndOpen();
    }

    private void OfferAdvert(SingleItemData item) => new Confirmable.Builder()
        .SetTitleAndDescr("Watch Ad", $"Get {item.ItemName} for free!")
        .SetRawImage(RunTimeSpriteHandler.Instance?.GetSavedTexture(item))
        .SetLeftButton(null)
        .SetRightButton(null)
        .SetMiddleButton(new Confirmable.ButtonArgs(isAd: true))
        .SetMiddleCallback(() => AdManager.TryToShowRewarded(AdManager.AdType.item_reward, () => OnRewardedAdWatched(item), null))
        .BuildAndOpen();

    /// <summary>The player may have left meanwhile, or have it from elsewhere.</summary>
    private void OnRewardedAdWatched(SingleItemData item)
    {
        // Checked when the advert ends, not when it starts, so a thing that came from elsewhere
        // meanwhile is neither given twice nor noted as today's free one.
        if (ItemDataManager.Instance is not { } items || items.DoesPlayerOwnTheItem(item.ItemId, item.EquipmentSlot)) return;
        ItemDataManager.NoteFreeItemTaken(item.EquipmentSlot);
        ItemConfirmable.Give(item, items);
        OnGained(item);
    }

    /// <summary>It leaves the shelf.</summary>
    private void OnGained(SingleItemData item)
    {
        // Cleared before Init, which announces the department again and so comes back to Show: the
        // rider then wears his own things and the button goes. Init uses the item to find the
        // place for the focus, and does nothing if the shop has been closed.
        SelectedItem = null;
        ShopController.Instance?.Init(item);
    }
}
