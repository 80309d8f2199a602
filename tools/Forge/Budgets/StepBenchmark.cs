/*
 * Times a physics step in a crowded yard, and holds the median, not the mean, to a budget of one
 * millisecond.
 */
using Korvalo.Forge.Rides;

namespace Korvalo.Forge.Budgets;

/// <summary>The physics at its busiest.</summary>
internal sealed class StepBenchmark : Benchmark
{
    public override int Order => 40;

    public override IEnumerable<Budget> Measure()
    {
        using var yard = new CrowdedYard();
        yield return Budget.AtMost("a physics step with bike, ghost and 100 moving props", 1d, yard.Measure().Median, "ms");
    }
}
