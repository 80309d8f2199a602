/*
 * Checks how input actions read from a JSON definition answer to a keyboard and a gamepad. The
 * constructor plugs in both devices, builds the set and has its actions write what they report
 * into _news, so a test can compare values as well as the order and number of events. Enable
 * switches on a single action by name, and Frame changes one control and runs one frame. A control
 * keeps its value until a later Frame changes it, which is how the tests hold keys down.
 */
using System.Numerics;
using Korvalo.Engine.Input;

namespace Korvalo.Engine.Tests.Input;

public sealed class InputActionTests : IDisposable
{
    /// <summary>
    /// Parts belong to the composite entry before them, so the order of the bindings matters. Some
    /// controls serve two actions on purpose: the left trigger drives Move and Pause, and Escape
    /// drives Pause in one map and Back in the other. Many entries leave out fields, which must be
    /// allowed, and the names of parts differ in case, as in "Negative" and "positive".
    /// </summary>
    private const string Definition = """
        {
            "version": 1, "name": "Test",
            "maps": [
                {
                    "name": "Ride", "id": "00000000-0000-0000-0000-000000000001",
                    "actions": [
                        { "name": "Move", "type": "Value", "id": "00000000-0000-0000-0000-000000000002", "expectedControlType": "Axis",
                          "processors": "", "interactions": "", "initialStateCheck": true },
                        { "name": "Lean", "type": "PassThrough", "id": "", "expectedControlType": "Axis",
                          "processors": "", "interactions": "", "initialStateCheck": true },
                        { "name": "Pause", "type": "Button", "id": "", "expectedControlType": "Button",
                          "processors": "", "interactions": "", "initialStateCheck": false }
                    ],
                    "bindings": [
                        { "name": "1D Axis", "id": "", "path": "1DAxis", "interactions": "", "processors": "",
                          "groups": "", "action": "Move", "isComposite": true, "isPartOfComposite": false },
                        { "name": "Negative", "id": "", "path": "<Keyboard>/s", "interactions": "", "processors": "",
                          "groups": "Default", "action": "Move", "isComposite": false, "isPartOfComposite": true },
                        { "name": "positive", "id": "", "path": "<Keyboard>/w", "interactions": "", "processors": "",
                          "groups": "Default", "action": "Move", "isComposite": false, "isPartOfComposite": true },
                        { "name": "Gamepad", "path": "1DAxis", "action": "Move", "isComposite": true },
                        { "name": "negative", "path": "<Gamepad>/leftTrigger", "action": "Move", "isPartOfComposite": true },
                        { "name": "positive", "path": "<Gamepad>/rightTrigger", "action": "Move", "isPartOfComposite": true },
                        { "name": "1D Axis", "path": "1DAxis", "action": "Lean", "isComposite": true },
                        { "name": "negative", "path": "<Keyboard>/a", "action": "Lean", "isPartOfComposite": true },
                        { "name": "positive", "path": "<Keyboard>/d", "action": "Lean", "isPartOfComposite": true },
                        { "name": "Gamepad", "path": "1DAxis", "action": "Lean", "isComposite": true },
                        { "name": "negative", "path": "<Gamepad>/leftStick/left", "action": "Lean", "isPartOfComposite": true },
                        { "name": "positive", "path": "<Gamepad>/leftStick/right", "action": "Lean", "isPartOfComposite": true },
                        { "name": "", "path": "<Keyboard>/escape", "action": "Pause" },
                        { "name": "", "path": "<Gamepad>/leftTrigger", "action": "Pause" }
                    ]
                },
                {
                    "name": "Page", "id": "",
                    "actions": [ { "name": "Back", "type": "Button" }, { "name": "Go", "type": "Value" } ],
                    "bindings": [
                        { "path": "<Keyboard>/escape", "action": "Back" },
                        { "name": "2D Vector", "path": "2DVector", "action": "Go", "isComposite": true },
                        { "name": "up", "path": "<Keyboard>/upArrow", "action": "Go", "isPartOfComposite": true },
                        { "name": "right", "path": "<Keyboard>/rightArrow", "action": "Go", "isPartOfComposite": true },
                        { "path": "<Gamepad>/dpad", "action": "Go" }
                    ]
                }
            ],
            "controlSchemes": [ { "name": "Default", "bindingGroup": "Default", "devices": [] } ]
        }
        """;

    private readonly World _world = new(isStepped: true);
    private readonly Keyboard _keys = new();
    private readonly Gamepad _pad = new();
    private readonly InputActionSet _set;
    /// <summary>
    /// What the actions reported, in order: "Move -0.5" for a new value, "Move ends" when it is let
    /// go.
    /// </summary>
    private readonly List<string> _news = [];

