/*
 * Plays a whole game through RunningGame and checks what happens when a player leaves a level:
 * whether a question comes first, what the race mode is told and whether the menu gets its own
 * light back. Each test puts a made level in place of level 85, loads or starts it and then calls
 * the handlers of the screens. Screens and popups follow some frames later, so most assertions
 * wait for RunFrames, RunSeconds or RunUntil first.
 */
using Korvalo.Common.Drives;
using Korvalo.Engine.Input;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Data;
using Korvalo.Game.Levels;
using Korvalo.Game.Levels.Air;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.InGame;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell;
using Korvalo.Game.Tests.Flow;

namespace Korvalo.Game.Tests.Screens;

public sealed class LeavingTests : IDisposable
{
    /// <summary>
    /// xUnit builds a new instance of the class for each test case and disposes it afterwards, so
    /// every case starts with a game of its own.
    /// </summary>
    private readonly RunningGame _running = new();

    public void Dispose() => _running.Dispose();

    [Fact]
    public void OnlyWhoLeavesARaceBeforeItsEndIsAsked()
    {
        _running.Levels["85"] = static () => RunningGame.MakeLevel();
        // League and tournament come twice, once lost and once still under way, and just the
        // second is asked about. Without a mode nobody is asked, even in the middle of a run.
        LevelController run = LevelController.Instance!;
        (Action<TrackData>? SetMode, bool IsOver, bool IsAsked)[] cases =
        [
            (null, false, false), (run.SetLeague, true, false), (run.SetTournament, true, false),
            (run.SetLeague, false, true), (run.SetTournament, false, true), (run.SetEvent, false, true), (run.SetFriendlyChallenge, false, true),
        ];
        foreach ((Action<TrackData>? setMode, bool isOver, bool isAsked) in cases)
        {
            // A question that was merely closed leaves the level running, so the next case goes on
            // in it.
            if (!run.IsGameRunning) _running.Load(85);
            run.SetLevelID(85);
            setMode?.Invoke(new TrackData());
            run.StartTheGame();
            // The checkpoint gives the quick checkpoint key something to go back to. Without it,
            // the check of the keys below would prove little.
            if (isOver) run.ForceLoseGame();
            else run.SetStartAsCheckpoint();
            InGameUIController.Instance!.OnMenuButtonClicked();
            _running.Game.RunFrames(3);
            // One flag covers both halves: with a question open the menu is still at Null, and
            // without one the menu has already come.
            Assert.Equal((isAsked, isAsked), (PopupController.Instance!.IsAnyOpen(), MainMenuUI.Instance!.GetCurrentState() == MainMenuState.Null));
            if (isAsked) AssertKeysStayAboveTheQuestion(run);
            PopupController.Instance.EnqueueRequestCloseAll(fromCustomContent: false);
            _running.Game.RunSeconds(0.5f);
        }
    }

    [Fact]
    public void AKeyAsksWhetherToGiveUpARaceThatCantBePaused()
    {
        _running.Levels["85"] = static () => RunningGame.MakeLevel();
        LevelController run = LevelController.Instance!;
        MainMenuUI.StartLevel(85, () => run.SetTournament(new TrackData()));
        _running.Game.RunUntil(() => run.IsGameRunning);
        var keyboard = new Keyboard();
        _running.Game.World.Input.Add(keyboard);
        // Escape opens the question, closes it and opens it again, and the race counts as running
        // all the while.
        foreach (bool isAsked in (ReadOnlySpan<bool>)[true, false, true])
        {
            _running.Game.Press(keyboard[Key.Escape], secondsAfter: 0.5f);
            Assert.Equal((isAsked, true), (PopupController.Instance!.IsAnyOpen(), run.IsGameRunning));
        }
    }

