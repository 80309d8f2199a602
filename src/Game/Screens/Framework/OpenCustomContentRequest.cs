/*
 * Carries a panel's kind through the popup queue, with a title and a callback for its content.
 */
namespace Korvalo.Game.Screens.Framework;

public readonly record struct OpenCustomContentRequest(CustomContentType CustomContentType, string? OverrideTitle, Action<object>? OnContentCreated)
    : IPopupControllerRequest
{
    public PopupControllerActionType ActionType => PopupControllerActionType.OpenWithCustomContent;
}
