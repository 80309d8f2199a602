using System.Numerics;
using Korvalo.Engine.Cameras;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Cameras;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Levels;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Tests.Bikes;

/// <summary>A wide plain with a bike as players have it, camera and sound included.</summary>
internal sealed class RideStage : IDisposable
{
    private readonly SceneObject _level = new("level") { Components = { new LevelMetaData(), new LevelPath() } };

    /// <param name="path">The way to follow; none for straight on.</param>
    public RideStage(PiecePath? path = null)
    {
        Game.AddBikes();
        Run = Game.Add(new LevelController());
        Game.Add(new SoundController());
        BikeCam = Game.Add(new VirtualCamera { Body = new FollowBody { Offset = new Vector3(4.5f, 1f, 0f) }, Aim = new CameraAim(), Noise = new CameraNoise() });
        Camera = new CameraController { BikeCam = BikeCam };
        Game.Scene.Add(new SceneObject("camera") { Components = { new Camera(), Brain, Camera } });

        _level.Children.Add(new SceneObject("ground") { Components = { new BoxCollider { Size = new Vector3(900f, 2f, 900f), Centre = new Vector3(0f, -1f, 0f) } } });
        _level.Children.Add(new SceneObject("goal") { Components = { new Goal() }, Transform = { LocalPosition = new Vector3(0f, 0f, 400f) } });
        if (path is not null) _level.Children.Add(new SceneObject("path") { Components = { path } });
        Game.Scene.Add(_level);
        LevelPath.Instance!.InitializePath();
        Spawn();
    }

    public TestGame Game { get; } = new();

    public LevelController Run { get; }

    public CameraController Camera { get; }

    public CameraBrain Brain { get; } = new();

    public VirtualCamera BikeCam { get; }

    public BikeHands Hands { get; } = new();

    public BikeController Bike => Run.PlayerBike!;

    /// <summary>Puts a new bike in place of the present one and lets it settle.</summary>
    public void Spawn()
    {
        if (Run.PlayerBike is not null) Bike.Holder.Destroy();
        Run.SpawnBike(new Vector3(0f, 0.8f, 0f), Quaternion.Identity, _level, global::Korvalo.Common.Bike.Null);
        Game.RunFrames(2);
        Bike.Controls = Hands;
    }

    /// <summary>Rides on at a speed, whatever the engine can do.</summary>
    /// <param name="speed">Kilometres per hour.</param>
    public void Roll(float speed, float seconds)
    {
        for (int frames = (int)(seconds / TestGame.FrameTime); frames > 0; frames--)
        {
            Bike.Body.Velocity = Bike.LevelForward * (speed / 3.6f);
            Game.RunFrames();
        }
    }

    public void Dispose() => Game.Dispose();
}
