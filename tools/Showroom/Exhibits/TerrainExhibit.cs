/*
 * Grows land with a MeshGenerator from terrain presets and shows it from a fixed eye, one step at
 * a time. Open loads the presets, makes steps from them and from the land looks, adds those for
 * road, path and baked land, and runs the first. The Show methods here first call Begin, which
 * swaps the yard, and then build their land; those that use a preset do it through Add, which
 * fills in the preset's values and lets the caller change them before the land enters the scene.
 */
using System.Numerics;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Themes;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Roads;
using Korvalo.Game.Terrain;
using Korvalo.Game.Terrain.Presets;
using Korvalo.Showroom.Lands;

namespace Korvalo.Showroom.Exhibits;

/// <summary>Land as levels grow it: one step for each preset, and two for land that is fitted to what lies on it.</summary>
public sealed partial class TerrainExhibit : Exhibit
{
    private const float Size = 450f;

    /// <summary>In the order of the presets.</summary>
    private static readonly LandLook[] Looks = [LandLooks.Mountain, LandLooks.Canyon, LandLooks.Snow, LandLooks.City, LandLooks.Canyon];

    private Host _host = null!;
    private TerrainMeshPresets _presets = null!;
    private Yard? _yard;

    public override string Description => "Land that levels grow from a few numbers, as each preset shapes and paints it, with a road, and along a path.";

    public override void Open(Host host)
    {
        _host = host;
        _presets = host.World.Assets.Load<TerrainMeshPresets>("data/presets/terrain.json");
        for (int i = 0; i < _presets.Presets.Count; i++)
        {
            // A copy for the lambda. The loop has one i for all its rounds, so steps that captured
            // it would ask for the preset past the last.
            int preset = i;
            Step(_presets.Presets[i].Name, () => ShowPreset(preset));
        }

        foreach (LandLook look in LandLooks.All) Step($"{look.Name} colours", () => ShowColours(look));
        Step("road", ShowRoad);
        Step("path", ShowPath);
        Step("baked", ShowBaked);
        Steps[0].Act();
    }

    private void ShowPreset(int preset)
    {
        Begin(new Vector3(-Size / 2f, 75f, -60f), new Vector3(-Size / 2f, 0f, 130f), Looks[preset % Looks.Length]);
        Add(preset, static _ => { });
    }

    /// <summary>Any preset can stand in any land.</summary>
    private void ShowColours(LandLook look)
    {
        Begin(new Vector3(-Size / 2f, 45f, -60f), new Vector3(-Size / 2f, 0f, 130f), look);
        // Looks take presets in turn and start over when these run out. The change runs inside
        // Add, after Begin, so the colours come from the new yard.
        Add(Array.IndexOf(LandLooks.All, look) % _presets.Presets.Count, land => (land.terrainColours, land.terrainCellSize) = (_yard!.Colours, 6f));
    }

