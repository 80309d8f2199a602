using System.Diagnostics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Storage;
using Korvalo.Game.Flow;

namespace Korvalo.Forge.Budgets;

/// <summary>Starts the game as players do, with and without progress.</summary>
internal sealed class StartBenchmark : Benchmark
{
    private const int LongestStart = 120;

    public override int Order => 10;

    public override IEnumerable<Budget> Measure()
    {
        DirectoryInfo player = Directory.CreateTempSubdirectory("korvalo-");
        try
        {
            // The first start may have to build the game, and reads files that are not in memory yet.
            Start(player.FullName, isNew: true);
            double first = Start(player.FullName, isNew: true);
            yield return Budget.AtMost("from the command to the first level, for new players", 3d, first, "s");
            double later = Start(player.FullName, isNew: false);
            yield return Budget.AtMost("from the command to the menu, for all others", 3d, later, "s");
        }
        finally
        {
            player.Delete(recursive: true);
        }
    }

    /// <summary>Seconds until the game notes in its log that the player can begin.</summary>
    private static double Start(string folder, bool isNew)
    {
        string note = isNew ? SceneController.LevelReadyNote : SceneController.MenuReadyNote;
        var preferences = new Preferences(Path.Combine(folder, "preferences.json"));
        preferences.Set("DebugLoggingEnabled", 1);
        preferences.Set("firstStart", isNew ? 1 : 0);
        preferences.Flush();

        string play = Path.Combine(Path.GetDirectoryName(ContentFolder.Path)!, "play");
        var start = new ProcessStartInfo(play) { RedirectStandardError = true, RedirectStandardOutput = true };
        start.Environment["KORVALO_DATA"] = folder;
        using var isThere = new ManualResetEventSlim();
        var watch = Stopwatch.StartNew();
        using Process game = Process.Start(start)!;
        game.OutputDataReceived += static (_, _) => { };
        game.ErrorDataReceived += (_, line) =>
        {
            if (line.Data?.Contains(note, StringComparison.Ordinal) == true) isThere.Set();
        };
        game.BeginOutputReadLine();
        game.BeginErrorReadLine();
        bool isDone = isThere.Wait(TimeSpan.FromSeconds(LongestStart));
        double seconds = watch.Elapsed.TotalSeconds;
        game.Kill(entireProcessTree: true);
        game.WaitForExit();
        return isDone ? seconds : double.PositiveInfinity;
    }
}
