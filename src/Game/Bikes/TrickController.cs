/*
 * Turns the bike's wheel contacts and nose angle into trick events, distances and achievement
 * progress, frame by frame. With only the rear wheel down it runs a wheelie, with only the front
 * one a stoppie, and with both down or both up it ends whichever was running. Each ground branch
 * ends the other trick before it starts its own, so the two never overlap and can share one
 * previous position. Flips are counted in the air by a small state machine and reported as a jump
 * once a wheel touches down. OnStart has to run first, as it finds the bike that everything else
 * reads.
 */
using System.Numerics;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels;
using Korvalo.Game.Online.Analytics;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Bikes;

/// <summary>Notices flips, wheelies and stoppies of the bike on the same object.</summary>
public sealed class TrickController : Component
{
    /// <summary>
    /// Counted for each direction apart: five backflips and five front flips don't reach it, but a
    /// sixth of either does.
    /// </summary>
    private const int FlipsForAchievement = 6;

    private static readonly string[] FlipAchievements =
        ["achievement_flip_rookie", "achievement_flip_novice", "achievement_flip_master", "achievement_flip_legend"];

    private static readonly string[] WheelieAchievements =
        ["achievement_wheelie_rookie", "achievement_wheelie_novice", "achievement_wheelie_master", "achievement_wheelie_legend"];

    private BikeController _bike = null!;
    private FlipStatus _flipStatus;
    /// <summary>
    /// Nose angle of the last frame in the air, and 0 after any frame on the ground. A bike that
    /// leaves a ramp at 60 degrees therefore begins a backflip in its first frame of flight.
    /// </summary>
    private float _previousAngle;
    private int _flipsInJump;
    private bool _isDoingWheelie;
    private bool _isDoingStoppie;
    private Vector3 _previousPosition;

    /// <summary>A flip is complete: whether it led backwards, and how many this jump has had.</summary>
    public event Action<bool, int>? OnFlip;

    /// <summary>The end of a jump with flips, and how many there were.</summary>
    public event Action<int>? OnJumpLanded;

    public event Action? OnWheelieStarted;

    public event Action? OnStoppieStarted;

    /// <summary>With its length in metres.</summary>
    public event Action<float>? OnWheelieEnded;

    /// <summary>With its length in metres.</summary>
    public event Action<float>? OnStoppieEnded;

    /// <summary>Raised in every frame in which the bike simply rides.</summary>
    public event Action? TrickEnded;

    /// <summary>The metres that a wheelie or stoppie gained in this frame, or the number of flips in this jump.</summary>
    public event Action<float, TrickTypes>? TrickDone;

    /// <summary>Metres on the rear wheel. Whoever keeps the total of a run takes them from here when the bike goes.</summary>
    public float TotalWheelieDistance { get; set; }

    public float CurrentWheelieDistance { get; private set; }

    public float CurrentStoppieDistance { get; private set; }

    /// <summary>Seconds.</summary>
    public float WheelieTime { get; private set; }

    /// <summary>Seconds.</summary>
    public float StoppieTime { get; private set; }

    public int NumberOfBackFlips { get; private set; }

    public int NumberOfForwardFlips { get; private set; }

    protected override void OnStart() => _bike = Object.Get<BikeController>()!;

    protected override void OnFrame()
    {
        // While the bike is dead or the game isn't running, all state stays as it is: a wheelie in
        // progress is neither measured nor ended.
        if (!_bike.IsAlive || _bike.Level.GameState != GameState.Running) return;
        if (_bike.IsAnyWheelOnGround) UpdateOnGround();
        else UpdateInAir();
    }

    private void UpdateOnGround()
    {
        Land();
        if (_bike.AreBothWheelsOnGround)
        {
            if (_isDoingStoppie) EndStoppie();
            else EndWheelie();
            Callbacks.Raise(TrickEnded, this);
        }
        else if (_bike.IsRearOnGround)
        {
            EndStoppie();
            UpdateWheelie();
        }
        else
        {
            EndWheelie();
            UpdateStoppie();
        }
    }

    /// <summary>
    /// Runs in every frame on the ground, so the count is cleared before the event is raised and a
    /// jump is reported once. A half-turned flip is dropped here.
    /// </summary>
    private void Land()
    {
        _flipStatus = FlipStatus.None;
        _previousAngle = 0f;
        int flips = _flipsInJump;
        _flipsInJump = 0;
        if (flips > 0) Callbacks.Raise(OnJumpLanded, flips, this);
    }

    private void UpdateWheelie()
    {
        // In this challenge, touching something with the body ends the wheelie even though the
        // rear wheel still rolls.
        if (_bike is { IsNoFrontWheelChallenge: true, IsOnBodyCollision: true })
        {
            EndWheelie();
            Callbacks.Raise(TrickEnded, this);
        }
        else if (!_bike.IsDoingWheelie)
        {
            EndWheelie();
        }
        else if (_isDoingWheelie)
        {
            WheelieTime += World.Clock.FrameTime;
            float distance = TakeDistance();
            TotalWheelieDistance += distance;
            CurrentWheelieDistance += distance;
            foreach (string achievement in WheelieAchievements) AchievementManager.AchievementProgressed(achievement, distance, forceSend: false);
            Tell(distance, TrickTypes.WHEELIE);
        }
        else
        {
            _isDoingWheelie = true;
            Callbacks.Raise(OnWheelieStarted, this);
            // The first frame only sets the starting point. Without this, the first distance would
            // be measured from where the previous trick ended.
            _previousPosition = _bike.Position;
        }
    }

