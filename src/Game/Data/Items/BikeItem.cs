using Korvalo.Engine.Maths;
using Korvalo.Engine.Models;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Data.Items;

/// <summary>What a bike wears: its colours, things that hang on it, and what its exhaust blows.</summary>
public sealed class BikeItem : Component
{
    public ItemEquipmentSlotBike ItemSlot;

    /// <summary>The part of the bike that the item itself goes below.</summary>
    public ItemEquipmentParentSlotBike DefaultParentedSlot;

    /// <summary>By the names of the surfaces of the bike's model, tyres included.</summary>
    public Dictionary<string, Colour> Colours = [];

    public int itemId = -1;
    public ExhaustOverrides exhaustOverrides = new();

    private readonly List<BikeSlotItem> _slotObjects = [];

    /// <summary>All bikes that wear it share what is painted with it.</summary>
    public ColourScheme Paint => field ??= new ColourScheme { Colours = Colours };

    public ExhaustOverrides ExhaustOverrides => exhaustOverrides;

    /// <summary>The things that hang on the bike.</summary>
    public List<BikeSlotItem> GetAllSlotObjects()
    {
        if (_slotObjects.Count == 0) _slotObjects.AddRange(Object.GetAllInChildren<BikeSlotItem>());
        return _slotObjects;
    }

    protected override void OnWake() => GetAllSlotObjects();
}
