using System.Numerics;

namespace Korvalo.Engine.Physics.Simulation;

/// <summary>One thing without a place would make the whole simulation lose its way.</summary>
internal static class Finite
{
    public static bool Is(Vector3 value) => float.IsFinite(value.X + value.Y + value.Z);

    public static bool Is(Quaternion value) => float.IsFinite(value.X + value.Y + value.Z + value.W);
}
