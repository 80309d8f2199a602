using Korvalo.Game.Data;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Data.Shop;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Screens.Shop;

/// <summary>A department of the shop.</summary>
public sealed class CategoryItemMap
{
    public ShopCategoryType Type;
    public string Name = "";
    public string Subtitle = "";

    /// <summary>Departments for riders have none: they sell all that the player doesn't own yet.</summary>
    public List<CurrencyExchangItemSO> CurrencyExchangItems = [];

    /// <summary>Several things for one price each.</summary>
    public List<IapItemSO> Offers = [];

    public ShopCategoryLayoutGroup.Settings Settings = new();

    public IReadOnlyList<IShopItem> GetItems()
    {
        if (!Type.IsEquipmentSlot()) return [.. Offers.Where(static offer => offer.IsOnSale), .. CurrencyExchangItems];
        return ItemDataManager.Instance?.GetSlotItemsSortedByRarityWithoutOwned(Helpers.ShopCategoryTypeToItemEquipmentSlot(Type)) ?? [];
    }

    /// <summary>What belongs to a season is there for as long as that lasts.</summary>
    public CountdownTimer? GetTimer() =>
        Type == ShopCategoryType.Seasonal && GlobalSettings.GetRemainingSeasonalEventDuration() is var left && left > TimeSpan.Zero ? new CountdownTimer(left) : null;
}
