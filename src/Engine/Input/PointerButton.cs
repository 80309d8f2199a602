namespace Korvalo.Engine.Input;

/// <summary>A finger presses with the left one.</summary>
public enum PointerButton
{
    Left,
    Right,
    Middle,
}
