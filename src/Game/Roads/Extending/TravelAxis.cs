using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Roads.Extending;

/// <summary>The axis along which something was modelled that is laid along a path: 0 for x, 1 for y, 2 for z.</summary>
public static class TravelAxis
{
    /// <summary>The turn that brings it to z, which leads ahead on paths. Up stays up, unless it was the travel axis itself.</summary>
    public static Quaternion TravelAxisBasis(int axisIndex) => axisIndex switch
    {
        0 => Rotations.About(Vector3.UnitY, -90f),
        1 => Rotations.About(Vector3.UnitX, 90f),
        _ => Quaternion.Identity,
    };

    /// <summary>A way to the side of the path, in the model's own axes: along z for what lies along x, and along x for all others.</summary>
    public static Vector3 ToSide(int axisIndex, float distance) =>
        axisIndex == 0 ? new Vector3(0f, 0f, distance) : new Vector3(distance, 0f, 0f);
}
