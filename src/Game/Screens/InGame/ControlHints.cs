using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell.Input;
using static Korvalo.Game.Shell.Input.InputManager;

namespace Korvalo.Game.Screens.InGame;

/// <summary>What to press on the device in use.</summary>
internal sealed class ControlHints : Shape
{
    private static readonly TextStyle Words = TextStyles.Body with { Size = 30f, Weight = 700, Wraps = false };
    private static readonly TextStyle Caps = Words with { Size = 44f };

    private static readonly (string Word, InputType[] Controls)[] Hints =
    [
        ("Gas", [InputType.moveGas]),
        ("Brake", [InputType.moveBrake]),
        ("Lean", [InputType.rotateLeft, InputType.rotateRight]),
        ("Jump", [InputType.jump]),
    ];

    private readonly Label[] _keys = Array.ConvertAll(Hints, static _ => new Label("", Caps));
    private InputManager? _input;

    public ControlHints()
        : base(Surfaces.Chip)
    {
        IsTouchable = false;
        Layout = new RowLayout(34f) { Padding = new Insets(34f, 0f, 34f, 0f) };
        for (int i = 0; i < Hints.Length; i++)
            Children.Add(new UIElement(Hints[i].Word) { Layout = new RowLayout(12f), Children = { _keys[i], new Label(Hints[i].Word, Words) } });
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
        for (int i = 0; i < Hints.Length; i++)
        {
            _keys[i].Text = string.Join(' ', Hints[i].Controls.Select(input.GetHotKeyForAction).Where(static key => key != NoHint));
            _keys[i].IsActiveItself = _keys[i].Text.Length > 0;
        }
    }
}
