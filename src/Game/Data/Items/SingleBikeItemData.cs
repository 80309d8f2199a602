using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Data.Items;

/// <summary>A paint job of a bike.</summary>
public sealed class SingleBikeItemData
{
    /// <summary>Its place in the list of all paint jobs.</summary>
    public int ItemId;

    public Bike Bike;

    /// <summary>Holds a <see cref="BikeItem"/>.</summary>
    public Template? ItemPrefab;

    public ItemEquipmentSlotBike EquipmentSlot;

    public string DisplayName = "";

    /// <summary>The bike comes with it.</summary>
    public bool isDefaultSkin;

    /// <summary>Only those who own it get to see it.</summary>
    public bool IsIapExclusive;

    public Colour PrimaryColor = Colour.Black;
    public Colour SecondaryColor = Colour.White;

    public bool IsOwned() => ItemDataManager.Instance!.DoesPlayerOwnTheItem(ItemId, EquipmentSlot);
}
