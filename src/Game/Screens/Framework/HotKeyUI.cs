/*
 * Refresh asks the InputManager afresh for the hint of one input type whenever the type is set,
 * the element is enabled or the device changes, and an element without a hint leaves the layout.
 */
using Korvalo.Engine.UI;
using Korvalo.Game.Shell.Input;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Screens.Framework;

/// <summary>Names the key for something, on the device in use. Fingers need none.</summary>
public sealed class HotKeyUI : UIElement
{
    private readonly Label _key = new("", TextStyles.Note with { Weight = 800, Wraps = false }) { Colour = Palette.Mist };
    private InputManager.InputType _inputType;
    /// <summary>
    /// Kept from OnEnabled, so that OnDisabled unsubscribes from the same manager that was
    /// subscribed to.
    /// </summary>
    private InputManager? _input;

    public HotKeyUI()
        : base("hotkey")
    {
        Layout = new RowLayout();
        Children.Add(_key);
    }

    public void SetInputType(InputManager.InputType type)
    {
        _inputType = type;
        Refresh();
    }

    protected override void OnEnabled()
    {
        _input = InputManager.Instance;
        _input?.OnInputDeviceChangedUpdate += Refresh;
        // Until the manager is ready Refresh shows nothing, so it is run once more a frame later.
        if (_input is { IsReady: false }) CoroutineRunner.WaitOneFrame(Refresh);
        Refresh();
    }

    protected override void OnDisabled() => _input?.OnInputDeviceChangedUpdate -= Refresh;

    private void Refresh()
    {
        bool canTell = _inputType != InputManager.InputType.none && InputManager.Instance is { IsReady: true, IsTouched: false };
        string key = canTell ? InputManager.Instance!.GetHotKeyForAction(_inputType) : InputManager.NoHint;
        _key.Text = key == InputManager.NoHint ? "" : key;

        // Nothing takes no room.
        IgnoresLayout = _key.Text.Length == 0;
    }
}
