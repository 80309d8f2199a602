using System.Numerics;

namespace Korvalo.Engine.Maths;

/// <summary>Directions, angles and steps in space.</summary>
public static class Vectors
{
    /// <summary>Products of two lengths below this one make no angle.</summary>
    private const float SmallestProduct = 1e-15f;

    /// <summary>The direction of a vector at length 1, or zero where it is too short to have one.</summary>
    public static Vector3 ToDirection(this Vector3 vector)
    {
        float length = vector.Length();
        return length > Rotations.SmallestLength ? vector / length : Vector3.Zero;
    }

    /// <summary>The direction of a vector at length 1, or zero where it is too short to have one.</summary>
    public static Vector2 ToDirection(this Vector2 vector)
    {
        float length = vector.Length();
        return length > Rotations.SmallestLength ? vector / length : Vector2.Zero;
    }

    /// <summary>The angle between two directions of any length, from 0 to 180 degrees; 0 where one of them is no direction.</summary>
    public static float AngleBetween(Vector3 a, Vector3 b)
    {
        float product = MathF.Sqrt(a.LengthSquared() * b.LengthSquared());
        if (product < SmallestProduct) return 0f;

        // The arc cosine would lose angles below a fiftieth of a degree.
        return MathF.Atan2(Vector3.Cross(a, b).Length(), Vector3.Dot(a, b)) * Rotations.ToDegrees;
    }

    /// <summary>The angle from one direction to another, negative where the turn runs against the axis.</summary>
    public static float SignedAngle(Vector3 from, Vector3 to, Vector3 axis) =>
        AngleBetween(from, to) * Numbers.Sign(Vector3.Dot(axis, Vector3.Cross(from, to)));

    /// <summary>Degrees that a direction points down along a level way ahead, from -180 to 180. How far it points beside the way doesn't count.</summary>
    public static float PitchAlong(this Vector3 direction, Vector3 ahead) =>
        MathF.Atan2(-direction.Y, Vector3.Dot(direction, ahead)) * Rotations.ToDegrees;

    /// <summary>Turns a vector about the up axis; positive degrees lead from z towards x.</summary>
    public static Vector3 TurnAboutUp(this Vector3 vector, float degrees)
    {
        (float sine, float cosine) = MathF.SinCos(degrees * Rotations.ToRadians);
        return new Vector3(vector.X * cosine + vector.Z * sine, vector.Y, vector.Z * cosine - vector.X * sine);
    }

    /// <summary>Turns a vector about any axis. Where there is no axis, it stays as it is.</summary>
    public static Vector3 TurnAbout(this Vector3 vector, Vector3 axis, float degrees) =>
        axis.Length() <= Rotations.SmallestLength ? vector : Vector3.Transform(vector, Rotations.About(axis, degrees));

    /// <summary>Goes smoothly from b to c, in the direction that the outer two give.</summary>
    public static Vector3 CatmullRom(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float t) => new(
        Numbers.CatmullRom(a.X, b.X, c.X, d.X, t), Numbers.CatmullRom(a.Y, b.Y, c.Y, d.Y, t), Numbers.CatmullRom(a.Z, b.Z, c.Z, d.Z, t));

    /// <summary>Goes from one point towards another by at most a step, and stops there.</summary>
    public static Vector3 MoveTowards(Vector3 point, Vector3 target, float step)
    {
        Vector3 way = target - point;
        float distance = way.Length();
        return distance <= step || distance == 0f ? target : point + way * (step / distance);
    }
}
