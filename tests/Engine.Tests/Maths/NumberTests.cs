/*
 * Holds the number, vector and colour helpers to the conventions that their callers share, mainly
 * at the edges: ties, half turns, vectors with hardly any length, and colours brighter than 1.
 */
using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Engine.Tests.Maths;

public sealed class NumberTests
{
    [Fact]
    public void NumbersFollowTheSharedRules()
    {
        // Halves go to the even neighbour, so 1.5 and 2.5 both give 2.
        Assert.Equal([0, 2, 2, -2, 3], new[] { 0.5f, 1.5f, 2.5f, -2.5f, 2.51f }.Select(Numbers.Round));
        Assert.True(Numbers.AreClose(0f, 0f));
        Assert.True(Numbers.AreClose(1e6f, 1e6f + 0.5f));
        // Closeness is relative to size: half a unit is nothing at a million, but a tiny number
        // still differs from zero.
        Assert.False(Numbers.AreClose(1e-9f, 0f));
        Assert.Equal(-170f, Numbers.ShortestTurn(10f, 200f));
        // A half turn comes out as 180, not -180. In the next line the difference of 740 degrees
        // loses two full turns and leaves 20.
        Assert.Equal(180f, Numbers.ShortestTurn(180f, 0f));
        Assert.Equal(20f, Numbers.ShortestTurn(350f, 370f + 720f));
    }

    [Fact]
    public void ShortVectorsHaveNoDirectionAndNoAngle()
    {
        Assert.Equal(Vector3.Zero, new Vector3(1e-5f, 0f, 0f).ToDirection());
        Assert.Equal(Vector3.UnitX, new Vector3(2e-5f, 0f, 0f).ToDirection());
        Assert.Equal(0f, Vectors.AngleBetween(Vector3.UnitX, Vector3.Zero));

        // Seen from above, z turns towards x.
        Assert.Equal(90f, Vectors.SignedAngle(Vector3.UnitZ, Vector3.UnitX * 3f, Vector3.UnitY), 1e-3f);
        // Swapping the directions flips the sign.
        Assert.Equal(-90f, Vectors.SignedAngle(Vector3.UnitX, Vector3.UnitZ, Vector3.UnitY), 1e-3f);
    }

    [Fact]
    public void BrightColoursSurviveHueSaturationAndValue()
    {
        // Two of these have a channel above 1, which must not be cut off; the grey has no hue to
        // go by.
        Colour[] colours = [new(0.2f, 0.7f, 3f), new(2f, 0.1f, 0.1f), new(0.4f, 0.4f, 0.4f), new(0.9f, 0.8f, 0f)];
        foreach (Colour colour in colours)
        {
            (float hue, float saturation, float value) = colour.ToHsv();
            Colour again = Colour.FromHsv(hue, saturation, value);
            Assert.Equal(0f, (again.ToVector() - colour.ToVector()).Length(), 1e-5f);
        }

        Assert.Equal((1f / 3f, 1f, 1f), new Colour(0f, 1f, 0f).ToHsv());
    }
}
