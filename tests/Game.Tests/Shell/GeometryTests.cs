/*
 * Checks the geometry helpers for segments, angles and circle arcs with points whose answers can
 * be worked out by hand. Places along a segment or arc run from 0 at its start to 1 at its end.
 * The tests need no running game, since they just pass values in and compare what comes out.
 */
using System.Numerics;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Tests.Shell;

public sealed class GeometryTests
{
    [Fact]
    public void PlacesOnSegments()
    {
        Vector3 start = new(0f, 0f, 0f), end = new(0f, 2f, 0f);
        Assert.Equal(new Vector3(0f, 1f, 0f), Helpers.GetClosestPointOnLineSegment(new Vector3(3f, 1f, 0f), start, end));
        Assert.Equal(end, Helpers.GetClosestPointOnLineSegment(new Vector3(3f, 5f, 0f), start, end));
        // A segment without length must give its start and not divide by zero.
        Assert.Equal(start, Helpers.GetClosestPointOnLineSegment(new Vector3(3f, 5f, 0f), start, start));
        // The end itself still counts as inside. On a segment without length, any height does.
        Assert.Equal([true, false, true], [Inside(2f, end), Inside(2.1f, end), Inside(9f, start)]);
        Assert.Equal([0f, 0.5f, 1f], [Helpers.InverseLerp(start, start, end), Helpers.InverseLerp(start, end, end / 2f), Helpers.InverseLerp(start, end, end * 3f)]);
        Assert.Equal([0f, 1.5f], [Helpers.InverseLerpUnclamped(2f, 2f, 5f), Helpers.InverseLerpUnclamped(0f, 10f, 15f)]);
        // Seen along the upward segment, negative x is the right side. A point on the line itself
        // is on neither.
        Assert.Equal([true, false, false], [Right(-1f), Right(1f), Right(0f)]);
        Assert.Equal([20f, 180f, 180f], [Helpers.AngleDifference(10f, 350f), Helpers.AngleDifference(0f, 180f), Helpers.AngleDifference(-90f, 90f)]);

        bool Inside(float y, Vector3 lineEnd) => Helpers.IsProjectedPointInsideLineSegment(new Vector3(1f, y, 0f), start, lineEnd);
        bool Right(float x) => Helpers.IsPointOnRightSideOfLineSegment(new Vector3(x, 0.5f, 0f), start, end);
    }

    /// <summary>
    /// A positive arc turns from X towards -Z, so -Z ends a quarter arc. Points off the arc go to
    /// the nearer end, and a point on the axis goes to the start. The height of 5 is ignored.
    /// </summary>
    [Theory]
    [InlineData(90f, 0f, -1f, 0f, -1f, 1f)]
    [InlineData(90f, 0f, 1f, 0f, 1f, 0f)]
    [InlineData(-180f, 0f, 3f, 0f, 1f, 0.5f)]
    [InlineData(360f, 0f, 1f, 0f, 1f, 0.75f)]
    [InlineData(90f, 0f, 0f, 1f, 0f, 0f)]
    public void PlacesOnAnArcThatStartsAtX(float arc, float x, float z, float nearestX, float nearestZ, float place)
    {
        Vector3 point = Helpers.GetClosestPointOnCircleArc(new Vector3(x, 5f, z), Vector3.UnitX, default, Vector3.Zero, arc, Vector3.UnitY, out float found);
        Assert.True(point.ApproximatelyEquals(new Vector3(nearestX, 0f, nearestZ), 1e-5f));
        Assert.Equal(place, found, 1e-4f);
    }

    /// <summary>
    /// Over 720 degrees -Z is met twice, at 90/720 = 0.125 and 450/720 = 0.625, and the previous
    /// place decides between them. A window of 0.1 allows half of it to either side, so 0.625 is
    /// cut to 0.55.
    /// </summary>
    [Theory]
    [InlineData(720f, 0.55f, 0f, 0.625f)]
    [InlineData(720f, 0.1f, 0f, 0.125f)]
    [InlineData(-720f, 0.3f, 0f, 0.375f)]
    [InlineData(720f, 0.5f, 0.1f, 0.55f)]
    public void OfSeveralTurnsTheOneAtThePreviousPlaceCounts(float arc, float previous, float window, float place)
    {
        Helpers.GetClosestPointOnCircleArc_MultiLoop(-Vector3.UnitZ, Vector3.UnitX, Vector3.Zero, arc, Vector3.UnitY, previous, window, out float found);
        Assert.Equal(place, found, 1e-4f);
    }
}
