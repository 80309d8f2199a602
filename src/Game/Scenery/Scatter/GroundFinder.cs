using System.Numerics;
using Korvalo.Engine;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Scenery.Building;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Scenery.Scatter;

/// <summary>
/// Finds what things can stand on: all that is solid, and the land and water that is only seen, since nobody rides there. It knows the land that
/// was there when it was made.
/// </summary>
public sealed class GroundFinder
{
    /// <summary>In metres: nobody sees land farther away.</summary>
    private const float FarthestLand = 5000f;

    private readonly PhysicsWorld _physics;
    private readonly MeshRenderer[] _land;
    private readonly RayHit[] _hits = new RayHit[64];

    public GroundFinder(World world)
    {
        _physics = world.Physics;
        _land = [.. world.Scenes.GetAll<MeshRenderer>().Where(static part => part.IsRunning && part.Object.Tag is Tags.Terrain or Tags.Water)];
    }

    /// <summary>The first ground that a ray meets. It goes through sensors.</summary>
    /// <param name="direction">Of length 1.</param>
    /// <param name="except">Neither it nor what stands below it is ground.</param>
    public bool TryFind(Vector3 origin, Vector3 direction, float length, int layers, SceneObject except, out GroundHit hit)
    {
        hit = FindLand(origin, direction, length, layers, except);
        int count = _physics.RayCastAll(origin, direction, length, _hits, layers);
        foreach (ref readonly RayHit solid in _hits.AsSpan(0, count))
        {
            if (solid.Distance >= hit.Distance) break;
            if (!solid.Collider.Object.IsWithin(except)) hit = new GroundHit(solid.Distance, solid.Point, solid.Normal, solid.Collider.Object);
        }

        return float.IsFinite(hit.Distance);
    }

    /// <summary>Whether the first ground on the way has one of these tags, or a sensor before it.</summary>
    /// <param name="direction">Of length 1.</param>
    public bool MeetsFirst(TagMask tags, Vector3 origin, Vector3 direction)
    {
        if (tags.IsEmpty) return false;
        GroundHit land = FindLand(origin, direction, float.PositiveInfinity, LayerMask.Default, except: null);
        int count = _physics.RayCastAll(origin, direction, float.PositiveInfinity, _hits, seesTriggers: true);
        foreach (ref readonly RayHit hit in _hits.AsSpan(0, count))
        {
            if (hit.Distance >= land.Distance) break;
            if (tags.Contains(hit.Collider.Object)) return true;
            if (!hit.Collider.IsTrigger) return false;
        }

        return tags.Contains(land.Ground);
    }

    /// <summary>The nearest land that is seen; infinitely far away where there is none.</summary>
    private GroundHit FindLand(Vector3 origin, Vector3 direction, float length, int layers, SceneObject? except)
    {
        length = MathF.Min(length, FarthestLand);
        (float along, Vector3 normal, MeshRenderer? land) = MeshRay.FindNearest(_land, origin, origin + direction * length,
            part => LayerMask.Contains(layers, part.Object.Layer) && (except is null || !part.Object.IsWithin(except)));
        return land is null
            ? new GroundHit(float.PositiveInfinity, default, default, null!)
            : new GroundHit(along * length, origin + direction * (along * length), normal, land.Object);
    }
}
