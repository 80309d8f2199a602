/*
 * Answers a bike's questions about its level from two points alone: plane and progress come from
 * the line between start and goal, the game state is whatever was set from outside, and reports of
 * deaths, flips and checkpoints are dropped.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels;
using Korvalo.Game.Levels.Route;

namespace Korvalo.Game.Bikes;

/// <summary>Nothing but a straight way ahead, for bikes that are tried out or shown without a level.</summary>
public class OpenRoad(Vector3 start, Vector3 goal) : IBikeLevel
{
    /// <summary>
    /// Start and goal must lie apart on the ground, not just in height, because GetPathPosition
    /// divides by the squared length of this.
    /// </summary>
    private readonly Vector3 _flatWay = (goal - start) with { Y = 0f };

    public GameState GameState { get; set; } = GameState.NotStarted;

    public bool IsGoalReached { get; set; }

    public bool IsLostAtGoal => false;

    public float GameTime { get; set; }

    public float CountdownLeftTime { get; set; }

    public bool ShouldHoldAbsolutelyStillDuringCountdown { get; set; }

    public bool UseNewPhysics { get; set; }

    public bool HasPath => true;

    public virtual bool IsCurvedLevel => false;

    public float LevelAngle => PathPosition.GetAngle(_flatWay);

    public Vector3 LevelPlaneNormal => Vector3.Cross(Vector3.UnitY, _flatWay).ToDirection();

    public virtual PathPosition GetPathPosition(Vector3 position, int pathTrackingId)
    {
        // Moves the point sideways onto the plane and keeps its height. On a way from (0, 0, 0) to
        // (0, 0, 100), (3, 1, 50) becomes (0, 1, 50), with a progress of 5000 / 10000 = 0.5. Past
        // the goal it exceeds 1.
        Vector3 onPlane = position - LevelPlaneNormal * Vector3.Dot(LevelPlaneNormal, position - start);
        return new PathPosition(onPlane, LevelAngle, Vector3.Dot(onPlane - start, _flatWay) / _flatWay.LengthSquared());
    }

    public PathPosition? ResetEntityToTheLastCheckpointPosition(int pathTrackingId) => null;

    public void ForgetPathPosition(int pathTrackingId)
    {
    }

    public virtual void SetPlayer(BikeController bike)
    {
    }

    public void SetPlayerDead(BikeController.DeathParameters death)
    {
    }

    public void SetCheckpointReached(SceneObject checkpoint)
    {
    }

    public void SetGoalReached(Goal? goal) => IsGoalReached = true;

    public void SetFlip(bool isBackflip, int degree)
    {
    }
}
