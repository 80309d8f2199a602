/*
 * Switches the ride display between riding and arranging its controls. Enter calls
 * ArrangeControls, where IsEdited, read from the running level, decides which of the two is set
 * up. The LayoutEditor gets LeaveEditor as its way out, and OnDestroyed calls ForgetLayout.
 */
using Korvalo.Game.Levels;
using Korvalo.Game.Screens.InGame.Layout;

namespace Korvalo.Game.Screens.InGame;

/// <content>The player arranges the controls on the screen over the first level, with the bike standing there.</content>
public partial class InGameUI_On
{
    private readonly LayoutEditor adjustUIElements;

    private static bool IsEdited => LevelController.Instance is { IsEditUIModeOn: true };

    private void ArrangeControls()
    {
        InGameUIPostitionController.SetToSavedValues();
        adjustUIElements.IsActiveItself = IsEdited;
        foreach (ScreenControl control in ShuffledControls)
        {
            control.Seen.SetEditMode(IsEdited);
            control.Seen.OnEnter();
            control.Area.OnEnter();
        }

        _clock.IsActiveItself = _progress.IsActiveItself = !IsEdited;
        // Outside the editor the pause button and the money boxes keep what Enter has decided for
        // them just before.
        if (!IsEdited) return;
        _pauseButton.IsActiveItself = _moneyBoxes.IsActiveItself = false;
        _gas.Seen.OnSelected();
    }

    private void LeaveEditor()
    {
        LevelController.Instance?.IsEditUIModeOn = false;
        controller.OnMenuButtonClicked();
    }

    private void ForgetLayout()
    {
        foreach (ScreenControl control in ShuffledControls)
        {
            control.Seen.Leave();
            control.Area.Leave();
        }
    }
}
