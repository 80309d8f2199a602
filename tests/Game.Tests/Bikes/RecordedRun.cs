/*
 * Stands in for a level towards the bike: questions about the road and the state of the game go to
 * an OpenRoad, while events are written to News in the order they come. Tests compare that list,
 * so the wording of its lines matters to them.
 */
using System.Numerics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Levels;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Tests.Bikes;

/// <summary>A straight road that notes what its bike reports, each in one line.</summary>
internal sealed class RecordedRun : IBikeLevel
{
    /// <summary>
    /// Already running, so a bike can ride without a countdown or a start.
    /// </summary>
    private readonly OpenRoad _road = new(Vector3.Zero, Vector3.UnitZ) { GameState = GameState.Running, GameTime = 1f };

    public List<string> News { get; } = [];

    public GameState GameState { get => _road.GameState; set => _road.GameState = value; }

    public bool IsGoalReached => _road.IsGoalReached;

    public bool IsLostAtGoal => false;

    public float GameTime => _road.GameTime;

    public float CountdownLeftTime { get; set; }

    public bool ShouldHoldAbsolutelyStillDuringCountdown => false;

    public bool UseNewPhysics => false;

    public bool HasPath => true;

    public bool IsCurvedLevel => false;

    public float LevelAngle => _road.LevelAngle;

    public Vector3 LevelPlaneNormal => _road.LevelPlaneNormal;

    public PathPosition GetPathPosition(Vector3 position, int pathTrackingId) => _road.GetPathPosition(position, pathTrackingId);

    /// <summary>
    /// There is no checkpoint to go back to, so callers get null.
    /// </summary>
    public PathPosition? ResetEntityToTheLastCheckpointPosition(int pathTrackingId) => null;

    public void ForgetPathPosition(int pathTrackingId)
    {
    }

    public void SetPlayer(BikeController bike) => News.Add("player");

    public void SetPlayerDead(BikeController.DeathParameters death) => News.Add($"dead: {death.FailReason}");

    public void SetCheckpointReached(SceneObject checkpoint)
    {
        // Without its tag the checkpoint is not taken for one again when the next part of the bike
        // touches it.
        checkpoint.Tag = Tags.Untagged;
        News.Add($"checkpoint: {checkpoint.Name}");
    }

    public void SetGoalReached(Goal? goal)
    {
        // The road has to know as well, since IsGoalReached is read from it.
        _road.SetGoalReached(goal);
        News.Add("goal");
    }

    public void SetFlip(bool isBackflip, int degree) => News.Add($"{(isBackflip ? "back" : "front")} flip {degree}");
}
