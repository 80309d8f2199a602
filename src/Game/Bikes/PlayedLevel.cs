/*
 * Passes a bike's questions and reports on to the current LevelController and LevelPath, and keeps
 * no state of its own. Without a controller, questions get a neutral answer and reports are
 * dropped. The path has no such fallback, so HasPath has to be true before its other members are
 * used.
 */
using System.Numerics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Cameras;
using Korvalo.Game.Levels;
using Korvalo.Game.Levels.Route;

namespace Korvalo.Game.Bikes;

/// <summary>The level that is being played. Where none is, as in menus, bikes hold still.</summary>
public sealed class PlayedLevel : IBikeLevel
{
    public GameState GameState => Run?.GameState ?? GameState.Null;

    public bool IsGoalReached => Run is { IsGoalReached: true };

    /// <summary>
    /// Narrower than IsGoalReached: both are true when the finish is reached but the result is
    /// Defeat.
    /// </summary>
    public bool IsLostAtGoal => Run is { IsGoalReached: true, GameResult: GameResult.Defeat };

    public float GameTime => Run?.GameTime ?? 0f;

    public float CountdownLeftTime => Run?.CountdownLeftTime ?? 0f;

    public bool ShouldHoldAbsolutelyStillDuringCountdown => Run is { ShouldHoldAbsolutelyStillDuringCountdown: true };

    public bool UseNewPhysics => Run?.UseNewPhysics() ?? false;

    public bool HasPath => LevelPath.Instance is { IsInitialized: true };

    public bool IsCurvedLevel => LevelPath.Instance!.IsCurvedLevel;

    public float LevelAngle => LevelPath.Instance!.GetLevelAngle;

    public Vector3 LevelPlaneNormal => LevelPath.Instance!.LevelPlane.Normal;

    /// <summary>
    /// Looked up at each use, so a change of level needs no new PlayedLevel.
    /// </summary>
    private static LevelController? Run => LevelController.Instance;

    public PathPosition GetPathPosition(Vector3 position, int pathTrackingId) => LevelPath.Instance!.GetPathPosition(position, pathTrackingId);

    public PathPosition? ResetEntityToTheLastCheckpointPosition(int pathTrackingId) =>
        LevelPath.Instance!.ResetEntityToTheLastCheckpointPosition(pathTrackingId);

    public void ForgetPathPosition(int pathTrackingId) => LevelPath.Instance!.ForgetEntity(pathTrackingId);

    public void SetPlayer(BikeController bike) => Run?.SetPlayer(bike);

    public void SetPlayerDead(BikeController.DeathParameters death)
    {
        if (Run is not { } run) return;
        // The cause goes in first, so that whatever SetPlayerDead sets off can already read it.
        run.LatestDeathParameters = death;
        run.CustomDeathMessage = death.CustomDeathMessage;
        run.SetPlayerDead();
    }

    public void SetCheckpointReached(SceneObject checkpoint) => Run?.SetCheckpointReached(checkpoint, isEditorDebug: false);

    public void SetGoalReached(Goal? goal)
    {
        // This may leave the goal unreached, so the state is read again before goal and camera are
        // told. Without a run it reads false as well. If the goal is null, the camera still hears
        // of it.
        Run?.SetGoalReached(wasFinishedByDebug: false);

        // With a rule of a challenge still open, the finish has just killed the rider.
        if (!IsGoalReached) return;
        goal?.SetGoalReached();
        CameraController.Instance?.OnGoalReached();
    }

    public void SetFlip(bool isBackflip, int degree) => Run?.SetFlip(isBackflip, degree);
}
