using System.Collections.Concurrent;
using System.Diagnostics;
using System.Text;
using Korvalo.Engine.Content;
using Korvalo.Forge.Levels;
using Korvalo.Forge.Rides;
using Korvalo.Game.Data.Catalogue;

namespace Korvalo.Forge.Commands;

/// <summary>Proves that levels can be played, on all cores.</summary>
internal sealed class LevelsCommand : Command
{
    private const string Changed = "--changed";

    /// <summary>Tells the command to ride in its own process the levels that it reads.</summary>
    private const string Here = "--here";

    /// <summary>End what is said of a level.</summary>
    private const string Proved = "+", Refuted = "-";

    private const string Row = "{0,-5} {1,-20} {2,7} {3,7} {4,8} {5,8} {6,6} {7,7}  {8}";

    private readonly ConcurrentQueue<string> _waiting = [];
    private int _provedCount;

    public override string Arguments => $"[{Changed}] [LEVEL]...";

    public override string Description =>
        $"Lets all levels be ridden from everywhere, and prints the times beside their star times. With {Changed} only those that may have changed, and a few others.";

    public override int Run(IReadOnlyList<string> arguments)
    {
        if (arguments is [Here]) return ProveWhatIsRead();
        var choice = arguments is [Changed] ? ProofChoice.Make(new AssetStore())
            : new ProofChoice(arguments.Count > 0 ? arguments : [.. LevelBaker.ListLevels(new AssetStore())], "");
        if (choice.Reason.Length > 0) Console.WriteLine($"Levels to ride: {choice.Reason}.");
        Console.WriteLine(Row, "level", "", "3 stars", "2 stars", "stock", "upgraded", "in air", "lessons", "");

        // A program can hold one level at a time, since its run and its route are known to everybody.
        foreach (string level in choice.Levels) _waiting.Enqueue(level);
        Task[] others = [.. Enumerable.Range(0, Math.Min(choice.Levels.Count, Environment.ProcessorCount)).Select(_ => Task.Run(LetAnotherProve))];
        Task.WaitAll(others);
        return Math.Min(choice.Levels.Count - _provedCount, 99);
    }

    /// <summary>Hands one level after another to a process, so that all have work until the end.</summary>
    private void LetAnotherProve()
    {
        string forge = typeof(LevelsCommand).Assembly.Location;
        using Process other = Process.Start(new ProcessStartInfo("dotnet", [forge, "levels", Here]) { RedirectStandardInput = true, RedirectStandardOutput = true })!;
        while (_waiting.TryDequeue(out string? level))
        {
            other.StandardInput.WriteLine(level);
            var said = new StringBuilder();
            string? line;
            while ((line = other.StandardOutput.ReadLine()) is not (null or Proved or Refuted)) said.AppendLine(line);
            if (line is null) said.AppendLine($"      levels/{level}.json: the ride has ended the program.");
            Console.Write(said);
            if (line is null) return;
            if (line == Proved) Interlocked.Increment(ref _provedCount);
        }

        other.StandardInput.Close();
        other.WaitForExit();
    }

    private static int ProveWhatIsRead()
    {
        while (Console.ReadLine() is { } level) Console.WriteLine(Prove(level) ? Proved : Refuted);
        return 0;
    }

    private static bool Prove(string level)
    {
        var proof = new LevelProof(new AssetStore(), level);
        LevelMetaData data = proof.Data;
        string lessons = string.Join(", ", proof.Stock.Lessons.Select(static lesson => $"{lesson.EndZ:F0}"));
        Console.WriteLine(Row, level, data.Name, data.TargetTimeFor3Stars, data.TargetTimeFor2Stars, Describe(proof.Stock), Describe(proof.Upgraded),
            $"{proof.Stock.AirTime:F1}", proof.Stock.Lessons.Count, lessons.Length > 0 ? $"crashed before at {lessons} m" : "");
        foreach (string mistake in proof.Mistakes) Console.WriteLine($"      levels/{level}.json: {mistake}.");
        return proof.Mistakes.Count == 0;
    }

    private static string Describe(LevelRide ride) => ride.IsFinished ? $"{ride.Time:F1}" : "no";
}
