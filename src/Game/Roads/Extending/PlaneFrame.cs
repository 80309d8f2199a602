/*
 * Turns points into flat coordinates, measured from an origin along two axes that the constructor
 * derives from the normal.
 */
using System.Numerics;

namespace Korvalo.Game.Roads.Extending;

/// <summary>Two axes in a plane.</summary>
internal readonly struct PlaneFrame
{
    private readonly Vector3 _origin;
    private readonly Vector3 _axisU;
    private readonly Vector3 _axisV;

    /// <param name="normal">Of length 1.</param>
    public PlaneFrame(Vector3 origin, Vector3 normal)
    {
        _origin = origin;
        // A normal near Y would make its cross product with Y almost zero, so X steps in.
        _axisU = Vector3.Normalize(Vector3.Cross(normal, MathF.Abs(normal.Y) > 0.9f ? Vector3.UnitX : Vector3.UnitY));
        _axisV = Vector3.Cross(normal, _axisU);
    }

    public Vector2 Project(Vector3 point) => new(Vector3.Dot(point - _origin, _axisU), Vector3.Dot(point - _origin, _axisV));
}
