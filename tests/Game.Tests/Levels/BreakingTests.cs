/*
 * Checks that parts of a level which break, appear, blink or are copied do so at the right moment,
 * and mostly that they are as before after a respawn. Put makes a trigger with the component under
 * test and Stand makes a thing for it to act on. Then either the RideStage rolls its bike through
 * the trigger or the test hands a collider to the component itself. SetReplayCheckpoint serves as
 * the respawn, and some frames later places, bodies, parents and activity are compared with those
 * at the start.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Rendering.Effects;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels;
using Korvalo.Game.Levels.Activating;
using Korvalo.Game.Levels.Behaviours;
using Korvalo.Game.Levels.Breaking;
using Korvalo.Game.Shell;
using Korvalo.Game.Tests.Bikes;

namespace Korvalo.Game.Tests.Levels;

public sealed class BreakingTests : IDisposable
{
    private readonly RideStage _stage = new();

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void AFenceFliesWhenABikeComesAndStandsAgainAfterwards()
    {
        SceneObject[] planks = [Stand(0.5f), Stand(1f)];
        // The null among the objects has to be passed over. The trigger reaches from 19 to 21 m,
        // so the bike meets it just before the planks at 22 m.
        Put(new FreeTheObjects { ObjectsToFree = [.. planks, null], UseAutoDirection = true, ForceAmount = 80f, AddRandomTorque = true, TorqueAmount = 5f, KillPlayer = false, DoNotCrashWithCar = true }, 20f);
        _stage.Run.StartTheGame();
        // More than one round, because a plank that comes back with leftover speed or a leftover
        // body could fly differently or not at all next time.
        for (int attempt = 0; attempt < 3; attempt++)
        {
            _stage.Bike.Body.SetPose(new Vector3(0f, 0.8f, 10f), Quaternion.Identity);
            _stage.Roll(50f, 2f);
            Assert.All(planks, static plank => Assert.InRange(plank.Transform.Position.Z, 24f, 90f));
            Assert.All(planks, static plank => Assert.Equal((Layers.Trash, Tags.SafeZone), (plank.Layer, plank.Tag)));
            _stage.Run.SetReplayCheckpoint();
            _stage.Game.RunFrames(30);
            Assert.Equal([new Vector3(0f, 0.5f, 22f), new Vector3(0f, 1f, 22f)], planks.Select(static plank => plank.Transform.Position));
        }
    }

    [Fact]
    public void TrainsSmashWhatCarsLeaveWhole()
    {
        SceneObject piece = Stand(3f), lamp = Stand(6f);
        var prop = new FreeObject { ObjectsToFree = [piece], ObjectsToDisable = [lamp], JustExplodeWhenTrain = true, Donotremoveself = true, TimeToDestroy = 1f, ForceRight = true };
        Put(prop, 22f);
        Collider car = Stand(50f, Tags.Car).Get<Collider>()!, train = Stand(60f, Tags.Train).Get<Collider>()!;

        _stage.Game.RunFrames();
        prop.ForwardedTriggerEnter(car);
        // A missing body shows that the car set nothing loose: JustExplodeWhenTrain lets the
        // collider tagged Train through, but not the one tagged Car.
        Assert.Null(piece.Get<RigidBody>());
        prop.ForwardedTriggerEnter(train);
        _stage.Game.RunFrames(10);
        Assert.InRange(piece.Transform.Position.X, 0.05f, 3f);
        Assert.False(lamp.IsActive);
        // Past the TimeToDestroy of 1 s the piece is only switched off, not destroyed, since the
        // respawn below needs it again.
        _stage.Game.RunSeconds(1.2f);
        Assert.False(piece.IsActive);

        _stage.Run.SetReplayCheckpoint();
        _stage.Game.RunFrames(5);
        Assert.Equal((true, true, new Vector3(0f, 3f, 22f)), (piece.IsActive, lamp.IsActive, piece.Transform.Position));
        Assert.Single(piece.Components.OfType<BoxCollider>());
    }

    [Fact]
    public void WhatBrokeIsAfterwardsAsItWasAtFirst()
    {
        // Three things that a plain reset of position would miss: a shard that is off at first, a
        // crate with a body of its own and a plank that belongs to a cart.
        SceneObject shard = Stand(0.5f), crate = Stand(1.5f), cart = Stand(30f), plank = new("plank");
        shard.IsActiveItself = false;
        crate.Components.Add(new RigidBody { Mass = 3f, IsKinematic = true });
        cart.Children.Add(plank);
        Put(new FreeTheObjects { ObjectsToFree = [shard, crate], UseAutoDirection = true, ForceAmount = 80f }, 20f);
        var prop = new FreeObject { ObjectsToFree = [plank], UseLocalPositionAsOriginal = true, NewParent = Stand(40f) };
        Put(prop, 60f);
        _stage.Run.StartTheGame();
        _stage.Roll(50f, 2f);
        prop.ForwardedTriggerEnter(Stand(50f, Tags.Train).Get<Collider>()!);
        // While loose the crate is moved by physics with a mass of 10; its own 3 has to be
        // remembered for the respawn.
        Assert.Equal((true, false, 10f), (shard.IsActive, crate.Get<RigidBody>()!.IsKinematic, crate.Get<RigidBody>()!.Mass));

        _stage.Run.SetReplayCheckpoint();
        _stage.Game.RunFrames(5);
        Assert.Equal((false, true, 3f), (shard.IsActive, crate.Get<RigidBody>()!.IsKinematic, crate.Get<RigidBody>()!.Mass));
        Assert.Equal((cart, cart.Transform.Position), (plank.Parent, plank.Transform.Position));
    }

    [Fact]
    public void ALampIsOnceOnForAsLongAsAnythingOfTheBikeIsThere()
    {
        SceneObject lamp = Stand(5f);
        // The trigger is only 0.5 m long, so parts of the bike can enter and leave it at different
        // moments.
        Put(new ActivateObject { ActiveObject = lamp, DeactivateAfterExiting = true }, 20f, length: 0.5f);
        _stage.Run.StartTheGame();
        List<bool> seen = [];
        for (int i = 0; i < 150; i++)
        {
            _stage.Roll(50f, TestGame.FrameTime);
            // Only changes are noted. A lamp that went off between two parts of the bike would
            // give more than the three entries expected.
            if (seen.Count == 0 || seen[^1] != lamp.IsActive) seen.Add(lamp.IsActive);
        }

        Assert.Equal([false, true, false], seen);
    }

    [Fact]
    public void ABikeThatWaitsAtTheStartSetsOffWhatIsForBikesOnceTheRunBegins()
    {
        SceneObject forBikes = Stand(40f), forTrains = Stand(42f);
        float start = _stage.Bike.Position.Z;
        Put(new ActivateObject { ActiveObject = forBikes }, start);
        Put(new ActivateObject { ActiveObject = forTrains, ActivateOnlyOnTrain = true }, start);
        // The bike already stands in both triggers here and does not ride in again when the run
        // begins, so its being there must still count then.
        _stage.Game.RunFrames(10);
        Assert.Equal((false, false), (forBikes.IsActive, forTrains.IsActive));
        _stage.Run.StartTheGame();
        _stage.Game.RunFrames(3);
        Assert.Equal((true, false), (forBikes.IsActive, forTrains.IsActive));
    }

    [Fact]
    public void WhatHasBrokenIsAsNewAfterRespawnsAndRestarts()
    {
        using var content = new TemporaryFolder();
        // The run is not started in this test, hence ignoreGameState. The post stands at 5, 1, 50
        // in the world, which is its own 0, 1, 0 added to the rail's place.
        content.Write("levels/7.json", """
            { "objects": [{ "name": "level", "LevelMetaData": {}, "LevelPath": {}, "children": [
                { "name": "goal", "position": [0, 0, 400], "Goal": {} },
                { "name": "fence", "position": [0, 1, 30], "BoxCollider": {} },
                { "name": "push", "FreeTheObjects": { "objectsToFree": ["../fence"], "ignoreGameState": true, "breakOnTrainOnly": true, "useAutoDirection": true, "doNotCrashWithCar": true, "killPlayer": false } },
                { "name": "rail", "position": [5, 0, 50], "FreeObject": { "objectsToFree": ["post"], "useLocalPositionAsOriginal": true, "donotremoveself": true },
                  "children": [{ "name": "post", "position": [0, 1, 0], "BoxCollider": {} }] }] }] }
            """);
        using var game = new TestGame(content: content.Path);
        LevelController run = game.Add(new LevelController());
        game.World.Scenes.Sources.Add(new SceneFolder(game.World.Assets, "levels"));
        SceneLoading loading = game.World.Scenes.Load("7");
        game.RunUntil(() => loading.IsDone);
        var train = new SceneObject("train") { Tag = Tags.Train, Components = { new BoxCollider() } };
        game.Scene.Add(train);
        for (int attempt = 0; attempt < 20; attempt++)
        {
            game.RunFrames();
            // Looked up anew in each round, as a renewed scene need not hold the same objects.
            SceneObject fence = loading.Scene.Find("fence")!, post = loading.Scene.Find("post")!;
            ((ITriggerListener)loading.Scene.Get<FreeTheObjects>()!).OnTriggerEntered(train.Get<Collider>()!, train.Get<Collider>()!);
            loading.Scene.Get<FreeObject>()!.ForwardedTriggerEnter(train.Get<Collider>()!);
            game.RunFrames(10);
            Assert.NotEqual(1f, fence.Transform.Position.Y);

            run.SetReplayCheckpoint();
            game.RunFrames();
            Assert.Equal((new Vector3(0f, 1f, 30f), new Vector3(5f, 1f, 50f)), (fence.Transform.Position, post.Transform.Position));
            // Odd rounds also renew the level and even ones go on from the respawn alone, so
            // things are broken again after both kinds of return.
            if (attempt % 2 == 0) continue;

            // Bikes would pass through a fence that still counts as debris.
            Assert.True(LevelRenewal.TryRenew(loading.Scene));
            Assert.Equal((Layers.Default, ""), (loading.Scene.Find("fence")!.Layer, loading.Scene.Find("fence")!.Tag));
        }
    }

    [Fact]
    public void WhatABikeSwitchesOnGoesAlongWithItAndNothingLeftOverComesAfterARespawn()
    {
        SceneObject ball = Stand(1f);
        ball.Components.Add(new RigidBody());
        var pebble = new SceneObject("pebble") { Components = { new SphereCollider(), new RigidBody() }, Transform = { LocalPosition = Vector3.UnitY } };
        ball.Children.Add(pebble);
        SceneObject late = Stand(3f), shown = Stand(5f);
        Put(new ActivateObject { ActiveObject = ball, InheritVelocityFromPlayerPercent = 1f }, 20f);
        Put(new ActivateObject { ActivateObjects = [late], TriggerDelayTime = 1f }, 20f);
        Put(new ActivateWithDelay { ActivatedObjects = [shown], ActivationDelay = 1f, DeactivationDelay = 3f }, 20f);
        _stage.Run.StartTheGame();
        _stage.Game.RunFrames();
        Assert.Equal((false, false), (ball.IsActive, late.IsActive));
        _stage.Roll(50f, 1.8f);
        Assert.True(ball.IsActive);
        Assert.InRange(ball.Get<RigidBody>()!.Velocity.Z, 8f, 14f);

        _stage.Run.SetReplayCheckpoint();
        // Longer than both delays of 1 s, so anything still waiting from before the respawn would
        // turn up in this time.
        _stage.Game.RunSeconds(2f);
        Assert.Equal((false, false, false, new Vector3(0f, 1f, 22f)), (ball.IsActive, late.IsActive, shown.IsActive, ball.Transform.Position));
        Assert.Equal(Vector3.UnitY, pebble.Transform.LocalPosition);
    }

    [Fact]
    public void ThingsComeAndGoByTheirTimes()
    {
        SceneObject blinking = Stand(1f), toggled = Stand(2f);
        _stage.Game.Add(new ActivateObjectTimer { ActiveObjects = [blinking], StartDelay = 0.5f, TimeOn = 0.5f, TimeOff = 1f });
        _stage.Game.Add(new ToggleObject { toggleObject = toggled, StartDelayTime = 0.2f, ToggleOnTime = 0.5f, ToggleOffTime = 0.5f });
        List<(bool, bool)> seen = [];
        for (int i = 0; i < 5; i++)
        {
            // Looks at 0.4, 0.9, 1.4, 1.9 and 2.4 s, away from the moments of change. The first
            // thing is on until 1.0, off until 2.0 and then on again; the second is on from 0.2 to
            // 0.7 and from there changes every 0.5 s.
            _stage.Game.RunSeconds(i == 0 ? 0.4f : 0.5f);
            seen.Add((blinking.IsActive, toggled.IsActive));
        }

        Assert.Equal([(true, true), (true, false), (false, true), (false, false), (true, true)], seen);
        _stage.Run.SetReplayCheckpoint();
        _stage.Game.RunSeconds(1f);
        // A timer begun anew is in its off time from 0.7 to 1.2 s. One that ran on would be at 3.4
        // s, inside the on time from 3.2 to 3.7.
        Assert.False(toggled.IsActive);
    }

    [Fact]
    public void CopiesAreUsedAgainAndFollowWhoMadeThem()
    {
        var template = new Template("wheel", static () => new SceneObject("wheel") { Components = { new MeshRenderer() } });
        // There are two levels while LastLodLevel is 5, so the number has to be cut to what the
        // group has.
        var details = new LevelOfDetailGroup { Levels = [new DetailLevel(), new DetailLevel()] };
        _stage.Game.Add(details);
        var first = new InstantiateOnEnable { Prefab = template, UsePool = true, LodGroup = details, LastLodLevel = 5, IsEnabled = false };
        var second = new InstantiateOnEnable { Prefab = template, UsePool = true };
        _stage.Game.Add(first).Transform.Position = Vector3.UnitY;
        InstantiateOnEnable.PrewarmPools();
        _stage.Game.Add(second);
        SceneObject used = second.Instance!;
        first.IsEnabled = true;
        Assert.NotEqual(used, first.Instance);
        Assert.All(details.Levels, static level => Assert.Single(level.Drawables));

        first.Transform.Position = Vector3.UnitX;
        _stage.Game.RunFrames();
        Assert.Equal(Vector3.UnitX, first.Instance!.Transform.Position);
        // second gives its copy back last, and the copy given back last is the first to be taken
        // again, so first gets it.
        first.IsEnabled = false;
        second.IsEnabled = false;
        Assert.All(details.Levels, static level => Assert.Empty(level.Drawables));
        first.IsEnabled = true;
        Assert.Equal(used, first.Instance);
    }

    [Fact]
    public void NoShapeComesAgainBeforeAllHaveBeenSeen()
    {
        // What has been shown is kept in statics, so crates from before this test would otherwise
        // count.
        RandomizeMesh.ResetStatics();
        List<Mesh> meshes = [new(), new(), new()];
        List<Mesh?> taken = [];
        for (int i = 0; i < 6; i++)
        {
            var shown = new MeshRenderer();
            _stage.Game.Scene.Add(new SceneObject("crate") { Components = { shown, new RandomizeMesh { PossibleMeshes = meshes, MeshFilter = shown } } });
            _stage.Game.RunFrames();
            taken.Add(shown.Mesh);
        }

        // Shapes must differ only within a round of three; the fourth may equal the third.
        Assert.Equal(3, taken[..3].Distinct().Count());
        Assert.Equal(3, taken[3..].Distinct().Count());
    }

    private void Put(Component act, float z, float length = 2f)
    {
        var trigger = new BoxCollider { IsTrigger = true, Size = new Vector3(6f, 6f, length) };
        _stage.Game.Scene.Add(new SceneObject("act") { Components = { trigger, act }, Transform = { LocalPosition = new Vector3(0f, 0f, z) } });
    }

    /// <summary>
    /// Things stand at z = 22, just behind a trigger put at 20. Only the height differs, and
    /// heights 0.5 apart keep the 0.4 m high boxes from touching.
    /// </summary>
    private SceneObject Stand(float height, string tag = "")
    {
        var thing = new SceneObject("thing") { Tag = tag, Components = { new BoxCollider { Size = new Vector3(2f, 0.4f, 0.2f) } }, Transform = { LocalPosition = new Vector3(0f, height, 22f) } };
        _stage.Game.Scene.Add(thing);
        return thing;
    }
}
