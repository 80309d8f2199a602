/*
 * Turns river settings into water with collision, levels of detail and deadly zones. GetRivers
 * samples each spline into world points, PrepareRivers readies collision shapes, and
 * BuildRiverMesh makes one scene object for each chunk. Plans and built rivers are matched by
 * index, so their order must stay the same. _rivers remembers the objects made, and
 * DestroyRiverMeshChild uses it to remove them with their meshes.
 */
using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Rendering.Effects;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.LevelBuilding;
using Korvalo.Game.Terrain.Generator;
using Korvalo.Game.Terrain.Land;
using Korvalo.Game.Terrain.Rivers;

namespace Korvalo.Game.Terrain;

/// <summary>The rivers of land: they are seen, heard and felt, and who sinks into them has lost.</summary>
public sealed partial class MeshGenerator
{
    /// <summary>For each level of detail the share of the picture's height below which the next one is shown.</summary>
    private static readonly float[] RiverThresholds = [0.15f, 0.04f, 0.01f];

    /// <summary>
    /// Holds the water objects alone; levels of detail and kill zones are their children and go
    /// with them.
    /// </summary>
    private readonly List<SceneObject> _rivers = [];

    private List<RiverPlan> GetRivers(SafeNumbers values)
    {
        var rivers = new List<RiverPlan>();
        foreach (TerrainRiverSettings river in terrainRivers ?? [])
        {
            // Skipped rivers leave no gap, so an index into the result need not match one into
            // terrainRivers.
            if (river is not { Enabled: true } || river.Spline.OrNull() is not { } holder || !PathBend.IsUsable(holder.Spline)) continue;
            TerrainRiverSettings safe = river.ToSafe(values);
            var way = new Vector3[safe.SampleCount];
            // Spreads samples evenly from end to end: five lie at 0, 0.25, 0.5, 0.75 and 1.
            for (int i = 0; i < way.Length; i++) way[i] = holder.WorldPosition(i / (way.Length - 1f));
            rivers.Add(new RiverPlan(safe, way));
        }

        return rivers;
    }

    private static void PrepareRivers(BuiltLand land, Vector3 scale)
    {
        foreach (RiverChunk chunk in land.Rivers.SelectMany(static river => river))
        {
            // Convexity must match what CreateBodies sets, or the prepared shape is not the one
            // that the collider needs.
            foreach (Mesh body in chunk.Water.Concat(chunk.KillZones)) MeshCollider.Prepare(body, scale, isConvex: true);
        }
    }

    private void BuildRiverMesh(BuiltLand land, LandPlan plan)
    {
        for (int river = 0; river < land.Rivers.Count; river++)
        {
            // The material index comes from the plan, as the built chunks carry just meshes.
            // Without presets the material is null.
            Material? material = terrainPresetsSO?.RiverMaterials?.GetMaterial(plan.Rivers[river].Settings.RiverMaterialIndex);
            for (int i = 0; i < land.Rivers[river].Length; i++) ShowRiver($"River{river}_Chunk_{i}", land.Rivers[river][i], material);
        }
    }

    private void ShowRiver(string name, RiverChunk chunk, Material? material)
    {
        var group = new LevelOfDetailGroup();
        SceneObject water = CreateBodies(name, Tags.Water, chunk.Water);
        water.Components.Add(group);
        for (int level = 0; level < chunk.Levels.Length; level++)
        {
            var renderer = new MeshRenderer { Mesh = chunk.Levels[level], Material = material, CastsShadows = false };
            water.Children.Add(new SceneObject($"LOD{level}") { IsGenerated = true, Layer = Object.Layer, Components = { renderer } });
            // Each level needs its own entry in RiverThresholds, so a chunk can have at most
            // three.
            group.Levels.Add(new DetailLevel { Size = RiverThresholds[level], Drawables = [renderer] });
        }

        // A separate object, because each holder carries a single tag and this one must differ
        // from the water's.
        if (chunk.KillZones.Length > 0) water.Children.Add(CreateBodies("KillZone", Tags.KillZone, chunk.KillZones));
        _rivers.Add(water);
        Object.Children.Add(water);
    }

    private SceneObject CreateBodies(string name, string tag, Mesh[] bodies)
    {
        var holder = new SceneObject(name) { IsGenerated = true, Layer = Object.Layer, Tag = tag };
        // Triggers notice what enters without holding it up, so things can sink in.
        foreach (Mesh body in bodies) holder.Components.Add(new MeshCollider { Mesh = body, IsConvex = true, IsTrigger = true });
        return holder;
    }

    /// <summary>Only what was made here: other things may be called rivers, too.</summary>
    private void DestroyRiverMeshChild()
    {
        foreach (SceneObject river in _rivers)
        {
            if (!river.IsAlive()) continue;
            // Meshes are found through the object's components, so they must be destroyed before
            // the object itself. Inactive children are included, or their meshes would be left
            // behind.
            foreach (MeshRenderer renderer in river.GetAllInChildren<MeshRenderer>(includeInactive: true)) renderer.Mesh?.Destroy();
            foreach (MeshCollider body in river.GetAllInChildren<MeshCollider>(includeInactive: true)) body.Mesh?.Destroy();
            river.DestroyNow();
        }

        _rivers.Clear();
    }
}
