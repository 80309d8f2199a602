using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Forge.Ramps;

/// <summary>The plane that a point is dragged in.</summary>
internal readonly record struct DragPlane(Vector3 Point, Vector3 Normal)
{
    /// <summary>A plane seen at a flatter angle than this one has nothing to drag on: the sine of the angle.</summary>
    private const float FlattestView = 0.15f;

    /// <summary>Through a point, across a side; or facing the eye where that would only be seen from its edge.</summary>
    public static DragPlane Through(Vector3 point, Vector3 side, Vector3 view) =>
        new(point, MathF.Abs(Vector3.Dot(side, view.ToDirection())) < FlattestView ? -(view with { Y = 0f }).ToDirection() : side);

    /// <returns>None where the ray never comes to the plane.</returns>
    public Vector3? Hit((Vector3 Origin, Vector3 Direction) ray)
    {
        float approach = Vector3.Dot(ray.Direction, Normal);
        if (MathF.Abs(approach) < 1e-6f) return null;
        float distance = Vector3.Dot(Point - ray.Origin, Normal) / approach;
        return distance > 0f ? ray.Origin + ray.Direction * distance : null;
    }
}
