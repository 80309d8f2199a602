/*
 * Checks how a level's path turns places into shares of the way and back, for straight levels,
 * legacy curves, path pieces and splines. Build puts a start, a goal and the things that describe
 * the route under one level, adds it to the scene and has the path initialize itself; the tests
 * then question the path. Lay makes a separate legacy route over the same world, so it needs Build
 * to have run. Checkpoints are tried with three kinds of route, up to the start of a new run.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Levels;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Levels.Route.Legacy;
using Curve = Korvalo.Game.Levels.Route.Legacy.Curve;

namespace Korvalo.Game.Tests.Levels;

public sealed class LevelPathTests : IDisposable
{
    private readonly TestGame _game = new();
    /// <summary>
    /// Stays outside the scene until Build adds it with its children.
    /// </summary>
    private readonly SceneObject _level = new("level") { Components = { new LevelMetaData() } };
    private readonly LevelPath _path;

    public LevelPathTests() => _path = _game.Add(new LevelPath());

    public void Dispose() => _game.Dispose();

    [Fact]
    public void AStraightLevelLiesInOnePlane()
    {
        Build(goal: new Vector3(0f, 5f, 100f));
        Assert.Equal((true, true, false), (_path.IsInitialized, _path.IsLegacyImplementation, _path.IsCurvedLevel));
        // The distance leaves the climb out: 100 m, though start and goal are about 100.12 m
        // apart. The forward direction does include it, as 5 / 100.12 = 0.0499.
        Assert.Equal((new Plane(1f, 0f, 0f, 0f), 100f), (_path.LevelPlane, _path.LevelDistance));
        AssertClose(new Vector3(0f, 0.0499f, 0.9988f), _path.LevelForward);

        Vector3 rider = new(3f, 2f, 50f);
        // The rider's 3 m to the side are dropped, while his height is kept.
        Assert.Equal(new PathPosition(new Vector3(0f, 2f, 50f), 0f, 0.5f), _path.GetPathPosition(rider, 1));
        Assert.Equal(0.501f, _path.GetPathPosition(rider).Percentage01, 0.001f);
        // Shares aren't clamped: 10 m before the start of a 100 m level is -0.1, and 1.2 leads 20
        // m past the goal, climbing on to 6 m.
        Assert.Equal(-0.1f, _path.GetPathPosition(new Vector3(0f, 0f, -10f), 1).Percentage01);
        AssertClose(new Vector3(0f, 6f, 120f), _path.GetPathPosition(1.2f).Position);

        LevelPathLegacyImpl route = Lay();
        int index = 0;
        Assert.Equal((0.5f, -0.1f), (route.GetPercentageOnPath(new Vector3(0f, 9f, 50f), ref index), route.GetPercentageOnPath(new Vector3(0f, 0f, -10f), ref index)));
        // Unlike GetPercentageOnPath, this one is held between 0 and 1.
        Assert.Equal((0f, 1f), (route.GetPathPercentStraightLevel(new Vector3(0f, 0f, -10f)), route.GetPathPercentStraightLevel(new Vector3(0f, 5f, 120f))));
        // On a straight level the checkpoint's place is returned, but its percentage stays 0.
        Assert.Equal((new Vector3(0f, 2f, 50f), 0f), (route.SetCheckpoint(rider), route.CheckpointPercentage));
    }

    [Fact]
    public void ALegacyLevelBendsAtItsCurves()
    {
        // 130 m ahead, a quarter of a circle to the left, and 50 m on.
        var curve = new Curve { CurveRadius = 10f, CurveAngle = 90f };
        // The child lies at the corner's own place, so the bend begins at z = 130.
        var corner = new SceneObject("corner") { Components = { curve }, Children = { new SceneObject("start") } };
        corner.Transform.LocalPosition = new Vector3(0f, 7f, 130f);
        Build(goal: new Vector3(-60f, 7f, 140f), corner);
        Assert.True(_path.IsCurvedLevel);

        // A quarter of a circle with a radius of 10 m is 5π, about 15.7 m long, which makes about
        // 195.7 m in all.
        float length = 130f + 5f * MathF.PI + 50f;
        // Brings number 1 to the curve in steps of half a metre, 2 m aside and 20 m up. The
        // results are dropped; what counts is that these calls come before the one inside the
        // curve.
        for (float z = 0f; z <= 130f; z += 0.5f) _path.GetPathPosition(new Vector3(2f, 20f, z), 1);
        // The circle's centre is (-10, 0, 130), so the middle of the bend is at about (-2.93, 0,
        // 137.07), 137.85 m along the way and at a share of 0.704.
        Vector3 halfway = new Vector3(-10f, 0f, 130f) + new Vector3(1f, 0f, 1f) / MathF.Sqrt(2f) * 10f;
        PathPosition inCurve = _path.GetPathPosition(halfway, 1);
        AssertClose(halfway, inCurve.Position);
        Assert.Equal(-45f, inCurve.Angle, 0.5f);
        Assert.Equal((130f + 2.5f * MathF.PI) / length, inCurve.Percentage01, 0.002f);
        Assert.Equal((10f, 90f), (_path.GetCurrentCurveRadius(inCurve.Percentage01), _path.GetCurrentCurveAngle(inCurve.Percentage01)));
        Assert.Equal(0f, _path.GetCurrentCurveRadius(0.1f));

        AssertClose(inCurve.Position, _path.GetPathPosition(inCurve.Percentage01, 2).Position);
        // A tenth of the length before the start is about 19.6 m back along the first straight.
        AssertClose(new Vector3(0f, 0f, -length / 10f), _path.GetPathPosition(-0.1f, 2).Position, 0.3f);

        // Of the 30 m, 2 lead to the curve and 15.7 through it, which leaves 12.3 and ends near x
        // = -22.3. The tolerance begins at -22.5, so the last point has to lie slightly further
        // on.
        Vector3[] ahead = _path.GetPathStartingFromPosition(new Vector3(0f, 0f, 128f), 30f, ignoreY: true);
        AssertClose(new Vector3(-24f, 7f, 140f), ahead[^1], 1.5f);

        LevelPathLegacyImpl route = Lay();
        int index = 0;
        Assert.Equal(inCurve.Percentage01, route.GetPercentageOnPath(halfway, ref index), 0.001f);
        AssertClose(inCurve.Position, route.SetCheckpoint(halfway));
        Assert.Equal((index, inCurve.Percentage01), (route.CheckpointIndex, route.CheckpointPercentage));
        // With an index passed in, the given height of 3 m isn't kept.
        AssertClose(new Vector3(0f, 0f, 10f), route.SetCheckpoint(new Vector3(0f, 3f, 10f), pathPositionIndex: 10));
    }

    [Fact]
    public void TheLevelSaysHowItsRouteIsDescribed()
    {
        var pieces = new PiecePath { PathPieces = [new PathPiece { Length = 40f }] };
        var spline = new SplineHelper { splineContainer = new SplineContainer() };
        spline.splineContainer.Splines[0].Knots = [new Knot(Vector3.Zero), new Knot(new Vector3(30f, 0f, 0f))];
        spline.splineContainer.Splines[0].SetMode(TangentMode.Linear);
        // Neither pieces nor spline is marked as the player's path yet, so the straight way from
        // start to goal counts.
        Build(
            goal: new Vector3(0f, 0f, 50f),
            new SceneObject("pieces") { Components = { pieces } },
            new SceneObject("spline") { Components = { spline, spline.splineContainer } });
        Assert.Equal(50f, _path.LevelDistance);

        // A changed mark takes effect at the next InitializePath. The spline runs along +X, hence
        // 90 degrees, and a route of this kind has no level plane.
        spline.UseAsPlayerPath = true;
        _path.InitializePath();
        Assert.Equal((30f, 90f), (_path.LevelDistance, _path.GetLevelAngle));
        Assert.Throws<InvalidOperationException>(() => _path.LevelPlane);

        // Both are marked now, and the pieces win over the spline.
        pieces.UseAsPlayerPath = true;
        _path.InitializePath();
        Assert.Equal((40f, 0f), (_path.LevelDistance, _path.GetLevelAngle));
        ILevelPathImpl kept = _path.LevelPathImpl;
        // Initializing again with nothing changed keeps the same implementation.
        _path.InitializePath();
        Assert.Same(kept, _path.LevelPathImpl);

        // The switched-off pieces leave the path uninitialized, even though the spline is still
        // marked.
        pieces.Object.IsActiveItself = false;
        _path.InitializePath();
        Assert.False(_path.IsInitialized);

        _level.Destroy();
        _game.RunFrames();
        _path.InitializePath();
        Assert.False(_path.HasImplementation);
    }

    [Theory]
    [InlineData("pieces")]
    [InlineData("spline")]
    [InlineData("legacy")]
    public void ANewRunKnowsNoCheckpointOfTheLastOne(string kind)
    {
        var container = new SplineContainer();
        container.Splines[0].Knots = [new Knot(Vector3.Zero), new Knot(new Vector3(0f, 0f, 100f))];
        container.Splines[0].SetMode(TangentMode.Linear);
        var route = new SceneObject("route") { Components = { container } };
        var pieces = new PiecePath { UseAsPlayerPath = true, PathPieces = [new PathPiece { Length = 100f }] };
        // The container is there in each case; what is added here decides the kind of route.
        if (kind == "pieces") route.Components.Add(pieces);
        else if (kind == "spline") route.Components.Add(new SplineHelper { UseAsPlayerPath = true });
        else AddCurve(route, 80f);
        LevelController controller = _game.Add(new LevelController());
        Build(goal: new Vector3(0f, 0f, 100f), route);
        _game.RunFrames();
        Assert.Null(_path.ResetEntityToTheLastCheckpointPosition(1));

        // Saving returns the very position that a later reset hands back.
        PathPosition saved = _path.SaveCheckpointPosition(new Vector3(0f, 0f, 60f));
        Assert.Equal(saved, _path.ResetEntityToTheLastCheckpointPosition(1));
        Assert.Equal(60f, saved.Position.Z, 0.1f);

        // A reset of the data and a freshly spawned bike make up the new run, after which the
        // checkpoint must be gone.
        controller.ResetData();
        _game.AddBikes();
        controller.SpawnBike(Vector3.Zero, Quaternion.Identity, _level, Bike.Null);
        Assert.Null(_path.ResetEntityToTheLastCheckpointPosition(1));
    }

    private LevelPathLegacyImpl Lay()
    {
        var route = new LevelPathLegacyImpl(_game.World);
        route.InitializePath();
        return route;
    }

    /// <summary>
    /// The child marks where the curve starts. At 80 m it lies behind the checkpoint, which the
    /// test saves at 60 m.
    /// </summary>
    private static void AddCurve(SceneObject route, float z)
    {
        route.Components.Add(new Curve());
        route.Children.Add(new SceneObject("start of the curve") { Transform = { LocalPosition = new Vector3(0f, 0f, z) } });
    }

    private static void AssertClose(Vector3 expected, Vector3 actual, float tolerance = 0.05f) =>
        Assert.True(Vector3.Distance(expected, actual) <= tolerance, $"Expected {expected}, found {actual}.");

    /// <summary>
    /// The start stays at the origin, so the goal's position is the whole way. Call it once per
    /// test, as it adds to the same level.
    /// </summary>
    private void Build(Vector3 goal, params SceneObject[] things)
    {
        _level.Children.Add(new SceneObject("start") { Components = { new StartSpot() } });
        _level.Children.Add(new SceneObject("goal") { Components = { new Goal() }, Transform = { LocalPosition = goal } });
        foreach (SceneObject thing in things) _level.Children.Add(thing);
        _game.Scene.Add(_level);
        _path.InitializePath();
    }
}
