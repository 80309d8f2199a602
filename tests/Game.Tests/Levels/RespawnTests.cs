/*
 * Rides a bike at random speeds through a course full of things that break, fall, explode or
 * change the camera and the time, and sends it back to its checkpoint at random moments. After
 * each return, a text description of the things must equal the one taken before the first ride.
 * BuildCourse places the things through Add and Stand, which also list them in _things, and
 * Describe turns that list into one line per thing in the same order.
 */
using System.Numerics;
using Korvalo.Engine.Cameras;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Cameras;
using Korvalo.Game.Cameras.Zones;
using Korvalo.Game.Levels;
using Korvalo.Game.Levels.Activating;
using Korvalo.Game.Levels.Breaking;
using Korvalo.Game.Levels.Guns;
using Korvalo.Game.Levels.Things;
using Korvalo.Game.Levels.Zones;
using Korvalo.Game.Shell;
using Korvalo.Game.Tests.Bikes;

namespace Korvalo.Game.Tests.Levels;

public sealed class RespawnTests : IDisposable
{
    private readonly RideStage _stage = new();
    private readonly List<SceneObject> _things = [];

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void WhoeverComesBackInTheMiddleOfEverythingFindsAllAsItWas()
    {
        BuildCourse();
        _stage.Run.StartTheGame();
        _stage.Run.SetStartAsCheckpoint();
        // Loose things settle first. Each return gets the same half second, so both descriptions
        // are taken in the same state of rest.
        _stage.Game.RunSeconds(0.5f);
        string[] first = Describe();
        var disturbed = new HashSet<string>();
        // A fixed seed makes the rides the same in each test run, so a failure can be repeated.
        var chance = new RandomSource(7);
        for (int attempt = 0; attempt < 20; attempt++)
        {
            float speed = chance.Between(30f, 200f);
            // From 0.3 to 4 s: short rides end in the middle of a delay or an effect, and long
            // fast ones pass the whole course of 54 m. At 200 km/h, 4 s are about 222 m.
            for (float left = chance.Between(0.3f, 4f); left > 0f; left -= TestGame.FrameTime)
            {
                // The speed is in km/h and the body's in m/s, so 90 becomes 25. It is set in each
                // frame, as collisions would otherwise stop the bike at the first obstacle.
                if (_stage.Bike.IsAlive) _stage.Bike.Body.Velocity = _stage.Bike.Body.Velocity with { Z = speed / 3.6f };
                _stage.Game.RunFrames();
            }

            // Describe keeps the order of _things, so the same index means the same thing in both
            // descriptions.
            disturbed.UnionWith(_things.Where((_, i) => Describe()[i] != first[i]).Select(static thing => thing.Name));
            _stage.Run.SetCheckpointButtonClicked();
            _stage.Game.RunSeconds(0.5f);
            Assert.Equal(first, Describe());
            // The slow zone changes the clock's scale and the camera zone the live camera. Neither
            // may outlast the return.
            Assert.Equal((1f, _stage.BikeCam), (_stage.Game.World.Clock.Scale, _stage.Brain.LiveCamera));
        }

        // Guards the test itself: if the bike had never disturbed these things, finding them
        // unchanged would prove nothing.
        Assert.Empty(((string[])["board", "crate", "pile", "stone", "lamp", "sign", "loose", "barrel"]).Except(disturbed));
    }

    private void BuildCourse()
    {
        Add("fence", 12f, new FreeTheObjects { ObjectsToFree = [Stand("board", 14f), Stand("crate", 15f, new RigidBody { IsKinematic = true })], UseAutoDirection = true, ForceAmount = 60f });
        SceneObject pile = Stand("pile", 22f), stone = Stand("stone", 22f, new RigidBody());
        // The stone becomes a child of the pile but keeps its place in the world. Describe notes
        // the parent, so a stone that doesn't return to the pile is noticed.
        stone.MoveTo(pile, keepWorldPose: true);
        Add("tripwire", 18f, new ActivateObject { ActiveObject = pile, InheritVelocityFromPlayerPercent = 1f, ActivateObjects = [Stand("lamp", 24f)], DeactivateObjects = [Stand("sign", 25f)], TriggerDelayTime = 0.3f });
        Stand("loose", 30f, new RigidBody(), new PhysicsObject());
        Add("barrel", 36f, new ExplosiveBarrel { ExplosionForce = 200f });
        Add("slow", 40f, new SlowTimeZone { EnterTime = 0.1f });
        Add("spring", 44f, new AddForce { Force = 300f });
        Add("wind", 50f, new AddForceZone());
        Add("lift", 54f, new Skylift());
        Add("view", 20f, new CameraOffsetZone());
        var tower = new VirtualCamera();
        SceneObject room = Add("room", 48f, new CameraZone { Cam = tower, ShouldLookAtPlayer = true });
        room.Children.Add(new SceneObject("tower") { Components = { tower } });
    }

    /// <summary>
    /// Places are rounded to 0.1 m and leanings to whole degrees, so the small unrest of resting
    /// bodies doesn't count as a change.
    /// </summary>
    private string[] Describe() => [.. _things.Select(static thing =>
        $"{thing.Name} {thing.IsActiveItself} {thing.Parent?.Name} {thing.Transform.Position:F1} {Vectors.AngleBetween(thing.Transform.Up, Vector3.UnitY):F0} {thing.Get<RigidBody>()?.IsKinematic}")];

    /// <summary>
    /// Makes a solid cube of 1 m out of the large trigger that Add gives to everything.
    /// </summary>
    private SceneObject Stand(string name, float z, params Component[] parts)
    {
        SceneObject thing = Add(name, z, parts);
        thing.Get<BoxCollider>()!.IsTrigger = false;
        thing.Get<BoxCollider>()!.Size = Vector3.One;
        thing.Layer = Layers.PhysicsObjects;
        return thing;
    }

    /// <summary>
    /// The parts are attached before the object enters the scene, so they are complete when they
    /// begin to work there.
    /// </summary>
    private SceneObject Add(string name, float z, params Component[] parts)
    {
        var thing = new SceneObject(name) { Components = { new BoxCollider { IsTrigger = true, Size = new Vector3(4f, 4f, 3f) } }, Transform = { LocalPosition = new Vector3(0f, 0.5f, z) } };
        foreach (Component part in parts) thing.Components.Add(part);
        _things.Add(thing);
        return _stage.Game.Scene.Add(thing);
    }
}
