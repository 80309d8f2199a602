using Korvalo.Game.Data.Items;
using Korvalo.Game.Online.Analytics;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Screens.Rewards;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Framework;

/// <summary>Asks whether the player wants to buy something to wear, and sells it.</summary>
public sealed class ItemConfirmable : Confirmable
{
    public int ItemId { get; private set; }

    public ItemEquipmentSlot ItemSlot { get; private set; }

    /// <summary>Takes the price first, so that nothing that fails later gives it away. False also if the player has come by it while he was asked.</summary>
    public override bool OnRightBClicked()
    {
        if (ItemDataManager.Instance is not { } items || items.DoesPlayerOwnTheItem(ItemId, ItemSlot) || !TryTakePrice()) return false;
        Give(items.GetItemDataWithIdForSlot(ItemId, ItemSlot), items);
        RightBCallback?.Invoke();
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

    public sealed class ItemBuilder : BaseBuilder<ItemConfirmable, ItemBuilder>
    {
        public ItemBuilder SetItem(int itemId, ItemEquipmentSlot itemSlot) => Set(made => (made.ItemId, made.ItemSlot) = (itemId, itemSlot));
    }
}
