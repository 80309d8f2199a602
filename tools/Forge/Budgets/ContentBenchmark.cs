/*
 * Adds up the length of each file under the content folder, subfolders included, and holds the
 * sum, in millions of bytes, against 120.
 */
using Korvalo.Engine.Content;

namespace Korvalo.Forge.Budgets;

/// <summary>Weighs what players download beside the program.</summary>
internal sealed class ContentBenchmark : Benchmark
{
    public override int Order => 5;

    public override IEnumerable<Budget> Measure()
    {
        long size = new DirectoryInfo(ContentFolder.Path).EnumerateFiles("*", SearchOption.AllDirectories).Sum(static file => file.Length);
        yield return Budget.AtMost("size of all content", 120d, size / 1e6, "MB");
    }
}
