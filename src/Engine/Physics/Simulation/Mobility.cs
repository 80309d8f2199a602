using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;
using JitterBody = Jitter2.Dynamics.RigidBody;

namespace Korvalo.Engine.Physics.Simulation;

/// <summary>Knows how easily bodies give way. One that may not move sideways would have to be pushed out of a wall beside it without end.</summary>
internal static class Mobility
{
    /// <summary>Share of a free body's ease below which a push only does harm.</summary>
    private const float SmallestShare = 0.03f;

    /// <summary>Parts of a direction below this one are errors of reckoning.</summary>
    private const float SmallestPart = 1e-5f;

    /// <summary>Whether a push along the normal moves two shapes apart. The normal is cleaned where locks make that matter.</summary>
    public static bool CanSeparate(
        RigidBodyShape shapeA, RigidBodyShape shapeB, in JVector pointA, in JVector pointB, ref JVector normal)
    {
        JitterBody a = shapeA.RigidBody, b = shapeB.RigidBody;
        if (IsFree(a) || IsFree(b)) return true;

        // The library divides by how easily bodies move aside. It heeds a plain zero there, but not next to nothing.
        normal = new JVector(Clean(normal.X), Clean(normal.Y), Clean(normal.Z));
        float whole = GetInverseMass(a) + GetInverseMass(b);
        return GetEase(a, pointA, normal) + GetEase(b, pointB, normal) > whole * SmallestShare;
    }

    private static float Clean(float part) => MathF.Abs(part) < SmallestPart ? 0f : part;

    private static bool IsFree(JitterBody body) => IsDynamic(body) && body.AllowedMotion == MotionAxes.All;

    private static bool IsDynamic(JitterBody body) => body.Data.MotionType == MotionType.Dynamic;

    private static float GetInverseMass(JitterBody body) => IsDynamic(body) ? 1f / body.Mass : 0f;

    /// <summary>The speed along the normal that a push of 1 Ns at a point gives.</summary>
    private static float GetEase(JitterBody body, in JVector point, in JVector normal)
    {
        if (!IsDynamic(body)) return 0f;
        MotionAxes allowed = body.AllowedMotion;
        float x = (allowed & MotionAxes.LinearX) != 0 ? normal.X * normal.X : 0f;
        float y = (allowed & MotionAxes.LinearY) != 0 ? normal.Y * normal.Y : 0f;
        float z = (allowed & MotionAxes.LinearZ) != 0 ? normal.Z * normal.Z : 0f;
        JVector lever = (point - body.Position) % normal;
        return (x + y + z) / body.Mass + JVector.Dot(lever, JVector.Transform(lever, body.Data.InverseInertiaWorld));
    }
}
