using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels;

namespace Korvalo.Game.Bikes;

/// <summary>
/// A wheel that carries the bike on rays. The nearest ground under it compresses the suspension, which pushes the bike's
/// body along the ground's normal. A solid ball takes over where rays are not enough: in the air and against steep steps.
/// </summary>
public sealed partial class Wheel : Component, ICollisionListener
{
    private const int SuspensionRays = 21;
    private const float SuspensionFan = 15f;
    private const int ClearanceRays = 20;
    private const float ClearanceMargin = 0.25f;
    private const float DecompressionPerSecond = 5f;
    private const float DEFAULT_WATER_SLOWING_EFFECT_01 = 0.75f;

    /// <summary>Metres.</summary>
    public float Radius = 0.33f;

    /// <summary>Metres that the suspension rays start above the rest place.</summary>
    public float OrigOffset = 0.1f;

    /// <summary>Metres.</summary>
    public float SuspensionTravel = 0.5f;

    /// <summary>Newtons at full compression.</summary>
    public float Spring = 7000f;

    /// <summary>Newtons for one full compression per second.</summary>
    public float Damper = 600f;

    /// <summary>Largest change of compression per step that the damper sees.</summary>
    public float MaxCompressionDeltaPerFrame = 0.3f;

    /// <summary>The suspension stiffens with speed, up to this many times.</summary>
    public float MaxExtraSpringForceOnHighSpeed = 3f;

    /// <summary>Metres per second at which that begins.</summary>
    public float MinExtraSpringForceSpeed = 10f;

    /// <summary>Metres per second at which it is complete.</summary>
    public float MaxExtraSpringForceSpeed = 28f;

    /// <summary>Metres below its rest place that the wheel hangs in the air.</summary>
    public float HangDrop = 0.3f;

    /// <summary>Metres per second at which it gets there.</summary>
    public float HangSpeed = 3f;

    public PenetrationPreventionParameters PenetrationPreventionParams = new();

    public PhysicsHaxParameters PhysicsHaxParams = new();

    private BikeController _bike = null!;
    private RigidBody _body = null!;
    private SphereCollider _collider = null!;
    private Surroundings _surroundings = null!;
    private Wheel _otherWheel = null!;
    private Vector3 _restPosition;
    private float _drop;
    private bool _isAlive = true;
    private bool _colliderPreviouslyOn = true;
    private int _fixedStep;
    private int _lastOnCollisionStayStep = -1;

    /// <summary>Contact with the ground, by the suspension or by the solid ball.</summary>
    public bool IsOnGround { get; private set; }

    public Vector3 GroundPoint { get; private set; }
    public Vector3 GroundNormal { get; private set; }

    /// <summary>0 stretched, 1 fully pressed.</summary>
    public float Compression { get; private set; }

    /// <summary>The wheel sank into the ground and is being pushed out.</summary>
    public bool IsPenetrating { get; private set; }

    public Vector3 PentrationNormal { get; private set; }

    /// <summary>A steep step lies right in front of the tyre.</summary>
    public bool Nylkyttaako { get; private set; }

    /// <summary>The way up that step.</summary>
    public Vector3 NylkytysGroundForward { get; private set; }

    /// <summary>The wheel is in water.</summary>
    public bool IsOnCustomGround { get; private set; }

    public float CustomGroundSlowingDownPercentage => IsOnCustomGround ? DEFAULT_WATER_SLOWING_EFFECT_01 : 1f;

    public bool IsOnMovingPhysicsPlatform { get; private set; }
    public Vector3 MovingPhysicsPlatformSpeed { get; private set; }

    public Vector3 Up => _body.Transform.Up;

    /// <summary>The axle, which moves along the strut.</summary>
    public Vector3 Position => Transform.Position;

    public Vector3 RayStartPosition => PlaceInWorld(OrigOffset);

    public Vector3 GroundForward => AlongGround(GroundNormal);

    public bool IsWellAboveGround
    {
        get
        {
            if (IsOnGround) return false;
            _surroundings.LookAround(Position, Radius + ClearanceMargin);
            for (int i = 0; i < ClearanceRays; i++)
            {
                Vector3 direction = DownTurned(360f * i / (ClearanceRays - 1));
                if (_surroundings.RayCast(Position, direction, Radius + ClearanceMargin, out _)) return false;
            }

            return true;
        }
    }

