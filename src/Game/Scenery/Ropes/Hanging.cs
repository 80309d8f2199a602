using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Scenery.Ropes;

/// <summary>How ropes and bridges hang between two places: along a curve that two points in between draw down.</summary>
internal static class Hanging
{
    /// <summary>In metres, on the map.</summary>
    private const float ShortestSpan = 1f;

    /// <summary>The points that draw the curve down. The lower end gets the nearer one.</summary>
    /// <param name="hangAmount">Metres that they lie lower, for each metre between the ends on the map.</param>
    public static (Vector3 First, Vector3 Second) GetMiddlePoints(Vector3 start, Vector3 end, float hangAmount)
    {
        float span = GetSpan(start, end);
        float slope = (start.Y - end.Y) / MathF.Max(span, Rotations.SmallestLength);
        Vector3 down = -Vector3.UnitY * (span * hangAmount);
        float first = float.Lerp(0.05f, 0.35f, Numbers.Clamp01(0.5f - slope));
        float second = 1f - float.Lerp(0.05f, 0.35f, Numbers.Clamp01(0.5f + slope));
        return (Vector3.Lerp(start, end, first) + down, Vector3.Lerp(start, end, second) + down);
    }

    /// <summary>The points of the curve from start to end; none where there is no end, which is logged.</summary>
    /// <param name="start">Without it the curve begins at its owner.</param>
    /// <param name="middle">Two that stand where the curve is drawn to. They are put there, or stay where people have put them.</param>
    public static List<Vector3>? GetControlPoints(Component owner, Transform? start, Transform? end, List<Transform?> middle, float hangAmount,
        bool staysInPlace)
    {
        if (!IsThere(end))
        {
            D.LogError("It has no end to hang from.", owner);
            return null;
        }

        if (!IsThere(start)) start = owner.Transform;
        if (GetSpan(start!.Position, end!.Position) < ShortestSpan) D.LogError("fuu fuu", owner);
        (Vector3 first, Vector3 second) = GetMiddlePoints(start.Position, end.Position, hangAmount);
        return [start.Position, Place(middle, 0, first, staysInPlace), Place(middle, 1, second, staysInPlace), end.Position];
    }

    public static bool IsThere(Transform? place) => place is { Object.IsDestroyed: false };

    private static float GetSpan(Vector3 start, Vector3 end) => ((end - start) with { Y = 0f }).Length();

    private static Vector3 Place(List<Transform?> middle, int index, Vector3 point, bool staysInPlace)
    {
        if (index >= middle.Count || !IsThere(middle[index])) return point;
        if (!staysInPlace) middle[index]!.Position = point;
        return middle[index]!.Position;
    }
}
