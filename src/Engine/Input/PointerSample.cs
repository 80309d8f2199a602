using System.Numerics;

namespace Korvalo.Engine.Input;

/// <summary>One thing that a mouse or a finger did, for interfaces.</summary>
/// <param name="Finger">Tells the fingers of a touchscreen apart; 0 for a mouse.</param>
/// <param name="Position">In pixels from the lower left corner of the screen.</param>
/// <param name="Scroll">How far the wheel turned: 120 for each notch, y upwards.</param>
public readonly record struct PointerSample(
    InputDevice Device, long Finger, PointerAction Action, PointerButton Button, Vector2 Position, Vector2 Scroll);
