using System.Numerics;

namespace Korvalo.Game.Shell;

/// <summary>More for vectors.</summary>
public static class Vector3Extensions
{
    /// <summary>A copy in which the given parts are replaced.</summary>
    public static Vector3 With(this Vector3 v, float? x = null, float? y = null, float? z = null) => new(x ?? v.X, y ?? v.Y, z ?? v.Z);
}
