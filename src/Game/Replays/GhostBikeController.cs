using System.Numerics;
using Korvalo.Common.Drives;
using Korvalo.Common.Players;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Bikes.Rider;
using Korvalo.Game.Levels;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Replays;

/// <summary>
/// Rides a recorded drive again: as the player's own ghost, as an opponent, or to be watched. Deaths and respawns are ridden
/// as well. Behind the goal it brakes and stands, like everybody else.
/// </summary>
public sealed partial class GhostBikeController : Component
{
    private const float SlowestForward = 0.001f;

    /// <summary>Seconds that the clock has to go back for it to be a leap.</summary>
    private const float SmallestRewind = 0.01f;

    /// <summary>Metres from where the rider died within which he is there.</summary>
    private const float CrashReach = 3f;

    private readonly int pathTrackingId = EntityId.New();
    private TrackData _trackData = null!;
    private DriveCourse _course = null!;
    private SceneObject? _model;
    private DriverAnimations? _rider;
    private Wheel[] _wheels = [];
    private bool _isInitialized;
    private bool _isVersus;
    private bool _reset;
    private float _prevTime;
    private int _nextIsAliveIndex;
    private long _frameNumberWhenFlipForwardDown = -1;
    private long _frameNumberWhenFlipBackwardDown = -1;
    private bool _wasFlipForwardDown;
    private bool _wasFlipBackwardDown;

    /// <summary>The rider has jumped.</summary>
    public event Action? OnJumpPressed;

    /// <summary>The bike goes, maybe to be followed by a new one at once.</summary>
    public event Action? OnBikeDestroyed;

    public event Action<BikeController.DeathParameters>? OnGhostDied;

    public bool IsAlive { get; private set; } = true;

    /// <summary>How far along the route it is.</summary>
    public float PercentageOnPath { get; private set; }

    public bool IsGasDown { get; private set; }

    public bool IsBrakeDown { get; private set; }

    public bool IsFlipForwardDown { get; private set; }

    public bool IsFlipBackwardDown { get; private set; }

    public bool IsJumpDown { get; private set; }

    /// <summary>The route's heading where the ghost is, in degrees about the up axis.</summary>
    public float YRotation { get; private set; }

    public RigidBody Body { get; private set; } = null!;

    /// <summary>What is seen of the wheel.</summary>
    public Transform? RearWheelTransform { get; private set; }

    /// <summary>What is seen of the wheel.</summary>
    public Transform? FrontWheelTransform { get; private set; }

    /// <summary>What a crashed rider is followed by.</summary>
    public Transform? RagdollTarget => _rider.OrNull()?.RagdollTransform;

    /// <summary>Who rode the drive, as far as it says so.</summary>
    public PlayerProfileSimple? Profile => _trackData.Profile;

    /// <summary>Seconds that the recorded rider took.</summary>
    public float DataFinishTime => _trackData.Time;

    public bool IsMale => _trackData.Profile is { IsMale: true };

    public Vector3 Position => Body.Position;

    public Vector3 Velocity => Body.Velocity;

    public Vector3 LevelForward => Vector3.UnitZ.TurnAboutUp(YRotation);

    public bool IsAnyWheelOnGround => _wheels[0].IsOnGround || IsRearWheelOnGround;

    public bool IsRearWheelOnGround => _wheels[1].IsOnGround;

    /// <summary>A bike that stands counts as well.</summary>
    public bool IsGoingForward => Velocity.Length() < SlowestForward || Vectors.AngleBetween(Velocity, Body.Transform.Forward) < 90f;

    public bool IsFlipDown => IsFlipForwardDown || IsFlipBackwardDown;

    public bool WasFlipForwardDownedThisFrame => IsFlipForwardDown && _frameNumberWhenFlipForwardDown == World.Clock.FrameCount;

    public bool WasFlipBackwardDownedThisFrame => IsFlipBackwardDown && _frameNumberWhenFlipBackwardDown == World.Clock.FrameCount;

    /// <summary>The clock that drives are recorded and ridden by.</summary>
    public float GameTime => Run.GhostGameTime;

    private static LevelController Run => LevelController.Instance!;

    protected override void OnPhysicsStep()
    {
        if (!_isInitialized || !_model.IsAlive() || LevelController.Instance is not { } run || LevelPath.Instance is not { IsInitialized: true }) return;
        if (IsFinished)
        {
            RollOut(run);
            return;
        }

        float now = run.GhostGameTime;
        bool isRewound = _prevTime > now + SmallestRewind, wasAlive = IsAlive;
        _prevTime = now;
        if (UpdateIsAlive(run, now)) UpdateBike(run, now);
        UpdateInput(now);

        // The level's things begin anew with the rider.
        if (IsReplayGhost && (isRewound || _hasGoneBack || (IsAlive && !wasAlive))) run.SetReplayCheckpoint();
        _hasGoneBack = false;
    }

    protected override void OnFrame()
    {
        long frame = World.Clock.FrameCount;
        if (IsFlipForwardDown && !_wasFlipForwardDown) _frameNumberWhenFlipForwardDown = frame;
        if (IsFlipBackwardDown && !_wasFlipBackwardDown) _frameNumberWhenFlipBackwardDown = frame;
        (_wasFlipForwardDown, _wasFlipBackwardDown) = (IsFlipForwardDown, IsFlipBackwardDown);
    }

    protected override void OnDestroyed() => Callbacks.Raise(OnBikeDestroyed, this);

    /// <summary>
    /// Every moment in the list of deaths turns life into death or back. The clock may go back as well, or leap from crash to crash: then the
    /// bike goes to where that one was, and crashes there in the next step.
    /// </summary>
    /// <returns>It rides.</returns>
    private bool UpdateIsAlive(LevelController run, float now)
    {
        float[] deaths = _trackData.DeathData ?? [];
        int played = _nextIsAliveIndex;
        while (_nextIsAliveIndex < deaths.Length && deaths[_nextIsAliveIndex] <= now) _nextIsAliveIndex++;
        while (_nextIsAliveIndex > 0 && deaths[_nextIsAliveIndex - 1] > now) _nextIsAliveIndex--;

        if (_nextIsAliveIndex % 2 == 0)
        {
            _reset |= !IsAlive;
            return IsAlive = true;
        }

        if (!IsAlive && played == _nextIsAliveIndex) return false;
        float crash = deaths[_nextIsAliveIndex - 1];
        if (!IsAlive || Vector3.Distance(Position, FindPose(run, crash).Position) > CrashReach)
        {
            GoToCrash(run, crash);
            IsAlive = true;
            return false;
        }

        IsAlive = false;
        Callbacks.Raise(OnGhostDied, new BikeController.DeathParameters(), this);
        return false;
    }

    private void UpdateInput(float now)
    {
        TrackDataPoint input = _course.GetInput(now);
        IsGasDown = input.Gas;
        IsBrakeDown = input.Brake;
        IsFlipForwardDown = input.FlipF;
        IsFlipBackwardDown = input.FlipB;
        bool hasJumped = input.Jump && !IsJumpDown;
        IsJumpDown = input.Jump;
        if (hasJumped) Callbacks.Raise(OnJumpPressed, this);
    }
}
