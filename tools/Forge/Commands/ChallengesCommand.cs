/*
 * Has each challenge of the levels ridden twice, by a rider with a stock bike and by one with an
 * upgraded bike, and prints both rides in one row. Where a level has missions for a second round,
 * both riders take that too. ChallengeProof does the riding; the command chooses the levels,
 * prints and counts.
 */
using Korvalo.Engine.Content;
using Korvalo.Forge.Levels;
using Korvalo.Forge.Rides;

namespace Korvalo.Forge.Commands;

/// <summary>Proves that the challenges of levels can be won.</summary>
internal sealed class ChallengesCommand : Command
{
    private const string Row = "{0,-5} {1,-44} {2,-40} {3}";

    public override string Arguments => "[LEVEL]...";

    public override string Description => "Lets riders with stock and upgraded bikes win the challenges and second rounds of levels, and prints how long that takes them.";

    public override int Run(IReadOnlyList<string> arguments)
    {
        int lost = 0;
        Console.WriteLine(Row, "level", "challenge", "stock", "upgraded");
        foreach (string level in arguments.Count > 0 ? arguments : [.. LevelFiles.ListNames(new AssetStore())])
        {
            var proof = new ChallengeProof(new AssetStore(), level);
            for (int i = 0; i < proof.Count; i++)
            {
                LevelRide stock = proof.Ride(i, RiderKind.Good), upgraded = proof.Ride(i, RiderKind.Upgraded);
                Console.WriteLine(Row, level, proof.Describe(i), Describe(stock), Describe(upgraded));
                // Both riders must finish. A row counts once even if both fail, so the exit code
                // is the number of rows that are not proved.
                if (!stock.IsFinished || !upgraded.IsFinished) lost++;
            }

            // Neither a missing second round nor an empty one is a failure; the level just gets no
            // such row.
            if (proof.GetSecondRound() is not { Count: > 0 } missions) continue;
            LevelRide tricks = proof.RideSecondRound(missions, RiderKind.Good), better = proof.RideSecondRound(missions, RiderKind.Upgraded);
            Console.WriteLine(Row, level, "second round", Describe(tricks), Describe(better));
            if (!tricks.IsFinished || !better.IsFinished) lost++;
        }

        return lost;
    }

    private static string Describe(LevelRide ride) => ride.Lessons.Count == 0 ? $"{ride}" : $"{ride} after {ride.Lessons.Count} crashes";
}
