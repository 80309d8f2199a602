using Korvalo.Engine.Input;
using Korvalo.Game.Bikes;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Levels;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Flow;

namespace Korvalo.Game.Tests.Levels;

/// <summary>The game as players have it, without window and sound.</summary>
public sealed class PlayedLevelTests : IDisposable
{
    private readonly TestGame _game = new();
    private readonly Keyboard _keyboard = new();
    private readonly RuleRider _rider = new();

    public PlayedLevelTests()
    {
        _game.World.Input.Add(_keyboard);
        GameStart.Begin(_game.World);
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void ANewPlayerRidesTheFirstLevelToItsStars()
    {
        RunUntil(static () => LevelController.Instance?.PlayerBike is not null && SceneController.Instance!.IsReady, 60f);
        LevelController run = LevelController.Instance!;
        _game.RunSeconds(2f);
        Assert.Equal((GameState.NotStarted, 0f), (run.GameState, run.GameTime));

        Ride(() => run.checkPointReachedCount == 3, 30f);

        // Leans back under full gas, and holds on to the keys.
        Hold(1f, Key.UpArrow, Key.LeftArrow);
        RunUntil(() => !run.PlayerBike!.IsAlive, 10f);
        Assert.Equal((GameState.Running, GameResult.Defeat), (run.GameState, run.GameResult));

        float timeOfDeath = run.GameTime;
        BikeController wreck = run.PlayerBike!;
        _game.RunSeconds(1f);
        Hold(0f, Key.UpArrow, Key.LeftArrow);
        Hold(1f, Key.Enter);
        Hold(0f, Key.Enter);
        _game.RunFrames();
        Assert.True(wreck.IsDestroyed);
        Assert.Equal(run.GetCurrentCheckPointPosition().Z, run.PlayerBike!.Position.Z, 0.5f);
        Assert.InRange(run.GameTime, timeOfDeath + 1f, timeOfDeath + 1.2f);

        Ride(() => run.GameState == GameState.GameOver, 60f);
        LevelDataManager levels = LevelDataManager.Instance!;
        Assert.Equal((GameResult.Victory, true), (run.GameResult, run.WasNewRecord));
        Assert.Equal((run.GetStarsGot(), run.GameTime), (levels.GetStarsFromLevel(run.LevelID), levels.GetBestLevelTime(run.LevelID)));
        Assert.Equal(levels.GetNextMainLevelIDfromID(run.LevelID), PlayerPrefsHelper.LastLevelOpened);
        Assert.Empty(_game.Errors);
    }

    private void Ride(Func<bool> isOver, float seconds) => RunUntil(isOver, seconds, _rider.Act);

    private void RunUntil(Func<bool> condition, float seconds, Action? act = null)
    {
        for (int left = (int)(seconds / TestGame.FrameTime); !condition(); left--)
        {
            Assert.True(left > 0, "It takes too long.");
            act?.Invoke();
            _game.RunFrames();
        }
    }

    private void Hold(float value, params Key[] keys)
    {
        foreach (Key key in keys) _game.World.Input.Queue(InputEvent.Changed(_keyboard[key], value));
        _game.RunFrames();
    }
}
