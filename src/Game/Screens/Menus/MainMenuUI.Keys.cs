using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus.Tutorials;
using Korvalo.Game.Screens.Rewards;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Input;

namespace Korvalo.Game.Screens.Menus;

/// <content>Keys that work wherever the focus is, unless a popup or a ceremony lies over the menu.</content>
public partial class MainMenuUI
{
    private InputManager? _input;

    /// <summary>Keys reach the screen that is open, and no further than fingers: not below what lies over it.</summary>
    internal bool HearsKeys => IsUncovered && TutorialSpotlight.Instance is not { IsOpen: true };

    /// <summary>In a level the same keys belong to its pages.</summary>
    private bool IsUncovered =>
        _state != MainMenuState.Null && PopupController.Instance?.IsAnyOpen() != true && RewardCeremonyUI.Instance is not { IsOpen: true };

    private void ListenToKeys()
    {
        _input = InputManager.Instance;
        _input?.Decline += OnDecline;
        _input?.PageLeft += OnPageLeft;
        _input?.PageRight += OnPageRight;
    }

    private void LeaveKeys()
    {
        _input?.Decline -= OnDecline;
        _input?.PageLeft -= OnPageLeft;
        _input?.PageRight -= OnPageRight;
    }

    private void OnDecline()
    {
        if (!IsUncovered) return;
        if (TutorialSpotlight.Instance is { IsOpen: true } tutorial) tutorial.StepBack();
        else if (_state == MainMenuState.CustomizeBike && _backButtonCallback is null) AskToQuit();
        else OnBackButtonClicked();
    }

    /// <summary>From the first screen there is no way back but out of the game.</summary>
    private void AskToQuit() => new Confirmable.Builder()
        .SetTitleAndDescr("Quit Korvalo?", "Your progress is saved.")
        .SetLeftButton(new Confirmable.ButtonArgs("Stay"))
        .SetRightButton(new Confirmable.ButtonArgs("Quit"))
        .SetRightCallback(World.Application.Quit)
        .BuildAndOpen();

    private void OnPageLeft()
    {
        if (HearsKeys && _sideBar.IsActive) _sideBar.SelectPreviousTab();
    }

    private void OnPageRight()
    {
        if (HearsKeys && _sideBar.IsActive) _sideBar.SelectNextTab();
    }
}
