using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Challenges;
using Korvalo.Game.Pools;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Levels.Guns;

/// <summary>Blows up when a bike, its trailer or a fallen rider touches it, and throws them away. It is whole again when the player is back.</summary>
public sealed class ExplosiveBarrel : Component, ITriggerListener, ICollisionListener
{
    /// <summary>Metres per second squared, for a single step of 0.02 s.</summary>
    public float ExplosionForce = 1000f;

    public bool ExplodeOnCollision;

    /// <summary>In newton-seconds.</summary>
    public float CollisionImpulseToToggleExplosion = 2f;

    /// <summary>A rider who has left his bike is light.</summary>
    private const float RiderShare = 10f;

    private bool _hasExploded;

    void ITriggerListener.OnTriggerEntered(Collider own, Collider other)
    {
        if (other.Object.Layer != Layers.Bike) return;
        if ((Helpers.GetBike(other.Object) ?? other.Object.Get<Wheel>()?.Bike) is { } bike)
        {
            bike.Body.AddForce(DirectionTo(bike.Position) * ExplosionForce, ForceMode.Acceleration);
            bike.SetBikeExploded();
            Explode();
        }
        else if (other.Object.Get<HitMediator>() is { } part)
        {
            part.MediateForce(DirectionTo(part.Transform.Position) * (ExplosionForce * RiderShare), ForceMode.Acceleration);
            Explode();
        }
        else if (Trailer.IsActive && other.Object.GetInParents<Trailer>() is { } trailer)
        {
            trailer.OnExplosiveBarrenCollision(other);
            Explode();
        }
    }

    void ICollisionListener.OnCollisionBegun(in Collision collision)
    {
        if (ExplodeOnCollision && collision.Impulse.Length() >= CollisionImpulseToToggleExplosion) Explode();
    }

    protected override void OnStart() => LevelController.Instance?.OnCheckpointActivated += Restore;

    protected override void OnDestroyed() => LevelController.Instance?.OnCheckpointActivated -= Restore;

    private Vector3 DirectionTo(Vector3 point) => (point - Transform.Position).ToDirection();

    private void Explode()
    {
        if (!Object.IsActiveItself) return;
        _hasExploded = true;
        SoundController.Instance?.PlayExplosionSound();
        ObjectPool.Instance?.SetExplosion(Transform.Position, 1f);
        Object.IsActiveItself = false;
    }

    /// <summary>One that somebody else has hidden stays so.</summary>
    private void Restore()
    {
        if (_hasExploded) Object.IsActiveItself = true;
        _hasExploded = false;
    }
}
