/*
 * Carries a close-all action whose InstantClose is fixed at true, unlike CloseTopRequest's.
 */
namespace Korvalo.Game.Screens.Framework;

public readonly record struct CloseAllRequest(bool FromCustomContent) : IPopupControllerRequest
{
    public PopupControllerActionType ActionType => PopupControllerActionType.CloseAll;

    public bool InstantClose => true;
}
