using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Terrain.Land;

/// <summary>Noise in layers, each finer and weaker than the one before.</summary>
public static class HeightNoise
{
    /// <summary>From 0 to 1: round hills.</summary>
    public static float FBm(Vector2 point, int octaves, float persistence, float lacunarity = 2f)
    {
        (float sum, float total, float amplitude) = (0f, 0f, 1f);
        for (int i = 0; i < octaves; i++)
        {
            sum += amplitude * (Simplex(point) * 0.5f + 0.5f);
            total += amplitude;
            amplitude *= persistence;
            point *= lacunarity;
        }

        return total > 0f ? sum / total : 0f;
    }

    /// <summary>From 0 to 1: sharp ridges between wide hollows.</summary>
    public static float RidgedFBm(Vector2 point, int octaves, float persistence, float lacunarity = 2f)
    {
        (float sum, float total, float amplitude) = (0f, 0f, 1f);
        for (int i = 0; i < octaves; i++)
        {
            float ridge = 1f - MathF.Abs(Simplex(point));
            sum += amplitude * ridge * ridge;
            total += amplitude;
            amplitude *= persistence;
            point *= lacunarity;
        }

        return total > 0f ? sum / total : 0f;
    }

    public static float Simplex(Vector2 point) => Noise.Simplex(point.X, point.Y);

    /// <summary>Noise in both directions, to push places about with.</summary>
    public static Vector2 Warp(Vector2 point) => new(Simplex(point), Simplex(point + new Vector2(5.2f, 1.3f)));

    public static float Smooth(float x) => x * x * (3f - 2f * x);
}
