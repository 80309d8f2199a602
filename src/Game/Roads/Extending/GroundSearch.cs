using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Scenery.Building;

namespace Korvalo.Game.Roads.Extending;

/// <summary>Finds ground between two points of the world.</summary>
/// <param name="owner">Neither it nor what stands below it is ground.</param>
/// <param name="only">When there are any, only these and what stands below them are ground.</param>
internal sealed class GroundSearch(SceneObject owner, List<SceneObject?> only)
{
    private readonly SceneObject[] _only = [.. only.Where(static thing => thing.IsAlive()).Select(static thing => thing!)];

    private readonly Lazy<List<MeshRenderer>> _seen = new(() => owner.World!.Scenes.GetAll<MeshRenderer>());

    /// <summary>The nearest solid thing.</summary>
    public Vector3? FindSolid(Vector3 from, Vector3 to)
    {
        var hits = new RayHit[64];
        int count = owner.World!.Physics.RayCastAll(from, to - from, Vector3.Distance(from, to), hits);
        int nearest = Array.FindIndex(hits, 0, count, hit => IsGround(hit.Collider.Object));
        return nearest < 0 ? null : hits[nearest].Point;
    }

    /// <summary>The nearest thing that is seen, from either side.</summary>
    public Vector3? FindSeen(Vector3 from, Vector3 to)
    {
        float along = MeshRay.FindNearest(_seen.Value, from, to, part => IsGround(part.Object)).Along;
        return along <= 1f ? Vector3.Lerp(from, to, along) : null;
    }

    private bool IsGround(SceneObject thing) =>
        !thing.IsWithin(owner) && (_only.Length == 0 || Array.Exists(_only, thing.IsWithin));
}
