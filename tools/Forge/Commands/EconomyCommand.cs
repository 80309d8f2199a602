/*
 * Plays a thousand simulated players of each kind against one set of tables, and prints when they
 * reach each goal and how long they go without a reward. Failures are added up over all kinds: a
 * goal that not everybody reaches counts one, and so does a usual wait above the limit, on the way
 * or afterwards. That sum is the exit code.
 */
using Korvalo.Engine.Content;
using Korvalo.Forge.Economy;

namespace Korvalo.Forge.Commands;

/// <summary>Lets very many players earn and spend by the game's own tables.</summary>
internal sealed class EconomyCommand : Command
{
    private const int Count = 1000;

    /// <summary>Minutes without a reward after which players begin to wonder why they play.</summary>
    private const float LongestWait = 10f;

    public override string Description =>
        "Plays a thousand players of each of three kinds through all levels, and prints when they get their first upgrade, bikes and chests. Fails if usual waits are too long.";

    public override int Run(IReadOnlyList<string> arguments)
    {
        var tables = new EconomyTables(new AssetStore());
        int failures = 0;
        foreach (PlayerKind kind in PlayerKind.All)
        {
            // The seeds are 0 to 999, the same in every run, and the order is kept, so that
            // players stay in the order of their seeds though they are played in parallel.
            EconomyPlayer[] players = [.. ParallelEnumerable.Range(0, Count).AsOrdered().Select(seed => new EconomyPlayer(tables, kind, seed))];
            Console.WriteLine($"{kind.Name}: {Median(players, static player => player.Rides):F0} rides in {Median(players, static player => player.Hours):F1} hours");
            foreach (EconomyGoal goal in Enum.GetValues<EconomyGoal>())
            {
                EconomyPlayer[] there = [.. players.Where(player => player.Goals.ContainsKey(goal))];
                // One player of the thousand who misses the goal is enough for a failure, even
                // though the medians below are taken only from those who got there.
                if (there.Length < Count) failures++;
                if (there.Length == 0) Console.WriteLine($"  {goal,-13} nobody");
                else Console.WriteLine($"  {goal,-13} after {Median(there, player => player.Goals[goal].Rides),5:F0} rides, {Median(there, player => player.Goals[goal].Hours),6:F2} hours; the last after {there.Max(player => player.Goals[goal].Hours):F2}; {there.Length} of {Count}");
            }

            if (TellWaits("On the way through the levels", players, static player => player.Waits) > LongestWait) failures++;
            if (TellWaits("Afterwards", players, static player => player.LaterWaits) > LongestWait) failures++;
        }

        return failures;
    }

    /// <summary>Answers the longest wait of a usual player.</summary>
    private static float TellWaits(string when, EconomyPlayer[] players, Func<EconomyPlayer, List<float>> read)
    {
        List<float>[] waits = [.. players.Select(read).Where(static each => each.Count > 0)];
        // Players without waits are left out before this; if nobody is left, 0 is below the limit
        // and counts as no failure.
        if (waits.Length == 0) return 0f;
        float[] longest = [.. waits.Select(static each => each.Max()).Order()];
        // Only the part of a wait beyond the limit is lost: waits of 4, 15 and 20 minutes lose 0,
        // 5 and 10, which is 15 of 39, or 38 %.
        float lost = waits.Sum(static each => each.Sum(static wait => MathF.Max(0f, wait - LongestWait))) / waits.Sum(static each => each.Sum());
        // The longest waits are in rising order and read from the end. With 1000 players, ^501 is
        // the 500th shortest, and ^11 has just ten players behind it.
        Console.WriteLine($"  {when} a reward every {waits.Average(static each => each.Average()):F1} minutes; the longest wait is usually {longest[^(longest.Length / 2 + 1)]:F1}, for one in a hundred {longest[^(longest.Length / 100 + 1)]:F1}; {100f * lost:F2} % of the time lies beyond {LongestWait:F0} minutes");
        return longest[^(longest.Length / 2 + 1)];
    }

    /// <summary>
    /// Takes a value that really occurred, the upper of the two middle ones if the count is even.
    /// It throws without players, so callers rule that out first.
    /// </summary>
    private static float Median(EconomyPlayer[] players, Func<EconomyPlayer, float> read) => players.Select(read).Order().ElementAt(players.Length / 2);
}