    private bool WasTouchingBall => _lastOnCollisionStayStep >= _fixedStep - 1;

    private float FullLength => SuspensionTravel + Radius;

    private bool IsRearWheel => _bike.RearWheel == this;

    protected override void OnStart()
    {
        _bike = Object.GetInParents<BikeController>()!;
        _body = _bike.Body;
        _collider = Object.Get<SphereCollider>()!;
        _surroundings = new Surroundings(World.Physics, Layers.WheelMask);
        _otherWheel = _bike.FrontWheel == this ? _bike.RearWheel : _bike.FrontWheel;
        _restPosition = Transform.LocalPosition;
        _bike.OnPlayerDied += BreakLoose;
    }

    protected override void OnDestroyed()
    {
        if (_bike is not null) _bike.OnPlayerDied -= BreakLoose;
    }

    protected override void OnPhysicsStep()
    {
        if (!_isAlive) return;
        _fixedStep++;
        _surroundings.LookAround(RayStartPosition, FullLength);

        if (IsSunk())
        {
            PushOut();
        }
        else
        {
            UpdateSuspension();
            if (_isAlive) UpdateContactFan();
        }
    }

    void ICollisionListener.OnCollisionBegun(in Collision collision) => StandOnTouched(collision);

    void ICollisionListener.OnCollisionStayed(in Collision collision) => StandOnTouched(collision);

    /// <summary>What the solid ball touches becomes the ground.</summary>
    private void StandOnTouched(in Collision collision)
    {
        if (!_isAlive || collision.Contacts.Length == 0) return;
        ContactPoint last = collision.Contacts[^1];
        _lastOnCollisionStayStep = _fixedStep;
        IsOnGround = true;
        GroundNormal = last.Normal;
        GroundPoint = last.Point;
    }

    private void UpdateSuspension()
    {
        float before = Compression;
        IsOnMovingPhysicsPlatform = false;
        Nylkyttaako = false;
        IsOnCustomGround = false;

        if (TryFindGround(out RayHit hit))
        {
            CarryBike(hit, before);
        }
        else
        {
            if (!WasTouchingBall) IsOnGround = false;
            Compression = Numbers.MoveTowards(Compression, 0f, DecompressionPerSecond * Clock.StepTime);
            HangAt(Numbers.MoveTowards(_drop, HangDrop, HangSpeed * Clock.StepTime));
        }

        _colliderPreviouslyOn = !_collider.IsTrigger;
    }

    private bool TryFindGround(out RayHit nearest)
    {
        nearest = default;
        float shortest = float.PositiveInfinity;
        for (int i = 0; i < SuspensionRays; i++)
        {
            Vector3 direction = DownTurned(-SuspensionFan + 2f * SuspensionFan * i / (SuspensionRays - 1));
            if (!_surroundings.RayCast(RayStartPosition, direction, FullLength, out RayHit hit)) continue;
            if (hit.Distance >= shortest) continue;
            nearest = hit;
            shortest = hit.Distance;
        }

        return shortest < float.PositiveInfinity;
    }

    private void CarryBike(in RayHit hit, float before)
    {
        Compression = 1f - hit.Distance / FullLength;

        bool hasBallChanged = _colliderPreviouslyOn == _collider.IsTrigger;
        float change = hasBallChanged ? 0f : before - Compression;
        float largest = MaxCompressionDeltaPerFrame;
        float rate = Math.Clamp(change, -largest, largest) / Clock.StepTime;

        if (!IsOnGround) _bike.ReceiveWheelCollision(Numbers.Clamp01(MathF.Abs(rate) / 20f));

        float stiffness = GetStiffness(largestShare: Compression * Compression);
        float strength = Compression * Spring * stiffness - rate * Damper * stiffness;
        Vector3 force = hit.Normal * strength;
        if (Vectors.AngleBetween(Up, force) < 90f && !ShouldSkipForce) _body.AddForceAt(force, GetForcePosition());

        if (!WasTouchingBall)
        {
            StandOn(hit);
            HangAt(hit.Distance - Radius - OrigOffset);
        }

        HeedGround(hit, force);
    }

