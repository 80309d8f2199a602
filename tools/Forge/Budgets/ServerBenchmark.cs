/*
 * Turns one run of ServerFigures.MeasureAsync against the built server into four budget lines.
 * Measure is an iterator, so that run starts when the first line is asked for, and blocks until it
 * is done.
 */
using Korvalo.Engine.Content;
using Korvalo.Load;

namespace Korvalo.Forge.Budgets;

/// <summary>A server for what players share, and a thousand of them with their friends.</summary>
internal sealed class ServerBenchmark : Benchmark
{
    public override int Order => 90;

    public override IEnumerable<Budget> Measure()
    {
        // Only composes the path, from the folder that holds the content folder, without checking
        // that a Release build exists.
        string program = Path.Combine(Path.GetDirectoryName(ContentFolder.Path)!, "src", "Server", "bin", "Release", "net10.0", "Korvalo.Server.dll");
        ServerFigures server = ServerFigures.MeasureAsync(program).GetAwaiter().GetResult();
        yield return Budget.AtLeast("players who listen to a server all the while", 1000d, server.Listeners, "at once");
        yield return Budget.AtLeast("calls that a server answers", 500d, server.CallsPerSecond, "a second");
        yield return Budget.AtMost("the slowest of a hundred challenges, at a hundred a second, by a server that has run for two seconds", 100d, server.SlowestOfHundred, "ms");
        yield return Budget.AtMost("memory of a server for each player who listens", 100d, server.BytesPerPlayer / 1e3, "KB");
    }
}
