using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Pools;
using Korvalo.Game.Replays;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Bikes;

/// <summary>Tells the bike when this part of the rider begins to touch something solid, also when a single step led through it.</summary>
public sealed class BodyPartCollisionDetector : Component, ITriggerListener
{
    private const float HarmlessStart = 0.1f;
    private const float BetweenSplashes = 1f;

    private BikeController? _bike;
    private GhostBikeController? _ghost;
    private Vector3 _previousPosition;
    private Vector3 _lastWaterEffectPosition;

    public bool IsGhost => _ghost is not null;

    public void SetGhost(GhostBikeController ghost) => _ghost = ghost;

    void ITriggerListener.OnTriggerEntered(Collider own, Collider other)
    {
        if (!other.IsTrigger) Touch(other);
    }

    void ITriggerListener.OnTriggerStayed(Collider own, Collider other)
    {
        if (IsGhost || other.Object.Tag != Tags.Water) return;
        Vector3 position = Transform.Position;
        if (Vector3.Distance(position, _lastWaterEffectPosition) < BetweenSplashes) return;
        _lastWaterEffectPosition = position;
        ObjectPool.Instance?.SetWaterSplash(position, 1f);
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
        if (_ghost is { } ghost) ghost.SetBodyCollision(other);
        else if (_bike is { } bike && bike.Level.GameTime > HarmlessStart) bike.SetBodyCollision(Object, other);
    }
}
