/*
 * Simulates a season for each kind of player and judges the ladder by how often they win. Run
 * plays all races of a player at once, prints a summary, and then goes through the divisions to
 * show when each was reached and how it went there. Share works out all the percentages from the
 * same array of races, which has to stay in the order of play.
 */
using Korvalo.Forge.Season;
using Korvalo.Game.Online.League;

namespace Korvalo.Forge.Commands;

/// <summary>Plays the league for very long, to see whom its ladder suits.</summary>
internal sealed class SeasonCommand : Command
{
    /// <summary>
    /// The summary looks at the 100th and 300th race, so there must be at least 300.
    /// </summary>
    private const int Races = 1000;

    /// <summary>Who loses more than two races out of three gives up.</summary>
    private const float LeastWins = 1f / 3f;

    /// <summary>Who wins more than four out of five needs no rivals.</summary>
    private const float MostWins = 0.8f;

    public override string Description =>
        "Plays a season of a thousand races for several kinds of players, and prints where they stand, how often they win, and how long the ladder takes. Fails if one wins too rarely or too often.";

    public override int Run(IReadOnlyList<string> arguments)
    {
        using var season = new LeagueSeason();
        int failures = 0;
        // The player's place in the list is the seed, so reordering the list changes the seasons.
        foreach ((int seed, LeaguePlayer player) in LeaguePlayer.All.Index())
        {
            LeagueMatch[] races = [.. season.Play(player, Races, seed)];
            float wins = Share(races, static race => race.IsWon);
            // The limits themselves still pass: of 1000 races, 333 wins are too few, 334 to 800
            // are fine, and 801 are too many.
            if (wins is < LeastWins or > MostWins) failures++;
            Console.WriteLine($"{player.Name}: wins {wins:P0}, {Share(races, static race => race.IsClose):P0} of the races are close; after 100 races in {Name(races[99])}, after 300 in {Name(races[299])}, in the end on step {races[^1].Step + 1}");
            foreach ((int division, LeagueDivision rank) in season.Ladder.LeagueDivisions.Index())
            {
                LeagueMatch[] there = [.. races.Where(race => race.Division == division)];
                // Divisions that were never reached have no line; this also keeps Share from
                // dividing by zero.
                if (there.Length == 0) continue;
                // The index is also the number of races before: if the first one there is
                // races[42], 42 races and the pauses after them make up the hours.
                int first = Array.FindIndex(races, race => race.Division == division);
                float hours = races.Take(first).Sum(static race => race.Seconds + LeagueMatch.SecondsBetween) / 3600f;
                Console.WriteLine($"  {rank.Name,-12} reached after {first,3} races, {hours,4:F1} hours; {there.Length,3} races there, {Share(there, static race => race.IsWon),4:P0} won, {Share(there, static race => race.IsClose),4:P0} close");
            }
        }

        return failures;

        string Name(LeagueMatch race) => season.Ladder.LeagueDivisions[race.Division].Name;
    }

    /// <summary>
    /// Needs at least one race.
    /// </summary>
    private static float Share(LeagueMatch[] races, Func<LeagueMatch, bool> isSo) => (float)races.Count(isSo) / races.Length;
}
