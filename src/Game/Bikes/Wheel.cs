using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Replays;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Bikes;

/// <summary>
/// A wheel that carries the bike on rays. The nearest ground under it compresses the suspension, which pushes the bike's
/// body along the ground's normal. A solid ball, part of that body, takes over where rays are not enough: in the air and against steep steps.
/// </summary>
public sealed partial class Wheel : Component, ICollisionListener, ITriggerListener
{
    private const int ClearanceRays = 20;
    private const float ClearanceMargin = 0.25f;

    /// <summary>What is seen of the wheel. It follows the ground by itself.</summary>
    public Transform? VisualTransform;

    /// <summary>Metres.</summary>
    public float Radius = 0.33f;

    /// <summary>Metres that the suspension rays start above the rest place.</summary>
    public float OrigOffset = 0.1f;

    /// <summary>Metres.</summary>
    public float SuspensionTravel = 0.5f;

    /// <summary>Newtons at full compression.</summary>
    public float Spring = 7000f;

    /// <summary>Newtons for one full compression per second.</summary>
    public float Damper = 900f;

    /// <summary>Newtons more for each further compression, from <see cref="BumpStopFrom"/> on: the strut never runs through its whole travel.</summary>
    public float BumpStop = 50000f;

    /// <summary>Compression at which the strut meets its end stop.</summary>
    public float BumpStopFrom = 0.35f;

    /// <summary>Newtons for one full compression per second, at a compression of 1 beyond the end stop's beginning: hard landings don't bounce.</summary>
    public float BumpStopDamper = 12000f;

    /// <summary>Metres per second at which a strut stretches at most.</summary>
    public float FastestStretch = 2.5f;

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

    /// <summary>Metres to each side of the tyre's middle in which the solid ball feels anything; 0 for all of it.</summary>
    public float contactHalfWidth;

    public PenetrationPreventionParameters PenetrationPreventionParams = new();

    public PhysicsHaxParameters PhysicsHaxParams = new();

    private BikeController? _bike;
    private GhostBikeController? _ghost;
    private RigidBody _body = null!;
    private SphereCollider _collider = null!;
    private Surroundings _surroundings = null!;
    private Wheel _otherWheel = null!;
    private Vector3 _restPosition;
    private Vector3 _up;
    private Vector3 _ahead;
    private bool _isRearWheel;
    private bool _updateGhostPhysics;
    private bool _isAlive = true;
    private bool _isSuperSlippery;
    private float _superSlipperyVisualWheelRotationSpeedMultiplier = 1f;

    /// <summary>The wheel has come off and rolls away.</summary>
    public event Action? OnWheelDestroyed;

    /// <summary>It does nothing any more and can't be seen.</summary>
    public bool IsDisabled { get; private set; }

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

    /// <summary>How much of its strength and speed that ground leaves a bike.</summary>
    public float CustomGroundSlowingDownPercentage { get; private set; } = 1f;

    public bool IsOnMovingPhysicsPlatform { get; private set; }
    public Vector3 MovingPhysicsPlatformSpeed { get; private set; }

    public BikeController? Bike => _bike;

    /// <summary>The body that it carries.</summary>
    public RigidBody Rigidbody => _body;

    public Vector3 Up => _body.Transform.Up;

    /// <summary>The axle, which moves along the strut.</summary>
    public Vector3 Position => Transform.Position;

    public Vector3 VisualPosition => VisualTransform?.Position ?? Position;

    public Vector3 RayStartPosition => _body.Transform.ToWorldPoint(_restPosition + new Vector3(0f, OrigOffset, 0f));

    public Vector3 Velocity => _body.Velocity;

    /// <summary>The route's heading in degrees.</summary>
    public float YRotation => _ghost?.YRotation ?? _bike!.YRotation;

    /// <summary>The way along the ground that leads on.</summary>
    public Vector3 GroundForward => AlongGround(GroundNormal);

    /// <summary>The same for the ground as it goes on, whatever stone or edge the wheel stands on.</summary>
    public Vector3 NormalAhead => GetNormalAhead(GroundPoint, GroundNormal.Y > 0.3f ? Vector3.UnitY : _up, isNeverFalling: false);

