/*
 * Keeps a table of opened gamepads and one of plain joysticks, both by SDL's id, and queues what
 * their events say. An added event opens the device, wraps it with its handle and hands it to the
 * input; axis and button events then find it by id, and those with an unknown id are ignored.
 * Removal takes it from the table and the input before its handle is closed.
 */
using Korvalo.Engine.Input;
using SDL;
using static SDL.SDL_EventType;
using static SDL.SDL_GamepadButton;
using static SDL.SDL_GamepadButtonLabel;
using static SDL.SDL_GamepadType;
using static SDL.SDL3;

namespace Korvalo.Engine.Windowing;

/// <summary>Turns what the system says about gamepads and joysticks into events of a world's input.</summary>
internal sealed unsafe class GamepadReader(InputSystem input)
{
    /// <summary>
    /// An entry's handle stays open for as long as it is in the table.
    /// </summary>
    private readonly Dictionary<SDL_JoystickID, ConnectedGamepad> _gamepads = [];
    private readonly Dictionary<SDL_JoystickID, ConnectedJoystick> _joysticks = [];

    public void Read(in SDL_Event next)
    {
        switch (next.Type)
        {
            case SDL_EVENT_GAMEPAD_ADDED:
                AddGamepad(next.gdevice.which);
                break;
            // The condition itself takes the entry out, so an unknown id changes nothing and
            // matches no case.
            case SDL_EVENT_GAMEPAD_REMOVED when _gamepads.Remove(next.gdevice.which, out ConnectedGamepad? gone):
                input.Remove(gone.Device);
                SDL_CloseGamepad(gone.Handle);
                break;
            case SDL_EVENT_GAMEPAD_AXIS_MOTION:
                _gamepads.GetValueOrDefault(next.gaxis.which)?.ReadAxis(input, next.gaxis.Axis, next.gaxis.value);
                break;
            case SDL_EVENT_GAMEPAD_BUTTON_DOWN or SDL_EVENT_GAMEPAD_BUTTON_UP:
                _gamepads.GetValueOrDefault(next.gbutton.which)?.ReadButton(input, next.gbutton.Button, next.gbutton.down);
                break;
            // Queued even when no button or axis changed, so the input also hears from a pad that
            // lies still.
            case SDL_EVENT_GAMEPAD_UPDATE_COMPLETE when _gamepads.TryGetValue(next.gdevice.which, out ConnectedGamepad? idle):
                input.Queue(InputEvent.Reported(idle.Device));
                break;
            // SDL announces gamepads as joysticks too. Without this check one pad would be added
            // twice, and its buttons would be told by both.
            case SDL_EVENT_JOYSTICK_ADDED when !SDL_IsGamepad(next.jdevice.which):
                AddJoystick(next.jdevice.which);
                break;
            case SDL_EVENT_JOYSTICK_REMOVED when _joysticks.Remove(next.jdevice.which, out ConnectedJoystick? gone):
                input.Remove(gone.Device);
                SDL_CloseJoystick(gone.Handle);
                break;
            case SDL_EVENT_JOYSTICK_AXIS_MOTION:
                _joysticks.GetValueOrDefault(next.jaxis.which)?.ReadAxis(input, next.jaxis.axis, next.jaxis.value);
                break;
            case SDL_EVENT_JOYSTICK_BUTTON_DOWN or SDL_EVENT_JOYSTICK_BUTTON_UP:
                _joysticks.GetValueOrDefault(next.jbutton.which)?.ReadButton(input, next.jbutton.button, next.jbutton.down);
                break;
        }
    }

    private static GamepadKind KindOf(SDL_GamepadType type) => type switch
    {
        SDL_GAMEPAD_TYPE_PS3 or SDL_GAMEPAD_TYPE_PS4 or SDL_GAMEPAD_TYPE_PS5 => GamepadKind.PlayStation,
        SDL_GAMEPAD_TYPE_XBOX360 or SDL_GAMEPAD_TYPE_XBOXONE => GamepadKind.Xbox,
        _ => GamepadKind.Other,
    };

    /// <summary>Puts on each button what is printed there, also on makes that are little known.</summary>
    private static void NameButtons(SDL_Gamepad* handle, Gamepad device)
    {
        Name(device.ButtonSouth, SDL_GAMEPAD_BUTTON_SOUTH);
        Name(device.ButtonEast, SDL_GAMEPAD_BUTTON_EAST);
        Name(device.ButtonWest, SDL_GAMEPAD_BUTTON_WEST);
        Name(device.ButtonNorth, SDL_GAMEPAD_BUTTON_NORTH);

        // Goes by the label, not the place: where the south button is marked B, ButtonSouth is
        // named "B". Other labels, such as PlayStation's shapes, leave the name as it was.
        void Name(InputControl control, SDL_GamepadButton button) => control.DisplayName = SDL_GetGamepadButtonLabel(handle, button) switch
        {
            SDL_GAMEPAD_BUTTON_LABEL_A => "A",
            SDL_GAMEPAD_BUTTON_LABEL_B => "B",
            SDL_GAMEPAD_BUTTON_LABEL_X => "X",
            SDL_GAMEPAD_BUTTON_LABEL_Y => "Y",
            _ => control.DisplayName,
        };
    }

    private void AddGamepad(SDL_JoystickID id)
    {
        SDL_Gamepad* handle = SDL_OpenGamepad(id);
        // What can't be opened is passed over, and a known id keeps the device it has.
        if (handle is null || _gamepads.ContainsKey(id)) return;

        // Strengths run from 0 to 1 and SDL wants 16 bits and milliseconds: 0.5 for 0.25 seconds
        // becomes 32767 for 250.
        void Rumble(float low, float high, float seconds) =>
            SDL_RumbleGamepad(handle, (ushort)(low * ushort.MaxValue), (ushort)(high * ushort.MaxValue), (uint)(seconds * 1000f));

        var device = new Gamepad(SDL_GetGamepadName(handle) ?? "Gamepad", KindOf(SDL_GetGamepadType(handle)), Rumble);
        NameButtons(handle, device);
        _gamepads.Add(id, new ConnectedGamepad(handle, device));
        input.Add(device);
    }

    private void AddJoystick(SDL_JoystickID id)
    {
        SDL_Joystick* handle = SDL_OpenJoystick(id);
        if (handle is null || _joysticks.ContainsKey(id)) return;
        // A nameless joystick is called "Joystick". Its buttons are numbered from 0, as in SDL's
        // events.
        var device = new Joystick(SDL_GetJoystickName(handle) ?? "Joystick", SDL_GetNumJoystickButtons(handle));
        _joysticks.Add(id, new ConnectedJoystick(handle, device));
        input.Add(device);
    }
}
