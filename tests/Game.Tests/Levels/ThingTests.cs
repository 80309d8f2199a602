/*
 * Checks the things that stand or move in a level: loose and hinged objects, a lift, a barrel,
 * traffic, guns, bullets and explosions. Each test puts together small scene objects in code or
 * loads an asset, adds them to the scene of a RideStage, lets game time pass and looks at where
 * things ended up. Where a bike matters, the run is started first and the bike is rolled or placed
 * by hand. Several tests then call SetReplayCheckpoint, which has to bring the things back to how
 * they began.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Levels;
using Korvalo.Game.Levels.Behaviours;
using Korvalo.Game.Levels.Guns;
using Korvalo.Game.Levels.Spawners;
using Korvalo.Game.Levels.Things;
using Korvalo.Game.Pools;
using Korvalo.Game.Shell;
using Korvalo.Game.Tests.Bikes;

namespace Korvalo.Game.Tests.Levels;

public sealed class ThingTests : IDisposable
{
    private readonly RideStage _stage = new();

    public void Dispose() => _stage.Dispose();

    /// <summary>Of many corners that nearly lie in the same planes, some are a hair's breadth outside.</summary>
    [Fact]
    public void APileOfPolesIsAsSolidAsItLooks()
    {
        var place = new Vector3(0f, 50f, 100f);
        var thing = new MeshCollider { Mesh = _stage.Game.World.Assets.Load<Mesh>("models/oars.glb#oars"), IsConvex = true };
        _stage.Game.Scene.Add(new SceneObject("pile") { Components = { thing }, Transform = { LocalPosition = place } });
        // The ray starts 5 above the pile and goes down, so 5 minus the hit distance is the height
        // of the top over the pile's own origin. A hull that lost its outermost corners would come
        // out lower than 0.83.
        Assert.True(_stage.Game.World.Physics.RayCast(place + 5f * Vector3.UnitY, -Vector3.UnitY, 20f, out RayHit hit));
        Assert.Equal(0.83f, 5f - hit.Distance, 0.02f);
    }

    [Fact]
    public void AThingWaitsForABikeAndIsBackWithThePlayer()
    {
        var raft = new PhysicsObject { WaitForBikeTouch = true, FreezeRotation = true, MovingAxis = { MoveAmount = 2f } };
        SceneObject part = new("plank");
        var thing = new SceneObject("raft") { Components = { new BoxCollider(), new ConfigurableJoint(), raft }, Children = { part }, Transform = { LocalPosition = new Vector3(0f, 10f, 100f) } };
        _stage.Game.Scene.Add(thing);
        // Three rounds show that the raft can be put back again and again: each begins by checking
        // that it hangs still at 10 and that its child has the waiting tag once more.
        for (int attempt = 0; attempt < 3; attempt++)
        {
            _stage.Game.RunSeconds(0.5f);
            Assert.Equal((10f, Tags.WaitForBikeTouch, Layers.PhysicsObjects), (thing.Transform.Position.Y, part.Tag, part.Layer));
            // The touch is reported by hand, so no bike is needed. It frees the raft to sink by
            // its MoveAmount of 2, from 10 to 8, and takes the waiting tag off the child too.
            raft.OnBikeTouch();
            _stage.Game.RunSeconds(2f);
            Assert.Equal((Tags.Untagged, Tags.Untagged), (thing.Tag, part.Tag));
            Assert.Equal(new Vector3(0f, 8f, 100f), thing.Transform.Position, static (a, b) => Vector3.Distance(a, b) < 0.1f);
            _stage.Run.SetReplayCheckpoint();
        }
    }

    [Fact]
    public void WhatABikeHasPushedAsideIsBackWithThePlayer()
    {
        var body = new RigidBody();
        var crate = new SceneObject("crate") { Components = { new BoxCollider(), body, new PhysicsObject() }, Transform = { LocalPosition = new Vector3(0f, 0.5f, 100f) } };
        _stage.Game.Scene.Add(crate);
        _stage.Game.RunFrames();
        // With VelocityChange the mass doesn't matter: the crate leaves at 5 to the side and can
        // be at most 2.5 away after half a second, of which more than 1 is asked.
        body.AddForce(new Vector3(5f, 5f, 0f), ForceMode.VelocityChange);
        _stage.Game.RunSeconds(0.5f);
        Assert.True(crate.Transform.Position.X > 1f);
        _stage.Run.SetReplayCheckpoint();
        // Time passes before the comparison, so a crate that was put back but kept its old speed
        // would have drifted off again.
        _stage.Game.RunSeconds(0.5f);
        Assert.Equal(new Vector3(0f, 0.5f, 100f), crate.Transform.Position, static (a, b) => Vector3.Distance(a, b) < 0.02f);
    }

    [Fact]
    public void AHingeTurnsAboutItsAnchorAndASpringBringsItBack()
    {
        var seeSaw = new PhysicsObject { Type = PhysicsObject.PhysicsObjectType.HingeWithSpring };
        var thing = new SceneObject("see-saw") { Components = { new BoxCollider { Size = new Vector3(2f, 0.2f, 6f) }, new RigidBody(), new ConfigurableJoint(), seeSaw }, IsActiveItself = false, Transform = { LocalPosition = new Vector3(0f, 10f, 100f) } };
        _stage.Game.Scene.Add(thing);
        // The joint gets its settings while the object is switched off, and switching it on
        // afterwards brings the finished hinge into play.
        seeSaw.SetValues();
        thing.IsActiveItself = true;
        _stage.Game.RunFrames();
        thing.Get<RigidBody>()!.AddTorque(Vector3.UnitX * 400f, ForceMode.Impulse);
        float widest = 0f;
        for (int i = 0; i < 60; i++)
        {
            _stage.Game.RunFrames();
            // The widest tilt is gathered over 60 frames because the spring may already be
            // swinging back at the last one. The lower bound of 0.5 degrees catches a hinge that
            // is stuck, the upper one a spring that doesn't hold.
            widest = MathF.Max(widest, Vectors.AngleBetween(thing.Transform.Up, Vector3.UnitY));
        }

        Assert.InRange(widest, 0.5f, 45f);
        _stage.Game.RunSeconds(3f);
        Assert.InRange(Vectors.AngleBetween(thing.Transform.Up, Vector3.UnitY), 0f, 0.5f);
        Assert.Equal(new Vector3(0f, 10f, 100f), thing.Transform.Position, static (a, b) => Vector3.Distance(a, b) < 0.05f);
    }

    [Fact]
    public void ALiftThrowsWhoWaitsOnIt()
    {
        var lamp = new SceneObject("lamp") { IsActiveItself = false };
        _stage.Game.Scene.Add(lamp);
        _stage.Game.Scene.Add(new SceneObject("lift") { Components = { new SphereCollider { IsTrigger = true, Radius = 1f }, new Skylift { VelocityToBeAdded = 20f, ActivateThese = [lamp] } }, Transform = { LocalPosition = new Vector3(0f, 0f, 8f), LocalScale = new Vector3(3f) } });
        _stage.Run.StartTheGame();
        // The bike rolls on at speed and the lamp must stay dark, so riding past is not enough to
        // set off the lift.
        _stage.Roll(60f, 1.5f);
        Assert.False(lamp.IsActive);

        // Now the bike is set down on the lift without any speed, which counts as waiting. A
        // second later the lamp is lit and the bike is in the air, and the lamp goes out again by
        // itself.
        _stage.Bike.Body.SetPose(new Vector3(0f, 0.8f, 8f), Quaternion.Identity);
        _stage.Bike.Body.Velocity = Vector3.Zero;
        _stage.Game.RunSeconds(1f);
        Assert.True(lamp.IsActive);
        Assert.InRange(_stage.Bike.Position.Y, 4f, 15f);
        _stage.Game.RunSeconds(3f);
        Assert.False(lamp.IsActive);
    }

    [Fact]
    public void ABarrelThrowsTheBikeAwayAndIsWholeAgainAfterwards()
    {
        var barrel = new SceneObject("barrel") { Components = { new BoxCollider { IsTrigger = true, Size = new Vector3(1f, 2f, 1f) }, new ExplosiveBarrel() }, Transform = { LocalPosition = new Vector3(0f, 0.5f, 10f) } };
        _stage.Game.Scene.Add(barrel);
        _stage.Run.StartTheGame();
        BikeController bike = _stage.Bike;
        // Rolling one frame at a time stops as soon as the rider is dead, and the limit of 120
        // frames ends the loop if the barrel never goes off.
        for (int i = 0; i < 120 && bike.IsAlive; i++) _stage.Roll(50f, TestGame.FrameTime);
        _stage.Game.RunFrames(2);
        Assert.Equal((false, false), (bike.IsAlive, barrel.IsActive));
        Assert.Equal(FailReason.Explosion, _stage.Run.LatestDeathParameters!.FailReason);
        // The bike came along positive z, so a speed at or below zero means that the blast stopped
        // it or threw it back.
        Assert.InRange(bike.Velocity.Z, -25f, 0f);
        _stage.Run.SetReplayCheckpoint();
        // No frame runs in between, so the barrel has to be whole as soon as the checkpoint is
        // set.
        Assert.True(barrel.IsActive);
    }

    /// <summary>
    /// Cars of length 1 stand 20 apart, but cars of length 30 need 30, as they would otherwise
    /// overlap.
    /// </summary>
    [Theory]
    [InlineData(1f, 20f)]
    [InlineData(30f, 30f)]
    public void TrafficKeepsItsDistances(float length, float distance)
    {
        var car = new Template("car", () => new SceneObject("car") { Components = { new BoxCollider { Size = new Vector3(1f, 1f, length) } } });
        var road = new SplineContainer { Splines = [new Spline { Knots = [new Knot(Vector3.Zero), new Knot(new Vector3(100f, 0f, 0f))] }] };
        // The empty entry among the prefabs must be tolerated and leave no gap in the row of cars.
        var spawner = new SplineObjectSpawner { ObjectPrefabs = [null, car], Spline = road, Prewarm = true };
        _stage.Game.Add(road);
        _stage.Game.Add(spawner);
        for (int i = 0; i < 5; i++)
        {
            // Looking five times, 3.1 seconds apart, catches the cars at different points of their
            // way, including when some leave the road and others join it.
            _stage.Game.RunSeconds(3.1f);
            float[] places = [.. spawner.Object.Children.Where(static thing => thing.IsActive).Select(static thing => thing.Transform.Position.X).Order()];
            // On 100 m of road a distance of 20 asks for at least 4 cars and a distance of 30 for
            // at least 2, so that the pairwise check below has something to compare.
            Assert.InRange(places.Length, (int)(100f / distance) - 1, 6);
            Assert.All(places.Zip(places.Skip(1)), pair => Assert.Equal(distance, pair.Second - pair.First, 0.05f));
        }
    }

    [Fact]
    public void AGunTakesItsBulletsAgain()
    {
        var template = new Template("bullet", static () =>
        {
            var shell = new SceneObject("shell");
            return new SceneObject("bullet") { Components = { new Bullet { BulletObject = shell } }, Children = { shell } };
        });
        var barrel = new SceneObject("barrel") { Transform = { LocalPosition = new Vector3(50f, 30f, 0f) } };
        var gun = new Gun { BulletPrefab = template, BarrelTransform = barrel, BulletsPerSecond = 20f, MaxBullets = 12, MaxSpreadAngle = 0f, UseRaycast = true };
        _stage.Game.Scene.Add(new SceneObject("gun") { Components = { gun }, Children = { barrel } });
        _stage.Game.RunSeconds(0.5f);
        SceneObject first = gun.Object.GetInChildren<Bullet>()!.BulletObject!;
        Assert.InRange(first.Transform.Position.Z, 25f, 60f);
        // The barrel points along z at a height of 30, so being lower than 29.9 shows that the
        // bullet drops as it flies.
        Assert.InRange(first.Transform.Position.Y, 10f, 29.9f);
        _stage.Game.RunSeconds(4f);
        // At 20 bullets per second about 90 have been fired by now, yet there are at most 12
        // objects, so old ones must have been used again.
        Assert.InRange(gun.Object.GetAllInChildren<Bullet>().Count, 10, 12);

        gun.IsEnabled = false;
        _stage.Game.RunSeconds(1f);
        gun.IsEnabled = true;
        _stage.Game.RunFrames(5);
        // Five frames are time for about two shots. The twenty that fell into the second of rest
        // must not be made up for, or more bullets would be close to the barrel.
        Assert.InRange(gun.Object.GetAllInChildren<Bullet>().Count(bullet => bullet.BulletObject!.Transform.Position.Z < 20f), 0, 2);
    }

    [Fact]
    public void ABulletEndsWhereItHits()
    {
        var shell = new SceneObject("shell") { Components = { new SphereCollider { IsTrigger = true, Radius = 0.2f } } };
        var splash = new SceneObject("splash");
        var bullet = new Bullet { BulletObject = shell, ImpactObject = splash };
        _stage.Game.Scene.Add(new SceneObject("bullet") { Components = { bullet }, Children = { shell, splash } });
        _stage.Game.Scene.Add(new SceneObject("wall") { Components = { new BoxCollider { Size = new Vector3(4f, 8f, 1f) } }, Transform = { LocalPosition = new Vector3(50f, 4f, 8f) } });
        // The shell's own trigger collider has to notice the wall, as the ray is turned off.
        // Without a hit, a speed of 30 would carry the bullet far past the wall within the second.
        bullet.SetBullet(new Vector3(50f, 4f, 0f), Vector3.UnitZ, 30f, useRaycast: false);
        _stage.Game.RunSeconds(1f);
        Assert.Equal((false, true), (bullet.IsFlying, splash.IsActive));
        Assert.InRange(splash.Transform.Position.Z, 7f, 9f);
    }

    [Fact]
    public void ATurnipEndsARide()
    {
        SceneObject turnip = _stage.Game.World.Assets.Load<Template>("templates/props/turnip.json").Instantiate(_stage.Game.Scene);
        _stage.Run.StartTheGame();
        // The turnip starts 6 in front of the bike and comes towards it at 32, so it arrives after
        // about 0.2 seconds, well within the 0.4 that are run.
        turnip.Get<Bullet>()!.SetBullet(_stage.Bike.Position + new Vector3(0f, 0.2f, 6f), -Vector3.UnitZ, 32f, useRaycast: false);
        _stage.Game.RunSeconds(0.4f);
        Assert.Equal((false, false), (_stage.Bike.IsAlive, turnip.Get<Bullet>()!.IsFlying));
    }

    [Fact]
    public void AnExplosionForShowComesOnceForEachBikeThatPasses()
    {
        // KeepRotation serves as a mark by which the explosions can be counted in the scene.
        _stage.Game.Add(new ObjectPool { Explosion = new Template("bang", static () => new SceneObject("bang") { Components = { new KeepRotation() } }) });
        var mine = new SceneObject("mine");
        _stage.Game.Scene.Add(mine);
        var trigger = new BoxCollider { IsTrigger = true, Size = new Vector3(4f, 4f, 4f) };
        // Several explosions are allowed, so it can't be a limit of one that keeps the count down
        // when the parts of a bike pass through the wire.
        _stage.Game.Scene.Add(new SceneObject("wire") { Components = { trigger, new Explosion { ExplosionPosition = mine, ScaleOfExplosion = 1f, AllowMultipleExplosions = true } }, Transform = { LocalPosition = new Vector3(0f, 0f, 10f) } });
        _stage.Run.StartTheGame();
        _stage.Roll(50f, 2f);
        Assert.Single(_stage.Game.World.Scenes.GetAll<KeepRotation>());
    }
}
