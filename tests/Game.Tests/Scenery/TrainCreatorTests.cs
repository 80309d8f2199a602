/*
 * Checks how a train and its track are built from numbers, how the train then moves, and how the
 * track is written into level files. Build puts a TrainCreator with the wanted settings into a
 * scene; most tests then read positions, bounds, sounds or log entries and compare them with
 * values worked out by hand. Tests about runs add a LevelController first and steer the train
 * through StartTheGame, SetReplayCheckpoint and ResetData. Vehicles are found below the child
 * "Train" and the track below "CreatedStuff".
 */
using System.Numerics;
using Korvalo.Engine.Audio;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Forge.Levels;
using Korvalo.Game.Levels;
using Korvalo.Game.Scenery.Trains;
using Korvalo.Game.Shell.LevelBuilding;
using Korvalo.Game.Shell.Sound;
using static Korvalo.Game.Scenery.Trains.TrainCreator;

namespace Korvalo.Game.Tests.Scenery;

public sealed class TrainCreatorTests : IDisposable
{
    private readonly TestGame _game = new();

    public void Dispose() => _game.Dispose();

    /// <summary>30 m ahead, a quarter of a circle to the right or left, and 20 m on.</summary>
    [Theory]
    [InlineData(90f, 40f)]
    [InlineData(-90f, -40f)]
    public void TracksFollowTheirPiecesAndGoOnBehindTheEnd(float angle, float endX)
    {
        // 30 m, 31.416 m for a quarter of a circle with a radius of 20 m, and 20 m make 81.416 m.
        // The piece without settings has to add nothing, or the fractions below would miss.
        TrainCreator train = Build(train => train.Path.TrackPieces = [Straight(30f), new TrackPiece(), Arc(20f, angle), Straight(20f)]);
        AssertClose(new Vector3(0f, 2f, 30f), train.GetPathPosition(30f / 81.416f));
        AssertClose(new Vector3(endX, 2f, 50f), train.GetPathPosition(1f));
        // Behind the end the track goes on straight: half its length is 40.708 m, which on top of
        // 40 m gives 80.708 m, or 2.0177 times endX. Before the start nothing is added, and -0.5
        // gives the start itself.
        AssertClose(new Vector3(endX * 2.0177f, 2f, 50f), train.GetPathPosition(1.5f));
        AssertClose(new Vector3(0f, 2f, 0f), train.GetPathPosition(-0.5f));

        train.Train.IsLooping = true;
        AssertClose(train.GetPathPosition(0.5f), train.GetPathPosition(1.5f));
        AssertClose(new Vector3(endX, 2f, 50f), train.GetPathPosition(1.5f, dontLoop: true));
    }

    /// <summary>Where each part lies of a straight track that is 45 m long and 2 m up, with 1.5 m between its rails.</summary>
    [Theory]
    [InlineData("LeftTrack", -1.15f, 2f, -0.75f, 2.4f)]
    [InlineData("RightTrack", 0.75f, 2f, 1.15f, 2.4f)]
    [InlineData("TrackBeams", -1.65f, 1.5f, 1.65f, 2f)]
    [InlineData("Ditch", -7.25f, -2.7f, 7.25f, 1.5f)]
    [InlineData("Concrete", -10f, -2.05f, 10f, 3.95f)]
    [InlineData("ConcreteStands", -1.49f, -18f, 1.49f, -0.05f)]
    [InlineData("RollerCoaster", -0.25f, 0.75f, 0.25f, 1.25f)]
    [InlineData("RollerCoasterStand", -29.36f, -49f, 29.36f, 1f)]
    public void AllPartsLieWhereTheNumbersSay(string part, float left, float bottom, float right, float top)
    {
        TrainCreator train = Build(static train =>
        {
            train.OverrideDefaultTrackValues = true;
            train.Path.TrackPieces = [Straight(45f)];
            train.ConcreteStand.CreateConcreteStand = train.RollerCoaster.CreateRollerCoaster = true;
        });
        // A part is made of several renderers with the same name. Aggregate throws on an empty
        // list, so a part that wasn't built at all fails here too.
        Bounds[] stretches = [.. train.Object.GetAllInChildren<MeshRenderer>().Where(each => each.Object.Name == part).Select(static each => each.WorldBounds)];
        Bounds whole = stretches.Aggregate(static (a, b) => a.Include(b));
        Assert.Equal((left, bottom, right, top), (Round(whole.Min.X), Round(whole.Min.Y), Round(whole.Max.X), Round(whole.Max.Y)));

        // What runs along the track has no gaps.
        if (part is "TrackBeams" or "ConcreteStands" or "RollerCoasterStand") return;
        Assert.Equal((3, 0f, 45f), (stretches.Length, Round(whole.Min.Z), Round(whole.Max.Z)));
        for (int i = 1; i < 3; i++) Assert.Equal(stretches[i - 1].Max.Z, stretches[i].Min.Z, 0.001f);

        static float Round(float value) => MathF.Round(value, 2);
    }

