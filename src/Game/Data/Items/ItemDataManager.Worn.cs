using Korvalo.Engine.Diagnostics;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Data.Items;

/// <content>What rider and bikes have on. Whoever changes it says when that is to be kept.</content>
public sealed partial class ItemDataManager
{
    /// <summary>So many slots make a star.</summary>
    private const int SlotsForFashionStar = 3;

    /// <summary>The player wears other things than before.</summary>
    public event Action? OnNewItemsWorn;

    public void SetWornItemToSlot(int id, ItemEquipmentSlot slot)
    {
        PlayerWornItems[(int)slot] = id;
        RemoveNotificationFromItem(slot, id);
        if (IsEachSlotOtherThanDefault()) AchievementManager.AchievementProgressed("achievement_fashion_star");
    }

    /// <summary>The rider has changed most of what everybody begins with.</summary>
    public bool IsEachSlotOtherThanDefault() => PlayerWornItems.Count(static id => id != 0) >= SlotsForFashionStar;

    public void SetWornBikeItemToSlot(int id, Bike bike) => PlayerWornBikeItems[(int)bike] = id;

    public int GetItemIdOfCurrentlyWornItemInSlot(ItemEquipmentSlot slot) => PlayerWornItems[(int)slot];

    /// <summary>Keeps what the rider wears now.</summary>
    public void SaveWornItems()
    {
        LocalDataManager.Instance?.PlayerWornItems = [.. PlayerWornItems];
        Callbacks.Raise(OnNewItemsWorn, this);
    }

    /// <summary>Keeps what the bikes wear now.</summary>
    public void SaveWornBikeItems() => LocalDataManager.Instance?.PlayerWornBikeItems = [.. PlayerWornBikeItems];

    /// <summary>Puts all bikes into the paint that they come with.</summary>
    public void ResetAllWornBikeItems()
    {
        PlayerWornBikeItems = [.. Enum.GetValues<Bike>().Select(GetDefaultBikeItemForBike)];
        SaveWornBikeItems();
    }

    /// <summary>What somebody wears, slot by slot; the player without a list.</summary>
    public List<SingleItemData> GetPlayerWornItemDatas(int[]? items = null)
    {
        items ??= PlayerWornItems;
        if (items.Length == 0) items = GetDefaultCharacter();
        return [.. items.Take(Slots).Select((id, slot) => GetItemDataWithIdForSlot(id, (ItemEquipmentSlot)slot))];
    }

    /// <summary>What everybody begins with.</summary>
    public int[] GetDefaultCharacter() => new int[Slots];

    /// <summary>Clothes for an opponent who never chose any.</summary>
    public int[] DEBUG_GetRandomCharacter() => [.. Enum.GetValues<ItemEquipmentSlot>().Select(ItemDataAllSO.GetRandomItemIDToSlot)];

    /// <summary>The paint that a bike comes with; -1 for none.</summary>
    public int GetDefaultBikeItemForBike(Bike bike) => bike == Bike.Null ? -1 : ItemDataAllSO.GetDefaultBikeItemDataForBike(bike)?.ItemId ?? -1;

    /// <summary>The paint job that a bike wears.</summary>
    public int GetWornSkinIdForBike(Bike bike)
    {
        if (PlayerWornBikeItems[(int)bike] is var worn and >= 0) return worn;
        if (GetDefaultBikeItemForBike(bike) is var own and >= 0) return own;
        D.LogError($"{bike} does not have a default skin!");
        return 0;
    }

    public BikeItem? GetWornSkinForBike(Bike bike) => GetWornSkinForBike(bike, PlayerWornBikeItems[(int)bike]);

    /// <summary>A paint job for a bike: the one that it comes with where the number belongs to another bike or to none.</summary>
    public BikeItem? GetWornSkinForBike(Bike bike, int id)
    {
        SingleBikeItemData? skin = id >= 0 ? GetBikeItemDataWithIdForSlot(id, ItemEquipmentSlotBike.Skin, bike) : ItemDataAllSO.GetDefaultBikeItemDataForBike(bike);
        return skin?.ItemPrefab?.Model.Get<BikeItem>();
    }

    public SingleItemData GetItemDataWithIdForSlot(int id, ItemEquipmentSlot slot) => ItemDataAllSO.GetItemDataWithIdInSlot(slot, id);

    /// <param name="bike">Gets its own first paint job in place of one that belongs to another bike, unless it is <see cref="Bike.Null"/>.</param>
    public SingleBikeItemData GetBikeItemDataWithIdForSlot(int id, ItemEquipmentSlotBike slot, Bike bike)
    {
        SingleBikeItemData skin = ItemDataAllSO.GetBikeItemDataWithId(id);
        return bike == Bike.Null || skin.Bike == bike ? skin : ItemDataAllSO.GetDefaultBikeItemDataForBike(bike) ?? skin;
    }

    /// <summary>The paint jobs that the garage shows for a bike.</summary>
    public List<SingleBikeItemData> GetSkinIDsForBike(Bike bike) => ItemDataAllSO.GetAllSkinsForBikeWithoutExclusive(bike);
}
