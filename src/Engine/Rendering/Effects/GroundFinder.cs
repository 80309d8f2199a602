using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Rendering.Effects;

/// <summary>Finds how the ground lies on which an effect happens.</summary>
internal static class GroundFinder
{
    /// <summary>In metres above the effect: from here it looks down.</summary>
    private const float Above = 0.5f;
    private const float Depth = 3f;

    /// <summary>A place on the ground below an object, and which way is up there; the object's own where there is no ground.</summary>
    public static (Vector3 Place, Vector3 Up) Find(PhysicsWorld physics, Transform from)
    {
        var hits = new RayHit[8];
        int count = physics.RayCastAll(from.Position + new Vector3(0f, Above, 0f), -Vector3.UnitY, Above + Depth, hits);
        for (int i = 0; i < count; i++)
        {
            // What moves, such as the bike that has just blown up, is no ground.
            if (hits[i].Collider.Body is null) return (hits[i].Point, hits[i].Normal);
        }

        return (from.Position, from.Up);
    }
}
