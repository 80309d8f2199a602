/*
 * Makes a tab that runs the given action when pressed, and picks its icon from the department it
 * stands for.
 */
using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Garage.Rider;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Shop;

/// <summary>Leads to a department of the shop.</summary>
public sealed class ShopTabButton(ShopCategoryType type, Action open) : SlotTab(FindIcon(type), open)
{
    public ShopCategoryType Type => type;

    /// <summary>
    /// Arms are tried in order: the named departments first, then equipment slots, then the shop
    /// icon for the rest. Static, because it runs before the base constructor.
    /// </summary>
    private static Icon? FindIcon(ShopCategoryType type) => type switch
    {
        ShopCategoryType.Seasonal => Icons.Find("Events"),
        ShopCategoryType.Coins => Icons.Find("Coin"),
        ShopCategoryType.Gems => Icons.Find("Gem"),
        ShopCategoryType.Tickets => Icons.Find("Ticket"),
        ShopCategoryType.Blueprints => Icons.Find("Blueprint"),
        _ when type.IsEquipmentSlot() => VisualItemUI.FindIcon(Helpers.ShopCategoryTypeToItemEquipmentSlot(type)),
        _ => Icons.Find("Shop"),
    };
}
