using System.Diagnostics;
using Korvalo.Engine;
using Korvalo.Engine.Content;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels;
using Korvalo.Game.Shell;

namespace Korvalo.Forge.Budgets;

/// <summary>Grows each level, and tells about the heaviest.</summary>
internal sealed class LandBenchmark : Benchmark
{
    private const int BuildingFrames = 5;

    public override int Order => 30;

    public override IEnumerable<Budget> Measure()
    {
        var assets = new AssetStore();
        string[] levels = [.. Directory.EnumerateFiles(Path.Combine(ContentFolder.Path, "levels"), "*.json").Select(static file => Path.GetFileNameWithoutExtension(file)!)];

        // The first one also loads what all have in common.
        Grow(assets, levels[0]);
        (string Name, double Seconds, int Triangles, double Megabytes) heaviest = levels.Select(level => Grow(assets, level)).MaxBy(static level => level.Triangles);
        string name = $"the heaviest level, {heaviest.Name}:";
        yield return Budget.AtMost($"{name} building it", 1.5d, heaviest.Seconds, "s");
        yield return Budget.AtMost($"{name} triangles", 1000d, heaviest.Triangles / 1000d, "thousand");
        yield return Budget.AtMost($"{name} memory of its own", 200d, heaviest.Megabytes, "MB");
    }

    private static (string Name, double Seconds, int Triangles, double Megabytes) Grow(AssetStore assets, string level)
    {
        var world = new World(isStepped: true) { Assets = assets, IsPlaying = false };
        GameWorld.Enter(world);
        try
        {
            long before = GC.GetTotalMemory(forceFullCollection: true);
            var watch = Stopwatch.StartNew();
            world.Scenes.Sources.Add(new SceneFolder(assets, "levels"));
            world.Scenes.Load(level);
            for (int i = 0; i < BuildingFrames; i++) world.RunFrame(Clock.StepTime);
            double seconds = watch.Elapsed.TotalSeconds;
            int triangles = world.Scenes.GetAll<MeshRenderer>().Sum(static part => part.Mesh?.Triangles.Count ?? 0) / 3;
            double megabytes = (GC.GetTotalMemory(forceFullCollection: true) - before) / 1e6;
            return (world.Scenes.GetAll<LevelMetaData>().FirstOrDefault()?.Name ?? level, seconds, triangles, megabytes);
        }
        finally
        {
            world.Dispose();
            GameWorld.Leave();
        }
    }
}
