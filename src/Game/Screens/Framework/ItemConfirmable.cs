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
        Give(items.GetItemDataWithIdForSlot(ItemId, ItemSlot), items);
        base.OnRightBClicked();
        return true;
    }

    /// <summary>It is the player's, who has it on at once, and only then it is shown.</summary>
    internal static void Give(SingleItemData item, ItemDataManager items)
    {
        items.OnItemAddedToInventory(item.ItemId, item.EquipmentSlot);
        FirebaseAnalytics.SetCustomizeItemPurchased(item.ItemName);
        MainMenuUI.Instance?.CustomizePlayerUI?.EquipItem(item.ItemId, item.EquipmentSlot);
        items.SaveWornItems();
        RewardCeremonyManager.Instance?.OpenRewardScreenItemData(item);
    }
}
