using System.Diagnostics;
using System.Globalization;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Rendering;
using Korvalo.Forge.Rides;
using Korvalo.Game.Bikes;
using Korvalo.Game.Flow;
using Korvalo.Game.Levels;

namespace Korvalo.Forge.Budgets;

/// <summary>Loads the heaviest level in the running game, and looks at the frames of a ride.</summary>
internal sealed class RideBenchmark : Benchmark
{
    private const int Loads = 5;
    private const int WarmUpFrames = 120;
    private const int Frames = 300;
    private const float FrameTime = 1f / 60f;

    public override int Order => 20;

    public override IEnumerable<Budget> Measure()
    {
        int heaviest = LevelWeight.All.Where(static level => int.TryParse(level.File, out _)).MaxBy(static level => level.Triangles) is { } level
            ? int.Parse(level.File, CultureInfo.InvariantCulture)
            : throw new InvalidDataException("There are no levels to measure.");
        using var player = new NewPlayer();

        // Hidden windows gather what they should draw, and then take long for a single frame.
        using var host = new Host(new HostOptions());
        return MeasureGame(host, heaviest);
    }

    private static Budget[] MeasureGame(Host host, int level)
    {
        GameStart.Begin(host.World);
        RunUntil(host, static () => SceneController.Instance is { IsReady: true });
        GameRide.Introduce(level);
        if (LevelController.Instance!.LevelID != level)
        {
            SceneController.Instance!.LoadLevel(level);
            RunUntil(host, static () => SceneController.Instance is { IsReady: true });
        }

        // As it becomes by itself after a few seconds without a graphics card: the first picture of the level counts, too.
        host.Renderer.Quality = Quality.Steps[0];
        (double All, double Longest)[] loads = [.. Enumerable.Range(0, Loads).Select(_ => LoadAgain(host, level))];

        double load = MiddleOf(loads.Select(static load => load.All));
        double restart = MiddleOf(Enumerable.Range(0, Loads).Select(_ => Restart(host)));
        double longest = MiddleOf(loads.Select(static load => load.Longest));

        // Full gas is enough for these few seconds.
        LevelController run = LevelController.Instance!;
        run.PlayerBike!.Controls = new BikeHands { Move = 1f };
        run.StartTheGame();
        Run(host, WarmUpFrames, static host => host.RunFrame(FrameTime));
        (double drawn, _, long drawnBytes) = Run(host, Frames, static host => host.RunFrame(FrameTime));
        (double median, double slow, long bytes) = Run(host, Frames, static host => host.World.RunFrame(FrameTime));
        return
        [
            Budget.AtMost("loading a level", 1.5d, load, "s"),
            Budget.AtMost("from a press to the start of the same level, drawn", 200d, restart * 1000d, "ms"),
            Budget.AtMost("the longest time that its loading bar stands still", 50d, longest, "ms"),
            Budget.AtMost("processor time of a frame without drawing, half of all", 3d, median, "ms"),
            Budget.AtMost("the same, 99 of 100", 6d, slow, "ms"),
            Budget.AtMost("memory allocated in a steady frame", 0d, Math.Max(bytes, drawnBytes), "bytes"),
            Budget.AtMost("memory in use in a level", 450d, Process.GetCurrentProcess().WorkingSet64 / 1e6, "MB"),
            Budget.AtLeast("frames a second drawn without a graphics card, 1280 x 720, lowest quality", 30d, 1000d / drawn, ""),
        ];
    }

    private static double MiddleOf(IEnumerable<double> figures) => figures.Order().ElementAt(Loads / 2);

    private static (double All, double Longest) LoadAgain(Host host, int level)
    {
        SceneController.Instance!.LoadLevel(level);
        return RunUntil(host, static () => SceneController.Instance is { IsReady: true });
    }

    /// <summary>Seconds until the rider waits at the start again, and has been drawn there.</summary>
    private static double Restart(Host host)
    {
        var watch = Stopwatch.StartNew();
        SceneController.Instance!.RestartGame();
        RunUntil(host, static () => LevelController.Instance is { PlayerBike: not null });
        host.RunFrame(FrameTime);
        return watch.Elapsed.TotalSeconds;
    }

    /// <summary>Seconds that it took in all, and milliseconds of the longest frame.</summary>
    private static (double All, double Longest) RunUntil(Host host, Func<bool> condition)
    {
        var watch = Stopwatch.StartNew();
        double longest = 0d;
        double last = 0d;
        double frame = FrameTime;
        while (!condition())
        {
            // The game's time passes as fast as the player's.
            host.RunFrame((float)frame);
            double now = watch.Elapsed.TotalSeconds;
            frame = now - last;
            longest = Math.Max(longest, frame);
            last = now;
        }

        return (last, longest * 1000d);
    }

    /// <summary>Milliseconds of a frame in the middle and at worst but for one in a hundred, and the bytes that most allocate.</summary>
    private static (double Median, double Slow, long Bytes) Run(Host host, int count, Action<Host> runFrame)
    {
        var times = new double[count];
        var bytes = new long[count];
        for (int i = 0; i < count; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            long start = Stopwatch.GetTimestamp();
            runFrame(host);
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            bytes[i] = GC.GetAllocatedBytesForCurrentThread() - before;
        }

        Array.Sort(times);
        Array.Sort(bytes);
        return (times[count / 2], times[count * 99 / 100], bytes[count / 2]);
    }
}
