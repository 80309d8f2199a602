using System.Numerics;
using Korvalo.Engine;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Garage.Rider;

/// <summary>Has an invisible rider, on whom one thing at a time is photographed as near as it fits.</summary>
internal sealed class ItemStudio : PhotoStudio
{
    private const float Margin = 1.04f;

    private readonly ItemFigure _figure;
    private ItemEquipmentSlot _slot;

    public ItemStudio(World world)
        : this(world, ItemFigure.Create(world.Assets))
    {
    }

    private ItemStudio(World world, ItemFigure figure)
        : base(world, "studio for items", figure.Object) => _figure = figure;

    /// <summary>Puts a thing before the eye. The rider takes his pose in the next frame.</summary>
    public void Show(SingleItemData item, bool isMale)
    {
        _slot = item.EquipmentSlot;
        _figure.Show(item, isMale);
    }

    protected override void Aim() => Aim(_figure.FindCorners(), FindSide(_slot), Margin);

    private static Vector3 FindSide(ItemEquipmentSlot slot) => slot switch
    {
        ItemEquipmentSlot.Head => new Vector3(0.8f, 0.16f, 0.58f),
        ItemEquipmentSlot.Legs => new Vector3(0.7f, 0.12f, 0.7f),
        ItemEquipmentSlot.Hands => new Vector3(0.95f, 0.16f, 0.27f),
        ItemEquipmentSlot.Feet => new Vector3(0.85f, 0.25f, 0.45f),
        _ => new Vector3(0.86f, 0.14f, 0.48f),
    };
}
