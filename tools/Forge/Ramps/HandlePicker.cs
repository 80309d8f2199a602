using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Forge.Ramps;

/// <summary>Finds what of a shape lies nearest to the mouse. Distances in pixels.</summary>
internal static class HandlePicker
{
    private const float KeyPickPixels = 12f;
    private const float LinePickPixels = 20f;

    /// <returns>-1 where none is near.</returns>
    public static int PickHandle(IRampShapeHandles shape, Func<Vector3, Vector2?> project, Vector2 mouse)
    {
        (int handle, float nearest) = (-1, KeyPickPixels);
        for (int i = 0; i < shape.HandleCount; i++)
        {
            if (project(shape.HandlePoint(i)) is not { } point || Vector2.Distance(point, mouse) >= nearest) continue;
            (handle, nearest) = (i, Vector2.Distance(point, mouse));
        }

        return handle;
    }

    /// <returns>The place on the line, by the shape's own measure; none where it is not near.</returns>
    public static float? PickLine(IRampShapeHandles shape, Func<Vector3, Vector2?> project, Vector2 mouse, float start, float end, int pieces)
    {
        float? place = null;
        float nearest = LinePickPixels;
        Vector2? before = project(shape.PointAlong(start));
        for (int i = 1; i <= pieces; i++)
        {
            Vector2? next = project(shape.PointAlong(float.Lerp(start, end, i / (float)pieces)));
            if (before is { } from && next is { } to)
            {
                float length = (to - from).LengthSquared();
                float share = length < 1e-6f ? 0f : Numbers.Clamp01(Vector2.Dot(mouse - from, to - from) / length);
                float distance = Vector2.Distance(mouse, Vector2.Lerp(from, to, share));
                if (distance < nearest) (place, nearest) = (float.Lerp(start, end, (i - 1 + share) / pieces), distance);
            }

            before = next;
        }

        return place;
    }
}
