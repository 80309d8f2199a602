using System.Numerics;

namespace Korvalo.Engine.Physics;

/// <summary>
/// Questions about what is where. Rays don't see a solid that they start in, and meet the triangles of meshes from their outward side only.
/// </summary>
public sealed partial class PhysicsWorld
{
    /// <summary>The nearest thing that a ray meets.</summary>
    /// <param name="direction">Of any length.</param>
    /// <param name="length">Metres; infinite for no end.</param>
    /// <param name="layers">One bit for each layer that is seen.</param>
    public bool RayCast(Vector3 origin, Vector3 direction, float length, out RayHit hit,
        int layers = LayerMask.Default, bool seesTriggers = false)
    {
        TakeOverChanges();
        return Queries.RayCast(origin, direction, length, layers, seesTriggers, out hit);
    }

    /// <summary>All colliders that a ray meets, each once, the nearest first. Answers how many there are, at most as many as fit.</summary>
    public int RayCastAll(Vector3 origin, Vector3 direction, float length, Span<RayHit> hits,
        int layers = LayerMask.Default, bool seesTriggers = false)
    {
        TakeOverChanges();
        return Queries.RayCastAll(origin, direction, length, layers, seesTriggers, hits);
    }

    /// <summary>Adds all colliders that a ball touches or holds to the list, each once.</summary>
    public void CollectTouched(Vector3 centre, float radius, List<Collider> found, int layers = LayerMask.All, bool seesTriggers = true)
    {
        TakeOverChanges();
        Queries.CollectTouched(centre, radius, layers, seesTriggers, found);
    }
}
