using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Data.Items;

/// <summary>Something that comes with a <see cref="BikeItem"/> and hangs on a part of the bike.</summary>
public sealed class BikeSlotItem : Component
{
    /// <summary>The part that it hangs on.</summary>
    public ItemEquipmentParentSlotBike ItemEquipmentParentSlotBike;

    /// <summary>Lets it swing on the bike's body.</summary>
    public ConfigurableJoint? ItemJoint;

    /// <summary>The joint finds by itself where it holds on to the body.</summary>
    public bool AutoConfigureAnchors = true;

    /// <summary>Where it holds on to the body, if it doesn't find that by itself.</summary>
    public Vector3 JointAnchors;
}
