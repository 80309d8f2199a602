/*
 * Gives the simulation a sphere shape and point queries a round core, both sized by GetRadiusAt so
 * that they agree at the same scale.
 */
using System.Numerics;
using Jitter2.Collision.Shapes;
using Korvalo.Engine.Content;
using Korvalo.Engine.Physics.Simulation;

namespace Korvalo.Engine.Physics;

/// <summary>A ball. In an unevenly scaled object the largest side decides, so it stays round.</summary>
public sealed class SphereCollider : PrimitiveCollider
{
    private const float SmallestRadius = 1e-3f;

    /// <summary>Metres.</summary>
    [Stored]
    public float Radius { get; set => Reshape(ref field, value); } = 0.5f;

    internal override RoundCore? Core
    {
        get
        {
            // Both ends are the same point, which makes the core a ball.
            Vector3 centre = Transform.ToWorldPoint(Centre);
            return new RoundCore(centre, centre, GetRadiusAt(Transform.Scale));
        }
    }

    public override Vector3 GetClosestPoint(Vector3 point) => Core!.Value.GetClosestPoint(point);

    public override Vector3 GetFarthestPoint(Vector3 direction) => Core!.Value.GetFarthestPoint(direction);

    internal override RigidBodyShape[] CreateParts(Vector3 scale) => [new PlacedShape(this, new SphereShape(GetRadiusAt(scale)))];

    private float GetRadiusAt(Vector3 scale)
    {
        // Mirrored axes have negative scales; only their size counts.
        scale = Vector3.Abs(scale);
        // Radius 0.5 at scale (1, -3, 2) gives 1.5; a radius or scale of zero still gives 0.001.
        return MathF.Max(SmallestRadius, Radius * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z)));
    }
}
