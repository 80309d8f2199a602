namespace Korvalo.Game.Screens.Tournaments;

public sealed partial class TournamentScreenUI
{
    public enum TournamentState
    {
        NotStarted = 0,
        OnGoing = 1,

        /// <summary>The player is out or has won, and still has to fetch the prize.</summary>
        Ended = 2,
    }
}
