/*
 * Sells coins for gems and tickets for coins, at prices listed in the asset. GetConversions builds
 * the offers, and Purchase takes the chosen type and price and works out the yield again. Both go
 * through GetYield, so what is offered and what is given agree while the rates stay the same.
 */
using Korvalo.Engine.Content;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Pools;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Data.Shop;

/// <summary>Changes one currency into another.</summary>
public sealed class CurrencyExchange : DataAsset
{
    /// <summary>In gems.</summary>
    public List<int> GemToCoinConversionsPrices = [];

    /// <summary>Coins for a gem.</summary>
    public int GemToCoinConversionRate = 100;

    /// <summary>In coins.</summary>
    public List<int> CoinToTicketConversionsPrices = [];

    /// <summary>Coins for a ticket.</summary>
    public int CoinToTicketConversionRate = 200;

    /// <summary>All that is offered: what it costs and what it gives.</summary>
    public List<(int Price, int Yield)> GetConversions(Type type) =>
        [.. (type == Type.GemToCoin ? GemToCoinConversionsPrices : CoinToTicketConversionsPrices).Select(price => (price, GetYield(type, price)))];

    public static bool CanAfford(Type type, int price) => LocalDataManager.CanAfford(GetPaidCurrency(type), price);

    /// <summary>False if it can't be paid, or would give nothing.</summary>
    public bool Purchase(Type type, int price)
    {
        int yield = GetYield(type, price);
        // Every check comes before the first change to the save, so a refusal leaves both balances
        // alone. At 200 coins a ticket, a price of 150 yields 0 and is refused here.
        if (price <= 0 || yield <= 0 || LocalDataManager.Instance is not { } save || !CanAfford(type, price)) return false;
        Currency gained = type == Type.GemToCoin ? Currency.Coins : Currency.Tickets;
        ObjectPool.ParticleEffectData? effect = type == Type.GemToCoin
            ? new ObjectPool.ParticleEffectData { Title = "Currency Exchanged", Amount = Helpers.GetCurrencyAmountText(gained, yield), Currency = gained }
            : null;
        save.ModifyCurrency(-price, GetPaidCurrency(type));
        save.ModifyCurrency(yield, gained, particleData: effect);
        return true;
    }

    public bool BuyCoinsWithGems(int gems) => Purchase(Type.GemToCoin, gems);

    public bool BuyTicketsWithCoins(int coins) => Purchase(Type.CoinToTicket, coins);

    /// <summary>
    /// Gives the currency that is taken, not the one gained; a value outside the enum throws.
    /// </summary>
    private static Currency GetPaidCurrency(Type type) => type switch
    {
        Type.GemToCoin => Currency.Gems,
        Type.CoinToTicket => Currency.Coins,
        _ => throw new NotImplementedException(),
    };

    /// <summary>
    /// Tickets come from whole division: 400 coins at a rate of 200 give 2. A rate of zero or less
    /// gives 0 instead of a division by zero, and Purchase then refuses.
    /// </summary>
    private int GetYield(Type type, int price) =>
        type == Type.GemToCoin ? price * GemToCoinConversionRate : CoinToTicketConversionRate > 0 ? price / CoinToTicketConversionRate : 0;

    public enum Type
    {
        GemToCoin = 0,
        CoinToTicket = 1,
    }
}
