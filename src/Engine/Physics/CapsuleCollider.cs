/*
 * Measures a rod from Radius, Height and the object's scale, as a radius and a straight length.
 * Core makes two end points of them, which answer the nearest and farthest points and which Cloth
 * collides with; CreateParts makes the simulation's shape of the same numbers. GetPlaceInObject
 * holds the turn that lays both along Direction.
 */
using System.Numerics;
using Jitter2.Collision.Shapes;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics.Simulation;

namespace Korvalo.Engine.Physics;

/// <summary>A rod with round ends.</summary>
public sealed class CapsuleCollider : PrimitiveCollider
{
    private const float SmallestRadius = 1e-3f;

    /// <summary>Metres.</summary>
    [Stored]
    public float Radius { get; set => Reshape(ref field, value); } = 0.5f;

    /// <summary>Metres from end to end, both round ends included.</summary>
    [Stored]
    public float Height { get; set => Reshape(ref field, value); } = 2f;

    [Stored]
    public CapsuleDirection Direction { get; set => Reshape(ref field, value); } = CapsuleDirection.Y;

    internal override RoundCore? Core
    {
        get
        {
            (float radius, float straight) = Measure(Transform.Scale);
            Vector3 centre = Transform.ToWorldPoint(Centre);
            Vector3 half = Transform.ToWorldDirection(Vector3.Transform(Vector3.UnitY, GetPlaceInObject().Turn)) * (straight / 2f);
            return new RoundCore(centre - half, centre + half, radius);
        }
    }

    public override Vector3 GetClosestPoint(Vector3 point) => Core!.Value.GetClosestPoint(point);

    public override Vector3 GetFarthestPoint(Vector3 direction) => Core!.Value.GetFarthestPoint(direction);

    internal override RigidBodyShape[] CreateParts(Vector3 scale)
    {
        (float radius, float straight) = Measure(scale);
        return [new PlacedShape(this, new CapsuleShape(radius, straight))];
    }

    /// <summary>
    /// Unturned, the rod lies along y: -90 degrees about z takes y to x, and 90 about x takes y to
    /// z.
    /// </summary>
    internal override (Vector3 Centre, Quaternion Turn) GetPlaceInObject() => (Centre, Direction switch
    {
        CapsuleDirection.X => Rotations.About(Vector3.UnitZ, -90f),
        CapsuleDirection.Z => Rotations.About(Vector3.UnitX, 90f),
        _ => Quaternion.Identity,
    });

    /// <summary>The radius, and the length without the round ends.</summary>
    private (float Radius, float Straight) Measure(Vector3 scale)
    {
        // A mirrored object has a negative scale, which must not make lengths negative.
        scale = Vector3.Abs(scale);
        (float along, float across) = Direction switch
        {
            CapsuleDirection.X => (scale.X, MathF.Max(scale.Y, scale.Z)),
            CapsuleDirection.Z => (scale.Z, MathF.Max(scale.X, scale.Y)),
            _ => (scale.Y, MathF.Max(scale.X, scale.Z)),
        };
        float radius = MathF.Max(SmallestRadius, Radius * across);
        // Radius 0.5 and Height 2 at scale 1 leave 2 - 2 * 0.5 = 1. With Height 0.5 the difference
        // is -0.5, so the smallest length stands in and the rod is nearly a ball, 1.001 from end
        // to end.
        return (radius, MathF.Max(SmallestRadius, Height * along - 2f * radius));
    }
}
