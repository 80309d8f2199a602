/*
 * Checks the random source and the noise functions, whose results must be both repeatable and well
 * spread. The seeds are fixed, so the statistical limits below give the same outcome on each run.
 */
using Korvalo.Engine.Maths;

namespace Korvalo.Engine.Tests.Maths;

public sealed class RandomTests
{
    [Fact]
    public void KeptStatesAndSeedsRepeatTheirNumbers()
    {
        var random = new RandomSource(7);
        random.Fraction();
        ulong kept = random.State;
        float next = random.Fraction();

        random.Seed(7);
        random.Fraction();
        Assert.Equal(kept, random.State);

        // This draw moves the state on, so the next line really has to bring the old one back.
        random.Whole(0, 100);
        random.State = kept;
        Assert.Equal(next, random.Fraction());
        Assert.NotEqual(new RandomSource(8).Fraction(), new RandomSource(7).Fraction());
    }

    [Fact]
    public void DrawsCoverTheirRangeEvenly()
    {
        var random = new RandomSource(1);
        var counts = new int[6];
        double sum = 0d;
        for (int i = 0; i < 60000; i++)
        {
            // The upper bound is left out: -2 to 3 are six values, moved to the indices 0 to 5. A
            // draw of 4 would run off the array. Each count should be near 10000.
            counts[random.Whole(-2, 4) + 2]++;
            // The bounds may come in either order; their middle is the mean of 2 checked below.
            float between = random.Between(5f, -1f);
            Assert.InRange(between, -1f, 5f);
            sum += between;
        }

        Assert.All(counts, count => Assert.InRange(count, 9600, 10400));
        Assert.Equal(2d, sum / 60000d, 0.03d);
        Assert.Equal(3, random.Whole(3, 3));
        // The width of this range does not fit into an int.
        Assert.InRange(random.Whole(int.MinValue, int.MaxValue), int.MinValue, int.MaxValue - 1);
        Assert.Equal(1f, random.Direction().Length(), 1e-5f);
    }

    [Fact]
    public void NoiseIsSmoothAndFillsItsRangeEverywhere()
    {
        var random = new RandomSource(3);
        (float Low, float High) perlin = (1f, 0f), flat = (1f, -1f), deep = (1f, -1f);
        double sum = 0d;
        for (int i = 0; i < 50000; i++)
        {
            float x = random.Between(-5000f, 5000f);
            float y = random.Between(-5000f, 5000f);
            Widen(ref perlin, Noise.Perlin(x, y));
            Widen(ref flat, Noise.Simplex(x, y));
            Widen(ref deep, Noise.Simplex(x, y, x - y));
            sum += Noise.Perlin(x, y);
            // Near 5000 floats lie about 0.0005 apart, so a step of 0.001 is only about two of
            // them.
            Assert.Equal(Noise.Perlin(x, y), Noise.Perlin(x + 0.001f, y), 0.01f);
            Assert.Equal(Noise.Simplex(x, y), Noise.Simplex(x, y + 0.001f), 0.02f);
            Assert.Equal(Noise.Simplex(x, y, 1f), Noise.Simplex(x, y, 1.001f), 0.02f);
        }

        Assert.Equal(0.5d, sum / 50000d, 0.01d);
        Assert.True(perlin is { Low: >= 0f and < 0.1f, High: <= 1f and > 0.9f }, $"{perlin}");
        Assert.True(flat is { Low: >= -1f and < -0.9f, High: <= 1f and > 0.9f }, $"{flat}");
        Assert.True(deep is { Low: >= -1f and < -0.8f, High: <= 1f and > 0.8f }, $"{deep}");
    }

    private static void Widen(ref (float Low, float High) range, float value) =>
        range = (MathF.Min(range.Low, value), MathF.Max(range.High, value));
}
