/*
 * Tells apart the exchanges of a shop item, which GetPriceCurrency prices in gems.
 */
namespace Korvalo.Game.Data.Shop;

public sealed partial class CurrencyExchangItemSO
{
    public enum Type
    {
        GemToCoin = 0,
        GemToTicket = 1,
        GemToBlueprint = 2,
    }
}
