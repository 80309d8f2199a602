/*
 * Shows rare popups one after another, a step further with each press of "Next popup". The place
 * in the round is static, so it outlives the menu and goes on where it stopped when the menu is
 * built again.
 */
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Screens.Menus.Settings;
using Korvalo.Game.Screens.Rewards;

namespace Korvalo.Game.Screens.Developers;

/// <content>Popups that players see seldom.</content>
public sealed partial class CheatMenuUI
{
    private const int Popups = 4;

    /// <summary>
    /// One before the first, as it is raised before use: the first press gives (-1 + 1) % 4 = 0,
    /// the free ticket.
    /// </summary>
    private static int popUpIndex = -1;

    private static void OpenNextPopup()
    {
        popUpIndex = (popUpIndex + 1) % Popups;
        switch (popUpIndex)
        {
            case 0: OpenFreeTicket(); break;
            case 1: RateMePopupController.OpenRateMePopUp(); break;
            case 2: SeasonalGift.GiveNow(); break;
        }
    }

    /// <summary>
    /// The right button takes the main menu, if there is one, to its tournament state. The left one
    /// gets no callback of its own.
    /// </summary>
    private static void OpenFreeTicket() => new Confirmable.Builder()
        .SetTitleAndDescr("Daily free ticket", "You got a free ticket!")
        .SetRightButton(new Confirmable.ButtonArgs("Start tournament", style: GenericButtonType.Highlight))
        .SetRightCallback(static () => MainMenuUI.Instance?.SetMainMenuToTournamentState())
        .SetLeftButton(new Confirmable.ButtonArgs("Close"))
        .BuildAndOpen();
}
