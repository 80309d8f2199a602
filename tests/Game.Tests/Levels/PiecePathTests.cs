/*
 * Checks a way laid from straight and circular pieces: where a fraction of its length lies, which
 * place on it belongs to a position in the world, and how high it runs. Each test lays its own way
 * with Lay, 3 m above the ground, which is why so many expected heights are 3. A lookup by
 * fraction needs no rider. A lookup by position takes an entity id and depends on earlier calls
 * with that id, so the tests that follow a rider must ask in riding order.
 */
using System.Numerics;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.Tests;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Tests.Levels;

public sealed class PiecePathTests
{
    /// <summary>Crosses itself, goes round a full circle, and turns both ways.</summary>
    private static readonly PathPiece[] Winding =
        [Line(60f), Arc(20f, 270f), Line(60f), Arc(12f, 360f), Line(20f), Arc(30f, -120f), Line(40f)];

    /// <summary>
    /// The bend is 15 · π / 2 = 23.562 m long. Half of it, 11.781 m, turns by 45 degrees and leads
    /// to x = 15 · (1 − cos 45°) = 4.393 and z = 50 + 15 · sin 45° = 60.607. The rows with -9 and
    /// 99 lie outside the way and must give its ends.
    /// </summary>
    [Theory]
    [InlineData(-9f, 0f, 0f, 0f)]
    [InlineData(25f, 0f, 25f, 0f)]
    [InlineData(50f, 0f, 50f, 0f)]
    [InlineData(50f + 11.781f, 4.393f, 60.607f, 45f)]
    [InlineData(50f + 23.562f, 15f, 65f, 90f)]
    [InlineData(99f, 15f, 65f, 90f)]
    public void GoesStraightAndRound(float metres, float x, float z, float angle)
    {
        PiecePath path = Lay(Line(50f), Arc(15f, 90f));
        PathPosition place = path.GetPathPosition(metres / path.Length);
        AssertClose(new Vector3(x, 3f, z), place.Position);
        Assert.Equal(angle, place.Angle, 0.01f);
        Assert.Equal(Math.Clamp(metres, 0f, 50f + 23.562f), place.Percentage01 * path.Length, 0.01f);
    }

    [Fact]
    public void WhatWasPlannedStraightIsLaidRoundBendsAndFoundAgain()
    {
        PiecePath path = Lay(Line(50f), Arc(15f, -90f), Line(40f));
        float end = 50f + 15f * MathF.PI / 2f;
        // In the plan, z is the distance along the way, x the distance to its right and y the
        // height above it. The left bend ends at (-15, 65) facing -X; 10 m further x is -25, and 2
        // m to the right now means z + 2 = 67. The height is 1 + 3.
        AssertClose(new Vector3(-25f, 4f, 67f), path.Lay(new Vector3(2f, 1f, end + 10f)));
        // Runs from 20 m before the start to about 20 m past the end, so the straight
        // continuations must be reversible too.
        for (float z = -20f; z < end + 60f; z += 3f)
        {
            // The remainder keeps x within 7 m of the middle, less than the bend's radius of 15 m,
            // so no planned point reaches the centre of the bend, where its place would be
            // ambiguous.
            var planned = new Vector3(z % 7f, 2f, z);
            AssertClose(planned, path.Straighten(path.Lay(planned)), 0.01f);
        }
    }

    [Fact]
    public void FollowsARiderAllAlongAWindingWay()
    {
        PiecePath path = Lay(Winding);
        int rider = EntityId.New();
        for (float metres = -5f; metres < path.Length; metres += 0.6f)
        {
            // A wobbling rider who jumps now and then.
            PathPosition ideal = path.GetPathPosition(metres / path.Length);
            // A lookup by fraction stops at the start, so the expected place for negative metres
            // is drawn backwards by hand along the first heading.
            if (metres < 0f) ideal = ideal with { Position = ideal.Position + ideal.Forward * metres, Percentage01 = metres / path.Length };
            Vector3 side = Vector3.Cross(Vector3.UnitY, ideal.Forward);
            // Up to 0.3 m to the side and 3 m up. Neither may change the distance found, and the
            // place found must lie on the way itself, not where the rider is.
            Vector3 position = ideal.Position + side * (0.3f * MathF.Sin(metres)) + Vector3.UnitY * MathF.Abs(3f * MathF.Sin(metres / 9f));

            PathPosition found = path.GetPathPosition(position, rider);
            Assert.Equal(metres, found.Percentage01 * path.Length, 0.05f);
            AssertClose(ideal.Position, found.Position, 0.05f);
        }
    }

    [Fact]
    public void GoesOnStraightBeforeAndBehindTheWay()
    {
        PiecePath path = Lay(Line(50f), Arc(10f, 90f));
        int rider = EntityId.New();
        PathPosition before = path.GetPathPosition(new Vector3(2f, 8f, -10f), rider);
        AssertClose(new Vector3(0f, 3f, -10f), before.Position);
        // Before the start the fraction goes below zero instead of stopping there.
        Assert.Equal(-10f / path.Length, before.Percentage01, 1e-5f);

        // Who leaps ahead is caught up with step by step.
        PathPosition behind = default;
        for (int i = 0; i < 10; i++) behind = path.GetPathPosition(new Vector3(30f, 8f, 61f), rider);
        // Past the end the fraction stops at 1, yet the position runs on. The bend ends at (10,
        // 60) facing +X, so a rider at x = 30 and z = 61 belongs to (30, 60). The height is the
        // rider's 8 here, not the 3 of the way.
        Assert.Equal((1f, 90f), (behind.Percentage01, MathF.Round(behind.Angle, 3)));
        AssertClose(new Vector3(30f, 8f, 60f), behind.Position);
    }

