using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Shell;

public static partial class Helpers
{
    private const float SmallestRadius = 1e-6f;

    /// <summary>
    /// The point nearest to a position on the circle through the arc's start, also beyond the arc's ends.
    /// </summary>
    /// <param name="arcAngleDeg">How far the arc turns about the normal; negative the other way round.</param>
    /// <param name="circleArcPosition01">Where on the arc that is: 0 at its start, 1 at its end.</param>
    public static Vector3 GetClosestPointOnCircleArc(Vector3 position, Vector3 startPosition, Vector3 endPosition, Vector3 origo, float arcAngleDeg, Vector3 planeNormal, out float circleArcPosition01)
    {
        circleArcPosition01 = 0f;
        if (!TryFindOnCircle(position, startPosition, origo, planeNormal, out Vector3 point, out float turn)) return origo;

        float length = MathF.Abs(arcAngleDeg);
        if (length >= 359.9999f) circleArcPosition01 = (turn < 0f ? turn + 360f : turn) / 360f;
        else if (length > 0f) circleArcPosition01 = (arcAngleDeg >= 0f ? turn : -turn).Clamp(0f, length) / length;
        return point;
    }

    /// <inheritdoc cref="GetClosestPointOnCircleArc(Vector3, Vector3, Vector3, Vector3, float, Vector3, out float)"/>
    public static Vector3 GetClosestPointOnCircleArc(Vector3 position, Vector3 startPosition, Vector3 endPosition, Vector3 origo, float arcAngle, Vector3 planeNormal) =>
        GetClosestPointOnCircleArc(position, startPosition, endPosition, origo, arcAngle, planeNormal, out _);

    /// <summary>The same for an arc that may go round more than once: of all turns the one nearest to the previous place counts.</summary>
    /// <param name="previousT">Where on the arc it was before, from 0 to 1.</param>
    /// <param name="maxSearchWindow01">How much of the whole arc the place may lie around the previous one; 0 lets it go anywhere.</param>
    /// <inheritdoc cref="GetClosestPointOnCircleArc(Vector3, Vector3, Vector3, Vector3, float, Vector3, out float)"/>
    public static Vector3 GetClosestPointOnCircleArc_MultiLoop(Vector3 position, Vector3 startPosition, Vector3 origo, float arcAngleDeg, Vector3 planeNormal, float previousT, float maxSearchWindow01, out float circleArcPosition01)
    {
        circleArcPosition01 = 0f;
        float length = MathF.Abs(arcAngleDeg);
        if (length < SmallestRadius) return startPosition;
        if (!TryFindOnCircle(position, startPosition, origo, planeNormal, out Vector3 point, out float turn)) return origo;

        float t = Repeat(arcAngleDeg < 0f ? 360f - Repeat(turn) : turn) / length;
        float period = 360f / length;
        if (period > SmallestRadius) t += period * MathF.Round((previousT - t) / period, MidpointRounding.ToEven);

        float window = maxSearchWindow01.Clamp01();
        if (window > 0f) t = t.Clamp(previousT - window * 0.5f, previousT + window * 0.5f);
        circleArcPosition01 = t.Clamp01();
        return point;
    }

    /// <param name="turn">Degrees from the start to the point about the normal, from -180 to 180.</param>
    private static bool TryFindOnCircle(Vector3 position, Vector3 startPosition, Vector3 origo, Vector3 planeNormal, out Vector3 point, out float turn)
    {
        const float nothing = 1e-8f;

        point = origo;
        turn = 0f;
        Vector3 start = startPosition - origo;
        float radius = start.Length();
        if (radius < SmallestRadius) return false;

        Vector3 normal = (planeNormal.LengthSquared() < nothing ? Vector3.UnitY : planeNormal).ToDirection();
        Vector3 inPlane = position - normal * Vector3.Dot(position - origo, normal) - origo;

        // On the axis all points of the circle are as near.
        Vector3 direction = (inPlane.LengthSquared() < nothing ? start : inPlane).ToDirection();
        point = origo + direction * radius;
        turn = Vectors.SignedAngle(start, direction, normal);
        return true;
    }

    /// <summary>Brings degrees into the range from 0 to 360.</summary>
    private static float Repeat(float degrees) => (degrees - MathF.Floor(degrees / 360f) * 360f).Clamp(0f, 360f);
}
