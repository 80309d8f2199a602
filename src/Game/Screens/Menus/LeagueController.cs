using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Menus;

/// <summary>How far the player has come in the league.</summary>
public partial class LeagueController : Singleton<LeagueController>
{
    public void OnMatchCompleted(bool won)
    {
    }
}