    /// <summary>There is nothing near it, in any direction.</summary>
    public bool IsWellAboveGround
    {
        get
        {
            if (IsOnGround) return false;
            RefreshAxes();
            Vector3 centre = Position;
            _surroundings.LookAround(centre, Radius + ClearanceMargin);
            for (int i = 0; i < ClearanceRays; i++)
            {
                Vector3 direction = DownTurned(360f * i / (ClearanceRays - 1));
                if (_surroundings.RayCast(centre, direction, Radius + ClearanceMargin, out _)) return false;
            }

            return true;
        }
    }

    /// <summary>What ghosts run over doesn't happen, except for the one that is followed in a replay.</summary>
    private bool TouchesLevel => _ghost is null or { IsReplayGhost: true };

    private bool CarriesBody => _ghost is null || _updateGhostPhysics;

    private float FullLength => SuspensionTravel + Radius;

    /// <summary>To be called before it starts: it only follows the ground until the ghost has finished.</summary>
    public void SetGhostWheel(GhostBikeController ghost) => _ghost = ghost;

    /// <summary>The ghost has finished and rolls on by itself.</summary>
    public void UnGhostWheel() => _updateGhostPhysics = true;

    protected override void OnStart()
    {
        SceneObject owner = Object.Parent!;
        _body = Object.GetInParents<RigidBody>()!;
        _collider = Object.Get<SphereCollider>()!;
        _surroundings = new Surroundings(World.Physics, Layers.WheelMask);
        _otherWheel = owner.GetAllInChildren<Wheel>().Find(wheel => wheel != this) ?? this;
        _restPosition = Transform.LocalPosition;
        _body.ContactHook += ModificationEvent;
        StartVisual();

        if (_ghost is { } ghost)
        {
            _collider.IsTrigger = true;
            ghost.OnGhostDied += BreakLoose;
            ghost.OnBikeDestroyed += Object.Destroy;
            return;
        }

        _bike = Object.GetInParents<BikeController>()!;
        _isRearWheel = _bike.RearWheel == this;
        _bike.OnPlayerDied += BreakLoose;
        _bike.OnBikeDestroyed += Object.Destroy;
    }

    protected override void OnDestroyed()
    {
        if (_bike is { } bike)
        {
            bike.OnPlayerDied -= BreakLoose;
            bike.OnBikeDestroyed -= Object.Destroy;
        }

        if (_ghost is { } ghost)
        {
            ghost.OnGhostDied -= BreakLoose;
            ghost.OnBikeDestroyed -= Object.Destroy;
        }
    }

    protected override void OnPhysicsStep()
    {
        _fixedStep++;
        if (!_isAlive || IsDisabled) return;
        RefreshAxes();
        _surroundings.LookAround(RayStartPosition, FullLength + Velocity.Length() * Clock.StepTime);

        if (_ghost is null) MeetSteps();
        if (!_isAlive) return;
        if (_ghost is null && !IsPassingStep && IsSunk())
        {
            PushOut();
        }
        else
        {
            UpdateSuspension();
            if (_isAlive && CarriesBody) UpdateContactFan();
        }

        _velo = Velocity.Length();
    }

    private void RefreshAxes()
    {
        _up = _body.Transform.Up;
        _ahead = Vector3.Cross(RouteRight, _up);
    }

    /// <summary>All that is slanted turns about this axis, so that it looks ahead on every route and in every flip.</summary>
    private Vector3 RouteRight => Vector3.UnitX.TurnAboutUp(YRotation);

    /// <summary>The wheel's down direction, turned about the axle; negative degrees look ahead.</summary>
    private Vector3 DownTurned(float degrees)
    {
        (float sine, float cosine) = MathF.SinCos(degrees * Rotations.ToRadians);
        return -(_up * cosine + _ahead * sine);
    }

    private Vector3 AlongGround(Vector3 normal) => Vector3.Transform(normal, Rotations.About(RouteRight, 90f));

    /// <summary>Lets the suspension push nearer to the body than at the wheel.</summary>
    public sealed class PhysicsHaxParameters
    {
        public bool UseCustomForcePosition;
        public bool UseCustomForceOnlyIfOtherWheelIsNotGrounded;

        /// <summary>0 at the wheel, 1 at the body.</summary>
        public float ForcePosition01;
    }
}
