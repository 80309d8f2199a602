/*
 * Rides and steps through built levels whose sections throw, blow, break or slip, and checks their
 * effect on the bike and on loose things. The longest test returns to a checkpoint again and again
 * and compares the state of the watched objects with a first record. The others measure how high a
 * bike is thrown, what falls without being touched and which way wind pushes along a bend. The
 * helpers at the end find objects by name and reduce them to rounded values that can be compared
 * exactly.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Forge.Levels;
using Korvalo.Forge.Levels.Sections;
using Korvalo.Forge.Rides;
using Korvalo.Forge.Sheets;
using Korvalo.Game.Bikes;
using Korvalo.Game.Levels;
using Korvalo.Game.Levels.Zones;

namespace Korvalo.Game.Tests.Levels;

/// <summary>What bursts, throws, blows and slips, as the level maker builds it.</summary>
public sealed class MischiefTests
{
    /// <summary>
    /// Names of objects in the built level. The checkpoint test fails if one of them is never seen
    /// disturbed, so a renamed object has to be renamed here too.
    /// </summary>
    private static readonly string[] Restless = ["thing", "burst", "Bather", "jet", "cloth", "On his belly", "Keg", "Who flies"];

    private readonly AssetStore _assets = new();

    [Fact]
    public void WhoeverComesBackInTheMiddleOfEverythingFindsAllAsItWas()
    {
        var design = new LevelDesign
        {
            Sections =
            [
                new Run { Length = 6f }, new Checkpoint(), new Run { Length = 12f }, new Smash { Count = 1, Speed = 25f }, new Soft(), new Awnings { Count = 2 }, new Conveyor(),
                new Wind { Kind = WindKind.Gusts }, new Slick(), new Launch { Up = 3f }, new Run(), new Kegs(), new SlowTime { Length = 20f }, new Run { Length = 40f },
            ],
        };
        using var level = new RiddenLevel(_assets, LevelMaker.Build(design, _assets), BikeStatValues.Stock);
        CheckPoint checkpoint = level.World.Scenes.Get<CheckPoint>()!;
        List<SceneObject> things = FindRestless(level.Run.MetaData!.Object);
        // The first record is taken after a return as well, so it and the later ones are made
        // after the same 25 steps.
        ComeBack();
        (bool, Vector3, Vector3, Vector3)[] first = Describe();
        var disturbed = new HashSet<string>();
        // Must come after the first record, which Watch compares with at each step.
        level.Stepped += Watch;
        float keg = things.Find(static thing => thing.Name == "Keg")!.Transform.Position.Z;
        var rider = new LevelRider(level, RiderKind.Good.CreateNotes());
        // The fixed seed makes the rides end at the same chosen places in each run of the test.
        var chance = new RandomSource(5);
        for (int attempt = 0; attempt < 20; attempt++)
        {
            // Every fourth one tries the powder.
            if (attempt % 4 == 0) level.PutBike(new Vector3(0f, things.Find(static thing => thing.Name == "Keg")!.Transform.Position.Y + 2f, keg));
            // Attempts 0 to 3 aim for the goal. Later ones stop at a random place from 30 m on, so
            // that the return also comes in the middle of things.
            rider.Ride(attempt < 4 ? level.GoalZ : chance.Between(30f, level.GoalZ));
            rider.Learn();
            ComeBack();
            Assert.Equal(first, Describe());
            // A ride can end inside the slow stretch, and the clock has to run at full pace again
            // afterwards.
            Assert.Equal(1f, level.World.Clock.Scale);
        }

        // Finding things unchanged proves something only if they had changed before. Whatever was
        // never disturbed is listed here.
        Assert.Empty(Restless.Except(disturbed));

        void ComeBack()
        {
            (level.Hands.Move, level.Hands.Lean) = (0f, 0f);
            level.ComeBackAt(checkpoint);
            // Gives everything 25 steps to settle before it is compared.
            for (int i = 0; i < 25; i++) level.Step();
        }

        void Watch()
        {
            for (int i = 0; i < things.Count; i++)
            {
                if (DescribeThing(things[i]) != first[i]) disturbed.Add(things[i].Name);
            }
        }

        (bool, Vector3, Vector3, Vector3)[] Describe() => [.. things.Select(DescribeThing)];
    }

    [Fact]
    public void WhoeverLandsOnTwoAwningsAtOnceIsThrownNoHigherThanFromOne()
    {
        const float lift = 2f;
        var design = new LevelDesign { Sections = [new Run { Length = 16f }, new Awnings { Count = 8, Lift = lift }, new Run()] };
        LevelRide ride = RiderKind.Good.Ride(stats => new RiddenLevel(_assets, LevelMaker.Build(design, _assets), stats));
        Assert.True(ride.IsFinished, $"{ride}");
        // With a lift of 2 m, the highest point has to be between 2 and 4 m.
        Assert.InRange(ride.Frames.Max(static frame => frame.Position.Y), lift, 2f * lift);
    }

    [Theory]
    [InlineData(4f)]
    [InlineData(36f)]
    public void TheSlowAndTheFastAreThrownEquallyHigh(float speed)
    {
        const float up = 8f, run = 6f;
        var design = new LevelDesign { Sections = [new Run { Length = run }, new Launch { Up = up }, new Run()] };
        using var level = new RiddenLevel(_assets, LevelMaker.Build(design, _assets), BikeStatValues.Stock);
        // Puts the bike at the end of the run, where the launch begins, so the speed set next is
        // the one it is thrown with.
        level.PutBike(new Vector3(0f, 0.8f, run));
        level.Bike.Body.Velocity = new Vector3(0f, 0f, speed);
        level.Hands.Move = 1f;
        float highest = 0f;
        for (int i = 0; i < 300; i++)
        {
            level.Step();
            highest = MathF.Max(highest, level.BikePlace.Y);
        }

        Assert.True(level.Bike.IsAlive);
        // This is height above zero, not the rise alone: for 8 m up, the top has to lie between
        // 9.5 and 11 m at either speed.
        Assert.InRange(highest, up + 1.5f, up + 3f);
    }

    [Fact]
    public void WhatFallsOverByItselfIsNoticed()
    {
        // The two differ in size alone. The expected list has one entry, so it also shows that the
        // first one stays up.
        var design = new LevelDesign { Sections = [new Run { Length = 20f }, new Smash { Count = 1 }, new Run { Length = 20f }, new Smash { Count = 1, Size = new Vector2(3f, 3f) }, new Run()] };
        using var level = new RiddenLevel(_assets, LevelMaker.Build(design, _assets), BikeStatValues.Stock);
        SceneObject tooWide = level.Run.MetaData!.Object.Children.Last(static thing => thing.Name == "Smash");
        Assert.Equal([MathF.Round(tooWide.Transform.Position.Z)], LooseThings.FindFalling(level));
    }

    [Fact]
    public void WindBlowsAlongAWayThatTurns()
    {
        // The wind lies over the sections after it: 6 m of run and 28 · π / 2 ≈ 44 m of bend make
        // 50, so its 60 m reach past the bend. There the way leads towards -X, and a negative push
        // blows against it, towards +X.
        var design = new LevelDesign { Sections = [new Wind { Length = 60f, Push = -6f }, new Run { Length = 6f }, new Bend { Angle = -90f, Radius = 28f }, new Run { Length = 20f }] };
        SceneObject level = LevelMaker.Build(design, _assets);
        List<AddForceZone> wind = level.GetAllInChildren<AddForceZone>(includeInactive: true);
        Assert.All(wind, static zone => Assert.Equal(0f, Vector3.Distance(-zone.Transform.Forward, zone.ForceDirection), 0.001f));
        Assert.Contains(wind, static zone => zone.ForceDirection.X > 0.9f);
    }

    /// <summary>To the centimetre.</summary>
    private static (bool IsActive, Vector3 Position, Vector3 Up, Vector3 Scale) DescribeThing(SceneObject thing) =>
        (thing.IsActive, Round(thing.Transform.Position), Round(thing.Transform.Up), Round(thing.Transform.LocalScale));

    /// <summary>
    /// Exact equality of the records depends on this, as tiny differences left by the physics would
    /// otherwise count as changes.
    /// </summary>
    private static Vector3 Round(Vector3 place) => new(MathF.Round(place.X, 2), MathF.Round(place.Y, 2), MathF.Round(place.Z, 2));

    /// <summary>
    /// Children come before their parent. The list is made once and keeps its order, so records can
    /// be compared index by index.
    /// </summary>
    private static List<SceneObject> FindRestless(SceneObject root)
    {
        List<SceneObject> found = [.. root.Children.SelectMany(FindRestless)];
        if (Restless.Contains(root.Name)) found.Add(root);
        return found;
    }
}
