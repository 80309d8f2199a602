using System.Numerics;
using Korvalo.Engine.Input;
using SDL;
using static SDL.SDL3;

namespace Korvalo.Engine.Windowing;

/// <summary>Turns what the system says about gamepads and joysticks into events of a world's input.</summary>
internal sealed unsafe class GamepadReader(InputSystem input)
{
    private readonly Dictionary<SDL_JoystickID, ConnectedGamepad> _gamepads = [];
    private readonly Dictionary<SDL_JoystickID, ConnectedJoystick> _joysticks = [];

    public void Read(in SDL_Event next)
    {
        switch (next.Type)
        {
            case SDL_EventType.SDL_EVENT_GAMEPAD_ADDED:
                AddGamepad(next.gdevice.which);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_REMOVED when _gamepads.Remove(next.gdevice.which, out ConnectedGamepad? gone):
                input.Remove(gone.Device);
                SDL_CloseGamepad(gone.Handle);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_AXIS_MOTION when _gamepads.TryGetValue(next.gaxis.which, out ConnectedGamepad? moved):
                moved.ReadAxis(input, next.gaxis.Axis, next.gaxis.value);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_DOWN or SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_UP when _gamepads.TryGetValue(next.gbutton.which, out ConnectedGamepad? pressed):
                pressed.ReadButton(input, next.gbutton.Button, next.gbutton.down);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_UPDATE_COMPLETE when _gamepads.TryGetValue(next.gdevice.which, out ConnectedGamepad? idle):
                input.Queue(InputEvent.Reported(idle.Device));
                break;
            case SDL_EventType.SDL_EVENT_JOYSTICK_ADDED when !SDL_IsGamepad(next.jdevice.which):
                AddJoystick(next.jdevice.which);
                break;
            case SDL_EventType.SDL_EVENT_JOYSTICK_REMOVED when _joysticks.Remove(next.jdevice.which, out ConnectedJoystick? gone):
                input.Remove(gone.Device);
                SDL_CloseJoystick(gone.Handle);
                break;
            case SDL_EventType.SDL_EVENT_JOYSTICK_AXIS_MOTION when next.jaxis.axis < 2 && _joysticks.TryGetValue(next.jaxis.which, out ConnectedJoystick? moved):
                moved.ReadAxis(input, next.jaxis.axis, next.jaxis.value);
                break;
            case SDL_EventType.SDL_EVENT_JOYSTICK_BUTTON_DOWN or SDL_EventType.SDL_EVENT_JOYSTICK_BUTTON_UP when _joysticks.TryGetValue(next.jbutton.which, out ConnectedJoystick? pressed):
                if (next.jbutton.button < pressed.Device.Buttons.Count) input.Queue(InputEvent.Changed(pressed.Device.Buttons[next.jbutton.button], next.jbutton.down ? 1f : 0f));
                break;
        }
    }

    private static GamepadKind KindOf(SDL_GamepadType type) => type switch
    {
        SDL_GamepadType.SDL_GAMEPAD_TYPE_PS3 or SDL_GamepadType.SDL_GAMEPAD_TYPE_PS4 or SDL_GamepadType.SDL_GAMEPAD_TYPE_PS5 => GamepadKind.PlayStation,
        SDL_GamepadType.SDL_GAMEPAD_TYPE_XBOX360 or SDL_GamepadType.SDL_GAMEPAD_TYPE_XBOXONE => GamepadKind.Xbox,
        _ => GamepadKind.Other,
    };

    private void AddGamepad(SDL_JoystickID id)
    {
        SDL_Gamepad* handle = SDL_OpenGamepad(id);
        if (handle is null || _gamepads.ContainsKey(id)) return;

        void Rumble(float low, float high, float seconds) =>
            SDL_RumbleGamepad(handle, (ushort)(low * ushort.MaxValue), (ushort)(high * ushort.MaxValue), (uint)(seconds * 1000f));

        var device = new Gamepad(SDL_GetGamepadName(handle) ?? "Gamepad", KindOf(SDL_GetGamepadType(handle)), Rumble);
        _gamepads.Add(id, new ConnectedGamepad(handle, device));
        input.Add(device);
    }

    private void AddJoystick(SDL_JoystickID id)
    {
        SDL_Joystick* handle = SDL_OpenJoystick(id);
        if (handle is null || _joysticks.ContainsKey(id)) return;
        var device = new Joystick(SDL_GetJoystickName(handle) ?? "Joystick", SDL_GetNumJoystickButtons(handle));
        _joysticks.Add(id, new ConnectedJoystick(handle, device));
        input.Add(device);
    }
}
