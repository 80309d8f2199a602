/*
 * Checks moving platforms: their timetable, their turning back, and how they carry, push off and
 * let go of a bike. The constructor sets up a controller, a path and a level with start and goal,
 * and the tests then add platforms to that level through the helpers. Time passes only when a test
 * runs the game for seconds or frames, so each expected place follows from speed and time run.
 * Tests with a bike add the platform first, then wait for the bike and set the platform off by
 * hand.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Levels;
using Korvalo.Game.Levels.Platforms;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Tests.Levels;

public sealed class MovingPlatformTests : IDisposable
{
    private static readonly Vector3 Size = new(4f, 1f, 12f);
    /// <summary>
    /// Covered in the default period of 2 s, this makes 5 m/s.
    /// </summary>
    private static readonly Vector3 Ahead = new(0f, 0f, 10f);

    private readonly TestGame _game = new();
    private readonly LevelController _controller;
    private readonly LevelPath _path;
    private readonly SceneObject _level = new("level") { Components = { new LevelMetaData() } };

    /// <summary>
    /// The marks go in before the path is initialized, because it is laid from start to goal. The
    /// goal at 500 m is far beyond where the platforms go.
    /// </summary>
    public MovingPlatformTests()
    {
        _controller = _game.Add(new LevelController());
        _path = _game.Add(new LevelPath());
        AddMark(new Vector3(0f, 0.75f, 0f)).Object.Components.Add(new StartSpot());
        AddMark(new Vector3(0f, 0f, 500f)).Object.Components.Add(new Goal());
        _game.Scene.Add(_level);
        _path.InitializePath();
    }

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Places are read after 0.5, 1.5, 2.5 and 3.5 s. At 5 m/s the end is reached after 2 s; then
    /// the platform stays at 10, comes back through 7.5, or starts anew and is at 2.5 again.
    /// </summary>
    [Theory]
    [InlineData(false, false, new[] { 2.5f, 7.5f, 10f, 10f })]
    [InlineData(true, false, new[] { 2.5f, 7.5f, 7.5f, 2.5f })]
    [InlineData(true, true, new[] { 2.5f, 7.5f, 2.5f, 7.5f })]
    public void GoesToItsEndAndPerhapsOn(bool isLooping, bool startsAnew, float[] places)
    {
        // One deck moves with physics and one without, and both have to keep the same timetable.
        Transform[] decks = [.. new[] { false, true }.Select(usesPhysics => AddPlatform(
            new MovingPlatform
            {
                IsLooping = isLooping,
                IsLoopingFromBeginning = startsAnew,
                StartImmediately = true,
                ShouldUsePhysics = usesPhysics,
            },
            Ahead))];
        _game.RunSeconds(0.5f);
        foreach (float place in places)
        {
            foreach (Transform deck in decks) Assert.Equal(place, deck.Position.Z, 0.3f);
            _game.RunSeconds(1f);
        }
    }

    [Fact]
    public void ElementsWithTimesOfTheirOwnFollowEachOther()
    {
        Transform[] steps = [.. Enumerable.Range(0, 3).Select(i => AddMark(new Vector3(i, 0f, 0f)))];
        Transform[] ends = [.. steps.Select(step => AddMark(step.LocalPosition + Ahead))];
        _level.Components.Add(new MovingPlatform
        {
            StartImmediately = true,
            StartTransformArray = steps,
            EndTransformArray = ends,
            TimePeriodArray = [1f, 1f, 2f],
            DelayedStartTimeArray = [0f, 1f, 1f],
            Easing = Easing.Linear,
        });
        // After 1.5 s the first has arrived, the second is 0.5 s into its 1 s and the third 0.5 s
        // into its 2 s: 10, 5 and 2.5 m. The last one arrives after 3 s.
        _game.RunSeconds(1.5f);
        Assert.Equal([10f, 5f, 2.5f], steps.Select(static step => MathF.Round(step.Position.Z * 2f) / 2f));
        _game.RunSeconds(2f);
        Assert.Equal([10f, 10f, 10f], steps.Select(static step => step.Position.Z));

        // The steps are back at once, without another frame being run.
        _controller.SetReplayCheckpoint();
        Assert.Equal([0f, 0f, 0f], steps.Select(static step => step.Position.Z));
    }

    [Fact]
    public void SpinsWhereItHasNowhereToGo()
    {
        // A full turn takes the 2 s of the period, so a quarter is done after 0.5 s. The same
        // angle 2 s later shows that looping turns on in the same direction; turning back would
        // give +90.
        var platform = new MovingPlatform { StartImmediately = true, IsLooping = true, RotatingAxis = [Vector3.UnitY] };
        Transform wheel = AddPlatform(platform, Vector3.Zero);
        _game.RunSeconds(0.5f);
        Assert.Equal(-90f, PathPosition.GetAngle(wheel.Forward), 4f);
        _game.RunSeconds(2f);
        Assert.Equal(-90f, PathPosition.GetAngle(wheel.Forward), 4f);
    }

    [Fact]
    public void SetsOffForVisitorsAndRunsBackBehindThem()
    {
        Transform deck = AddPlatform(new MovingPlatform { ReverseAfterExiting = true, ShouldUsePhysics = true }, Ahead);
        // The trigger sits on the platform's own object, not on the deck, so it stays where it is
        // when the deck leaves.
        deck.Object.Parent!.Components.Add(new BoxCollider { IsTrigger = true, Size = Vector3.One });
        SceneObject visitor = AddMark(Vector3.Zero).Object;
        visitor.Tag = Tags.MoveTrigger;
        visitor.Components.Add(new RigidBody { IsKinematic = true });
        visitor.Components.Add(new SphereCollider { Radius = 0.1f });
        // The visitor has been inside from the beginning, but nothing moves before the game
        // starts.
        _game.RunSeconds(3f);
        Assert.Equal(0f, deck.Position.Z);

        // Who has waited for the start sets it off then.
        _controller.StartTheGame();
        _game.RunSeconds(0.5f);
        Assert.Equal(2.5f, deck.Position.Z, 0.3f);

        // It changes its mind once a second at most.
        _game.RunSeconds(1f);
        visitor.Transform.Position = new Vector3(0f, 9f, 0f);
        // The deck had come to 7.5 m and has been running back for half a second.
        _game.RunSeconds(0.5f);
        Assert.Equal(5f, deck.Position.Z, 0.4f);
        visitor.Transform.Position = Vector3.Zero;
        // Only 0.9 s have passed since it turned, so it still runs back, from 5 to 3 m.
        _game.RunSeconds(0.4f);
        Assert.Equal(3f, deck.Position.Z, 0.4f);
        // For another 0.1 s it goes back to 2.5 m, then forward for 0.5 s, which makes 5 m.
        _game.RunSeconds(0.6f);
        Assert.Equal(5f, deck.Position.Z, 0.6f);

        // Who hops as he comes aboard is carried on.
        visitor.Transform.Position = new Vector3(0f, 9f, 0f);
        _game.RunSeconds(4f);
        Assert.Equal(0f, deck.Position.Z);
        visitor.Transform.Position = Vector3.Zero;
        _game.RunSeconds(0.1f);
        visitor.Transform.Position = new Vector3(0f, 9f, 0f);
        _game.RunSeconds(0.1f);
        visitor.Transform.Position = Vector3.Zero;
        // Coming aboard was 2.2 s ago and the way takes 2 s. Had the hop turned the deck round, it
        // couldn't have arrived yet.
        _game.RunSeconds(2f);
        Assert.Equal(10f, deck.Position.Z);
    }

    [Theory]
    [InlineData(true, 0f)]
    [InlineData(true, 0.25f)]
    [InlineData(false, 0f)]
    [InlineData(false, 0.25f)]
    public void CarriesABikeSteadily(bool usesPhysics, float climb)
    {
        var platform = new MovingPlatform { ShouldUsePhysics = usesPhysics };
        // 60 m in 15 s are 4 m/s along Z; a climb of 0.25 adds 15 m of height over the whole way.
        Transform deck = AddPlatform(platform, new Vector3(0f, climb, 1f) * 60f, period: 15f);
        // Without physics the bike is carried by becoming a child of the zone; with physics the
        // deck has to carry it without one.
        if (!usesPhysics) AddZone(deck);
        BikeController bike = AwaitBike();
        platform.TriggerManually();
        _game.RunSeconds(3f);

        // Measured against the deck, so a steadily carried bike keeps the same value.
        Vector3 place = bike.Transform.Position - deck.Position, previous = place;
        for (int i = 0; i < 600; i++)
        {
            _game.RunFrames();
            Vector3 next = bike.Transform.Position - deck.Position;
            // Limits the change within a frame; the check after the loop limits what many small
            // changes add up to.
            Assert.True(Vector3.Distance(previous, next) < 0.003f, $"The bike leaps from {previous} to {next}.");
            previous = next;
        }

        Assert.True(Vector3.Distance(place, previous) < 0.1f, $"The bike slides from {place} to {previous}.");
        // 3 s and then 600 frames, or 10 s, have passed since the start.
        Assert.Equal(4f * 13f, deck.Position.Z, 0.1f);
    }

    [Fact]
    public void PushesTheBikeOffAtItsEndOnce()
    {
        var platform = new MovingPlatform { ForceAfterFinish = 250f, ForceDirectionTransform = AddMark(Vector3.Zero) };
        Transform deck = AddPlatform(platform, Ahead);
        ParentBikeZone zone = AddZone(deck);
        BikeController bike = AwaitBike();
        Assert.Same(bike, zone.InsideBike);
        Assert.Same(zone.Object, bike.Holder.Parent);

        platform.TriggerManually();
        // The way takes 2 s, so the push is about 0.2 s old when the bike is examined.
        _game.RunSeconds(2.2f);
        Assert.False(zone.IsBikeInside);
        Assert.Same(_level, bike.Holder.Parent);
        // The upper limit matters as well, since repeated pushes would add up.
        Assert.InRange(bike.Velocity.Z, 3.5f, 5f);
    }

    [Fact]
    public void ABikeStaysWhenWhatCarriesItIsSwitchedOff()
    {
        Transform deck = AddPlatform(new MovingPlatform(), Ahead);
        AddZone(deck);
        BikeController bike = AwaitBike();
        // The bike has to be handed back to the level at once, as no frame runs before the checks.
        // Left under the deck, it would be switched off with it.
        deck.Object.IsActiveItself = false;
        Assert.True(bike.IsRunning);
        Assert.Same(_level, bike.Holder.Parent);
    }

    /// <summary>The start spot brings it, and it stands there until the run begins.</summary>
    private BikeController AwaitBike()
    {
        _game.AddBikes();
        _game.RunSeconds(2f);
        _controller.StartTheGame();
        _game.RunSeconds(2f);
        return _controller.PlayerBike!;
    }

    /// <summary>
    /// Deck and end are siblings, so the end stays put while the deck moves. The box is 1 m high
    /// and centred at -0.5, which puts its top at the deck's own height. Easing is set to linear
    /// both ways, so places can be reckoned from time alone.
    /// </summary>
    private Transform AddPlatform(MovingPlatform platform, Vector3 way, float period = 2f)
    {
        var deck = new SceneObject("deck") { Components = { new BoxCollider { Size = Size, Centre = new Vector3(0f, -0.5f, 0f) } } };
        var end = new SceneObject("end") { Transform = { LocalPosition = way } };
        (platform.StartTransform, platform.EndTransform, platform.TimePeriod) = (deck.Transform, end.Transform, period);
        platform.Easing = platform.EasingBackward = Easing.Linear;
        _level.Children.Add(new SceneObject("platform") { Components = { platform }, Children = { deck, end } });
        return deck.Transform;
    }

    /// <summary>
    /// Being a child of the deck, the zone travels with it. Its box isn't lowered like the deck's,
    /// so it reaches 0.5 m above the surface, where the bike stands.
    /// </summary>
    private static ParentBikeZone AddZone(Transform deck)
    {
        var zone = new ParentBikeZone();
        deck.Object.Children.Add(new SceneObject("zone") { Components = { new BoxCollider { IsTrigger = true, Size = Size }, zone } });
        return zone;
    }

    private Transform AddMark(Vector3 place)
    {
        var mark = new SceneObject("mark") { Transform = { LocalPosition = place } };
        _level.Children.Add(mark);
        return mark.Transform;
    }
}
