using System.Diagnostics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Storage;
using Korvalo.Game.Flow;

namespace Korvalo.Forge.Budgets;

/// <summary>Starts the game as players do, with and without progress.</summary>
internal sealed class StartBenchmark : Benchmark
{
    private const int LongestStart = 120;

    /// <summary>Milliseconds in which the first frames of a level bring in what they need.</summary>
    private const int Settling = 500;

    public override int Order => 10;

    public override IEnumerable<Budget> Measure()
    {
        DirectoryInfo player = Directory.CreateTempSubdirectory("korvalo-");
        try
        {
            // The first start may have to build the game, and reads files that are not in memory yet.
            Start(player.FullName, SceneController.LevelReadyNote);
            (double first, double memory) = Start(player.FullName, SceneController.LevelReadyNote);
            yield return Budget.AtMost("from the command to the first level, for new players", 3d, first, "s");
            yield return Budget.AtMost("memory of the game in the first level", 285d, memory, "MB");
            yield return Budget.AtMost("from the command to the first picture", 0.5d, Start(player.FullName, SceneController.FirstPictureNote).Seconds, "s");
            yield return Budget.AtMost("from the command to the menu", 1d, Start(player.FullName, SceneController.MenuReadyNote).Seconds, "s");
        }
        finally
        {
            player.Delete(recursive: true);
        }
    }

    /// <summary>Seconds until the game notes something in its log. The way to the first level is that of new players.</summary>
    private static (double Seconds, double Megabytes) Start(string folder, string note)
    {
        bool isNew = note == SceneController.LevelReadyNote;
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
        Thread.Sleep(Settling);
        game.Refresh();
        double megabytes = game.HasExited ? 0d : game.WorkingSet64 / 1e6;
        game.Kill(entireProcessTree: true);
        game.WaitForExit();
        return isDone ? (seconds, megabytes) : (double.PositiveInfinity, double.PositiveInfinity);
    }
}
