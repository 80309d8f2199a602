using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Terrain.Land;

/// <summary>A line over land that the land around it follows. Heights are those that it wants the ground to have.</summary>
/// <param name="Width">In metres: how far from it the land still follows.</param>
/// <param name="Falloff">How strongly it does, from the line's own ground at 0 to that distance at 1; none for evenly less and less.</param>
public sealed record GroundLine(Vector3[] Points, float Width, Curve? Falloff)
{
    /// <summary>In metres: so far from the line lies ground of its own, which follows fully.</summary>
    public float Own { get; init; }

    /// <summary>How strongly land at a place follows, from 0 to 1, and the height that it follows to.</summary>
    public float GetPull(Vector3 place, out float height)
    {
        float distance = MathF.Sqrt(FindNearest(place, out height));
        float width = MathF.Max(0.01f, Width);
        if (!(distance < width)) return 0f;
        if (distance <= Own) return 1f;
        float share = (distance - Own) / (width - Own);
        return Numbers.Clamp01(Falloff?.At(share) ?? 1f - share);
    }

    /// <summary>Metres from a place to the line, as seen from above.</summary>
    public float GetDistance(Vector3 place) => MathF.Sqrt(FindNearest(place, out _));

    /// <summary>The distance to the nearest place of the line as seen from above, squared, and the height there.</summary>
    private float FindNearest(Vector3 place, out float height)
    {
        float nearest = float.MaxValue;
        height = 0f;
        var point = new Vector2(place.X, place.Z);
        for (int i = 0; i + 1 < Points.Length; i++)
        {
            var start = new Vector2(Points[i].X, Points[i].Z);
            Vector2 way = new Vector2(Points[i + 1].X, Points[i + 1].Z) - start;
            float length = way.LengthSquared();
            float share = length <= 1e-10f ? 0f : Numbers.Clamp01(Vector2.Dot(point - start, way) / length);
            float distance = Vector2.DistanceSquared(point, start + way * share);
            if (!(distance < nearest)) continue;
            nearest = distance;
            height = float.Lerp(Points[i].Y, Points[i + 1].Y, share);
        }

        return nearest;
    }
}
