/*
 * Checks the geometry behind ramps without a scene: where a shape leads and how long it is, how a
 * track is followed, how far a ramp leans, and what speed a tilt asks for. The expected numbers
 * can be worked out by hand from radius, length and height, and most comparisons round or allow a
 * tolerance, since the results are floating-point.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Game.Scenery.Ramps;
using static Korvalo.Game.Scenery.Ramps.RampCreator;

namespace Korvalo.Game.Tests.Scenery;

public sealed class RampShapeTests
{
    /// <summary>
    /// Both keys have the value 5 and the steep slopes lift the curve between them, so its top is
    /// at neither key. Its times run from 2 to 3, not from 0 to 1.
    /// </summary>
    private static readonly Curve Hump = new(new CurveKey(2f, 5f, 0f, 40f), new CurveKey(3f, 5f, -40f, 0f));

    /// <summary>
    /// Each row holds a name, the numbers, a share of the way, the points at start, share and end,
    /// and the length. The hump is scaled so that its lowest value is 0 and its top is Height. A
    /// third of the quarter circle is 30°: 10 × (1 - cos 30°) = 1.34 up and 10 × sin 30° = 5 ahead.
    /// The loop is 2π × 8 + 2 × 10 = 70.265 m long.
    /// </summary>
    public static TheoryData<string, RampParameters, float, Vector3, Vector3, Vector3, float> Shapes => new()
    {
        {
            "hump beyond its keys", new RampParameters { Length = 20f, Height = 3f, CustomCurve = Hump },
            0.5f, Vector3.Zero, new(0f, 3f, 10f), new(0f, 0f, 20f), 21.1f
        },
        {
            "level", new RampParameters { Length = 20f, CustomCurve = Curve.Constant(7f) },
            0.5f, Vector3.Zero, new(0f, 0f, 10f), new(0f, 0f, 20f), 20f
        },
        { "without a curve", new RampParameters { Length = 20f }, 0.5f, Vector3.Zero, new(0f, 0f, 10f), new(0f, 0f, 20f), 20f },
        {
            "quarter of a circle", new RampParameters { RampType = RampType.Circle, CircleData = { Radius = 10f, InscribedAngle = 90f } },
            1f / 3f, Vector3.Zero, new(0f, 1.34f, 5f), new(0f, 10f, 10f), 15.708f
        },
        {
            "loop", new RampParameters { RampType = RampType.Loop, LoopData = { Radius = 8f, ShiftLength = 10f } },
            0.5f, new(0f, 0f, -10f), new(0f, 16f, 0f), new(0f, 0f, 10f), 70.265f
        },
    };

    [Theory]
    [MemberData(nameof(Shapes))]
    public void LeadsWhereTheNumbersSay(string name, RampParameters ramp, float at, Vector3 start, Vector3 between, Vector3 end, float length)
    {
        var shape = new RampShape(ramp);
        foreach ((float x01, Vector3 place) in (ReadOnlySpan<(float, Vector3)>)[(0f, start), (at, between), (1f, end)])
            Assert.True(Vector3.Distance(place, shape.GetPoint(x01)) < 0.01f, $"The {name} is at {shape.GetPoint(x01)} instead of {place}.");
        Assert.Equal(length, shape.Length, 0.1f);
    }

    [Fact]
    public void TheLoopPassesItself()
    {
        var shape = new RampShape(new RampParameters { RampType = RampType.Loop, LoopData = { Radius = 8f, ShiftLength = 10f } });
        // The share of the length at which the straight run ends and the loop begins, 10 / 70.265.
        // Both ends of the loop would meet here, so they are kept 2 m apart sideways.
        float runUp = 10f / shape.Length;
        Assert.Equal((-1f, 1f), (MathF.Round(shape.GetPoint(runUp).X, 3), MathF.Round(shape.GetPoint(1f - runUp).X, 3)));
    }

    [Theory]
    [InlineData(false, 0.25f, 5f, 0f)]
    [InlineData(false, 0.75f, 10f, 5f)]
    [InlineData(false, 2f, 10f, 10f)]
    [InlineData(true, 5f, 5f, 0f)]
    [InlineData(true, 12f, 10f, 2f)]
    [InlineData(true, 90f, 10f, 10f)]
    public void FollowsATrackByShareOrByMetres(bool isLegacy, float at, float z, float x)
    {
        // Seen from above, the track goes 10 m ahead and then 10 m to the side. A share of 0.75 is
        // thus 15 m, 5 m past the corner, and 12 m is 2 m past it. Beyond the end the place stays
        // at the end, and the height of the points is left out of the result.
        Vector3[] corner = [new(0f, 9f, 0f), new(0f, 9f, 5f), new(0f, 8f, 10f), new(5f, 7f, 10f), new(10f, 7f, 10f)];
        var track = new RampTrack(corner);
        Vector3 place = isLegacy ? track.GetPathPosition_LEGACY(at) : track.GetPathPosition(at);
        Assert.Equal(new Vector3(x, 0f, z), new Vector3(MathF.Round(place.X), place.Y, MathF.Round(place.Z)));
    }

    [Fact]
    public void LeansOverBeforeACurveAndBackBehindIt()
    {
        // Left from 0.4 to 0.5, right from 0.6 on, and a tenth of the ramp to lean over.
        RampTilt tilt = RampTilt.Follow(static x01 => x01 is > 0.4f and < 0.5f ? 2f : x01 > 0.6f ? -1f : 0f, 40f, 0.1f);
        // At 0.35 the ramp is halfway through leaning over, hence 20°. Between the curves it
        // swings from one side to the other. The strengths 2 and -1 both give the full 40°, so
        // only the sign matters here.
        float[] angles = [.. new[] { 0f, 0.35f, 0.45f, 0.525f, 0.575f, 0.7f, 1f }.Select(x01 => MathF.Round(tilt.At(x01) / 5f) * 5f)];
        Assert.Equal([0f, 20f, 40f, 30f, -30f, -40f, -40f], angles);

        // A drawn tilt is scaled to the range of its curve, so the top of the hump gives the whole
        // angle. A level curve has no range to divide by and gives 0.
        RampTilt drawn = RampTilt.Draw(Hump, -30f);
        Assert.Equal((0f, -30f), (drawn.At(0f), MathF.Round(drawn.At(0.5f), 2)));
        Assert.Equal(0f, RampTilt.Draw(Curve.Constant(3f), 45f).At(0.5f));
    }

    /// <summary>
    /// The speeds rest on the default tilt parameters, so a change to those defaults can change
    /// this table.
    /// </summary>
    [Theory]
    [InlineData(10f, 0f)]
    [InlineData(25f, 2.5f)]
    [InlineData(45f, 10f)]
    [InlineData(70f, 18f)]
    public void SteeperTiltsAskForMoreSpeed(float angle, float speed) =>
        Assert.Equal(speed, new RampData.TiltRampParameters().GetRequiredSpeed(angle), 0.001f);
}
