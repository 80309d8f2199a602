/*
 * Pins down the easing functions: their values at sample times, their ends and the steps between,
 * and the way stored ease types translate into them. Levels refer to easings by number, so the
 * table of numbers below guards stored data as well as the equations.
 */
using Korvalo.Engine.Animation;
using Korvalo.Engine.Maths;

namespace Korvalo.Engine.Tests.Maths;

public sealed class EasingTests
{
    /// <summary>Numbers are what levels store. Values at a quarter, half and three quarters of the time.</summary>
    [Theory]
    [InlineData(0, 0.0625f, 0.25f, 0.5625f)]
    [InlineData(1, 0.4375f, 0.75f, 0.9375f)]
    [InlineData(2, 0.125f, 0.5f, 0.875f)]
    [InlineData(5, 0.0625f, 0.5f, 0.9375f)]
    [InlineData(12, 0.07612f, 0.29289f, 0.61732f)]
    [InlineData(16, 0.82322f, 0.96875f, 0.99448f)]
    [InlineData(18, 0.03175f, 0.13397f, 0.33856f)]
    [InlineData(21, 0.25f, 0.5f, 0.75f)]
    [InlineData(24, 0.47266f, 0.765625f, 0.97266f)]
    [InlineData(26, -0.06414f, -0.0877f, 0.18259f)]
    [InlineData(27, 0.81741f, 1.0877f, 1.06414f)]
    [InlineData(28, -0.09968f, 0.5f, 1.09968f)]
    [InlineData(30, 0.91161f, 1.01563f, 1.00552f)]
    [InlineData(31, 0.01197f, 0.5f, 0.98803f)]
    public void EasingsFollowTheirEquations(int number, float quarter, float half, float threeQuarters)
    {
        // The cast ties the number to the equation, so reordering the enum fails here. Number 0
        // squares the time, 0.25 * 0.25 = 0.0625, and number 1 mirrors that, 1 - 0.75 * 0.75 =
        // 0.4375. Numbers 26 to 28 leave the range from 0 to 1 on purpose, so results must not be
        // clamped.
        var easing = (Easing)number;
        Assert.Equal(quarter, easing.At(0.25f), 1e-4f);
        Assert.Equal(half, easing.At(0.5f), 1e-4f);
        Assert.Equal(threeQuarters, easing.At(0.75f), 1e-4f);
    }

    [Fact]
    public void EveryEasingStartsAtZeroAndEndsAtOneWithoutLeap()
    {
        foreach (Easing easing in Enum.GetValues<Easing>())
        {
            // Times outside 0 to 1 are clamped.
            Assert.Equal(0f, easing.At(-1f));
            Assert.Equal(1f, easing.At(2f));
            float last = 0f;
            for (int i = 1; i <= 1000; i++)
            {
                float next = easing.At(i / 1000f);
                Assert.True(MathF.Abs(next - last) < 0.05f, $"{easing} leaps at {i / 1000f}.");
                last = next;
            }
        }
    }

    [Fact]
    public void StoredEaseTypesMeanTheEasingOfTheirName()
    {
        foreach (EaseType type in Enum.GetValues<EaseType>())
        {
            // Ease types without an easing of the same name are passed over here.
            bool hasNamesake = Enum.TryParse(type.ToString(), ignoreCase: true, out Easing namesake);
            if (hasNamesake) Assert.Equal(namesake, type.ToEasing());
        }

        // These two are checked by hand, as easeSpring is not spelled like Spring, and punch has
        // to come out as Linear.
        Assert.Equal(Easing.Spring, EaseType.easeSpring.ToEasing());
        Assert.Equal(Easing.Linear, EaseType.punch.ToEasing());
    }
}
