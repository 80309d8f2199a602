/*
 * Tests RampCreator as a component in a running game. It builds itself some frames after it is
 * switched on, or at once when CreateRamp is called, which most tests do so as not to wait. Checks
 * cover the parts it makes and destroys, harmful settings, the deck along a bending route, riders
 * on tilted bends, and what baking writes into a level. BuildBend supplies the route and has to
 * run before the ramp is created, as the deck follows it.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Rendering.Effects;
using Korvalo.Engine.Scenes;
using Korvalo.Forge.Levels;
using Korvalo.Game.Bikes;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Levels;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Scenery.Ramps;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.LevelBuilding;
using static Korvalo.Game.Scenery.Ramps.RampCreator;

namespace Korvalo.Game.Tests.Scenery;

public sealed class RampCreatorTests : IDisposable
{
    private readonly TestGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void BuildsItselfAnewWheneverItIsSwitchedOn()
    {
        RampCreator ramp = _game.Add(new RampCreator());
        // A child that is not the ramp's own must survive rebuilding. It stays first in the list,
        // which is why DescribeParts skips one.
        ramp.Object.Children.Add(new SceneObject("a flag that somebody put there"));
        _game.RunFrames();
        // One frame is not enough, two more are: the build is put off for a little while after
        // switching on.
        Assert.False(ramp.IsCreated);
        _game.RunFrames(2);
        Assert.True(ramp.IsCreated);

        Assert.Equal("Borders Ramp SupportStands", DescribeParts(ramp));
        // Remembered so that the end of the rebuild can show that the ramp destroys the meshes it
        // made and does not leave them behind.
        Mesh[] meshes = [.. ramp.Object.GetAllInChildren<MeshRenderer>().Select(static part => part.Mesh!)];
        Assert.All(ramp.Object.GetAllInChildren<Collider>(), static part => Assert.Equal(Tags.Ramp, part.Object.Tag));
        Assert.Equal(3, ramp.Object.Get<LevelOfDetailGroup>()!.Levels[0].Drawables.Count);

        // Settings are changed while the component is off; switching it on again is what makes it
        // build from them.
        ramp.IsEnabled = false;
        ramp.RampParams.UsePlanks = true;
        ramp.RampParams.Length = ramp.RampParams.Height = 8f;
        ramp.IsEnabled = true;
        _game.RunFrames(3);
        // Planks have taken the place of the borders, and the parts of the first build are gone,
        // since no name appears twice.
        Assert.Equal("Planks Ramp SupportStands", DescribeParts(ramp));
        Assert.Null(ramp.Object.Get<LevelOfDetailGroup>());
        Assert.All(meshes, static mesh => Assert.True(mesh.IsDestroyed));

        MeshBuildQueue.BeginCollecting();
        RampCreator waiting = _game.Add(new RampCreator());
        _game.RunFrames(3);
        // While meshes are being collected, frames alone do not build the ramp. StopCollecting
        // does so before it returns, with no further frame.
        Assert.False(waiting.IsCreated);
        MeshBuildQueue.StopCollecting();
        Assert.True(waiting.IsCreated);
    }

    /// <summary>
    /// Some rows hold values that are unusable by themselves, others values that only become too
    /// much together: 500 stands of 1000 m with a brace every 0.5 m would make 500 x 2000 =
    /// 1,000,000 braces.
    /// </summary>
    public static TheoryData<string, Action<RampCreator>> HarmfulNumbers => new()
    {
        { "no numbers", static ramp => ramp.RampParams.Width = ramp.RampParams.Height = ramp.RampParams.Length = float.NaN },
        { "endless", static ramp => ramp.RampParams.Length = float.PositiveInfinity },
        { "no size", static ramp => ramp.RampParams.Width = ramp.RampParams.Length = ramp.RampParams.Thickness = 0f },
        { "planks without width", static ramp => (ramp.RampParams.UsePlanks, ramp.RampParams.PlankWidth, ramp.RampParams.PlankGap) = (true, 0f, -1f) },
        { "pieces without length", static ramp => (ramp.RampParams.OverridePresision, ramp.RampParams.TriOptimization_MaxLength) = (true, 0f) },
        { "a million stands", static ramp => ramp.SupportBeamParams.NumberOfOfStands = 1_000_000 },
        {
            "braces without distance", static ramp => (ramp.SupportBeamParams.Type, ramp.SupportBeamParams.DistanceBetweenHorizontalBeams) =
                (SupportBeams.SupportBeamType.AFork, 0f)
        },
        {
            "a million braces", static ramp =>
                (ramp.SupportBeamParams.Type, ramp.SupportBeamParams.NumberOfOfStands, ramp.SupportBeamParams.VerticalBeamLenght, ramp.SupportBeamParams.DistanceBetweenHorizontalBeams) =
                (SupportBeams.SupportBeamType.AFork, 500, 1000f, 0.5f)
        },
        {
            "a million links", static ramp =>
                (ramp.SupportBeamParams.Type, ramp.SupportBeamParams.NumberOfOfStands, ramp.SupportBeamParams.VerticalBeamLenght) = (SupportBeams.SupportBeamType.Chain, 500, 1000f)
        },
        { "chains without links", static ramp => (ramp.SupportBeamParams.Type, ramp.SupportBeamParams.ChainLength) = (SupportBeams.SupportBeamType.Chain, 0f) },
        {
            "scaffolding of crumbs", static ramp =>
            {
                ramp.SupportBeamParams.Type = SupportBeams.SupportBeamType.ConstructionScaffolding;
                ramp.SupportBeamParams.ScaffoldingHorizontalDivision = 0.1f;
                // With divisions of 0.1, a length of 1e9 would mean some ten thousand million
                // steps.
                ramp.SupportBeamParams.ScaffoldingExtraLengthOnBottom = 1e9f;
            }
        },
        { "a curve of nothing", static ramp => ramp.RampParams.CustomCurve = new Curve(new CurveKey(float.NaN, 1f), new CurveKey(1f, float.NaN)) },
        { "a lattice without height", static ramp => (ramp.UnderStructureParams.CreateUnderStructure, ramp.UnderStructureParams.Height) = (true, 0f) },
    };

    /// <summary>One entry in the log says what is wrong, and the ramp is there all the same, soon.</summary>
    [Theory]
    [MemberData(nameof(HarmfulNumbers))]
    public void HarmfulNumbersAreMendedAndNamed(string name, Action<RampCreator> spoil)
    {
        // Spoiled before it enters the scene, so that no build with sound numbers comes first.
        var ramp = new RampCreator();
        spoil(ramp);
        _game.Add(ramp, "crooked");
        ramp.CreateRamp();

        // What takes long is what has many corners, on machines of any speed.
        int corners = ramp.Object.GetAllInChildren<MeshRenderer>().Sum(static part => part.Mesh!.Vertices.Count);
        Assert.True(corners < 300_000, $"A ramp with {name} has {corners} corners.");

        // One entry for the whole ramp, even where several settings are bad, as in the first row
        // with its three NaNs.
        string error = Assert.Single(_game.Errors);
        Assert.Contains("numbers", error);
        Assert.NotEmpty(ramp.Object.GetAllInChildren<BoxCollider>());
        // A single NaN or infinite corner would show up in the bounds.
        Assert.All(ramp.Object.GetAllInChildren<MeshRenderer>(), static part => Assert.True(float.IsFinite(part.WorldBounds.Size.Length())));
    }

    [Fact]
    public void FollowsTheRouteThroughItsBendsAndLeansIntoThem()
    {
        LevelPath path = BuildBend();
        var ramp = new RampCreator
        {
            RampParams = { Length = 60f, CustomCurve = Curve.EaseInOut(), Height = 6f },
            TiltParams = { ShouldTiltRamp = true, DistanceToChangeAngle = 5f },
        };
        // The ramp starts 10 m along the route and 2 m up. With its length of 60 it covers the
        // metres 10 to 70 and ends in the bend, which begins at 40.
        _game.Scene.Add(new SceneObject("ramp") { Components = { ramp }, Transform = { LocalPosition = new Vector3(0f, 2f, 10f) } });
        ramp.CreateRamp();

        // Wheels find the deck on the route and a little beside it.
        float before = 2f;
        // Goes along in steps of 1 cm, just short of both ends, and compares each hit with the one
        // before, so that gaps and steps between pieces are found.
        for (float metres = 10.1f; metres < 69.5f; metres += 0.01f)
        {
            PathPosition place = path.GetPathPosition(metres / path.LevelDistance);
            foreach (float aside in (ReadOnlySpan<float>)[-0.2f, 0f, 0.2f])
            {
                Vector3 above = place.Position + Vector3.UnitY * 20f + Vector3.Cross(Vector3.UnitY, place.Forward) * aside;
                Assert.True(_game.World.Physics.RayCast(above, -Vector3.UnitY, 40f, out RayHit hit), $"The deck gapes after {metres} m.");
                // The deck that rays hit does not lean: at 45 degrees, 0.2 m aside would change
                // the height by 0.2 m, and only 0.01 is allowed. The lean is read from
                // GetTiltAngle below.
                Assert.Equal(before, hit.Point.Y, 0.01f);
                before = hit.Point.Y;
            }
        }

        // In turn: before the ramp, on its straight part, and twice in the bend. To the right the
        // angle is negative.
        float[] angles = [.. new[] { 5f, 30f, 60f, 69f }.Select(metres => MathF.Round(ramp.GetTiltAngle(metres / path.LevelDistance)))];
        Assert.Equal([0f, 0f, -45f, -45f], angles);
        Assert.Empty(_game.Errors);
    }

    /// <summary>A bend at 45 degrees asks for 36 km/h.</summary>
    [Theory]
    [InlineData(50f, true)]
    [InlineData(25f, false)]
    public void OnlyFastRidersPassATiltedBend(float speed, bool passes)
    {
        _game.AddBikes();
        LevelController run = _game.Add(new LevelController());
        LevelPath path = BuildBend();
        var ramp = new RampCreator
        {
            RampDataPrefab = _game.World.Assets.Load<Template>("templates/ramps.json"),
            RampParams = { Length = 87f },
            TiltParams = { ShouldTiltRamp = true },
        };
        _game.Add(ramp);
        ramp.CreateRamp();
        run.SpawnBike(new Vector3(0f, 0.8f, 3f), Quaternion.Identity, run.Object, Bike.Null);
        _game.RunSeconds(1.1f);

        BikeController bike = run.PlayerBike!;
        var hands = new BikeHands { Move = 1f };
        bike.Controls = hands;
        float lowest = float.MaxValue;
        // Ends at the latest after 1200 frames, so that a bike which gets stuck fails the test
        // instead of holding it up.
        for (int i = 0; i < 1200 && bike.IsAlive && bike.LevelProgress01 < 0.9f; i++)
        {
            _game.RunFrames();
            // Full throttle below the wanted speed and none above it. Velocity is in m/s, and 3.6
            // turns it into km/h: 10 m/s are the 36 that the bend asks for.
            hands.Move = bike.Velocity.Length() * 3.6f < speed ? 1f : 0f;
            lowest = MathF.Min(lowest, bike.Position.Y);
        }

        FailReason? reason = run.LatestDeathParameters?.FailReason;
        // The reason stays null while the rider lives, so one comparison covers both rows.
        Assert.Equal((passes, passes ? null : FailReason.TooSlowForTiltedRamp), (bike.IsAlive, reason));
        Assert.True(lowest > 0.3f, $"The bike sank to {lowest} m.");
        // Being alive is not enough, as the loop may also have run out of frames before the end of
        // the bend.
        if (passes) Assert.True(bike.LevelProgress01 >= 0.9f);
    }

    /// <summary>
    /// The mesh colliders exist only after a rider has fallen. A second call adds none, so there
    /// are three and not six, and the next bike to be spawned has them removed.
    /// </summary>
    [Fact]
    public void WhoFallsOffATiltedRampFallsOntoAllThatIsSeenOfIt()
    {
        LevelController level = _game.Add(new LevelController());
        RampCreator ramp = _game.Add(new RampCreator());
        ramp.CreateRamp();
        for (int i = 0; i < 2; i++) ramp.SetTiltRampDeathColliders();
        Assert.Equal(3, ramp.Object.GetAllInChildren<MeshCollider>().Count);

        _game.AddBikes();
        level.SpawnBike(Vector3.Zero, Quaternion.Identity, ramp.Object, Bike.Null);
        _game.RunFrames();
        Assert.Empty(ramp.Object.GetAllInChildren<MeshCollider>());
    }

    /// <summary>
    /// The ground's top is at y = -4, and the low ramp gets legs of 5.5. Where nothing lies
    /// beneath, 101 is written instead.
    /// </summary>
    [Fact]
    public void BakingMeasuresTheLegsAndWritesNothingElse()
    {
        using var content = new TemporaryFolder();
        const string level = """
            {
              "objects": [
                { "name": "ground", "position": [0, -5, 0], "BoxCollider": { "size": [100, 2, 200] } },
                { "name": "low", "RampCreator": { "rampParams": { "length": 8 } }, "tag": "x" },
                { "name": "over nothing", "position": [500, 0, 0], "RampCreator": { "supportBeamParams": { "beamWidth": 0.2 } } }
              ]
            }
            """;
        string file = content.Write("levels/7.json", level);
        // Both ramps are counted as changed, the one over nothing too.
        Assert.Equal(2, LevelBaker.Bake(new AssetStore(content.Path, ContentTypes.OfProgram), "7"));
        // Made from the input by replacing text, so that spacing, order of keys and the tag behind
        // the component must survive. A missing block is added after the last one; in an existing
        // block the length goes first.
        string expected = level
            .Replace("{ \"length\": 8 }", "{ \"length\": 8 }, \"supportBeamParams\": { \"verticalBeamLenght\": 5.5 }", StringComparison.Ordinal)
            .Replace("{ \"beamWidth\": 0.2 }", "{ \"verticalBeamLenght\": 101, \"beamWidth\": 0.2 }", StringComparison.Ordinal);
        Assert.Equal(expected, File.ReadAllText(file));
    }

    /// <summary>What the ramp made, behind what it found there.</summary>
    private static string DescribeParts(RampCreator ramp) => string.Join(' ', ramp.Object.Children.Skip(1).Select(static part => part.Name).Order());

    /// <summary>40 m straight on, and a bend to the right.</summary>
    private LevelPath BuildBend()
    {
        var pieces = new PiecePath
        {
            UseAsPlayerPath = true,
            PathPieces = [new PathPiece { Length = 40f }, new PathPiece { Type = PathPiece.PieceType.Circle, Radius = 15f, Angle = 180f }],
        };
        LevelPath path = _game.Add(new LevelPath());
        _game.Scene.Add(new SceneObject("level") { Components = { new LevelMetaData(), pieces } });
        // Called by hand once the pieces are in the scene, so that the route can be used on return
        // without running a frame.
        path.InitializePath();
        return path;
    }
}
