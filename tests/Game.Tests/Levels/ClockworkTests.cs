/*
 * Builds a level around the sections under test, steps it with a bike and checks the timing of
 * what moves in it. Open puts a short run and a checkpoint before the sections and a long run
 * after them, and hands back a RiddenLevel whose Hands steer the bike. The tests advance it with
 * Step and compare places, so they count in steps and not in real time. The first test asks that
 * each return to the checkpoint finds the clockwork the same; the others measure hammers, whistle,
 * escort and hunter against the bike.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Scenes;
using Korvalo.Forge.Levels;
using Korvalo.Forge.Levels.Sections;
using Korvalo.Forge.Rides;
using Korvalo.Game.Bikes;
using Korvalo.Game.Levels;
using Stream = Korvalo.Forge.Levels.Sections.Stream;
using Wheel = Korvalo.Forge.Levels.Sections.Wheel;

namespace Korvalo.Game.Tests.Levels;

/// <summary>What moves in time on the way of a level.</summary>
public sealed class ClockworkTests
{
    private const string Whistle = "templates/props/steam_whistle.json";

    private readonly AssetStore _assets = new();

    public static TheoryData<Section> Sections => new()
    {
        new Hammers { Count = 3, Whistle = Whistle }, new Treat { Ahead = 8f }, new Pendulum { Count = 2 }, new Blink(), new Drawbridge(), new Crossing { Tracks = 2 },
        new Cogs(), new Wheel(), new Chaser(), new Chaser { Near = 6f, Rolls = false }, new Escort { Ahead = 8f }, new Pontoons(), new Dominoes(), new FallingTower { Length = 12f }, new Stream(), new Rollers(),
        new Train { Way = 8f },
    };

    [Theory]
    [MemberData(nameof(Sections), DisableDiscoveryEnumeration = true)]
    public void EachAttemptFindsItTheSame(Section section)
    {
        const int attempts = 20, steps = 150;
        using RiddenLevel level = Open(section);
        level.ComeBackAt(level.World.Scenes.Get<CheckPoint>()!);
        Vector3 end = default;
        LevelSnapshot first = Attempt();
        // Kept apart, because the later attempts write to the same end.
        Vector3 firstEnd = end;
        for (int i = 1; i < attempts; i++)
        {
            // The last attempt ended at another moment of the beat than the one before it.
            level.Hands.Move = -1f;
            for (int step = 0; step < i * 7; step++) level.Step();
            Assert.Null(first.FindDifference(Attempt()));

            // Trains are no part of the level's own tree, but take the bike along.
            Assert.Equal(0f, Vector3.Distance(firstEnd, end), 0.3f);
        }

        LevelSnapshot Attempt()
        {
            level.ComeBack();
            level.Hands.Move = 1f;
            for (int step = 0; step < steps; step++)
            {
                level.Step();
                // Only a living bike counts, so this is where it last was alive and not where the
                // wreck came to lie.
                if (level.Bike.IsAlive) end = level.BikePlace;
            }

            return new LevelSnapshot(level);
        }
    }

    [Fact]
    public void WhoStandsBelowAHammerIsHitAndWhoWaitsBetweenTwoIsNot()
    {
        const float between = 2.8f;
        Assert.False(Survives(0f));
        Assert.True(Survives(between));

        bool Survives(float ahead)
        {
            using RiddenLevel level = Open(new Hammers { Count = 2 });
            // The first hammer's place is read from the level, so that 0 is right below it and 2.8
            // m on is the gap before the second.
            float hammer = level.Run.MetaData!.Object.Children.First(static thing => thing.Name == "Hammer").Transform.Position.Z;
            level.PutBike(new Vector3(0f, 0.8f, hammer + ahead));
            float fastest = 0f;
            for (int step = 0; step < 600; step++)
            {
                level.Step();
                fastest = MathF.Max(fastest, level.Bike.Velocity.Length());
            }

            Assert.True(fastest < 12f, $"It throws bikes away at {fastest} m/s.");
            return level.Bike.IsAlive;
        }
    }

    [Theory]
    [InlineData(2.2f)]
    [InlineData(3.4f)]
    public void TheWhistleBlowsBeforeEachBlow(float beat)
    {
        using RiddenLevel level = Open(new Hammers { Beat = beat, Whistle = Whistle });
        SceneObject ground = level.Run.MetaData!.Object;
        Transform hammer = ground.FindBelow("Hammer")!.Transform, steam = ground.FindBelow("Whistle")!.FindBelow("steam")!.Transform;
        // Minus infinity makes the wait infinite if a blow comes before the whistle has blown at
        // all, and the range check then fails.
        level.PutBike(new Vector3(0f, 0.8f, 1f));
        (float blown, bool isDown) = (float.NegativeInfinity, false);
        List<float> waits = [];
        for (float time = 0f; time < 4f * beat; time += Clock.StepTime)
        {
            bool wasDown = isDown, wasSilent = steam.LocalScale.Y < 0.5f;
            level.Step();
            isDown = hammer.Position.Y < 0.1f;
            if (wasSilent && steam.LocalScale.Y >= 0.5f) blown = time;
            // Counted once for each blow, on the way down, as a share of the beat: with a beat of
            // 2.2 s the allowed 0.05 to 0.3 are 0.11 to 0.66 s.
            if (isDown && !wasDown) waits.Add((time - blown) / beat);
        }

        Assert.InRange(waits.Count, 3, 4);
        Assert.All(waits, static wait => Assert.InRange(wait, 0.05f, 0.3f));
    }

    [Fact]
    public void EscortsRunBesideTheBikeAndWaitWhereItDoes()
    {
        using RiddenLevel level = Open(new Escort { Ahead = 4f, Length = 90f });
        SceneObject friend = level.Run.MetaData!.Object.Children.First(static thing => thing.Name == "Escort");
        var lead = new List<float>();
        level.Hands.Move = 1f;
        while (level.BikePlace.Z < 60f)
        {
            level.Step();
            // The first 35 m are left out, as the distance need not have settled there yet.
            if (level.BikePlace.Z > 35f) lead.Add(friend.Transform.Position.Z - level.BikePlace.Z);
        }

        Assert.InRange(lead.Min(), -3f, 5f);
        Assert.InRange(lead.Max(), -3f, 5f);
        for (int step = 0; step < 150; step++)
        {
            // Brakes while the bike rolls forward and then lets go, since holding -1 could drive
            // it backwards.
            level.Hands.Move = level.Bike.Velocity.Z > 0.2f ? -1f : 0f;
            level.Step();
        }

        Assert.InRange(friend.Transform.Position.Z - level.BikePlace.Z, -1f, 8f);
    }

    [Fact]
    public void WhoComesBackFarOnHisWayFindsHisEscortThere()
    {
        using RiddenLevel level = Open(new Escort { Ahead = 4f, Length = 120f, Growth = 30f }, new Run { Length = 60f }, new Checkpoint(), new Run { Length = 80f });
        SceneObject friend = level.Run.MetaData!.Object.Children.First(static thing => thing.Name == "Escort");
        // Open has put a checkpoint near the start as well, so the one wanted is found as the
        // farthest.
        level.ComeBackAt(level.World.Scenes.GetAll<CheckPoint>().MaxBy(static checkpoint => checkpoint.Transform.Position.Z)!);
        level.Hands.Move = 1f;
        for (int step = 0; step < 100; step++) level.Step();
        Assert.InRange(friend.Transform.Position.Z - level.BikePlace.Z, -3f, 5f);
        // Size is checked too: it must be full at once, though the bike did not ride the way up to
        // here.
        Assert.Equal(1f, friend.Children[0].Transform.LocalScale.X, 0.01f);
    }

    [Fact]
    public void AHunterStaysBehindTheFastAndCatchesTheSlow()
    {
        const float near = 6f;
        using RiddenLevel level = Open(new Chaser { Way = 110f, Speed = 30f, Near = near }, new Run { Length = 140f });
        Transform hunter = level.Run.MetaData!.Object.FindBelow("Chaser")!.Transform;
        level.PutBike(new Vector3(0f, 0.8f, 1f));
        level.Hands.Move = 1f;
        while (level.BikePlace.Z < 80f) level.Step();
        Assert.True(level.Bike.IsAlive);
        Assert.InRange(level.BikePlace.Z - hunter.Position.Z, near - 2f, near + 2f);

        level.Hands.Move = -1f;
        // The bike now slows and heads back towards the hunter. The loop ends early when it is
        // caught, and 400 steps are the most it gets.
        for (int step = 0; step < 400 && level.Bike.IsAlive; step++) level.Step();
        Assert.False(level.Bike.IsAlive);
    }

    private RiddenLevel Open(params Section[] sections)
    {
        // The checkpoint gives the tests a place to come back to, and the 100 m at the end are
        // road to ride on after the sections.
        var design = new LevelDesign { Sections = [new Run { Length = 3f }, new Checkpoint(), .. sections, new Run { Length = 100f }] };
        return new RiddenLevel(_assets, LevelMaker.Build(design, _assets), BikeStatValues.Stock);
    }
}
