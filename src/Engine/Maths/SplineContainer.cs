using System.Numerics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Maths;

/// <summary>Holds the splines of an object, in its own space. Most of its questions are about the first one.</summary>
public sealed class SplineContainer : Component
{
    public List<Spline> Splines = [new Spline()];

    private (Spline? Spline, int Version, Matrix4x4 Matrix) _measured;
    private float _length;

    /// <summary>The first one, or none.</summary>
    public Spline? Spline => Splines.Count > 0 ? Splines[0] : null;

    public float WorldLength
    {
        get
        {
            if (Spline is not { } spline) return 0f;
            (Spline? Spline, int Version, Matrix4x4 Matrix) present = (spline, spline.Version, Transform.LocalToWorld);
            if (present == _measured) return _length;
            _measured = present;
            return _length = spline.LengthThrough(present.Matrix);
        }
    }

    public Vector3 WorldPosition(float t) => Transform.ToWorldPoint(Spline?.Position(t) ?? Vector3.Zero);

    /// <summary>The direction of travel, turned like the object but not scaled.</summary>
    public Vector3 WorldTangent(float t) => Transform.ToWorldDirection(Spline?.Tangent(t) ?? Vector3.Zero);

    public Vector3 WorldUp(float t) => Transform.ToWorldDirection(Spline?.Up(t) ?? Vector3.UnitY);
}
