using Korvalo.Engine.Hosting;
using Korvalo.Forge.Rides;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Flow;
using Korvalo.Game.Levels;

namespace Korvalo.Forge.Budgets;

/// <summary>Loads one level after the other, round after round, as somebody does who plays all evening: nothing may gather.</summary>
internal sealed class RoundsBenchmark : Benchmark
{
    /// <summary>Native heaps grow by some megabytes in one and not in the next, and keep that: few rounds would make it look like a trend.</summary>
    private const int Rounds = 16;

    /// <summary>Taken evenly from the whole journey: one of each chapter's looks is among them, and a round of all would take a minute.</summary>
    private const int LevelsInRound = 25;

    /// <summary>In the first ones the program still compiles what it often runs.</summary>
    private const int WarmUpRounds = 4;

    private const int RideFrames = 20;
    private const float FrameTime = 1f / 60f;
    private static readonly TimeSpan Rest = TimeSpan.FromSeconds(31);

    public override int Order => 25;

    public override bool IsApart => true;

    public override IEnumerable<Budget> Measure()
    {
        using var player = new NewPlayer();
        using var host = new Host(new HostOptions());
        GameStart.Begin(host.World);
        RunUntilReady(host);

        LevelDataManager known = LevelDataManager.Instance!;
        int[] all = [.. LevelFiles.ListNames(host.World.Assets).Select(static file => int.TryParse(file, out int id) ? id : -1).Where(known.DoesLevelExist).Order()];
        int[] levels = [.. Enumerable.Range(0, LevelsInRound).Select(number => all[number * all.Length / LevelsInRound]).Distinct()];
        for (int round = 0; round < WarmUpRounds; round++) VisitAll();
        (double Objects, double All) before = MeasureAtRest();
        for (int round = 0; round < Rounds; round++) VisitAll();
        (double Objects, double All) after = MeasureAtRest();

        yield return Budget.AtMost("objects that gather in a round of 25 levels", 0.1d, (after.Objects - before.Objects) / Rounds, "MB");
        yield return Budget.AtMost("memory that gathers in a round of 25 levels", 0.3d, (after.All - before.All) / Rounds, "MB");

        void VisitAll()
        {
            foreach (int level in levels) Visit(host, level);
        }
    }

    /// <summary>
    /// In megabytes. The runtime keeps arrays for their next use, sometimes more, sometimes fewer: some 4 MB that would hide what gathers.
    /// A collection after half a minute's rest makes it let go of them. The next one frees them, and gives the system back what is free.
    /// </summary>
    private static (double Objects, double All) MeasureAtRest()
    {
        GC.Collect();
        Thread.Sleep(Rest);
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        double objects = GC.GetTotalMemory(forceFullCollection: false) / 1e6;

        // Up to 8 MB that the graphics driver has just freed otherwise count at one time and not at another.
        NativeHeap.GiveBack();
        return (objects, GetOwnMemory() / 1e6);
    }

    /// <summary>Without the pages of files: where memory is short, the system takes them away, and would hide what gathers.</summary>
    private static long GetOwnMemory()
    {
        const string file = "/proc/self/status";
        const string pages = "RssFile:";
        string? line = File.Exists(file) ? File.ReadLines(file).FirstOrDefault(static line => line.StartsWith(pages, StringComparison.Ordinal)) : null;
        return Environment.WorkingSet - (line is null ? 0L : long.Parse(line[pages.Length..^"kB".Length]) * 1024L);
    }

    private static void Visit(Host host, int level)
    {
        SceneController.Instance!.LoadLevel(level);
        LevelController.Instance!.SetLevelID(level);
        RunUntilReady(host);
        for (int i = 0; i < RideFrames; i++) host.RunFrame(FrameTime);
    }

    private static void RunUntilReady(Host host)
    {
        do host.RunFrame(FrameTime);
        while (SceneController.Instance is not { IsReady: true });
    }
}
