using System.Numerics;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data.Challenges;
using Korvalo.Game.Levels;
using Korvalo.Game.Levels.Triggers;
using Korvalo.Game.Replays;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Input;

namespace Korvalo.Game.Bikes;

/// <summary>
/// The ridden bike: one body on two <see cref="Wheel"/>s, held in the route's vertical plane.
/// Each physics step turns the controls into forces and torques.
/// </summary>
public sealed partial class BikeController : Component, ITriggerListener, ICollisionListener
{
    internal const float KmhPerMetrePerSecond = 3.6f;
    private const float RespawnedAfter = 1f;
    private const float SoftestFeltLanding = 0.05f;
    private const double TimeBetweenFeltLandings = 1d;

    /// <summary>Front wheel first.</summary>
    public Wheel[] Wheels = [];

    /// <summary>Drive force multiplier reached on a vertical climb.</summary>
    public float WheelieBonus = 1.5f;

    /// <summary>Share of the spin lost per second.</summary>
    public float AngularDrag = 0.05f;

    /// <summary>The same in the air while the rider doesn't lean, so that a released lean soon stops turning the bike.</summary>
    public float AngularDragWithoutLeanOnAir = 6f;

    /// <summary>All solid parts of engine and frame lie below it.</summary>
    public SceneObject? ColliderParent;

    /// <summary>Becomes solid in a crash, so that the wreck comes to rest.</summary>
    public SceneObject? CrashCollider;

    /// <summary>Marks the bike's centre of mass, which is also what cameras look at.</summary>
    public SceneObject? BikeLevel;

    public TorqueParameters Torque = new();

    public ForceParameters Force = new();

    /// <summary>Help that no real bike gives: what keeps riders from falling where it would be no fun.</summary>
    public PhysicsHAXParameters PhysicsHAX = new();

    public RampExitSmoothingParameters RampExitSmoothingParams = new();

    private bool _isReplayBike;
    private double _lastHapticTime = -TimeBetweenFeltLandings;

    /// <summary>A wheel landed; 1 is the hardest landing.</summary>
    public event Action<float>? OnJumpLanded;

    /// <summary>Raised by every death that takes effect. A soft fail may be followed by a real crash.</summary>
    public event Action<DeathParameters>? OnPlayerDied;

    public event Action? OnBikeDestroyed;

    /// <summary>The level and run that it takes part in.</summary>
    public IBikeLevel Level { get; set; } = new PlayedLevel();

    public IBikeControls Controls { get; set; } = new BikeHands();

    public RigidBody Body { get; private set; } = null!;

    /// <summary>The object that holds the whole bike with all that belongs to it. Whatever carries or moves the bike takes hold of it there.</summary>
    public SceneObject Holder => Object.Parent ?? Object;

    /// <summary>The model that it is, whatever the player rides otherwise.</summary>
    public Bike BikeType { get; private set; }

    /// <summary>It stands in a menu, and nobody rides it.</summary>
    public bool IsGarageBike { get; private set; }

    public TrickController? TrickController { get; private set; }

    /// <summary>By this number the level's route tells this bike from others.</summary>
    public int PathTrackingId { get; } = EntityId.New();

    public bool IsAlive { get; private set; } = true;

    public bool IsGoalReached { get; private set; }

    /// <summary>How far along the route it is.</summary>
    public float LevelProgress01 { get; private set; }

    public Wheel FrontWheel => Wheels[0];
    public Wheel RearWheel => Wheels[1];
    public Vector3 Position => Body.Position;
    public Vector3 Forward => Body.Transform.Forward;
    public Vector3 Up => Body.Transform.Up;
    public Vector3 Velocity => Body.Velocity;

    /// <summary>Metres per second.</summary>
    public float GetPlayerCurrentSpeed() => Velocity.Length();

    public Vector3 GetPlayerVelocityVector() => Velocity;

    public Transform? GetFrontVisualWheel() => FrontWheel.VisualTransform;

    public Transform? GetRearVisualWheel() => RearWheel.VisualTransform;

    /// <summary>What cameras look at.</summary>
    public Vector3 LookAtPosition => BikeLevel?.Transform.Position ?? Transform.Position;

    public bool IsRearOnGround => RearWheel.IsOnGround;
    public bool IsFrontWheelOnGround => FrontWheel.IsOnGround;
    public bool IsAnyWheelOnGround => FrontWheel.IsOnGround || RearWheel.IsOnGround;
    public bool AreBothWheelsOnGround => FrontWheel.IsOnGround && RearWheel.IsOnGround;
    public bool IsDoingWheelie => RearWheel.IsOnGround && FrontWheel.IsWellAboveGround;
    public bool IsDoingStoppie => FrontWheel.IsOnGround && RearWheel.IsWellAboveGround;

    /// <summary>A bike that stands counts as well.</summary>
    public bool IsGoingForward => Velocity.LengthSquared() < 1e-4f || Vectors.AngleBetween(Velocity, Forward) < 90f;

    public bool IsPressingGas => Controls.IsPressingGas;

