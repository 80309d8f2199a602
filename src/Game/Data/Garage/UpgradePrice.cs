/*
 * Pairs an amount with the currency it is paid in.
 */
using Korvalo.Game.Shell;

namespace Korvalo.Game.Data.Garage;

public sealed class UpgradePrice
{
    public Currency Currency = Currency.Coins;
    public int Amount;

    /// <summary>
    /// Leaves the price at zero coins.
    /// </summary>
    public UpgradePrice()
    {
    }

    public UpgradePrice(Currency currency, int amount) => (Currency, Amount) = (currency, amount);
}
