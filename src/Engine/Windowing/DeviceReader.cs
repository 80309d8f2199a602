/*
 * Sorts SDL events by type and queues what they mean for the input system. One Keyboard, one Mouse
 * and one Touchscreen each stand for all devices of their kind; the Get methods create and add
 * them at first need, so an event may arrive before its device was announced. Positions are turned
 * from SDL's downward y into pixels counted upwards from the lower left corner. Whatever has no
 * case here goes on to the GamepadReader.
 */
using System.Numerics;
using Korvalo.Engine.Input;
using SDL;
using static SDL.SDL_EventType;
using static SDL.SDL3;

namespace Korvalo.Engine.Windowing;

/// <summary>Turns what the system says about keyboard, mouse and fingers into events of a world's input.</summary>
internal sealed class DeviceReader(InputSystem input, Window window)
{
    /// <summary>
    /// SDL counts the wheel in notches: half a notch back, -0.5, becomes -60.
    /// </summary>
    private const float ScrollOfANotch = 120f;

    private readonly GamepadReader _gamepads = new(input);
    private Keyboard? _keyboard;
    private Mouse? _mouse;
    private Touchscreen? _touchscreen;

    public void Read(in SDL_Event next)
    {
        switch (next.Type)
        {
            case SDL_EVENT_KEYBOARD_ADDED:
                GetKeyboard();
                break;
            // The one Keyboard goes only when SDL has no other left. Clearing the field lets the
            // next key or added keyboard create a new one.
            case SDL_EVENT_KEYBOARD_REMOVED when !SDL_HasKeyboard() && _keyboard is not null:
                input.Remove(_keyboard);
                _keyboard = null;
                break;
            case SDL_EVENT_KEYMAP_CHANGED:
                NameKeys(GetKeyboard());
                break;
            case SDL_EVENT_KEY_DOWN or SDL_EVENT_KEY_UP:
                ReadKey(next.key);
                break;
            case SDL_EVENT_TEXT_INPUT:
                input.Queue(InputEvent.Typed(GetKeyboard(), next.text.GetText() ?? ""));
                break;
            case SDL_EVENT_MOUSE_ADDED:
                GetMouse();
                break;
            case SDL_EVENT_MOUSE_REMOVED when !SDL_HasMouse() && _mouse is not null:
                input.Remove(_mouse);
                _mouse = null;
                break;
            case SDL_EVENT_MOUSE_MOTION:
                input.Queue(InputEvent.Changed(GetMouse().Position, ToPixels(next.motion.x, next.motion.y)));
                break;
            case SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EVENT_MOUSE_BUTTON_UP:
                ReadMouseButton(next.button);
                break;
            case SDL_EVENT_MOUSE_WHEEL:
                input.Queue(InputEvent.Changed(GetMouse().Scroll, new Vector2(next.wheel.x, next.wheel.y) * ScrollOfANotch));
                break;
            case SDL_EVENT_FINGER_DOWN:
                ReadFinger(next.tfinger, TouchPhase.Began);
                break;
            case SDL_EVENT_FINGER_MOTION:
                ReadFinger(next.tfinger, TouchPhase.Moved);
                break;
            case SDL_EVENT_FINGER_UP:
                ReadFinger(next.tfinger, TouchPhase.Ended);
                break;
            case SDL_EVENT_FINGER_CANCELED:
                ReadFinger(next.tfinger, TouchPhase.Cancelled);
                break;
            default:
                // Removals whose condition failed above land here too, and are ignored there.
                _gamepads.Read(next);
                break;
        }
    }

    /// <summary>Adds what is connected from the start: the first device is the one that the machine is mostly used with.</summary>
    public void FindDevices()
    {
        // The list is SDL's memory, freed by the using; it is null on failure, which counts as no
        // screens.
        using (SDLArray<SDL_TouchID>? screens = SDL_GetTouchDevices())
        {
            for (int i = 0; i < (screens?.Count ?? 0); i++)
            {
                if (SDL_GetTouchDeviceType(screens![i]) == SDL_TouchDeviceType.SDL_TOUCH_DEVICE_DIRECT) GetTouchscreen();
            }
        }

        if (SDL_HasKeyboard()) GetKeyboard();
        if (SDL_HasMouse()) GetMouse();
    }

