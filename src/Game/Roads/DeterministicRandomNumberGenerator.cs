namespace Korvalo.Game.Roads;

/// <summary>Random numbers that depend on nothing but their seed, on every device: what a level keeps the seed of looks the same each time.</summary>
public sealed class DeterministicRandomNumberGenerator(long seed)
{
    private const long m = 4294967296;
    private const long a = 1664525;
    private const long c = 1013904223;

    private long _last = seed;

    /// <summary>A seed that is another one at each moment.</summary>
    public static long GenerateRandomSeed() => DateTime.Now.Ticks % m;

    /// <summary>From 0 up to 4294967295.</summary>
    public long Next() => _last = (_last * a + c) % m;

    /// <summary>From 0 up to but without the largest.</summary>
    public long Next(long maxValue) => Next() % maxValue;

    /// <summary>From the first up to but without the second.</summary>
    public int NextInt(int minValue, int maxValue)
    {
        CheckOrder(minValue < maxValue);
        return (int)(minValue + Next() % ((long)maxValue - minValue));
    }

    /// <summary>Between two numbers, both included.</summary>
    public float NextFloat(float minValue, float maxValue)
    {
        CheckOrder(minValue < maxValue);
        return (maxValue - minValue) * (float)(Next() / (double)m) + minValue;
    }

    private static void CheckOrder(bool isInOrder)
    {
        if (!isInOrder) throw new ArgumentException("minValue must be less than maxValue");
    }
}