    /// <summary>
    /// Shows a road that follows the land and land that is smoothed to the road. The line is
    /// shared: the road takes its path from it, and the land paints its second channel along it.
    /// </summary>
    private void ShowRoad()
    {
        Begin(new Vector3(-80f, 60f, -30f), new Vector3(-100f, 5f, 70f));
        var road = new RoadBuilder { bankParams = { DrawRoadBanks = false } };
        (road.groundSnapParams.AboveGroundAmount, road.groundSnapParams.SmoothTerrain, road.roadStyle) = (0.2f, true, RoadStyle.Gravel);

        // Land is level as far as the road reaches.
        road.groundSnapParams.SmoothTerrainFalloff = new Curve(new CurveKey(0f, 1f), new CurveKey(0.35f, 1f), new CurveKey(1f, 0f));
        var way = new Spline();
        foreach (Vector3 point in (ReadOnlySpan<Vector3>)[new(-140f, 12f, -10f), new(-80f, 8f, 50f), new(-120f, 14f, 110f), new(-60f, 10f, 200f)]) way.Add(new Knot(point), TangentMode.AutoSmooth);
        var line = new SplineContainer { Splines = [way] };
        road.pathSource = new SplineHelper { splineContainer = line };
        var materials = new GameData { RoadMaterialSO = _host.World.Assets.Load<RoadMaterialSO>("data/presets/roads.json") };
        _yard!.Scene.Add(new SceneObject("materials") { Components = { materials } });
        _yard.Scene.Add(new SceneObject("path") { Components = { line, road.pathSource } });
        _yard.Scene.Add(new SceneObject("road") { Components = { road } });
        // These values replace the defaults that Add has just set: 200 metres at cells of 2 make
        // 100 cells a side, finer ground for a smaller piece of land. The snap source is the road
        // built above, so the land comes last.
        Add(0, land =>
        {
            (land.terrainWidth, land.terrainDepth, land.terrainCellSize) = (200f, 200f, 2f);
            land.terrainRoadSnapSources!.Add(road);
            land.terrainEdgeFlatten!.Enabled = true;
            land.terrainPathPaints!.Add(new TerrainPathPaintSettings { Enabled = true, Source = TerrainPathPaintSource.Spline, SplineRef = line, Channel = TerrainTextureChannel.Ch2 });
        });
    }

    private void ShowPath()
    {
        Begin(new Vector3(-60f, 90f, -70f), new Vector3(-40f, 0f, 120f));
        var way = new Spline();
        foreach (Vector3 point in (ReadOnlySpan<Vector3>)[new(0f, 0f, 0f), new(40f, 6f, 100f), new(-20f, 0f, 200f), new(40f, 12f, 320f)]) way.Add(new Knot(point), TangentMode.AutoSmooth);
        // The spline goes along to Add because the land needs it on its own object. The land then
        // follows it as a strip 80 metres wide.
        Add(0, static land => (land.followSpline, land.terrainWidth) = (true, 80f), new SplineContainer { Splines = [way] });
    }

    /// <summary>
    /// Clears the old yard before it makes the next, so two lands never stand in the world
    /// together. Fog is set after the yard is made, so that these distances are the ones that hold.
    /// Without a look it is Mountain.
    /// </summary>
    private void Begin(Vector3 eye, Vector3 target, LandLook? look = null)
    {
        _yard?.Clear();
        _yard = new Yard(_host.World, look ?? LandLooks.Mountain);
        (_host.World.Picture.Atmosphere.FogStart, _host.World.Picture.Atmosphere.FogEnd) = (150f, 2500f);
        var camera = new Camera { FieldOfView = 45f, FarDistance = 2000f };
        _yard.Scene.Add(new SceneObject("eye") { Components = { camera }, Transform = { LocalPosition = eye } }).Transform.LookAt(target, Vector3.UnitY);
    }

    /// <summary>
    /// Order matters: the preset's values go in first, then set may override them, and then the
    /// object enters the scene. The noise seed is the same for each preset, so differences between
    /// lands come from their numbers and not from chance.
    /// </summary>
    private void Add(int preset, Action<MeshGenerator> set, SplineContainer? path = null)
    {
        TerrainMeshPresets.Entry entry = _presets.Presets[preset];
        var land = new MeshGenerator
        {
            generatorType = MeshGenerator.GeneratorType.Terrain,
            terrainPresetsSO = _presets,
            terrainWidth = Size,
            terrainDepth = Size,
            terrainNoiseHeightRange = entry.NoiseHeightRange,
            terrainNoiseScaleRange = entry.NoiseScaleRange,
            terrainNoiseSeed = 2f,
        };
        land.terrainNoiseParams!.CopyFrom(entry.Noise);
        land.terrainBlend!.CopyFrom(entry.Blend);
        set(land);
        var holder = new SceneObject("land");
        // Goes in before the land, so the path is already there when the generator joins the
        // object.
        if (path is not null) holder.Components.Add(path);
        holder.Components.Add(land);
        _yard!.Scene.Add(holder);
    }
}
