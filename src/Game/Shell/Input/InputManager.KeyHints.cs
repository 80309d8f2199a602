/*
 * Turns an action into the text that tells the player what to press. GetHotKeyForAction gets the
 * InputAction from FindAction, takes a binding that fits _currentDevice and lets InputKeySO dress
 * up its name. OnStart must have created _ia first; without it, or without an action, device or
 * binding, the call logs and answers NoHint.
 */
using Korvalo.Engine.Input;

namespace Korvalo.Game.Shell.Input;

public partial class InputManager
{
    /// <summary>What is answered where no key is known.</summary>
    internal const string NoHint = "None";

    /// <summary>What to press for something on the device in use, as rich text.</summary>
    public string GetHotKeyForAction(InputType action)
    {
        if (_ia is null)
        {
            D.LogError("InputActions instance is not initialized!", this);
            return NoHint;
        }

        if (FindAction(_ia, action) is not { } input)
        {
            D.LogWarning($"No InputAction found for InputType '{action}'!", this);
            return NoHint;
        }

        if (_currentDevice is null)
        {
            D.LogWarning("No active input device detected!", this);
            return NoHint;
        }

        string family = _currentDevice is Keyboard ? "Keyboard" : "Gamepad";
        foreach (InputBinding binding in input.Bindings)
        {
            // Paths name their device family, as "Gamepad" stands before "/buttonSouth", and case
            // counts. The first binding that fits wins, so the order of Bindings decides which key
            // is shown.
            if (!binding.Path.Contains(family, StringComparison.Ordinal)) continue;
            string keyName = binding.GetReadableName(_currentDevice);
            // Gas and brake arrive with the same keyName, so the action goes along to tell them
            // apart. Without InputKeySO, or when it gives null, the plain name is shown.
            return InputKeySO?.GetRichTextCode(action, _currentDevice, keyName) ?? keyName;
        }

        D.LogWarning($"No bindings found for InputAction '{input.Name}' on device '{_currentDevice.Name}'!", this);
        return NoHint;
    }

    /// <summary>
    /// Opposite directions share one axis, so moveGas and moveBrake both give Core.Movement. The
    /// value none gives null.
    /// </summary>
    private static InputAction? FindAction(InputActions actions, InputType type) => type switch
    {
        InputType.moveGas or InputType.moveBrake => actions.Core.Movement,
        InputType.rotateLeft or InputType.rotateRight => actions.Core.Rotate,
        InputType.jump => actions.Core.Jump,
        InputType.pause => actions.Core.Pause,
        InputType.checkpoint => actions.Core.Checkpoint,
        InputType.restart => actions.Core.Restart,
        InputType.accept => actions.UI.Accept,
        InputType.decline => actions.UI.Decline,
        InputType.pageLeft => actions.UI.PageLeft,
        InputType.pageRight => actions.UI.PageRight,
        InputType.navigation => actions.UI.Navigation,
        InputType.secondaryAction => actions.UI.SecondaryAction,
        InputType.bonusAction => actions.UI.BonusAction,
        InputType.pageLeftSecondary => actions.UI.PageLeftSecondary,
        InputType.pageRightSecondary => actions.UI.PageRightSecondary,
        InputType.ui_checkpoint => actions.UI.Checkpoint,
        InputType.ui_restart => actions.UI.Restart,
        _ => null,
    };
}
