/*
 * Carries one shot from the muzzle to its first hit, and can be fired again with the same objects.
 * SetBullet places the flying part and starts the flight, then OnFrame moves it step by step. The
 * flight ends in Hit, reached either from the ray in OnFrame or from a trigger contact through
 * Touch. Gun reads IsFlying to choose between using a bullet again and adding one.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering.Effects;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Levels.Guns;

/// <summary>Flies and falls until it hits something. What it does to riders, its tags and layers say.</summary>
public sealed class Bullet : Component, ITriggerListener
{
    /// <summary>What flies.</summary>
    public SceneObject? BulletObject;

    /// <summary>What is seen where it hits.</summary>
    public SceneObject? ImpactObject;

    /// <summary>Metres that it falls in each sixtieth of a second after its first second.</summary>
    private const float Drop = 4.9f;

    /// <summary>
    /// Turns Drop, which counts per sixtieth of a second, into a rate per second, so that the fall
    /// scales with the frame time.
    /// </summary>
    private const float FramesPerSecond = 60f;

    private TrailRenderer? _trail;
    private float _speed;
    private float _flyingTime;
    private bool _useRaycast;

    public bool IsFlying { get; private set; }

    public void SetBullet(Vector3 position, Vector3 forward, float speed, bool useRaycast)
    {
        if (!BulletObject.IsAlive()) return;
        (_speed, _useRaycast, _flyingTime) = (speed, useRaycast, 0f);
        BulletObject.Transform.Position = position;
        BulletObject.Transform.LookAt(position + forward, Vector3.UnitY);
        BulletObject.IsActiveItself = true;
        // Otherwise the jump from the last landing place to the muzzle could show as a streak.
        _trail?.Clear();
        IsFlying = true;
    }

    void ITriggerListener.OnTriggerEntered(Collider own, Collider other) => Touch(other);

    protected override void OnWake()
    {
        if (BulletObject.IsAlive() && BulletObject != Object) LetFeel(BulletObject);
        _trail = Object.GetInChildren<TrailRenderer>(includeInactive: true);
        BulletObject?.IsActiveItself = false;
        ImpactObject?.IsActiveItself = false;
    }

    protected override void OnFrame()
    {
        if (!IsFlying || !BulletObject.IsAlive()) return;
        float seconds = World.Clock.FrameTime;
        _flyingTime += seconds;
        Transform bullet = BulletObject.Transform;
        Vector3 position = bullet.Position;
        // The fall per frame grows with the square of the flying time: at 60 frames a second it is
        // 4.9 * 0.25 = 1.2 m at 0.5 s, and 4.9 m at 1 s.
        Vector3 step = bullet.Forward * (_speed * seconds) - Vector3.UnitY * (Drop * _flyingTime * _flyingTime * FramesPerSecond * seconds);
        if (_useRaycast && World.Physics.RayCast(position, step.ToDirection(), step.Length(), out RayHit hit, LayerMask.All))
        {
            // Hit shows the impact where the bullet is, so the bullet has to be at the point
            // first.
            bullet.Position = hit.Point;
            Hit();
        }
        else
        {
            bullet.Position = position + step;
        }
    }

    /// <summary>Walls are only felt by what has a body.</summary>
    private void LetFeel(SceneObject shell)
    {
        if (shell.GetInChildren<Collider>(includeInactive: true) is null) return;
        // Kinematic, since OnFrame sets the position and forces must not move it as well.
        if (shell.GetInParents<RigidBody>() is null) shell.Components.Add(new RigidBody { IsKinematic = true, IsInterpolated = false, IsGenerated = true });
        shell.Components.Add(new Nose(this) { IsGenerated = true });
    }

    private void Touch(Collider other)
    {
        if (!other.IsTrigger) Hit();
    }

    private void Hit()
    {
        // Several contacts during one flight count as a single landing.
        if (!IsFlying) return;
        IsFlying = false;
        BulletObject!.IsActiveItself = false;
        if (!ImpactObject.IsAlive()) return;
        // Off and on again, so that an impact still active from the last shot is enabled anew at
        // the new place.
        ImpactObject.IsActiveItself = false;
        ImpactObject.Transform.Position = BulletObject.Transform.Position;
        ImpactObject.IsActiveItself = true;
    }

    /// <summary>Feels what the flying part touches.</summary>
    private sealed class Nose(Bullet bullet) : Component, ITriggerListener
    {
        void ITriggerListener.OnTriggerEntered(Collider own, Collider other) => bullet.Touch(other);
    }
}
