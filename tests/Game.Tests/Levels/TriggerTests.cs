using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Levels;
using Korvalo.Game.Levels.Triggers;
using Korvalo.Game.Pools;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Tests.Levels;

public sealed class TriggerTests : IDisposable
{
    private const Triggerable.ActivationType Both = Triggerable.ActivationType.OnEnter | Triggerable.ActivationType.OnExit;

    private readonly TestGame _game = new();
    private readonly LevelController _controller;
    /// <summary>
    /// Shared by the test and its sensors. Its news name the kind of event and the part that caused
    /// it, and also record "reset" or "cancel" at a checkpoint.
    /// </summary>
    private readonly RecordedTrigger _action = new();

    public TriggerTests() => _controller = _game.Add(new LevelController());

    public void Dispose() => _game.Dispose();

    [Fact]
    public void ABikeOfManyPartsEntersAndLeavesOnce()
    {
        AddSensor(new Triggerable { activationType = Both, triggerOnlyOnce = false });
        SceneObject bike = AddThing(new Vector3(0f, 0f, -5f), Layers.Bike);
        SceneObject ghost = AddThing(new Vector3(0f, 0f, -5f), Layers.GhostBikes);
        SceneObject barrel = AddThing(new Vector3(0f, 0f, -5f), Layers.PhysicsObjects);
        // The three things move together in steps of 0.25, with two frames for each, so that no
        // part can skip the sensor. The ghost and the barrel must leave no news, though they take
        // the same way as the bike.
        for (float z = -5f; z <= 5f; z += 0.25f)
        {
            foreach (SceneObject thing in (SceneObject[])[bike, ghost, barrel]) thing.Transform.Position = new Vector3(0f, 0f, z);
            _game.RunFrames(2);
        }

        // The first part in makes the entry and the last part out makes the exit; what the parts
        // between them do is not reported.
        Assert.Equal(["OnEnter front", "OnExit back"], _action.News);
    }

    [Theory]
    [InlineData(20f)]
    [InlineData(60f)]
    [InlineData(100f)]
    public void WheelsThatRollOverASolidPlateAreNoticedOnce(float speed)
    {
        using var ride = new Bikes.PlainRide();
        SceneObject plate = ride.AddBox("plate", new Vector3(0f, -0.15f, 4f));
        plate.Components.Add(new Triggerable { activationType = Both, triggerOnlyOnce = false });
        plate.Components.Add(_action);
        // The plate is no trigger but solid, and its top is at -0.15 + 0.2 = 0.05, a low step for
        // the wheels. They may bounce on it without causing a second entry or exit.
        plate.Get<BoxCollider>()!.Size = new Vector3(2f, 0.4f, 3f);
        ride.Game.RunFrames(2);
        // The speeds are in km/h and the body wants metres per second: 100 becomes 27.8.
        ride.Bike.Body.Velocity = new Vector3(0f, 0f, speed / 3.6f);
        ride.Game.RunSeconds(2f);
        Assert.Equal(["OnEnter front wheel", "OnExit rear wheel"], _action.News);
    }

    [Fact]
    public void ADestroyedBikeIsNoLongerInside()
    {
        AddSensor(new Triggerable { activationType = Both, triggerOnlyOnce = false, resetOnCheckpoint = false });
        SceneObject bike = AddThing(Vector3.Zero, Layers.Bike);
        _game.RunFrames(3);
        // The bike goes while it is inside, so no part ever leaves in the usual way. If the sensor
        // still counted it, the next bike would not be a new entry.
        bike.Destroy();
        // As the sensor doesn't reset on checkpoints, the action hears "cancel" here and not
        // "reset".
        _controller.SetReplayCheckpoint();
        _game.RunFrames(3);
        AddThing(Vector3.Zero, Layers.Bike);
        _game.RunFrames(3);
        Assert.Equal(["OnEnter middle", "cancel", "OnEnter middle"], _action.News);
    }

    [Theory]
    [InlineData(true, new[] { "OnEnter middle", "reset", "OnEnter middle" })]
    [InlineData(false, new[] { "OnEnter middle", "cancel" })]
    public void FiresAgainAfterACheckpointIfItMay(bool resets, string[] news)
    {
        AddSensor(new Triggerable { resetOnCheckpoint = resets });
        // Two visits before the checkpoint and two after it: the second of each pair stays silent
        // because a sensor fires once by default. Whether the third fires depends on
        // resetOnCheckpoint alone.
        for (int i = 0; i < 2; i++)
        {
            for (int j = 0; j < 2; j++) Visit();
            if (i == 0) _controller.SetReplayCheckpoint();
        }

        Assert.Equal(news, _action.News);
    }

