using Korvalo.Game.Shell;

namespace Korvalo.Game.Data.Items;

/// <summary>Something for the rider to wear.</summary>
public sealed partial class SingleItemData
{
    public string ItemName = "";

    /// <summary>Its place in the list of its slot.</summary>
    public int ItemId;

    /// <summary>By <see cref="Currency"/>. The first one above 0 is the price.</summary>
    public int[] ItemPrice = [];

    /// <summary>By <see cref="ItemUnlockRequirementType"/>. The first one above 0 has to be reached.</summary>
    public int[] UnlockRequirements = [];

    public ItemRarity ItemRarity;

    public ItemEquipmentSlot EquipmentSlot;

    public ItemEquipExclusivity ItemExclusivity;

    /// <summary>It may be the free item of a day.</summary>
    public bool AdUnlockable;

    /// <summary>It is neither sold by itself nor among what comes by chance.</summary>
    public bool IsIapExclusive;

    private ItemUnlockRequirementType Requirement => ItemDataManager.GetRequirementTypeForItem(UnlockRequirements);

    /// <summary>The player hasn't reached yet what it takes to have it.</summary>
    public bool IsItemLocked() => Requirement != ItemUnlockRequirementType.NoRequirement && ItemDataManager.IsItemLockedForPlayer(RequirementAmount(), Requirement);

    public int RequirementAmount() => ItemDataManager.GetRequirementAmountForItemFromType(UnlockRequirements, Requirement);

    /// <summary>Where it stands among others, compared as text: first what is owned, then what can be had, then what is locked.</summary>
    public string GetOrderByString(List<int> ownedItems)
    {
        bool isOwned = ownedItems.Contains(ItemId);
        string locked = isOwned || !IsItemLocked() ? "0_0" : $"1_{RequirementAmount():D4}";
        return $"{(isOwned ? 0 : 1)}_{locked}_{(int)ItemRarity}_{ItemId}";
    }

    public Currency GetCurrency() => Array.FindIndex(ItemPrice, static price => price > 0) is var place and >= 0 ? (Currency)place : Currency.None;

    /// <summary>-1 for what can't be bought.</summary>
    public int GetPrice() => Array.Find(ItemPrice, static price => price > 0) is var price and > 0 ? price : -1;

    /// <summary>A name for its picture.</summary>
    public string GetSpriteID() => $"{EquipmentSlot}-{ItemId}";
}
