/*
 * Answers the route questions of a level by handing them to one PiecePath, which InitializePath
 * must find first. Until then, or when none is found, whatever goes through Path throws, while
 * IsInitialized answers false and OnLevelLoaded does nothing. The places of those who follow the
 * route and the checkpoint are kept by the PiecePath, not here.
 */
using System.Numerics;
using Korvalo.Engine;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels.Route;

/// <summary>A route that a <see cref="PiecePath"/> of the level describes.</summary>
public sealed class LevelPathPiecePathImpl(World world) : ILevelPathImpl
{
    private const float PointSpacing = 0.5f;

    private PiecePath? _piecePath;

    public bool IsInitialized => _piecePath.IsAlive();

    public Vector3 StartPosition => Path.StartPosition;

    public Vector3 GoalPosition => Path.EndPosition;

    public Vector3 StartForward => Path.StartDirection;

    public Vector3 GoalForward => Path.EndDirection;

    public bool IsCurvedLevel => true;

    public float LevelDistance => Path.Length;

    private PiecePath Path => _piecePath ?? throw new InvalidOperationException("The PiecePath that is the level's route is switched off.");

    public void InitializePath()
    {
        // LevelPath picks this class by looking at inactive paths too, but this search does not
        // ask for them. A marked path that is switched off therefore leaves the field null.
        List<PiecePath> paths = LevelPath.FindMetaData(world)?.Object.GetAllInChildren<PiecePath>() ?? [];
        _piecePath = paths.Find(static path => path.UseAsPlayerPath);
        _piecePath?.Initialize();
    }

    public PathPosition GetPathPosition(Vector3 position, int? pathTrackingId = null) => Path.GetPathPosition(position, pathTrackingId);

    public PathPosition GetPathPosition(float percentage01, int? pathTrackingId = null) => Path.GetPathPosition(percentage01);

    public PathPosition GetClosestPathPosition(Vector3 position) => Path.GetClosestPathPosition(position);

    public float GetCurrentCurveRadius(float position01) => Path.GetPathRadius(position01);

    /// <summary>
    /// Turns the sign round: 30 from the path is answered as -30.
    /// </summary>
    public float GetCurrentCurveAngle(float position01) => -Path.GetPathAngle(position01);

    public PathPosition? ResetEntityToTheLastCheckpointPosition(int pathTrackingId) =>
        Path.ResetEntityToTheLastCheckpointPosition(pathTrackingId);

    public void ForgetEntity(int pathTrackingId) => Path.ForgetEntity(pathTrackingId);

    public PathPosition SaveCheckpointPosition(Vector3 position, int? pathTrackingId = null) =>
        Path.SaveCheckpointPosition(position, pathTrackingId);

    public Vector3[] GetPathStartingFromPosition(Vector3 position, float distance, bool ignoreY)
    {
        // A new id makes the path sample its whole length for the position; without one, arcs are
        // only searched near their start. Forgetting the id at once keeps such single questions
        // from piling up in the path's memory.
        int visitor = EntityId.New();
        PathPosition start = Path.GetPathPosition(position, visitor);
        Path.ForgetEntity(visitor);
        return RouteAhead.Collect(this, start, distance, PointSpacing);
    }

    public void OnLevelLoaded() => _piecePath?.ForgetCheckpoint();
}
