using System.Numerics;
using Jitter2.LinearMath;

namespace Korvalo.Engine.Physics.Simulation;

/// <summary>Puts springs and dampers into the numbers that the library's constraints want, so that stiff ones stay calm.</summary>
internal static class Springs
{
    private const float SubstepTime = PhysicsWorld.StepTime / PhysicsWorld.Substeps;

    /// <summary>A damper without a spring gets one too weak to be felt, for the sake of its target velocity.</summary>
    private const float WeakestShare = 1e-4f;

    public static (float Softness, float Bias) Soften(float spring, float damper)
    {
        float resistance = damper + SubstepTime * spring;
        return (1f / resistance, PhysicsWorld.StepTime * spring / resistance);
    }

    public static (float Spring, float Damper) Weigh(in JointDrive drive, float mass)
    {
        float damper = drive.PositionDamper * mass;
        return (MathF.Max(drive.PositionSpring * mass, damper * WeakestShare), damper);
    }

    /// <summary>The mass that a spring between two bodies has to move.</summary>
    public static float GetMassAlong(RigidBody own, RigidBody? other) =>
        other is { IsKinematic: false } ? own.Mass * other.Mass / (own.Mass + other.Mass) : own.Mass;

    public static float GetInertiaAbout(RigidBody own, RigidBody? other, Vector3 axis)
    {
        JVector about = axis;
        float ease = JVector.Dot(about, JVector.Transform(about, own.Inner!.Data.InverseInertiaWorld));
        if (other is not null) ease += JVector.Dot(about, JVector.Transform(about, other.Inner!.Data.InverseInertiaWorld));
        return ease > 0f ? 1f / ease : 0f;
    }
}
