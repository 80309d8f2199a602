using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data;
using Korvalo.Game.Levels;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Bikes;

/// <summary>
/// The ridden bike: one body on two <see cref="Wheel"/>s, held in the route's vertical plane.
/// Each physics step turns the controls into forces and torques.
/// </summary>
public sealed partial class BikeController : Component
{
    private const float MIN_TOP_SPEED_KMH = 120f;
    private const float MAX_TOP_SPEED_KMH = 140f;
    private const float KmhPerMetrePerSecond = 3.6f;

    /// <summary>Front wheel first.</summary>
    public Wheel[] Wheels = [];

    /// <summary>Drive force multiplier reached on a vertical climb.</summary>
    public float WheelieBonus = 1.5f;

    /// <summary>Share of the spin lost per second.</summary>
    public float AngularDrag = 0.05f;

    /// <summary>The same in the air while the rider doesn't lean, so that a released lean soon stops turning the bike.</summary>
    public float AngularDragWithoutLeanOnAir = 6f;

    public TorqueParameters Torque = new();

    public ForceParameters Force = new();

    public PhysicsHAXParameters PhysicsHAX = new();

    public RampExitSmoothingParameters RampExitSmoothingParams = new();

    private float _authoredJumpForce = -1f;

    /// <summary>A wheel landed; 1 is the hardest landing.</summary>
    public event Action<float>? OnJumpLanded;

    public event Action<DeathParameters>? OnPlayerDied;

    /// <summary>The level and run that it takes part in.</summary>
    public IBikeLevel Level { get; set; } = new OpenRoad(Vector3.Zero, Vector3.UnitZ);

    public IBikeControls Controls { get; set; } = new BikeHands();

    public RigidBody Body { get; private set; } = null!;

    /// <summary>By this number the level's route tells this bike from others.</summary>
    public int PathTrackingId { get; } = EntityId.New();

    public bool IsAlive { get; private set; } = true;
    public float LevelProgress01 { get; private set; }

    public Wheel FrontWheel => Wheels[0];
    public Wheel RearWheel => Wheels[1];

    /// <summary>The object that holds the whole bike with all that belongs to it. Whatever carries or moves the bike takes hold of it there.</summary>
    public SceneObject Holder => Object.Parent ?? Object;

    public Vector3 Position => Body.Position;
    public Vector3 Forward => Body.Transform.Forward;
    public Vector3 Up => Body.Transform.Up;
    public Vector3 Velocity => Body.Velocity;
    public float YRotation => currentYRotation;
    public Vector3 LevelForward => new PathPosition(default, currentYRotation, 0f).Forward;

    public bool IsAnyWheelOnGround => FrontWheel.IsOnGround || RearWheel.IsOnGround;
    public bool AreBothWheelsOnGround => FrontWheel.IsOnGround && RearWheel.IsOnGround;
    public bool IsDoingWheelie => RearWheel.IsOnGround && FrontWheel.IsWellAboveGround;
    public bool IsDoingStoppie => FrontWheel.IsOnGround && RearWheel.IsWellAboveGround;

    public bool IsOnCustomGround => FrontWheel.IsOnCustomGround || RearWheel.IsOnCustomGround;

    /// <summary>How much of the drive force and the top speed the ground leaves.</summary>
    public float CustomGroundSlowingDownPercentage =>
        MathF.Min(FrontWheel.CustomGroundSlowingDownPercentage, RearWheel.CustomGroundSlowingDownPercentage);

    public bool IsPressingGas => Controls.IsPressingGas;

    /// <summary>After the goal the brake presses itself.</summary>
    public bool IsPressingBrake => Level.IsGoalReached || Controls.IsPressingBrake;

    public bool IsPressingFlipForward => Controls.IsPressingFlipForward;
    public bool IsPressingFlipBackward => _fakeFlipBackward || Controls.IsPressingFlipBackward;
    public bool IsPressingFlip => Controls.IsPressingFlipForward || Controls.IsPressingFlipBackward;

    public bool UseNewPhysics2025 => Level.UseNewPhysics;
    public bool ShouldHoldStill => Level.GameState < GameState.Running;

    /// <summary>Turns per second about the body's right axis in rad/s; positive lowers the nose.</summary>
    public float PitchRate
    {
        get => Vector3.Dot(Body.AngularVelocity, Body.Transform.Right);
        private set => Body.AngularVelocity = Body.Transform.Right * value;
    }

