namespace Korvalo.Game.Data.Items;

/// <summary>The parts of a bike that something can hang on.</summary>
public enum ItemEquipmentParentSlotBike
{
    MoveWithBody = 0,
    MoveWithBackWheel = 1,
    MoveWithFrontWheel = 2,
    PhysicsParent = 3,
    RotateWithBackWheel = 4,
    RotateWithFrontWheel = 5,
}