    /// <summary>
    /// The question is opened while the race is still on. In the second case the bike reaches the
    /// goal behind it, so the same Surrender button must then report a win and a departure instead
    /// of giving up.
    /// </summary>
    [Theory]
    [InlineData(false, "given up")]
    [InlineData(true, "won, left")]
    public void OnlyWhoIsStillOnTheWayGivesUp(bool reachesGoal, string news)
    {
        var race = new FeignedRace();
        _running.Game.World.Scenes.Keep(new SceneObject("race") { Components = { race } });
        _running.Levels["85"] = static () => RunningGame.MakeLevel();
        _running.Load(85);
        LevelController run = LevelController.Instance!;
        run.SetRanked(new TrackData());
        _running.Game.RunUntil(() => run.PlayerBike is not null);
        run.StartTheGame();
        InGameUIController.Instance!.OnMenuButtonClicked();
        _running.Game.RunFrames(3);
        if (reachesGoal) run.PlayerBike!.EnterGoal(null);
        // The win is reported some time after the goal, so that case waits long enough for "won"
        // to come before "left".
        _running.Game.RunSeconds(reachesGoal ? 7f : 0.1f);
        PopupController.Instance!.Object.GetAllInChildren<GenericButton>().Single(static button => button.Text == "Surrender").Press();
        _running.Game.RunFrames(3);
        Assert.Equal(news, string.Join(", ", race.News));
        Assert.NotEqual(MainMenuState.Null, MainMenuUI.Instance!.GetCurrentState());
    }

    [Fact]
    public void AWonRunCanBeWatchedOnTheWayToTheMenu()
    {
        _running.Levels["85"] = static () => RunningGame.MakeLevel();
        _running.Load(85);
        LevelController run = LevelController.Instance!;
        _running.Game.RunUntil(() => run.PlayerBike is not null);
        run.StartTheGame();
        _running.Game.RunSeconds(2f);
        run.PlayerBike!.EnterGoal(null);
        _running.Game.RunSeconds(5f);
        // Kept before the replay starts, to be compared exactly with the finish time that the
        // ghost brings along.
        float time = run.GameTime;
        InGameUIController.Instance!.Object.GetAllInChildren<GenericButton>().Single(static button => button.Text == "Replay").Press();

        // Who leaves while it is still being loaded would find the level in the menu.
        _running.Game.RunUntil(() => run.IsReplay);
        // IsReplay is already set here, but the ghost may still be on its way. Leaving at this
        // moment must not end the replay, which the assertion after the wait confirms.
        InGameUIController.Instance.GetUI<InGameUI_Replay>()!.OnExitPressed();
        _running.Game.RunUntil(() => run.ReplayGhost is not null && _running.Flow.IsReady);
        Assert.Equal((time, true), (run.ReplayGhost!.DataFinishTime, run.IsReplay));
        InGameUIController.Instance.OnMenuButtonClicked();
        _running.Game.RunFrames(3);
        Assert.Equal((false, false), (run.IsReplay, MainMenuUI.Instance!.GetCurrentState() == MainMenuState.Null));
    }

    /// <summary>
    /// Expects an open question and a checkpoint that has been set. Going back to a checkpoint
    /// would bring another bike, so the same reference shows that the key was ignored.
    /// </summary>
    private static void AssertKeysStayAboveTheQuestion(LevelController run)
    {
        BikeController? bike = run.PlayerBike;
        InGameUIController.Instance!.OnQuickCheckpointInput();
        Assert.Same(bike, run.PlayerBike);
    }

    [Fact]
    public void ALevelTakesItsLightAlong()
    {
        Sun sun = AtmosphereManager.Instance!.gameLight!;
        // The menu's own intensity is read before loading, since the zone in the level overwrites
        // it on the same sun.
        float own = sun.Intensity;
        _running.Levels["85"] = static () => RunningGame.MakeLevel(new LightZone { runType = LightZone.RunType.OnStart, intensity = 7f });
        _running.Load(85);
        Assert.Equal(7f, sun.Intensity);
        InGameUIController.Instance!.GoToMenu(goToLevels: false);
        _running.Game.RunFrames(2);
        Assert.Equal(own, sun.Intensity);
    }

    /// <summary>
    /// Notes each call that the game makes to its race mode, in order, so that a test can compare
    /// the whole course of events as one text.
    /// </summary>
    private sealed class FeignedRace : RaceMode
    {
        public List<string> News { get; } = [];

        public override GameType Type => GameType.Ranked;

        public override string PriceOfLeaving => "Everything.";

        public override bool GoesOnByItself => true;

        public override void OnFinished(LevelController run, RunResult result) => News.Add(result.IsWon ? "won" : "lost");

        public override void GiveUp(LevelController run) => News.Add("given up");

        public override void OnLeft(LevelController run) => News.Add("left");
    }
}
