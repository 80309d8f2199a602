using Korvalo.Engine.Hosting;
using Korvalo.Forge.Rides;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Flow;
using Korvalo.Game.Levels;

namespace Korvalo.Forge.Budgets;

/// <summary>Loads one level after the other, round after round, as somebody does who plays all evening: nothing may gather.</summary>
internal sealed class RoundsBenchmark : Benchmark
{
    private const int Rounds = 10;

    /// <summary>Taken evenly from the whole journey: one of each chapter's looks is among them, and a round of all would take a minute.</summary>
    private const int LevelsInRound = 25;

    /// <summary>In the first ones the program still compiles what it often runs.</summary>
    private const int WarmUpRounds = 2;

    private const int RideFrames = 20;
    private const float FrameTime = 1f / 60f;

    public override int Order => 25;

    public override IEnumerable<Budget> Measure()
    {
        using var player = new NewPlayer();
        using var host = new Host(new HostOptions());
        GameStart.Begin(host.World);
        RunUntilReady(host);

        LevelDataManager known = LevelDataManager.Instance!;
        int[] all = [.. LevelFiles.ListNames(host.World.Assets).Select(static file => int.TryParse(file, out int id) ? id : -1).Where(known.DoesLevelExist).Order()];
        int[] levels = [.. Enumerable.Range(0, LevelsInRound).Select(number => all[number * all.Length / LevelsInRound]).Distinct()];
        var kept = new double[Rounds];
        var whole = new double[Rounds];
        for (int round = -WarmUpRounds; round < Rounds; round++)
        {
            foreach (int level in levels) Visit(host, level);
            if (round < 0) continue;
            kept[round] = GC.GetTotalMemory(forceFullCollection: true) / 1e6;

            // Up to 8 MB that the graphics driver has just freed otherwise count in some rounds and not in others.
            NativeHeap.GiveBack();
            whole[round] = GetOwnMemory() / 1e6;
        }

        yield return Budget.AtMost("objects that gather in a round of 25 levels", 0.1d, Growth(kept), "MB");
        yield return Budget.AtMost("memory that gathers in a round of 25 levels", 0.75d, Growth(whole), "MB");
    }

    /// <summary>From the first half of the rounds to the second, since single rounds lie up to 3 MB apart.</summary>
    private static double Growth(double[] rounds) => (rounds[(Rounds / 2)..].Average() - rounds[..(Rounds / 2)].Average()) / (Rounds / 2);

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
