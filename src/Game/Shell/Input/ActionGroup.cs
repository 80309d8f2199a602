using Korvalo.Engine.Input;

namespace Korvalo.Game.Shell.Input;

/// <summary>Actions that are switched on and off together.</summary>
internal sealed class ActionGroup(params InputAction[] actions)
{
    /// <summary>False before its actions are cancelled, so that listeners can tell that from letting go.</summary>
    public bool IsEnabled { get; private set; }

    public void Enable()
    {
        if (IsEnabled) return;
        IsEnabled = true;
        foreach (InputAction action in actions) action.Enable();
    }

    public void Disable()
    {
        IsEnabled = false;
        foreach (InputAction action in actions) action.Disable();
    }
}