    private bool ShouldSkipForce => IsRearWheel && _bike.ShouldSkipRearWheelForce;

    /// <summary>The suspension stiffens with the wheel's speed, up to the given share of the extra stiffness.</summary>
    private float GetStiffness(float largestShare)
    {
        float range = MaxExtraSpringForceSpeed - MinExtraSpringForceSpeed;
        float speed = _body.GetVelocityAt(Position).Length();
        float share = range == 0f ? 0f : Numbers.Clamp01((speed - MinExtraSpringForceSpeed) / range);
        return 1f + (MaxExtraSpringForceOnHighSpeed - 1f) * MathF.Min(share, largestShare);
    }

    private Vector3 GetForcePosition()
    {
        PhysicsHaxParameters hax = PhysicsHaxParams;
        bool isMoved = hax.UseCustomForcePosition
            && (!hax.UseCustomForceOnlyIfOtherWheelIsNotGrounded || _otherWheel.IsOnGround);
        return isMoved ? Vector3.Lerp(Position, _body.Position, Numbers.Clamp01(hax.ForcePosition01)) : Position;
    }

    private void HangAt(float drop)
    {
        _drop = drop;
        Transform.LocalPosition = _restPosition - new Vector3(0f, drop, 0f);
    }

    private void HeedGround(in RayHit hit, Vector3 force)
    {
        SceneObject ground = hit.Collider.Object;
        if (ground.Tag == Tags.Deadly) _bike.SetWeelCollisionOnDeadlyStuff();
        IsOnCustomGround = ground.Tag == Tags.Water;

        if (hit.Collider.Body is not { } body) return;
        if (ground.Layer == Layers.PhysicsMovingPlatform)
        {
            IsOnMovingPhysicsPlatform = true;
            MovingPhysicsPlatformSpeed = body.Velocity;
        }
        else if (ground.Layer == Layers.PhysicsObjects && Vectors.AngleBetween(force, hit.Normal) < 90f)
        {
            body.AddForceAt(-force, Position);
        }
    }

    private bool IsSunk()
    {
        PenetrationPreventionParameters parameters = PenetrationPreventionParams;
        IsPenetrating = false;
        if (parameters.SkipPenetrationCheck) return false;

        Vector3 direction = DownTurned(parameters.RayAngle);
        Vector3 origin = RayStartPosition - direction * parameters.StartOffset;
        if (!_surroundings.RayCast(origin, direction, parameters.RayLength, out RayHit hit)) return false;

        IsPenetrating = true;
        PentrationNormal = hit.Normal;
        return true;
    }

    private void PushOut()
    {
        _bike.OnWheelPenetrating(IsRearWheel, PenetrationPreventionParams.ExtraTorqueFactor);
        _collider.IsTrigger = true;
        Compression = 1f;
        float stiffness = _bike.UseNewPhysics2025 ? GetStiffness(largestShare: 1f) : 1f;
        _body.AddForceAt(PentrationNormal * (Spring * stiffness), Position);

        Vector3 velocity = _body.Velocity;
        if (Vectors.AngleBetween(velocity, PentrationNormal) > 90f)
        {
            _body.Velocity = velocity - PentrationNormal * Vector3.Dot(velocity, PentrationNormal);
        }

        _colliderPreviouslyOn = !_collider.IsTrigger;
    }

    private void BreakLoose(BikeController.DeathParameters death)
    {
        _isAlive = false;
        IsOnGround = false;
        _collider.IsTrigger = true;
    }

    /// <summary>The wheel's down direction, turned about the axle; negative degrees look ahead.</summary>
    private Vector3 DownTurned(float degrees)
    {
        (float sine, float cosine) = MathF.SinCos(degrees * Rotations.ToRadians);
        return -(_body.Transform.Up * cosine + _body.Transform.Forward * sine);
    }

    private Vector3 AlongGround(Vector3 normal)
    {
        Vector3 right = Vector3.Cross(Vector3.UnitY, _bike.LevelForward);
        return Vector3.Transform(normal, Rotations.About(right, 90f));
    }

    private Vector3 PlaceInWorld(float aboveRest) =>
        _body.Position + Vector3.Transform(_restPosition + new Vector3(0f, aboveRest, 0f), _body.Rotation);
}
