using System.Numerics;
using Korvalo.Engine.Input;

namespace Korvalo.Engine.UI;

/// <summary>A mouse or a finger, as interfaces see it. Positions are in pixels from the lower left corner of the screen.</summary>
public sealed class Pointer
{
    internal Pointer(InputDevice device, long finger)
    {
        Device = device;
        Finger = finger;
    }

    public InputDevice Device { get; }

    /// <summary>Tells fingers apart; 0 for a mouse.</summary>
    public long Finger { get; }

    public bool IsFinger => Device is Touchscreen;

    public Vector2 Position { get; internal set; }

    /// <summary>Its way since the last event.</summary>
    public Vector2 Delta { get; internal set; }

    /// <summary>Where the last press began.</summary>
    public Vector2 PressPosition { get; internal set; }

    /// <summary>How far the wheel has turned, in notches, y upwards.</summary>
    public Vector2 Scroll { get; internal set; }

    public bool IsDown { get; internal set; }

    public bool IsDragging { get; internal set; }

    /// <summary>The uppermost element at its place.</summary>
    public UIElement? Target { get; internal set; }

    /// <summary>Those that heard of the press, and hear of its end.</summary>
    internal UIElement? PressedElement { get; set; }

    internal UIElement? ClickedElement { get; set; }

    internal UIElement? DraggedElement { get; set; }
}