    [Fact]
    public void TrainsSetOffWithTheRunAndReturnWithTheRider()
    {
        LevelController run = _game.Add(new LevelController());
        TrainCreator train = Build(static train =>
        {
            train.Path.TrackPieces = [Straight(300f)];
            // 0.2 of 300 m is 60 m, 72 km/h are 20 m/s, and braking begins 50 m before the end, at
            // 250 m.
            train.Train = new TrainParameters { StartSpot01 = 0.2f, MaxSpeedKMH = 72f, StopTheTrain = true, BrakingDistance = 50f };
        });
        SceneObject[] cars = [.. train.Object.FindChild("Train")!.Children];
        Assert.Equal([60f, 51.28f, 41.56f], cars.Select(static car => MathF.Round(car.Transform.Position.Z, 2)));
        _game.RunSeconds(1f);
        Assert.Equal(60f, cars[0].Transform.Position.Z, 0.01f);

        run.StartTheGame();
        _game.RunSeconds(6f);
        // Reaching 20 m/s at 5 m/s² takes 4 s and 40 m; the other 2 s at full speed bring 40 m
        // more.
        Assert.Equal(60f + 40f + 40f, cars[0].Transform.Position.Z, 0.8f);
        Assert.Equal(20f, cars[2].Get<RigidBody>()!.Velocity.Z, 0.01f);
        Assert.Equal(8.72f, cars[0].Transform.Position.Z - cars[1].Transform.Position.Z, 0.01f);

        // 20 m/s are gone after 20 m.
        _game.RunSeconds(10f);
        // From 140 m it takes 5.5 s to the braking point at 250 m and 2 s more to lose 20 m/s at
        // 10 m/s², so 10 s are enough to come to rest.
        Assert.Equal(270f, cars[0].Transform.Position.Z, 1f);
        Assert.Equal(Vector3.Zero, cars[0].Get<RigidBody>()!.Velocity);

        // No checkpoint was reached, so all is as it was at first.
        run.SetReplayCheckpoint();
        Assert.Equal(60f, cars[0].Transform.Position.Z, 0.01f);
        _game.RunSeconds(6f);
        // StartTheGame isn't called again: going back has to set the train off by itself, with the
        // same way in the same time.
        Assert.Equal(140f, cars[0].Transform.Position.Z, 0.8f);

        // The next run has the same track and a new train.
        SceneObject rail = train.Object.FindChild("CreatedStuff")!.Children[0];
        run.ResetData();
        // No frame runs after the reset, so the old vehicles have to be gone, and the new ones in
        // place, when ResetData returns.
        Assert.Equal((true, false), (cars[0].IsDestroyed, rail.IsDestroyed));
        Assert.Equal([60f, 51.28f, 41.56f], train.Object.FindChild("Train")!.Children.Select(static car => MathF.Round(car.Transform.Position.Z, 2)));
        Assert.Empty(_game.Errors);
    }

    [Fact]
    public void TrainsThatWaitForABikeHeedNothingElse()
    {
        _game.AddBikes();
        LevelController run = _game.Add(new LevelController());
        TrainCreator train = Build(static train => train.Train = new TrainParameters { VaunuCount = 1, StartSpot01 = 0.5f, StartTrainMethod = StartMethod.Trigger });
        Transform locomotive = train.Object.FindChild("Train")!.Children[0].Transform;
        train.ReceiveTrigger(_game.Add(new BoxCollider { Size = Vector3.One }));
        _game.RunSeconds(1f);
        Assert.Equal(50f, locomotive.Position.Z, 0.01f);

        run.SpawnBike(new Vector3(50f, 0f, 0f), Quaternion.Identity, run.Object, Bike.Null);
        _game.RunFrames(3);
        // Unlike the plain box before, the collider of the player's bike starts the train. At 5
        // m/s² one second brings it 2.5 m on.
        train.ReceiveTrigger(run.PlayerBike!.Object.GetInChildren<Collider>());
        _game.RunSeconds(1f);
        Assert.True(locomotive.Position.Z > 52f);

        // The next run has to wake it again, also where this one has switched it off.
        train.Object.IsActiveItself = false;
        run.ResetData();
        // The reset came while the object was off. Once on again, there has to be a new train that
        // waits at 50 m for its trigger, so the vehicle is looked up afresh below.
        train.Object.IsActiveItself = true;
        _game.RunSeconds(1f);
        Assert.Equal(50f, train.Object.FindChild("Train")!.Children[0].Transform.Position.Z, 0.01f);
    }