    [Fact]
    public void WaitsForItsDelayUnlessACheckpointComesFirst()
    {
        AddSensor(new Triggerable { useDelay = true, delay = 0.5f });
        Visit();
        // The visit takes seven frames, far less than the delay of 0.5 seconds, so the checkpoint
        // comes while the action is still pending and has to drop it for good.
        _controller.SetReplayCheckpoint();
        _game.RunSeconds(1f);
        Assert.Equal(["reset"], _action.News);

        Visit();
        // The visitor has already been destroyed here and the action still waits. It must fire
        // later nonetheless, and still name the part that set it off.
        Assert.Single(_action.News);
        _game.RunSeconds(0.6f);
        Assert.Equal(["reset", "OnEnter middle"], _action.News);
    }

    [Theory]
    [InlineData(Triggerable.PlayerActivationType.OnlyAlive, true, true)]
    [InlineData(Triggerable.PlayerActivationType.OnlyAlive, false, false)]
    [InlineData(Triggerable.PlayerActivationType.OnlyDead, true, false)]
    [InlineData(Triggerable.PlayerActivationType.OnlyDead, false, true)]
    public void HeedsWhetherTheRiderLives(Triggerable.PlayerActivationType type, bool isAlive, bool fires)
    {
        // The player's bike stands 50 away, so it can't touch the sensor itself. What counts is
        // whether its rider lives at the moment when something else enters.
        SpawnBike(new Vector3(0f, 0f, 50f));
        if (!isAlive) _controller.PlayerBike!.KillPlayer(new BikeController.DeathParameters());
        AddSensor(new Triggerable { playerActivationType = type });
        Visit();
        Assert.Equal(fires, _action.News.Count == 1);
    }

    [Fact]
    public void SensorsFireEachOther()
    {
        // The first asks those in its range and on its list, and the far one asks back.
        AddSensor(new Triggerable { mask = 0 }, "near", new Vector3(0f, 0f, 3f), _action);
        var deaf = new RecordedTrigger();
        AddSensor(new Triggerable { mask = LayerMask.Of(Layers.Trains) }, "deaf", new Vector3(0f, 0f, -3f), deaf);
        var reply = new Trigger_TriggerableActivator { useRange = false, useManualList = true };
        // This one waits for an exit, but being asked by another sensor sets it off all the same,
        // with "0" as the kind of event.
        var far = new Triggerable { triggerOnlyOnce = false, activationType = Triggerable.ActivationType.OnExit };
        var farAction = new RecordedTrigger();
        AddSensor(far, "far", new Vector3(0f, 0f, 40f), farAction, reply);

        var activator = new Trigger_TriggerableActivator { mask = LayerMask.Of(Layers.Bike), useManualList = true };
        // The far sensor is listed twice and may fire repeatedly, yet it must be asked once for
        // each visit.
        activator.triggerables.AddRange([far, far]);
        var first = new Triggerable { triggerOnlyOnce = false };
        AddSensor(first, "first", Vector3.Zero, activator);
        // This closes a circle: first asks far, and far asks first. Neither is limited to firing
        // once, so the activators themselves have to keep it from running on without end.
        reply.triggerables.Add(first);

        Visit();
        Assert.Equal(["0 first"], farAction.News);
        Assert.Empty(_action.News);
        Assert.Empty(deaf.News);

        // In the first round "near" was in range but was passed over because of its mask. On the
        // list it is asked regardless of that mask.
        activator.triggerables = [.. _game.World.Scenes.GetAll<Triggerable>().Where(static sensor => sensor.Object.Name == "near")];
        Visit();
        Assert.Equal(["0 first"], _action.News);
    }

