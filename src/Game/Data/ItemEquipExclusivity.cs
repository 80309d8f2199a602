namespace Korvalo.Game.Data;

/// <summary>Who can wear an item.</summary>
public enum ItemEquipExclusivity
{
    NoExclusivity = 0,
    MaleOnly = 1,
    FemaleOnly = 2,
}