    /// <summary>After the goal the brake presses itself.</summary>
    public bool IsPressingBrake => Level.IsGoalReached || Controls.IsPressingBrake;

    public bool IsPressingFlipForward => Controls.IsPressingFlipForward;
    public bool IsPressingFlipBackward => _fakeFlipBackward || Controls.IsPressingFlipBackward;
    public bool IsPressingFlip => Controls.IsPressingFlipForward || Controls.IsPressingFlipBackward;

    /// <summary>True for the one physics step that has read the press.</summary>
    public bool IsPressingJump { get; private set; }

    public bool UseNewPhysics2025 => Level.UseNewPhysics;
    public bool ShouldHoldStill => Level.GameState < GameState.Running;

    /// <summary>Turns per second about the body's right axis in rad/s; positive lowers the nose.</summary>
    public float PitchRate
    {
        get => Vector3.Dot(Body.AngularVelocity, Body.Transform.Right);
        private set => Body.AngularVelocity = Body.Transform.Right * value;
    }

    public void SetBikeType(Bike bike) => BikeType = bike;

    /// <summary>Makes it a bike on show: nothing harms it, and its landings can be felt.</summary>
    public void MarkAsGarageBike() => IsGarageBike = true;

    public void ReceiveWheelCollision(float magnitude01)
    {
        Callbacks.Raise(OnJumpLanded, magnitude01, this);
        double now = World.Clock.Time;
        if (!IsGarageBike || magnitude01 < SoftestFeltLanding || now < _lastHapticTime + TimeBetweenFeltLandings) return;
        _lastHapticTime = now;
        HapticManager.TickSoft();
    }

    protected override void OnWake()
    {
        Prepare();
        Body.ContactHook += ModifyContacts;
    }

    protected override void OnStart()
    {
        if (_isReplayBike) return;
        if (Level.HasPath && Level.GameTime > RespawnedAfter && Level.ResetEntityToTheLastCheckpointPosition(PathTrackingId) is { } place)
        {
            LevelProgress01 = place.Percentage01;
        }

        Level.SetPlayer(this);
        if (Level is { HasPath: true, IsCurvedLevel: true }) Body.Locks = MotionLocks.TurnY | MotionLocks.TurnZ;
        _initialPosition = Position;
        _way = new LeapWatch(Position, Velocity);
    }

    protected override void OnDestroyed()
    {
        Body.ContactHook -= ModifyContacts;
        if (!_isReplayBike) Callbacks.Raise(OnBikeDestroyed, this);
    }

    protected override void OnFrame() => UpdateLevelPathPosition();

    protected override void OnPhysicsStep()
    {
        if (_isReplayBike) return;
        FollowLeaps();
        UpdateLevelPathPosition();
        ForceBikeToCurvedPath();

        if (ShouldHoldStill || wheelsHoldPositionSet)
        {
            HoldStill();
            return;
        }

        if (!IsAlive) return;
        UpdateFlight();
        if (!IsAlive) return;
        UpdateSuperBouncy();
        UpdateTiltingRamp();
        UpdateGasAndBrake();
        UpdateTorque();
        UpdateJump();
        HAX_Physics();
        UpdateSlowDownZones();
        UpdateMovingPhysicsPlatforms();
        CheckInfiniteFalling();
        UpdateBikeBehaviourOnRampExit();
        CountDistance();
    }

    /// <summary>Takes stock of its parts. Done again when the bike has got another size.</summary>
    private void Prepare()
    {
        Body = Object.Get<RigidBody>()!;
        originalPostion = Position;
        currentYRotation = GetFirstYRotation();
        TrickController = Object.Get<TrickController>();

        BikeLevel = Object.GetInChildren<Level>()?.Object ?? BikeLevel ?? Object.FindChild("LevelCube");
        if (BikeLevel is not null) Body.CentreOfMass = BikeLevel.Transform.LocalPosition;

        _isReplayBike = Object.GetInParents<GhostBikeController>() is not null;
        if (_isReplayBike) return;
        GetStatsForCurrentUpgradeLevel();
        RememberBodyColliders();
    }

    /// <summary>What killed the rider, and what follows from it.</summary>
    public sealed class DeathParameters
    {
        public PlayerDeathMode DeathMode = PlayerDeathMode.KillDriverAndExplodeBike;

        /// <summary>Throws the bike away.</summary>
        public AddForceParameters? ForceParameters;

        /// <summary>Where the push comes from.</summary>
        public Transform? KillerTransform;

        /// <summary>What the player reads instead of the usual words.</summary>
        public string? CustomDeathMessage;

        public FailReason FailReason;

        /// <summary>The challenges that this death fails.</summary>
        public List<LevelChallengeType> FailedChallenges = [];
    }

    /// <summary>How a death looks.</summary>
    public enum PlayerDeathMode
    {
        KillDriverAndExplodeBike = 0,

        /// <summary>The run has failed, but bike and rider stay whole.</summary>
        SoftFail = 1,
    }
}
