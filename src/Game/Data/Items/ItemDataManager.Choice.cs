/*
 * Sifts the catalogue by what the player owns, for wardrobe, shop and rewards, tests unlock
 * requirements and tracks which items count as new. The free item of a slot follows from the day's
 * number, and the pick is then held in memory, while the day on which it was taken goes into the
 * save. Marks on clothes are kept in the save too, but those on paint jobs live in a static set
 * and end with the process. Without a save, clothes show no marks and changes to them are dropped.
 */
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Experience;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Data.Items;

/// <content>What wardrobe and shop offer, what is new there, and what it takes to get it.</content>
public sealed partial class ItemDataManager
{
    private static readonly DateTime StartDateForNewItems = new(2024, 6, 12, 0, 0, 0, DateTimeKind.Unspecified);
    /// <summary>
    /// Shared by the whole process and never written to the save.
    /// </summary>
    private static readonly HashSet<int> SkinNotifications = [];

    private readonly Dictionary<ItemEquipmentSlot, int> _freeItemIDs = [];

    /// <summary>
    /// Whole days by the local clock, so it steps at local midnight: noon two days after the start
    /// gives 2. A clock set before the start gives 0, which keeps the number usable as an index.
    /// </summary>
    private static int Today => Math.Max(0, (DateTime.Now - StartDateForNewItems).Days);

    public static void AddNotificationToSkins(IEnumerable<int>? ids) => SkinNotifications.UnionWith(ids ?? []);

    public static void RemoveNotificationFromSkin(int id) => SkinNotifications.Remove(id);

    public static bool ShouldNotificationBeVisibleForSkin(int id) => SkinNotifications.Contains(id);

    /// <summary>
    /// The place in the array is the type, and the first amount above 0 wins: [0, 3, 5] gives type
    /// 1. Null, empty or all zeros give NoRequirement.
    /// </summary>
    public static ItemUnlockRequirementType GetRequirementTypeForItem(int[]? requirements) =>
        Array.FindIndex(requirements ?? [], static amount => amount > 0) is var type and >= 0 ? (ItemUnlockRequirementType)type : ItemUnlockRequirementType.NoRequirement;

    /// <summary>
    /// An array too short for the type counts as 0, which IsItemLockedForPlayer takes as nothing
    /// required.
    /// </summary>
    public static int GetRequirementAmountForItemFromType(int[]? requirements, ItemUnlockRequirementType type) =>
        requirements is not null && (int)type < requirements.Length ? requirements[(int)type] : 0;

    /// <summary>Whether the player still lacks something for an item.</summary>
    public static bool IsItemLockedForPlayer(int required, ItemUnlockRequirementType type)
    {
        if (required <= 0) return false;
        switch (type)
        {
            // Reaching the amount is enough: level 5 opens what requires 5. Without a manager the
            // comparison with null is false, so the item counts as open.
            case ItemUnlockRequirementType.ExperienceLevel: return LevelExperienceManager.Instance?.GetCurrentLevel() < required;
            case ItemUnlockRequirementType.HiddenCollectibles: return SecretCollectibleManager.Instance?.SecretCollectiblesCollected < required;
            case ItemUnlockRequirementType.LevelCompleted: return LevelDataManager.Instance?.GetHighestOpenLevelNumber() < required;
            case ItemUnlockRequirementType.TotalStars:
                D.LogError("Programmer has not yet supported total stars as requirement type");
                return false;
            default:
                D.LogError($"item has requirement type that is not supported: {type} with int {required}");
                return false;
        }
    }

    /// <summary>What riders of a body may wear, in the order of the wardrobe.</summary>
    public List<SingleItemData> GetAllCharacterItemsInSlotSortedByOwnedThenByRarity(ItemEquipmentSlot slot, bool isMale)
    {
        ItemEquipExclusivity others = isMale ? ItemEquipExclusivity.FemaleOnly : ItemEquipExclusivity.MaleOnly;
        List<int> owned = GetOwnedItemListForSlot(slot);
        // The keys are text, such as 1_1_0005_2_7 for a locked item that requires 5, with rarity 2
        // and id 7. Ordinal comparison goes by the characters alone, whatever the player's
        // language, and the padding puts 5 before 12.
        return [.. ItemDataAllSO.GetList(slot).Where(item => item.ItemExclusivity != others).OrderBy(item => item.GetOrderByString(owned), StringComparer.Ordinal)];
    }

    /// <summary>What the shop sells: the day's free item first, then by rarity.</summary>
    public List<SingleItemData> GetSlotItemsSortedByRarityWithoutOwned(ItemEquipmentSlot slot)
    {
        // With -1 no item matches, and rarity alone decides. Equals stay in catalogue order, as
        // the sort is stable.
        int free = GetDailyFreeItemIDForSlot(slot);
        return
        [
            .. ItemDataAllSO.GetList(slot)
                .Where(item => !item.IsIapExclusive && item.ItemRarity != ItemRarity.Default && !DoesPlayerOwnTheItem(item.ItemId, slot))
                .OrderByDescending(item => item.ItemId == free).ThenByDescending(static item => item.ItemRarity),
        ];
    }

