using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Shop;

/// <summary>Knows where the sizes of the shop are kept.</summary>
public static class ShopSettingsProvider
{
    public static ShopLayoutSettings GetLayoutSettings() => GameWorld.Current.Assets.Load<ShopLayoutSettings>("data/shop_layout.json");
}
