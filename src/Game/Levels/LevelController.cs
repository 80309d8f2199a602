using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Challenges;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Experience;
using Korvalo.Game.Levels.Air;
using Korvalo.Game.Online;
using Korvalo.Game.Online.Analytics;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Input;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Levels;

/// <summary>Runs a level from its start to its goal: state, clocks and result of the run, and who rides in it. It outlives the levels.</summary>
public partial class LevelController : Component
{
    /// <summary>The camera that the player sees levels through.</summary>
    public Camera? MainCamera;

    private LevelMetaData? _metaData;

    public static LevelController? Instance { get; private set; }

    /// <summary>The present run. Each begins with a new one.</summary>
    public Ride Ride { get; private set; } = new();

    public GameState GameState
    {
        get => Ride.State;
        private set
        {
            Ride.State = value;
            GameCenterAchievements.IsRaceRunning = value == GameState.Running;
        }
    }

    public GameResult GameResult => Ride.Outcome;

    /// <summary>The result of the present run or, before it has one, of the one before.</summary>
    public GameResult LatestGameResult { get; private set; }

    /// <summary>Seconds since the run began. Deaths don't stop it, the goal does.</summary>
    public float GameTime => Ride.Times.Time;

    /// <summary>The clock that ghosts and recordings go by, in physics steps. It goes on after a victory.</summary>
    public float GhostGameTime => Ride.Times.GhostTime;

    /// <summary>Seconds since a victory.</summary>
    public float GameFinishedTime => Ride.Times.SinceVictory;

    /// <summary>-1 before the first level.</summary>
    public int LevelID { get; private set; } = -1;

    public bool IsGoalReached => Ride.IsGoalReached;

    /// <summary>The player is moving the controls on the screen about, and doesn't ride.</summary>
    public bool IsEditUIModeOn { get; set; }

    /// <summary>The player has started the level anew from within it, and needn't look around first.</summary>
    public bool IsRestart { get; set; }

    public int NumberOfBackflipsDone => Ride.Flips.Back;

    public int NumberOfFrontflipsDone => Ride.Flips.Front;

    /// <summary>Jumps with two flips or more.</summary>
    public int NumberOfDoubleflipsDone => Ride.Flips.Double;

    /// <summary>Jumps with three flips or more.</summary>
    public int NumberOfTripleflipsDone => Ride.Flips.Triple;

    public bool IsGameRunning => GameState == GameState.Running;

    public bool IsChallengeActive => LevelChallengeController.HasActiveChallenges;

    /// <summary>What stands over everything in the loaded level.</summary>
    public LevelMetaData? MetaData => _metaData = _metaData.OrNull() ?? World.Scenes.Get<LevelMetaData>();

    public LevelMetaData.SecondRoundLevelMissions? Missions => MetaData?.Missions;

    public LevelData? CurrentLevelData => LevelID < 0 ? null : LevelDataManager.Instance?.GetLevelData(LevelID);

    public bool IsSecondRoundLevel => DEBUG_TESTAUSTILA ? DEBUG_SECOND_ROUND : LevelDataManager.Instance?.IsSecondRoundLevel(LevelID) ?? false;

    public void SetLevelID(int id)
    {
        LevelID = id;
        CHEAT_IS_TEST_LEVEL = false;
    }

    /// <summary>Forgets the run, with its bike and its mode, but not which level it was.</summary>
    public void ResetData()
    {
        DestroyPlayerBike();
        Ride = new Ride();
        GameState = GameState.Null;
        Callbacks.Raise(OnDataReset, this);

        _metaData = null;
        LevelExperienceManager.Instance?.OnLevelReset();
        StopCountdown();
        FogController.OnLevelReseted();
        SkyController.OnLevelReseted();
        WeatherController.ClearZones();
        LightController.ClearZones();
    }

    /// <summary>Lets a run that hasn't been reset wait for its start again.</summary>
    public void ResetGame()
    {
        Ride.Times.Time = 0f;
        GameState = GameState.NotStarted;
        Ride.Checkpoint.IsReached = false;
    }

    /// <summary>Moves a replay to another moment.</summary>
    public void OverrideGameTime(float time) => Ride.Times.GhostTime = Ride.Times.Time = time;

    public void ForceSetGameTime(float time) => Ride.Times.Time = time;

    /// <param name="degree">How many flips this jump has had.</param>
    public void SetFlip(bool isBackflip, int degree)
    {
        Ride.Flips.Add(isBackflip, degree);
        Callbacks.Raise(OnFlip, isBackflip, degree, this);
    }

    protected override void OnWake()
    {
        Instance = this;
        FindTestLevel();
        ChooseFirstQuality();
        OnLevelLoaded += static () => SoundController.Instance?.PlayGameMusic();
        LevelChallengeController.Init();
        WeatherController.Init();
        FogController.Init();
        SkyController.Init();
        LightController.Init();
        World.Application.FocusLost += OnFocusLost;
        World.Application.FocusGained += OnFocusGained;
        VirtualCursorController.PointedAt.Add(IsLayoutEdited);
    }

    protected override void OnStart()
    {
        if (DEBUG_TESTAUSTILA) EnterTestLevel();
        else FirebaseDb.GetAllSettingsFromFireBase();
        if (ShouldUseCountdown) StartCountdown();
    }

    protected override void OnDestroyed()
    {
        World.Application.FocusLost -= OnFocusLost;
        World.Application.FocusGained -= OnFocusGained;
        VirtualCursorController.PointedAt.Remove(IsLayoutEdited);
        LevelChallengeController.Shutdown();
        if (Instance == this) Instance = null;
    }

    protected override void OnFrame()
    {
        float time = World.Clock.FrameTime;
        if (GameState == GameState.Running) Ride.Times.Advance(time);
        else if (GameState == GameState.GameOver && GameResult == GameResult.Victory) Ride.Times.AdvanceVictory(time);
        else if (GameState == GameState.NotStarted) StartAtFirstInput();
        ProbeShadows();
    }

    protected override void OnPhysicsStep()
    {
        bool isWon = GameState == GameState.GameOver && GameResult == GameResult.Victory;
        if (GameState == GameState.Running || isWon) Ride.Times.Step();
    }

    private bool IsLayoutEdited() => IsEditUIModeOn;

    private static void OnFocusLost()
    {
        AchievementManager.Flush();
        GameStatsManager.Flush();
    }

    private static void OnFocusGained()
    {
        if (IMenu.IsOpen) DeepLinkHandler.HandleDeepLink();
    }
}
