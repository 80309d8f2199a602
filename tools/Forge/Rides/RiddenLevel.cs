using System.Numerics;
using Korvalo.Engine;
using Korvalo.Engine.Content;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.Storage;
using Korvalo.Game.Bikes;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Levels;
using Korvalo.Game.Shell;

namespace Korvalo.Forge.Rides;

/// <summary>
/// A level of the game with its run, without window and sound, for riders by rule. A program can hold one at a time: the run, the route
/// and others are known to everybody.
/// </summary>
public sealed class RiddenLevel : IDisposable
{
    private const int BuildingFrames = 5;

    private readonly BikeStatValues _stats = BikeStatValues.Stock;
    private readonly World? _own;
    private readonly Goal _goal;

    /// <param name="level">The name of its file without ending.</param>
    /// <exception cref="InvalidOperationException">It can't be loaded, or has no start or goal.</exception>
    public RiddenLevel(AssetStore assets, string level, BikeStatValues stats)
        : this(assets, stats, world => world.Scenes.Load(level))
    {
    }

    /// <summary>A level that stands in no file.</summary>
    public RiddenLevel(AssetStore assets, SceneObject level, BikeStatValues stats)
        : this(assets, stats, world => world.Scenes.Create("level").Add(level))
    {
    }

    /// <summary>The level that a running game has loaded. The game goes on after this.</summary>
    public RiddenLevel(World game)
    {
        World = game;
        Run = LevelController.Instance!;
        _goal = FindGoal();
        Run.OnPlayerBikeSet += TakeBike;
        TakeBike();
    }

    private RiddenLevel(AssetStore assets, BikeStatValues stats, Action<World> load)
    {
        _stats = stats;
        World = _own = new World(isStepped: true) { Assets = assets, Preferences = new Preferences() };
        GameWorld.Enter(World);
        var data = new GameData
        {
            BikeDataStorageSO = assets.Load<BikeDataStorageSO>("data/bikes.json"), RampDataPrefab = assets.Load<Template>("templates/ramps.json"),
        };
        Run = new LevelController();
        World.Scenes.Create("shared").Add(new SceneObject("run") { Components = { data, Run } });
        Run.OnPlayerBikeSet += TakeBike;

        World.Scenes.Sources.Add(new SceneFolder(assets, "levels"));
        load(World);
        for (int i = 0; i < BuildingFrames; i++) World.RunFrame(Clock.StepTime);
        _goal = FindGoal();
    }

    /// <summary>After each step of a ride.</summary>
    public event Action? Stepped;

    public World World { get; }

    public LevelController Run { get; }

    public BikeHands Hands { get; } = new();

    /// <summary>The one that is ridden now; each respawn brings another.</summary>
    public BikeController Bike { get; private set; } = null!;

    /// <summary>Metres along z.</summary>
    public float GoalZ => _goal.Transform.Position.Z;

    /// <summary>Lets the rider come back at a checkpoint, whether he has been there or not.</summary>
    public void ComeBackAt(CheckPoint checkpoint)
    {
        Run.SetCheckpointReached(checkpoint.Object, isEditorDebug: true);
        Run.SetCheckpointButtonClicked();
        Run.StartTheGame();
        Step();
    }

    /// <summary>Puts a new bike at rest somewhere, with the level as it was at first.</summary>
    public void PutBike(Vector3 place)
    {
        Run.DestroyPlayerBike();
        Run.SpawnBike(place, Quaternion.Identity, Run.MetaData!.Object, default);
        Run.SetReplayCheckpoint();
        Run.StartTheGame();
        Step();
    }

    /// <summary>Starts it from the beginning, as players do after a crash.</summary>
    /// <exception cref="InvalidOperationException">It stands in no file.</exception>
    public void BeginAnew()
    {
        (Hands.Move, Hands.Lean) = (0f, 0f);
        Run.ResetData();
        if (!LevelRenewal.TryRenew(Run.MetaData!.Object.Scene!)) throw new InvalidOperationException("The level can't begin anew in its place.");

        // The first of those frames only reads the file.
        for (int i = 1; i < BuildingFrames; i++) World.RunFrame(Clock.StepTime);
    }

    public void Step()
    {
        World.RunFrame(Clock.StepTime);

        // Rides are measured where things are, not where they are drawn.
        World.Physics.ShowExactly();
        Stepped?.Invoke();
    }

    public void Dispose()
    {
        Run.OnPlayerBikeSet -= TakeBike;
        if (_own is null) return;
        _own.Dispose();
        GameWorld.Leave();
    }

    private Goal FindGoal()
    {
        if (Run.PlayerBike is null) throw new InvalidOperationException("The level can't be loaded, or has no start.");
        return World.Scenes.Get<Goal>() ?? throw new InvalidOperationException("The level has no goal.");
    }

    private void TakeBike()
    {
        Bike = Run.PlayerBike!;
        Bike.Controls = Hands;
        Bike.ApplyStats(_stats);
    }
}
