/*
 * Checks the page shown during a ride: pausing, the countdown, key hints, the clock, touch
 * controls, shuffled controls and memory use. The constructor puts the ride page, the pause page
 * and their InGameUIController on one object, then opens the ride page, with frames run before and
 * after the switch. Touch and Set only queue input, so a test has to run frames before it reads a
 * result. Touch positions are fractions of the canvas's screen area and so do not depend on its
 * size.
 */
using System.Numerics;
using Korvalo.Engine.Input;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Levels;
using Korvalo.Game.Screens.InGame;
using Korvalo.Game.Shell.Input;

namespace Korvalo.Game.Tests.Screens;

public sealed class RideDisplayTests : IDisposable
{
    private readonly TestGame _game = new();
    private readonly Keyboard _keyboard = new();
    private readonly InGameUIController _pages = new();
    private readonly InGameUI_On _display = new();
    private readonly LevelController _run;

    public RideDisplayTests()
    {
        _game.World.Input.Add(_keyboard);
        _game.Add(new InputManager());
        _run = _game.Add(new LevelController());
        _game.Scene.Add(new SceneObject("pages") { Components = { _display, new InGameUI_Pause(), _pages } });
        _game.RunFrames();
        _pages.Switch<InGameUI_On>();
        _game.RunFrames();
    }

    private Canvas Canvas => _display.Object.Children.OfType<Canvas>().Single(static each => each.Name == "ride");

    private UIElement Buttons => Canvas.Children.OfType<UIElement>().Single(static each => each.Name == "buttons");

    public void Dispose() => _game.Dispose();

    [Fact]
    public void OnePressPausesAndTheNextGoesOn()
    {
        // The key is held for three frames, yet must switch only once: a clock scale of 0 is
        // paused and 1 is running. The release is queued without frames of its own and is handled
        // together with the next press.
        foreach (float scale in (float[])[0f, 1f, 0f, 1f])
        {
            Set(Key.Escape, 1f);
            _game.RunFrames(3);
            Assert.Equal(scale, _game.World.Clock.Scale);
            Set(Key.Escape, 0f);
        }
    }

    /// <summary>It waits until he goes on himself; where no ride is under way, nothing opens.</summary>
    [Theory]
    [InlineData(GameState.Running, 0f)]
    [InlineData(GameState.GameOver, 1f)]
    public void ARideWaitsForAPlayerWhoTurnsToSomethingElse(GameState state, float scale)
    {
        // The GameOver case simply never starts a ride. Its clock must keep running at 1, while a
        // started ride stays at 0 even after the focus has come back.
        if (state == GameState.Running) _run.StartTheGame();
        foreach (bool isFocused in (bool[])[false, true])
        {
            _game.World.Application.SetFocused(isFocused);
            _game.RunFrames(3);
            Assert.Equal(scale, _game.World.Clock.Scale);
        }
    }

    [Fact]
    public void ACountdownThatRunsOutEndsWithGo()
    {
        SceneObject countdown = Canvas.GetAllInChildren<CountdownController>(includeInactive: true)[0].Object;
        _run.StartCountdown();
        // The waits add up to 0.1, 1.1, 3.1 and 4.1 seconds, so each text is read shortly after it
        // should have appeared, and the last one shows that "GO!" goes away by itself.
        foreach ((float seconds, string text) in ((float, string)[])[(0.1f, "3"), (1f, "2"), (2f, "GO!"), (1f, "")])
        {
            _game.RunSeconds(seconds);
            Assert.Equal(text, countdown.Children.OfType<Label>().Single().Text);
        }

        // A countdown that is stopped while "3" is showing must clear its text at once, without
        // passing through "GO!".
        _run.StartCountdown();
        _game.RunSeconds(0.1f);
        _run.StopCountdown();
        _game.RunFrames();
        Assert.Equal("", countdown.Children.OfType<Label>().Single().Text);
    }

    [Fact]
    public void NewPlayersSeeTheKeysWheneverTheySetOff()
    {
        ControlHints keys = Canvas.GetAllInChildren<ControlHints>(includeInactive: true)[0];
        // The run's time is already at 12 seconds, so the hints must follow the moment of setting
        // off and not the time ridden. In both rounds they are there after 1 second and gone after
        // 7, and resuming with a reset starts the second round.
        _run.ForceSetGameTime(12f);
        foreach (int _ in (int[])[1, 2])
        {
            _game.RunSeconds(1f);
            Assert.True(keys.IsActive);
            _game.RunSeconds(6f);
            Assert.False(keys.IsActive);
            _pages.OnResumeButtonClicked(resetTricksUI: true);
        }
    }

    /// <summary>
    /// Hundredths are cut off, not rounded: 65.429 gives 05.42. Times below zero show as zero, and
    /// 754.5 is 12 * 60 + 34.5.
    /// </summary>
    [Theory]
    [InlineData(65.429f, "1:05.42")]
    [InlineData(-1f, "0:00.00")]
    [InlineData(754.5f, "12:34.50")]
    public void TheClockShowsHundredths(float seconds, string text)
    {
        var clock = new RideClock();
        clock.Show(seconds);
        Assert.Equal(text, clock.Text);
    }

