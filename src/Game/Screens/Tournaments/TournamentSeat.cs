using Korvalo.Common.Players;

namespace Korvalo.Game.Screens.Tournaments;

/// <summary>A place in a round of a tournament.</summary>
internal sealed class TournamentSeat
{
    /// <summary>Who races there. Nobody knows that of a round to come.</summary>
    public PlayerProfileSimple? Rider { get; set; }

    /// <summary>Whoever has more of it wins. The player's own races are ridden instead.</summary>
    public float Strength { get; set; }

    /// <summary>The round is about to begin, and he isn't there yet.</summary>
    public bool IsAwaited { get; set; }

    /// <summary>He is there, or was.</summary>
    public bool HasJoined { get; set; }

    /// <summary>He is out since this round.</summary>
    public bool IsLost { get; set; }
}
