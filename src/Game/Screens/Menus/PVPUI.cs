using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Menus;

/// <summary>The two riders of a race, before it and after it.</summary>
public partial class PVPUI : Singleton<PVPUI>
{
    public PVPUIState CurrentState { get; private set; }

    public void SetState(PVPUIState state) => CurrentState = state;

    /// <summary>What is shown of the race that has just ended.</summary>
    /// <param name="player">The player's time, as text.</param>
    /// <param name="opponent">The opponent's time, as text.</param>
    /// <param name="show">Whether there is anything to show.</param>
    /// <param name="current">Seconds that the opponent has been on the way; the rest is counted up.</param>
    /// <param name="goal">Seconds that the opponent takes.</param>
    public void SetPlayerTimes(string player, string opponent, bool show, float current, float goal)
    {
    }
}
