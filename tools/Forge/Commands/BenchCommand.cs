using System.Globalization;
using Korvalo.Forge.Budgets;

namespace Korvalo.Forge.Commands;

/// <summary>Prints what the game may cost, and what it costs on this machine today.</summary>
internal sealed class BenchCommand : Command
{
    /// <summary>Tells the command to run one benchmark in its own process, and to print nothing but its lines.</summary>
    private const string Here = "--here";

    private const string Row = "{0,-66} {1,12} {2,12}  {3}";

    public override string Arguments => "[WORDS]";

    public override string Description => "Prints the table of budgets with today's figures; with words, only the benchmarks of that name.";

    public override int Run(IReadOnlyList<string> arguments)
    {
        if (arguments is [Here, var name])
        {
            Measure(FindBenchmarks().Single(each => each.GetType().Name == name));
            return 0;
        }

        string words = string.Join(' ', arguments);
        Console.WriteLine(Row, "what", "budget", "today", "");
        foreach (Benchmark benchmark in FindBenchmarks())
        {
            string type = benchmark.GetType().Name;
            if (!type.Contains(words, StringComparison.OrdinalIgnoreCase)) continue;
            if (!benchmark.IsApart) Measure(benchmark);
            else if (RunElsewhere(Name, Here, type) is not 0 and var failure) return failure;
        }

        // Machines differ and are busy: the figures are for people to judge.
        if (GetLoad() is var load && load > Environment.ProcessorCount * 2)
            Console.WriteLine($"Others were at work, too: {load:0} tasks shared {Environment.ProcessorCount} processors. Left alone, it is faster.");
        return 0;
    }

    private static void Measure(Benchmark benchmark)
    {
        foreach (Budget line in benchmark.Measure())
            Console.WriteLine(Row, line.What, line.Limit, line.Measured, line.IsKept ? "" : "over");
    }

    /// <summary>Tasks that wanted a processor in the last minute, where the system tells.</summary>
    private static float GetLoad()
    {
        const string file = "/proc/loadavg";
        return File.Exists(file) ? float.Parse(File.ReadAllText(file).Split(' ')[0], CultureInfo.InvariantCulture) : 0f;
    }

    private static IEnumerable<Benchmark> FindBenchmarks() =>
        typeof(Benchmark).Assembly.GetTypes()
            .Where(static type => type.IsSubclassOf(typeof(Benchmark)) && !type.IsAbstract)
            .Select(static type => (Benchmark)Activator.CreateInstance(type)!)
            .OrderBy(static benchmark => benchmark.Order);
}
