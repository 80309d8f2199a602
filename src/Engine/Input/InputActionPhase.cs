namespace Korvalo.Engine.Input;

public enum InputActionPhase
{
    /// <summary>Nothing is pressed, or the action is disabled.</summary>
    Waiting,
    Started,
    Performed,
    Cancelled,
}
