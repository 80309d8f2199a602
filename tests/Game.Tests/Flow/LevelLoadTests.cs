/*
 * Tests the way into a level, through it and out again: loading, winning, restarting, failing and
 * returning to the menu. `_running.Levels` maps a level's key to a function that makes its
 * objects, so a test decides what a load finds. Load returns when the flow is ready again, whereas
 * LoadLevel and StartLevel only begin, and the test then runs frames until Flow.IsReady.
 * Controllers and screens are reached through static instances, which the RunningGame of each test
 * has to set up first. The classes at the end feign slow parts, pack downloads and ground that is
 * built late.
 */
using Korvalo.Common.Drives;
using Korvalo.Engine.Audio;
using Korvalo.Engine.Input;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Cameras;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Flow;
using Korvalo.Game.Levels;
using Korvalo.Game.Levels.Air;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Replays;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.InGame;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.LevelBuilding;
using Korvalo.Game.Tests.Online;

namespace Korvalo.Game.Tests.Flow;

public sealed class LevelLoadTests : IDisposable
{
    private const int Level = 85;
    private const int PackLevel = 900001;

    private readonly RunningGame _running = new();

    private TestGame Game => _running.Game;

    public void Dispose() => _running.Dispose();

    /// <summary>
    /// The levels fail one step after another: while being made, for want of a route, and with a
    /// route that has no start. They are functions, so that the failure happens within the load.
    /// </summary>
    public static TheoryData<string, Func<SceneObject>> BrokenLevels => new()
    {
        { "can't be read", static () => throw new InvalidDataException("Half of the file is missing.") },
        { "has no route", static () => new SceneObject("level") { Components = { new LevelMetaData() } } },
        { "has no start", static () => new SceneObject("level") { Components = { new LevelMetaData(), new LevelPath() } } },
    };

    [Fact]
    public void LooseThingsStayInTheirPlaceUntilTheGroundIsBuilt()
    {
        var ground = new LateGround();
        _running.Levels["85"] = () => RunningGame.MakeLevel(ground);
        _running.Flow.LoadLevel(Level, static () => MainMenuUI.Instance!.SetMainMenuState(MainMenuState.Null));

        // As long as the frames of a slow machine.
        Game.RunUntil(() =>
        {
            Game.World.RunFrame(Clock.LongestFrame);
            return _running.Flow.IsReady;
        });
        // The stone began at height 5. Any physics step before the ground was built would have let
        // it fall, and afterwards physics must be let go again.
        Assert.Equal((5f, false), (ground.HeightOfStone, Game.World.Physics.IsHeld));
    }

    [Theory]
    [MemberData(nameof(BrokenLevels))]
    public void ABrokenLevelLeadsBackToTheMenuWithAMessage(string what, Func<SceneObject> make)
    {
        int unloadedCount = 0;
        _running.Flow.LevelUnloaded += () => unloadedCount++;
        _running.Levels["85"] = make;
        _running.Load(Level);

        // Ready but not loaded is the state after a failure: the flow accepts the next level, and
        // no mesh building is left running.
        Assert.Equal((true, false, false), (_running.Flow.IsReady, _running.Flow.IsLevelLoaded, MeshBuildQueue.IsBuilding));
        Assert.Equal((false, MainMenuState.CustomizeBike), (LoadingScreenUI.Instance!.IsOn, MainMenuUI.Instance!.GetCurrentState()));
        Assert.True(PopupController.Instance!.IsAnyOpen(), what);
        // A failed level is still unloaded, and exactly once, so that listeners clean up neither
        // twice nor not at all.
        Assert.Equal(1, unloadedCount);
        Assert.Null(Game.World.Scenes.Get<LevelMetaData>());

        // The same key now gives a whole level, which shows that the failure left nothing behind
        // that would stop the next load.
        _running.Levels["85"] = static () => RunningGame.MakeLevel();
        _running.Load(Level);
        Assert.Equal((true, true), (_running.Flow.IsLevelLoaded, LevelController.Instance!.PlayerBike.IsAlive()));
    }

