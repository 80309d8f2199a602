/*
 * Carries a message through the popup queue; ActionType selects the opening branch.
 */
namespace Korvalo.Game.Screens.Framework;

public readonly record struct OpenConfirmableRequest(Confirmable Confirmable) : IPopupControllerRequest
{
    public PopupControllerActionType ActionType => PopupControllerActionType.OpenWithConfirmable;
}
