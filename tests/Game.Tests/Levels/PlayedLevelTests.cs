/*
 * Plays the started game through its input queue and checks what a player would get: the run,
 * crashes, respawns, the saved result. The constructor adds a keyboard and begins the game; each
 * test then waits until the bike and the scene are ready. Hold queues key changes and runs a
 * frame, and what was pressed stays down until Hold releases it. A RuleRider does the riding where
 * a test needs distance covered, and is switched off while the keys are in charge.
 */
using System.Numerics;
using Korvalo.Engine.Input;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.Windowing;
using Korvalo.Game.Bikes;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Flow;
using Korvalo.Game.Levels;
using Korvalo.Game.Scenery.Lands;
using Korvalo.Game.Screens.InGame;

namespace Korvalo.Game.Tests.Levels;

/// <summary>The game as players have it, without window and sound.</summary>
public sealed class PlayedLevelTests : IDisposable
{
    private readonly TestGame _game = new();
    private readonly Keyboard _keyboard = new();

    public PlayedLevelTests()
    {
        _game.World.Input.Add(_keyboard);
        GameStart.Begin(_game.World);
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void ANewPlayerRidesTheFirstLevelToItsStars()
    {
        _game.RunUntil(static () => LevelController.Instance?.PlayerBike is not null && SceneController.Instance!.IsReady);
        LevelController run = LevelController.Instance!;
        var mouse = new Mouse();
        _game.World.Input.Add(mouse);
        _game.RunSeconds(2f);
        // Two seconds without a key: the run waits for the player, and its clock stays at zero.
        Assert.Equal((GameState.NotStarted, 0f), (run.GameState, run.GameTime));

        // The pointer is out of the way until it is needed.
        Assert.Equal(CursorShape.Hidden, _game.World.Application.Cursor);
        _game.World.Input.Queue(InputEvent.Changed(mouse.Position, new Vector2(30f, 40f)));
        _game.RunFrames(2);
        Assert.NotEqual(CursorShape.Hidden, _game.World.Application.Cursor);

        var rider = new RuleRider();
        _game.World.Scenes.Keep(new SceneObject("rider") { Components = { rider } });
        _game.RunUntil(() => run.checkPointReachedCount == 3);
        // The rider writes the state of the on-screen controls in each frame while a bike lives,
        // so it has to rest before the keys can steer.
        rider.IsEnabled = false;

        // Stops, leans back under full gas, and holds on to the keys.
        Hold(1f, Key.DownArrow);
        _game.RunUntil(() => run.PlayerBike!.GetPlayerCurrentSpeed() < 1f);
        Hold(0f, Key.DownArrow);
        Hold(1f, Key.UpArrow, Key.LeftArrow);
        _game.RunUntil(() => !run.PlayerBike!.IsAlive, mostSeconds: 10f);
        // A crash settles the result for now but doesn't end the run, so its clock goes on.
        Assert.Equal((GameState.Running, GameResult.Defeat), (run.GameState, run.GameResult));

        float timeOfDeath = run.GameTime;
        // The old bike is kept to show that a new one replaces it and that the wreck is gone.
        BikeController wreck = run.PlayerBike!;
        _game.RunSeconds(1f);
        // The keys were held through the crash and for a second after it. They are let go before
        // Enter is pressed and released.
        Hold(0f, Key.UpArrow, Key.LeftArrow);
        Hold(1f, Key.Enter);
        Hold(0f, Key.Enter);
        _game.RunFrames();
        Assert.True(wreck.IsDestroyed);
        Assert.Equal(run.GetCurrentCheckPointPosition().Z, run.PlayerBike!.Position.Z, 0.5f);
        // The second spent lying there counts. The 0.2 s on top leave room for the few frames that
        // the keys take.
        Assert.InRange(run.GameTime, timeOfDeath + 1f, timeOfDeath + 1.2f);

        // The rider sees that the bike is another one and makes a new rule for it.
        rider.IsEnabled = true;
        _game.RunUntil(() => run.GameState == GameState.GameOver);
        LevelDataManager levels = LevelDataManager.Instance!;
        Assert.Equal((GameResult.Victory, true), (run.GameResult, run.WasNewRecord));
        // What the run shows at the goal must be what was saved for its level.
        Assert.Equal((run.GetStarsGot(), run.GameTime), (levels.GetStarsFromLevel(run.LevelID), levels.GetBestLevelTime(run.LevelID)));
        Assert.Equal(levels.GetNextMainLevelIDfromID(run.LevelID), PlayerPrefsHelper.LastLevelOpened);
        Assert.Empty(_game.Errors);
    }

    [Fact]
    public void OnePressLeadsFromACrashBackToTheRide()
    {
        _game.RunUntil(static () => LevelController.Instance?.PlayerBike is not null && SceneController.Instance!.IsReady);
        LevelController run = LevelController.Instance!;
        // The land is remembered to tell a renewed level from one that was loaded again, which
        // would bring another instance.
        TrackLand land = _game.World.Scenes.Get<TrackLand>()!;

        // What is held in the crash, or pressed before anybody can have seen it, was meant for the bike.
        Hold(1f, Key.W);
        Crash();
        _game.RunSeconds(0.2f);
        Hold(0f, Key.W);
        // Pressed about 0.2 s after the crash, which is too early to count, and held on. A key
        // that stays down must not count later either.
        Hold(1f, Key.W);
        _game.RunSeconds(1f);
        Assert.False(run.PlayerBike!.IsAlive);
        // The clock on the screen shows hundredths only, hence the tolerance.
        Assert.Equal(run.GameTime, ReadClock(), 0.02f);

        // There was no checkpoint yet: the level begins anew, and is not loaded again.
        Hold(0f, Key.W);
        AssertRidesAfter(Key.W);
        // AssertRidesAfter takes 0.2 s and a few frames, so a clock that had not been set back
        // would be beyond this.
        Assert.InRange(run.GameTime, 0f, 0.25f);
        Assert.Same(land, _game.World.Scenes.Get<TrackLand>());

        CheckPoint checkpoint = _game.World.Scenes.Get<CheckPoint>()!;
        run.SetCheckpointReached(checkpoint.Object, isEditorDebug: false);
        Crash();
        AssertRidesAfter(Key.Backspace);
        Assert.Equal(checkpoint.Transform.Position.Z, run.PlayerBike!.Position.Z, 0.5f);

        // Who jumps has nothing to do with the button that has the focus. Who wants that can have it at once.
        Crash();
        Hold(1f, Key.Space);
        Hold(0f, Key.Space);
        Assert.False(run.PlayerBike!.IsAlive);
        // Enter works right after the crash, without the wait that the riding keys and the gamepad
        // button need.
        AssertRidesAfter(Key.Enter);

        // On a gamepad one button gives gas and clicks.
        var pad = new Gamepad();
        _game.World.Input.Add(pad);
        Crash();
        Click();
        Assert.False(run.PlayerBike!.IsAlive);
        // The first click came at once and was ignored. After 0.6 s the same button is accepted.
        _game.RunSeconds(0.6f);
        Click();
        Assert.True(run.PlayerBike!.IsAlive);
        Assert.Empty(_game.Errors);

        void Click()
        {
            // A click is a press and a release, with two frames for each to be noticed.
            foreach (float value in new[] { 1f, 0f })
            {
                _game.World.Input.Queue(InputEvent.Changed(pad.ButtonSouth, value));
                _game.RunFrames(2);
            }
        }

        void Crash()
        {
            // After a restart the run may not have begun yet, so this waits until it has before
            // the bike is killed.
            _game.RunUntil(() => run.IsGameRunning);
            run.PlayerBike!.KillPlayer(new BikeController.DeathParameters());
            _game.RunFrames();
            Assert.False(run.PlayerBike!.IsAlive);
        }

        void AssertRidesAfter(Key key)
        {
            Hold(1f, key);
            _game.RunSeconds(0.2f);
            Assert.Equal((true, true), (run.PlayerBike!.IsAlive, run.IsGameRunning));
            Hold(0f, key);
        }

        // There can be several clocks in the scenes; the one that shows the most is read.
        float ReadClock() => _game.World.Scenes.GetAll<RideClock>().Select(static clock => TimeSpan.ParseExact(clock.Text, @"m\:ss\.ff", null)).Max(static time => (float)time.TotalSeconds);
    }

    private void Hold(float value, params Key[] keys)
    {
        // All keys are queued before the frame runs, so they change together.
        foreach (Key key in keys) _game.World.Input.Queue(InputEvent.Changed(_keyboard[key], value));
        _game.RunFrames();
    }
}