    [Fact]
    public void ABlowFiresAndFreesAHeldBody()
    {
        var body = new RigidBody();
        var release = new Trigger_Rigidbody { changeKinematics = Trigger_Rigidbody.TriggerAction.Release, addForce = true };
        release.forceParameter.ForceMode = ForceMode.VelocityChange;
        release.forceParameter.ForceMagnitude = 5f;
        release.forceParameter.ForceDirectionType = AddForceParameters.ForceDirection.TowardsCollision;
        var sensor = new SceneObject("crate") { Components = { body, new Triggerable_VelocityChange { triggerOnlyOnce = true }, _action } };
        sensor.Transform.LocalPosition = new Vector3(0f, 9f, 0f);
        _game.Scene.Add(sensor);
        AddSensor(new Triggerable(), "tripwire", Vector3.Zero);
        // These two are added when the crate is already in the scene, so they have to work when
        // they join late. The body is held from then on, which is why it still hangs at 9 after
        // five frames.
        sensor.Components.Add(new Triggerable { mask = 0 });
        sensor.Components.Add(release);
        _game.RunFrames(5);
        Assert.Equal((true, 9f), (body.IsKinematic, body.Position.Y));

        // There is no collision to aim at, and the throw then goes along z. The sudden speed of 5
        // is in turn what sets off the Triggerable_VelocityChange on the same crate.
        release.Triggered(null, Triggerable.ActivationType.OnEnter);
        _game.RunFrames(3);
        Assert.True(body.Position.Z > 0.1f);
        Assert.Equal(["OnEnter"], _action.News);

        // The reset has to hold the body again and put it back to the exact spot, with no trace
        // left of the throw.
        release.OnCheckpoint(resetOnCheckpoint: true);
        _game.RunFrames(5);
        Assert.Equal((true, new Vector3(0f, 9f, 0f)), (body.IsKinematic, body.Position));
    }

    [Fact]
    public void AStillThingFallsWhenItIsTriggeredAndStandsStillAgain()
    {
        // The plank is built without a RigidBody, so the action has to see to one itself.
        var fall = new Trigger_Rigidbody();
        AddSensor(new Triggerable(), "plank", Vector3.Zero, fall);
        for (int i = 0; i < 2; i++)
        {
            fall.Triggered(null, Triggerable.ActivationType.OnEnter);
            _game.RunSeconds(0.5f);
            // Half a second of free fall is 0.5 * 9.81 * 0.25 = 1.2 m, within the range asked for.
            Assert.InRange(fall.Transform.Position.Y, -1.5f, -1f);
            fall.OnCheckpoint(resetOnCheckpoint: true);
            // Time runs on after the reset so that a body which was put back but not held would be
            // seen falling.
            _game.RunSeconds(0.5f);
            Assert.Equal(Vector3.Zero, fall.Transform.Position);
        }
    }

