using Korvalo.Game.Data;
using Korvalo.Game.Online;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Menus;

/// <summary>The tournament that the player is in.</summary>
public partial class TournamentScreenUI : Singleton<TournamentScreenUI>
{
    public int currentRoundIndex { get; private set; }

    public int currentTournamentIndex { get; private set; }

    public TournamentState CurrentTournamentState { get; private set; }

    /// <summary>The player is out of the tournament.</summary>
    /// <param name="showAdvert">It is a moment for one.</param>
    public void OnTournamentLost(bool showAdvert)
    {
        if (showAdvert) AdManager.TryToShowInterstitial(GameType.Tournament, isRestart: false);
    }

    /// <summary>The next round begins, whether the player has pressed the button or not.</summary>
    public void ForceStartTournamentOnTimeRanOut()
    {
    }
}
