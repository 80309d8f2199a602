using Korvalo.Game.Shell;

namespace Korvalo.Game.Data.Items;

/// <summary>How models name what riders wear.</summary>
public static class RiderParts
{
    /// <summary>What a woman lets out below every helmet that has no hair of its own.</summary>
    public const string Hair = "hair";

    public static string NameOf(ItemEquipmentSlot slot) => slot switch
    {
        ItemEquipmentSlot.Head => "head",
        ItemEquipmentSlot.Torso => "torso",
        ItemEquipmentSlot.Back => "back",
        ItemEquipmentSlot.Legs => "legs",
        ItemEquipmentSlot.Hands => "hands",
        ItemEquipmentSlot.Feet => "feet",
        _ => throw new ArgumentOutOfRangeException(nameof(slot), slot, "Riders have no such part."),
    };
}
