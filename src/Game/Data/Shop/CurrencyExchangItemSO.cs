using Korvalo.Engine.Rendering;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Data.Shop;

/// <summary>Gems for another currency. It can be had any number of times.</summary>
public sealed class CurrencyExchangItemSO : IShopItem
{
    public Type type;
    public Texture? illustration;

    /// <summary>In gems.</summary>
    public int price;

    /// <summary>What it gives, without what the sponsors add.</summary>
    public RewardData rewardData = new() { storeItemType = RewardData.Type.Currency };

    public Texture? Illustration => illustration;

    public string GetPrice(out Currency currency, out int amount)
    {
        (currency, amount) = (GetPriceCurrency(), price);
        return Helpers.GetPriceString(currency, amount);
    }

    public Currency GetPriceCurrency() => type switch
    {
        Type.GemToCoin or Type.GemToTicket or Type.GemToBlueprint => Currency.Gems,
        _ => throw new NotImplementedException($"Nobody has said what {type} is paid in."),
    };

    public void GetRewardCurrencyAndAmount(out Currency currency, out int amount) => (currency, amount) = (rewardData.currency, rewardData.amount);

    /// <summary>What is paid: the sponsors add to it.</summary>
    public int GetBoostedRewardAmount() => rewardData.GetPaidAmount();

    public enum Type
    {
        GemToCoin = 0,
        GemToTicket = 1,
        GemToBlueprint = 2,
    }
}