    /// <summary>10 m of the track lie behind its front: the last wagon comes out of the start when there is room.</summary>
    [Fact]
    public void VehiclesWithoutRoomAreNotSeen()
    {
        TrainCreator train = Build(static train => train.Train = new TrainParameters { StartSpot01 = 0.1f, StartTrainMethod = StartMethod.Immediately, MaxSpeedKMH = 36f, AccelerationMS2 = 100f });
        SceneObject[] cars = [.. train.Object.FindChild("Train")!.Children];
        _game.RunSeconds(0.5f);
        // The vehicles begin at 10 m, 1.28 m and -8.44 m. At 10 m/s, reached after 0.1 s, they
        // cover 4.5 m in half a second, which leaves the last one at -3.94 m. After 1.5 s it is at
        // 6.06 m.
        Assert.Equal([true, true, false], cars.Select(static car => car.IsActive));
        _game.RunSeconds(1f);
        Assert.All(cars, static car => Assert.True(car.IsActive));
    }

    /// <summary>Who begins anew every few seconds would hear nothing else.</summary>
    [Fact]
    public void TrainsWhistleInTheFirstRunAlone()
    {
        _game.Add(new SoundController());
        LevelController run = _game.Add(new LevelController());
        TrainCreator train = Build(static _ => { });
        _game.RunFrames();
        Assert.Equal(2, CountSounds());
        run.ResetData();
        Assert.Equal(1, CountSounds());

        int CountSounds() => train.Object.GetAllInChildren<SoundSource>(includeInactive: true).Count;
    }

    [Fact]
    public void LoopingTrainsStayInLineWhereTheTrackBeginsAnew()
    {
        TrainCreator train = Build(static train =>
        {
            train.Path.TrackPieces = [Arc(30f, 360f)];
            train.Train = new TrainParameters { VaunuCount = 4, StartSpot01 = 0.5f, StartTrainMethod = StartMethod.Immediately, IsLooping = true, AccelerationMS2 = 100f };
        });
        SceneObject[] cars = [.. train.Object.FindChild("Train")!.Children];
        for (int i = 0; i < 1500; i++)
        {
            _game.RunFrames();
            for (int j = 1; j < cars.Length; j++)
            {
                Vector3 way = cars[j - 1].Transform.Position - cars[j].Transform.Position;
                // The gaps seen above, 8.72 m and 9.72 m along the track, are slightly shorter in
                // a straight line: 9.68 m for the longer one on a radius of 30 m. A vehicle that
                // is hidden or put in the wrong place as it crosses the seam breaks these limits.
                Assert.True(cars[j - 1].IsActive && way.Length() is > 8f and < 10f && Vectors.AngleBetween(way, cars[j].Transform.Forward) < 25f, $"Vehicle {j} leaves the train after {i} frames.");
            }
        }
    }

    /// <summary>
    /// Each entry has a name for the failure message and an action that spoils the settings before
    /// the track is built. An arc of 1e9 degrees with a radius of 100 m, for example, would be
    /// about 1.7 million km long.
    /// </summary>
    public static TheoryData<string, Action<TrainCreator>> HarmfulNumbers => new()
    {
        { "no numbers", static train => train.Path.TrackPieces = [Straight(50f), Straight(float.NaN), Arc(float.NaN, 90f)] },
        { "endless", static train => train.Path.TrackPieces = [Arc(100f, 1e9f), Straight(float.PositiveInfinity)] },
        { "no balls", static train => train.Path.BallFrequency = float.NaN },
        { "a ditch of crumbs", static train => (train.Ditch.TrianglesPerMeter, train.Ditch.UvScale) = (1e6f, 0f) },
        { "a million faces", static train => (train.ConcreteStand.CreateConcreteStand, train.ConcreteStand.StandFaces, train.ConcreteStand.StandDivision) = (true, 1_000_000, 0f) },
        { "a million vehicles", static train => train.Train.VaunuCount = 1_000_000 },
        { "less than no vehicles", static train => train.Train.VaunuCount = -1 },
    };

    /// <summary>One entry in the log says what is wrong, and the track is there all the same, soon.</summary>
    [Theory]
    [MemberData(nameof(HarmfulNumbers))]
    public void HarmfulNumbersAreMendedAndNamed(string name, Action<TrainCreator> spoil)
    {
        TrainCreator train = Build(spoil);
        _game.RunFrames(3);
        // Several bad values in one train still have to make a single entry, and later frames must
        // not repeat it.
        Assert.Contains("numbers", Assert.Single(_game.Errors));
        List<MeshRenderer> parts = train.Object.FindChild("CreatedStuff")!.GetAllInChildren<MeshRenderer>();
        Assert.NotEmpty(parts);
        Assert.All(parts, static part => Assert.True(float.IsFinite(part.WorldBounds.Size.Length())));
        int corners = parts.Sum(static part => part.Mesh!.Vertices.Count);
        Assert.True(corners < 1_000_000, $"A track with {name} has {corners} corners.");
    }

