/*
 * Shows the combo of the player's bike in one of two notices. ListenToTricks follows the bike's
 * TrickController, OnTrickDone feeds the notice at _notificationIndex, and OnTrickEnded moves on
 * to the other one when the landing calls for it.
 */
using Korvalo.Game.Bikes;
using Korvalo.Game.Levels;

namespace Korvalo.Game.Screens.InGame;

/// <content>The tricks of the run. Two notices take turns, so that a new combo can begin while the last one is celebrated.</content>
public partial class InGameUI_On
{
    private readonly TrickNotificationUI[] _trickNotificationUI = [new(), new()];
    private int _notificationIndex;
    private TrickController? _tricks;

    /// <summary>Ends every notice at once.</summary>
    public void ResetTricksNotifs()
    {
        foreach (TrickNotificationUI notice in _trickNotificationUI) notice.OnCelebrationFinished();
    }

    private void ListenToTricks()
    {
        // Runs on entering and again whenever a bike is set; leaving the old controller first
        // keeps tricks from being counted twice.
        LeaveTricks();
        _tricks = LevelController.Instance?.PlayerBike?.TrickController;
        if (_tricks is null) return;
        _tricks.TrickDone += OnTrickDone;
        _tricks.TrickEnded += OnTrickEnded;
    }

    private void LeaveTricks()
    {
        if (_tricks is null) return;
        _tricks.TrickDone -= OnTrickDone;
        _tricks.TrickEnded -= OnTrickEnded;
        _tricks = null;
    }

    private void OnTrickDone(float amount, TrickTypes type)
    {
        if (amount <= 0f || LevelController.Instance is not { } run) return;
        TrickNotificationUI notice = _trickNotificationUI[_notificationIndex];
        // Room is sought only for a notice that isn't up yet, so a growing combo stays where it
        // began.
        if (!notice.IsActiveItself) notice.StandIn(controller.Goals.FindRoom(TrickNotificationUI.Height, TrickNotificationUI.Top, TrickNotificationUI.Edge, TrickNotificationUI.Edge, isCentred: true));
        notice.OnTrickAdded(run.Tricks.Combo, type);
    }

    private void OnTrickEnded()
    {
        // Turns 0 into 1 and 1 into 0, but only if OnLanding returns true.
        if (_trickNotificationUI[_notificationIndex].OnLanding()) _notificationIndex = 1 - _notificationIndex;
    }
}
