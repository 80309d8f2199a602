using System.Numerics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels;
using Korvalo.Game.Levels.Route;

namespace Korvalo.Game.Bikes;

/// <summary>What a bike asks of the level and the run that it takes part in, and what it tells them.</summary>
public interface IBikeLevel
{
    GameState GameState { get; }

    /// <summary>From then on the bike brakes by itself.</summary>
    bool IsGoalReached { get; }

    /// <summary>The rider has come to the goal, and has won nothing there.</summary>
    bool IsLostAtGoal { get; }

    /// <summary>Seconds since the run began.</summary>
    float GameTime { get; }

    /// <summary>Seconds left of the countdown, 0 without one.</summary>
    float CountdownLeftTime { get; }

    /// <summary>The bike keeps its pose during the countdown instead of settling on its wheels.</summary>
    bool ShouldHoldAbsolutelyStillDuringCountdown { get; }

    /// <summary>Bikes take hard hits less softly and get out of the ground with more force.</summary>
    bool UseNewPhysics { get; }

    /// <summary>There is a route, and it can be asked.</summary>
    bool HasPath { get; }

    bool IsCurvedLevel { get; }

    /// <summary>Heading from start to goal in degrees about the up axis.</summary>
    float LevelAngle { get; }

    /// <summary>Unit normal of the vertical plane that a straight level is ridden in.</summary>
    Vector3 LevelPlaneNormal { get; }

    /// <param name="pathTrackingId">Who asks: the search goes on where the same asker's last one ended.</param>
    PathPosition GetPathPosition(Vector3 position, int pathTrackingId);

    /// <summary>Lets the search go on at the last checkpoint. Answers none before the first.</summary>
    PathPosition? ResetEntityToTheLastCheckpointPosition(int pathTrackingId);

    /// <summary>Lets the next search for an asker who has leapt look everywhere.</summary>
    void ForgetPathPosition(int pathTrackingId);

    /// <summary>The player rides this bike from now on.</summary>
    void SetPlayer(BikeController bike);

    void SetPlayerDead(BikeController.DeathParameters death);

    void SetCheckpointReached(SceneObject checkpoint);

    /// <param name="goal">The finish itself, where there is one and not just a line.</param>
    void SetGoalReached(Goal? goal);

    /// <param name="degree">How many flips this jump has had.</param>
    void SetFlip(bool isBackflip, int degree);
}
