using Korvalo.Engine.Content;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Shop;

/// <summary>The departments of the shop, in the order of its shelf.</summary>
public sealed class ShopCatalogue : DataAsset
{
    public List<CategoryItemMap> allItems = [];

    public CategoryItemMap? GetCategory(ShopCategoryType type) => allItems.Find(category => category.Type == type);
}
