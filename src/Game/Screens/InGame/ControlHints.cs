using Korvalo.Engine.UI;
using Korvalo.Game.Shell.Input;
using static Korvalo.Game.Shell.Input.InputManager;

namespace Korvalo.Game.Screens.InGame;

/// <summary>What to press on the device in use.</summary>
internal sealed class ControlHints : Shape
{
    private static readonly TextStyle Words = TextStyles.Body with { Size = 30f, Weight = 700, Wraps = false };
    private static readonly TextStyle Caps = Words with { Size = 44f };

    public static readonly (string Word, InputType[] Controls)[] AllKeys =
    [
        ("Gas", [InputType.moveGas]),
        ("Brake", [InputType.moveBrake]),
        ("Lean", [InputType.rotateLeft, InputType.rotateRight]),
        ("Jump", [InputType.jump]),
    ];

    /// <summary>For those who press against one with gas.</summary>
    public static readonly (string Word, InputType[] Controls)[] BeforeLedges =
    [
        ("Roll back", [InputType.moveBrake]),
        ("then lean back", [InputType.rotateLeft]),
        ("with gas", [InputType.moveGas]),
    ];

    /// <summary>For those who fall over one again and again.</summary>
    public static readonly (string Word, InputType[] Controls)[] ComingToSteps = [("Lean back before the step", [InputType.rotateLeft])];

    /// <summary>For those who come down on the rear wheel again and again.</summary>
    public static readonly (string Word, InputType[] Controls)[] BeforeLandings = [("Lean forward in the air", [InputType.rotateRight])];

    /// <summary>For those who ride over its front again and again.</summary>
    public static readonly (string Word, InputType[] Controls)[] OnFerries = [("Stop on the ferry to get across", [InputType.moveBrake])];

    /// <summary>One key for each thing that a bike can do.</summary>
    public static readonly InputType[] Controls = [InputType.moveGas, InputType.moveBrake, InputType.rotateRight, InputType.rotateLeft, InputType.jump];

    private readonly (UIElement Meaning, InputType[] Controls)[] _hints;
    private readonly Label[] _keys;
    private InputManager? _input;

    public ControlHints((string Word, InputType[] Controls)[] hints)
        : this(Array.ConvertAll(hints, static hint => ((UIElement)new Label(hint.Word, Words), hint.Controls)))
    {
    }

    /// <param name="hints">What the player reads or sees behind the keys.</param>
    public ControlHints((UIElement Meaning, InputType[] Controls)[] hints)
        : base(Surfaces.Chip)
    {
        _hints = hints;
        _keys = Array.ConvertAll(hints, static _ => new Label("", Caps));
        IsTouchable = false;
        Layout = new RowLayout(34f) { Padding = new Insets(34f, 0f, 34f, 0f) };
        for (int i = 0; i < _hints.Length; i++)
            Children.Add(new UIElement("hint") { Layout = new RowLayout(12f), Children = { _keys[i], _hints[i].Meaning } });
    }

    protected override void OnEnabled()
    {
        _input = InputManager.Instance;
        _input?.OnInputDeviceChangedUpdate += Refresh;
        Refresh();
    }

    protected override void OnDisabled() => _input?.OnInputDeviceChangedUpdate -= Refresh;

    private void Refresh()
    {
        if (_input is not { IsReady: true } input) return;
        for (int i = 0; i < _hints.Length; i++)
        {
            _keys[i].Text = string.Join(' ', _hints[i].Controls.Select(input.GetHotKeyForAction).Where(static key => key != NoHint));
            _keys[i].IsActiveItself = _keys[i].Text.Length > 0;
        }
    }
}
