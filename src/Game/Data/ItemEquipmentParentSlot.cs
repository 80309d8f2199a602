namespace Korvalo.Game.Data;

/// <summary>The points of the rider's body that parts of items hang on. The left one of a pair comes right before its right one.</summary>
public enum ItemEquipmentParentSlot
{
    Head = 0,
    UpperArmLeft = 1,
    UpperArmRight = 2,
    LowerArmLeft = 3,
    LowerArmRight = 4,
    HandLeft = 5,
    HandRight = 6,
    Chest = 7,
    ThighLeft = 8,
    ThighRight = 9,
    ShinLeft = 10,
    ShinRight = 11,
    FootLeft = 12,
    FootRight = 13,
    Spine = 14,
    Hips = 15,
    ElbowLeft = 16,
    ElbowRight = 17,
    KneeLeft = 18,
    KneeRight = 19,
    ShoulderLeft = 20,
    ShoulderRight = 21,
}
