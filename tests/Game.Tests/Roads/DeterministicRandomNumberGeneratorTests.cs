/*
 * Pins the generator to exact numbers for seed 0, so that whatever is drawn from a seed stays the
 * same.
 */
using Korvalo.Game.Roads;

namespace Korvalo.Game.Tests.Roads;

public sealed class DeterministicRandomNumberGeneratorTests
{
    [Fact]
    public void DrawsTheSameNumbersFromTheSameSeed()
    {
        var chance = new DeterministicRandomNumberGenerator(0);
        Assert.Equal([1013904223L, 1196435762L, 3519870697L], [chance.Next(), chance.Next(), chance.Next()]);
        // The first number is about 0.23607 of 2^32, and -5 + 10 * 0.23607 = -2.6393.
        Assert.Equal(-2.6393f, new DeterministicRandomNumberGenerator(0).NextFloat(-5f, 5f), 0.0001f);
        // The span between these limits does not fit into an int, so it must be reckoned without
        // overflow.
        Assert.Equal(int.MinValue + 1013904223, new DeterministicRandomNumberGenerator(0).NextInt(int.MinValue, int.MaxValue));
    }

    [Fact]
    public void DrawsNothingBetweenLimitsInTheWrongOrder()
    {
        var chance = new DeterministicRandomNumberGenerator(0);
        Assert.Equal("minValue must be less than maxValue", Assert.Throws<ArgumentException>(() => chance.NextFloat(3f, 3f)).Message);
        Assert.Throws<ArgumentException>(() => chance.NextInt(3, 2));
        // Refused draws use up no number: this is still the first one of seed 0.
        Assert.Equal(1013904223, chance.Next());
    }
}
