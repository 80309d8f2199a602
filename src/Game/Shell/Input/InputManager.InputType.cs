/*
 * Names actions apart from the keys that trigger them; InputManager.FindAction ties each value but
 * none to an InputAction, with checkpoint and restart having separate ui_ values for the menus.
 */
namespace Korvalo.Game.Shell.Input;

public partial class InputManager
{
    /// <summary>What a control does.</summary>
    public enum InputType
    {
        none = 0,
        moveGas = 1,
        moveBrake = 2,
        rotateLeft = 3,
        rotateRight = 4,
        jump = 5,
        accept = 6,
        decline = 7,
        pageLeft = 8,
        pageRight = 9,
        navigation = 10,
        secondaryAction = 11,
        bonusAction = 12,
        pageLeftSecondary = 13,
        pageRightSecondary = 14,
        pause = 15,
        checkpoint = 16,
        restart = 17,
        ui_checkpoint = 18,
        ui_restart = 19,
    }
}