    /// <summary>Levels don't wait for what can't be built, and nothing is left behind of what was.</summary>
    [Fact]
    public void ReportsItselfCreatedWhateverIsMissing()
    {
        TrainCreator train = Build(static train => train.Path.TrackPieces = [Straight(0.1f)]);
        Mesh[] meshes = [.. train.Object.FindChild("CreatedStuff")!.GetAllInChildren<MeshRenderer>().Select(static part => part.Mesh!)];
        Assert.NotEmpty(meshes);

        // The pieces are taken away while the component is off, so it is switching it on that
        // builds anew. It has to clear the old meshes although there are no new ones.
        train.IsEnabled = false;
        train.Path.TrackPieces = [];
        train.IsEnabled = true;
        Assert.All(meshes, static mesh => Assert.True(mesh.IsDestroyed));
        Assert.Empty(train.Object.GetAllInChildren<MeshRenderer>());
        train.TrainDataPrefab = null;
        train.Path.TrackPieces = [Straight(20f)];
        train.Create();
        _game.RunFrames(3);
        Assert.True(train.IsCreated);
        Assert.Single(_game.Errors);

        // While the queue collects, a new train stays unfinished. StopCollecting has to finish it
        // before it returns, as no frame runs before the last check.
        MeshBuildQueue.BeginCollecting();
        TrainCreator waiting = Build(static _ => { });
        Assert.False(waiting.IsCreated);
        MeshBuildQueue.StopCollecting();
        Assert.Equal((true, 3), (waiting.IsCreated, waiting.Object.FindChild("Train")!.Children.Count));
    }

    [Fact]
    public void BakingLaysTheTrackOnTheGround()
    {
        using var content = new TemporaryFolder();
        string file = content.Write("levels/7.json", """
            {
              "objects": [
                { "name": "ground", "position": [0, -5, 0], "BoxCollider": { "size": [100, 2, 200] }, "tag": "x" },
                { "name": "train", "note": "Kept.", "TrainCreator": { "path": { "ballFrequency": 0.1, "trackPieces": [{ "length": 30 }] } } }
              ]
            }
            """);
        // The ground is 2 m high around y = -5, so its top is at -4 and the balls lie 0.2 m above
        // it. 30 m times 0.1 make three balls, 15 m apart. Tag and note have to stay in the file.
        Assert.Equal(1, LevelBaker.Bake(new AssetStore(content.Path, ContentTypes.OfProgram), "7"));
        string written = File.ReadAllText(file);
        Assert.Contains("\"tag\": \"x\"", written);
        Assert.Contains("Kept.", written);
        foreach (string place in (string[])["[0, -3.8, 0]", "[0, -3.8, 15]", "[0, -3.8, 30]"]) Assert.Contains(place, written);

        // What somebody has raised stays up.
        File.WriteAllText(file, written.Replace("[0, -3.8, 15]", "[0, 9, 12]", StringComparison.Ordinal));
        // The ball now lies 9 m up and 12 m along. Baking again moves it back to 15 m but keeps
        // its height, and comparing the whole text shows that nothing else changes.
        LevelBaker.Bake(new AssetStore(content.Path, ContentTypes.OfProgram), "7");
        Assert.Equal(written.Replace("-3.8, 15", "9, 15", StringComparison.Ordinal), File.ReadAllText(file));
    }

    private static TrackPiece Straight(float length) => new() { Length = length };

    private static TrackPiece Arc(float radius, float angle) => new() { Type = TrackPiece.PieceType.Circle, Radius = radius, Angle = angle };

    private static void AssertClose(Vector3 expected, Vector3 found) =>
        Assert.True(Vector3.Distance(expected, found) < 0.05f, $"{found} is not {expected}.");

    /// <summary>A level track, 100 m long if nothing else is said.</summary>
    private TrainCreator Build(Action<TrainCreator> set)
    {
        var train = new TrainCreator { TrainDataPrefab = _game.World.Assets.Load<Template>("templates/trains.json"), Path = { TrackPieces = [Straight(100f)] } };
        set(train);
        var balls = new SceneObject("Balls") { Children = { new SceneObject(), new SceneObject { Transform = { LocalPosition = Vector3.UnitZ * 100f } } } };
        // Adding the object is what builds track and train, so the settings have to be complete
        // before it, and most tests read the result without running a frame. The height of 2 m is
        // the 2 in the expected positions.
        _game.Scene.Add(new SceneObject("train") { Components = { train }, Children = { balls }, Transform = { LocalPosition = new Vector3(0f, 2f, 0f) } });
        return train;
    }
}
