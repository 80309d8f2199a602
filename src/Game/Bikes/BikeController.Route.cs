using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Online.Analytics;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Bikes;

/// <summary>Keeps the bike on its route, and still before the start.</summary>
public sealed partial class BikeController
{
    private const float LargestSettlingSpeed = 5f;
    private const float ReleaseBeforeStart = 0.5f;
    private const float DeepestFall = 500f;
    private const float FastestFall = 100f;
    private const float LongestCountedStep = 2f;
    private const float MetresInKilometre = 1000f;

    private static readonly string[] DistanceAchievements = ["achievement_traveller", "achievement_explorer", "achievement_around_the_world"];

    private readonly float[] prevCompressions = new float[2];
    private bool _hasPrevCompressions;
    private bool _isLaidOnGround;
    private bool wheelsHoldPositionSet;
    private MotionLocks constraints;
    private Vector3 _initialPosition;
    private Vector3 originalPostion;
    private Vector3 lastPosition;
    private float currentYRotation;
    private LeapWatch _way;

    /// <summary>The route's heading where the bike is, in degrees about the up axis.</summary>
    public float YRotation => currentYRotation;

    public Vector3 LevelForward => Vector3.UnitZ.TurnAboutUp(currentYRotation);

    /// <summary>Freezes the bike at a place until the run begins.</summary>
    public void ForceHold(Vector3 position)
    {
        wheelsHoldPositionSet = true;
        if (constraints == MotionLocks.None) constraints = Body.Locks;
        Body.Locks = MotionLocks.None;

        // Who holds it may have turned it just now, which the body doesn't know yet.
        Body.SetPose(position, Transform.Rotation);
        Body.Locks = MotionLocks.All;
    }

    private float GetFirstYRotation()
    {
        bool isOnStraightRoute = Level.GameState != GameState.Null && Level is { HasPath: true, IsCurvedLevel: false };
        return isOnStraightRoute ? Level.LevelAngle : Transform.EulerAngles.Y;
    }

    /// <summary>Whoever or whatever has carried it off: the route is not searched from where the bike was.</summary>
    private void FollowLeaps()
    {
        if (_way.HasLeapt(Position, Velocity) && Level is { HasPath: true, IsCurvedLevel: true }) Level.ForgetPathPosition(PathTrackingId);
    }

    private void UpdateLevelPathPosition()
    {
        if (!IsAlive || !Level.HasPath) return;
        PathPosition place = Level.GetPathPosition(Position, PathTrackingId);
        currentYRotation = place.Angle;
        originalPostion = place.Position;
        LevelProgress01 = place.Percentage01;
    }

    private void ForceBikeToCurvedPath()
    {
        if (!Level.HasPath) return;
        if (!Level.IsCurvedLevel)
        {
            float angle = Vectors.AngleBetween(Body.Transform.Right, Level.LevelPlaneNormal);
            if (angle is > 5f and < 175f) Body.Rotation = WithPitchAlone();
            return;
        }

        float pitchRate = PitchRate;
        Vector3 heading = LevelForward;
        Vector3 normal = Vector3.Cross(Vector3.UnitY, heading);
        Vector3 position = Position;

        // In bends the way has turned since the last step, which is no pitch.
        Body.Rotation = Rotations.FromEuler(new Vector3(Forward.PitchAlong(heading), currentYRotation, 0f));
        Body.Position = position - normal * Vector3.Dot(normal, position - originalPostion);
        Body.Velocity -= normal * Vector3.Dot(normal, Body.Velocity);
        Body.AngularVelocity = normal * pitchRate;
    }

    private Quaternion WithPitchAlone()
    {
        // A bike that hangs upside down in a flip must stay so.
        float level = MathF.Sqrt(MathF.Max(0f, 1f - Forward.Y * Forward.Y));
        float pitch = MathF.Atan2(-Forward.Y, Up.Y < 0f ? -level : level);
        return Rotations.FromEuler(new Vector3(pitch * Rotations.ToDegrees, 0f, 0f));
    }

