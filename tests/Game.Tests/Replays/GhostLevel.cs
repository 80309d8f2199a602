/*
 * Builds a small level in a test game, with managers, start, checkpoint and goal, and rides a bike
 * through it. The constructor leaves a bike at the start. StartAgain sets up a further run in the
 * mode that the caller chooses, and Ride then works the controls through a RiderRule, frame by
 * frame, until the caller's condition holds. Whoever makes a level has to dispose of it, which
 * ends its game.
 */
using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Forge.Rides;
using Korvalo.Game.Bikes;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Levels;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Replays;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Tests.Replays;

/// <summary>A level with a checkpoint and a goal for runs that are ridden by rule: straight over a hill and a jump, or flat and winding.</summary>
internal sealed class GhostLevel : IDisposable
{
    public const int Id = 85;

    private static readonly Vector3 Start = new(0f, 0.8f, 0f);

    private static readonly PathPiece[] Bends =
    [
        new() { Length = 30f },
        new() { Type = PathPiece.PieceType.Circle, Radius = 20f, Angle = 120f },
        new() { Length = 30f },
        new() { Type = PathPiece.PieceType.Circle, Radius = 15f, Angle = -170f },
    ];

    private readonly SceneObject _level = new("level") { Components = { new LevelMetaData() } };
    private BikeController? _ridden;
    private RiderRule? _rider;

    /// <param name="route">Of a winding level, in place of the usual one.</param>
    public GhostLevel(bool isCurved = false, PathPiece[]? route = null)
    {
        // The managers come first and the level enters the scene last, so whatever its components
        // look up on entering is there.
        Game.AddBikes();
        Game.Add(new LocalDataManager()).LoadImmediate();
        Game.Add(new LevelDataManager()).LoadImmediate();
        Game.Add(new BikeDataManager { BikeDataStorageSO = Game.World.Assets.Load<BikeDataStorageSO>("data/bikes.json") });
        Run = Game.Add(new LevelController());
        Game.Add(new LevelPath());
        Drives = Game.Add(new TrackDataManager());

        (Vector3 checkpoint, Vector3 goal) = isCurved ? AddBends(route ?? Bends) : AddHills();
        AddPlace("start", "", Start, new StartSpot());
        AddPlace("checkpoint", Tags.Checkpoint, checkpoint, new CheckPoint(), MakeGate());
        AddPlace("goal", Tags.Goal, goal, new Goal(), MakeGate());
        Game.Scene.Add(_level);
        Run.SetLevelID(Id);
        Game.RunFrames(3);
    }

    public TestGame Game { get; } = new();

    public LevelController Run { get; }

    public TrackDataManager Drives { get; }

    public void Dispose() => Game.Dispose();

    /// <summary>Forgets the run, lets the next one have its mode, and puts a bike at the start.</summary>
    public void StartAgain(Action setMode)
    {
        // The mode comes after the reset, which would wipe it, and before the spawning, since
        // IsReplay decides which kind of bike is put there.
        Run.ResetData();
        setMode();
        Run.SetLevelID(Id);
        if (Run.IsReplay) Run.SpawnReplayBike(Start, Quaternion.Identity);
        else Run.SpawnBike(Start, Quaternion.Identity, _level, Bike.Null);
    }

    /// <summary>Rides by rule until something is so, at most for a minute.</summary>
    public void Ride(Func<bool> isOver, float frameTime = TestGame.FrameTime)
    {
        // Counts the time given to the frames, not real time. Running into the minute raises no
        // error, so callers have to check that they got what they waited for.
        for (float time = 0f; time < 60f && !isOver(); time += frameTime)
        {
            if (Run.PlayerBike is { } bike && !Run.IsReplay) PressControls(bike);
            Game.World.RunFrame(frameTime);
        }
    }

    private void PressControls(BikeController bike)
    {
        // A new run can bring a new bike, so hands and rule are made afresh when the bike changes;
        // otherwise they would go on steering the one before.
        if (bike != _ridden)
        {
            var hands = new BikeHands();
            (_ridden, _rider) = (bike, new RiderRule(bike, hands) { WantedSpeed = 60f });
            bike.Controls = hands;
        }

        _rider!.Act();
    }

    /// <summary>
    /// A trigger stops nobody, and with a height of 60 it is also crossed in mid-jump.
    /// </summary>
    private static BoxCollider MakeGate() => new() { Size = new Vector3(2f, 60f, 2f), IsTrigger = true };

    private (Vector3 Checkpoint, Vector3 Goal) AddHills()
    {
        // The bends of 30 and -30 and those of -20 and 20 cancel out. The last 20 is left as a
        // ramp, which breaks off in a drop of 1.5 before Turn levels the landing.
        TrackProfile ground = TrackProfile.From(-10f, 0f).Straight(40f).Bend(10f, 30f).Straight(6f).Bend(8f, -30f).Straight(10f)
            .Bend(8f, -20f).Straight(8f).Bend(10f, 20f).Straight(20f).Bend(8f, 20f).Straight(2f).Step(-1.5f).Turn(0f).Straight(120f);
        _level.Children.Add(TrialYard.CreateMesh(ground));
        // The goal at 140 makes a progress of 1 equal to 140 metres; tests that make up samples or
        // measure in metres rely on that number.
        return (new Vector3(0f, 2.5f, 75f), new Vector3(0f, 0f, 140f));
    }

    private (Vector3 Checkpoint, Vector3 Goal) AddBends(PathPiece[] route)
    {
        var path = new PiecePath { UseAsPlayerPath = true, PathPieces = [.. route] };
        AddPlace("path", "", Vector3.Zero, path);
        // One metre thick and centred half a metre down, so its top is at height 0.
        AddPlace("ground", "", new Vector3(0f, -0.5f, 0f), new BoxCollider { Size = new Vector3(600f, 1f, 600f) });
        return (path.GetPathPosition(0.5f).Position + new Vector3(0f, 0.8f, 0f), path.GetPathPosition(1f).Position);
    }

    private void AddPlace(string name, string tag, Vector3 place, params Component[] components)
    {
        var thing = new SceneObject(name) { Tag = tag };
        thing.Transform.LocalPosition = place;
        foreach (Component component in components) thing.Components.Add(component);
        _level.Children.Add(thing);
    }
}
