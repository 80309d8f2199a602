using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Menus;

/// <summary>The tournament that the player is in.</summary>
public partial class TournamentScreenUI : Singleton<TournamentScreenUI>
{
    public int currentRoundIndex { get; private set; }

    public int currentTournamentIndex { get; private set; }
}
