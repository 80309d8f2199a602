using System.Numerics;

namespace Korvalo.Engine.Maths;

/// <summary>Turns: from degrees, towards a direction, and back. "a * b" applies b first.</summary>
public static class Rotations
{
    public const float ToRadians = MathF.PI / 180f;
    public const float ToDegrees = 180f / MathF.PI;

    /// <summary>Lengths up to this one count as no direction at all.</summary>
    public const float SmallestLength = 1e-5f;

    /// <summary>Turns about z first, then x, then y, in degrees.</summary>
    public static Quaternion FromEuler(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y * ToRadians, degrees.X * ToRadians, degrees.Z * ToRadians);

    /// <summary>Angles in degrees, each from 0 up to 360, that give the same turn again.</summary>
    public static Vector3 ToEuler(Quaternion q)
    {
        Matrix4x4 m = Matrix4x4.CreateFromQuaternion(q);

        // Rows are the turned axes: the third one is forward.
        float sinPitch = Math.Clamp(-m.M32, -1f, 1f);
        Vector3 radians = MathF.Abs(sinPitch) < 0.99999f
            ? new Vector3(MathF.Asin(sinPitch), MathF.Atan2(m.M31, m.M33), MathF.Atan2(m.M12, m.M22))
            : new Vector3(MathF.CopySign(MathF.PI / 2f, sinPitch), MathF.Atan2(-m.M13, m.M11), 0f);
        return new Vector3(ToPositiveDegrees(radians.X), ToPositiveDegrees(radians.Y), ToPositiveDegrees(radians.Z));
    }

    /// <summary>The turn that brings z to the forward direction and y as near to up as it can be. Always a sound turn.</summary>
    public static Quaternion Look(Vector3 forward, Vector3 up)
    {
        if (forward.Length() <= SmallestLength) return Quaternion.Identity;
        Vector3 z = Vector3.Normalize(forward);
        Vector3 x = Vector3.Cross(up, z);
        if (x.Length() <= SmallestLength) return Between(Vector3.UnitZ, z);

        x = Vector3.Normalize(x);
        Vector3 y = Vector3.Cross(z, x);
        var axes = new Matrix4x4(x.X, x.Y, x.Z, 0f, y.X, y.Y, y.Z, 0f, z.X, z.Y, z.Z, 0f, 0f, 0f, 0f, 1f);
        return Quaternion.Normalize(Quaternion.CreateFromRotationMatrix(axes));
    }

    public static Quaternion Look(Vector3 forward) => Look(forward, Vector3.UnitY);

    /// <summary>The shortest turn from one direction to another.</summary>
    public static Quaternion Between(Vector3 from, Vector3 to)
    {
        Vector3 a = Vector3.Normalize(from);
        Vector3 b = Vector3.Normalize(to);
        float cosine = Vector3.Dot(a, b);
        if (cosine < -0.999999f)
        {
            Vector3 side = MathF.Abs(a.X) < 0.9f ? Vector3.Cross(a, Vector3.UnitX) : Vector3.Cross(a, Vector3.UnitY);
            return Quaternion.CreateFromAxisAngle(Vector3.Normalize(side), MathF.PI);
        }

        return Quaternion.Normalize(new Quaternion(Vector3.Cross(a, b), 1f + cosine));
    }

    /// <summary>Turns about an axis by degrees.</summary>
    public static Quaternion About(Vector3 axis, float degrees) =>
        Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), degrees * ToRadians);

    private static float ToPositiveDegrees(float radians)
    {
        float degrees = radians * ToDegrees;
        return degrees < 0f ? degrees + 360f : degrees;
    }
}
