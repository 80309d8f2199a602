/*
 * Names the two directions of exchange, paid currency first.
 */
namespace Korvalo.Game.Data.Shop;

public sealed partial class CurrencyExchange
{
    public enum Type
    {
        GemToCoin = 0,
        CoinToTicket = 1,
    }
}
