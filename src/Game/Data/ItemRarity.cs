namespace Korvalo.Game.Data;

/// <summary>How rare an item is. Content holds the numbers.</summary>
public enum ItemRarity
{
    Default = 0,
    Common = 1,
    Rare = 2,
    Epic = 3,
    Legendary = 4,
}
