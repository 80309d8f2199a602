using System.Numerics;
using Korvalo.Engine;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.Storage;
using Korvalo.Game.Bikes;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Levels;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Shell;

namespace Korvalo.Forge.Rides;

/// <summary>
/// A level of the game with its run, without window and sound, for riders by rule. A program can hold one at a time: the run, the route
/// and others are known to everybody.
/// </summary>
public sealed class RiddenLevel : IDisposable
{
    private const int BuildingFrames = 5;

    /// <summary>Metres of the way from one turn of a spiral to the next, at least.</summary>
    private const float ShortestTurn = 30f;

    private readonly BikeStatValues _stats = BikeStatValues.Stock;
    private readonly World? _own;
    private readonly Action<BikeHands>? _press;
    private readonly Goal _goal;

    /// <summary>The way of a level with bends.</summary>
    private readonly PiecePath? _route;

    /// <param name="level">The name of its file without ending.</param>
    /// <exception cref="InvalidOperationException">It can't be loaded, or has no start or goal.</exception>
    /// <param name="bike">The model; none of them means the first one.</param>
    public RiddenLevel(AssetStore assets, string level, BikeStatValues stats, Bike bike = default)
        : this(assets, stats, world => world.Scenes.Load(LevelFiles.GetScene(assets, level)), bike)
    {
    }

    /// <summary>A level that stands in no file.</summary>
    public RiddenLevel(AssetStore assets, SceneObject level, BikeStatValues stats)
        : this(assets, stats, world => world.Scenes.Create("level").Add(level))
    {
    }

    /// <summary>The level that a running game has loaded. The game goes on after this.</summary>
    /// <param name="press">Passes on what the rider wants, by keys for instance. Without it the bike hears him itself, and is a stock one.</param>
    public RiddenLevel(World game, Action<BikeHands>? press = null)
    {
        World = game;
        _press = press;
        Run = LevelController.Instance!;
        _goal = FindGoal();
        _route = FindRoute();
        Run.OnPlayerBikeSet += TakeBike;
        TakeBike();
    }

    private RiddenLevel(AssetStore assets, BikeStatValues stats, Action<World> load, Bike bike = default)
    {
        _stats = stats;
        World = _own = new World(isStepped: true) { Assets = assets, Preferences = new Preferences() };
        GameWorld.Enter(World);
        var data = new GameData
        {
            BikeDataStorageSO = assets.Load<BikeDataStorageSO>("data/bikes.json"), RampDataPrefab = assets.Load<Template>("templates/ramps.json"),
            LevelChallengePropLibrary = assets.Load<LevelChallengePropLibrary>("data/challenge_props.json"),
            LevelChallengeAssetLibrary = assets.Load<LevelChallengeAssetLibraryUI>("data/challenge_texts.json"),
        };
        Run = new LevelController { overrideBike = bike };
        World.Scenes.Create("shared").Add(new SceneObject("run") { Components = { data, Run } });
        Run.OnPlayerBikeSet += TakeBike;

        World.Scenes.Sources.Add(new SceneFolder(assets, LevelFiles.Folder));
        load(World);
        for (int i = 0; i < BuildingFrames; i++) World.RunFrame(Clock.StepTime);
        _goal = FindGoal();
        _route = FindRoute();
    }

    /// <summary>After each step of a ride.</summary>
    public event Action? Stepped;

    public World World { get; }

    public LevelController Run { get; }

    public BikeHands Hands { get; } = new();

    /// <summary>The one that is ridden now; each respawn brings another.</summary>
    public BikeController Bike { get; private set; } = null!;

    /// <summary>Metres from the start. In levels with bends, rides are measured as if the way had been pulled straight: see <see cref="Straighten"/>.</summary>
    public float GoalZ => Straighten(_goal.Transform.Position).Z;

    /// <summary>Where the bike is: metres to the right of the way, up, and from the start.</summary>
    public Vector3 BikePlace => StraightenPart(Bike.Position);

    /// <summary>Pulls the way straight, so that z counts its metres.</summary>
    public Vector3 Straighten(Vector3 place) => _route?.Straighten(place) ?? place;

    /// <summary>Where that is in the world.</summary>
    public Vector3 Lay(Vector3 straight) => _route?.Lay(straight) ?? straight;

    /// <summary>Everything about the bike on the way pulled straight.</summary>
    public Frame Capture(float time)
    {
        Quaternion rotation = Bike.Body.Rotation;
        if (_route is not null) rotation = Rotations.About(Vector3.UnitY, -_route.GetHeading(BikePlace.Z)) * rotation;
        return new Frame(time, BikePlace, rotation, StraightenPart(Bike.FrontWheel.Position), StraightenPart(Bike.RearWheel.Position));
    }

    /// <summary>Lets the rider come back at a checkpoint, whether he has been there or not.</summary>
    public void ComeBackAt(CheckPoint checkpoint)
    {
        Run.SetCheckpointReached(checkpoint.Object, isEditorDebug: true);
        ComeBack();
    }

    /// <summary>Lets the rider come back where he last did, with all that moves as it was then.</summary>
    public void ComeBack()
    {
        Run.SetCheckpointButtonClicked();
        Run.StartTheGame();
        Step();
    }

    /// <summary>Puts a new bike at rest somewhere, with the level as it was at first.</summary>
    /// <param name="bike">None of them means the one that the player rides.</param>
    public void PutBike(Vector3 place, Bike bike = default)
    {
        Quaternion rotation = _route is null ? Quaternion.Identity : Rotations.About(Vector3.UnitY, _route.GetHeading(Straighten(place).Z));
        Run.DestroyPlayerBike();
        Run.SpawnBike(place, rotation, Run.MetaData!.Object, bike);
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
        _press?.Invoke(Hands);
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

    /// <summary>Whoever flies high over a spiral is nearer to its next turn than to the one that he rides on.</summary>
    private Vector3 StraightenPart(Vector3 place)
    {
        Vector3 nearest = Straighten(place);
        if (_route is null || Bike is not { IsAlive: true, LevelProgress01: > 0f }) return nearest;
        float ridden = Bike.LevelProgress01 * _route.Length;
        return MathF.Abs(nearest.Z - ridden) < ShortestTurn ? nearest : _route.Straighten(place, ridden);
    }

    private PiecePath? FindRoute() => World.Scenes.GetAll<PiecePath>().Find(static path => path.UseAsPlayerPath);

    private Goal FindGoal()
    {
        if (Run.PlayerBike is null) throw new InvalidOperationException("The level can't be loaded, or has no start.");
        return World.Scenes.Get<Goal>() ?? throw new InvalidOperationException("The level has no goal.");
    }

    private void TakeBike()
    {
        Bike = Run.PlayerBike!;
        if (_press is not null) return;
        Bike.Controls = Hands;
        Bike.ApplyStats(_stats);
    }
}