    /// <summary>Sets what the bike's upgrades decide. The jump starts from the authored one each time.</summary>
    public void ApplyStats(BikeStatValues stats)
    {
        float u = stats.Acceleration - 1f;
        float w = stats.Rotation - 1f;
        Force.MaxForce = 850f + 200f * u;
        Force.MaxSpeedKMH = MIN_TOP_SPEED_KMH + (MAX_TOP_SPEED_KMH - MIN_TOP_SPEED_KMH) * Numbers.Clamp01(stats.TopSpeed01);
        Force.BrakingSpeed = 30f + 30f * u;
        Torque.FlipTorqueOnAir = 710f + 290f * w;
        Torque.FlipForwardTorqueOnGround = Torque.FlipBackwardTorqueOnGround = 1200f + 200f * w;
        Torque.BrakingTorque = 2000f + 1000f * u;

        if (_authoredJumpForce < 0f) _authoredJumpForce = Force.JumpForce;
        Force.JumpForce = _authoredJumpForce * stats.Jump;
    }

    protected override void OnWake()
    {
        Body = Object.Get<RigidBody>()!;
        Body.ContactHook = SlideWithoutBounce;
        ApplyStats(BikeStatValues.Stock);
    }

    protected override void OnStart()
    {
        _initialPosition = Position;
        PathPosition place = Level.GetPathPosition(Position, PathTrackingId);
        currentYRotation = place.Angle;
        originalPostion = place.Position;
        Body.Locks = MotionLocks.TurnY | MotionLocks.TurnZ | (Level.IsCurvedLevel ? MotionLocks.None : MotionLocks.PositionX);
    }

    protected override void OnPhysicsStep()
    {
        if (!IsAlive) return;
        UpdateLevelPathPosition();
        ForceBikeToCurvedPath();

        if (ShouldHoldStill || wheelsHoldPositionSet)
        {
            HoldStill();
            return;
        }

        UpdateGasAndBrake();
        UpdateTorque();
        UpdateJump();
        HAX_Physics();
        UpdateSlowDownZones();
        UpdateMovingPhysicsPlatforms();
        CheckInfiniteFalling();
        UpdateBikeBehaviourOnRampExit();
    }

    public void ReceiveWheelCollision(float magnitude01) => OnJumpLanded?.Invoke(magnitude01);

    /// <summary>A sunk wheel tips the bike about the other one.</summary>
    public void OnWheelPenetrating(bool isRearWheel, float extraTorqueFactor)
    {
        float factor = UseNewPhysics2025 ? extraTorqueFactor : 1f;
        if (isRearWheel) AddTorqueToWheel(0, factor * Torque.FlipForwardTorqueOnGround);
        else AddTorqueToWheel(1, -factor * Torque.FlipBackwardTorqueOnGround);
    }

    /// <summary>A part of the rider touched something solid. Touches below the bike's centre are harmless.</summary>
    public void SetBodyCollision(SceneObject source, Collider other)
    {
        if (Vectors.AngleBetween(source.Transform.Position - Position, Up) > 90f) return;
        bool isHarmless = other.Object.Layer is Layers.Bike or Layers.GhostBikes or Layers.Harmless or Layers.HarmlessToo;
        if (!isHarmless && other.Object.Tag != Tags.SafeZone) KillPlayer(new DeathParameters());
    }

    public void SetWeelCollisionOnDeadlyStuff() => KillPlayer(new DeathParameters());

    /// <summary>The rider lets go, the wheels break off and the body tumbles on like any other thing.</summary>
    public void KillPlayer(DeathParameters parameters)
    {
        if (!IsAlive) return;
        Body.ContactHook = null;
        Body.Locks = MotionLocks.None;
        if (parameters.ForceParameters is { } push) Body.AddForce(push.GetForce(Transform, parameters.KillerTransform), push.ForceMode);
        IsAlive = false;
        OnPlayerDied?.Invoke(parameters);
    }

    /// <summary>Lets the wheels raise the dust of another theme.</summary>
    public void SetBikeDustEffect(Theme theme)
    {
    }

    /// <summary>The whole bike slides without friction, and what has not touched yet doesn't push.</summary>
    private static void SlideWithoutBounce(in ContactPair pair)
    {
        pair.Friction = 0f;
        pair.Bounciness = 0f;
        for (int i = 0; i < pair.Count; i++)
        {
            if (pair.Has(i) && pair[i].Separation > 0f) pair.Drop(i);
        }
    }
}