    /// <summary>Lets the bike settle on its wheels before the start, then freezes it.</summary>
    private void HoldStill()
    {
        if (!ShouldHoldStill)
        {
            ReleaseHold();
            return;
        }

        if (wheelsHoldPositionSet)
        {
            if (Level.CountdownLeftTime is > 0f and < ReleaseBeforeStart) ReleaseHold();
        }
        else if (Level.ShouldHoldAbsolutelyStillDuringCountdown)
        {
            Freeze(MotionLocks.All);
        }
        else if (!_isLaidOnGround)
        {
            LieOnGround();
        }
        else if (HasSettled())
        {
            Freeze(MotionLocks.PositionX | MotionLocks.PositionZ | MotionLocks.AllTurns);
        }

        Body.Position = new Vector3(originalPostion.X, Position.Y, originalPostion.Z);
        Body.Velocity = Up * Vector3.Dot(Body.Velocity, Up);
    }

    /// <summary>Put down level on a steep slope, the bike would fall on its back while it settles.</summary>
    private void LieOnGround()
    {
        const float above = 2f, below = 3f, flat = 2f;
        _isLaidOnGround = true;
        Vector3 up = Vector3.UnitY * above;
        if (!World.Physics.RayCast(FrontWheel.Position + up, -Vector3.UnitY, above + below, out RayHit front, Layers.WheelMask)) return;
        if (!World.Physics.RayCast(RearWheel.Position + up, -Vector3.UnitY, above + below, out RayHit rear, Layers.WheelMask)) return;
        float slope = Vectors.SignedAngle(Forward, front.Point - rear.Point, Body.Transform.Right);
        if (MathF.Abs(slope) > flat) Body.Rotation = Quaternion.Normalize(Rotations.About(Body.Transform.Right, slope) * Body.Rotation);
    }

    /// <summary>Each step is compared with the one before: a bike that came down too hard to be held at once is held a little later.</summary>
    private bool HasSettled()
    {
        bool isSettled = AreBothWheelsOnGround && _hasPrevCompressions;
        for (int i = 0; i < Wheels.Length; i++)
        {
            float compression = Wheels[i].Compression;
            isSettled &= MathF.Abs(prevCompressions[i] - compression) / Clock.StepTime <= LargestSettlingSpeed;
            prevCompressions[i] = compression;
        }

        _hasPrevCompressions = AreBothWheelsOnGround;
        return isSettled;
    }

    private void Freeze(MotionLocks locks)
    {
        wheelsHoldPositionSet = true;
        constraints = Body.Locks;
        Body.Locks = locks;
    }

    private void ReleaseHold()
    {
        if (!wheelsHoldPositionSet) return;
        wheelsHoldPositionSet = false;
        Body.Locks = constraints;
        Body.Velocity = Vector3.Zero;
        Body.AngularVelocity = Vector3.Zero;
    }

    /// <summary>Ends the run of a bike that fell out of the level.</summary>
    private void CheckInfiniteFalling()
    {
        bool isFarBelow = _initialPosition.Y - Position.Y > DeepestFall;
        if (!isFarBelow || Velocity.LengthSquared() <= FastestFall * FastestFall) return;
        D.LogError("Falling uncontrollably, self destructing", this);
        KillPlayer(new DeathParameters());
    }

    /// <summary>Longer steps than anybody can ride are respawns.</summary>
    private void CountDistance()
    {
        Vector3 position = Position with { Y = 0f };
        float distance = Vector3.Distance(position, lastPosition);
        lastPosition = position;
        if (distance >= LongestCountedStep) return;

        AchievementManager.AchievementProgressed("achievement_wanderer", distance, forceSend: false);
        foreach (string achievement in DistanceAchievements)
        {
            AchievementManager.AchievementProgressed(achievement, distance / MetresInKilometre, forceSend: false);
        }

        GameStatsManager.AddDistance(distance);
    }
}
