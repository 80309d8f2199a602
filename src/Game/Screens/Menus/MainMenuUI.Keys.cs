using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell.Input;

namespace Korvalo.Game.Screens.Menus;

/// <content>Keys that work wherever the focus is, unless a popup lies over the menu.</content>
public partial class MainMenuUI
{
    private InputManager? _input;

    /// <summary>In a level the same keys belong to its pages.</summary>
    private bool HearsKeys => _state != MainMenuState.Null && PopupController.Instance?.IsAnyOpen() != true;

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
        if (HearsKeys) OnBackButtonClicked();
    }

    private void OnPageLeft()
    {
        if (HearsKeys && _sideBar.IsActive) _sideBar.SelectPreviousTab();
    }

    private void OnPageRight()
    {
        if (HearsKeys && _sideBar.IsActive) _sideBar.SelectNextTab();
    }
}
