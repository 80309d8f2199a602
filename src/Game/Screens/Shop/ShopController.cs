using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Shop;

/// <summary>The shop.</summary>
public partial class ShopController : Singleton<ShopController>
{
    /// <summary>Opens the shop at one of its departments.</summary>
    public void OpenToCategory(ShopCategoryType category)
    {
    }
}