    /// <summary>Lets go of everything that would otherwise stay pressed while another window has the focus.</summary>
    public void Release()
    {
        if (_keyboard is not null) input.Release(_keyboard);
        if (_mouse is not null) input.Release(_mouse);
        if (_touchscreen is not null) input.Release(_touchscreen);
    }

    /// <summary>Puts on each key what the player's own keyboard has there.</summary>
    private static void NameKeys(Keyboard keyboard)
    {
        // Keys are places on the keyboard, and the casts here and in ReadKey need Key to have the
        // numbers of SDL's scancodes. On a French layout the key at Q is named "A".
        for (Key key = Key.A; key <= Key.Slash; key++)
        {
            string name = SDL_GetKeyName(SDL_GetKeyFromScancode((SDL_Scancode)key, SDL_Keymod.SDL_KMOD_NONE, false)) ?? "";
            // Longer names, such as "Space", are left out, and those keys keep the name they have.
            if (name.Length == 1 && keyboard.Find(key) is { } control) control.DisplayName = name.ToUpperInvariant();
        }
    }

    private void ReadKey(in SDL_KeyboardEvent next)
    {
        if (GetKeyboard().Find((Key)next.scancode) is not { } key) return;
        // A key held down repeats its down event; that is queued as a repeat, not as a new press.
        input.Queue(next.repeat ? InputEvent.Repeated(key) : InputEvent.Changed(key, next.down ? 1f : 0f));
    }

    private void ReadMouseButton(in SDL_MouseButtonEvent next)
    {
        Mouse mouse = GetMouse();
        InputControl? button = next.Button switch
        {
            SDLButton.SDL_BUTTON_LEFT => mouse.LeftButton,
            SDLButton.SDL_BUTTON_RIGHT => mouse.RightButton,
            SDLButton.SDL_BUTTON_MIDDLE => mouse.MiddleButton,
            _ => null,
        };
        if (button is null) return;
        // The position goes first, so that the click counts where it happened even if no motion
        // was told before.
        input.Queue(InputEvent.Changed(mouse.Position, ToPixels(next.x, next.y)));
        input.Queue(InputEvent.Changed(button, next.down ? 1f : 0f));
    }

    private void ReadFinger(in SDL_TouchFingerEvent next, TouchPhase phase)
    {
        // Trackpads tell of fingers as well, but they move the pointer already.
        if (SDL_GetTouchDeviceType(next.touchID) != SDL_TouchDeviceType.SDL_TOUCH_DEVICE_DIRECT) return;
        // SDL gives fingers as shares of the window from its top left corner: (0.25, 0.25) in 1280
        // by 720 becomes (320, 540).
        var position = new Vector2(next.x * window.Width, (1f - next.y) * window.Height);
        input.Queue(InputEvent.Touched(GetTouchscreen(), (long)next.fingerID, phase, position));
    }

    private Keyboard GetKeyboard()
    {
        if (_keyboard is not null) return _keyboard;
        _keyboard = new Keyboard();
        // Named before it is added, so that the input system gets it with the layout's names.
        NameKeys(_keyboard);
        input.Add(_keyboard);
        return _keyboard;
    }

    private Mouse GetMouse()
    {
        if (_mouse is null) input.Add(_mouse = new Mouse());
        return _mouse;
    }

    private Touchscreen GetTouchscreen()
    {
        if (_touchscreen is null) input.Add(_touchscreen = new Touchscreen());
        return _touchscreen;
    }

    /// <summary>
    /// Mouse units are not always pixels: at density 2 and a height of 1440, (100, 50) becomes
    /// (200, 1340).
    /// </summary>
    private Vector2 ToPixels(float x, float y)
    {
        float density = window.PixelDensity;
        return new Vector2(x * density, window.Height - y * density);
    }
}
