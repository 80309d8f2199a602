using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Replays;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels;

/// <summary>Runs a level: the bike, the clock, and how far the run has come. It outlives the levels.</summary>
public partial class LevelController : Component
{
    private LevelMetaData? _metaData;

    /// <summary>A level is being tried out, and nothing that happens in it counts.</summary>
    public bool DEBUG_TESTAUSTILA;

    /// <summary>The developers' own test level is loaded.</summary>
    public bool CHEAT_IS_TEST_LEVEL;

    /// <summary>The player is moving the controls on the screen about, and doesn't ride.</summary>
    [NotStored]
    public bool IsEditUIModeOn;

    /// <summary>Raised once in each run, when there is a bike and nothing has begun yet.</summary>
    public event Action? OnLevelLoaded;

    /// <summary>Raised when the run begins.</summary>
    public event Action? OnGameStarted;

    /// <summary>Raised when the player stands at the last checkpoint again.</summary>
    public event Action? OnCheckpointActivated;

    /// <summary>Called by things in the level that switch its lights on or off.</summary>
    public Action<bool>? OnLightToggled;

    public static LevelController? Instance { get; private set; }

    /// <summary>What stands over everything in the loaded level.</summary>
    public LevelMetaData? MetaData => _metaData = _metaData.OrNull() ?? World.Scenes.Get<LevelMetaData>();

    public BikeController? PlayerBike { get; private set; }

    public GameState GameState { get; private set; }

    public GameType GameType { get; private set; } = GameType.SinglePlayer;

    /// <summary>Seconds since the run began.</summary>
    public float GameTime { get; private set; }

    /// <summary>-1 before the first level.</summary>
    public int LevelID { get; private set; } = -1;

    public bool IsGoalReached { get; set; }

    public TrackData? VersusOpponentData { get; private set; }

    public bool IsGameRunning => GameState == GameState.Running;

    public bool IsVersusLevel => GameType != GameType.SinglePlayer;

    public bool IsTournament => GameType == GameType.Tournament;

    public bool IsFriendlyChallenge => GameType == GameType.FriendlyChallenge;

    public bool IsChallengeActive => false;

    public bool IsSecondRoundLevel => LevelDataManager.Instance?.IsSecondRoundLevel(LevelID) ?? false;

    public float CountdownLeftTime => 0f;

    public bool ShouldHoldAbsolutelyStillDuringCountdown => false;

    public void SetLevelID(int index) => LevelID = index;

    public void SetFriendlyChallenge(TrackData trackData)
    {
        VersusOpponentData = trackData;
        GameType = GameType.FriendlyChallenge;
    }

    /// <summary>Applies the shadows that the player has chosen, for close views in menus or for riding.</summary>
    public void SetShadowDistanceQualitySettings(bool isMenu)
    {
    }

    public void StartCountdown()
    {
    }

    public void StartTheGame()
    {
        GameState = GameState.Running;
        Engine.Diagnostics.Callbacks.Raise(OnGameStarted, this);
    }

    /// <summary>A replayed rider is back at a checkpoint, and so is everything in the level.</summary>
    public void SetReplayCheckpoint() => Engine.Diagnostics.Callbacks.Raise(OnCheckpointActivated, this);

    /// <summary>Puts a bike into the level. The first one of a run makes it ready to begin.</summary>
    public SceneObject SpawnBike(Vector3 position, Quaternion rotation, SceneObject parent, Bike bike)
    {
        if (bike == Bike.Null) bike = BikeDataManager.Instance?.CurrentBike ?? Bike.Motocross;
        SceneObject holder = GameData.Instance!.GetBikePrefab(bike).Create();
        holder.Transform.SetPose(position, rotation);
        holder.MoveTo(parent, keepWorldPose: true);
        BikeController made = holder.GetInChildren<BikeController>()!;
        made.SetBikeType(bike);
        made.Controls = new PlayerControls();
        if (GameState != GameState.Null) return holder;

        GameState = GameState.NotStarted;
        Engine.Diagnostics.Callbacks.Raise(OnLevelLoaded, this);
        return holder;
    }

    /// <summary>Puts the player back to where the run began. The clock goes on.</summary>
    public void SetCheckpointButtonClicked()
    {
        if (World.Scenes.Get<StartSpot>() is not { } start) return;
        PlayerBike.OrNull()?.Holder.Destroy();
        SpawnBike(start.Transform.Position, start.Transform.Rotation, start.Object.Parent!, Bike.Null);
        Engine.Diagnostics.Callbacks.Raise(OnCheckpointActivated, this);
    }

    /// <summary>Forgets the run, with its bike and its mode.</summary>
    public void ResetData()
    {
        PlayerBike.OrNull()?.Holder.Destroy();
        PlayerBike = null;
        _metaData = null;
        GameState = GameState.Null;
        GameType = GameType.SinglePlayer;
        GameTime = 0f;
        IsGoalReached = false;
        VersusOpponentData = null;
    }

    protected override void OnWake() => Instance = this;

    protected override void OnDestroyed()
    {
        if (Instance == this) Instance = null;
    }

    protected override void OnFrame()
    {
        if (GameState == GameState.Running) GameTime += World.Clock.FrameTime;
        else if (GameState == GameState.NotStarted && PlayerBike.IsAlive() && HasInput(PlayerBike.Controls)) StartTheGame();
    }

    private static bool HasInput(IBikeControls controls) =>
        controls.IsPressingGas || controls.IsPressingBrake || controls.IsPressingFlipForward || controls.IsPressingFlipBackward
        || BikeInputWrapper.HasJumped;
}
