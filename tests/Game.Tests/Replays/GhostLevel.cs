using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.Storage;
using Korvalo.Forge.Rides;
using Korvalo.Game.Bikes;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Levels;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Replays;

namespace Korvalo.Game.Tests.Replays;

/// <summary>A level with hills, a jump and a goal, in which runs are ridden by rule and recorded.</summary>
internal sealed class GhostLevel : IDisposable
{
    private const float GoalZ = 170f;

    private readonly TemporaryFolder _folder = new();
    private readonly SceneObject _level = new("level") { Components = { new LevelMetaData() } };
    private RiderRule? _rider;

    public GhostLevel()
    {
        DataFolder.Path = _folder.Path;
        Game.AddBikes();
        Game.Add(new BikeDataManager { BikeDataStorageSO = Game.World.Assets.Load<BikeDataStorageSO>("data/bikes.json") });
        Run = Game.Add(new LevelController());
        Path = Game.Add(new LevelPath());
        Drives = Game.Add(new TrackDataManager());

        TrackProfile ground = TrackProfile.From(-10f, 0f).Straight(40f)
            .Bend(10f, 30f).Straight(6f).Bend(8f, -30f).Straight(10f).Bend(8f, -20f).Straight(8f).Bend(10f, 20f).Straight(20f)
            .Bend(8f, 20f).Straight(2f).Step(-1.5f).Turn(0f).Straight(50f).Bend(12f, 10f).Straight(10f).Bend(12f, -10f).Straight(80f);
        _level.Children.Add(TrialYard.CreateMesh(ground));
        _level.Children.Add(new SceneObject("start") { Components = { new StartSpot() }, Transform = { LocalPosition = new Vector3(0f, 0.8f, 0f) } });
        _level.Children.Add(new SceneObject("goal")
        {
            Tag = Tags.Goal,
            Components = { new Goal(), new BoxCollider { Size = new Vector3(6f, 60f, 1f), IsTrigger = true } },
            Transform = { LocalPosition = new Vector3(0f, 0f, GoalZ) },
        });
        Game.Scene.Add(_level);
        Path.InitializePath();
    }

    public TestGame Game { get; } = new();

    public LevelController Run { get; }

    public LevelPath Path { get; }

    public TrackDataManager Drives { get; }

    public void Dispose()
    {
        Game.Dispose();
        _folder.Dispose();
    }

    /// <summary>Lets the rule ride on until something is so.</summary>
    public void RideUntil(Func<bool> isOver, float frameTime = TestGame.FrameTime, Action? afterFrame = null)
    {
        for (float time = 0f; time < 60f && !isOver(); time += frameTime)
        {
            if (Run.PlayerBike is { } bike)
            {
                if (_rider is null || bike.Controls is not BikeHands)
                {
                    var hands = new BikeHands();
                    bike.Controls = hands;
                    _rider = new RiderRule(bike, hands) { WantedSpeed = 60f };
                }

                _rider.Act();
            }

            Game.World.RunFrame(frameTime);
            afterFrame?.Invoke();
        }
    }
}
