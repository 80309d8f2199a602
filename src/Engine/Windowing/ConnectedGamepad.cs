/*
 * Turns SDL's messages about single axes and buttons into input events for the controls of one
 * gamepad. A message names just one axis, so the sticks keep their last values here and either
 * axis can be told as a change of the whole stick. The direction pad is summed up from its four
 * buttons in the same spirit. Events go to the queue of the input system that the caller hands in.
 */
using System.Numerics;
using Korvalo.Engine.Input;
using SDL;

namespace Korvalo.Engine.Windowing;

/// <summary>A gamepad with its native handle and what it said last of sticks and pad.</summary>
internal sealed unsafe class ConnectedGamepad(SDL_Gamepad* handle, Gamepad device)
{
    private StickAxes _left;
    private StickAxes _right;
    private Vector2 _pad;

    /// <summary>
    /// Stored only: nothing in this class opens or closes it, so it must stay open for as long as
    /// others use it from here.
    /// </summary>
    public SDL_Gamepad* Handle { get; } = handle;

    public Gamepad Device { get; } = device;

    public void ReadAxis(InputSystem input, SDL_GamepadAxis axis, short value)
    {
        InputEvent? change = axis switch
        {
            SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTX => InputEvent.Changed(Device.LeftStick, _left.SetX(value)),
            SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTY => InputEvent.Changed(Device.LeftStick, _left.SetY(value)),
            SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHTX => InputEvent.Changed(Device.RightStick, _right.SetX(value)),
            SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHTY => InputEvent.Changed(Device.RightStick, _right.SetY(value)),
            SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFT_TRIGGER => InputEvent.Changed(Device.LeftTrigger, StickAxes.Share(value)),
            SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHT_TRIGGER => InputEvent.Changed(Device.RightTrigger, StickAxes.Share(value)),
            _ => null,
        };
        // An axis outside the six above gives null and queues nothing.
        if (change is { } known) input.Queue(known);
    }

    public void ReadButton(InputSystem input, SDL_GamepadButton button, bool isDown)
    {
        Vector2 direction = DirectionOf(button);
        if (direction != Vector2.Zero)
        {
            // Held directions add up: up and then right give (1, 1), and letting go of up leaves
            // (1, 0). Opposite ones cancel out. The sum returns to zero only if each press is
            // followed by one release.
            _pad += isDown ? direction : -direction;
            input.Queue(InputEvent.Changed(Device.DPad, _pad));
        }
        else if (ControlOf(button) is { } control)
        {
            input.Queue(InputEvent.Changed(control, isDown ? 1f : 0f));
        }
    }

    /// <summary>
    /// Zero means that the button is not part of the pad, which sends ReadButton on to ControlOf.
    /// </summary>
    private static Vector2 DirectionOf(SDL_GamepadButton button) => button switch
    {
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_UP => Vector2.UnitY,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_DOWN => -Vector2.UnitY,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_LEFT => -Vector2.UnitX,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_RIGHT => Vector2.UnitX,
        _ => Vector2.Zero,
    };

    /// <summary>
    /// Null for a button without a control here, which ReadButton then passes over.
    /// </summary>
    private InputControl? ControlOf(SDL_GamepadButton button) => button switch
    {
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_SOUTH => Device.ButtonSouth,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_EAST => Device.ButtonEast,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_WEST => Device.ButtonWest,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_NORTH => Device.ButtonNorth,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_LEFT_SHOULDER => Device.LeftShoulder,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_RIGHT_SHOULDER => Device.RightShoulder,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_LEFT_STICK => Device.LeftStickPress,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_RIGHT_STICK => Device.RightStickPress,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_START => Device.Start,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_BACK => Device.Select,
        _ => null,
    };
}
