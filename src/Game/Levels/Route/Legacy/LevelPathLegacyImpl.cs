using System.Numerics;
using Korvalo.Engine;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels.Route.Legacy;

/// <summary>
/// The route of levels that describe none: straight from the start spot to the goal, or past all <see cref="Curve"/>s of the level.
/// </summary>
public sealed class LevelPathLegacyImpl(World world) : ILevelPathImpl
{
    private const float PointSpacing = 0.5f;
    private const string NoEnds = "The level has no start spot or no goal, so there is no route.";

    private readonly Dictionary<int, int> _entityPathIndexes = [];
    private Transform? _start;
    private Transform? _goal;
    private List<Curve> _curves = [];

    /// <summary>The first and the last point of each curve on the route.</summary>
    private readonly List<(int First, int Last)> _curveEnds = [];

    /// <summary>None on a straight level.</summary>
    private RouteLine? _line;

    private (int Index, PathPosition Place)? _checkpoint;

    public bool IsInitialized => HasEnds;

    /// <summary>The upright plane that a straight level lies in.</summary>
    public Plane LevelPlane { get; private set; }

    /// <summary>From the start to the goal of a straight level.</summary>
    public Vector3 LevelForward { get; private set; }

    public Vector3 StartPosition => Start.Position;

    public Vector3 GoalPosition => Goal.Position;

    public Vector3 StartForward => Start.Forward;

    public Vector3 GoalForward => Goal.Forward;

    public bool IsCurvedLevel => _line is not null;

    /// <summary>The point of a curved route at which the last checkpoint was saved.</summary>
    public int CheckpointIndex => _checkpoint?.Index ?? 0;

    public float CheckpointPercentage => _checkpoint?.Place.Percentage01 ?? 0f;

    public float LevelDistance => StartPosition.DistanceIgnoreY(GoalPosition);

    private bool HasEnds => _start?.Object.IsAlive() == true && _goal?.Object.IsAlive() == true;

    private Transform Start => _start ?? throw new InvalidOperationException(NoEnds);

    private Transform Goal => _goal ?? throw new InvalidOperationException(NoEnds);

    public void InitializePath()
    {
        StartSpot? start = world.Scenes.Get<StartSpot>();
        Goal? goal = world.Scenes.Get<Goal>();
        (_start, _goal) = start is null || goal is null ? (null, null) : (start.Transform, goal.Transform);
        if (goal is null || _start is null) return;

        _curves = goal.Object.GetInParents<LevelMetaData>()?.Object.GetAllInChildren<Curve>(includeInactive: true) ?? [];
        _line = _curves.Count > 0 ? DrawLine() : null;
        if (IsCurvedLevel) return;

        Vector3 side = Vector3.Cross(Vector3.UnitY, StartForward).ToDirection();
        LevelPlane = new Plane(side, -Vector3.Dot(side, StartPosition));
        LevelForward = (GoalPosition - StartPosition).ToDirection();
    }

    public PathPosition GetPathPosition(Vector3 position, int? pathTrackingId = null)
    {
        if (pathTrackingId is not { } id)
        {
            FindLostEnds();
            return _line?.GetPlace(position, _line.FindNearest(position)) ?? GetStraightPlace(position, isTracked: false);
        }

        if (_line is null) return GetStraightPlace(position, isTracked: true);
        int index = FindIndex(_line, position, id);
        _entityPathIndexes[id] = index;
        return _line.GetPlace(position, index);
    }

    public PathPosition GetPathPosition(float percentage01, int? pathTrackingId = null)
    {
        FindLostEnds();
        if (_line is null) return new PathPosition(StartPosition + (GoalPosition - StartPosition) * percentage01, 0f, percentage01);
        int index = pathTrackingId is { } id && _entityPathIndexes.TryGetValue(id, out int last) ? last : _line.FindIndex(percentage01);
        PathPosition place = _line.GetPlace(percentage01, ref index);
        if (pathTrackingId is { } follower) _entityPathIndexes[follower] = index;
        return place;
    }

    public PathPosition? ResetEntityToTheLastCheckpointPosition(int pathTrackingId)
    {
        if (_checkpoint is { } checkpoint) _entityPathIndexes[pathTrackingId] = checkpoint.Index;
        return _checkpoint?.Place;
    }

    public void ForgetEntity(int pathTrackingId) => _entityPathIndexes.Remove(pathTrackingId);

    public PathPosition SaveCheckpointPosition(Vector3 position, int? pathTrackingId = null)
    {
        FindLostEnds();
        if (_line is null) return GetPathPosition(position, pathTrackingId);

        int index = FindIndex(_line, position, pathTrackingId);
        PathPosition place = _line.GetPlace(position, index);
        _checkpoint = (index, place);
        return place;
    }

