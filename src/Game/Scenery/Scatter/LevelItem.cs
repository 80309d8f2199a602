using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Scenery.Scatter;

/// <summary>Puts things down on the ground.</summary>
public static class LevelItem
{
    /// <summary>In metres above the ground, so that nothing flickers.</summary>
    private const float Play = 0.01f;

    /// <summary>In metres: ground that a thing is in already, no deeper than this, is found as well.</summary>
    internal const float Backing = 0.5f;

    /// <summary>Steeper ground would push things far up, where they hang in the air. They rather stand in it.</summary>
    private const float LeastFacing = 0.6f;

    /// <summary>Moves a thing along a ray until its lowest point rests on the first ground there.</summary>
    /// <param name="rayDirectionWorld">Of any length; zero for straight down.</param>
    /// <param name="alignToNormal">It leans with the ground, and otherwise keeps its heading.</param>
    /// <param name="desiredForwardWorld">Where a thing that leans is to look.</param>
    /// <param name="createCollider">A thing without colliders is measured by what is seen of it.</param>
    /// <param name="ground">Whoever puts down many things has one for all.</param>
    /// <returns>False where there is no ground, or nothing to measure. Then it stays where it is.</returns>
    public static bool SnapToPlaneOriented(Transform transform, Vector3 rayDirectionWorld, float maxDistance, int layerMask, bool alignToNormal,
        Vector3? desiredForwardWorld = null, bool createCollider = false, GroundFinder? ground = null)
    {
        Vector3 direction = rayDirectionWorld.ToDirection();
        if (direction == Vector3.Zero) direction = -Vector3.UnitY;

        SceneObject thing = transform.Object;
        List<Collider> solids = thing.GetAllInChildren<Collider>();

        // A sensor around a thing may reach into the ground, unless the thing is nothing else.
        if (solids.Exists(static solid => !solid.IsTrigger)) solids.RemoveAll(static solid => solid.IsTrigger);
        List<MeshRenderer> meshes = solids.Count == 0 && createCollider ? thing.GetAllInChildren<MeshRenderer>() : [];
        if (!float.IsFinite(FindHeight(solids, meshes, Vector3.UnitY))) return false;

        ground ??= new GroundFinder(thing.World!);
        if (!ground.TryFind(transform.Position - direction * Backing, direction, maxDistance, layerMask, thing, out GroundHit hit)) return false;

        Vector3 normal = hit.Normal;
        if (alignToNormal) transform.Rotation = Align(transform, normal, desiredForwardWorld);

        // From there it has to be moved by no more than its own size.
        transform.Position = hit.Point;
        float missing = Vector3.Dot(hit.Point, normal) + Play - FindHeight(solids, meshes, normal);
        transform.Position += direction * (missing / MathF.Min(Vector3.Dot(direction, normal), -LeastFacing));
        return true;
    }

    private static Quaternion Align(Transform transform, Vector3 normal, Vector3? desiredForward)
    {
        if (desiredForward is { } wanted && wanted.ToDirection() != Vector3.Zero)
        {
            Vector3 forward = Flatten(wanted);
            if (forward == Vector3.Zero) forward = Flatten(transform.Forward);
            if (forward != Vector3.Zero) return Rotations.Look(forward, normal);
        }

        return Quaternion.Normalize(Rotations.Between(transform.Up, normal) * transform.Rotation);

        Vector3 Flatten(Vector3 direction) => (direction - normal * Vector3.Dot(direction, normal)).ToDirection();
    }

    /// <summary>How high the lowest point is, measured along a direction; infinite for nothing.</summary>
    private static float FindHeight(List<Collider> solids, List<MeshRenderer> meshes, Vector3 up)
    {
        float lowest = float.PositiveInfinity;
        foreach (Collider solid in solids) lowest = MathF.Min(lowest, Vector3.Dot(solid.GetFarthestPoint(-up), up));
        foreach (MeshRenderer part in meshes)
        {
            if (part.Mesh?.GetFarthestPoint(part.Transform.LocalToWorld, -up) is { } point) lowest = MathF.Min(lowest, Vector3.Dot(point, up));
        }

        return lowest;
    }
}
