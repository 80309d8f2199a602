/*
 * Checks how keys, screen buttons and the state of the level combine into the controls that
 * BikeInputWrapper reports. Keys go through Set, which queues an event and runs a frame; the
 * screen is written directly on the display. The wrapper is called through static methods, so the
 * tests hold no instance of it and change its modes with its toggles.
 */
using Korvalo.Engine.Input;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels;
using Korvalo.Game.Screens.InGame;
using Korvalo.Game.Shell.Input;
using static Korvalo.Game.Bikes.BikeInputWrapper;

namespace Korvalo.Game.Tests.Bikes;

public sealed class BikeInputTests : IDisposable
{
    private readonly TestGame _game = new();
    private readonly Keyboard _keyboard = new();
    private readonly LevelController _run;
    private readonly InGameUI_On _display;

    public BikeInputTests()
    {
        _game.World.Input.Add(_keyboard);
        _game.Add(new InputManager());
        _run = _game.Add(new LevelController());
        var pages = new InGameUIController();
        _display = new InGameUI_On();
        _game.Scene.Add(new SceneObject("pages") { Components = { _display, pages } });
        _game.RunFrames();
        pages.Switch<InGameUI_On>();
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void ScreenAndKeysPressTheSameControls()
    {
        Hold(Key.A);
        _display.IsGasDown = true;
        Assert.Equal((true, false, false, true), Read());
        // The flip swaps forward and backward and leaves the gas alone, with A held throughout.
        ToggleFlipFlip(true);
        Assert.Equal((true, false, true, false), Read());
        _run.IsEditUIModeOn = true;
        // A and the gas are still down here; edit mode hides them without releasing them.
        Assert.Equal((false, false, false, false), Read());

        _run.IsEditUIModeOn = false;
        _run.StartTheGame();
        _run.SetGoalReached(wasFinishedByDebug: false);
        // Past the goal the brake reads as pressed although nothing holds it, beside the gas and
        // the flipped lean.
        Assert.Equal((true, true, true, false), Read());
    }

    [Fact]
    public void AJumpIsReadOnceAndNotTooOften()
    {
        Hold(Key.Space);
        // The tuple is evaluated from left to right: the first read uses the press up, so the
        // second is false with the key still down.
        Assert.Equal((true, false, true), (GetIsPressingJump(), GetIsPressingJump(), HasJumped));
        Let(Key.Space);
        Hold(Key.Space);
        Assert.False(GetIsPressingJump());
        Let(Key.Space);
        _game.RunSeconds(1f);
        Hold(Key.Space);
        Assert.True(GetIsPressingJump());
    }

    [Fact]
    public void AShuffleGivesEachControlOneWorkAndSurvivesARestart()
    {
        for (int i = 0; i < 200; i++)
        {
            ToggleControlsShuffle(true, reshuffleOnRestart: true);
            int[] mapping = GetShuffleMappingCopy();
            // Never the plain order, yet a permutation once sorted. The result is random, hence
            // the many rounds.
            Assert.NotEqual([0, 1, 2, 3, 4], mapping);
            Assert.Equal([0, 1, 2, 3, 4], mapping.Order());
        }

        int[] before = GetShuffleMappingCopy();
        ToggleControlsShuffle(false, false);
        _game.RunSeconds(1f);
        ToggleControlsShuffle(true, false);
        // Without reshuffling, switching off and on again keeps the mapping.
        Assert.Equal(before, GetShuffleMappingCopy());

        // Whichever control jumps now, it does so while it is held, as often as jumps are allowed.
        Key jumper = new[] { Key.W, Key.S, Key.D, Key.A, Key.Space }[before[(int)InputType.Jump]];
        // The mapping holds an index into the keys above: if the entry for Jump is 1, S is the key
        // that jumps.
        Hold(jumper);
        Assert.Equal((true, false), (GetIsPressingJump(), GetIsPressingJump()));
        _game.RunSeconds(1.1f);
        Assert.True(GetIsPressingJump());
    }

    private static (bool Gas, bool Brake, bool Forward, bool Backward) Read() =>
        (IsPressingGas(), IsPressingBrake(), GetIsPressingFlipForward(), GetIsPressingFlipBackward());

    private void Hold(Key key) => Set(key, 1f);

    private void Let(Key key) => Set(key, 0f);

    private void Set(Key key, float value)
    {
        // The event waits in the queue until a frame takes it in.
        _game.World.Input.Queue(InputEvent.Changed(_keyboard[key], value));
        _game.RunFrames();
    }
}
