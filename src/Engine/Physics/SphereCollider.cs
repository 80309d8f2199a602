using System.Numerics;
using Jitter2.Collision.Shapes;
using Korvalo.Engine.Content;
using Korvalo.Engine.Physics.Simulation;

namespace Korvalo.Engine.Physics;

/// <summary>A ball. In an unevenly scaled object the largest side decides, so it stays round.</summary>
public sealed class SphereCollider : Collider
{
    private const float SmallestRadius = 1e-3f;

    /// <summary>Where its middle lies within the object.</summary>
    [Stored]
    public Vector3 Centre
    {
        get;
        set
        {
            field = value;
            QueueAgain();
        }
    }

    /// <summary>Metres.</summary>
    [Stored]
    public float Radius
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            MarkShapeStale();
        }
    } = 0.5f;

    internal override RigidBodyShape[] CreateParts(Vector3 scale)
    {
        scale = Vector3.Abs(scale);
        float largest = MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z));
        return [new PlacedShape(this, new SphereShape(MathF.Max(SmallestRadius, Radius * largest)))];
    }

    internal override (Vector3 Centre, Quaternion Turn) GetPlaceInObject() => (Centre, Quaternion.Identity);
}
