namespace Korvalo.Game.Shell;

/// <summary>Where the rider wears an item. Lists of worn items are in this order.</summary>
public enum ItemEquipmentSlot
{
    Head = 0,
    Torso = 1,
    Back = 2,
    Legs = 3,
    Hands = 4,
    Feet = 5,
}
