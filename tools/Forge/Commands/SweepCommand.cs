/*
 * Rides a stock bike, with changed numbers if asked, over the chosen edges and prints one drawing
 * for each lean of the nose.
 */
using Korvalo.Forge.Rides;
using Korvalo.Game.Bikes;

namespace Korvalo.Forge.Commands;

/// <summary>Draws what comes of edges over speed and lean.</summary>
internal sealed class SweepCommand : Command
{
    public override string Arguments => "[WORDS] [--set NAME=VALUE]...";

    public override string Description => "Rides over edges at all speeds and leans, and draws who passed, stopped or was thrown.";

    public override int Run(IReadOnlyList<string> arguments)
    {
        // Words count only as the first argument; without them the empty string matches all edges.
        string words = arguments.Count > 0 && arguments[0] != "--set" ? arguments[0] : "";
        // Takes what stands right after each --set, so "--set A=1 --set B=2" gives A=1 and B=2.
        var tweaks = new BikeTweaks([.. arguments.Where((_, i) => i > 0 && arguments[i - 1] == "--set")]);
        var bike = new TrialBike("stock", BikeStatValues.Stock, tweaks.Create, GroundKind.Mesh);
        foreach (EdgeSweep sweep in EdgeSweep.All)
        {
            if (!sweep.Name.Contains(words, StringComparison.OrdinalIgnoreCase)) continue;
            Console.WriteLine($"\n{sweep.Name}, {EdgeSweep.Slowest} to {EdgeSweep.Fastest} km/h: > passed, | stopped, x thrown");
            foreach (float nose in EdgeSweep.Noses) Console.WriteLine(sweep.Ride(bike, nose));
        }

        return 0;
    }
}