    public InputActionTests()
    {
        _world.Input.Add(_keys);
        _world.Input.Add(_pad);
        _set = new InputActionSet(_world.Input, Definition);
        // These listeners are added before those of the tests, so an action's own line comes
        // before anything a test's listener adds.
        foreach (InputAction action in _set)
        {
            action.Performed += news => _news.Add($"{news.Action.Name} {news.Value:0.#}");
            action.Cancelled += news => _news.Add($"{news.Action.Name} ends");
        }
    }

    [Fact]
    public void ValueFollowsTheBindingPushedMostAndNeverAddsUp()
    {
        InputAction move = Enable("Move");
        Frame(_keys[Key.W], 1f);
        Frame(_pad.LeftTrigger, 0.5f);
        // The trigger alone would give -0.5. The binding pushed further wins, so the value stays 1
        // instead of becoming 0.5, and nothing is reported.
        Assert.Equal(1f, move.Value);

        Frame(_keys[Key.S], 1f);
        // With W and S both held the keyboard gives 1 - 1 = 0, so the trigger, still at 0.5, now
        // decides.
        Assert.Equal(-0.5f, move.Value);

        Frame(_pad.LeftTrigger, 0f);
        Assert.Equal(0f, move.Value);
        Assert.Equal(["Move 1", "Move -0.5", "Move ends"], _news);
    }

    [Fact]
    public void PassThroughFollowsWhatChangedLast()
    {
        InputAction lean = Enable("Lean");
        Frame(_keys[Key.D], 1f);
        Frame(_pad.LeftStick, new Vector2(-0.4f, 0f));
        // Key D is still fully down, but the stick moved later and wins in spite of its smaller
        // value.
        Assert.Equal(-0.4f, lean.Value);

        Frame(_pad.LeftStick, new Vector2(0.3f, 0f));
        Assert.Equal(0.3f, lean.Value);
    }

    [Fact]
    public void ValuesSeeWhatIsHeldWhenEnabledAndButtonsWaitForTheNextPress()
    {
        // Both keys go down while no action is enabled. Move must take up the held key at once,
        // without a frame, whereas Pause must not count it as a press.
        Frame(_keys[Key.W], 1f);
        Frame(_keys[Key.Escape], 1f);
        Assert.Equal(1f, Enable("Move").Value);
        Enable("Pause");
        Frame(_keys[Key.W], 0f);
        Assert.Equal(["Move 1", "Move ends"], _news);

        _news.Clear();
        Frame(_pad.LeftTrigger, 0.6f);
        // The dip to 0.45 mustn't end the press, or the return to 0.6 would report a second one. A
        // trigger trembling about the point of pressing thus acts once.
        Frame(_pad.LeftTrigger, 0.45f);
        Frame(_pad.LeftTrigger, 0.6f);
        Frame(_pad.LeftTrigger, 0f);
        Frame(_keys[Key.Escape], 0f);
        Frame(_keys[Key.Escape], 1f);
        // The trigger moves Move as well, so its lines are left out here.
        Assert.Equal(["Pause 1", "Pause ends", "Pause 1"], _news.Where(line => line.StartsWith("Pause", StringComparison.Ordinal)));
    }

    [Fact]
    public void OnePressActsOnceWhenItsListenerSwitchesMaps()
    {
        InputAction pause = Enable("Pause");
        InputAction back = Enable("Back");
        // Back starts switched off, and the listener below enables it in the middle of the press
        // that triggers Pause.
        back.Disable();
        pause.Performed += _ => back.Enable();
        back.Performed += _ => _news.Add("resumed");

        Frame(_keys[Key.Escape], 1f);
        // Escape is bound to Back too, but a press that began before Back was enabled must not act
        // on it.
        Assert.Equal(["Pause 1"], _news);
        Frame(_keys[Key.Escape], 0f);
        _news.Clear();
        Frame(_keys[Key.Escape], 1f);
        // After a release the next press is new to both actions. "Back 1" comes before "resumed"
        // because the constructor's listener was added first.
        Assert.Equal(["Pause 1", "Back 1", "resumed"], _news);
    }

    [Fact]
    public void UnpluggingLetsGoAndPluggingInBindsAgain()
    {
        InputAction move = Enable("Move");
        Frame(_pad.RightTrigger, 0.8f);
        _world.Input.Remove(_pad);
        // Removing a device lets go of its controls at once, with no frame in between.
        Assert.Equal(0f, move.Value);

        // Move stays enabled throughout, so a gamepad plugged in later must be bound without
        // another call to Enable.
        var other = new Gamepad("another");
        _world.Input.Add(other);
        Frame(other.RightTrigger, 0.7f);
        Assert.Equal(0.7f, move.Value);
    }

