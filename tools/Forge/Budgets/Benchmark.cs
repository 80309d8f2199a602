namespace Korvalo.Forge.Budgets;

/// <summary>Measures some lines of the table of budgets. Derive from it, and "forge bench" finds it.</summary>
internal abstract class Benchmark
{
    /// <summary>Where its lines stand in the table: lower comes first.</summary>
    public abstract int Order { get; }

    public abstract IEnumerable<Budget> Measure();
}
