using System.Numerics;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Korvalo.Engine.Physics.Simulation;

/// <summary>A convex part of a collider, put somewhere within its body.</summary>
internal sealed class PlacedShape(Collider collider, RigidBodyShape shape) : TransformedShape(shape, JVector.Zero)
{
    public Collider Collider { get; } = collider;

    /// <summary>Answers whether that is another place than before.</summary>
    public bool Place(Vector3 centre, Quaternion turn)
    {
        JMatrix matrix = turn.IsIdentity ? JMatrix.Identity : JMatrix.CreateFromQuaternion(new JQuaternion(turn.X, turn.Y, turn.Z, turn.W));
        bool isSame = (Vector3)Translation == centre && Transformation == matrix;
        if (isSame) return false;
        Transformation = matrix;
        Translation = centre;
        return true;
    }

    /// <summary>Asks the shape itself, which knows rays better than the general search does.</summary>
    public override bool LocalRayCast(in JVector origin, in JVector direction, out JVector normal, out float lambda)
    {
        JVector ownOrigin = JVector.TransposedTransform(origin - Translation, Transformation);
        JVector ownDirection = JVector.TransposedTransform(direction, Transformation);
        bool isHit = OriginalShape.LocalRayCast(ownOrigin, ownDirection, out JVector ownNormal, out lambda);
        normal = JVector.Transform(ownNormal, Transformation);
        return isHit;
    }
}
