using Korvalo.Common.Drives;
using Korvalo.Common.Players;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Screens.Tournaments;

/// <summary>
/// Who meets whom in a tournament: eight riders, of whom half are out after each round. The player sits in the first place of every round, and
/// his opponents come to him: whoever he will race has won until then.
/// </summary>
internal sealed class TournamentBracket
{
    public const int Rounds = 3;

    private readonly TournamentSeat[][] _rounds = [Make(8), Make(4), Make(2)];

    public TournamentBracket(PlayerProfileSimple player) => Sit(0, player, float.PositiveInfinity);

    /// <summary>By round, and from top to bottom.</summary>
    public IReadOnlyList<IReadOnlyList<TournamentSeat>> Seats => _rounds;

    /// <summary>Gives everybody a place. Nobody sits in two of them.</summary>
    /// <param name="opponents">The drives that the player races, round by round.</param>
    /// <param name="others">At least as many as there are places.</param>
    public void Seat(IReadOnlyList<TrackData> opponents, IEnumerable<PlayerProfileSimple> others, RandomSource random)
    {
        HashSet<string?> names = [_rounds[0][0].Rider!.Name];
        var free = new Queue<PlayerProfileSimple>(others.Where(other => !opponents.Any(drive => drive.Profile?.Name == other.Name)));

        // Round by round he comes from further away: the other of the pair, one of the next pair, one of the other half.
        for (int round = 0; round < Rounds; round++)
        {
            if (!names.Add(opponents[round].Profile?.Name)) opponents[round].Profile = free.Dequeue();
            int first = 1 << round;
            Sit(first + random.Whole(0, first), opponents[round].Profile!, 1f + round);
        }

        for (int place = 0; place < _rounds[0].Length; place++)
        {
            if (_rounds[0][place].Rider is null) Sit(place, free.Dequeue(), random.Fraction());
        }
    }

    /// <summary>Everybody of a round is awaited, and none of them is there yet.</summary>
    public void Await(int round)
    {
        foreach (TournamentSeat seat in _rounds[round]) (seat.IsAwaited, seat.HasJoined) = (true, false);
    }

    /// <summary>A rider of a round is there. If he comes from an earlier one, that settles who is out.</summary>
    public void Join(int round, int place)
    {
        TournamentSeat seat = _rounds[round][place];
        if (round > 0)
        {
            (TournamentSeat first, TournamentSeat second) = (_rounds[round - 1][2 * place], _rounds[round - 1][2 * place + 1]);
            (TournamentSeat winner, TournamentSeat loser) = first.Strength >= second.Strength ? (first, second) : (second, first);
            loser.IsLost = true;
            (seat.Rider, seat.Strength) = (winner.Rider, winner.Strength);
        }

        (seat.IsAwaited, seat.HasJoined) = (false, true);
    }

    /// <summary>The player has won the last race, or lost any.</summary>
    public void End(int round, bool isWon) => _rounds[round][isWon ? 1 : 0].IsLost = true;

    private static TournamentSeat[] Make(int count) => [.. Enumerable.Range(0, count).Select(static _ => new TournamentSeat())];

    private void Sit(int place, PlayerProfileSimple rider, float strength) => (_rounds[0][place].Rider, _rounds[0][place].Strength) = (rider, strength);
}
