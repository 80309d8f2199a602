namespace Korvalo.Game.Screens.Shop;

public partial class ShopLayoutElement
{
    /// <summary>What kind of element it is. Content holds the numbers.</summary>
    public enum Type
    {
        ItemSpacer = 0,
        CategorySpacer = 1,
        ItemLarge = 2,
        ItemMedium = 3,
        ItemSmall = 4,
    }
}