    private void UpdateStoppie()
    {
        if (_isDoingStoppie)
        {
            StoppieTime += World.Clock.FrameTime;
            float distance = TakeDistance();
            CurrentStoppieDistance += distance;
            Tell(distance, TrickTypes.STOPPIE);
            return;
        }

        _isDoingStoppie = true;
        Callbacks.Raise(OnStoppieStarted, this);
        _previousPosition = _bike.Position;
    }

    /// <summary>
    /// Does nothing unless a wheelie is running, so callers needn't check. The event goes out
    /// before the distance and time are zeroed, so listeners can still read both;
    /// TotalWheelieDistance is kept.
    /// </summary>
    private void EndWheelie()
    {
        if (!_isDoingWheelie) return;
        _isDoingWheelie = false;
        Callbacks.Raise(OnWheelieEnded, CurrentWheelieDistance, this);
        CurrentWheelieDistance = 0f;
        WheelieTime = 0f;
    }

    private void EndStoppie()
    {
        if (!_isDoingStoppie) return;
        _isDoingStoppie = false;
        Callbacks.Raise(OnStoppieEnded, CurrentStoppieDistance, this);
        CurrentStoppieDistance = 0f;
        StoppieTime = 0f;
    }

    /// <summary>
    /// A backflip takes the angle from 0 past 45, through 180 to -180, and counts on reaching -75,
    /// after about 285 degrees. A front flip goes the other way and counts at 55, after about 305.
    /// Both are granted a little before the bike is level again.
    /// </summary>
    private void UpdateInAir()
    {
        if (_isDoingStoppie) EndStoppie();
        else EndWheelie();

        float angle = GetNoseAngle();
        switch (_flipStatus)
        {
            // The last angle must have been within 45 degrees of level. Otherwise a backflip
            // completed at -70 would begin a front flip in the very next frame.
            case FlipStatus.None when _previousAngle is >= -45f and <= 45f && angle is < -45f or > 45f:
                _flipStatus = angle < -45f ? FlipStatus.Front : FlipStatus.Back;
                break;
            case FlipStatus.Back when angle is >= -75f and <= 0f:
                CompleteFlip(isBackflip: true);
                break;
            // The nose came back the way it went, so the flip is given up without being counted.
            case FlipStatus.Back when angle is > 0f and <= 45f:
                _flipStatus = FlipStatus.None;
                break;
            case FlipStatus.Front when angle is >= 0f and <= 55f:
                CompleteFlip(isBackflip: false);
                break;
            case FlipStatus.Front when angle is >= -45f and < 0f:
                _flipStatus = FlipStatus.None;
                break;
        }

        _previousAngle = angle;
    }

    /// <summary>Degrees that the nose is turned away from the way ahead, up to 180; above 0 where it points up.</summary>
    private float GetNoseAngle()
    {
        Vector3 nose = _bike.Transform.Forward;
        float angle = Vectors.AngleBetween(GetWayAhead(), nose);
        // The angle between two directions has no sign, so the height of the nose supplies it.
        // This makes the value leap from 180 to -180 as a backflip passes upside down.
        return nose.Y > 0f ? angle : -angle;
    }

    /// <summary>
    /// Without a path the way is the world's X axis. Curved levels use the bike's own direction
    /// along the level, straight ones a fixed heading turned by the level's angle.
    /// </summary>
    private Vector3 GetWayAhead()
    {
        IBikeLevel level = _bike.Level;
        if (!level.HasPath) return Vector3.UnitX;
        return level.IsCurvedLevel ? _bike.LevelForward : Vector3.UnitZ.TurnAboutUp(level.LevelAngle);
    }

    private void CompleteFlip(bool isBackflip)
    {
        _flipStatus = FlipStatus.None;
        int total = isBackflip ? ++NumberOfBackFlips : ++NumberOfForwardFlips;
        // Raised before anyone is told, so the first flip of a jump is reported as 1.
        _flipsInJump++;
        Tell(_flipsInJump, isBackflip ? TrickTypes.BACKFLIP : TrickTypes.FRONTFLIP);
        Callbacks.Raise(OnFlip, isBackflip, _flipsInJump, this);
        _bike.Level.SetFlip(isBackflip, _flipsInJump);

        foreach (string achievement in FlipAchievements) AchievementManager.AchievementProgressed(achievement, 1f, forceSend: false);
        GameStatsManager.AddFlips(1f);
        // The totals only grow, so testing for equality reports this once for each direction.
        if (total == FlipsForAchievement) AchievementManager.AchievementProgressed("achievement_fliptastic");
    }

    /// <summary>Metres since it was last asked.</summary>
    private float TakeDistance()
    {
        // A straight line between two frames, which also moves the starting point on. A second
        // call in the same frame would give 0.
        float distance = Vector3.Distance(_previousPosition, _bike.Position);
        _previousPosition = _bike.Position;
        return distance;
    }

    private void Tell(float value, TrickTypes type) => Callbacks.Raise(TrickDone, value, type, this);

    /// <summary>Which way a flip has begun.</summary>
    private enum FlipStatus
    {
        None = 0,
        Back = 1,
        Front = 2,
    }
}
