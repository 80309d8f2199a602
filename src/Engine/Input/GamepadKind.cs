namespace Korvalo.Engine.Input;

/// <summary>Whose signs stand on the buttons.</summary>
public enum GamepadKind
{
    Other,
    PlayStation,
    Xbox,
}
