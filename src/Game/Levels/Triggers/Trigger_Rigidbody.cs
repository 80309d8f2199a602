using System.Numerics;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Levels.Triggers;

/// <summary>Frees, holds, pushes and spins the body of its object. An object without one gets it when this is first triggered.</summary>
public sealed partial class Trigger_Rigidbody : Component, ITrigger
{
    public TriggerAction changeKinematics = TriggerAction.DontChange;

    public bool addForce;

    public AddForceParameters forceParameter = new();

    public bool addTorque;

    public AddTorqueParameters torqueParameters = new();

    private RigidBody? _rb;
    private Vector3 _originalPosition;
    private Quaternion _originalRotation;

    /// <summary>The object had no body and now has one.</summary>
    public event Action<RigidBody>? RigidbodyCreated;

    public void Triggered(Collider? other, Triggerable.ActivationType type)
    {
        if (_rb is null) CreateBody();
        if (changeKinematics != TriggerAction.DontChange) SetKinematic(changeKinematics == TriggerAction.SetKinematic);
        if (addForce) _rb!.AddForce(forceParameter.GetForce(Transform, other?.Transform), forceParameter.ForceMode);
        if (addTorque) _rb!.AddTorque(torqueParameters.GetTorque(), torqueParameters.ForceMode);
    }

    public void OnCheckpoint(bool resetOnCheckpoint)
    {
        if (!resetOnCheckpoint || _rb is null) return;
        ReturnToFirstState();
        _rb.SetPose(_originalPosition, _originalRotation);
    }

    public void SetKinematic(bool isKinematic) => _rb?.IsKinematic = isKinematic;

    protected override void OnWake()
    {
        _rb = Object.Get<RigidBody>();
        ReturnToFirstState();
    }

    protected override void OnStart() => (_originalPosition, _originalRotation) = (Transform.Position, Transform.Rotation);

    private void CreateBody()
    {
        _rb = Object.Add<RigidBody>();
        Callbacks.Raise(RigidbodyCreated, _rb, this);
    }

    /// <summary>Held if it is to be released, free if it is to be held, and in either case at rest.</summary>
    private void ReturnToFirstState()
    {
        if (_rb is null) return;
        if (changeKinematics != TriggerAction.DontChange) SetKinematic(changeKinematics == TriggerAction.Release);
        _rb.Velocity = Vector3.Zero;
        _rb.AngularVelocity = Vector3.Zero;
    }
}
