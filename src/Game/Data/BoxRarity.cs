namespace Korvalo.Game.Data;

/// <summary>How good a chest is. Lists of chests are in this order.</summary>
public enum BoxRarity
{
    Rare = 0,
    Epic = 1,
    Legendary = 2,
}
