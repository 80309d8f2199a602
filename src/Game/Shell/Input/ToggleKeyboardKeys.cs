using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Shell.Input;

/// <summary>Switches keyboard shortcuts off while the player writes in a text field on its object or below it.</summary>
public sealed class ToggleKeyboardKeys : Component
{
    private List<TextField> _fields = [];

    protected override void OnWake()
    {
        _fields = Object.GetAllInChildren<TextField>(includeInactive: true);
        foreach (TextField field in _fields)
        {
            field.EditBegun += DisableInputs;
            field.EditEnded += EnableInputs;
        }
    }

    protected override void OnDestroyed()
    {
        foreach (TextField field in _fields)
        {
            field.EditBegun -= DisableInputs;
            field.EditEnded -= EnableInputs;
        }

        // Whoever wrote here can't do so any more.
        if (_fields.Exists(static field => field.IsEditing)) EnableInputs("");
    }

    private static void EnableInputs(string text) => InputManager.Instance?.SetCanPressKeys(true);

    private static void DisableInputs() => InputManager.Instance?.SetCanPressKeys(false);
}