    [Fact]
    public void WhatIsHeldEndsWhenItsControlNoLongerCounts()
    {
        InputAction move = Enable("Move");
        Frame(_pad.RightTrigger, 0.2f);
        // Letting go of the device's controls while it stays plugged in takes effect in the next
        // frame, unlike Remove below.
        _world.Input.Release(_pad);
        _world.RunFrame(1f / 60f);
        Assert.Equal(0f, move.Value);

        Frame(_pad.RightTrigger, 0.3f);
        _world.Input.Remove(_pad);
        Assert.Equal(0f, move.Value);

        Frame(_keys[Key.W], 1f);
        // No binding belongs to this group, so W stops counting while it is held. The press must
        // still end, and do so once: letting go of the key afterwards adds no second "Move ends".
        _set.BindingMask = new BindingMask { Group = "None" };
        Frame(_keys[Key.W], 0f);
        Assert.Equal(0f, move.Value);
        Assert.Equal(["Move 0.2", "Move ends", "Move 0.3", "Move ends", "Move 1", "Move ends"], _news);
    }

    [Fact]
    public void DirectionsAreNeverLongerThanOne()
    {
        InputAction go = Enable("Go");
        Frame(_keys[Key.UpArrow], 1f);
        Frame(_keys[Key.RightArrow], 1f);
        // Up and right together would be (1, 1), about 1.414 long, and must be shortened to 1.
        Assert.Equal(1f, go.Vector.Length(), 3);
        Frame(_pad.DPad, new Vector2(-1f, 1f));
        // The single direction still reads a full 1, although the vector as a whole is shortened.
        Assert.Equal(1f, _pad.DPad.Left.Value);
        Assert.Equal(1f, _pad.DPad.Vector.Length(), 3);
    }

    [Fact]
    public void BindingsKeepTheirOrderAndHaveReadableNames()
    {
        InputAction move = _set.FindAction("Ride/Move")!;
        // The composite called "Gamepad" has the path "1DAxis", so the first path to match is the
        // left trigger.
        InputBinding first = move.Bindings.First(binding => binding.Path.Contains("Gamepad", StringComparison.Ordinal));
        Assert.Equal("Left Trigger", first.GetReadableName());
        // The name depends on the kind of gamepad it is asked for.
        Assert.Equal("L2", first.GetReadableName(new Gamepad("pad", GamepadKind.PlayStation)));
        // Composites count in the index: the keyboard's composite and its two parts take 0 to 2,
        // the gamepad's composite 3, and its left part 4.
        Assert.Equal("Left Stick Left", _set.FindAction("Lean")!.Bindings[4].GetReadableName());

        // Index 0 is the composite, which has no group itself; its first part is the first match.
        Assert.Equal(1, _set.FindBinding(new BindingMask { Group = "Default" }, out InputAction? found));
        Assert.Equal(move, found);
        _set.BindingMask = new BindingMask { Group = "Default" };
        Enable("Move");
        Frame(_pad.RightTrigger, 1f);
        // The gamepad's bindings of Move have no group, so the mask shuts them out and the trigger
        // does nothing.
        Assert.Equal(0f, move.Value);
    }

    /// <summary>
    /// The rows are malformed JSON, an unknown kind of composite and a binding to an action that
    /// its map lacks. The message must quote the culprit, so that whoever edits the definition can
    /// find it.
    /// </summary>
    [Theory]
    [InlineData("{", "can't be read")]
    [InlineData("""{"maps":[{"actions":[{"name":"A"}],"bindings":[{"path":"1DAxes","action":"A","isComposite":true}]}]}""", "1DAxes")]
    [InlineData("""{"maps":[{"actions":[],"bindings":[{"path":"<Keyboard>/w","action":"B"}]}]}""", "unknown action \"B\"")]
    public void BrokenDefinitionsNameThePlace(string json, string expected)
    {
        FormatException failure = Assert.Throws<FormatException>(() => new InputActionSet(_world.Input, json));
        Assert.Contains(expected, failure.Message, StringComparison.Ordinal);
    }

    public void Dispose() => _world.Dispose();

    /// <summary>
    /// Looks the action up by its bare name, which is enough here because no two actions in the
    /// definition share one.
    /// </summary>
    private InputAction Enable(string name)
    {
        InputAction action = _set.FindAction(name)!;
        action.Enable();
        return action;
    }

    /// <summary>
    /// Buttons, keys and triggers have a single value, which travels in X.
    /// </summary>
    private void Frame(InputControl control, float value) => Frame(control, new Vector2(value, 0f));

    /// <summary>
    /// Queues the change and runs a frame, since queued input is taken in by the frame. One call
    /// changes one control, so pressing two keys takes two frames.
    /// </summary>
    private void Frame(InputControl control, Vector2 value)
    {
        _world.Input.Queue(InputEvent.Changed(control, value));
        _world.RunFrame(1f / 60f);
    }
}
