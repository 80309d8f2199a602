using System.Numerics;
using Korvalo.Engine.Cameras;
using Korvalo.Engine.Content;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Cameras.Zones;
using Korvalo.Game.Levels;
using Korvalo.Game.Levels.Behaviours;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Levels.Zones;
using Korvalo.Game.Pools;
using Korvalo.Game.Shell;
using Korvalo.Game.Tests.Bikes;

namespace Korvalo.Game.Tests.Levels;

public sealed class ZoneTests : IDisposable
{
    private readonly RideStage _stage = new(new PiecePath { UseAsPlayerPath = true, PathPieces = [new PathPiece { Length = 400f }] });

    private float GameSpeed
    {
        get => _stage.Game.World.Clock.Scale;
        set => _stage.Game.World.Clock.Scale = value;
    }

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void TimeSlowsDownInAZoneAndNobodyStartsAStoppedGame()
    {
        Put(new SlowTimeZone { TimeScale = 0.5f }, 20f, 40f);
        _stage.Run.StartTheGame();
        RollTo(18f);
        Assert.Equal(1f, GameSpeed);
        RollTo(30f);
        Assert.Equal(0.5f, GameSpeed, 0.001f);

        GameSpeed = 0f;
        _stage.Game.RunFrames(30);
        Assert.Equal(0f, GameSpeed);
        GameSpeed = 1f;
        _stage.Game.RunFrames(2);
        Assert.Equal(0.5f, GameSpeed, 0.001f);

        RollTo(43f);
        Assert.InRange(GameSpeed, 0.5f, 0.99f);
        RollTo(70f);
        Assert.Equal(1f, GameSpeed);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void SlowTimeEndsWithTheAttemptAndWithItsZone(bool isZoneGone)
    {
        var zone = new SlowTimeZone();
        Put(zone, 20f, 40f);
        _stage.Run.StartTheGame();
        RollTo(30f);
        if (isZoneGone) zone.Object.IsActiveItself = false;
        else _stage.Spawn();
        Assert.Equal(1f, GameSpeed);
    }

    [Fact]
    public void APushComesOncePerCheckpoint()
    {
        var spring = new AddForce { Direction = new SceneObject("up"), Force = 500f };
        Put(spring, 20f, 22f);
        spring.Object.Children.Add(spring.Direction);
        spring.Direction.Transform.LookAt(spring.Direction.Transform.Position + Vector3.UnitY, Vector3.UnitZ);
        _stage.Run.StartTheGame();

        Assert.InRange(LeapAt(21f), 7f, 11f);
        Assert.InRange(LeapAt(21f), -1f, 3f);
        _stage.Run.SetReplayCheckpoint();
        Assert.InRange(LeapAt(21f), 7f, 11f);
    }

    [Fact]
    public void WindPushesWhatStaysInItAndNothingOnOtherLayers()
    {
        RigidBody light = Drop(layer: 3), other = Drop(layer: 4);
        Put(new AddForceZone { AffectedLayers = 1 << 3, ForceToBeAdded = 5f, ForceDirection = Vector3.UnitX }, 190f, 210f);
        _stage.Game.RunSeconds(1f);
        Assert.Equal(5f, light.Velocity.X, 0.3f);
        Assert.Equal(0f, other.Velocity.X, 0.001f);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void SoftGroundSlowsBikesAndSplashesOnlyWhereItIsWet(bool isDry)
    {
        ObjectPool pool = _stage.Game.Add(new ObjectPool { WaterSplashEffect = new Template("splash", static () => new SceneObject("splash") { Components = { new KeepRotation() } }) });
        var ground = new CustomGround { OverrideWaterSlowDown = true, OverridedWaterSlowDownEffect = 0.2f, IsDry = isDry };
        _stage.Game.Scene.Add(new SceneObject("ground") { Tag = Tags.Water, Components = { new BoxCollider { Size = new Vector3(4f, 0.1f, 100f) }, ground }, Transform = { LocalPosition = new Vector3(0f, -0.03f, 70f) } });
        _stage.Run.StartTheGame();
        RollTo(22f);
        _stage.Hands.Move = 1f;
        _stage.Game.RunSeconds(2f);
        Assert.InRange(_stage.Bike.Velocity.Length() * 3.6f, 10f, 25f);
        Assert.Equal(!isDry, pool.Object.GetAllInChildren<KeepRotation>().Count > 0);
    }

    [Fact]
    public void LevelsShowStretchesThroughCamerasOfTheirOwn()
    {
        VirtualCamera tower = new() { Aim = new CameraAim(), Body = new FollowBody() };
        var zone = new CameraZone { Cam = tower, ShouldLookAtPlayer = true, AimOffset = new Vector3(0f, 2f, 0f) };
        Put(zone, 20f, 60f);
        zone.Object.Children.Add(new SceneObject("tower") { Components = { tower } });
        _stage.Game.Add(new PathCameraZones { ZoneConfigs = [new ZoneConfig { Start = 0.3f, End = 0.4f, PositionMode = CameraPositionMode.Fixed, CameraPosition = new Vector3(9f, 9f, 140f) }] });
        _stage.Run.StartTheGame();
        _stage.Game.RunFrames(2);

        Assert.Equal(_stage.BikeCam, _stage.Brain.LiveCamera);
        RollTo(59f);
        Assert.Equal(tower, _stage.Brain.LiveCamera);
        Assert.Equal(2f, tower.LookAt!.Transform.Position.Y - _stage.Bike.LookAtPosition.Y, 0.05f);
        RollTo(70f);
        Assert.Equal(_stage.BikeCam, _stage.Brain.LiveCamera);
        RollTo(130f);
        Assert.Equal(new Vector3(9f, 9f, 140f), _stage.Brain.LiveCamera!.Transform.Position);
        RollTo(170f);
        Assert.Equal(_stage.BikeCam, _stage.Brain.LiveCamera);
    }

    [Fact]
    public void ABikeThatComesBackInAZoneIsSeenThroughItsCamera()
    {
        var statue = new SceneObject("statue");
        VirtualCamera tower = new() { LookAt = statue };
        var zone = new CameraZone { Cam = tower };
        Put(zone, -10f, 10f);
        zone.Object.Children.Add(new SceneObject("tower") { Components = { tower } });
        _stage.Run.StartTheGame();
        _stage.Game.RunFrames(3);
        RollTo(40f);
        Assert.Equal(_stage.BikeCam, _stage.Brain.LiveCamera);
        _stage.Bike.KillPlayer(new BikeController.DeathParameters());
        _stage.Spawn();
        _stage.Game.RunFrames(3);
        Assert.Equal((tower, statue), (_stage.Brain.LiveCamera, tower.LookAt));
        RollTo(40f);
        Assert.Equal(_stage.BikeCam, _stage.Brain.LiveCamera);
    }

    [Fact]
    public void WhoComesBackFromAStretchWithItsOwnCameraIsSeenAtOnce()
    {
        var zone = new ZoneConfig { Start = 0.3f, End = 0.4f, BlendTimeMode = BlendTimeMode.OverrideExitTime, ExitTime = 3f };
        _stage.Game.Add(new PathCameraZones { ZoneConfigs = [zone] });
        _stage.Run.StartTheGame();
        RollTo(130f);
        Assert.NotEqual(_stage.BikeCam, _stage.Brain.LiveCamera);
        _stage.Spawn();
        _stage.Game.RunFrames(3);
        Assert.Equal((_stage.BikeCam, false), (_stage.Brain.LiveCamera, _stage.Brain.IsBlending));
    }

    private void Put(Component zone, float from, float to)
    {
        var box = new BoxCollider { IsTrigger = true, Size = new Vector3(10f, 20f, to - from) };
        _stage.Game.Scene.Add(new SceneObject("zone") { Components = { box, zone }, Transform = { LocalPosition = new Vector3(0f, 0f, (from + to) / 2f) } });
    }

    private RigidBody Drop(int layer)
    {
        var body = new RigidBody { HasGravity = false };
        _stage.Game.Scene.Add(new SceneObject("leaf") { Layer = layer, Components = { new SphereCollider(), body }, Transform = { LocalPosition = new Vector3(12f - layer * 4f, 5f, 200f) } });
        return body;
    }

    private void RollTo(float z)
    {
        for (int frames = 0; _stage.Bike.Position.Z < z; frames++)
        {
            Assert.True(frames < 3000);
            _stage.Roll(50f, TestGame.FrameTime);
        }
    }

    /// <summary>Metres a second upwards that a bike gets at a place.</summary>
    private float LeapAt(float z)
    {
        _stage.Bike.Body.Velocity = Vector3.Zero;
        _stage.Bike.Body.Transform.Position = new Vector3(0f, 0.8f, z - 5f);
        float highest = 0f;
        for (int i = 0; i < 60; i++)
        {
            _stage.Bike.Body.Velocity = _stage.Bike.Body.Velocity with { Z = 10f };
            _stage.Game.RunFrames();
            highest = MathF.Max(highest, _stage.Bike.Body.Velocity.Y);
        }

        return highest;
    }
}
