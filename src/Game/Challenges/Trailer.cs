using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Pools;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Challenges;

/// <summary>
/// Hangs on the bike by the hinge on its object, loaded with barrels that must not be hit. It slides over the ground, and its wheels only look as if they carried it.
/// </summary>
public sealed class Trailer : Component
{
    /// <summary>The hub, from where the ground is felt.</summary>
    public Transform? RaycastStartPosition;

    /// <summary>What turns about its x axis.</summary>
    public Transform? WheelsTransform;

    public Transform[] BarrelTransforms = [];

    /// <summary>Of its wheels, in metres.</summary>
    public float Radius = 0.3f;

    /// <summary>Metres below its wheels where they still turn with the ground.</summary>
    public float SuspensionTravel = 0.5f;

    /// <summary>Metres from the bike's rear wheel at which it counts as lost.</summary>
    public float MaxTrailerDistance = 5f;

    private BikeController? _bike;
    private TrailerChallenge? _challenge;
    private RigidBody? _body;
    private bool _isAttached = true;
    private Vector3 _oldPosition;
    private Vector3 _oldGroundPoint;
    private float _currentAngle;

    /// <summary>The one that hangs on the player's bike, or did.</summary>
    public static Trailer? Current { get; private set; }

    public static bool IsActive => Current is not null;

    /// <summary>Degrees per second of its wheels.</summary>
    public float CurrentRotatingSpeed { get; private set; }

    private BikeController? LivingBike => _bike is { Object.IsDestroyed: false, IsAlive: true } ? _bike : null;

    public void Attach(BikeController bike, TrailerChallenge challenge)
    {
        (_bike, _challenge) = (bike, challenge);
        Object.GetInChildren<HingeJoint>()!.ConnectedBody = bike.Body;
    }

    /// <summary>One of the level's barrels has blown up at it, and its own follow.</summary>
    public void OnExplosiveBarrenCollision(Collider collider)
    {
        if (LivingBike is not null) _challenge?.SetTrailerExploded();
        Detach();
    }

    protected override void OnWake()
    {
        Current = this;
        _body = Object.GetInChildren<RigidBody>();
        _body?.ContactHook += Slide;
    }

    protected override void OnDestroyed()
    {
        if (Current == this) Current = null;
        _body?.ContactHook -= Slide;
    }

    protected override void OnFrame()
    {
        if (LivingBike is not { } bike || RaycastStartPosition is not { } hub) return;
        if (_isAttached && Vector3.Distance(hub.Position, bike.RearWheel.VisualPosition) > MaxTrailerDistance)
        {
            bike.KillPlayer(new BikeController.DeathParameters());
            return;
        }

        float time = World.Clock.FrameTime;
        bool isOnGround = World.Physics.RayCast(hub.Position, -hub.Up, Radius + SuspensionTravel, out RayHit hit, Layers.WheelMask);
        if (time <= 0.001f || bike.GetPlayerCurrentSpeed() < 0.01f) CurrentRotatingSpeed = 0f;
        else if (isOnGround) CurrentRotatingSpeed = GetRollingSpeed(bike, hub.Position, hit, time);
        _oldPosition = hub.Position;
        if (isOnGround) _oldGroundPoint = hit.Point;
        _currentAngle = (_currentAngle + CurrentRotatingSpeed * time) % 360f;
        WheelsTransform?.LocalRotation = Rotations.About(Vector3.UnitX, _currentAngle);
    }

    private float GetRollingSpeed(BikeController bike, Vector3 hub, in RayHit ground, float time)
    {
        float way = MathF.Min(Vector3.Distance(hub, _oldPosition), Vector3.Distance(ground.Point, _oldGroundPoint));
        Vector3 groundForward = Vector3.Cross(Vector3.UnitX.TurnAboutUp(bike.YRotation), ground.Normal);
        float side = Vectors.AngleBetween(groundForward, bike.Velocity) < 90f ? 1f : -1f;
        return way * side * Rotations.ToDegrees / Radius / time;
    }

    private void Detach()
    {
        if (!_isAttached) return;
        _isAttached = false;
        foreach (Transform barrel in BarrelTransforms)
        {
            ObjectPool.Instance?.SetExplosion(barrel.Position, 1f);
            barrel.Object.IsActiveItself = false;
        }

        Object.GetInChildren<HingeJoint>()?.Destroy();
    }

    /// <summary>A trailer that the bike tows slides and never bounces, and what it hasn't touched yet doesn't push it.</summary>
    private void Slide(in ContactPair pair)
    {
        if (!_isAttached) return;
        pair.Friction = 0f;
        pair.Bounciness = 0f;
        for (int i = 0; i < pair.Count; i++)
        {
            if (pair.Has(i) && pair[i].Separation > 0f) pair.Drop(i);
        }
    }
}
