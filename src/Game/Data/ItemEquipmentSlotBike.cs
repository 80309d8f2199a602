namespace Korvalo.Game.Data;

/// <summary>Where a bike wears an item.</summary>
public enum ItemEquipmentSlotBike
{
    Skin = 0,
}
