using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Bikes;

/// <summary>Tells the bike when this part of the rider begins to touch something solid, also when a single step led through it.</summary>
public sealed class BodyPartCollisionDetector : Component, ITriggerListener
{
    private const float HarmlessStart = 0.1f;

    private BikeController? _bike;
    private Vector3 _previousPosition;

    void ITriggerListener.OnTriggerEntered(Collider own, Collider other)
    {
        if (!other.IsTrigger) Touch(other);
    }

    protected override void OnStart()
    {
        _bike = Object.GetInParents<BikeController>();
        _previousPosition = Transform.Position;
    }

    protected override void OnPhysicsStep()
    {
        Vector3 position = Transform.Position;
        Vector3 way = position - _previousPosition;
        if (World.Physics.RayCast(_previousPosition, way, way.Length(), out RayHit hit)) Touch(hit.Collider);
        _previousPosition = position;
    }

    private void Touch(Collider other)
    {
        if (_bike is { IsAlive: true } && _bike.Level.GameTime > HarmlessStart) _bike.SetBodyCollision(Object, other);
    }
}
