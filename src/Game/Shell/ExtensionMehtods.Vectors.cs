using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Shell;

public static partial class ExtensionMehtods
{
    public static float Distance(this Vector3 v, Vector3 other) => Vector3.Distance(v, other);

    /// <summary>The distance on the map, whatever the heights.</summary>
    public static float DistanceIgnoreY(this Vector3 a, Vector3 b) => Vector2.Distance(new Vector2(a.X, a.Z), new Vector2(b.X, b.Z));

    /// <summary>The angle between two directions, from 0 to 180 degrees.</summary>
    public static float Angle(this Vector3 v, Vector3 other) => Vectors.AngleBetween(v, other);

    public static Vector3 Lerp(this Vector3 v, Vector3 target, float t) => v + (target - v) * t.Clamp01();

    public static Quaternion Lerp(this Quaternion q, Quaternion target, float t) => Quaternion.Lerp(q, target, t.Clamp01());

    /// <summary>Goes towards the target by at most a step, and stops there. A negative step leads away from it.</summary>
    public static Vector3 MoveTowards(this Vector3 v, Vector3 target, float maxDelta) => Vectors.MoveTowards(v, target, maxDelta);

    /// <summary>Turns towards the target by at most so many degrees, and stops there. Negative degrees lead away from it.</summary>
    public static Quaternion MoveTowards(this Quaternion q, Quaternion target, float maxDelta)
    {
        float angle = GetAngle(q, target);
        return angle == 0f ? target : Quaternion.Slerp(q, target, MathF.Min(1f, maxDelta / angle));
    }

    public static Vector3 SetX(this Vector3 v, float value) => v with { X = value };

    public static Vector3 SetY(this Vector3 v, float value) => v with { Y = value };

    public static Vector3 SetZ(this Vector3 v, float value) => v with { Z = value };

    /// <summary>Whether each part is closer than epsilon.</summary>
    public static bool ApproximatelyEquals(this Vector3 v, Vector3 another, float epsilon = 0.1f) =>
        v.X.ApproximatelyEquals(another.X, epsilon) && v.Y.ApproximatelyEquals(another.Y, epsilon) && v.Z.ApproximatelyEquals(another.Z, epsilon);

    /// <param name="epsilon">In degrees.</param>
    public static bool ApproximatelyEquals(this Quaternion q, Quaternion another, float epsilon = 0.1f) => GetAngle(q, another) < epsilon;

    /// <summary>Rounds each part; halves go to the even neighbour.</summary>
    public static Vector3 Round(this Vector3 v, int decimals)
    {
        return new Vector3(Round(v.X), Round(v.Y), Round(v.Z));

        float Round(float part) => (float)Math.Round((double)part, decimals, MidpointRounding.ToEven);
    }

    /// <summary>The middle of all; zero where there is none.</summary>
    public static Vector3 Average(this IEnumerable<Vector3>? vectors)
    {
        if (vectors is null)
        {
            D.LogError("Trying to calculate the average of null vector collection!!");
            return Vector3.Zero;
        }

        Vector3 sum = Vector3.Zero;
        int count = 0;
        foreach (Vector3 vector in vectors)
        {
            sum += vector;
            count++;
        }

        return count > 0 ? sum / count : Vector3.Zero;
    }

    /// <summary>Degrees from one turn to the other, the shorter way; 0 for those that differ by next to nothing.</summary>
    private static float GetAngle(Quaternion a, Quaternion b)
    {
        float cosine = MathF.Min(MathF.Abs(Quaternion.Dot(a, b)), 1f);
        return cosine > 0.999999f ? 0f : 2f * MathF.Acos(cosine) * Rotations.ToDegrees;
    }
}
