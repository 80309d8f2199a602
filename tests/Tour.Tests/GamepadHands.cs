/*
 * Attaches a virtual joystick to SDL that passes for a gamepad, and lets a test hold its buttons
 * and pull its triggers. It is there from the constructor until Dispose, and its state stays as
 * last set.
 */
using SDL;
using static SDL.SDL3;

namespace Korvalo.Tour.Tests;

/// <summary>A gamepad that is connected while it is held. The system doesn't know that it isn't real.</summary>
internal sealed unsafe class GamepadHands : IDisposable
{
    private const int Axes = 6, Buttons = 15;

    private readonly SDL_JoystickID _id;
    private readonly SDL_Joystick* _joystick;

    public GamepadHands()
    {
        // The masks have one bit for each axis and button: 6 axes give 63, 15 buttons give 32767.
        var kind = new SDL_VirtualJoystickDesc
        {
            version = (uint)sizeof(SDL_VirtualJoystickDesc),
            type = (ushort)SDL_JoystickType.SDL_JOYSTICK_TYPE_GAMEPAD,
            naxes = Axes,
            nbuttons = Buttons,
            axis_mask = (1u << Axes) - 1u,
            button_mask = (1u << Buttons) - 1u,
        };
        _id = SDL_AttachVirtualJoystick(&kind);
        _joystick = SDL_OpenJoystick(_id);
        if (_joystick is null) throw new InvalidOperationException($"There can be no gamepad. {SDL_GetError()}");
        // A trigger rests at the lowest value, -32768. An axis left at 0 would count as pulled
        // halfway.
        Pull(SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFT_TRIGGER, 0f);
        Pull(SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHT_TRIGGER, 0f);
    }

    public void Hold(SDL_GamepadButton button, bool isDown) => SDL_SetJoystickVirtualButton(_joystick, (int)button, isDown);

    /// <param name="way">0 lets go, 1 is as far as it goes.</param>
    public void Pull(SDL_GamepadAxis trigger, float way) =>
        SDL_SetJoystickVirtualAxis(_joystick, (int)trigger, (short)float.Lerp(short.MinValue, short.MaxValue, way));

    public void Dispose()
    {
        SDL_CloseJoystick(_joystick);
        SDL_DetachVirtualJoystick(_id);
    }
}
