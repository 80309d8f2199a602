/*
 * Gives the simulation a box of Size times the object's scale, and works out nearest and farthest
 * points from the transform alone, without asking the simulation.
 */
using System.Numerics;
using Jitter2.Collision.Shapes;
using Korvalo.Engine.Content;
using Korvalo.Engine.Physics.Simulation;

namespace Korvalo.Engine.Physics;

public sealed class BoxCollider : PrimitiveCollider
{
    /// <summary>A side shorter than this would make the simulation divide by nothing.</summary>
    private const float ShortestSide = 1e-3f;

    /// <summary>Metres along the object's own axes.</summary>
    [Stored]
    public Vector3 Size { get; set => Reshape(ref field, value); } = Vector3.One;

    public override Vector3 GetClosestPoint(Vector3 point)
    {
        Vector3 centre = Transform.ToWorldPoint(Centre);
        Vector3 half = Vector3.Abs(Size * Transform.Scale) * 0.5f;
        Vector3 own = Transform.ToLocalDirection(point - centre);
        Vector3 nearest = Vector3.Clamp(own, -half, half);
        // Clamping leaves a point inside unchanged; the given point is then returned itself, so
        // that rounding on the way through the local axes can't shift it.
        return nearest == own ? point : centre + Transform.ToWorldDirection(nearest);
    }

    public override Vector3 GetFarthestPoint(Vector3 direction)
    {
        Vector3 half = Vector3.Abs(Size * Transform.Scale) * 0.5f;
        // Each half side takes the sign of the direction: half (1, 2, 3) and local direction (-1,
        // 0, 5) give (-1, 2, 3).
        Vector3 corner = Vector3.CopySign(half, Transform.ToLocalDirection(direction));
        return Transform.ToWorldPoint(Centre) + Transform.ToWorldDirection(corner);
    }

    internal override RigidBodyShape[] CreateParts(Vector3 scale) =>
        [new PlacedShape(this, new BoxShape(Vector3.Max(Vector3.Abs(Size * scale), new Vector3(ShortestSide))))];
}
