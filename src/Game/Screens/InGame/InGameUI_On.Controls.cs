using Korvalo.Engine.Diagnostics;
using Korvalo.Game.Bikes;
using Korvalo.Game.Shell.Input;

namespace Korvalo.Game.Screens.InGame;

/// <content>The controls on the screen, and jumps from wherever they come.</content>
public partial class InGameUI_On
{
    /// <summary>Seconds between two jumps.</summary>
    public float jumpCooldownTime = 1f;

    private bool _isJumpDown;
    private float _jumpCooldownTimer;

    /// <summary>Raised once for each jump.</summary>
    public event Action? OnJumpPressed;

    public bool IsGasDown { get; set; }

    public bool IsBrakeDown { get; set; }

    public bool IsFlipForwardDown { get; set; }

    public bool IsFlipBackwardDown { get; set; }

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
    public void ResetInput() =>
        IsGasDown = IsBrakeDown = IsFlipForwardDown = IsFlipBackwardDown = BikeInputWrapper.HasJumped = false;

    protected override void OnStart()
    {
        if (InputManager.Instance is not { } input) return;
        input.Jump += OnJumpDown;
        input.JumpCanceled += OnJumpUp;
    }

    protected override void OnFrame()
    {
        if (_jumpCooldownTimer > 0f) _jumpCooldownTimer -= World.Clock.FrameTime;
    }

    protected override void OnDestroyed()
    {
        if (InputManager.Instance is not { } input) return;
        input.Jump -= OnJumpDown;
        input.JumpCanceled -= OnJumpUp;
    }

    private void OnJumpDown()
    {
        if (!areControlsSuffled)
        {
            if (!TryConsumeJump()) return;
            BikeInputWrapper.HasJumped = true;
        }

        _isJumpDown = true;
    }

    private void OnJumpUp()
    {
        if (areControlsSuffled) _isJumpDown = false;
    }
}
