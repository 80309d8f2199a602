using System.Numerics;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Levels.Triggers;

/// <summary>Frees, holds, pushes and spins the body of its object. An object without one gets it when this is first triggered.</summary>
public sealed class Trigger_Rigidbody : Component, ITrigger
{
    public TriggerAction changeKinematics = TriggerAction.DontChange;

    public bool addForce;

    public AddForceParameters forceParameter = new();

    public bool addTorque;

    public AddTorqueParameters torqueParameters = new();

    private RigidBody? _rb;
    private Vector3 _originalPosition;
    private Quaternion _originalRotation;
    private bool _hasCreatedBody;

    /// <summary>The object had no body and now has one.</summary>
    public event Action<RigidBody>? RigidbodyCreated;

    /// <summary>An object that had no body stood still, and does so again when the player is back at a checkpoint.</summary>
    private TriggerAction Kinematics =>
        _hasCreatedBody && changeKinematics == TriggerAction.DontChange ? TriggerAction.Release : changeKinematics;

    public void Triggered(Collider? other, Triggerable.ActivationType type)
    {
        if (_rb is null) CreateBody();
        if (Kinematics != TriggerAction.DontChange) SetKinematic(Kinematics == TriggerAction.SetKinematic);
        if (addForce) _rb!.AddForce(forceParameter.GetForce(Transform, other?.Transform), forceParameter.ForceMode);
        if (addTorque) _rb!.AddTorque(torqueParameters.GetTorque(), torqueParameters.ForceMode);
    }

    public void OnCheckpoint(bool resetOnCheckpoint)
    {
        if (resetOnCheckpoint) ReturnToFirstPlace();
    }

    public void SetKinematic(bool isKinematic) => _rb?.IsKinematic = isKinematic;

    protected override void OnWake()
    {
        (_originalPosition, _originalRotation) = (Transform.Position, Transform.Rotation);
        _rb = Object.Get<RigidBody>();
        ReturnToFirstState();
    }

    private void CreateBody()
    {
        _hasCreatedBody = true;
        _rb = Object.Add<RigidBody>();
        Callbacks.Raise(RigidbodyCreated, _rb, this);
        ReturnToFirstPlace();
    }

    private void ReturnToFirstPlace()
    {
        ReturnToFirstState();
        _rb?.SetPose(_originalPosition, _originalRotation);
    }

    /// <summary>Held if it is to be released, free if it is to be held, and in either case at rest.</summary>
    private void ReturnToFirstState()
    {
        if (_rb is null) return;
        if (Kinematics != TriggerAction.DontChange) SetKinematic(Kinematics == TriggerAction.Release);
        _rb.Velocity = Vector3.Zero;
        _rb.AngularVelocity = Vector3.Zero;
    }

    public enum TriggerAction
    {
        DontChange = 0,

        /// <summary>Held until it is triggered, free from then on.</summary>
        Release = 1,

        /// <summary>Free until it is triggered, held from then on.</summary>
        SetKinematic = 2,
    }
}
