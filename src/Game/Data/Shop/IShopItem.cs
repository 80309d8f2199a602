using Korvalo.Game.Shell;

namespace Korvalo.Game.Data.Shop;

/// <summary>Something that the shop has on its shelf.</summary>
public interface IShopItem
{
    /// <summary>Its price, and the same as text.</summary>
    string GetPrice(out Currency currency, out int amount);
}
