using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels;
using Korvalo.Game.Levels.Route;

namespace Korvalo.Game.Bikes;

/// <summary>Keeps the bike on its route, and still before the start.</summary>
public sealed partial class BikeController
{
    private const float LargestSettlingSpeed = 5f;
    private const float ReleaseBeforeStart = 0.5f;
    private const float DeepestFall = 500f;
    private const float FastestFall = 100f;

    private readonly float[] _holdCompressions = new float[2];
    private readonly float[] prevCompressions = new float[2];
    private bool _hasPrevCompressions;
    private bool wheelsHoldPositionSet;
    private MotionLocks constraints;
    private Vector3 _initialPosition;
    private Vector3 originalPostion;
    private float currentYRotation;

    private void UpdateLevelPathPosition()
    {
        if (!IsAlive) return;
        PathPosition place = Level.GetPathPosition(Position, PathTrackingId);
        currentYRotation = place.Angle;
        originalPostion = place.Position;
        LevelProgress01 = place.Percentage01;
    }

    private void ForceBikeToCurvedPath()
    {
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

        Body.Rotation = Rotations.FromEuler(new Vector3(Vectors.SignedAngle(heading, Forward, normal), currentYRotation, 0f));
        Body.Position = position - normal * Vector3.Dot(normal, position - originalPostion);
        Body.Velocity -= normal * Vector3.Dot(normal, Body.Velocity);
        Body.AngularVelocity = normal * pitchRate;
    }

    /// <summary>Ends the run of a bike that fell out of the level.</summary>
    private void CheckInfiniteFalling()
    {
        bool isFarBelow = _initialPosition.Y - Position.Y > DeepestFall;
        if (isFarBelow && Velocity.LengthSquared() > FastestFall * FastestFall) KillPlayer(new DeathParameters());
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
        else if (HasSettled())
        {
            Freeze(MotionLocks.PositionX | MotionLocks.PositionZ | MotionLocks.AllTurns);
        }

        Body.Position = new Vector3(originalPostion.X, Position.Y, originalPostion.Z);
        Body.Velocity = Up * Vector3.Dot(Body.Velocity, Up);
    }

    private bool HasSettled()
    {
        for (int i = 0; i < Wheels.Length; i++) _holdCompressions[i] = Wheels[i].Compression;
        if (!AreBothWheelsOnGround) return false;

        if (!_hasPrevCompressions)
        {
            _holdCompressions.CopyTo(prevCompressions, 0);
            _hasPrevCompressions = true;
            return false;
        }

        for (int i = 0; i < Wheels.Length; i++)
        {
            float speed = MathF.Abs(prevCompressions[i] - _holdCompressions[i]) / Clock.StepTime;
            if (speed > LargestSettlingSpeed) return false;
        }

        return true;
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
}
