using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Engine.Rendering;

/// <summary>The room that a camera sees or a light fills: what lies on the inner side of all six planes.</summary>
internal readonly struct Frustum
{
    private readonly Vector4 _left;
    private readonly Vector4 _right;
    private readonly Vector4 _bottom;
    private readonly Vector4 _top;
    private readonly Vector4 _near;
    private readonly Vector4 _far;

    /// <param name="m">From the world to the screen, -1 to 1 each way.</param>
    /// <param name="hasNear">False lets in what lies before the near plane, such as things between the sun and the picture.</param>
    public Frustum(in Matrix4x4 m, bool hasNear = true)
    {
        var x = new Vector4(m.M11, m.M21, m.M31, m.M41);
        var y = new Vector4(m.M12, m.M22, m.M32, m.M42);
        var z = new Vector4(m.M13, m.M23, m.M33, m.M43);
        var w = new Vector4(m.M14, m.M24, m.M34, m.M44);
        _left = w + x;
        _right = w - x;
        _bottom = w + y;
        _top = w - y;
        _near = hasNear ? w + z : Vector4.UnitW;
        _far = w - z;
    }

    public bool Overlaps(in Bounds box) =>
        IsInside(_left, box) && IsInside(_right, box) && IsInside(_bottom, box) && IsInside(_top, box) && IsInside(_near, box)
            && IsInside(_far, box);

    /// <summary>Whether a box, or the shadow that it throws this way, can reach into the room.</summary>
    public bool OverlapsShadow(in Bounds box, Vector3 way) =>
        CanReach(_left, box, way) && CanReach(_right, box, way) && CanReach(_bottom, box, way) && CanReach(_top, box, way)
            && CanReach(_near, box, way) && CanReach(_far, box, way);

    private static bool CanReach(Vector4 plane, in Bounds box, Vector3 way) =>
        Vector3.Dot(plane.AsVector3(), way) > 0f || IsInside(plane, box);

    /// <summary>Whether the corner that reaches farthest inwards is inside.</summary>
    private static bool IsInside(Vector4 plane, in Bounds box)
    {
        Vector3 centre = (box.Min + box.Max) * 0.5f;
        Vector3 half = (box.Max - box.Min) * 0.5f;
        Vector3 normal = plane.AsVector3();
        return Vector3.Dot(normal, centre) + Vector3.Dot(Vector3.Abs(normal), half) + plane.W >= 0f;
    }
}
