/*
 * Describes one report of a device as an immutable value, built through factories because the
 * setters are private. Each factory fills what its kind needs and leaves the rest at defaults, so
 * Kind has to be checked before the other members mean anything. InputSystem passes the event to
 * the Apply of its Device, which picks out the kinds it handles.
 */
using System.Numerics;

namespace Korvalo.Engine.Input;

/// <summary>One thing that a device says. Tests queue the same events as the window does.</summary>
public readonly record struct InputEvent
{
    public InputDevice Device { get; private init; }

    public InputEventKind Kind { get; private init; }

    public InputControl? Control { get; private init; }

    /// <summary>The control's new value, or where the finger is.</summary>
    public Vector2 Value { get; private init; }

    public long Finger { get; private init; }

    public TouchPhase Phase { get; private init; }

    public string Text { get; private init; }

    /// <summary>
    /// A single number travels in X with Y at zero.
    /// </summary>
    public static InputEvent Changed(InputControl control, float value) => Changed(control, new Vector2(value, 0f));

    public static InputEvent Changed(InputControl control, Vector2 value) =>
        new() { Device = control.Device, Kind = InputEventKind.Changed, Control = control, Value = value, Text = "" };

    /// <summary>
    /// Value stays zero although the key is held, so it must not be read as a release.
    /// </summary>
    public static InputEvent Repeated(InputControl key) =>
        new() { Device = key.Device, Kind = InputEventKind.Repeated, Control = key, Text = "" };

    public static InputEvent Typed(Keyboard keyboard, string text) => new() { Device = keyboard, Kind = InputEventKind.Typed, Text = text };

    public static InputEvent Touched(Touchscreen screen, long finger, TouchPhase phase, Vector2 position) =>
        new() { Device = screen, Kind = InputEventKind.Touched, Finger = finger, Phase = phase, Value = position, Text = "" };

    public static InputEvent Reported(InputDevice device) => new() { Device = device, Kind = InputEventKind.Reported, Text = "" };
}