    [Fact]
    public void FingersHoldControlsUntilTheySlideOff()
    {
        var screen = new Touchscreen();
        _game.World.Input.Add(screen);
        _game.RunFrames();
        var size = new Vector2(Canvas.Rect.ScreenArea.Width, Canvas.Rect.ScreenArea.Height);
        // One finger lies on the gas at (0.9, 0.2), the other on the control for leaning forward
        // at (0.2, 0.1).
        Touch(screen, 1, TouchPhase.Began, size * new Vector2(0.9f, 0.2f));
        Touch(screen, 2, TouchPhase.Began, size * new Vector2(0.2f, 0.1f));
        _game.RunFrames();
        Assert.Equal((true, false, true), (_display.IsGasDown, _display.IsBrakeDown, _display.IsFlipForwardDown));
        // Sliding left to 0.75 without lifting lets go of the gas and takes the brake. The second
        // finger does not move and keeps its control.
        Touch(screen, 1, TouchPhase.Moved, size * new Vector2(0.75f, 0.2f));
        _game.RunFrames();
        Assert.Equal((false, true, true), (_display.IsGasDown, _display.IsBrakeDown, _display.IsFlipForwardDown));

        // What rests on a control when the page opens presses nothing.
        _pages.Switch<InGameUI_On>();
        _game.RunFrames();
        Assert.False(_display.IsAnyInputDown);
    }

    [Fact]
    public void ControlsThatNobodySeesAreNotPressedByTheMouse()
    {
        var mouse = new Mouse();
        _game.World.Input.Add(mouse);
        _game.RunFrames();
        var size = new Vector2(Canvas.Rect.ScreenArea.Width, Canvas.Rect.ScreenArea.Height);
        // This is the spot where a finger presses the gas, but here there is only a mouse and no
        // touchscreen.
        _game.World.Input.Queue(InputEvent.Changed(mouse.Position, size * new Vector2(0.9f, 0.2f)));
        _game.World.Input.Queue(InputEvent.Changed(mouse.LeftButton, 1f));
        _game.RunFrames(3);
        Assert.False(_display.IsAnyInputDown);
    }

    [Theory]
    [InlineData(0.5f)]
    [InlineData(2f)]
    public void ShuffledControlsShowTheirNewWorkHoweverTheShuffleEnds(float seconds)
    {
        var screen = new Touchscreen();
        _game.World.Input.Add(screen);
        // The order [1, 0, 2, 3, 4] swaps the first two controls, so the place of the gas now
        // brakes and must not report gas.
        _display.areControlsSuffled = true;
        _display.PlayControlsShuffleAnimation([1, 0, 2, 3, 4]);
        _game.RunFrames();
        var size = new Vector2(Canvas.Rect.ScreenArea.Width, Canvas.Rect.ScreenArea.Height);
        Touch(screen, 1, TouchPhase.Began, size * new Vector2(0.9f, 0.2f));
        _game.RunSeconds(seconds);
        Assert.False(_display.IsGasDown);
        // The page is left after 0.5 or 2 seconds of the shuffle. In both cases the final icons
        // and full opacity must be in place, even though the buttons are no longer shown, hence
        // includeInactive.
        _pages.Switch<InGameUI_Pause>();
        Assert.Equal("Brake Gas LeanBack LeanForward Jump", string.Join(' ', Buttons.Children.Select(static button => button.GetAllInChildren<IconImage>(includeInactive: true)[0].Icon!.Name)));
        Assert.Equal(1f, Buttons.Alpha);
    }

    [Fact]
    public void AShuffledJumpIsNotHeldBeyondItsPage()
    {
        _display.areControlsSuffled = true;
        Set(Key.Space, 1f);
        _game.RunFrames(2);
        Assert.True(_display.IsJumpDown);
        // The key is released while the pause page is open, so the ride page has to forget the
        // held jump by itself. The last check runs no frames after the switch, so the jump must be
        // gone as soon as the page opens.
        _pages.Switch<InGameUI_Pause>();
        Set(Key.Space, 0f);
        _game.RunFrames(2);
        _pages.Switch<InGameUI_On>();
        Assert.False(_display.IsJumpDown);
    }

    [Fact]
    public void ARestartShowsControlsThatWereStillAppearing()
    {
        _display.RunLevelStartGracePeriod(isImmediate: false);
        _game.RunSeconds(1.2f);
        // The slow appearance is 1.2 seconds old when the immediate one replaces it. Alpha is read
        // without another frame, so it has to be set within the call.
        _display.RunLevelStartGracePeriod(isImmediate: true);
        Assert.Equal(1f, Buttons.Alpha);
    }

    [Fact]
    public void SteadyFramesTakeNoMemory()
    {
        _display.CHEAT_SetFPSCounter(true);
        _display.SetStormVisibility(0.3f);
        _run.StartTheGame();
        // Three seconds of riding let one-time allocations happen before counting begins. The
        // frame counter and the storm are on so that their updates are measured too. The counter
        // covers the current thread only.
        _game.RunSeconds(3f);
        long before = GC.GetAllocatedBytesForCurrentThread();
        _game.RunFrames(100);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    private void Touch(Touchscreen screen, long finger, TouchPhase phase, Vector2 position) =>
        _game.World.Input.Queue(InputEvent.Touched(screen, finger, phase, position));

    private void Set(Key key, float value) => _game.World.Input.Queue(InputEvent.Changed(_keyboard[key], value));
}
