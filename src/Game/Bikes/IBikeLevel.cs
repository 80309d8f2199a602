using System.Numerics;
using Korvalo.Game.Levels;
using Korvalo.Game.Levels.Route;

namespace Korvalo.Game.Bikes;

/// <summary>What a bike asks of the level and the run that it takes part in.</summary>
public interface IBikeLevel
{
    GameState GameState { get; }

    /// <summary>From then on the bike brakes by itself.</summary>
    bool IsGoalReached { get; set; }

    /// <summary>Seconds since the run began.</summary>
    float GameTime { get; }

    /// <summary>Seconds left of the countdown, 0 without one.</summary>
    float CountdownLeftTime { get; }

    /// <summary>The bike keeps its pose during the countdown instead of settling on its wheels.</summary>
    bool ShouldHoldAbsolutelyStillDuringCountdown { get; }

    /// <summary>Bikes take hard hits less softly and get out of the ground with more force.</summary>
    bool UseNewPhysics { get; }

    bool IsCurvedLevel { get; }

    /// <summary>Unit normal of the vertical plane that a straight level is ridden in.</summary>
    Vector3 LevelPlaneNormal { get; }

    /// <param name="pathTrackingId">Who asks: the search goes on where the same asker's last one ended.</param>
    PathPosition GetPathPosition(Vector3 position, int pathTrackingId);
}
