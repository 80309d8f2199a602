using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Shell;

public static partial class Helpers
{
    /// <summary>Where a value lies on the way from a to b: 0 at a, 1 at b, and further beyond them. 0 where a and b are the same.</summary>
    public static float InverseLerpUnclamped(float a, float b, float value) => Numbers.AreClose(a, b) ? 0f : (value - a) / (b - a);

    /// <summary>Where on the way from a to b a point is nearest to: 0 at a, 1 at b, and further beyond them. a and b must differ.</summary>
    public static float InverseLerpUnclamped(Vector3 a, Vector3 b, Vector3 value) => Vector3.Dot(value - a, b - a) / (b - a).LengthSquared();

    /// <summary>Where between a and b a point is nearest to, from 0 to 1. 0 where a and b are the same.</summary>
    public static float InverseLerp(Vector3 a, Vector3 b, Vector3 value) => a == b ? 0f : InverseLerpUnclamped(a, b, value).Clamp01();

    /// <summary>How far two headings are apart, from 0 to 180 degrees.</summary>
    public static float AngleDifference(float angleA, float angleB) => MathF.Abs((angleB - angleA + 540f) % 360f - 180f);

    /// <summary>True where both are as close.</summary>
    public static bool IsACloserToTargetThanB(Vector3 target, Vector3 a, Vector3 b) => Vector3.Distance(target, a) <= Vector3.Distance(target, b);

    public static Vector3 GetClosestPointOnLineSegment(Vector3 point, Vector3 line_start, Vector3 line_end)
    {
        Vector3 direction = (line_end - line_start).ToDirection();
        float along = Vector3.Dot(point - line_start, direction);
        return line_start + direction * along.Clamp(0f, Vector3.Distance(line_start, line_end));
    }

    /// <summary>Whether a point is beside a line and not beyond its ends. Of a line without length that is always true.</summary>
    public static bool IsProjectedPointInsideLineSegment(Vector3 point, Vector3 line_start, Vector3 line_end)
    {
        float along = Vector3.Dot(point - line_start, (line_end - line_start).ToDirection());
        return along >= 0f && along <= Vector3.Distance(line_start, line_end);
    }

    /// <summary>Looks at x and y only.</summary>
    public static bool IsPointOnRightSideOfLineSegment(Vector3 point, Vector3 lineStart, Vector3 lineEnd) =>
        (point.Y - lineStart.Y) * (lineEnd.X - lineStart.X) - (point.X - lineStart.X) * (lineEnd.Y - lineStart.Y) > 0f;

    /// <summary>Leads a point around an upright axis through the origo. Positive degrees turn from z towards x.</summary>
    public static Vector3 GetCirclePathPosition(Vector3 startPos, Vector3 origo, float angle) =>
        origo + (startPos - origo).TurnAboutUp(angle);

    public static Vector2 Abs(Vector2 vector) => Vector2.Abs(vector);
}