    /// <summary>Saves a checkpoint on a curved level. On a straight one there is nothing to save.</summary>
    /// <param name="pathPositionIndex">The point of the route that it belongs to; the nearest one if it is left out.</param>
    /// <returns>The place beside it on the route.</returns>
    public Vector3 SetCheckpoint(Vector3 position, int? pathPositionIndex = null)
    {
        if (_line is null) return position - LevelPlane.Normal * Plane.DotCoordinate(LevelPlane, position);
        int index = pathPositionIndex ?? _line.FindNearest(position);
        PathPosition place = _line.GetPlace(position, index);
        _checkpoint = (index, place);
        return place.Position;
    }

    /// <summary>How far a position is along the route, measured on the map. Behind the start of a straight level it is below 0.</summary>
    /// <param name="prevIndex">The point of a curved route beside which it was last, and is now.</param>
    public float GetPercentageOnPath(Vector3 position, ref int prevIndex)
    {
        if (_line is not null)
        {
            prevIndex = _line.Walk(position, prevIndex);
            return _line.GetPlace(position, prevIndex).Percentage01;
        }

        if (LevelDistance < 1f) return 0f;
        float share = StartPosition.DistanceIgnoreY(position) / LevelDistance;
        return Vector3.Dot(position - StartPosition, GoalPosition - StartPosition) < 0f ? -share : share;
    }

    /// <summary>From 0 at the start of a straight level to 1 at its goal, heights included.</summary>
    public float GetPathPercentStraightLevel(Vector3 pos) => Helpers.InverseLerp(StartPosition, GoalPosition, pos);

    public float GetCurrentCurveRadius(float position01) => FindCurve(position01)?.CurveRadius ?? 0f;

    public float GetCurrentCurveAngle(float position01) => FindCurve(position01)?.CurveAngle ?? 0f;

    public Vector3[] GetPathStartingFromPosition(Vector3 position, float distance, bool ignoreY)
    {
        FindLostEnds();
        return _line?.GetPointsAhead(position, distance)
            ?? RouteAhead.Collect(this, GetStraightPlace(position, isTracked: true), distance, PointSpacing);
    }

    public void OnLevelLoaded()
    {
        _checkpoint = null;
        _entityPathIndexes.Clear();
        InitializePath();
    }

    /// <summary>Start and goal of a level that is gone make room for those of the one that is there.</summary>
    private void FindLostEnds()
    {
        if (!HasEnds) InitializePath();
    }

    /// <summary>The point of the line beside a position: close to where the same one was found last, or the nearest of all.</summary>
    private int FindIndex(RouteLine line, Vector3 position, int? id) =>
        id is { } known && _entityPathIndexes.TryGetValue(known, out int last) ? line.Walk(position, last) : line.FindNearest(position);

    private PathPosition GetStraightPlace(Vector3 position, bool isTracked)
    {
        Vector3 way = GoalPosition - StartPosition, flatWay = way with { Y = 0f };
        Vector3 side = Vector3.Cross(way, Vector3.UnitY).ToDirection();
        Vector3 onPlane = position - side * Vector3.Dot(side, position - StartPosition);

        // Who is not followed is only asked how far away from the start it is.
        float progress = isTracked
            ? Vector3.Dot(onPlane - StartPosition, flatWay) / flatWay.LengthSquared()
            : Vector3.Distance(position, StartPosition) / way.Length();
        return new PathPosition(onPlane, PathPosition.GetAngle(way), float.IsFinite(progress) ? progress : 0f);
    }

    private Curve? FindCurve(float position01)
    {
        if (_line is null)
        {
            D.LogError("Dont use this in non-curved levels!");
            return null;
        }

        for (int i = 0; i < _curves.Count; i++)
        {
            (int first, int last) = _curveEnds[i];
            if (_line.GetProgress(first) <= position01 && position01 <= _line.GetProgress(last)) return _curves[i];
        }

        return null;
    }

    /// <summary>From the start straight to the first curve, along all of them, and straight on to the goal.</summary>
    private RouteLine DrawLine()
    {
        _curveEnds.Clear();
        var points = new List<Vector3> { StartPosition };
        foreach (Curve curve in _curves)
        {
            curve.CreatePathPoints(forceCreate: true);
            AddWayToCurve(points, curve.StartPosition);
            _curveEnds.Add((points.Count, points.Count + curve.PathPoints.Length - 1));
            points.AddRange(curve.PathPoints);
        }

        Vector3 end = _curves[^1].EndPosition;
        Vector3 way = GoalPosition - end;
        for (float at = 1f; at < way.Length(); at++) points.Add(end + way.ToDirection() * at);
        points.Add(GoalPosition);
        return new RouteLine(points);
    }

    /// <summary>Fills a gap of more than 1.5 m with about a hundred points at most; the curve's own ones follow.</summary>
    private static void AddWayToCurve(List<Vector3> points, Vector3 target)
    {
        const float leftOut = 0.5f, mostPoints = 100f;
        Vector3 start = points[^1], way = target - start;
        float length = way.Length();
        float step = length <= mostPoints ? 1f : MathF.Floor(length / mostPoints);
        for (float at = 1f; at < length - leftOut; at += step) points.Add(start + way.ToDirection() * at);
    }
}
