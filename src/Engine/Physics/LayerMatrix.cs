using Jitter2.Collision;
using Korvalo.Engine.Physics.Simulation;

namespace Korvalo.Engine.Physics;

/// <summary>Which layers take notice of each other. All do, until told otherwise.</summary>
public sealed class LayerMatrix : IBroadPhaseFilter
{
    private readonly int[] _ignored = new int[32];

    /// <summary>Lets two layers pass through each other; triggers between them notice nothing either.</summary>
    public void Ignore(int layer, int otherLayer)
    {
        _ignored[layer] |= 1 << otherLayer;
        _ignored[otherLayer] |= 1 << layer;
    }

    public bool AreHeeded(int layer, int otherLayer) => (_ignored[layer] & (1 << otherLayer)) == 0;

    bool IBroadPhaseFilter.Filter(IDynamicTreeProxy proxyA, IDynamicTreeProxy proxyB)
    {
        Collider a = ColliderParts.OwnerOf(proxyA);
        Collider b = ColliderParts.OwnerOf(proxyB);
        bool areSolid = !a.IsTrigger && !b.IsTrigger;
        return areSolid && AreHeeded(a.Object.Layer, b.Object.Layer) && !Joint.KeepsApart(a.AttachedBody, b.AttachedBody);
    }
}
