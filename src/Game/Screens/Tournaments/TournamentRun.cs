using System.Diagnostics.CodeAnalysis;
using Korvalo.Common.Drives;
using Korvalo.Common.Players;

namespace Korvalo.Game.Screens.Tournaments;

/// <summary>A tournament that the player is in, or was in last.</summary>
internal sealed class TournamentRun(int tournament, PlayerProfileSimple player)
{
    public int Tournament => tournament;

    public TournamentBracket Bracket { get; } = new(player);

    /// <summary>Rounds that the player has won.</summary>
    public int Round { get; set; }

    public bool IsOver { get; set; }

    /// <summary>How the race of this round has ended; nothing before that.</summary>
    public bool? IsRoundWon { get; set; }

    /// <summary>The drives that the player races, as far as they have come.</summary>
    public TrackData?[] Drives { get; } = new TrackData?[TournamentBracket.Rounds];

    /// <summary>The others, once they have come.</summary>
    public PlayerProfileSimple[]? Profiles { get; set; }

    /// <summary>All drives and riders have come.</summary>
    [MemberNotNullWhen(true, nameof(Profiles))]
    public bool IsComplete => Profiles is not null && Array.TrueForAll(Drives, static drive => drive is not null);

    /// <summary>Requests that are still out.</summary>
    public int AnswersAwaited { get; set; }

    /// <summary>Riders of this round who are not there yet.</summary>
    public int PlayersAwaited { get; set; }

    /// <summary>The last round whose riders have been called; -1 before the first.</summary>
    public int CalledRound { get; set; } = -1;

    /// <summary>Everybody is there, and the round can begin.</summary>
    [MemberNotNullWhen(true, nameof(Opponent))]
    public bool IsReady => !IsOver && CalledRound == Round && PlayersAwaited == 0;

    /// <summary>The drive of this round.</summary>
    public TrackData? Opponent => Drives[Math.Min(Round, Drives.Length - 1)];
}
