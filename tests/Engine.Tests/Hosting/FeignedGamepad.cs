/*
 * Feigns a gamepad through SDL's virtual joysticks, so that tests can push sticks and buttons
 * without hardware. The joystick must be attached before it can be opened, and both Set methods
 * act on the opened handle. What they set shows once SDL next updates its joysticks, which takes a
 * frame of the host.
 */
using SDL;
using static SDL.SDL3;

namespace Korvalo.Engine.Tests.Hosting;

/// <summary>A gamepad that the system believes to be plugged in until it is disposed.</summary>
internal sealed unsafe class FeignedGamepad : IDisposable
{
    private readonly SDL_JoystickID _id;
    private readonly SDL_Joystick* _joystick;
    private bool _isGone;

    public FeignedGamepad()
    {
        // A hidden window never has the focus.
        SDL_SetHint(SDL_HINT_JOYSTICK_ALLOW_BACKGROUND_EVENTS, "1"u8);
        // SDL tells versions of this struct by its size. Buttons are counted up to the last
        // direction of the D-pad: the left shoulder is 9, and 9 + 6 = 15 covers 0 to 14.
        var description = new SDL_VirtualJoystickDesc
        {
            version = (uint)sizeof(SDL_VirtualJoystickDesc),
            type = (ushort)SDL_JoystickType.SDL_JOYSTICK_TYPE_GAMEPAD,
            naxes = (ushort)SDL_GamepadAxis.SDL_GAMEPAD_AXIS_COUNT,
            nbuttons = (ushort)SDL_GamepadButton.SDL_GAMEPAD_BUTTON_LEFT_SHOULDER + 6,
            vendor_id = 0x045E,
            product_id = 0x028E,
        };
        _id = SDL_AttachVirtualJoystick(&description);
        _joystick = SDL_OpenJoystick(_id);
    }

    public void Set(SDL_GamepadAxis axis, short value) => SDL_SetJoystickVirtualAxis(_joystick, (int)axis, value);

    public void Set(SDL_GamepadButton button, bool isDown) => SDL_SetJoystickVirtualButton(_joystick, (int)button, isDown);

    public void Dispose()
    {
        // A test may dispose by hand inside a using block; the second call mustn't close a freed
        // handle.
        if (_isGone) return;
        _isGone = true;
        SDL_CloseJoystick(_joystick);
        SDL_DetachVirtualJoystick(_id);
    }
}