    [Fact]
    public void ALevelCanSoundUnlikeItsLand()
    {
        var storm = new SoundClip("storm", new short[100], 1, 8000);
        _running.Levels["85"] = () => RunningGame.MakeLevel(new LevelSound { Loop = storm });
        _running.Levels["1"] = static () => RunningGame.MakeLevel();
        // Taken before any load, because the source outlives the levels and only its clip changes.
        SoundSource source = Game.World.Scenes.Get<LandSound>()!.Object.GetInChildren<SoundSource>()!;
        _running.Load(Level);
        Assert.Same(storm, source.Clip);

        _running.Load(1);
        // Level 1 brings no LevelSound, so the storm has to stop with the level it came from.
        Assert.NotSame(storm, source.Clip);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AWonLevelLeadsOnToTheNextOneUntilTheLastOfItsRound(bool hasSecondRound)
    {
        _running.Levels["85"] = _running.Levels["1"] = static () => RunningGame.MakeLevel();
        // Leaves just the first two levels of the round, so the second win is already the last.
        // With a second round, the levels from the offset on stay available too.
        foreach (LevelData level in LevelDataManager.Instance!.Levels.Skip(2)) level.IsMissing = !hasSecondRound || level.ID < LevelDataManager.SecondRoundLevelIndexOffset;
        PlayerPrefsHelper.HasSecondRoundAccess = hasSecondRound;
        _running.Load(Level);
        LevelController run = LevelController.Instance!;
        Win();
        // The first win leads from 85 to 1, which comes next in the list although its number is
        // lower.
        Assert.Equal((1, 1, MainMenuState.Null), (_running.Flow.CurrentIndex, run.LevelID, MainMenuUI.Instance!.GetCurrentState()));
        Assert.False(LevelDataManager.Instance!.IsLevelLocked(1));
        Win();

        // Behind the last one there are thanks first.
        Assert.True(InGameUIController.Instance!.GetUI<InGameUI_Ending>()!.Object.GetAllInChildren<Label>().Exists(static label => label.Text.Contains("Thank you", StringComparison.Ordinal)));
        Game.RunUntil(() => Game.World.Scenes.Find(BaseScenes.EndCelebration) is not null);
        PressContinue();
        // The second round begins with the first level again, under its number plus the offset.
        // Without access to it, the way leads to the menu.
        if (hasSecondRound) Game.RunUntil(() => run.LevelID == LevelDataManager.SecondRoundLevelIndexOffset + Level && _running.Flow.IsReady);
        else Assert.NotEqual(MainMenuState.Null, MainMenuUI.Instance.GetCurrentState());
        Game.RunUntil(() => Game.World.Scenes.Find(BaseScenes.EndCelebration) is null);
        Assert.False(CameraController.Instance!.GoalCam!.Object.IsActive);

        // Wins the current level and presses on until the flow is ready again, be it with the next
        // level or with the ending.
        void Win()
        {
            Game.RunUntil(() => run.PlayerBike is not null);
            run.StartTheGame();
            run.ForceWinGame();
            CameraController.Instance!.OnGoalReached();
            // The button to go on isn't there at once, so this waits until the celebration at the
            // goal has made way for it.
            Game.RunSeconds(3.1f);
            PressContinue();

            // Whoever is in a hurry is shown his new level first.
            Game.RunSeconds(1f);
            // The second press is needed only if the won page is still open after a second;
            // otherwise the first has already led on.
            if (InGameUIController.Instance!.Object.GetInChildren<WonView>() is not null) PressContinue();
            Game.RunUntil(() => _running.Flow.IsReady);
        }

        // Single fails if no button or more than one is active, so a page left open by mistake
        // doesn't go unnoticed.
        static void PressContinue() =>
            InGameUIController.Instance!.Object.GetAllInChildren<Button>().Single(static button => button is { IsActive: true, Text: "Continue" }).Press();
    }

    [Fact]
    public void BothRoundsShareTheirLevelsAndOneLoadsAtATime()
    {
        _running.Levels["85"] = static () => RunningGame.MakeLevel();
        // The level is made by the function under "85", though 1000085 was asked for: both rounds
        // use the same content.
        MainMenuUI.StartLevel(1000000 + Level);
        // This request and the next come while the first still loads, and must be ignored rather
        // than queued.
        MainMenuUI.StartLevel(2);
        InGameUIController.Instance!.RideOn(3);
        Game.RunFrames(5);
        var keyboard = new Keyboard();
        Game.World.Input.Add(keyboard);
        Game.World.Input.Queue(InputEvent.Changed(keyboard[Key.Escape], 1f));
        Game.RunFrames();
        // Still loading, so the key arrived in the middle of it. A scale of 1 means that Escape
        // didn't pause the game.
        Assert.Equal((false, 1f), (_running.Flow.IsReady, Game.World.Clock.Scale));
        Game.RunUntil(() => _running.Flow.IsReady);
        // CurrentIndex names the content, LevelID the level of the round: 85 and 1000085.
        Assert.Equal((Level, 1000000 + Level), (_running.Flow.CurrentIndex, LevelController.Instance!.LevelID));

        // Kept so that the old level can be seen to be destroyed, and not merely joined by a new
        // one.
        SceneObject old = Game.World.Scenes.Get<LevelMetaData>()!.Object;
        _running.Flow.RestartGame();
        Game.RunUntil(() => _running.Flow.IsReady);
        Assert.True(old.IsDestroyed);
        Assert.Single(Game.World.Scenes.GetAll<LevelMetaData>());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ARaceAgainstAFriendBeginsAnewWithItsOpponent(bool standsInFile)
    {
        LevelController run = LevelController.Instance!;
        // Two points, at 0 and 1 second, are a whole drive for the ghost.
        var drive = new TrackData { LevelId = Level, Time = 1f, Data = [new TrackDataPoint(), new TrackDataPoint { Time = 1f }] };
        if (!standsInFile) _running.Levels["85"] = static () => RunningGame.MakeLevel();
        _running.Load(Level);
        run.SetFriendlyChallenge(drive);
        TrackDataManager.Instance!.SetOpponentData(drive);

        InGameUIController.Instance!.OnRestartButtonClicked();
        // With a function in Levels, the restart has to load the level anew, so the flow is busy
        // right after the click. Otherwise it stays ready and the run begins again at once.
        Assert.Equal(standsInFile, _running.Flow.IsReady);
        Game.RunUntil(() => run.IsCountdownOn);
        Assert.DoesNotContain(InGameUIController.Instance.Object.GetAllInChildren<Button>(), static button => button.Icon == "Pause");
        Assert.Equal((true, drive, Level), (run.IsFriendlyChallenge, run.VersusOpponentData, run.LevelID));
        Game.RunUntil(() => run.GameState == GameState.Running, 4f);
        Assert.Equal((true, true), (run.PlayerBike.IsAlive(), run.Ghost.IsAlive()));

        // After a crash, gas is enough.
        run.SetPlayerDead();
        // The input after a crash starts over, so the run that was going on is no longer running.
        InGameUIController.Instance.OnQuickCheckpointInput();
        Assert.False(run.IsGameRunning);
    }

    [Fact]
    public void NobodyRidesBehindTheLoadingScreen()
    {
        LevelController run = LevelController.Instance!;
        var keyboard = new Keyboard();
        Game.World.Input.Add(keyboard);
        _running.Levels["85"] = static () => RunningGame.MakeLevel();
        MainMenuUI.StartLevel(Level);
        Game.RunFrames(3);
        // The key goes down once and is never released. It has to be ignored while loading, but
        // since it is still held, it starts the run within two frames after that.
        Game.World.Input.Queue(InputEvent.Changed(keyboard[Key.UpArrow], 1f));
        Game.RunUntil(() => _running.Flow.IsReady);
        Assert.Equal((true, GameState.NotStarted), (run.PlayerBike.IsAlive(), run.GameState));
        Game.RunFrames(2);
        Assert.Equal(GameState.Running, run.GameState);
    }

    [Fact]
    public void WhoWantsToSeeHisRunAgainCantPressTheWayOnBehindTheLoadingScreen()
    {
        _running.Levels["85"] = static () => RunningGame.MakeLevel();
        _running.Load(Level);
        LevelController.Instance!.StartTheGame();
        LevelController.Instance.ForceWinGame();
        Game.RunSeconds(4f);
        Button way = Game.World.Scenes.GetAll<Button>().Single(static button => button is { IsActive: true, Text: "Continue" });
        Assert.True(IsReachable());

        // The page is still there while the old level goes. The menu would open over the new one.
        InGameUIController.Instance!.Watch(LocalService.MakeDrive(30f));
        Game.RunFrames();
        // The button stays active, so only what lies over it can keep the press away.
        Assert.Equal((true, false), (way.IsActive, IsReachable()));

        // Asks the UI what a press at the button's centre would hit. Nothing at all counts as not
        // reachable.
        bool IsReachable() => Game.World.UI.FindAt(way.Rect.ScreenArea.Centre)?.IsWithin(way) == true;
    }

    [Fact]
    public void PracticeWinsNothingHoweverOftenItBeginsAnew()
    {
        LevelController run = LevelController.Instance!;
        _running.Levels["85"] = static () => RunningGame.MakeLevel();
        _running.Load(Level);
        // Set before the restart, since the point is that practice survives it.
        run.SetIsTournamentPractise();
        _running.Flow.RestartGame();
        Game.RunUntil(() => _running.Flow.IsReady && run.PlayerBike is not null);
        run.StartTheGame();
        run.SetGoalReached(wasFinishedByDebug: false);
        // The run counts as a victory, but the level keeps its 0 stars.
        Assert.Equal((GameResult.Victory, 0), (run.GameResult, LevelDataManager.Instance!.GetStarsFromLevel(Level)));
        // Only leaving for the menu ends practice.
        InGameUIController.Instance!.GoToMenu(goToLevels: true);
        Assert.False(run.IsTournamentPractise);
    }

    [Fact]
    public void SlowPartsHoldALevelBackForThreeSecondsUnlessTheyAreOff()
    {
        // This part never reports that it is created, but as it is disabled, nobody waits for it.
        _running.Levels["85"] = static () => RunningGame.MakeLevel(new SlowPart { IsEnabled = false });
        _running.Load(Level);
        Assert.DoesNotContain(Game.Errors, static error => error.Contains("Slow creation!"));

        _running.Levels["85"] = static () => RunningGame.MakeLevel(new SlowPart());
        // LoadLevel instead of Load, to look at the state while the flow still waits.
        _running.Flow.LoadLevel(Level);
        Game.RunSeconds(2.9f);
        Assert.Equal((false, true), (_running.Flow.AreCreatablesCreated, LoadingScreenUI.Instance!.IsOn));
        // 2.9 and 0.5 seconds make 3.4, which is beyond the limit of three. The level then goes on
        // without the part and logs an error.
        Game.RunSeconds(0.5f);
        Assert.True(_running.Flow.AreCreatablesCreated);
        Assert.Contains(Game.Errors, static error => error.Contains("Slow creation!"));
    }

    [Fact]
    public void PacksAreDownloadedBeforeTheirLevelsArePlayed()
    {
        var service = new FeignedPacks();
        AssetDeliveryHandler.Service = service;
        _running.Levels[$"Brasshaven/{PackLevel}"] = static () => RunningGame.MakeLevel();
        // The pack isn't installed, so the load ends in the menu with a message, although the
        // level itself could be made.
        _running.Load(PackLevel);
        Assert.Equal((true, false, false), (_running.Flow.IsReady, _running.Flow.IsLevelLoaded, LoadingScreenUI.Instance!.IsOn));
        Assert.Equal(MainMenuState.CustomizeBike, MainMenuUI.Instance!.GetCurrentState());
        Assert.True(PopupController.Instance!.IsAnyOpen());

        var results = new List<int>();
        AssetDeliveryHandler.DownloadAssets("Brasshaven", usePopUps: false, results.Add, automatic: true);
        // Asks for the same pack while the first download still runs.
        AssetDeliveryHandler.DownloadAssets("Brasshaven", usePopUps: false, results.Add, automatic: false);
        service.Finish("Brasshaven");
        Game.RunFrames(2);
        // One of the two overlapping requests is answered with -1, the failed download with 0.
        // Only a complete one gives 1, as seen below.
        Assert.Equal([-1, 0], results);
        Assert.False(AssetDeliveryHandler.IsPackInstalled("Brasshaven"));

        AssetDeliveryHandler.DownloadAssets("Brasshaven", usePopUps: false, results.Add, automatic: false);
        // No names means that no pack failed, so this download succeeds.
        service.Finish();
        Game.RunFrames(2);
        Assert.Equal([-1, 0, 1], results);

        // The service still says no, but the pack was there once.
        _running.Load(PackLevel);
        Assert.True(_running.Flow.IsLevelLoaded);
    }

    private sealed class SlowPart : Component, ICreatable
    {
        /// <summary>
        /// Nothing in this class sets it, and OnBake does nothing, so the flow waits for it in
        /// vain.
        /// </summary>
        public bool IsCreated { get; set; }

        public void OnBake()
        {
        }
    }

    /// <summary>
    /// Service and download in one object, so that a test can end the download it has asked for.
    /// That allows for only one at a time.
    /// </summary>
    private sealed class FeignedPacks : IAssetPackService, IAssetPackDownload
    {
        public float Progress => 0.5f;

        public bool IsDone { get; private set; }

        public IReadOnlyList<string> FailedPacks { get; private set; } = [];

        /// <summary>
        /// Answers no within the call, even after a successful download.
        /// </summary>
        public void AskIsInstalled(string packKey, Action<bool> onAnswer) => onAnswer(false);

        public IAssetPackDownload Download(string packKey)
        {
            // Makes the object fit for the next download after one has finished.
            IsDone = false;
            return this;
        }

        public void Finish(params string[] failed) => (IsDone, FailedPacks) = (true, failed);
    }

    private sealed class LateGround : Component, IDeferredMeshBuilder
    {
        private readonly SceneObject _stone = new("stone") { Components = { new SphereCollider(), new RigidBody() } };

        public MeshBuildPhase Phase => default;

        public bool IsBuilt { get; private set; }

        public float HeightOfStone { get; private set; }

        public void Build()
        {
            // Brings the transforms up to where physics has the bodies, so that the height read
            // next is the real one.
            World!.Physics.ShowExactly();
            (IsBuilt, HeightOfStone) = (true, _stone.Transform.Position.Y);
        }

        protected override void OnWake()
        {
            // The place is set before the stone joins the level, so its body starts at height 5
            // with nothing beneath it.
            _stone.Transform.LocalPosition = new(0f, 5f, 20f);
            Object.Children.Add(_stone);
            MeshBuildQueue.Enqueue(this);
        }
    }
}
