using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Terrain.Lofts;

/// <summary>What the sides of a sculpted body are measured with.</summary>
internal static class WebFaces
{
    /// <summary>Which way a side looks whose corners need not lie in one plane; up where it has no size.</summary>
    public static Vector3 PolygonNormal(ReadOnlySpan<Vector3> corners)
    {
        Vector3 normal = Vector3.Zero;
        for (int i = 0; i < corners.Length; i++) normal += Vector3.Cross(corners[i] - corners[0], corners[(i + 1) % corners.Length] - corners[0]);
        return normal.LengthSquared() < 1e-12f ? Vector3.UnitY : normal.ToDirection();
    }

    /// <summary>Two directions along a plane, the first as near to x as it can be.</summary>
    public static (Vector3 Tangent, Vector3 Bitangent) PlaneBasis(Vector3 normal)
    {
        Vector3 tangent = Flatten(Vector3.UnitX);
        if (tangent.LengthSquared() < 1e-6f) tangent = Flatten(Vector3.UnitZ);
        tangent = tangent.ToDirection();
        return (tangent, Vector3.Cross(tangent, normal).ToDirection());

        Vector3 Flatten(Vector3 axis) => axis - normal * Vector3.Dot(axis, normal);
    }

    /// <summary>Metres that a place is pushed out of its side.</summary>
    public static float WebNoiseAt(MeshGenerator.NoiseParameters noise, Vector3 place)
    {
        Vector2 seed = noise.NoiseSeedOffset;
        place /= MathF.Max(0.01f, noise.NoiseBumpSize);
        float swing = Noise.Perlin(seed.X + place.X, seed.Y + place.Z) + Noise.Perlin(seed.Y + place.Y, seed.X + place.X + place.Z) - 1f;
        return swing * noise.NoiseBumpHeight;
    }
}
