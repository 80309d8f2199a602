using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Screens.Versus;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Races;

/// <summary>What races leave for the screen with both riders.</summary>
internal static class VersusScreen
{
    /// <summary>The menu opens there, and shows that the player has given up.</summary>
    /// <param name="opponentTime">As text.</param>
    /// <param name="current">Seconds that the opponent has been on the way.</param>
    /// <param name="goal">Seconds that the opponent takes.</param>
    public static void ShowDefeat(string opponentTime, float current, float goal)
    {
        PVPUI.Instance?.SetState(PVPUI.PVPUIState.Lost);
        PVPUI.Instance?.SetPlayerTimes("DNF", opponentTime, show: true, current, goal);
        MainMenuUI.Instance?.openThisUponEnteringMenu = MainMenuState.PvpScreen;
    }
}
