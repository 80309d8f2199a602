using Korvalo.Engine.Content;
using Korvalo.Engine.Models;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Data.Items;

/// <summary>All that riders can wear and all paint jobs. The first of each slot is what everybody begins with.</summary>
public sealed class ItemDataAllSO : DataAsset
{
    private const int Currencies = 5;

    public List<SingleItemData> AllHeadItems = [];
    public List<SingleItemData> AllTorsoItems = [];
    public List<SingleItemData> AllBackItems = [];
    public List<SingleItemData> AllLegItems = [];
    public List<SingleItemData> AllHandItems = [];
    public List<SingleItemData> AllFeetItems = [];
    public List<SingleBikeItemData> AllBikeSkins = [];

    /// <summary>Hangs out below a woman's helmets, but for the first one, which has it.</summary>
    public AssetLink<Model>? FemaleHair;

    /// <summary>What an owned item adds to the player's collection, by <see cref="ItemRarity"/>.</summary>
    public int[] CollectorPointsPerRarity = [];

    public List<SingleItemData> GetList(ItemEquipmentSlot slot) => slot switch
    {
        ItemEquipmentSlot.Head => AllHeadItems,
        ItemEquipmentSlot.Torso => AllTorsoItems,
        ItemEquipmentSlot.Back => AllBackItems,
        ItemEquipmentSlot.Legs => AllLegItems,
        ItemEquipmentSlot.Hands => AllHandItems,
        ItemEquipmentSlot.Feet => AllFeetItems,
        _ => throw new ArgumentOutOfRangeException(nameof(slot), $"fuu fuu {slot}"),
    };

    public SingleBikeItemData? GetDefaultBikeItemDataForBike(Bike bike) => AllBikeSkins.Find(skin => skin.isDefaultSkin && skin.Bike == bike);

    /// <summary>An item, or the slot's first one where there is none of that number.</summary>
    public SingleItemData GetItemDataWithIdInSlot(ItemEquipmentSlot slot, int id)
    {
        List<SingleItemData> items = GetList(slot);
        if (id >= 0 && id < items.Count) return items[id];
        D.LogError($"WTF, slot: {slot} is too short for: {id}");
        return items[0];
    }

    /// <summary>A paint job, or the very first one where there is none of that number.</summary>
    public SingleBikeItemData GetBikeItemDataWithId(int id)
    {
        if (id >= 0 && id < AllBikeSkins.Count) return AllBikeSkins[id];
        D.LogError($"WTF item id: {id}");
        return AllBikeSkins[0];
    }

    public Template? GetBikePrefabWithIdToSlot(int id) => GetBikeItemDataWithId(id).ItemPrefab;

    /// <summary>Any item of a slot, the one that everybody begins with included.</summary>
    public int GetRandomItemIDToSlot(ItemEquipmentSlot slot) => GetList(slot)[Random.Shared.Next(GetList(slot).Count)].ItemId;

    /// <summary>Different items that nobody begins with; fewer if there are no more.</summary>
    public List<SingleItemData> GetRandomItemsWithoutDefaults(int amount)
    {
        SingleItemData[] pool = [.. AllHeadItems.Skip(1), .. AllTorsoItems.Skip(1), .. AllLegItems.Skip(1)];
        Random.Shared.Shuffle(pool);
        return [.. pool.Take(amount)];
    }

    /// <summary>What shops and chances choose from.</summary>
    public List<SingleItemData> GetAllItemDatas() => [.. AllHeadItems, .. AllTorsoItems, .. AllLegItems];

    public List<SingleItemData> GetAllItemsInAList() => [.. AllHeadItems, .. AllBackItems, .. AllHandItems, .. AllFeetItems, .. AllLegItems, .. AllTorsoItems];

    public int GetCollectorPointsForItemInSlot(ItemEquipmentSlot slot, int id)
    {
        ItemRarity rarity = GetItemDataWithIdInSlot(slot, id).ItemRarity;
        if ((int)rarity < CollectorPointsPerRarity.Length) return GetCollectorPointsForRarity(rarity);
        D.LogError("WTF: RARITY BIGGEN THAN ARRAY");
        return 1;
    }

    public int GetCollectorPointsForRarity(ItemRarity rarity) => CollectorPointsPerRarity[(int)rarity];

    /// <summary>The paint jobs that the garage shows for a bike.</summary>
    public List<SingleBikeItemData> GetAllSkinsForBikeWithoutExclusive(Bike bike) =>
        AllBikeSkins.FindAll(skin => skin.Bike == bike && (!skin.IsIapExclusive || ItemDataManager.Instance!.PlayerOwnedBikeSkins.Contains(skin.ItemId)));

    public static (int Price, Currency Currency) GetDefaultPriceAccordingToRarity(ItemRarity rarity)
    {
        switch (rarity)
        {
            case ItemRarity.Default: return (0, Currency.Coins);
            case ItemRarity.Common: return (3000, Currency.Coins);
            case ItemRarity.Rare: return (20000, Currency.Coins);
            case ItemRarity.Epic: return (150000, Currency.Coins);
            case ItemRarity.Legendary: return (50, Currency.Gems);
            default:
                D.LogError($"Unsupported rarity: {rarity}");
                return (0, Currency.Coins);
        }
    }

    /// <summary>The same prices by currency, with -1 for those that it can't be paid in.</summary>
    public static int[] GetPriceAccordingToRarity(ItemRarity rarity)
    {
        int[] prices = new int[Currencies];
        Array.Fill(prices, -1);
        (int price, Currency currency) = GetDefaultPriceAccordingToRarity(rarity);
        if (price > 0) prices[(int)currency] = price;
        return prices;
    }

    /// <summary>Ids count on from 0 in each list, for saves and drives keep them.</summary>
    protected override void OnLoaded()
    {
        foreach (ItemEquipmentSlot slot in Enum.GetValues<ItemEquipmentSlot>())
        {
            CheckIds(slot.ToString(), GetList(slot).Select(static item => item.ItemId));
            foreach (SingleItemData item in GetList(slot)) item.EquipmentSlot = slot;
        }

        CheckIds("skin", AllBikeSkins.Select(static skin => skin.ItemId));
    }

    private static void CheckIds(string list, IEnumerable<int> ids)
    {
        foreach ((int place, int id) in ids.Index())
        {
            if (id != place) D.LogError($"The {list} at place {place} has the id {id}");
        }
    }
}
