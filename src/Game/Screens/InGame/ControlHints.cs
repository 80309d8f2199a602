using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell.Input;
using static Korvalo.Game.Shell.Input.InputManager;

namespace Korvalo.Game.Screens.InGame;

/// <summary>What to press on the device in use.</summary>
internal sealed class ControlHints : Shape
{
    private static readonly TextStyle Words = TextStyles.Body with { Size = 30f, Weight = 700, Wraps = false };

    private readonly Label _text = new("", Words);
    private InputManager? _input;

    public ControlHints()
        : base(Surfaces.Chip)
    {
        IsTouchable = false;
        Layout = new RowLayout { Padding = new Insets(34f, 0f, 34f, 0f) };
        Children.Add(_text);
        Components.Add(new LifeWatch(Listen, Leave));
    }

    private void Listen()
    {
        _input = InputManager.Instance;
        _input?.OnInputDeviceChangedUpdate += Refresh;
        Refresh();
    }

    private void Leave() => _input?.OnInputDeviceChangedUpdate -= Refresh;

    private void Refresh()
    {
        if (_input is { IsReady: true })
        {
            _text.Text = $"{Key(InputType.moveGas)} Gas     {Key(InputType.moveBrake)} Brake     "
                + $"{Key(InputType.rotateLeft)} {Key(InputType.rotateRight)} Lean     {Key(InputType.jump)} Jump";
        }
    }

    private string Key(InputType type) => _input!.GetHotKeyForAction(type);
}
