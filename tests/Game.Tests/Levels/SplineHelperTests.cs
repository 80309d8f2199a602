/*
 * Checks that SplineHelper turns progress into places on a path, and places back into progress.
 * The expected values come from plain geometry: Draw lays knots on a half circle or a straight
 * line, and OnCircle gives the exact place to compare with. The shared path has its start spot at
 * 0.2 and its goal at 0.8 of the spline, so progress 0 to 1 covers the middle 60 percent.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.Tests;
using Korvalo.Game.Levels.Route;

namespace Korvalo.Game.Tests.Levels;

public sealed class SplineHelperTests
{
    private const float Radius = 20f;

    /// <summary>Half a circle to the left, of 62.8 m, with start spot and goal a fifth of it from its ends.</summary>
    private readonly SplineHelper _path = Draw(turn: -180f);

    public SplineHelperTests()
    {
        _path.UseAsPlayerPath = true;
        (_path.StartSpotPos01, _path.GoalPosition01) = (0.2f, 0.8f);
    }

    [Theory]
    [InlineData(0f, 0.2f)]
    [InlineData(0.5f, 0.5f)]
    [InlineData(1f, 0.8f)]
    [InlineData(3f, 0.8f)]
    public void CountsFromStartSpotToGoal(float progress, float share)
    {
        // Progress maps to 0.2 + 0.6 * progress of the spline, so 0.5 lands at 0.5, which is a
        // turn of -90 degrees. Beyond the goal it is held at 1, which is why 3 gives 0.8 again.
        PathPosition place = _path.GetPathPosition(progress, useOnlyStartToGoalPartOfThePath: true);
        Assert.True(Vector3.Distance(OnCircle(-180f * share), place.Position) < 0.03f);
        Assert.Equal(-180f * share, place.Angle, 0.5f);
        Assert.Equal(Math.Min(progress, 1f), place.Percentage01, 1e-5f);
        Assert.Equal(MathF.PI * Radius * 0.6f, _path.Length, 0.05f);
    }

    [Fact]
    public void GoesOnStraightInFrontOfTheStart()
    {
        PathPosition start = _path.GetPathPosition(0f, useOnlyStartToGoalPartOfThePath: true);
        PathPosition before = _path.GetPathPosition(-0.1f, useOnlyStartToGoalPartOfThePath: true);
        // A progress of -0.1 lies a tenth of the 37.7 m length, about 3.8 m, straight behind the
        // start spot and not back along the curve.
        Assert.True(Vector3.Distance(start.Position - start.Forward * (0.1f * _path.Length), before.Position) < 1e-4f);

        // The point is lifted by 30 m to show that height plays no part in this search, and that
        // progress below zero is found again too.
        PathPosition found = _path.GetPathPositionXZOnly(before.Position + Vector3.UnitY * 30f);
        Assert.True(Vector3.Distance(before.Position, found.Position) < 0.05f);
        Assert.Equal(-0.1f, found.Percentage01, 0.001f);
    }

    [Theory]
    [InlineData(-180f, 20f, 0.36f)]
    [InlineData(180f, 20f, -0.36f)]
    [InlineData(0f, 0f, 0f)]
    public void KnowsHowMuchItBends(float turn, float radius, float angle)
    {
        // The angle has the opposite sign to the turn, and a straight path answers 0 for the
        // radius, so callers can't take that as a tight bend.
        SplineHelper path = Draw(turn);
        Assert.Equal(radius, path.GetCurrentCurveRadius(0.4f), 0.8f);
        Assert.Equal(angle, path.GetCurrentCurveAngle(0.4f), 0.02f);
    }

    [Fact]
    public void FollowsARiderWithoutAskingForMemory()
    {
        float progress = 0f;
        int step = 0;
        Steady.AllocatesNothing(() =>
        {
            for (int i = 0; i < 10; i++) Follow();
        });

        void Follow()
        {
            float at = step / 499f;
            PathPosition place = _path.GetPathPosition(at, useOnlyStartToGoalPartOfThePath: true);
            // The rider is 1 m to the side and 4 m above the path, where the nearest point still
            // has the same progress.
            Vector3 beside = place.Position + Vector3.Cross(Vector3.UnitY, place.Forward) + Vector3.UnitY * 4f;
            // The last result is where the next search begins. When step wraps from 499 to 0 the
            // rider jumps from goal to start, so the hint has to go back to 0 as well.
            progress = _path.GetPathPosition(beside, step == 0 ? 0f : progress).Percentage01;
            // The text is put together in the failing branch alone, as building it on each step
            // would count as an allocation.
            if (MathF.Abs(progress - at) > 0.002f) Assert.Fail($"Found at {progress} instead of {at}.");
            step = (step + 1) % 500;
        }
    }

    [Fact]
    public void IsItsOwnPlaceWithoutASpline()
    {
        var path = new SplineHelper();
        _ = new SceneObject("way") { Components = { path }, Transform = { LocalPosition = Vector3.One } };
        Assert.Equal(new PathPosition(Vector3.One, 0f, 0.5f), path.GetPathPosition(0.5f));
        Assert.Equal((0f, 0f, 0f), (path.Length, path.GetCurrentCurveAngle(0.5f), path.GetCurrentCurveRadius(0.5f)));
    }

    private static SplineHelper Draw(float turn)
    {
        const int parts = 16;
        var spline = new Spline();
        for (int i = 0; i <= parts; i++)
        {
            float share = i / (float)parts;
            // A turn of 0 needs its own case, because OnCircle would put all 17 knots on the
            // origin.
            Vector3 place = turn == 0f ? new Vector3(0f, 0f, share * 60f) : OnCircle(turn * share);
            spline.Add(new Knot(place), TangentMode.AutoSmooth);
        }

        var path = new SplineHelper();
        _ = new SceneObject("way") { Components = { path, new SplineContainer { Splines = [spline] } } };
        return path;
    }

    /// <summary>The place on a circle that starts at the origin towards z, after a turn of so many degrees.</summary>
    private static Vector3 OnCircle(float turn)
    {
        Vector3 centre = new(turn > 0f ? Radius : -Radius, 0f, 0f);
        // For a turn of -90 the centre is (-20, 0, 0) and the result (-20, 0, 20); for a turn of 0
        // both terms cancel out to the origin.
        return centre - centre.TurnAboutUp(turn);
    }
}