    [Fact]
    public void ARespawnedRiderGoesOnAtTheCheckpointWhereTheWayCrossesItself()
    {
        // Both straight lines lead through the crossing, 40 m and 174 m from the start.
        const float secondTime = 60f + 94.248f + 20f;
        PiecePath path = Lay(Line(60f), Arc(20f, 270f), Line(60f));
        Vector3 crossing = new(0f, 3f, 40f);
        int first = EntityId.New(), second = EntityId.New();
        Assert.Null(path.ResetEntityToTheLastCheckpointPosition(second));
        // A rider of whom nothing is known yet is put on the first pass, 40 m from the start.
        Assert.Equal(40f, path.GetPathPosition(crossing, second).Percentage01 * path.Length, 0.1f);

        // The first rider has to be led all the way round: only the places found before tell the
        // second pass from the first, as the crossing has the same coordinates in both.
        for (float metres = 0f; metres < secondTime; metres += 0.5f)
        {
            path.GetPathPosition(path.GetPathPosition(metres / path.Length).Position, first);
        }

        PathPosition checkpoint = path.SaveCheckpointPosition(crossing, first);
        Assert.Equal(secondTime, checkpoint.Percentage01 * path.Length, 0.1f);
        // The checkpoint comes from the first rider but is handed to the second, who was last seen
        // on the first pass. The next lookup must then stay on the second pass.
        Assert.Equal(checkpoint, path.ResetEntityToTheLastCheckpointPosition(second));
        Assert.Equal(checkpoint, path.GetPathPosition(crossing, second));
    }

    /// <summary>Two rounds lie above each other. Riders, those who come back in the middle, and tools must know which is which.</summary>
    [Fact]
    public void KnowsTheRoundsOfASpiralByTheirHeight()
    {
        const float climb = 16f, lead = 40f;
        // Three bends of 240 degrees make 720, two full rounds. They climb 16 m evenly, so one
        // round lies 8 m above the other.
        PiecePath path = Lay(Line(lead), Arc(20f, -240f), Arc(20f, -240f), Arc(20f, -240f), Line(lead));
        path.UseHeightProfile = true;
        path.heightData.HeightPoints = [Height(0f, 0f), Height(lead / path.Length, 0f), Height(1f - lead / path.Length, climb), Height(1f, climb)];
        int rider = EntityId.New();
        for (float metres = 1f; metres < path.Length - 1f; metres += 0.5f)
        {
            float ground = path.EvaluateHeight(metres / path.Length);
            Vector3 bike = path.Lay(new Vector3(0f, ground + 1.5f, metres));
            Assert.Equal(metres, path.GetPathPosition(bike, rider).Percentage01 * path.Length, 0.3f);
            Assert.Equal(metres, path.Straighten(bike).Z, 0.3f);
            // The steps of 0.5 are exact in a float, so this is true at 25, 50, 75 and so on. The
            // next lookup then has only the position to go by.
            if (metres % 25f == 0f) path.ForgetEntity(rider);
        }
    }

    [Fact]
    public void RisesSmoothlyThroughItsHeightPoints()
    {
        PiecePath path = Lay(Line(100f));
        // The points are out of order on purpose, and without UseHeightProfile they must not count
        // at all.
        path.heightData.HeightPoints = [Height(0.5f, 10f), Height(0.9f, 0f), Height(0.1f, 0f)];
        Assert.Equal(3f, path.GetPathPosition(0.25f).Position.Y);

        path.UseHeightProfile = true;
        path.OnValidate();
        // 8.625 is 3 for the object plus 5.625, which fits a Catmull-Rom curve halfway between 0
        // and 10 when the outer points lie at 0 and 1 instead of 0.1 and 0.9: (5 + 10 − 3.75) / 2.
        Assert.Equal([3f, 8.625f, 13f, 3f], new[] { 0f, 0.25f, 0.5f, 1f }.Select(at => path.GetPathPosition(at).Position.Y));

        path.heightData.HeightPointSpacing = 25f;
        path.RebuildHeightPoints();
        // A spacing of 25 m on 100 m gives five points. Those between are 5, the middle of their
        // neighbours, and not the curve's 5.625.
        Assert.Equal([0f, 5f, 10f, 5f, 0f], path.heightData.HeightPoints.Select(static point => point.Y));
    }

    [Fact]
    public void AsksForNoMemoryWhileItFollows()
    {
        PiecePath path = Lay(Winding);
        int step = 0;
        // The position moves on 1 m a call and leaps back to 0 after 49, so the calls don't just
        // repeat one lookup.
        Steady.AllocatesNothing(() => path.GetPathPosition(new Vector3(0f, 0f, step++ % 50), 1));
    }

    private static PathPiece Line(float length) => new() { Length = length };

    /// <summary>
    /// A positive angle turns right, from +Z towards +X, and a negative one left.
    /// </summary>
    private static PathPiece Arc(float radius, float angle) => new() { Type = PathPiece.PieceType.Circle, Radius = radius, Angle = angle };

    private static PiecePath.HeightControlPoint Height(float at, float y) => new() { Position01 = at, Y = y };

    private static PiecePath Lay(params PathPiece[] pieces)
    {
        var path = new PiecePath { PathPieces = [.. pieces] };
        // The way takes its place from the object that carries it. The object joins no scene here,
        // so a test that needs OnValidate calls it itself.
        _ = new SceneObject("way") { Components = { path }, Transform = { LocalPosition = new Vector3(0f, 3f, 0f) } };
        return path;
    }

    private static void AssertClose(Vector3 expected, Vector3 actual, float tolerance = 0.01f) =>
        Assert.True(Vector3.Distance(expected, actual) <= tolerance, $"Expected {expected}, found {actual}.");
}
