using Korvalo.Engine.Input;

namespace Korvalo.Game.Shell.Input;

public partial class InputManager
{
    /// <summary>How far a stick must be pushed before it counts as in use.</summary>
    private const float SCHEME_ACTUATION_THRESHOLD = 0.35f;

    private InputDevice? _currentDevice;
    private InputDevice? _pendingSchemeDevice;
    private int _stickLatchDeviceId;
    private bool _wasStickActuated;
    private int _virtualMouseDeviceId;

    /// <summary>The last event came from the keyboard while a text field had it.</summary>
    private bool _isTyped;

    /// <summary>Hints have to name the keys of another device.</summary>
    public event Action? OnInputDeviceChangedUpdate;

    /// <summary>The kind of device in use.</summary>
    public InputScheme CurrentScheme { get; private set; } = InputScheme.Touch;

    /// <summary>The device in use has no keys that hints could name.</summary>
    public bool IsTouched => _currentDevice is Touchscreen;

    /// <summary>It is the cursor that a gamepad moves.</summary>
    public bool IsVirtualMouse(InputDevice device) => device.Id == _virtualMouseDeviceId;

    /// <summary>Says which device is the cursor of a gamepad, or that there is none any more.</summary>
    public void SetVirtualMouseDevice(InputDevice? device) => _virtualMouseDeviceId = device?.Id ?? 0;

    private static InputScheme? SchemeOf(InputDevice device) => device switch
    {
        Touchscreen => InputScheme.Touch,
        Gamepad or Joystick => InputScheme.Gamepad,
        Keyboard or Mouse => InputScheme.KeyboardMouse,
        _ => null,
    };

    private void NoteDevice(InputEvent next)
    {
        _isTyped = next.Device is Keyboard && !_canPressKeys;
        if (IsVirtualMouse(next.Device)) return;
        if (SchemeOf(next.Device) is not null) _pendingSchemeDevice = next.Device;
        if (FindHintedDevice(next) is { } device) SetCurrentDevice(device);
    }

    /// <summary>
    /// The device whose keys hints name after an event, if it says anything about that. Gamepads report all the time, in use or not:
    /// only what somebody has pressed or pushed counts.
    /// </summary>
    private InputDevice? FindHintedDevice(in InputEvent next) => next.Device switch
    {
        Mouse mouse when _currentDevice is not Keyboard && (mouse.LeftButton.IsHeld || mouse.RightButton.IsHeld) => World.Input.Keyboard,
        Mouse => null,
        Gamepad or Joystick when next.Value.Length() < SCHEME_ACTUATION_THRESHOLD => null,
        _ => next.Device,
    };

    private void SetCurrentDevice(InputDevice? device)
    {
        if (device == _currentDevice) return;
        _currentDevice = device;
        Raise(OnInputDeviceChangedUpdate);
    }

    private void FollowScheme()
    {
        InputDevice? device = _pendingSchemeDevice;
        _pendingSchemeDevice = null;
        if (device is null || SchemeOf(device) is not { } scheme || scheme == CurrentScheme) return;
        if (IsActuated(device)) CurrentScheme = scheme;
    }

    private bool IsActuated(InputDevice device) => device switch
    {
        Gamepad gamepad => WentAnyButtonDown(gamepad) || WasStickPushed(gamepad, gamepad.LeftStick, gamepad.RightStick),
        Joystick joystick => joystick.Trigger.WentDown || WasStickPushed(joystick, joystick.Stick),
        Keyboard keyboard => keyboard.IsAnyKeyHeld,
        _ => true,
    };

    private static bool WentAnyButtonDown(Gamepad gamepad)
    {
        IReadOnlyList<InputControl> controls = gamepad.Controls;
        for (int i = 0; i < controls.Count; i++)
        {
            bool isOfStick = controls[i] is StickControl || controls[i].Path.Contains("Stick/", StringComparison.Ordinal);
            if (!isOfStick && controls[i].WentDown) return true;
        }

        return false;
    }

    /// <summary>Counts each push once: a stick that stays where it is doesn't take the game back from another device.</summary>
    private bool WasStickPushed(InputDevice device, StickControl first, StickControl? second = null)
    {
        bool isActuated = IsPushed(first) || (second is not null && IsPushed(second));
        bool isNew = isActuated && (!_wasStickActuated || _stickLatchDeviceId != device.Id);
        _stickLatchDeviceId = device.Id;
        _wasStickActuated = isActuated;
        return isNew;
    }

    private static bool IsPushed(StickControl stick) => stick.Vector.Length() >= SCHEME_ACTUATION_THRESHOLD;

    private void ForgetDevice(InputDevice device)
    {
        if (IsVirtualMouse(device)) return;
        if (device == _pendingSchemeDevice) _pendingSchemeDevice = null;
        if (SchemeOf(device) == CurrentScheme && !Has(CurrentScheme)) CurrentScheme = FindOtherScheme();
        if (device == _currentDevice) SetCurrentDevice(World.Input.Devices.Count > 0 ? World.Input.Devices[0] : null);
    }

    private InputScheme FindOtherScheme()
    {
        if (Has(InputScheme.Touch)) return InputScheme.Touch;
        if (Has(InputScheme.KeyboardMouse)) return InputScheme.KeyboardMouse;
        return Has(InputScheme.Gamepad) ? InputScheme.Gamepad : InputScheme.Touch;
    }

    private bool Has(InputScheme scheme)
    {
        foreach (InputDevice device in World.Input.Devices)
        {
            if (SchemeOf(device) == scheme && !IsVirtualMouse(device)) return true;
        }

        return false;
    }
}
