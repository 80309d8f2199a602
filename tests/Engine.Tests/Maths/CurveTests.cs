/*
 * Checks curves and gradients, which look up a value between keys and hold the outermost key's
 * value beyond them. Both are given their keys out of order, so they have to sort them by time
 * themselves.
 */
using Korvalo.Engine.Maths;

namespace Korvalo.Engine.Tests.Maths;

public sealed class CurveTests
{
    [Theory]
    [InlineData(-1f, 2f)]
    [InlineData(0f, 2f)]
    [InlineData(0.5f, 3f)] // a smooth step half-way between level keys
    [InlineData(0.9f, 2f + 2f * 0.972f)]
    [InlineData(1f, 4f)]
    [InlineData(1.5f, 4f)] // an infinite slope holds the key's value
    [InlineData(2f, 10f)]
    [InlineData(3f, 13f)] // straight where both slopes say so
    [InlineData(9f, 16f)]
    [InlineData(float.NaN, 2f)]
    public void CurveRunsThroughItsKeys(float time, float value)
    {
        // After time and value come the slopes into and out of the key. At 0.9 both slopes are
        // level, so the share is 3 * 0.81 - 2 * 0.729 = 0.972 of the way from 2 to 4.
        var curve = new Curve(
            new CurveKey(4f, 16f, 3f, 0f),
            new CurveKey(0f, 2f),
            new CurveKey(1f, 4f, 0f, float.PositiveInfinity),
            new CurveKey(2f, 10f, 0f, 3f));
        Assert.Equal(value, curve.At(time), 1e-5f);
    }

    [Fact]
    public void CurvesOfOneShapeNeedNoKeys()
    {
        Assert.Equal(0.972f, Curve.EaseInOut().At(0.9f), 1e-5f);
        // From 5 at time 2 to 9 at time 4, so time 3 gives 7.
        Assert.Equal(7f, Curve.Linear(2f, 5f, 4f, 9f).At(3f), 1e-5f);
        Assert.Equal(3f, Curve.Constant(3f).At(0.4f));
        Assert.Equal(0f, new Curve().At(1f));
    }

    [Fact]
    public void GradientsBlendNeighbours()
    {
        var gradient = new Gradient(new GradientKey(1f, Colour.White), new GradientKey(0.5f, Colour.Black));
        Assert.Equal(Colour.Black, gradient.At(0.1f));
        Assert.Equal(0.5f, gradient.At(0.75f).G, 1e-5f);
        Assert.Equal(Colour.White, gradient.At(1f));
    }
}
