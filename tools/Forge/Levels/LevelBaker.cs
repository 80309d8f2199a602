using Korvalo.Engine;
using Korvalo.Engine.Content;
using Korvalo.Engine.Scenes;
using Korvalo.Forge.Rides;
using Korvalo.Game.Roads;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.LevelBuilding;
using Korvalo.Game.Terrain;

namespace Korvalo.Forge.Levels;

/// <summary>Builds a level while nobody plays it, lets it measure what it must know, and writes that into its file.</summary>
public static class LevelBaker
{
    private const int BuildingFrames = 5;

    /// <summary>Answers how many of its parts were measured. Those that come from templates keep the numbers that they have there.</summary>
    /// <param name="level">The name of its file without ending.</param>
    /// <exception cref="InvalidOperationException">The level can't be loaded.</exception>
    public static int Bake(AssetStore assets, string level)
    {
        var world = new World(isStepped: true) { Assets = assets, IsPlaying = false };
        GameWorld.Enter(world);
        try
        {
            string scene = LevelFiles.GetScene(assets, level);
            world.Scenes.Sources.Add(new SceneFolder(assets, LevelFiles.Folder));
            world.Scenes.Load(scene);
            for (int i = 0; i < BuildingFrames; i++) world.RunFrame(Clock.StepTime);
            if (world.Scenes.Find(scene) is null) throw new InvalidOperationException($"The level \"{level}\" can't be loaded.");

            List<IBakeable> parts = LayRoads(world.Scenes);
            foreach (IBakeable part in parts.Where(static part => part is not (RoadBuilder or TerrainCreator))) part.Bake();
            var writer = new ContentWriter(assets);
            string file = LevelFiles.GetPath(assets, level);
            return parts.Count(part => part.KeepsChildren
                ? writer.WriteObject(file, ((Component)part).Object)
                : writer.WriteComponent(file, (Component)part));
        }
        finally
        {
            world.Dispose();
            GameWorld.Leave();
        }
    }

    /// <summary>
    /// Builds the ground, which may follow the route and so is known only now, and the roads on it. Ground that comes up to roads does so
    /// afterwards: a road that were laid on what was raised for it would climb each time.
    /// </summary>
    /// <returns>All that is to be measured; land and roads are done.</returns>
    private static List<IBakeable> LayRoads(SceneSet scenes)
    {
        var roadsOf = new Dictionary<MeshGenerator, List<RoadBuilder?>?>();
        foreach (MeshGenerator ground in scenes.GetAll<MeshGenerator>().Where(static ground => ground.IsRunning))
        {
            roadsOf[ground] = ground.terrainRoadSnapSources;
            ground.terrainRoadSnapSources = [];
            ground.Generate();
        }

        List<IBakeable> parts = scenes.GetAll<IBakeable>();
        foreach (TerrainCreator land in parts.OfType<TerrainCreator>()) land.Bake();
        foreach (RoadBuilder road in parts.OfType<RoadBuilder>()) road.Bake();
        foreach ((MeshGenerator ground, List<RoadBuilder?>? roads) in roadsOf)
        {
            ground.terrainRoadSnapSources = roads;
            if (roads is { Count: > 0 }) ground.Generate();
        }

        return parts;
    }
}
