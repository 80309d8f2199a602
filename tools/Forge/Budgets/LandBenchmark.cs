/*
 * Picks the worst level separately for build time, triangles and memory, so the three lines may
 * name different levels. They share LevelWeight.All, which weighs the levels once, on first use.
 */
namespace Korvalo.Forge.Budgets;

/// <summary>Grows each level, and tells for each figure which one is the worst.</summary>
internal sealed class LandBenchmark : Benchmark
{
    public override int Order => 30;

    public override IEnumerable<Budget> Measure()
    {
        yield return Worst("processor time to build a level", 1.5d, static level => level.Seconds, "s");
        yield return Worst("triangles in a level", 1000d, static level => level.Triangles / 1000d, "thousand");
        yield return Worst("memory of a level's own", 200d, static level => level.Megabytes, "MB");
    }

    private static Budget Worst(string what, double limit, Func<LevelWeight, double> measure, string unit)
    {
        // On a tie the first level wins; an empty list gives null, and the next line throws.
        LevelWeight worst = LevelWeight.All.MaxBy(measure)!;
        return Budget.AtMost($"{what}, at worst in {worst.Name}", limit, measure(worst), unit);
    }
}
