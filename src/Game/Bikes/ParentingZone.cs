using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Bikes;

/// <summary>Takes a bike along with its own way, a little in each step.</summary>
public sealed class ParentingZone : Component, ITriggerListener
{
    private const float LeastWay = 1e-10f;

    private RigidBody? _rigidbody;
    private Vector3 _lastPosition;

    void ITriggerListener.OnTriggerEntered(Collider own, Collider other)
    {
        if (other.Object.GetInParents<BikeController>() is { } bike) _rigidbody = bike.Body;
    }

    void ITriggerListener.OnTriggerLeft(Collider own, Collider other)
    {
        if (other.Object.GetInParents<BikeController>() is not null) _rigidbody = null;
    }

    protected override void OnStart() => _lastPosition = Transform.Position;

    protected override void OnDisabled() => _rigidbody = null;

    /// <summary>What it moves while nobody is inside is nobody's way.</summary>
    protected override void OnPhysicsStep()
    {
        Vector3 way = Transform.Position - _lastPosition;
        _lastPosition = Transform.Position;
        if (_rigidbody.IsAlive() && way.LengthSquared() >= LeastWay) _rigidbody!.Velocity += way * Clock.StepTime;
    }
}
