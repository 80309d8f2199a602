using System.Numerics;
using Jitter2.Dynamics;
using Jitter2.LinearMath;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Physics.Simulation;

namespace Korvalo.Engine.Physics;

/// <summary>
/// Pushes are gathered and act together in the coming step. The library would let forces act one step late, which a stiff suspension
/// does not forgive, so they are turned into velocity just before the step.
/// </summary>
public sealed partial class RigidBody
{
    private Vector3 _force;
    private Vector3 _torque;
    private Vector3 _velocityChange;
    private Vector3 _spinChange;
    private bool _isPushed;

    /// <summary>Pushes at the centre of mass.</summary>
    public void AddForce(Vector3 force, ForceMode mode = ForceMode.Force)
    {
        if (IsKinematic) return;
        if (mode is ForceMode.Force) _force += force;
        else if (mode is ForceMode.Acceleration) _force += force * Mass;
        else if (mode is ForceMode.Impulse) _velocityChange += force / Mass;
        else _velocityChange += force;
        WakeFor(force);
    }

    /// <summary>Pushes at a point in the world, which also turns the body.</summary>
    public void AddForceAt(Vector3 force, Vector3 point, ForceMode mode = ForceMode.Force)
    {
        AddForce(force, mode);
        Vector3 torque = Vector3.Cross(point - WorldCentreOfMass, force);
        bool isPerMass = mode is ForceMode.Acceleration or ForceMode.VelocityChange;
        ForceMode kind = mode is ForceMode.Force or ForceMode.Acceleration ? ForceMode.Force : ForceMode.Impulse;
        AddTorque(isPerMass ? torque * Mass : torque, kind);
    }

    /// <summary>Turns the body about an axis of the world; a positive turn about x lowers a nose that looks along z.</summary>
    public void AddTorque(Vector3 torque, ForceMode mode = ForceMode.Force)
    {
        if (IsKinematic) return;
        if (mode is ForceMode.Force) _torque += torque;
        else if (mode is ForceMode.Impulse) _spinChange += TurnGainedFrom(torque);
        else if (mode is ForceMode.Acceleration) _spinChange += torque * PhysicsWorld.StepTime;
        else _spinChange += torque;
        WakeFor(torque);
    }

    /// <summary>Turns what was gathered into velocity, right before the simulation.</summary>
    internal void ApplyGatheredForces()
    {
        if (!IsKinematic && (_isPushed || Inner!.IsActive))
        {
            Vector3 velocity = Velocity + _force * (PhysicsWorld.StepTime / Mass) + _velocityChange;
            Vector3 spin = AngularVelocity + _spinChange;
            if (_torque != Vector3.Zero) spin += TurnGainedFrom(_torque) * PhysicsWorld.StepTime;

            if (!Finite.Is(velocity) || !Finite.Is(spin))
            {
                Log.Error("Its velocity is no number any more, so it stops.", this);
                (velocity, spin) = (Vector3.Zero, Vector3.Zero);
            }

            // The properties would keep the body awake for ever.
            ref RigidBodyData data = ref Inner!.Data;
            data.Velocity = WithoutLockedMotion(velocity) * MathF.Max(0f, 1f - LinearDrag * PhysicsWorld.StepTime);
            data.AngularVelocity = WithoutLockedTurns(spin) * MathF.Max(0f, 1f - AngularDrag * PhysicsWorld.StepTime);
        }

        ClearForces();
    }

    private Vector3 TurnGainedFrom(Vector3 torque) =>
        Inner is null ? Vector3.Zero : JVector.Transform(torque, Inner.Data.InverseInertiaWorld);

    private void WakeFor(Vector3 push)
    {
        if (push == Vector3.Zero) return;
        _isPushed = true;
        if (Inner is { IsActive: false }) Inner.SetActivationState(true);
    }

    private void ClearForces()
    {
        _force = Vector3.Zero;
        _torque = Vector3.Zero;
        _velocityChange = Vector3.Zero;
        _spinChange = Vector3.Zero;
        _isPushed = false;
    }
}
