using Korvalo.Engine.Input;

namespace Korvalo.Game.Bikes;

/// <summary>Arrow keys and WASD: up and down for gas and brake, left and right to lean, space to jump.</summary>
public sealed class BikeKeys(InputSystem input) : IBikeControls
{
    private bool _wasJumpHeld;

    public bool IsPressingGas => IsHeld(Key.UpArrow, Key.W);

    public bool IsPressingBrake => IsHeld(Key.DownArrow, Key.S);

    public bool IsPressingFlipForward => IsHeld(Key.RightArrow, Key.D);

    public bool IsPressingFlipBackward => IsHeld(Key.LeftArrow, Key.A);

    public bool TakeJump()
    {
        bool isHeld = IsHeld(Key.Space, Key.Space);
        bool isNew = isHeld && !_wasJumpHeld;
        _wasJumpHeld = isHeld;
        return isNew;
    }

    private bool IsHeld(Key first, Key second) =>
        input.Keyboard is { } keyboard && (keyboard[first].IsHeld || keyboard[second].IsHeld);
}
