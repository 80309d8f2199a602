using Korvalo.Game.Data.Items;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.Analytics;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Screens.Rewards;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Framework;

/// <summary>Asks whether the player wants to buy something to wear, and sells it.</summary>
public sealed partial class ItemConfirmable : Confirmable
{
    public int ItemId { get; private set; }

    public ItemEquipmentSlot ItemSlot { get; private set; }

    public override bool OnRightBClicked()
    {
        if (!LocalDataManager.CanAfford(UsedResource, Price, flashNoResource: true) || ItemDataManager.Instance is not { } items) return false;
        SingleItemData item = items.GetItemDataWithIdForSlot(ItemId, ItemSlot);
        items.OnItemAddedToInventory(ItemId, ItemSlot);
        FirebaseAnalytics.SetCustomizeItemPurchased(item.ItemName);
        MainMenuUI.Instance?.CustomizePlayerUI?.EquipItem(ItemId, ItemSlot);
        items.SaveWornItems();
        RewardCeremonyManager.Instance?.OpenRewardScreenItemData(item);
        base.OnRightBClicked();
        return true;
    }
}
