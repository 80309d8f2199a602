namespace Korvalo.Game.Shell;

/// <summary>What things are paid with. Saves and content hold the numbers.</summary>
public enum Currency
{
    None = 0,
    Coins = 1,
    Gems = 2,
    Tickets = 3,
    BikeParts = 4,
}
