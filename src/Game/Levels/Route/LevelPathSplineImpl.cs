/*
 * Answers the route questions of a level from one SplineHelper, which InitializePath must find
 * before anything that goes through Path is asked. The memory is kept here: the last progress of
 * each tracking id, and one checkpoint shared by all ids. InitializePath empties the first but
 * leaves the checkpoint, which OnLevelLoaded drops.
 */
using System.Numerics;
using Korvalo.Engine;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels.Route;

/// <summary>A route that a <see cref="SplineHelper"/> of the level describes. Each asker is searched for where it was before.</summary>
public sealed class LevelPathSplineImpl(World world) : ILevelPathImpl
{
    private const float PointSpacing = 1f;

    private readonly Dictionary<int, float> _pathPositions = [];
    private SplineHelper? _splineHelper;
    private PathPosition? _lastCheckpointPosition;

    public bool IsInitialized => _splineHelper.IsAlive();

    public Vector3 StartPosition => Path.StartPosition;

    public Vector3 GoalPosition => Path.EndPosition;

    public Vector3 StartForward => Path.StartForward;

    public Vector3 GoalForward => Path.EndForward;

    public bool IsCurvedLevel => true;

    public float LevelDistance => Path.Length;

    private SplineHelper Path => _splineHelper
        ?? throw new InvalidOperationException("The SplineHelper that is the level's route is switched off.");

    public void InitializePath()
    {
        List<SplineHelper> paths = LevelPath.FindMetaData(world)?.Object.GetAllInChildren<SplineHelper>() ?? [];
        _splineHelper = paths.Find(static path => path.UseAsPlayerPath);
        // A stored progress only means something on the spline it was measured on, and another may
        // have been found just now. Everybody is searched for afresh afterwards.
        _pathPositions.Clear();
    }

    public PathPosition GetPathPosition(Vector3 position, int? pathTrackingId = null)
    {
        // Without an id nothing is remembered, and only the part from start to goal is searched.
        if (pathTrackingId is not { } id) return Path.GetPathPosition(position, useOnlyStartToGoalPartOfThePath: true);

        // The first question of an id has no earlier progress to begin from. If it is answered
        // with 0.4, the next search for that id is given 0.4 as its previous place.
        PathPosition place = _pathPositions.TryGetValue(id, out float previous)
            ? Path.GetPathPosition(position, previous)
            : Path.GetPathPositionXZOnly(position);
        _pathPositions[id] = place.Percentage01;
        return place;
    }

    public PathPosition GetPathPosition(float percentage01, int? pathTrackingId = null) =>
        Path.GetPathPosition(percentage01, useOnlyStartToGoalPartOfThePath: true);

    public float GetCurrentCurveRadius(float position01) => Path.GetCurrentCurveRadius(position01);

    public float GetCurrentCurveAngle(float position01) => Path.GetCurrentCurveAngle(position01);

    public PathPosition? ResetEntityToTheLastCheckpointPosition(int pathTrackingId)
    {
        // Overwriting the stored progress makes the next search begin at the checkpoint instead of
        // where the asker was. Without a checkpoint the stored progress stays and the answer is
        // null.
        if (_lastCheckpointPosition is { } checkpoint) _pathPositions[pathTrackingId] = checkpoint.Percentage01;
        else D.LogWarning("Chekpoint position not found");
        return _lastCheckpointPosition;
    }

    public void ForgetEntity(int pathTrackingId) => _pathPositions.Remove(pathTrackingId);

    public PathPosition SaveCheckpointPosition(Vector3 position, int? pathTrackingId = null)
    {
        // Asked without the id, so saving leaves the asker's stored progress as it is.
        PathPosition place = GetPathPosition(position);
        _lastCheckpointPosition = place;
        return place;
    }

    public Vector3[] GetPathStartingFromPosition(Vector3 position, float distance, bool ignoreY) =>
        RouteAhead.Collect(this, Path.GetPathPositionXZOnly(position), distance, PointSpacing);

    public void OnLevelLoaded() => _lastCheckpointPosition = null;
}
