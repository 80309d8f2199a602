using System.Numerics;
using Korvalo.Common.Drives;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Levels;
using Korvalo.Game.Levels.Route;

namespace Korvalo.Game.Replays;

/// <content>Keeps the bike on its recorded way, by the speed that brings it there within one physics step.</content>
public sealed partial class GhostBikeController
{
    /// <summary>m/s. Whatever is faster than this is no ride: the bike appears where it has to be.</summary>
    private const float FastestRide = 150f;

    private const float FastestFinish = 100f;

    /// <summary>Metres that opponents keep beside the line, so that they don't ride within the player.</summary>
    private const float SideShift = 0.5f;

    /// <summary>Metres from the player at which that ends.</summary>
    private const float SideShiftReach = 8f;

    /// <summary>m/s. Ground that gives way deep does so fast, and wheels that once are below it don't find it any more.</summary>
    private const float FastestLift = 12f;

    /// <summary>m/s, so that a ghost that jumps off such ground doesn't drop.</summary>
    private const float FastestDrop = 2f;

    /// <summary>Steps from where the ground is measured to where the bike is when it has been lifted.</summary>
    private const float LiftDelay = 2f;

    /// <summary>Metres above the recorded ride, on ground that gave way there and doesn't now.</summary>
    private float _lift;

    /// <summary>The rider has gone back to a checkpoint without a crash.</summary>
    private bool _hasGoneBack;

    /// <summary>Metres that the ground was higher in the last step than in the recorded ride.</summary>
    private float _rise;

    /// <summary>Opponents and second drives move aside. A drive that the player follows from the beginning has the line.</summary>
    private bool GivesWay => _isVersus && !_isOriginalReplayBike;

    private void UpdateBike(LevelController run, float now)
    {
        if (_course.Last.Time < now)
        {
            SetFinished();
            StandAtEnd(run, now);
            return;
        }

        // It has to be there when this step is over.
        float progress = PercentageOnPath;
        (Vector3 target, Quaternion rotation) = FindPose(run, now + Clock.StepTime);
        FollowGround();
        target.Y += _lift;
        Vector3 velocity = (target - Position) / Clock.StepTime;
        if (_reset || velocity.Length() > FastestRide)
        {
            _hasGoneBack = !_reset && PercentageOnPath < progress;
            _reset = false;
            ResetOnCheckpoint(target, rotation);
            return;
        }

        Body.Velocity = velocity;
        Vector3 spin = GetSpin(Body.Rotation, rotation);
        if (float.IsFinite(spin.LengthSquared())) Body.AngularVelocity = spin;
    }

    private void FollowGround()
    {
        if (GetGroundRise() is not { } rise)
        {
            (_lift, _rise) = (Numbers.MoveTowards(_lift, 0f, FastestDrop * Clock.StepTime), 0f);
            return;
        }

        _lift = Numbers.MoveTowards(_lift, rise + (rise - _rise) * LiftDelay, FastestLift * Clock.StepTime);
        _rise = rise;
    }

    /// <summary>None in the air.</summary>
    private float? GetGroundRise()
    {
        (float rise, int count) = (0f, 0);
        foreach (Wheel wheel in _wheels)
        {
            if (wheel.IsOnGround) (rise, count) = (rise + wheel.GroundRise, count + 1);
        }

        return count == 0 ? null : rise / count;
    }

    /// <summary>Where the drive has the bike at a moment.</summary>
    private (Vector3 Position, Quaternion Rotation) FindPose(LevelController run, float time)
    {
        DrivePlace place = _course.GetPlace(time);
        LevelPath path = LevelPath.Instance!;
        PathPosition onRoute = path.GetPathPosition(place.Progress01, pathTrackingId);
        PercentageOnPath = onRoute.Percentage01;
        YRotation = onRoute.Angle;

        Vector3 position = onRoute.Position with { Y = place.Height };
        if (GivesWay) position -= GetSide(onRoute.Angle) * GetRidingShift(run);
        float heading = path.IsCurvedLevel ? onRoute.Angle : 0f;
        return (position, Rotations.FromEuler(new Vector3(-place.NoseAngle, heading, 0f)));
    }

    /// <summary>Puts a whole bike to where a crash is about to happen, as fast as it was there.</summary>
    private void GoToCrash(LevelController run, float time)
    {
        (Vector3 before, _) = FindPose(run, time - Clock.StepTime);
        (Vector3 place, Quaternion rotation) = FindPose(run, time);
        ResetOnCheckpoint(place, rotation);
        Body.Velocity = (place - before) / Clock.StepTime;
        _reset = false;
    }

    private void StandAtEnd(LevelController run, float now)
    {
        TrackDataPoint last = _course.Last;
        PathPosition end = LevelPath.Instance!.GetPathPosition(last.Z);
        PercentageOnPath = end.Percentage01;
        Vector3 place = end.Position with { Y = last.Y };
        if (GivesWay) place -= GetSide(end.Angle) * GetFinishShift(run, now);
        Body.Position = place;
        if (Velocity.Length() > FastestFinish) Body.Velocity = Vector3.Zero;
    }

    private static Vector3 GetSide(float heading) => Vector3.UnitZ.TurnAboutUp(heading + 90f);

    private float GetDistanceToPlayer(LevelController run) =>
        run.PlayerBike is { } bike ? Vector3.Distance(Position, bike.Position) : float.PositiveInfinity;

    private float GetRidingShift(LevelController run) =>
        run.IsReplay ? SideShift : SideShift * (1f - MathF.Min(GetDistanceToPlayer(run) / SideShiftReach, 1f));

    private float GetFinishShift(LevelController run, float now)
    {
        float shift = 1f - SideShift * Numbers.Clamp01(now);
        if (run.IsReplay) return shift;
        return shift * (1f - Numbers.Clamp01(MathF.Min(GetDistanceToPlayer(run) / SideShiftReach, now)));
    }

    /// <summary>The turn from one rotation to the other within one physics step, the short way round.</summary>
    private static Vector3 GetSpin(Quaternion from, Quaternion to)
    {
        Quaternion turn = to * Quaternion.Conjugate(from);
        if (turn.W < 0f) turn = -turn;
        var axis = new Vector3(turn.X, turn.Y, turn.Z);
        float sine = axis.Length();
        if (sine < 1e-7f) return Vector3.Zero;
        return axis * (2f * MathF.Atan2(sine, turn.W) / sine / Clock.StepTime);
    }
}
