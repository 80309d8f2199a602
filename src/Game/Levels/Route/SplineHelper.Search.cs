using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Levels.Route;

/// <content>Finds the place on the spline that belongs to a point in the world.</content>
public sealed partial class SplineHelper
{
    private const int FirstSearchSteps = 50;

    /// <summary>How far someone may have come along the spline since the last search, either way.</summary>
    private const float SearchReach = 0.1f;

    private const int GoldenSteps = 20;
    private const float GoldenRatio = 0.618034f;

    /// <summary>The nearest place, heights included.</summary>
    public PathPosition GetPathPosition(Vector3 worldPosition, bool useOnlyStartToGoalPartOfThePath)
    {
        if (Spline is not { } spline) return GetOwnPlace(0f);
        float t = spline.Nearest(Container!.Transform.ToLocalPoint(worldPosition)).T;
        return useOnlyStartToGoalPartOfThePath ? GetPlaceOnRoute(worldPosition, t) : BuildPathPosition(t, isProgress: false);
    }

    /// <summary>The nearest place on the map, close to where the same one was before.</summary>
    public PathPosition GetPathPosition(Vector3 worldPosition, float previousPosition01)
    {
        if (Spline is not { } spline) return GetOwnPlace(previousPosition01);
        float previous = ToSplineT(previousPosition01);
        float start = ClampBetweenEnds(previous - SearchReach);
        float end = ClampBetweenEnds(previous + SearchReach);
        if (Numbers.AreClose(start, end)) return BuildPathPosition(previousPosition01, isProgress: true);
        return GetPlaceOnRoute(worldPosition, FindClosest(spline, Container!.Transform.ToLocalPoint(worldPosition), start, end));
    }

    /// <summary>The nearest place on the map between start spot and goal.</summary>
    public PathPosition GetPathPositionXZOnly(Vector3 worldPosition)
    {
        if (Spline is null) return GetOwnPlace(0f);
        return GetPlaceOnRoute(worldPosition, FindClosestOfAll(worldPosition, StartSpotPos01, GoalPosition01));
    }

    /// <summary>The nearest place on the map on the whole spline.</summary>
    public PathPosition GetPathPositionXZOnlyFull(Vector3 worldPosition) =>
        Spline is null ? GetOwnPlace(0f) : BuildPathPosition(FindClosestOfAll(worldPosition, 0f, 1f), isProgress: false);

    private PathPosition GetPlaceOnRoute(Vector3 worldPosition, float t)
    {
        float onRoute = Numbers.Clamp01(t);
        if (IsSnapped) onRoute = ClampBetweenEnds(onRoute);
        PathPosition place = BuildPathPosition(onRoute, isProgress: false) with { Percentage01 = ToProgress(onRoute) };
        if (place.Percentage01 > 0f) return place;

        // In front of the start the way goes on straight.
        float ahead = Vector3.Dot(worldPosition - place.Position, place.Forward);
        return ahead >= 0f ? place : new PathPosition(place.Position + place.Forward * ahead, place.Angle, ahead / Length);
    }

    private float ClampBetweenEnds(float t) =>
        Math.Clamp(t, MathF.Min(StartSpotPos01, GoalPosition01), MathF.Max(StartSpotPos01, GoalPosition01));

    private float FindClosestOfAll(Vector3 worldPosition, float start, float end)
    {
        Spline spline = Spline!;
        Vector3 target = Container!.Transform.ToLocalPoint(worldPosition);
        float step = (end - start) / FirstSearchSteps;
        float best = start;
        float smallest = float.PositiveInfinity;
        for (int i = 0; i <= FirstSearchSteps; i++)
        {
            float t = start + i * step;
            float distance = GetSquaredDistance(spline, t, target);
            if (distance >= smallest) continue;
            smallest = distance;
            best = t;
        }

        (float least, float most, float reach) = (MathF.Min(start, end), MathF.Max(start, end), MathF.Abs(step));
        return FindClosest(spline, target, MathF.Max(least, best - reach), MathF.Min(most, best + reach));
    }

    /// <summary>Narrows a stretch down to its nearest place, leaving out its worse end each time.</summary>
    private static float FindClosest(Spline spline, Vector3 target, float start, float end)
    {
        float a = Numbers.Clamp01(start), b = Numbers.Clamp01(end);
        float inner1 = b - GoldenRatio * (b - a), inner2 = a + GoldenRatio * (b - a);
        float distance1 = GetSquaredDistance(spline, inner1, target), distance2 = GetSquaredDistance(spline, inner2, target);
        for (int i = 0; i < GoldenSteps; i++)
        {
            if (distance1 < distance2)
            {
                (b, inner2, distance2) = (inner2, inner1, distance1);
                inner1 = b - GoldenRatio * (b - a);
                distance1 = GetSquaredDistance(spline, inner1, target);
            }
            else
            {
                (a, inner1, distance1) = (inner1, inner2, distance2);
                inner2 = a + GoldenRatio * (b - a);
                distance2 = GetSquaredDistance(spline, inner2, target);
            }
        }

        // Only at the very ends it is known that somebody stands beyond them.
        float middle = (a + b) / 2f;
        float distance = GetSquaredDistance(spline, middle, target);
        if (GetSquaredDistance(spline, start, target) <= distance) return start;
        return GetSquaredDistance(spline, end, target) <= distance ? end : middle;
    }

    /// <summary>On the map: heights don't count.</summary>
    private static float GetSquaredDistance(Spline spline, float t, Vector3 target) =>
        ((spline.Position(Numbers.Clamp01(t)) - target) with { Y = 0f }).LengthSquared();
}
