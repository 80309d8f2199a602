/*
 * Carries a close-top action whose sender chooses InstantClose and may name a Window.
 */
namespace Korvalo.Game.Screens.Framework;

public readonly record struct CloseTopRequest(bool InstantClose, bool FromCustomContent, GenericPopupUI? Window = null) : IPopupControllerRequest
{
    public PopupControllerActionType ActionType => PopupControllerActionType.CloseTop;
}
