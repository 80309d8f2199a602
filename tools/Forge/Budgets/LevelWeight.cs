using Korvalo.Engine;
using Korvalo.Engine.Content;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Forge.Rides;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Shell;

namespace Korvalo.Forge.Budgets;

/// <summary>What a level asks of a machine, whatever else that machine is doing.</summary>
/// <param name="File">Its place in the folder of levels, without the ending.</param>
/// <param name="Seconds">Processor time of all threads that build it.</param>
/// <param name="Triangles">Of all that stands in it, seen or not.</param>
/// <param name="Megabytes">Memory that it takes beyond what all levels share.</param>
internal sealed record LevelWeight(string File, string Name, double Seconds, int Triangles, double Megabytes)
{
    private const int BuildingFrames = 5;

    private static readonly Lazy<IReadOnlyList<LevelWeight>> Weighed = new(WeighAll);

    /// <summary>Every level that there is a file of.</summary>
    public static IReadOnlyList<LevelWeight> All => Weighed.Value;

    private static LevelWeight[] WeighAll()
    {
        var assets = new AssetStore();
        string[] files = [.. LevelFiles.ListNames(assets).Order(StringComparer.Ordinal)];

        // The first time also loads models, and compiles.
        foreach (string file in files) Weigh(assets, file);
        return [.. files.Select(file => Weigh(assets, file))];
    }

    private static LevelWeight Weigh(AssetStore assets, string file)
    {
        var world = new World(isStepped: true) { Assets = assets, IsPlaying = false };
        GameWorld.Enter(world);
        try
        {
            long before = GC.GetTotalMemory(forceFullCollection: true);
            TimeSpan began = Environment.CpuUsage.TotalTime;
            world.Scenes.Sources.Add(new SceneFolder(assets, LevelFiles.Folder));
            world.Scenes.Load(LevelFiles.GetScene(assets, file));
            for (int i = 0; i < BuildingFrames; i++) world.RunFrame(Clock.StepTime);
            double seconds = (Environment.CpuUsage.TotalTime - began).TotalSeconds;
            int corners = world.Scenes.GetAll<MeshRenderer>().Sum(static part => part.Mesh?.Triangles.Count ?? 0)
                + world.Scenes.GetAll<MeshField>().Sum(static field => (field.Mesh?.Triangles.Count ?? 0) * field.Places.Count);
            double megabytes = (GC.GetTotalMemory(forceFullCollection: true) - before) / 1e6;
            return new LevelWeight(file, world.Scenes.GetAll<LevelMetaData>().FirstOrDefault()?.Name ?? file, seconds, corners / 3, megabytes);
        }
        finally
        {
            world.Dispose();
            GameWorld.Leave();
        }
    }
}
