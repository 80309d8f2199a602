/*
 * Builds two pieces of land with a river each and strews plants and rocks over them. Both steps
 * follow the same path: Yard.Replace swaps the old yard for a new one, Add lays the river's spline
 * and the land around it, and Strew adds scatterers above. The current yard is kept in a field,
 * which Add and Strew use, so it has to be replaced before they are called.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Scenery.Scatter;
using Korvalo.Game.Terrain;
using Korvalo.Game.Terrain.Presets;
using Korvalo.Showroom.Lands;

namespace Korvalo.Showroom.Exhibits;

/// <summary>Rivers that run through land: one that winds through meadows, and a wild one through a canyon.</summary>
public sealed class RiversExhibit : Exhibit
{
    private Host _host = null!;
    private TerrainMeshPresets _presets = null!;
    private Yard? _yard;

    public override string Description => "Rivers that run through land, with their beds, banks and water.";

    public override void Open(Host host)
    {
        _host = host;
        _presets = host.World.Assets.Load<TerrainMeshPresets>("data/presets/terrain.json");
        Step("meadow", ShowMeadow);
        Step("canyon", ShowCanyon);
        // Shows the meadow right away. This must come last, as the step reads the host and the
        // presets and has to be registered first.
        Steps[0].Act();
    }

    private void ShowMeadow()
    {
        _yard = Yard.Replace(_yard, _host.World, LandLooks.Mountain, new Vector3(-62f, 30f, -4f), new Vector3(-84f, 5f, 60f), 46f);
        // The way runs from Z 215 to -15 and so passes both ends of the strewn area, which spans 0
        // to 200; the river does not end within view of it.
        Add(0, new Vector2(0f, 24f), 2f, new TerrainRiverSettings
        {
            Enabled = true, Depth = 3.5f, WaterDepth = 1.5f, StartWidth = 7f, EndWidth = 13f, BankBlendWidth = 10f,
        }, [new(-40f, 0f, 215f), new(-110f, 0f, 150f), new(-70f, 0f, 95f), new(-100f, 0f, 45f), new(-60f, 0f, -15f)]);
        // Naming the pine twice gives it two of the three entries in the list.
        Strew(["pine", "pine", "broadleaf"], static wood => (wood.algorithm, wood.minimumDistance, wood.randomizedScale) = (PrefabScatter.ScatterAlgorithm.PerlinNoise, 5f, new Vector2(0.8f, 1.5f)));
        Strew(["rock_boulder", "bush", "flowers"], static bits => (bits.minimumDistance, bits.randomizedScale) = (9f, new Vector2(0.8f, 1.8f)));
    }

    private void ShowCanyon()
    {
        _yard = Yard.Replace(_yard, _host.World, LandLooks.Canyon, new Vector3(-100f, 42f, -30f), new Vector3(-100f, 12f, 60f), 46f);
        Add(1, new Vector2(0f, 40f), 5f, new TerrainRiverSettings { Enabled = true, StartWidth = 10f, EndWidth = 16f, BankBlendWidth = 6f },
            [new(-130f, 0f, 215f), new(-80f, 0f, 140f), new(-120f, 0f, 70f), new(-90f, 0f, -15f)]);
        Strew(["cactus", "rock_tooth", "rock_boulder"], static bits => (bits.minimumDistance, bits.randomizedScale) = (10f, new Vector2(1f, 2.5f)));
    }

    /// <summary>
    /// The common values are set first and the caller's action runs after them, so it can override
    /// any of them, as long as it does so before the object joins the scene. The seed is fixed, so
    /// both lands are strewn from the same number.
    /// </summary>
    private void Strew(string[] models, Action<PrefabScatter> set)
    {
        var scatter = new PrefabScatter
        {
            ScatterTheseList = [.. models.Select(model => _host.World.Assets.Load<Template>($"models/{model}.glb"))],
            colours = _yard!.Colours, randomizeNoiseOnScatter = false, randomizedYAngle = new Vector2(0f, 360f), usePlaneNormal = false, scatterSeed = 3,
        };
        set(scatter);
        // The box is centred on its object at (-100, 90, 100) and covers X -200 to 0 and Z 0 to
        // 200. At 90 it hangs well above the land, whose height range ends at 24 in the meadow and
        // 40 in the canyon.
        var room = new BoxCollider { Size = new Vector3(200f, 1f, 200f) };
        _yard.Scene.Add(new SceneObject(models[0]) { Components = { room, scatter }, Transform = { LocalPosition = new Vector3(-100f, 90f, 100f) } });
    }

    /// <summary>
    /// Noise scale, noise and blend come from the preset, while heights and seed come from the
    /// caller. The spline is written into the river settings passed in, so each call needs settings
    /// of its own.
    /// </summary>
    private void Add(int preset, Vector2 heights, float seed, TerrainRiverSettings river, Vector3[] way)
    {
        river.Spline = new SplineContainer();
        foreach (Vector3 place in way) river.Spline.Spline!.Add(new Knot(place), TangentMode.AutoSmooth);
        _yard!.Scene.Add(new SceneObject("way") { Components = { river.Spline } });

        TerrainMeshPresets.Entry entry = _presets.Presets[preset];
        var land = new MeshGenerator
        {
            generatorType = MeshGenerator.GeneratorType.Terrain, terrainPresetsSO = _presets, terrainWidth = 200f, terrainDepth = 200f, terrainCellSize = 2f,
            terrainNoiseHeightRange = heights, terrainNoiseScaleRange = entry.NoiseScaleRange, terrainNoiseSeed = seed, terrainRivers = [river],
        };
        // Fills the land's own objects instead of assigning those of the preset, which both steps
        // read from one loaded asset.
        land.terrainNoiseParams!.CopyFrom(entry.Noise);
        land.terrainBlend!.CopyFrom(entry.Blend);
        _yard.Scene.Add(new SceneObject("land") { Components = { land } });
    }
}
