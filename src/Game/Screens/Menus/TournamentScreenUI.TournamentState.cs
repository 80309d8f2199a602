/*
 * Names the stages CurrentTournamentState can hold; unset, it is NotStarted.
 */
namespace Korvalo.Game.Screens.Menus;

public partial class TournamentScreenUI
{
    public enum TournamentState
    {
        NotStarted = 0,
        OnGoing = 1,
        Ended = 2,
    }
}
