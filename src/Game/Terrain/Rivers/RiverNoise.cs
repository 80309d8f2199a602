using Korvalo.Engine.Maths;

namespace Korvalo.Game.Terrain.Rivers;

/// <summary>What lets a river get wider and narrower: smooth numbers along a line, the same on every machine.</summary>
public static class RiverNoise
{
    /// <summary>From 0 to 1, with a new value at each whole number.</summary>
    public static float RiverNoise1D(float x, int seed)
    {
        float floor = MathF.Floor(x);
        int i = (int)floor;
        return float.Lerp(RiverHash(i, seed), RiverHash(unchecked(i + 1), seed), Numbers.SmoothStep(x - floor));
    }

    /// <summary>From 0 to 1.</summary>
    public static float RiverHash(int i, int seed)
    {
        unchecked
        {
            uint hash = (uint)(i * 1619 + seed * 31337);
            hash ^= hash >> 16;
            hash *= 73244475u;
            return ((hash >> 16) ^ (hash & 0xFFFFu)) / 65535f;
        }
    }
}
