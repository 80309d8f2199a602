namespace Korvalo.Forge.Budgets;

/// <summary>Measures some lines of the table of budgets. Derive from it, and "forge bench" finds it.</summary>
internal abstract class Benchmark
{
    /// <summary>Where its lines stand in the table: lower comes first.</summary>
    public abstract int Order { get; }

    /// <summary>It measures memory so finely that what others leave behind would count. It gets a process of its own.</summary>
    public virtual bool IsApart => false;

    public abstract IEnumerable<Budget> Measure();
}
