using System.Numerics;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Levels;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Replays;

/// <content>Behind the goal the bike rolls on its own wheels, held in the route's plane, until it stands.</content>
public sealed partial class GhostBikeController
{
    /// <summary>m/s²</summary>
    private const float GoalBrake = 20f;

    /// <summary>m/s</summary>
    private const float Standstill = 0.5f;

    private bool _isFrozen;

    /// <summary>Its ride is over, at the goal or at the end of the drive.</summary>
    public bool IsFinished { get; private set; }

    /// <summary>The run's time at which it finished.</summary>
    public float FinishTime { get; private set; }

    /// <summary>It has crossed the goal, or the run says so.</summary>
    public void SetGoalReached() => SetFinished();

    public void SetFinished()
    {
        if (IsFinished) return;
        IsFinished = true;
        FinishTime = Run.GameTime;
        if (IsReplayGhost) LevelPath.Instance?.Goal?.ToggleGhostGoal(true, RagdollTarget);
        if (!_isInitialized) return;

        foreach (Collider collider in Object.GetAllInChildren<Collider>(includeInactive: true)) collider.Material = null;
        foreach (Wheel wheel in _wheels) wheel.UnGhostWheel();
        Body.Locks = MotionLocks.TurnY | MotionLocks.TurnZ;
    }

    /// <summary>Behind the goal an opponent can crash like everybody else.</summary>
    public void SetDeathAfterFinished()
    {
        if (!IsFinished || !_isVersus || !IsAlive) return;
        IsAlive = false;
        Body.Locks = MotionLocks.None;
        Callbacks.Raise(OnGhostDied, new BikeController.DeathParameters(), this);
    }

    /// <summary>A part of the ghost's rider touched something solid.</summary>
    public void SetBodyCollision(Collider other)
    {
        if (other.Object.Layer is not (Layers.Bike or Layers.GhostBikes or Layers.HarmlessToo)) SetDeathAfterFinished();
    }

    private void RollOut(LevelController run)
    {
        if (!IsAlive || _isFrozen) return;
        KeepOnRoute(run);
        if (IsAnyWheelOnGround) Body.Velocity = Vectors.MoveTowards(Velocity, Vector3.Zero, GoalBrake * Clock.StepTime);

        bool isStanding = _wheels[0].IsOnGround && IsRearWheelOnGround && Velocity.Length() < Standstill;
        if (!isStanding) return;
        _isFrozen = true;
        Body.Locks = MotionLocks.All;
    }

    /// <summary>Draws the bike half of the way into the plane that it may move in, step by step.</summary>
    private void KeepOnRoute(LevelController run)
    {
        LevelPath path = LevelPath.Instance!;
        Vector3 position = Position, origin = path.GoalPosition, ahead;
        float heading = 0f, sideHeading;
        if (path.IsCurvedLevel)
        {
            PathPosition place = path.GetPathPosition(position, pathTrackingId);
            heading = sideHeading = place.Angle;
            bool isBehindGoal = Vectors.AngleBetween(position - path.GoalPosition, path.GoalForward) < 90f;
            if (!isBehindGoal) origin = place.Position;
            ahead = isBehindGoal ? path.GoalForward : place.Forward;
        }
        else
        {
            ahead = path.LevelForward;
            sideHeading = PathPosition.GetAngle(path.GoalForward);
        }

        Vector3 normal = Vector3.Cross(Vector3.UnitY, ahead).ToDirection();
        Vector3 target = position - normal * Vector3.Dot(normal, position - origin);
        if (GivesWay) target -= GetSide(sideHeading) * GetFinishShift(run, run.GhostGameTime);

        Quaternion rotation = Rotations.FromEuler(new Vector3(Body.Transform.Forward.PitchAlong(ahead), heading, 0f));
        Body.SetPose(Vector3.Lerp(position, target, 0.5f), Quaternion.Slerp(Body.Rotation, rotation, 0.5f));
    }
}
