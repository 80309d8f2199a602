using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Levels.Route;

/// <summary>
/// A way along a spline: the level's route or a way for builders. Start spot and goal of a level can stand anywhere on it; the level's
/// progress then counts between them, while the spline's own places run from 0 to 1 over all of it.
/// </summary>
public sealed partial class SplineHelper : Component, IPath, ISteady
{
    /// <summary>Half of the stretch around a place that its curvature is taken from.</summary>
    private const float CurvatureReach = 0.001f;

    private const float SmallestSquare = 0.000001f;

    /// <summary>This is the level's route.</summary>
    public bool UseAsPlayerPath;

    /// <summary>None means the one on the same object.</summary>
    public SplineContainer? splineContainer;

    /// <summary>The place of the start spot on the spline.</summary>
    public float StartSpotPos01;

    /// <summary>The place of the goal on the spline.</summary>
    public float GoalPosition01 = 1f;

    /// <summary>Tools keep start spot and goal on the spline, and the level's progress counts between them.</summary>
    public bool SnapStartSpotAndGoalToPath = true;

    /// <summary>The start spot keeps its own height when it is put on the spline.</summary>
    public bool PreserveStartSpotYOnSnap = true;

    /// <summary>The goal keeps its own height when it is put on the spline.</summary>
    public bool PreserveGoalYOnSnap = true;

    private float _length = -1f;

    public Spline? Spline => Container?.Spline is { CurveCount: > 0 } spline ? spline : null;

    /// <summary>Metres from the start spot to the goal, measured once.</summary>
    public float Length => _length < 0f ? _length = GetLengthStartToGoal() : _length;

    public Vector3 StartPosition => Spline is null ? Transform.Position : Container!.WorldPosition(RouteStart);

    public Vector3 EndPosition => Spline is null ? Transform.Position : Container!.WorldPosition(RouteEnd);

    public Vector3 StartForward => GetForward(RouteStart);

    public Vector3 EndForward => GetForward(RouteEnd);

    private SplineContainer? Container => splineContainer.IsAlive() ? splineContainer : splineContainer = Object.Get<SplineContainer>();

    /// <summary>Progress counts between start spot and goal.</summary>
    private bool IsSnapped => UseAsPlayerPath && SnapStartSpotAndGoalToPath;

    private float RouteStart => IsSnapped ? StartSpotPos01 : 0f;

    private float RouteEnd => IsSnapped ? GoalPosition01 : 1f;

    public float GetLength() => Length;

    /// <summary>The place at a progress over the whole spline. Below 0 it lies straight behind the start.</summary>
    public PathPosition GetPathPosition(float percentage01) => GetPathPosition(percentage01, useOnlyStartToGoalPartOfThePath: false);

    /// <summary>The place at a progress, over the whole spline or from start spot to goal. Below 0 it lies behind the start.</summary>
    public PathPosition GetPathPosition(float percentage01, bool useOnlyStartToGoalPartOfThePath)
    {
        if (Spline is null) return GetOwnPlace(percentage01);
        if (percentage01 >= 0f) return BuildPathPosition(percentage01, useOnlyStartToGoalPartOfThePath);

        PathPosition start = BuildPathPosition(0f, useOnlyStartToGoalPartOfThePath);
        return new PathPosition(start.Position + start.Forward * (Length * percentage01), start.Angle, percentage01);
    }

    /// <summary>How much the way turns close to a place of the spline, in degrees; positive to the left.</summary>
    public float GetCurrentCurveAngle(float position01)
    {
        if (Spline is null) return 0f;
        float at = Numbers.Clamp01(position01);
        Vector3 before = Container!.WorldTangent(Numbers.Clamp01(at - CurvatureReach)) with { Y = 0f };
        Vector3 after = Container.WorldTangent(Numbers.Clamp01(at + CurvatureReach)) with { Y = 0f };
        bool isUpright = before.LengthSquared() < SmallestSquare || after.LengthSquared() < SmallestSquare;
        return isUpright ? 0f : -Vectors.SignedAngle(before, after, Vector3.UnitY);
    }

    /// <summary>The radius in metres of the bend at a place of the spline; 0 where it runs straight.</summary>
    public float GetCurrentCurveRadius(float position01)
    {
        if (Spline is null) return 0f;
        float at = Numbers.Clamp01(position01);
        Vector3 a = Container!.WorldPosition(Numbers.Clamp01(at - CurvatureReach));
        Vector3 b = Container.WorldPosition(at);
        Vector3 c = Container.WorldPosition(Numbers.Clamp01(at + CurvatureReach));

        // The circle through the three points. Its sides alone would not tell the area of so flat a triangle.
        float area = MathF.Abs(Vector3.Cross(b - a, c - b).Y) / 2f;
        return area < SmallestSquare ? 0f : a.DistanceIgnoreY(b) * b.DistanceIgnoreY(c) * a.DistanceIgnoreY(c) / (4f * area);
    }

    /// <summary>Where there is no spline, the way is nothing but its object's place.</summary>
    private PathPosition GetOwnPlace(float hint) =>
        new(Transform.Position, PathPosition.GetAngle(Transform.Forward), Numbers.Clamp01(hint));

    private Vector3 GetForward(float t) => Spline is null ? Transform.Forward : Container!.WorldTangent(t).ToDirection();

    private PathPosition BuildPathPosition(float progressOrT, bool isProgress)
    {
        float t = isProgress ? ToSplineT(progressOrT) : Numbers.Clamp01(progressOrT);
        Vector3 direction = Container!.WorldTangent(t) with { Y = 0f };
        if (direction.LengthSquared() < SmallestSquare) direction = Container.Transform.Forward;
        return new PathPosition(Container.WorldPosition(t), PathPosition.GetAngle(direction), isProgress ? ToProgress(t) : t);
    }

    private float ToSplineT(float progress)
    {
        float share = Numbers.Clamp01(progress);
        return IsSnapped ? StartSpotPos01 + share * (GoalPosition01 - StartSpotPos01) : share;
    }

    private float ToProgress(float t)
    {
        if (!IsSnapped) return Numbers.Clamp01(t);
        float route = GoalPosition01 - StartSpotPos01;
        return route == 0f ? 0f : Numbers.Clamp01((t - StartSpotPos01) / route);
    }

    private float GetLengthStartToGoal()
    {
        if (Spline is null) return 0f;
        float whole = Container!.WorldLength;
        if (!IsSnapped) return whole;
        if (Numbers.AreClose(StartSpotPos01, GoalPosition01)) return 0f;

        float start = MathF.Min(StartSpotPos01, GoalPosition01);
        float route = MathF.Abs(GoalPosition01 - StartSpotPos01);
        int parts = Math.Max(2, (int)MathF.Ceiling(3f * whole));
        float length = 0f;
        Vector3 previous = Container.WorldPosition(start);
        for (int i = 1; i <= parts; i++)
        {
            Vector3 next = Container.WorldPosition(start + route * ((float)i / parts));
            length += Vector3.Distance(previous, next);
            previous = next;
        }

        return length;
    }
}
