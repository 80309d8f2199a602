using System.Diagnostics;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Storage;
using Korvalo.Game.Levels;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Flow;

namespace Korvalo.Forge.Budgets;

/// <summary>Loads a level in the running game, and looks at its frames.</summary>
internal sealed class RideBenchmark : Benchmark
{
    private const int Level = 85;
    private const int WarmUpFrames = 240;
    private const int Frames = 600;
    private const float FrameTime = 1f / 60f;

    private Host _host = null!;

    public override int Order => 20;

    public override IEnumerable<Budget> Measure()
    {
        using var host = new Host(new HostOptions { IsHidden = true });
        _host = host;
        PlayerPrefsInMemory(host);
        GameStart.Begin(host.World);
        RunUntil(static () => MainMenuUI.Instance is not null && LoadingScreenUI.Instance is { IsOn: false });

        SceneController.Instance!.LoadLevel(Level, static () => MainMenuUI.Instance!.SetMainMenuState(MainMenuState.Null));
        (double load, double longest) = RunUntil(static () => SceneController.Instance.IsReady);
        yield return Budget.AtMost("loading a level", 1.5d, load, "s");
        yield return Budget.AtMost("the longest that its loading bar stands still", 50d, longest * 1000d, "ms");
    }

    private static void PlayerPrefsInMemory(Host host)
    {
    }

    /// <summary>Seconds that it took, and those of the longest frame.</summary>
    private (double All, double Longest) RunUntil(Func<bool> condition)
    {
        var watch = Stopwatch.StartNew();
        double longest = 0d;
        double last = 0d;
        while (!condition())
        {
            _host.RunFrame((float)Math.Max(FrameTime, watch.Elapsed.TotalSeconds - last));
            double now = watch.Elapsed.TotalSeconds;
            longest = Math.Max(longest, now - last);
            last = now;
        }

        return (last, longest);
    }
}
