using System.Numerics;
using Korvalo.Game.Terrain.Generator;

namespace Korvalo.Game.Terrain.Lofts;

/// <summary>
/// The corners of a sculpted body. Places on both of its rings are counted from 0 to 1 around its size: along -z first, then +x, +z and -x.
/// </summary>
public static class WebCage
{
    private const int WEB_MIN_CORNERS = 3;
    private const int WEB_MAX_CORNERS = 24;

    /// <summary>Places that are closer are one.</summary>
    private const float WEB_PARAM_EPSILON = 0.0001f;

    public static int LimitCorners(int count) => Math.Clamp(count, WEB_MIN_CORNERS, WEB_MAX_CORNERS);

    /// <summary>The same form with another number of corners.</summary>
    public static Vector3[] ResampleRingOffsets(Vector3[]? old, int count)
    {
        if (old is not { Length: > 0 }) return new Vector3[count];
        if (old.Length == count) return [.. old];
        var offsets = new Vector3[count];
        for (int i = 0; i < count; i++)
        {
            float place = i / (float)count * old.Length;
            int before = (int)place;
            offsets[i] = Vector3.Lerp(old[before % old.Length], old[(before + 1) % old.Length], place - before);
        }

        return offsets;
    }

    /// <summary>Where one of the rings has a corner. Each of these places is a corner of the sides between them.</summary>
    public static List<float> WebRingParameters(int topCorners, int bottomCorners)
    {
        var places = new List<float>();
        IEnumerable<float> all = Spread(topCorners).Concat(Spread(bottomCorners));
        foreach (float place in all.Order())
        {
            if (places.Count == 0 || place - places[^1] > WEB_PARAM_EPSILON) places.Add(place);
        }

        return places;

        static IEnumerable<float> Spread(int count) => Enumerable.Range(0, count).Select(i => i / (float)count);
    }

    /// <summary>A place on the sculpted ring, which runs straight from corner to corner.</summary>
    public static Vector3 WebRingPoint(WebPlan plan, bool isTop, float u)
    {
        int count = (isTop ? plan.TopOffsets : plan.BottomOffsets).Length;
        float place = (u - MathF.Floor(u)) * count;
        int corner = Math.Min(count - 1, (int)place);
        return Vector3.Lerp(WebCorner(plan, isTop, corner), WebCorner(plan, isTop, (corner + 1) % count), place - corner);
    }

    /// <summary>A corner where it was sculpted to.</summary>
    private static Vector3 WebCorner(WebPlan plan, bool isTop, int index)
    {
        Vector3[] offsets = isTop ? plan.TopOffsets : plan.BottomOffsets;
        return WebCanonicalAt(plan.Surface, isTop, index / (float)offsets.Length) + offsets[index];
    }

    /// <summary>The same place on the block that it was before.</summary>
    private static Vector3 WebCanonicalAt(SurfaceShape shape, bool isTop, float u)
    {
        var size = new Vector2(shape.SizeX, shape.SizeZ);
        Vector2 wider = isTop ? Vector2.Zero : new Vector2(shape.SizeXBottomDif, shape.SizeZBottomDif) / 2f;
        Vector2 place = RectPerimeterPoint(u, -wider, size + wider);
        return new Vector3(place.X + shape.PivotOffset, isTop ? 0f : -shape.SizeY, place.Y);
    }

    private static Vector2 RectPerimeterPoint(float u, Vector2 min, Vector2 max)
    {
        float place = u * 4f;
        int side = Math.Min((int)place, 3);
        float share = place - side;
        return side switch
        {
            0 => new Vector2(float.Lerp(min.X, max.X, share), min.Y),
            1 => new Vector2(max.X, float.Lerp(min.Y, max.Y, share)),
            2 => new Vector2(float.Lerp(max.X, min.X, share), max.Y),
            _ => new Vector2(min.X, float.Lerp(max.Y, min.Y, share)),
        };
    }
}
