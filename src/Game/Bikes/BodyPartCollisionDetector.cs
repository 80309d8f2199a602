/*
 * Reports contacts of one rider part in two ways: by trigger entry, and by a ray along the path
 * since the last physics step. Both end in Touch, which tells the ghost if SetGhost was called, or
 * else the bike found in OnStart. While the part stays in water it also leaves splashes, though
 * not for ghosts.
 */
using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels;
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
    private LeapWatch _way;
    private Vector3 _lastWaterEffectPosition;

    public bool IsGhost => _ghost is not null;

    private Vector3 BikeVelocity => _ghost.OrNull()?.Velocity ?? _bike.OrNull()?.Velocity ?? Vector3.Zero;

    public void SetGhost(GhostBikeController ghost) => _ghost = ghost;

    void ITriggerListener.OnTriggerEntered(Collider own, Collider other)
    {
        if (!other.IsTrigger) Touch(other);
    }

    void ITriggerListener.OnTriggerStayed(Collider own, Collider other)
    {
        if (IsGhost || other.Object.Tag != Tags.Water || other.Object.Get<CustomGround>() is { IsDry: true }) return;
        Vector3 position = Transform.Position;
        // Splashes are spaced by distance, not time: 0.6 from the last one makes none, 1.0 makes
        // the next.
        if (Vector3.Distance(position, _lastWaterEffectPosition) < BetweenSplashes) return;
        _lastWaterEffectPosition = position;
        ObjectPool.Instance?.SetWaterSplash(position, 1f);
    }

    protected override void OnStart()
    {
        _bike = Object.GetInParents<BikeController>();
        _way = new LeapWatch(Transform.Position, BikeVelocity);
    }

    protected override void OnPhysicsStep()
    {
        Vector3 before = _way.Place, position = Transform.Position, way = position - before;
        if (_way.HasLeapt(position, BikeVelocity)) return;
        // Moving 30 per second in steps of 0.02 seconds, a part covers 0.6 at once and could pass
        // a thin collider without entering it.
        if (World.Physics.RayCast(before, way, way.Length(), out RayHit hit)) Touch(hit.Collider);
    }

    private void Touch(Collider other)
    {
        // The start-up grace applies to the bike, not to ghosts.
        if (_ghost is { } ghost) ghost.SetBodyCollision(other);
        else if (_bike is { } bike && bike.Level.GameTime > HarmlessStart) bike.SetBodyCollision(Object, other);
    }
}
