/*
 * Offers a daily item for the slot on show in return for watching an advert. SetFreeItemButton
 * decides whether there is an offer and keeps it in _freeItem; a press asks the player, and
 * GiveFreeItem hands the item over once the advert calls back.
 */
using Korvalo.Game.Data.Items;
using Korvalo.Game.Online.Adverts;
using Korvalo.Game.Online.Analytics;
using Korvalo.Game.Screens.Framework;

namespace Korvalo.Game.Screens.Garage.Rider;

/// <content>One thing a day for watching an advert.</content>
public sealed partial class CustomizePlayerUI
{
    private SingleItemData? _freeItem;

    public void OnFreeItemPressed()
    {
        if (_freeItem is not { } item) return;
        new Confirmable.Builder()
            .SetTitleAndDescr("Watch Ad?", $"Get {item.ItemName} for free!")
            .SetRawImage(RunTimeSpriteHandler.Instance?.GetSavedTexture(item))
            .SetLeftButton(null)
            .SetRightButton(null)
            .SetMiddleButton(new Confirmable.ButtonArgs(isAd: true))
            .SetMiddleCallback(() => AdManager.TryToShowRewarded(AdManager.AdType.item_reward, () => GiveFreeItem(item), null))
            .BuildAndOpen();
    }

    /// <summary>It is offered only while there is an advert to watch for it.</summary>
    private void SetFreeItemButton()
    {
        int id = Items?.GetDailyFreeItemIDForSlot(CurrentSlot) ?? -1;
        // Without item data the id is -1, and the first test then keeps the others from touching
        // Items.
        bool isOffered = id >= 0 && !Items!.DoesPlayerOwnTheItem(id, CurrentSlot) && AdManager.IsAdAvailable(AdManager.AdType.item_reward);
        _freeItem = isOffered ? Items!.GetItemDataWithIdForSlot(id, CurrentSlot) : null;
        _page?.ShowFreeItem(_freeItem);
    }

    /// <summary>The player may have left meanwhile: it is his all the same.</summary>
    private void GiveFreeItem(SingleItemData item)
    {
        // Ownership is checked again, since the item may have been gained after the offer was
        // made.
        if (Items is not { } items || items.DoesPlayerOwnTheItem(item.ItemId, item.EquipmentSlot)) return;
        ItemDataManager.NoteFreeItemTaken(item.EquipmentSlot);
        items.OnItemAddedToInventory(item.ItemId, item.EquipmentSlot);
        FirebaseAnalytics.SetCustomizeItemPurchased(item.ItemName);
        EquipItem(item.ItemId, item.EquipmentSlot);
        // Close sets _page to null, so the screen is refreshed only while it is open. Populating
        // turns to the slot of the item and works out the offer again; the choice is shown after
        // the page is filled, as in ShowSlot.
        if (_page is not null)
        {
            _latestItemData = item;
            PopulateItemsAccordingToState(item.EquipmentSlot);
            _page.ShowChoice(item);
        }

        new Confirmable.Builder()
            .SetTitleAndDescr("Free item", $"You got {item.ItemName}!")
            .SetStyle(GenericPopupUI.Style.Reward)
            .SetRawImage(RunTimeSpriteHandler.Instance?.GetSavedTexture(item))
            .SetLeftButton(null)
            .SetRightButton(null)
            .SetMiddleButton(new Confirmable.ButtonArgs("Nice!", style: GenericButtonType.Default))
            .BuildAndOpen();
    }
}
