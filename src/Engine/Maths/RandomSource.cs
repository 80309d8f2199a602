using System.Numerics;

namespace Korvalo.Engine.Maths;

/// <summary>
/// Random numbers that can be repeated: the same seed, or a state that was kept, gives the same ones again.
/// </summary>
public sealed class RandomSource
{
    [ThreadStatic]
    private static RandomSource? _shared;

    public RandomSource(int seed) => Seed(seed);

    /// <summary>
    /// The one that the game draws from where nothing else is asked for. Each thread has its own,
    /// so that worlds which run side by side don't disturb each other's order of draws.
    /// </summary>
    public static RandomSource Shared => _shared ??= new RandomSource(Random.Shared.Next());

    /// <summary>All that decides the numbers to come. Keep it and set it back to draw them again.</summary>
    public ulong State { get; set; }

    public void Seed(int seed) => State = (uint)seed;

    /// <summary>From 0 to 1, both included.</summary>
    public float Fraction() => (Next() >> 40) / (float)((1 << 24) - 1);

    /// <summary>Any number between two, both included, whichever is larger.</summary>
    public float Between(float a, float b) => float.Lerp(a, b, Fraction());

    /// <summary>A whole number from the first up to but without the second; the first where nothing lies between.</summary>
    public int Whole(int from, int below)
    {
        if (below <= from) return from;
        ulong count = (ulong)((long)below - from);
        return (int)(from + (long)Math.BigMul(Next(), count, out _));
    }

    /// <summary>A direction of length 1; zero in the rare case that none came up.</summary>
    public Vector3 Direction()
    {
        float x = Between(-1f, 1f);
        float y = Between(-1f, 1f);
        float z = Between(-1f, 1f);
        return new Vector3(x, y, z).ToDirection();
    }

    private ulong Next()
    {
        State += 0x9E3779B97F4A7C15;
        ulong bits = State;
        bits = (bits ^ (bits >> 30)) * 0xBF58476D1CE4E5B9;
        bits = (bits ^ (bits >> 27)) * 0x94D049BB133111EB;
        return bits ^ (bits >> 31);
    }
}
