using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Engine.Physics.Simulation;

/// <summary>A ball or a rod with round ends: all that lies within a radius of a line.</summary>
internal readonly record struct RoundCore(Vector3 From, Vector3 To, float Radius)
{
    /// <summary>The nearest point in it. A point inside is its own nearest point, exactly.</summary>
    public Vector3 GetClosestPoint(Vector3 point)
    {
        Vector3 way = point - GetNearestOnLine(point);
        return way.LengthSquared() <= Radius * Radius ? point : point - way + way.ToDirection() * Radius;
    }

    public Vector3 GetFarthestPoint(Vector3 direction) =>
        (Vector3.Dot(To - From, direction) > 0f ? To : From) + direction.ToDirection() * Radius;

    /// <summary>The point itself, or the surface's nearest one if it is inside.</summary>
    public Vector3 PushOut(Vector3 point)
    {
        Vector3 core = GetNearestOnLine(point);
        Vector3 way = point - core;
        return way.LengthSquared() >= Radius * Radius ? point : core + way.ToDirection() * Radius;
    }

    /// <summary>The same on its way to another place.</summary>
    public RoundCore Towards(RoundCore other, float share) =>
        new(Vector3.Lerp(From, other.From, share), Vector3.Lerp(To, other.To, share), other.Radius);

    private Vector3 GetNearestOnLine(Vector3 point)
    {
        Vector3 line = To - From;
        float length = line.LengthSquared();
        return length < 1e-12f ? From : From + line * Numbers.Clamp01(Vector3.Dot(point - From, line) / length);
    }
}
