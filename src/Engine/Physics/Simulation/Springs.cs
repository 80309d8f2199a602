using System.Numerics;
using Jitter2.LinearMath;
using JitterBody = Jitter2.Dynamics.RigidBody;

namespace Korvalo.Engine.Physics.Simulation;

/// <summary>Puts springs and dampers into the numbers that the library's constraints want, so that stiff ones stay calm.</summary>
internal static class Springs
{
    private const float SubstepTime = PhysicsWorld.StepTime / PhysicsWorld.Substeps;

    /// <summary>A damper without a spring gets one too weak to be felt, for the sake of its target velocity.</summary>
    private const float WeakestShare = 1e-4f;

    /// <summary>Chains of wholly stiff joints work themselves up, so each gives way a little.</summary>
    private const float Give = 0.01f;

    /// <summary>
    /// How much a firm joint gives way along its axes, in proportion to what its bodies weigh: the library's fixed numbers let heavy
    /// things sag and light ones tremble.
    /// </summary>
    public static float GetGive(JitterBody a, JitterBody b)
    {
        JVector ease = a.Data.InverseMassVector + b.Data.InverseMassVector;
        return Give * SubstepTime * MathF.Max(ease.X, MathF.Max(ease.Y, ease.Z));
    }

    /// <summary>The same for turns.</summary>
    public static float GetTurnGive(JitterBody a, JitterBody b) =>
        Give * SubstepTime * (a.Data.InverseInertiaWorld + b.Data.InverseInertiaWorld).Trace() / 3f;

    public static (float Softness, float Bias) Soften(LimitSpring spring)
    {
        float resistance = spring.Damper + SubstepTime * spring.Spring;
        return (1f / resistance, PhysicsWorld.StepTime * spring.Spring / resistance);
    }

    /// <summary>The spring of a drive that has a mass, or an inertia, to move.</summary>
    public static LimitSpring Weigh(in JointDrive drive, float mass)
    {
        float damper = drive.PositionDamper * mass;
        return new LimitSpring(MathF.Max(drive.PositionSpring * mass, damper * WeakestShare), damper);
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
