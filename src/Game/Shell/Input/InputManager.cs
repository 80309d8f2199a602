using System.Numerics;
using Korvalo.Engine.Input;

namespace Korvalo.Game.Shell.Input;

/// <summary>
/// Where the game meets keyboard, mouse, gamepad and touchscreen: axes for driving, an event for each button, the kind of device in
/// use and what stands on its keys. The display's own touch controls read the fingers themselves.
/// </summary>
public partial class InputManager : Singleton<InputManager>
{
    /// <summary>An axis counts as pushed beyond this.</summary>
    private const float PushedFrom = 0.5f;

    /// <summary>What hints say in place of key names.</summary>
    public InputKeysSO? InputKeySO;

    private InputActions? _ia;
    private InputMapType _currentInputMap;
    private bool _isInputMapSet;
    private bool _canPressKeys = true;

    /// <summary>Everything is set up, and the axes are read in each frame.</summary>
    public bool IsReady { get; private set; }

    /// <summary>-1 is the brake, 1 full gas.</summary>
    public float MoveInput { get; private set; }

    /// <summary>-1 leans all the way back, 1 forward.</summary>
    public float RotateInput { get; private set; }

    /// <summary>Leaning forward. Of two opposite keys both count here, while the axis between them is 0.</summary>
    public bool RotatePositiveRaw { get; private set; }

    /// <summary>Leaning back.</summary>
    public bool RotateNegativeRaw { get; private set; }

    /// <summary>Gas.</summary>
    public bool MovePositiveRaw { get; private set; }

    /// <summary>Brake.</summary>
    public bool MoveNegativeRaw { get; private set; }

    public InputMapType CurrentInputMap => _currentInputMap;

    /// <summary>A gamepad moves a cursor over the interface, and so doesn't drive.</summary>
    public bool IsCursorDrivingUI => VirtualCursorController.Instance is { IsCursorActive: true };

    /// <summary>The first finger is down, or the left button of the mouse.</summary>
    public bool IsTouching() => World.Input.IsTouching;

    /// <summary>The first finger, or the left button of the mouse, went down in this frame.</summary>
    public bool TouchDown() => World.Input.TouchWentDown;

    /// <summary>The first finger, or the left button of the mouse, went up in this frame.</summary>
    public bool TouchUp() => World.Input.TouchWentUp;

    /// <summary>Where on the screen it is touched. To be asked only while it is.</summary>
    public Vector3 GetTouchPosition()
    {
        if (World.Input.TouchPosition is { } position) return new Vector3(position, 0f);
        D.LogError("Not toucing screen, yet pos is being called. dont do this >:(", this);
        return Vector3.Zero;
    }

    /// <summary>Something that is no part of the game has the screen. Meanwhile controls and shortcuts do nothing.</summary>
    public bool IsAway { get; set; }

    /// <summary>Where a real mouse holds its left button down. The cursor of a gamepad doesn't press controls for driving.</summary>
    public bool TryGetHeldMousePosition(out Vector2 position)
    {
        IReadOnlyList<InputDevice> devices = World.Input.Devices;
        for (int i = 0; i < devices.Count; i++)
        {
            if (devices[i] is not Mouse { LeftButton.IsHeld: true } mouse || IsVirtualMouse(mouse)) continue;
            position = mouse.Position.Vector;
            return true;
        }

        position = Vector2.Zero;
        return false;
    }

    /// <summary>A key went down in this frame, and nobody is typing.</summary>
    public bool WasKeyPressedThisFrame(Key key) => _canPressKeys && !IsAway && World.Input.Keyboard?.Find(key) is { WentDown: true };

    /// <summary>Text fields switch the shortcuts off while they are written in.</summary>
    public void SetCanPressKeys(bool canPressKeys) => _canPressKeys = canPressKeys;

    protected override void OnEnabled()
    {
        World.Input.EventRead += NoteDevice;
        World.Input.DeviceRemoved += ForgetDevice;
        World.Input.Updated += ReadAxes;
    }

    protected override void OnStart()
    {
        if (Instance != this) return;
        _ia = new InputActions(World.Input);
        _currentDevice = World.Input.Devices.Count > 0 ? World.Input.Devices[0] : null;
        ListenTo(_ia.Core);
        ListenTo(_ia.UI);
        _ia.Core.Pause.Enable();
        _menus!.Enable();
        _driving!.Enable();
        IsReady = true;
        if (_isInputMapSet) SwitchGroups();
        VirtualCursorController.EnsureExists();
    }

    protected override void OnDisabled()
    {
        World.Input.EventRead -= NoteDevice;
        World.Input.DeviceRemoved -= ForgetDevice;
        World.Input.Updated -= ReadAxes;
    }

    /// <summary>Before the physics steps of the frame in which something was pressed, so that the bike obeys at once.</summary>
    private void ReadAxes()
    {
        if (!IsReady) return;
        FollowScheme();
        HeedBackspace();
        if (_currentInputMap == InputMapType.UI) return;
        if (IsCursorDrivingUI || IsAway)
        {
            LetGo();
            return;
        }

        RotateInput = _ia!.Core.Rotate.Value;
        MoveInput = _ia.Core.Movement.Value;
        RotatePositiveRaw = RotateInput > PushedFrom || IsHeld(Key.D);
        RotateNegativeRaw = RotateInput < -PushedFrom || IsHeld(Key.A);
        MovePositiveRaw = MoveInput > PushedFrom || IsHeld(Key.W);
        MoveNegativeRaw = MoveInput < -PushedFrom || IsHeld(Key.S);
    }

    private void LetGo()
    {
        RotatePositiveRaw = RotateNegativeRaw = MovePositiveRaw = MoveNegativeRaw = false;
        MoveInput = RotateInput = 0f;
    }

    private bool IsHeld(Key key) => World.Input.Keyboard is { } keyboard && keyboard[key].IsHeld;

    /// <summary>Whether controls drive the bike or the menus.</summary>
    public enum InputMapType
    {
        Core = 0,
        UI = 1,
    }

    /// <summary>The kind of device in use.</summary>
    public enum InputScheme
    {
        Touch = 0,
        KeyboardMouse = 1,
        Gamepad = 2,
    }

    /// <summary>What a control does.</summary>
    public enum InputType
    {
        none = 0,
        moveGas = 1,
        moveBrake = 2,
        rotateLeft = 3,
        rotateRight = 4,
        jump = 5,
        accept = 6,
        decline = 7,
        pageLeft = 8,
        pageRight = 9,
        navigation = 10,
        secondaryAction = 11,
        bonusAction = 12,
        pageLeftSecondary = 13,
        pageRightSecondary = 14,
        pause = 15,
        checkpoint = 16,
        restart = 17,
        ui_checkpoint = 18,
        ui_restart = 19,
    }
}
