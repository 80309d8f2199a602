/*
 * Hands the shop an item's currency, amount and price text; what can't be bought gives -1 and an
 * empty text.
 */
using Korvalo.Game.Data.Shop;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Data.Items;

/// <content>How the shop sells it.</content>
public sealed partial class SingleItemData : IShopItem
{
    public string GetPrice(out Currency currency, out int amount)
    {
        (currency, amount) = (GetCurrency(), GetPrice());
        return currency == Currency.None ? "" : Helpers.GetPriceString(currency, amount);
    }
}
