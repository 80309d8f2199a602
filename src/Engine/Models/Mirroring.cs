using System.Numerics;

namespace Korvalo.Engine.Models;

/// <summary>Model files are right-handed, the game is left-handed: x points the other way.</summary>
internal static class Mirroring
{
    public static Vector3 Mirrored(this Vector3 place) => place with { X = -place.X };

    public static Quaternion Mirrored(this Quaternion turn) => new(turn.X, -turn.Y, -turn.Z, turn.W);

    public static Matrix4x4 Mirrored(this Matrix4x4 m)
    {
        (m.M12, m.M13, m.M14) = (-m.M12, -m.M13, -m.M14);
        (m.M21, m.M31, m.M41) = (-m.M21, -m.M31, -m.M41);
        return m;
    }
}
