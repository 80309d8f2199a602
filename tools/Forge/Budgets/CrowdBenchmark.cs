/*
 * Measures what a crowd costs by showing and hiding the same 200 spectators in one running level
 * and comparing the cheapest frames of both states. Build hangs them all under one object, so
 * Measure can switch them with a single flag. Run lowers the minima it is handed, which therefore
 * carry over from round to round.
 */
using System.Diagnostics;
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Forge.Rides;
using Korvalo.Game.Levels;

namespace Korvalo.Forge.Budgets;

/// <summary>Puts two hundred spectators before the camera of the running game, and looks at what they add to its frames.</summary>
internal sealed class CrowdBenchmark : Benchmark
{
    private const int People = 200, Settling = 400, Frames = 60, Rounds = 6;
    private const float FrameTime = 1f / 60f;

    public override int Order => 55;

    public override IEnumerable<Budget> Measure()
    {
        using var player = new NewPlayer();
        using var host = new Host(new HostOptions());
        host.Renderer.Quality = Quality.Steps[0];
        GameRide.Open(host.World, 1);
        SceneObject crowd = Build(host.World.Assets);
        for (int i = 0; i < Settling; i++) host.World.RunFrame(FrameTime);

        // In turns, since other work on the machine comes and goes.
        (double Time, double Drawn, long Bytes) with = (double.MaxValue, double.MaxValue, long.MaxValue), without = with;
        for (int round = 0; round < Rounds; round++)
        {
            crowd.IsActiveItself = true;
            Run(host, ref with);
            crowd.IsActiveItself = false;
            Run(host, ref without);
        }

        // Only the two time costs are differences. The frame rate comes from the whole frame, so
        // 25 ms gives 40 a second, and the bytes are also those of the whole frame: one of the 360
        // without allocation is enough for 0.
        return
        [
            Budget.AtMost($"{People} spectators in view, processor time of a frame without drawing", 1d, with.Time - without.Time, "ms"),
            Budget.AtMost("what they add to a frame drawn without a graphics card, 1280 x 720, lowest quality", 5d, with.Drawn - without.Drawn, "ms"),
            Budget.AtLeast("frames a second drawn so, with them in view", 30d, 1000d / with.Drawn, ""),
            Budget.AtMost("memory that they allocate in a drawn frame", 0d, with.Bytes, "bytes"),
        ];
    }

    /// <summary>Keeps the least of each: all else comes from other work.</summary>
    private static void Run(Host host, ref (double Time, double Drawn, long Bytes) least)
    {
        // Each pass runs a world frame for Time, then a host frame for Drawn and Bytes. The three
        // minima may come from different frames.
        for (int i = 0; i < Frames; i++)
        {
            long start = Stopwatch.GetTimestamp();
            host.World.RunFrame(FrameTime);
            least.Time = Math.Min(least.Time, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            long before = GC.GetAllocatedBytesForCurrentThread();
            start = Stopwatch.GetTimestamp();
            host.RunFrame(FrameTime);
            least.Drawn = Math.Min(least.Drawn, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            least.Bytes = Math.Min(least.Bytes, GC.GetAllocatedBytesForCurrentThread() - before);
        }
    }

    private static SceneObject Build(AssetStore assets)
    {
        const int rows = 5;
        SceneObject level = LevelController.Instance!.MetaData!.Object;
        var crowd = new SceneObject("crowd") { Transform = { Position = LevelController.Instance.PlayerBike!.Position } };
        for (int i = 0; i < People; i++)
        {
            SceneObject one = assets.Load<Template>("templates/crowd/spectator.json").Create();
            // Places run through five rows first, each 0.8 further out and 0.5 higher, then move
            // 0.35 along: spectator 7 stands at (-3.6, 0.2, -3.65).
            one.Transform.SetLocalPose(new Vector3(-2f - i % rows * 0.8f, -0.8f + i % rows * 0.5f, i / rows * 0.35f - 4f), Rotations.About(Vector3.UnitY, MathF.PI / 2f));
            crowd.Children.Add(one);
        }

        level.Children.Add(crowd);
        return crowd;
    }
}
