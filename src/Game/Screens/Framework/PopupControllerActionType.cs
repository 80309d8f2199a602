namespace Korvalo.Game.Screens.Framework;

/// <summary>What a request asks of the popups.</summary>
public enum PopupControllerActionType
{
    OpenWithConfirmable = 0,
    OpenWithCustomContent = 1,
    CloseTop = 2,
    CloseAll = 3,
}
