/*
 * Feeds events from a keyboard, a gamepad and a touchscreen into the world and checks what
 * InputManager and HapticManager make of them. The devices join before the manager is added, and
 * one frame runs before a test begins. Set queues an event, while both forms of Press also run a
 * frame so that it is handled. Rider records the input seen by physics steps, _rumbles the
 * strengths sent to the pad.
 */
using System.Numerics;
using Korvalo.Engine.Input;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Shell.Input;
using static Korvalo.Game.Shell.Input.InputManager;

namespace Korvalo.Game.Tests.Shell;

public sealed class InputManagerTests : IDisposable
{
    private readonly TestGame _game = new();
    private readonly List<string> _calls = [];
    private readonly Keyboard _keyboard = new();
    private readonly List<float> _rumbles = [];
    private readonly Gamepad _gamepad;
    private readonly InputManager _input;

    public InputManagerTests()
    {
        // Keeps just the strength of each rumble, which is enough to count and compare them.
        _gamepad = new Gamepad("Pad", GamepadKind.PlayStation, (_, strength, _) => _rumbles.Add(strength));
        _game.World.Input.Add(_keyboard);
        _game.World.Input.Add(_gamepad);
        _input = _game.Add(new InputManager { InputKeySO = _game.World.Assets.Load<InputKeysSO>("data/input/keys.json") });
        _game.RunFrames();
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void ThePhysicsStepsOfTheSameFrameObey()
    {
        Rider rider = _game.Add(new Rider());
        _game.RunFrames(2);
        // Drops the steps recorded while the scene settled, so that only the frame under test
        // remains.
        rider.Seen.Clear();
        Set(_keyboard[Key.W], 1f);
        // This frame is long enough for two physics steps. Both must see the key, so input has to
        // be read before physics runs.
        _game.World.RunFrame(0.04f);
        Assert.Equal([1f, 1f], rider.Seen);
    }

    [Fact]
    public void OppositeKeysCancelEachOtherOnTheAxisOnly()
    {
        _input.SwitchInputMap(InputMapType.Core);
        Press(_keyboard[Key.W], _keyboard[Key.S]);
        // The axis is 0 because the keys cancel out, yet each raw flag still tells that its own
        // key is held.
        Assert.Equal((0f, true, true), (_input.MoveInput, _input.MovePositiveRaw, _input.MoveNegativeRaw));
        Set(_keyboard[Key.S], 0f);
        // Half a trigger takes nothing off a fully pressed key, so the axis stays at 1.
        Set(_gamepad.LeftTrigger, 0.5f);
        Press(_keyboard[Key.D]);
        Assert.Equal((1f, 1f), (_input.MoveInput, _input.RotateInput));
        Press(_gamepad.DPad, new Vector2(-1f, 0f));
        // D is still held, so both flags are set. Across devices the directions do not cancel out
        // as W and S do: the axis follows the pad.
        Assert.Equal((-1f, true, true), (_input.RotateInput, _input.RotatePositiveRaw, _input.RotateNegativeRaw));

        _input.SwitchInputMap(InputMapType.UI);
        // Changing the map clears the input at once. The next frame must not bring it back,
        // although the keys are still held.
        Assert.Equal((0f, 0f, false), (_input.MoveInput, _input.RotateInput, _input.MovePositiveRaw));
        _game.RunFrames();
        Assert.Equal((0f, false), (_input.MoveInput, _input.MovePositiveRaw));
    }

    [Fact]
    public void OnePressOfAKeyThatBothMapsKnowActsOnce()
    {
        _input.SwitchInputMap(InputMapType.Core);
        // The handler changes the map while the press is being handled. The same press must not
        // then reach the new map as a decline or a second pause.
        _input.Pause += () =>
        {
            _calls.Add($"pause in {_input.CurrentInputMap}");
            _input.SwitchInputMap(_input.CurrentInputMap == InputMapType.Core ? InputMapType.UI : InputMapType.Core);
        };
        _input.Decline += () => _calls.Add("decline");
        _input.JumpCanceled += () => _calls.Add("jump ended");
        // Space stays down through the map changes, which must not be reported as the end of a
        // jump.
        Press(_keyboard[Key.Space]);
        for (int i = 0; i < 2; i++)
        {
            Press(_keyboard[Key.Escape]);
            // A zero vector releases the key, so the next round is a new press.
            Press(_keyboard[Key.Escape], Vector2.Zero);
        }

        Assert.Equal(["pause in Core", "pause in UI"], _calls);
    }

    [Fact]
    public void TheKindOfDeviceFollowsWhatIsUsed()
    {
        var screen = new Touchscreen();
        _game.World.Input.Add(screen);
        Assert.Equal(InputScheme.Touch, _input.CurrentScheme);
        // A stick pushed to 0.3 is too little to count as use, 0.4 is enough.
        Press(_gamepad.LeftStick, new Vector2(0.3f, 0f));
        Assert.Equal(InputScheme.Touch, _input.CurrentScheme);
        Press(_gamepad.LeftStick, new Vector2(0.4f, 0f));
        Assert.Equal(InputScheme.Gamepad, _input.CurrentScheme);

        _game.World.Input.Queue(InputEvent.Touched(screen, 1, TouchPhase.Began, Vector2.One));
        _game.RunFrames();
        // The stick was already out when the finger came down, so pushing it further does not take
        // over from touch. A fresh button press does.
        Press(_gamepad.LeftStick, new Vector2(0.5f, 0f));
        Assert.Equal(InputScheme.Touch, _input.CurrentScheme);
        Press(_gamepad.ButtonNorth);
        Assert.Equal(InputScheme.Gamepad, _input.CurrentScheme);

        _game.World.Input.Remove(screen);
        _game.World.Input.Remove(_gamepad);
        // Removing the device in use changes the kind immediately, without a frame.
        Assert.Equal(InputScheme.KeyboardMouse, _input.CurrentScheme);
    }

    [Fact]
    public void HintsNameTheKeysOfTheDeviceInUse()
    {
        // Asks for the hint inside the event, which shows that the new device is already in force
        // when listeners are told.
        _input.OnInputDeviceChangedUpdate += () => _calls.Add(_input.GetHotKeyForAction(InputType.accept));
        Assert.Equal(("<sprite name=KeyUp>", "Q", "None"), Hints());

        // A bare report and a stick drift of 0.02 are not use, so no change is announced.
        _game.World.Input.Queue(InputEvent.Reported(_gamepad));
        Press(_gamepad.LeftStick, new Vector2(0.02f, 0f));
        Assert.Empty(_calls);
        Press(_gamepad.ButtonSouth);
        Assert.Equal(("R2", "L1", "<sprite name=ButtonTriangle>"), Hints());
        _game.World.Input.Remove(_gamepad);
        Assert.Equal(["<sprite name=ButtonCross>", "<sprite name=KeyEnter>"], _calls);

        (string, string, string) Hints() =>
            (_input.GetHotKeyForAction(InputType.moveGas), _input.GetHotKeyForAction(InputType.pageLeft), _input.GetHotKeyForAction(InputType.checkpoint));
    }

    [Fact]
    public void ThePadShakesForWhoeverHoldsIt()
    {
        // No gamepad has been used yet, so a connected one stays still.
        HapticManager.VibrateHard();
        Assert.Empty(_rumbles);

        Press(_gamepad.ButtonSouth);
        _game.RunSeconds(0.1f);
        HapticManager.TickHard();
        // Comes right after the hard tick and is dropped. The soft tick 0.12 seconds later gets
        // through, which makes two, the stronger first.
        HapticManager.TickSoft();
        _game.RunSeconds(0.12f);
        HapticManager.TickSoft();
        Assert.Equal(2, _rumbles.Count);
        Assert.True(_rumbles[0] > _rumbles[1]);

        HapticManager.IsHapticsEnabled = false;
        // Waits longer than the pause between ticks, so the silence comes from the setting alone.
        _game.RunSeconds(0.2f);
        HapticManager.TickHard();
        Assert.Equal((2, false), (_rumbles.Count, PlayerPrefsHelper.IsHapticsEnabled));
    }

    private void Press(params InputControl[] controls)
    {
        // Queues the controls together before one frame, so they arrive as pressed at the same
        // time.
        foreach (InputControl control in controls) Set(control, 1f);
        _game.RunFrames();
    }

    private void Press(InputControl control, Vector2 value)
    {
        _game.World.Input.Queue(InputEvent.Changed(control, value));
        _game.RunFrames();
    }

    private void Set(InputControl control, float value) => _game.World.Input.Queue(InputEvent.Changed(control, value));

    private sealed class Rider : Component
    {
        public List<float> Seen { get; } = [];

        /// <summary>
        /// Reads the input as game code would in a physics step, one entry for each step.
        /// </summary>
        protected override void OnPhysicsStep() => Seen.Add(InputManager.Instance!.MoveInput);
    }
}
