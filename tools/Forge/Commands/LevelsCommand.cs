/*
 * Shares levels out among processes of its own kind and records which of them are proved. The
 * outer command queues the levels and runs one task for each process. A task writes a level's name
 * to its process and reads the answer up to a line with a mark, then takes the next level. The
 * inner command, called with Here alone, proves each level that it reads and ends when its input
 * does. The tasks share only the queues, the bags and the watch.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using System.Diagnostics.CodeAnalysis;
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

    /// <summary>Seconds after which no more levels are begun of those that can wait.</summary>
    private const double Patience = 30d;

    /// <summary>
    /// These levels are ridden however long it takes, before any of the optional ones. What is
    /// still here at the end was never ridden, and counts as failed.
    /// </summary>
    private readonly ConcurrentQueue<string> _waiting = [];
    private readonly ConcurrentQueue<string> _optional = [];
    private readonly ConcurrentBag<string> _proved = [];
    private readonly ConcurrentBag<string> _refuted = [];
    /// <summary>
    /// Runs from the creation of the command, so that reading and choosing levels use up patience,
    /// too.
    /// </summary>
    private readonly Stopwatch _watch = Stopwatch.StartNew();

    public override string Arguments => $"[{Changed}] [LEVEL]...";

    public override string Description =>
        $"Lets all levels be ridden from everywhere, and prints the times beside their star times. With {Changed} those that have changed since they were proved, and some others.";

    public override int Run(IReadOnlyList<string> arguments)
    {
        if (arguments is [Here]) return ProveWhatIsRead();
        var assets = new AssetStore();
        var printer = new LevelPrinter(assets, Path.GetDirectoryName(ContentFolder.Path)!);
        string[] levels = [.. arguments.Where(static word => word != Changed)];
        // Prints are taken before the rides, and the same ones go into the record afterwards, so
        // the record tells what a level was like when its proof began.
        LevelPrint[] prints = [.. (levels.Length > 0 ? levels : LevelFiles.ListNames(assets)).Select(printer.Take)];
        if (arguments.Contains(Changed)) Choose(ProofChoice.Make(prints, ProofRecord.Open()));
        else Array.ForEach(prints, print => _waiting.Enqueue(print.Level));
        Console.WriteLine(Row, "level", "", "3 stars", "2 stars", "stock", "upgraded", "in air", "lessons", "");

        // A program can hold one level at a time, since its run and its route are known to everybody.
        int count = Math.Min(_waiting.Count + _optional.Count, Environment.ProcessorCount);
        // There are never more processes than levels, so none is started for nothing.
        Task.WaitAll([.. Enumerable.Range(0, count).Select(_ => Task.Run(LetAnotherProve))]);

        // Somebody may have proved others meanwhile.
        ProofRecord.Open().Write([.. prints.Where(print => _proved.Contains(print.Level))], _refuted);
        if (!_optional.IsEmpty) Console.WriteLine($"{_optional.Count} were left out after {Patience:F0} s. Without {Changed} all are ridden.");
        // Optional levels that were left out are no failure. The cap matters because many systems
        // keep only the lowest eight bits of an exit code, where 256 failures would look like 0.
        return Math.Min(_refuted.Count + _waiting.Count, 99);
    }

    private void Choose(ProofChoice choice)
    {
        Console.WriteLine($"Levels to ride: {choice.Reason}.");
        foreach (string level in choice.Certain) _waiting.Enqueue(level);
        foreach (string level in choice.Others) _optional.Enqueue(level);
    }

    /// <summary>
    /// The time is checked only when a level is begun, so one begun after 29 seconds is still
    /// ridden to its end.
    /// </summary>
    private bool TryTakeNext([NotNullWhen(true)] out string? level) =>
        _waiting.TryDequeue(out level) || (_watch.Elapsed.TotalSeconds < Patience && _optional.TryDequeue(out level));

    /// <summary>Hands one level after another to a process, so that all have work until the end.</summary>
    private void LetAnotherProve()
    {
        string forge = typeof(LevelsCommand).Assembly.Location;
        using Process other = Process.Start(new ProcessStartInfo("dotnet", [forge, "levels", Here]) { RedirectStandardInput = true, RedirectStandardOutput = true })!;
        while (TryTakeNext(out string? level))
        {
            // One name goes out and one answer comes back, so neither side fills a pipe that the
            // other isn't reading.
            other.StandardInput.WriteLine(level);
            // The answer is collected and written in one go, so that the rows and mistakes of
            // levels proved at the same time don't mix.
            var said = new StringBuilder();
            string? line;
            while ((line = other.StandardOutput.ReadLine()) is not (null or Proved or Refuted)) said.AppendLine(line);
            // The output ended without a mark, so the process is gone. As null is not the mark for
            // proved, the level lands among the refuted.
            if (line is null) said.AppendLine($"      levels/{level}.json: the ride has ended the program.");
            Console.Write(said);
            (line == Proved ? _proved : _refuted).Add(level);
            // This task has no process any more and ends; the levels left are taken by the other
            // tasks, if there are any.
            if (line is null) return;
        }

        // The end of its input is what ends the inner process, so this must come before the wait,
        // or both would wait for each other for good.
        other.StandardInput.Close();
        other.WaitForExit();
    }

    /// <summary>
    /// The mark must be the last line about a level and stand alone on it. If a line printed by
    /// Prove were just a plus or minus, the outer command would take it for the verdict and be out
    /// of step from then on.
    /// </summary>
    private static int ProveWhatIsRead()
    {
        while (Console.ReadLine() is { } level) Console.WriteLine(Prove(level) ? Proved : Refuted);
        return 0;
    }

    /// <summary>
    /// Both rides are printed, but only the list of mistakes decides: a level is proved if
    /// LevelProof has found none.
    /// </summary>
    private static bool Prove(string level)
    {
        var proof = new LevelProof(new AssetStore(), level);
        LevelMetaData data = proof.Data;
        // Each lesson is a crash that the stock rider has learnt from; here it becomes the place
        // where it ended, in whole metres.
        string lessons = string.Join(", ", proof.Stock.Lessons.Select(static lesson => $"{lesson.EndZ:F0}"));
        Console.WriteLine(Row, level, data.Name, data.TargetTimeFor3Stars, data.TargetTimeFor2Stars, Describe(proof.Stock), Describe(proof.Upgraded),
            $"{proof.Stock.AirTime:F1}", proof.Stock.Lessons.Count, lessons.Length > 0 ? $"crashed before at {lessons} m" : "");
        foreach (string mistake in proof.Mistakes) Console.WriteLine($"      levels/{level}.json: {mistake}.");
        return proof.Mistakes.Count == 0;
    }

    private static string Describe(LevelRide ride) => ride.IsFinished ? $"{ride.Time:F1}" : "no";
}