    public List<SingleItemData> GetOwnedSlotItems(ItemEquipmentSlot slot) =>
        [.. ItemDataAllSO.GetList(slot).Where(item => DoesPlayerOwnTheItem(item.ItemId, slot)).OrderByDescending(static item => item.ItemRarity)];

    /// <summary>What can be had for an advert today; -1 for nothing. Once it is taken, the slot has none until the first start on another day.</summary>
    public int GetDailyFreeItemIDForSlot(ItemEquipmentSlot slot)
    {
        // A pick once made is held, so that gaining other items, which shortens the list below,
        // doesn't shift it.
        if (_freeItemIDs.TryGetValue(slot, out int known)) return known;
        // The default of -1 can't equal Today, which is at least 0, so a slot without an entry
        // goes on to a pick.
        if (LocalDataManager.Instance?.FreeItemDays.GetValueOrDefault(slot, -1) == Today) return -1;
        List<SingleItemData> missing = ItemDataAllSO.GetList(slot).FindAll(item => item.ItemId != 0 && !DoesPlayerOwnTheItem(item.ItemId, slot));
        List<SingleItemData> choice = missing.FindAll(static item => item.AdUnlockable);
        // Rare items step in only when nothing marked for adverts is missing.
        if (choice.Count == 0) choice = missing.FindAll(static item => item.ItemRarity == ItemRarity.Rare && !item.IsIapExclusive);
        if (choice.Count == 0) return -1;

        // On day 10 with 4 candidates, 10 % 4 picks the one at index 2. Nothing random is
        // involved, so a restart on the same day finds the same item as long as the candidates are
        // the same.
        return _freeItemIDs[slot] = choice[Today % choice.Count].ItemId;
    }

    /// <summary>The player has had today's free item of a slot.</summary>
    public static void NoteFreeItemTaken(ItemEquipmentSlot slot)
    {
        if (LocalDataManager.Instance is not { } save) return;
        Dictionary<ItemEquipmentSlot, int> days = save.FreeItemDays;
        // Replaces the slot's earlier day; GetDailyFreeItemIDForSlot compares it with Today.
        days[slot] = Today;
        save.FreeItemDays = days;
    }

    /// <summary>Something of a rarity that the player doesn't own; nothing if all of it is owned.</summary>
    public SingleItemData? GetRandonUnOwnedItemWithRarity(ItemRarity rarity)
    {
        // Draws from head, torso and legs only, and doesn't ask whether an item is still locked.
        // Ownership is looked up by the item's own EquipmentSlot, which the catalogue sets on
        // loading.
        List<SingleItemData> missing = ItemDataAllSO.GetAllItemDatas().FindAll(item =>
            item.ItemRarity == rarity && !item.IsIapExclusive && !DoesPlayerOwnTheItem(item.ItemId, item.EquipmentSlot));
        return missing.Count > 0 ? missing[Random.Shared.Next(missing.Count)] : null;
    }

    public void AddNotificationToItem(ItemEquipmentSlot slot, int id)
    {
        List<int> marked = GetCorrectNotificationListForSlot(slot);
        // A second mark for the same id would outlast one removal, since Remove takes out a single
        // entry.
        if (marked.Contains(id)) return;
        marked.Add(id);
        KeepNotifications(slot, marked);
    }

    public void RemoveNotificationFromItem(ItemEquipmentSlot slot, int id)
    {
        List<int> marked = GetCorrectNotificationListForSlot(slot);
        // The save is touched only if there was a mark.
        if (marked.Remove(id)) KeepNotifications(slot, marked);
    }

    public bool ShouldNotificationBeVisibleForItem(ItemEquipmentSlot slot, int id) => GetCorrectNotificationListForSlot(slot).Contains(id);

    /// <summary>Only these three slots have news.</summary>
    private static List<int> GetCorrectNotificationListForSlot(ItemEquipmentSlot slot) => slot switch
    {
        ItemEquipmentSlot.Head => LocalDataManager.Instance?.NotificationsForHead,
        ItemEquipmentSlot.Torso => LocalDataManager.Instance?.NotificationsForTorso,
        ItemEquipmentSlot.Legs => LocalDataManager.Instance?.NotificationsForLegs,
        _ => null,
    } ?? [];

    /// <summary>
    /// Has to cover the same slots as GetCorrectNotificationListForSlot. For others that method
    /// gives a fresh empty list, and what is added to it is dropped here.
    /// </summary>
    private static void KeepNotifications(ItemEquipmentSlot slot, List<int> marked)
    {
        if (LocalDataManager.Instance is not { } save) return;
        if (slot == ItemEquipmentSlot.Head) save.NotificationsForHead = marked;
        if (slot == ItemEquipmentSlot.Torso) save.NotificationsForTorso = marked;
        if (slot == ItemEquipmentSlot.Legs) save.NotificationsForLegs = marked;
    }
}
