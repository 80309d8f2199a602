using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.UI;
using Korvalo.Game.Bikes;
using Korvalo.Game.Levels;
using Korvalo.Game.Shell.Input;
using static Korvalo.Game.Screens.InGame.Layout.InGameUIPostitionController;

namespace Korvalo.Game.Screens.InGame;

/// <content>The controls on the screen, and jumps from wherever they come.</content>
public partial class InGameUI_On
{
    private const float GraceSeconds = 1f;
    private const float FadeSeconds = 0.5f;

    /// <summary>Seconds between two jumps.</summary>
    public float jumpCooldownTime = 1f;

    private readonly ScreenControl _gas = new("Gas", InputType.Gas);
    private readonly ScreenControl _brake = new("Brake", InputType.Brake);
    private readonly ScreenControl _back = new("LeanBack", InputType.TiltLeft);
    private readonly ScreenControl _forward = new("LeanForward", InputType.TiltRight);
    private readonly ScreenControl _jump = new("Jump", InputType.Jump);
    private readonly UIElement _buttons = new("buttons") { Place = Place.Fill() };
    private readonly UIElement _areas = new("areas") { Place = Place.Fill() };
    private ScreenControl[] _flags = [];
    private bool _isJumpDown;
    private float _jumpCooldownTimer;
    private int? _graceId;

    /// <summary>Raised once for each jump.</summary>
    public event Action? OnJumpPressed;

    public bool IsGasDown { get => _gas.IsDown; set => Set(_gas, value); }

    public bool IsBrakeDown { get => _brake.IsDown; set => Set(_brake, value); }

    public bool IsFlipForwardDown { get => _forward.IsDown; set => Set(_forward, value); }

    public bool IsFlipBackwardDown { get => _back.IsDown; set => Set(_back, value); }

    public bool IsAnyInputDown => Array.Exists(_flags, static control => control.IsDown);

    /// <summary>A challenge has given the controls each other's work.</summary>
    public bool areControlsSuffled { get; set; }

    /// <summary>Answers each press once; while the controls are shuffled, for as long as it lasts.</summary>
    public bool IsJumpDown
    {
        get
        {
            bool wasDown = _isJumpDown;
            if (!areControlsSuffled) _isJumpDown = false;
            return wasDown;
        }
    }

    /// <summary>Jumps by another control than the one for jumping, if it isn't too soon after the last one.</summary>
    public bool TryConsumeJump()
    {
        if (_jumpCooldownTimer > 0f) return false;
        StartJumpCooldown();
        Callbacks.Raise(OnJumpPressed, this);
        return true;
    }

    public void StartJumpCooldown() => _jumpCooldownTimer = jumpCooldownTime;

    /// <summary>Lets go of everything, for a run that begins.</summary>
    public void ResetInput()
    {
        foreach (ScreenControl control in _flags)
        {
            Set(control, false);
            control.IsHeld = false;
        }

        // On other pages nobody hears that the control is let go.
        _jump.Button.TogglePressEvent(false);
        _isJumpDown = BikeInputWrapper.HasJumped = false;
    }

    /// <summary>Gives the player a moment to look around before the controls on the screen show.</summary>
    /// <param name="isImmediate">The player knows the place already.</param>
    public void RunLevelStartGracePeriod(bool isImmediate)
    {
        World.Tweens.Cancel(_graceId);
        _graceId = null;
        if (isImmediate)
        {
            ShowControls();
            return;
        }

        _areas.IsActiveItself = _buttons.IsActiveItself = false;
        _graceId = World.Tweens.Call(GraceSeconds, ShowControls).Id;
    }

    /// <summary>Some challenges give gas by themselves.</summary>
    public void ToggleGasAndReverseButtonVisibility(bool visible) => _gas.Button.IsActiveItself = _brake.Button.IsActiveItself = visible;

    private void ShowControls()
    {
        bool wereShown = _areas.IsActiveItself;
        _areas.IsActiveItself = true;
        if (wereShown) SetControlAlpha(1f);
        else _graceId = World.Tweens.Run(0f, 1f, FadeSeconds, SetControlAlpha).Id;
    }

    private void SetControlAlpha(float alpha) => _buttons.Alpha = alpha;

    private void MakeControls()
    {
        _flags = [_gas, _brake, _back, _forward];
        foreach (ScreenControl control in (ScreenControl[])[.. _flags, _jump])
        {
            _areas.Children.Add(control.Area);
            _buttons.Children.Add(control.Seen);
        }
    }

    /// <summary>What lies on a control already presses it only once it has been lifted.</summary>
    private void NoteFingers()
    {
        foreach (ScreenControl control in _flags) control.IsHeld = control.HasFinger(World.Input, InputManager.Instance);
        _jump.IsHeld = _jump.HasFinger(World.Input, InputManager.Instance);
    }

    private void PollFingers()
    {
        if (_isBelowPopup || LevelController.Instance is { IsEditUIModeOn: true }) return;
        foreach (ScreenControl control in _flags)
        {
            bool hasFinger = control.HasFinger(World.Input, InputManager.Instance);
            if (hasFinger && !control.IsHeld && !IsShuffleAnimating) Set(control, true);
            else if (!hasFinger && (control.IsHeld || control.IsDown)) Set(control, false);
            control.IsHeld = hasFinger;
        }

        bool isJumpHeld = _jump.HasFinger(World.Input, InputManager.Instance);
        if (isJumpHeld == _jump.IsHeld) return;
        _jump.IsHeld = isJumpHeld;
        if (isJumpHeld) OnJumpDown();
        else OnJumpUp();
    }

    private void Set(ScreenControl control, bool isDown)
    {
        if (control.IsDown == isDown) return;
        control.IsDown = isDown;
        control.Button.TogglePressEvent(isDown);
    }

    private void OnJumpDown()
    {
        if (IsShuffleAnimating) return;
        if (!areControlsSuffled)
        {
            if (!TryConsumeJump()) return;
            BikeInputWrapper.HasJumped = true;
        }

        _jump.Button.TogglePressEvent(true);
        _isJumpDown = true;
    }

    private void OnJumpUp()
    {
        _jump.Button.TogglePressEvent(false);
        if (areControlsSuffled) _isJumpDown = false;
    }
}
