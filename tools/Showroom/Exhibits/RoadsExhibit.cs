/*
 * Lays roads through terrain in several ways and shows them one step at a time, each in a new
 * yard. Lay makes a RoadBuilder along a spline for the bends and the rides, while ShowWalls sets
 * up a Road from path pieces and a SplineRoad directly. AddLand puts the mountains beside them.
 * The yard field must be replaced before Lay or AddLand runs, since both add to its scene.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Themes;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Roads;
using Korvalo.Game.Roads.Strips;
using Korvalo.Game.Shell;
using Korvalo.Game.Terrain;
using Korvalo.Game.Terrain.Presets;
using Korvalo.Showroom.Lands;

namespace Korvalo.Showroom.Exhibits;

/// <summary>Roads as levels lay them along a path: through bends, and with a bike on them.</summary>
public sealed class RoadsExhibit : Exhibit
{
    /// <summary>In metres: how high land rises behind the road.</summary>
    private const float Mountains = 60f;

    private Host _host = null!;
    private Yard? _yard;

    public override string Description => "Roads that levels lay along a path, of each kind, with a bike on them.";

    public override void Open(Host host)
    {
        _host = host;
        var game = new GameData { RoadMaterialSO = host.World.Assets.Load<RoadMaterialSO>("data/presets/roads.json") };
        // Put in a scene apart from the yards, so that it outlasts their replacement. It has to be
        // there before a step runs: ShowWalls reads GameData.Instance.
        host.World.Scenes.Create("game").Add(new SceneObject("game") { Components = { game } });
        Step("bends", ShowBends);
        // The last number is the index of the terrain preset in terrain.json, so look, road style
        // and land must be chosen to match.
        Step("dirt", () => ShowRide(LandLooks.Mountain, RoadStyle.Dirt, 0));
        Step("gravel", () => ShowRide(LandLooks.Mountain, RoadStyle.Gravel, 0));
        Step("sand", () => ShowRide(LandLooks.Canyon, RoadStyle.Sand, 1));
        Step("snow", () => ShowRide(LandLooks.Snow, RoadStyle.Snow, 2));
        Step("asphalt", () => ShowRide(LandLooks.City, RoadStyle.roadDefault, 3));
        Step("walls", ShowWalls);
        Steps[0].Act();
    }

    private void ShowBends()
    {
        _yard = Yard.Replace(_yard, _host.World, LandLooks.Mountain, new Vector3(62f, 42f, -48f), new Vector3(-4f, 0f, 32f), 46f);
        // The road climbs from 0 to 9 at the fourth point and comes down to 0 again, so it bends
        // and slopes at once.
        Vector3[] way = [new(4f, 0f, -90f), new(0f, 0f, -20f), new(12f, 3f, 30f), new(-8f, 9f, 70f), new(-50f, 6f, 60f), new(-70f, 2f, 10f), new(-130f, 0f, -10f)];
        Lay(way, RoadStyle.Dirt, static road => (road.bankParams.Width, road.bankParams.Height) = (22f, 16f));
        AddLand(0, new Vector3(180f, -16f, -120f));
    }

    /// <summary>One along arcs, with trees beside it, and one along a spline.</summary>
    private void ShowWalls()
    {
        _yard = Yard.Replace(_yard, _host.World, LandLooks.Mountain, new Vector3(62f, 34f, -48f), new Vector3(-4f, -2f, 32f), 46f);
        // The land is generated at once, so that it stands before the road and its trees are made
        // below. The other steps leave out this call.
        AddLand(0, new Vector3(180f, -16f, -120f)).Generate();
        (Material? dirt, Material? cliff) = GameData.Instance!.GetRoadMaterials(RoadStyle.Dirt);
        // Two straights with two arcs between them. The arcs are 40 * 110 * pi / 180 = 77 and 42
        // metres long, which makes about 309 in all, and the heading ends 50 degrees off the start
        // because the second turns back.
        var way = new PiecePath
        {
            PathPieces =
            [
                new PathPiece { Length = 90f },
                new PathPiece { Type = PathPiece.PieceType.Circle, Radius = 40f, Angle = -110f },
                new PathPiece { Type = PathPiece.PieceType.Circle, Radius = 40f, Angle = 60f },
                new PathPiece { Length = 100f },
            ],
        };
        var road = new Road { Path = way };
        (road.RoadParams.Material, road.RoadParams.RaycastToGround, road.BankParams.Material) = (dirt, false, cliff);
        (road.BankParams.Height, road.BankParams.TriCount, road.BankParams.MaxRandomTriangleDeltaSize, road.BankParams.UvScale) = (45f, 5, 1f, 0.3f);
        (road.MeshOptimizationParams.TriangleSize, road.DONT_TOUCH_RoadCreationData.RoadBankSeed) = (3f, 5);
        road.Decorations.Add(new Road.RoadDecoration { ObjectToSpawn = _host.World.Assets.Load<Template>("models/pine.glb"), SpawnInterval = 9f, KeepStraight = true, PositionOffset = new Vector3(30f, 0f, 0f) });
        _yard.Scene.Add(new SceneObject("arcs") { Components = { way, road }, Transform = { LocalPosition = new Vector3(8f, 0f, -70f) } });
        // The road has to be created before its decorations are spawned, and both only after way
        // and road sit on one object in the scene.
        road.Create(createVertices: true);
        road.SpawnDecorations();

        var line = new SplineContainer();
        // This way climbs from -6 to 18 and keeps to negative X, clear of the start of the arcs at
        // X 8.
        foreach (Vector3 point in (ReadOnlySpan<Vector3>)[new(-30f, -6f, -90f), new(-34f, -1f, -30f), new(-52f, 5f, 14f), new(-104f, 16f, 24f), new(-170f, 18f, -10f)])
            line.Spline!.Add(new Knot(point), TangentMode.AutoSmooth);
        var path = new SplineHelper();
        var street = new SplineRoad { SplineHelper = path, RoadStyle = RoadStyle.roadDefault };
        (street.BankParams.Height, street.BankParams.UvScale) = (12f, 0.3f);
        _yard.Scene.Add(new SceneObject("spline") { Components = { line, path, street } });
    }

    private void ShowRide(LandLook look, RoadStyle style, int land)
    {
        _yard = Yard.Replace(_yard, _host.World, look, new Vector3(13f, 3.4f, 0f), new Vector3(0f, 1f, 0f), 36f);
        // The first five points are level, then odd ones rise to 1.8 and even ones fall to 0,
        // which makes waves. Z runs from -40 to 226: the bike starts at 0 on the level part, which
        // lasts until 16, and its track ends at 180, before the road does.
        Vector3[] way = [.. Enumerable.Range(0, 20).Select(static i => new Vector3(0f, i < 5 ? 0f : i % 2 * 1.8f, i * 14f - 40f))];
        Lay(way, style, static road =>
        {
            (road.roadParams.Width, road.meshOptimizationParams.TriangleSize) = (5f, 1f);
            (road.bankParams.Height, road.bankParams.Width, road.bankParams.TriCount) = (14f, 12f, 6);
            // The bank stays near full height for the first 0.3 of its width, then drops from 0.85
            // to 0 over the rest.
            road.bankParams.Profile = new Curve(new CurveKey(0f, 1f), new CurveKey(0.3f, 0.85f), new CurveKey(1f, 0f));
            (road.bankParams.NoiseBumpHeight, road.bankParams.NoiseBumpSize) = (0.8f, 5f);
        });
        AddLand(land, new Vector3(-14f, -16f, -120f));
        // Added last, when the road and the land that the bike is to ride over are in the yard.
        _yard.AddBike(new Vector3(0f, 0.9f, 0f), new YardRider { TrackEnd = 180f }, followsHeight: true);
    }

    /// <summary>
    /// Gives back the land so that a caller can generate it without waiting. The noise comes from
    /// the preset, the size and the seed are the same for every road, and only the place differs.
    /// </summary>
    private MeshGenerator AddLand(int preset, Vector3 place)
    {
        TerrainMeshPresets presets = _host.World.Assets.Load<TerrainMeshPresets>("data/presets/terrain.json");
        TerrainMeshPresets.Entry entry = presets.Presets[preset];
        var land = new MeshGenerator
        {
            generatorType = MeshGenerator.GeneratorType.Terrain,
            terrainPresetsSO = presets,
            terrainWidth = 400f,
            terrainDepth = 400f,
            terrainNoiseHeightRange = entry.NoiseHeightRange,
            terrainNoiseHeightT = MathF.Min(1f, Mountains / entry.NoiseHeightRange.Y),
            terrainNoiseScaleRange = entry.NoiseScaleRange,
            terrainNoiseScaleT = 0.3f,
            terrainNoiseSeed = 2f,
            generateCollider = true,

            // Mountains rise behind the road, not over it.
            terrainEdgeFlatten = new TerrainEdgeFlattenSettings { Enabled = true, Distance = 150f },
        };
        land.terrainNoiseParams!.CopyFrom(entry.Noise);
        land.terrainBlend!.CopyFrom(entry.Blend);
        _yard!.Scene.Add(new SceneObject("land") { Layer = Layers.Terrain, Components = { land }, Transform = { LocalPosition = place } });
        return land;
    }

    /// <summary>
    /// The helper is not handed the line; the two are linked only by sitting on one object, so they
    /// must stay together. The caller's action runs before the object joins the scene, so the
    /// builder starts with its final values.
    /// </summary>
    private void Lay(Vector3[] way, RoadStyle style, Action<RoadBuilder> set)
    {
        var line = new SplineContainer();
        foreach (Vector3 point in way) line.Spline!.Add(new Knot(point), TangentMode.AutoSmooth);
        var path = new SplineHelper();
        var road = new RoadBuilder { pathSource = path, roadStyle = style };
        set(road);
        _yard!.Scene.Add(new SceneObject("road") { Components = { line, path, road } });
    }
}
