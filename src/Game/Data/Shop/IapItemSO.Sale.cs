using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Data.Shop;

/// <content>What it costs, and how it is sold.</content>
public sealed partial class IapItemSO : IShopItem
{
    /// <summary>In gems, for all of it.</summary>
    public int price;

    /// <summary>Out of its season, and for players who have all of it, there is nothing to sell.</summary>
    public bool IsOnSale => (seasonalEvent == GlobalSettings.SeasonalEvent.None || IsInSeason()) && GetMissingItems().Count > 0;

    /// <summary>Who has some of it already pays only for the rest.</summary>
    public string GetPrice(out Currency currency, out int amount)
    {
        (currency, amount) = (Currency.Gems, (price * GetMissingItems().Count + storeItems.Count - 1) / storeItems.Count);
        return Helpers.GetPriceString(currency, amount);
    }

    /// <summary>Takes the price and gives what the player lacks, all in one call, so that a save holds both or neither.</summary>
    /// <returns>What the player has got; nothing if the offer is over by now, or can't be paid.</returns>
    public IReadOnlyList<RewardData> Buy()
    {
        if (LocalDataManager.Instance is not { } save || !IsOnSale) return [];
        List<RewardData> missing = GetMissingItems();
        GetPrice(out Currency currency, out int amount);
        if (!LocalDataManager.CanAfford(currency, amount)) return [];
        save.ModifyCurrency(-amount, currency);
        foreach (RewardData item in missing) item.GiveReward(equip: false, item.storeItemType == RewardData.Type.Currency, giveReplacementReward: false, item.GetSponsorMultiplier());
        return missing;
    }

    private List<RewardData> GetMissingItems() => storeItems.FindAll(static item => !item.IsOwned);
}
