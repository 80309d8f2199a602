using System.Numerics;

namespace Korvalo.Engine.Physics.Simulation;

/// <summary>A triangle ready for rays.</summary>
internal readonly struct Facet
{
    /// <summary>Neighbours overlap by this share of a side, so that no ray slips through between them.</summary>
    private const float EdgeOverlap = 1e-3f;

    private readonly Vector3 _corner;
    private readonly Vector3 _acrossB;
    private readonly Vector3 _acrossC;

    public Facet(Vector3 a, Vector3 b, Vector3 c)
    {
        Vector3 ab = b - a, ac = c - a;
        Vector3 normal = Vector3.Cross(ab, ac);
        float areaSquared = normal.LengthSquared();

        _corner = a;
        Normal = normal / MathF.Sqrt(areaSquared);
        _acrossB = Vector3.Cross(ac, normal) / areaSquared;
        _acrossC = Vector3.Cross(normal, ab) / areaSquared;
    }

    public Vector3 Normal { get; }

    /// <summary>How many lengths of the direction a ray goes until it meets the outward side; infinite when it doesn't.</summary>
    public float GetDistance(Vector3 origin, Vector3 direction)
    {
        float approach = Vector3.Dot(direction, Normal);
        if (approach >= 0f) return float.PositiveInfinity;

        float distance = Vector3.Dot(_corner - origin, Normal) / approach;
        if (distance < 0f) return float.PositiveInfinity;

        Vector3 fromCorner = origin + direction * distance - _corner;
        float b = Vector3.Dot(fromCorner, _acrossB);
        float c = Vector3.Dot(fromCorner, _acrossC);
        bool isInside = b >= -EdgeOverlap && c >= -EdgeOverlap && b + c <= 1f + EdgeOverlap;
        return isInside ? distance : float.PositiveInfinity;
    }
}
