/*
 * Passes the buttons and first two axes of one opened joystick to the input as events, dropping
 * higher numbers.
 */
using Korvalo.Engine.Input;
using SDL;

namespace Korvalo.Engine.Windowing;

/// <summary>A joystick with its native handle and what it said last of its stick.</summary>
internal sealed unsafe class ConnectedJoystick(SDL_Joystick* handle, Joystick device)
{
    private StickAxes _stick;

    public SDL_Joystick* Handle { get; } = handle;

    public Joystick Device { get; } = device;

    public void ReadButton(InputSystem input, int button, bool isDown)
    {
        if (button < Device.Buttons.Count) input.Queue(InputEvent.Changed(Device.Buttons[button], isDown ? 1f : 0f));
    }

    public void ReadAxis(InputSystem input, int axis, short value)
    {
        // An event tells only one axis, so _stick keeps the other and gives back the whole stick.
        if (axis < 2) input.Queue(InputEvent.Changed(Device.Stick, axis == 0 ? _stick.SetX(value) : _stick.SetY(value)));
    }
}