    [Fact]
    public void SwitchesThingsAndPutsThemBack()
    {
        var shown = new SceneObject("shown");
        var hidden = new SceneObject("hidden");
        var light = new BoxCollider();
        hidden.Components.Add(light);
        _game.Scene.Add(shown);
        _game.Scene.Add(hidden);
        // The empty entry must be skipped without stopping the others from being switched.
        var action = new Trigger_ActivateObjects { activateObjects = [shown, null], deactivateObjects = [hidden] };
        action.deactivateComponents.Add(light);
        action.delayHandler.delay = 0.1f;
        AddSensor(new Triggerable(), "switch", Vector3.Zero, action);
        // Being in the list to activate turns an object off from the start, before any visit, so
        // "shown" is already dark here.
        Assert.Equal((false, true, true), (shown.IsActive, hidden.IsActive, light.IsEnabled));

        Visit();
        _game.RunSeconds(0.2f);
        // The object is moved while it is shown, because a checkpoint has to restore its place as
        // well as its state.
        shown.Transform.Position = Vector3.One;
        Assert.Equal((true, false, false), (shown.IsActive, hidden.IsActive, light.IsEnabled));

        _controller.SetReplayCheckpoint();
        Assert.Equal((false, true, true), (shown.IsActive, hidden.IsActive, light.IsEnabled));
        Assert.Equal(Vector3.Zero, shown.Transform.Position);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void HidesItsEffectsUnlessOthersShowThemNow(bool isTaken)
    {
        _game.Add(new ObjectPool { Explosion = new Template("explosion", static () => new SceneObject("explosion")) });
        var action = new Trigger_VFX { vfxEntries = [new Trigger_VFX.VFXEntry { positionOffset = Vector3.UnitY }] };
        AddSensor(new Triggerable(), "mine", Vector3.Zero, action);
        action.Triggered(null, Triggerable.ActivationType.OnEnter);
        SceneObject effect = _game.Scene.Find("explosion")!;
        Assert.Equal(Vector3.UnitY, effect.Transform.Position);

        _game.RunSeconds(2f);
        // The pool gives the same object to someone else. The action still remembers it from its
        // own use, but must no longer hide it.
        if (isTaken) Assert.Same(effect, ObjectPoolWrapper.ShowVFX(VFXType.Explosion, Vector3.One, 1f));
        action.OnCheckpoint(resetOnCheckpoint: true);
        // The effect stays visible exactly when it was taken over in the meantime.
        Assert.Equal(isTaken, effect.IsActive);
    }

    [Fact]
    public void CarriesTheWholeBikeElsewhereOnce()
    {
        // What stands between the two places harms nobody.
        var wall = new SceneObject("wall") { Components = { new BoxCollider { Size = new Vector3(20f, 200f, 1f) } } };
        wall.Transform.Position = new Vector3(0f, 0f, 50f);
        _game.Scene.Add(wall);
        // The bike appears inside the sensor at the origin, so it is carried off within the next
        // frames without having to ride.
        SpawnBike(new Vector3(0f, 0.6f, 0f));
        _controller.StartTheGame();
        _controller.ForceSetGameTime(1f);
        var target = new SceneObject("target");
        target.Transform.Position = new Vector3(0f, 50f, 100f);
        AddSensor(
            new Triggerable { triggerOnlyOnce = false },
            "portal",
            Vector3.Zero,
            new Trigger_TeleportObjects { teleportPosition = target.Transform, teleportDirection = Vector3.UnitY });
        _game.RunFrames(3);
        Vector3 place = _controller.PlayerBike!.Position;
        Assert.Equal(100f, place.Z, 0.1f);
        // The bike keeps about the height it had over the sensor, 0.6, on top of the target's 50.
        Assert.InRange(place.Y, 50f, 51.1f);
        // A body that was swept through the wall at z 50 would have struck it on the way, so being
        // alive shows that the bike was set over in one leap.
        Assert.True(_controller.PlayerBike.IsAlive);
    }

    [Fact]
    public void KillsWhoTouchesItAndThrowsTheBike()
    {
        SpawnBike(new Vector3(0f, 0.6f, 0f));
        var kill = new Trigger_KillPlayer { failReason = FailReason.Hazard, giveForce = true };
        kill.forceParams.ForceMode = ForceMode.VelocityChange;
        kill.forceParams.ForceMagnitude = 30f;
        BikeController.DeathParameters? death = null;
        // The player's bike exists only after SpawnBike, so the listener can't be attached any
        // earlier.
        _controller.PlayerBike!.OnPlayerDied += parameters => death = parameters;
        AddSensor(new Triggerable(), "saw", new Vector3(0f, -0.3f, 0f), kill);

        kill.Triggered(null, Triggerable.ActivationType.OnEnter);
        // No frame has run since the saw was added, so this looks at the direct call alone:
        // without a collision there is nobody to kill.
        Assert.Null(death);
        _game.RunFrames(4);
        Assert.Equal(FailReason.Hazard, death?.FailReason);
        // The saw sits below the bike, so most of the throw of 30 goes upwards.
        Assert.InRange(_controller.PlayerBike.Velocity.Y, 20f, 30f);
    }

    [Fact]
    public void ABodyFollowsAnAnimationEvenlyAndLeapsBack()
    {
        var track = new SplineContainer();
        track.Splines[0].Knots = [new Knot(Vector3.Zero), new Knot(new Vector3(0f, 0f, 100f))];
        // Straight tangents keep the pace along the track even, which the check on the velocity
        // below relies on.
        track.Splines[0].SetMode(TangentMode.Linear);
        var saw = new SceneObject("saw")
        {
            Components = { new SplineFollower { Container = track, Speed = 12f, PlaysOnWake = false } },
            Children = { new SceneObject("blade") { Components = { new SphereCollider() } } },
        };
        _game.Scene.Add(new SceneObject("track") { Components = { track }, Children = { saw } });
        var action = new Trigger_SplineAnimate { SplineAnimateObject = saw, usePhysics = true, killsPlayerOnCollision = true };
        AddSensor(new Triggerable(), "sensor", new Vector3(0f, 50f, 0f), action);
        _game.RunFrames(3);

        // With usePhysics the action makes a second object that carries the colliders and a body,
        // while the saw keeps its looks and loses its colliders. Otherwise a bike would meet two
        // of them.
        SceneObject copy = _game.Scene.Find("saw_PhysicsObject")!;
        RigidBody body = copy.Get<RigidBody>()!;
        SceneObject blade = copy.FindChild("blade")!;
        Assert.Equal((Tags.Deadly, Layers.PhysicsMovingPlatform, body), (blade.Tag, blade.Layer, blade.Get<SphereCollider>()?.Body));
        Assert.Null(saw.GetInChildren<Collider>());

        action.Triggered(null, Triggerable.ActivationType.OnEnter);
        for (int i = 0; i < 120; i++)
        {
            _game.RunFrames();
            // The first three frames are left out while the body picks up speed. After that its
            // velocity must match the 12 of the follower, as a body moved by its position alone
            // would not push others properly.
            if (i > 2) Assert.Equal(12f, body.Velocity.Z, 0.05f);
            Assert.Equal(copy.Transform.Position, saw.Transform.Position);
        }

        // 120 frames are two seconds, which at a speed of 12 makes 24.
        Assert.Equal(24f, body.Position.Z, 0.5f);
        // Even without a reset the saw goes back to its beginning, and the long leap must not show
        // up as velocity.
        action.OnCheckpoint(resetOnCheckpoint: false);
        _game.RunFrames(2);
        Assert.Equal((0f, 0f), (body.Position.Z, body.Velocity.Z));

        // Whoever begins the level anew doesn't ride into bodies of the last run.
        action.Object.DestroyNow();
        Assert.True(copy.IsDestroyed);
    }

    private void SpawnBike(Vector3 place)
    {
        // The bikes have to be in the game before the controller can spawn one, and the frame at
        // the end lets the new bike settle in before a test uses it.
        _game.AddBikes();
        SceneObject level = _game.Scene.Add(new SceneObject("level") { Components = { new LevelMetaData() } });
        _controller.SpawnBike(place, Quaternion.Identity, level, Bike.Null);
        _game.RunFrames();
    }

    /// <summary>Something of three parts passes through the origin.</summary>
    private void Visit()
    {
        // The outer parts sit at 1 and -1 with a radius of 0.2, so they stay 0.8 away from the
        // origin and outside the sensor. That is why the news speak of "middle".
        SceneObject bike = AddThing(Vector3.Zero, Layers.Bike);
        _game.RunFrames(3);
        // The leap to 80 takes it out of the sensor, with frames to notice the exit before it is
        // destroyed, so that the next visit starts afresh.
        bike.Transform.Position = new Vector3(0f, 0f, 80f);
        _game.RunFrames(3);
        bike.Destroy();
        _game.RunFrames();
    }

    private void AddSensor(Triggerable sensor) => AddSensor(sensor, "sensor", Vector3.Zero, _action);

    private void AddSensor(Triggerable sensor, string name, Vector3 place, params Component[] actions)
    {
        var thing = new SceneObject(name) { Components = { new BoxCollider { IsTrigger = true }, sensor } };
        // The actions are attached before the object joins the scene, so the sensor finds them
        // when it starts.
        foreach (Component action in actions) thing.Components.Add(action);
        thing.Transform.LocalPosition = place;
        _game.Scene.Add(thing);
    }

    private SceneObject AddThing(Vector3 place, int layer)
    {
        // One body with three colliders below it, as a bike has: the sensor must see the parts as
        // one visitor. Being kinematic, it stays where a test puts it.
        var thing = new SceneObject("thing") { Components = { new RigidBody { IsKinematic = true } } };
        foreach ((string name, float z) in (ReadOnlySpan<(string, float)>)[("front", 1f), ("middle", 0f), ("back", -1f)])
        {
            var part = new SceneObject(name) { Components = { new SphereCollider { Radius = 0.2f } } };
            part.Transform.LocalPosition = new Vector3(0f, 0f, z);
            thing.Children.Add(part);
        }

        // The layer is set once the parts are attached, since they are what the sensor meets and
        // would otherwise keep their default layer.
        thing.SetLayerOfAll(layer);
        thing.Transform.LocalPosition = place;
        return _game.Scene.Add(thing);
    }
}
