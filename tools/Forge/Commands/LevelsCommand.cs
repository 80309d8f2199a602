using System.Diagnostics;
using Korvalo.Engine.Content;
using Korvalo.Forge.Levels;
using Korvalo.Forge.Rides;
using Korvalo.Game.Data.Catalogue;

namespace Korvalo.Forge.Commands;

/// <summary>Proves that levels can be played.</summary>
internal sealed class LevelsCommand : Command
{
    /// <summary>Tells the command to ride in its own process.</summary>
    private const string Here = "--here";

    private const string Row = "{0,-5} {1,-20} {2,7} {3,7} {4,8} {5,8} {6,6} {7,7}  {8}";

    public override string Arguments => "[LEVEL]...";

    public override string Description => "Lets levels be ridden from everywhere, and prints the times beside their star times.";

    public override int Run(IReadOnlyList<string> arguments)
    {
        if (arguments.Count > 0 && arguments[0] == Here) return arguments.Skip(1).Count(static level => !Prove(level));
        Console.WriteLine(Row, "level", "", "3 stars", "2 stars", "stock", "upgraded", "in air", "lessons", "");
        string[] levels = arguments.Count > 0 ? [.. arguments] : [.. LevelBaker.ListLevels(new AssetStore())];
        if (levels.Length == 0) return 0;

        // A program can hold one level at a time, since its run and its route are known to everybody.
        int share = (levels.Length + Environment.ProcessorCount - 1) / Environment.ProcessorCount;
        Process[] others = [.. levels.Chunk(share).Select(Start)];
        int failed = 0;
        foreach (Process other in others)
        {
            while (other.StandardOutput.ReadLine() is { } line) Console.WriteLine(line);
            other.WaitForExit();
            failed += other.ExitCode;
            other.Dispose();
        }

        return failed;
    }

    private static Process Start(string[] levels)
    {
        string forge = typeof(LevelsCommand).Assembly.Location;
        return Process.Start(new ProcessStartInfo("dotnet", [forge, "levels", Here, .. levels]) { RedirectStandardOutput = true })!;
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
