using System.Globalization;

namespace Korvalo.Game.Shell;

public static partial class Helpers
{
    public static IconNames GetIconName(Currency c) => c switch
    {
        Currency.Coins => IconNames.Coin,
        Currency.Gems => IconNames.Gem,
        Currency.Tickets => IconNames.Ticket,
        Currency.BikeParts => IconNames.Blueprint,
        _ => throw new NotImplementedException($"There is no icon for the currency {c}."),
    };

    public static string GetCurrencyDisplayName(Currency c) => c switch
    {
        Currency.Coins => "Coins",
        Currency.Gems => "Gems",
        Currency.Tickets => "Tickets",
        Currency.BikeParts => "Bike Parts",
        _ => "",
    };

    /// <summary>The mark that shows an icon within a text.</summary>
    public static string GetIconString(IconNames icon) => $"<sprite name={icon}>";

    public static string GetTimeLeftString(string timeLeft) => $"{GetIconString(IconNames.Stopwatch)} {timeLeft}";

    public static string GetPriceString(Currency c, int price) => string.Create(CultureInfo.InvariantCulture, $"{GetIconString(GetIconName(c))} {price:N0}");

    public static string GetGainString(Currency c, int gain) => string.Create(CultureInfo.InvariantCulture, $"+{gain:N0} {GetIconString(GetIconName(c))}");

    /// <summary>The same for gains that fly to their counter; empty for currencies whose gains are not named there.</summary>
    public static string GetCurrencyAmountText(Currency currency, int amount) => currency is Currency.Coins or Currency.Gems ? GetGainString(currency, amount) : "";

    /// <summary>The department of the shop that sells items for a slot; the default one where none does.</summary>
    public static ShopCategoryType ItemEquipmentSlotToShopCategoryType(ItemEquipmentSlot slot) => slot switch
    {
        ItemEquipmentSlot.Head => ShopCategoryType.Head,
        ItemEquipmentSlot.Torso => ShopCategoryType.Torso,
        ItemEquipmentSlot.Legs => ShopCategoryType.Legs,
        _ => ShopCategoryType.Default,
    };

    /// <summary>The slot of what a department sells; the head for all that sell nothing to wear.</summary>
    public static ItemEquipmentSlot ShopCategoryTypeToItemEquipmentSlot(ShopCategoryType type) => type switch
    {
        ShopCategoryType.Legs => ItemEquipmentSlot.Legs,
        ShopCategoryType.Torso => ItemEquipmentSlot.Torso,
        _ => ItemEquipmentSlot.Head,
    };
}
