using Jitter2.Collision;

namespace Korvalo.Engine.Physics.Simulation;

/// <summary>Finds the collider that a part of the simulation stands for.</summary>
internal static class ColliderParts
{
    public static Collider OwnerOf(IDynamicTreeProxy part) => part is PlacedShape placed ? placed.Collider : ((TriangleFace)part).Collider;
}
