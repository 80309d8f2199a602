/*
 * Runs the game without a window's worth of drawing until the last phase, and times the frames in
 * which twenty crate stacks are struck together. Measure opens a level, Build puts a floor above
 * the rider and fills _stacks and _loose, and Run advances one frame at a time after pushing the
 * loose crates. The phases depend on their order: settling, one stack as a warm-up, all stacks,
 * then a calmer stretch before memory is counted.
 */
using System.Diagnostics;
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Forge.Levels;
using Korvalo.Forge.Rides;
using Korvalo.Game.Levels;

namespace Korvalo.Forge.Budgets;

/// <summary>Lets twenty stacks of crates burst at once in the running game, beside a hundred loose ones that are kept moving.</summary>
internal sealed class BurstBenchmark : Benchmark
{
    private const int Stacks = 20, Loose = 100, Settling = 240, Frames = 120, Afterwards = 300;
    private const float FrameTime = 1f / 60f;

    private readonly List<RigidBody> _stacks = [], _loose = [];

    public override int Order => 50;

    public override IEnumerable<Budget> Measure()
    {
        // Declared before the host, so the data folder is already replaced when the host is made,
        // and is deleted only after the host is disposed.
        using var player = new NewPlayer();
        using var host = new Host(new HostOptions());
        host.Renderer.Quality = Quality.Steps[0];
        GameRide.Open(host.World, 1);
        Build(host.World.Assets);
        for (int i = 0; i < Settling; i++) Run(host);

        // What a player sees is warm: he has met one before.
        _stacks[0].AddForce(Vector3.UnitZ * 15f, ForceMode.VelocityChange);
        for (int i = 0; i < Settling; i++) Run(host);
        foreach (RigidBody stack in _stacks) stack.AddForce(Vector3.UnitZ * 15f, ForceMode.VelocityChange);
        // The spread runs all 120 frames here, in order, so the check on the next line sees the
        // state after the last of them.
        double[] burst = [.. Enumerable.Range(0, Frames).Select(_ => Run(host).Time)];
        // A stack counts as burst once its object is inactive. A single one still active turns the
        // first figure into 0, and that budget fails.
        bool hasBurst = _stacks.TrueForAll(static stack => !stack.Object.IsActive);
        for (int i = 0; i < Afterwards; i++) Run(host);
        // Sorted, so index 60 of 120 is the middle: a result of 0 means that at least 61 frames
        // allocated nothing, while up to 59 may have.
        long[] bytes = [.. Enumerable.Range(0, Frames).Select(_ => Run(host, isDrawn: true).Bytes).Order()];
        return
        [
            Budget.AtLeast("stacks of crates that burst at once", Stacks, hasBurst ? Stacks : 0d, ""),
            Budget.AtMost("the longest frame of that without drawing, beside 100 moving props", 16.6d, burst.Max(), "ms"),
            Budget.AtMost("memory allocated in a drawn frame with the props afterwards", 0d, bytes[Frames / 2], "bytes"),
        ];
    }

    /// <summary>Milliseconds and bytes.</summary>
    private (double Time, long Bytes) Run(Host host, bool isDrawn = false)
    {
        // Each push turns by 2 radians a second, a full circle in about 3.14 s, and neighbours are
        // 1 radian apart. The loop stays ahead of the counters, so its own cost is not measured.
        for (int i = 0; i < _loose.Count; i++)
        {
            float turn = (float)host.World.Clock.Time * 2f + i;
            _loose[i].AddForce(new Vector3(MathF.Sin(turn), 0f, MathF.Cos(turn)) * 6f, ForceMode.Acceleration);
        }

        long before = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
        if (isDrawn) host.RunFrame(FrameTime);
        else host.World.RunFrame(FrameTime);
        return (Stopwatch.GetElapsedTime(start).TotalMilliseconds, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    private void Build(AssetStore assets)
    {
        SceneObject level = LevelController.Instance!.MetaData!.Object;
        Vector3 middle = LevelController.Instance.PlayerBike!.Position + new Vector3(0f, 20f, 0f);
        var floor = new SceneObject("floor") { Components = { new BoxCollider { Size = new Vector3(60f, 1f, 60f) } }, Transform = { LocalPosition = middle } };
        level.Children.Add(floor);
        for (int i = 0; i < Stacks; i++)
        {
            SceneObject stack = assets.Load<Template>("templates/props/smash_fruit_crates.json").Create();
            // Five to a row by whole-number division: stack 7 gets x = -12 + 2 * 6 = 0 and z = 1 *
            // 6 = 6.
            stack.Transform.LocalPosition = middle + new Vector3(-12f + i % 5 * 6f, 0.5f, i / 5 * 6f);
            level.Children.Add(stack);
            _stacks.Add(stack.FindChild("thing")!.Get<RigidBody>()!);
        }

        for (int i = 0; i < Loose; i++)
        {
            SceneObject crate = assets.Load<Template>("models/crate.glb").Create();
            crate.Components.Add(new BoxCollider { Centre = new Vector3(0f, 0.4f, 0f), Size = new Vector3(0.8f) });
            LevelDraft.Loosen(crate, new RigidBody { Mass = 8f });
            // Ten to a row, on the other side of the middle from the stacks: crate 37 gets x = 7
            // and z = -10.6.
            crate.Transform.LocalPosition = middle + new Vector3(-14f + i % 10 * 3f, 0.6f, -4f - i / 10 * 2.2f);
            level.Children.Add(crate);
            _loose.Add(crate.Get<RigidBody>()!);
        }
    }
}
