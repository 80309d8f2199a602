using Korvalo.Game.Data.Saving;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Data.Items;

/// <summary>What the player can wear and paint bikes with, owns and has on.</summary>
public sealed partial class ItemDataManager : Singleton<ItemDataManager>
{
    /// <summary>From this number on, items are only for trying things.</summary>
    private const int FirstDebugItem = 10000;

    /// <summary>The head that can't be bought.</summary>
    private const int BeyondLegendary = 33;

    private static readonly int Slots = Enum.GetValues<ItemEquipmentSlot>().Length;

    public ItemDataAllSO ItemDataAllSO = new();

    private readonly List<int>[] _owned = [.. Enumerable.Range(0, Slots).Select(static _ => new List<int>())];

    public List<int> PlayerOwnedBikeSkins { get; } = [];

    /// <summary>The item worn in each slot.</summary>
    public int[] PlayerWornItems { get; private set; } = new int[Slots];

    /// <summary>The paint job that each bike wears; -1 for the one that it comes with.</summary>
    public int[] PlayerWornBikeItems { get; private set; } = NoSkins();

    /// <summary>Takes everything from the save, which may have become another one.</summary>
    public void LoadAllPlayerData()
    {
        if (LocalDataManager.Instance is not { } save) return;
        foreach (List<int> owned in _owned) owned.Clear();
        PlayerOwnedBikeSkins.Clear();

        // Old saves lack the slots that came later.
        AddDefaultItemsAsOwnedItems();
        int[]?[] saved =
        [
            save.PlayerOwnedHeadItems, save.PlayerOwnedChestItems, save.PlayerOwnedBackItems,
            save.PlayerOwnedLegItems, save.PlayerOwnedHandItems, save.PlayerOwnedFeetItems,
        ];
        for (int slot = 0; slot < Slots; slot++) AddNew(_owned[slot], saved[slot]);
        AddNew(PlayerOwnedBikeSkins, save.PlayerOwnedBikeSkins);

        PlayerWornItems = save.PlayerWornItems;
        if (PlayerWornItems.Length < Slots) PlayerWornItems = [.. PlayerWornItems, .. new int[Slots - PlayerWornItems.Length]];

        PlayerWornBikeItems = NoSkins();
        int[] worn = save.PlayerWornBikeItems ?? [];
        worn.AsSpan(0, Math.Min(worn.Length, PlayerWornBikeItems.Length)).CopyTo(PlayerWornBikeItems);
        if (worn.Length > PlayerWornBikeItems.Length) D.LogError("Player worn bike item list is too short? this should not be possible");
    }

    public void SaveAllOwnedItems()
    {
        if (LocalDataManager.Instance is not { } save) return;
        save.PlayerOwnedHeadItems = [.. _owned[(int)ItemEquipmentSlot.Head]];
        save.PlayerOwnedChestItems = [.. _owned[(int)ItemEquipmentSlot.Torso]];
        save.PlayerOwnedLegItems = [.. _owned[(int)ItemEquipmentSlot.Legs]];
        save.PlayerOwnedBackItems = [.. _owned[(int)ItemEquipmentSlot.Back]];
        save.PlayerOwnedFeetItems = [.. _owned[(int)ItemEquipmentSlot.Feet]];
        save.PlayerOwnedHandItems = [.. _owned[(int)ItemEquipmentSlot.Hands]];
        save.PlayerOwnedBikeSkins = [.. PlayerOwnedBikeSkins];
    }

    /// <summary>Gives the player something to wear.</summary>
    public void OnItemAddedToInventory(int id, ItemEquipmentSlot slot)
    {
        if (id >= FirstDebugItem) return;
        List<int> owned = GetOwnedItemListForSlot(slot);
        if (owned.Contains(id))
        {
            D.LogWarning("item was already owned?");
        }
        else
        {
            owned.Add(id);
            SaveAllOwnedItems();
            AddNotificationToItem(slot, id);
            AchievementManager.AchievementProgressed("achievement_new_gear_new_me");
        }

        if (id == BeyondLegendary && slot == ItemEquipmentSlot.Head) AchievementManager.AchievementProgressed("achievement_beyond_legendary");
    }

    /// <summary>Gives the player a paint job. False if it was owned already.</summary>
    public bool OnItemAddedToInventory(int id)
    {
        if (PlayerOwnedBikeSkins.Contains(id)) return false;
        PlayerOwnedBikeSkins.Add(id);
        SaveAllOwnedItems();
        return true;
    }

    public bool DoesPlayerOwnTheItem(int id, ItemEquipmentSlot slot) => GetOwnedItemListForSlot(slot).Contains(id);

    /// <summary>Everybody owns the paint that a bike comes with.</summary>
    public bool DoesPlayerOwnTheItem(int id, ItemEquipmentSlotBike slot) =>
        PlayerOwnedBikeSkins.Contains(id) || GetBikeItemDataWithIdForSlot(id, slot, Bike.Null).isDefaultSkin;

    /// <summary>Something for head, torso or legs besides what everybody begins with.</summary>
    public bool DoesPlayerOwnAnyItem() =>
        new[] { ItemEquipmentSlot.Head, ItemEquipmentSlot.Torso, ItemEquipmentSlot.Legs }.Any(slot => GetOwnedItemListForSlot(slot).Count > 1);

    public List<int> GetOwnedItemListForSlot(ItemEquipmentSlot slot) => _owned[(int)slot];

    /// <summary>What everybody owns.</summary>
    public void AddDefaultItemsAsOwnedItems()
    {
        foreach (List<int> owned in _owned) AddNew(owned, [0]);
        AddNew(PlayerOwnedBikeSkins, [0]);
    }

    /// <summary>For developers: the player owns only what everybody does, and wears it.</summary>
    public void RemoveAllCharacterItems()
    {
        foreach (List<int> owned in _owned) owned.Clear();
        AddDefaultItemsAsOwnedItems();
        SaveAllOwnedItems();
        PlayerWornItems = new int[Slots];
        SaveWornItems();
    }

    public int GetTotalOwnedCollectorPoints() =>
        Enum.GetValues<ItemEquipmentSlot>().Sum(slot => GetOwnedItemListForSlot(slot).Sum(id => ItemDataAllSO.GetCollectorPointsForItemInSlot(slot, id)));

    /// <summary>What the player's items make of experience.</summary>
    public float GetExpModifierFromCollectedItems() => 1f;

    protected override void OnWake()
    {
        base.OnWake();
        if (Instance != this) return;
        LocalDataManager.Replaced += LoadAllPlayerData;
        LoadAllPlayerData();
    }

    protected override void OnStart() => LoadAllPlayerData();

    protected override void OnDestroyed()
    {
        LocalDataManager.Replaced -= LoadAllPlayerData;
        base.OnDestroyed();
    }

    /// <summary>A save may name something twice.</summary>
    private static void AddNew(List<int> owned, int[]? more)
    {
        foreach (int id in more ?? [])
        {
            if (!owned.Contains(id)) owned.Add(id);
        }
    }

    private static int[] NoSkins()
    {
        int[] none = new int[Enum.GetValues<Bike>().Length];
        Array.Fill(none, -1);
        return none;
    }
}
