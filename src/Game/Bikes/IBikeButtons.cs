namespace Korvalo.Game.Bikes;

/// <summary>The bike's controls on the screen.</summary>
public interface IBikeButtons
{
    /// <summary>Raised once for each jump.</summary>
    event Action? OnJumpPressed;

    bool IsGasDown { get; }

    bool IsBrakeDown { get; }

    bool IsFlipForwardDown { get; }

    bool IsFlipBackwardDown { get; }

    /// <summary>Answers each press once; while the controls are shuffled, for as long as it lasts.</summary>
    bool IsJumpDown { get; }

    /// <summary>A challenge has given the controls each other's work.</summary>
    bool areControlsSuffled { set; }

    /// <summary>Shows the controls how they are shuffled: for each one the control that does its work.</summary>
    void PlayControlsShuffleAnimation(int[] mapping);

    /// <summary>Each control is itself again.</summary>
    void ResetControlsShuffleIcons();

    /// <summary>Takes the controls for gas and reverse away, or gives them back.</summary>
    void ToggleGasAndReverseButtonVisibility(bool visible);

    /// <summary>Jumps by another control than the one for jumping, if it isn't too soon after the last one.</summary>
    bool TryConsumeJump();
}
