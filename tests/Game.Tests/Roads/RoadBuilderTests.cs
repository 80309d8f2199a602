/*
 * Tests roads from their path to the surface that wheels touch: laying, snapping to the ground,
 * queued building, baking into level files and mending of bad settings. Many tests change a
 * RoadBuilder first and add it to the game afterwards, because adding builds it at once unless
 * MeshBuildQueue is collecting. Results are read from RoadPoints, from child meshes or by rays
 * cast downwards. The baking tests write a level as JSON into a temporary folder, run LevelBaker
 * and look at the file's text.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Forge.Levels;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Roads;
using Korvalo.Game.Roads.Strips;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.LevelBuilding;
using Korvalo.Game.Terrain;

namespace Korvalo.Game.Tests.Roads;

public sealed class RoadBuilderTests : IDisposable
{
    private readonly TestGame _game = new();

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(true, false, 2)]
    [InlineData(true, true, 3)]
    [InlineData(false, true, 1)]
    public void LaysARoadAlongItsPathWhereverItStands(bool hasBanks, bool hasOtherLeftBank, int materialCount)
    {
        RoadBuilder road = CreateRoad(100f);
        (road.bankParams.DrawRoadBanks, road.overrideLeftBank, road.bankParams.NoiseBumpHeight) = (hasBanks, hasOtherLeftBank, 0f);
        (road.leftBankParams.Height, road.leftBankParams.NoiseBumpHeight) = (3f, 0f);
        road.meshOptimizationParams.SplitMeshSize = 60f;
        // The road's own object is moved and tilted, yet the heights expected below are those of
        // the path in the world. They come out wrong if the mesh ignores where its object stands.
        _game.Scene.Add(new SceneObject("road") { Components = { road }, Transform = { LocalPosition = new Vector3(7f, 8f, 9f), LocalRotation = Rotations.About(Vector3.UnitX, 30f) } });

        // 100 m in steps of 5 m, and the squares of 60 m begin at the world's origin on either side.
        SceneObject parent = Assert.Single(road.Object.Children);
        Assert.Equal(42, road.data!.RoadPoints.Count);
        // With banks the mesh reaches across x = 0 and z = 60, which gives 2 × 2 parts. Without
        // banks it stays one unnamed part, though SplitMeshSize is the same.
        MeshRenderer[] parts = [.. parent.GetAllInChildren<MeshRenderer>()];
        if (hasBanks) Assert.Equal(["Road_0", "Road_1", "Road_2", "Road_3"], parts.Select(static part => part.Object.Name));
        else Assert.Equal([("", Layers.Roads)], parts.Select(static part => (part.Object.Name, part.Object.Layer)));
        // One material for the surface, one for the banks and one for a different left bank, which
        // counts only while banks are drawn.
        Assert.All(parts, part => Assert.Equal(materialCount, part.Materials.Count));

        // Wheels find the road and its banks.
        Assert.Equal(2f, FindHeight(0f, 50f), 0.001f);
        Assert.Equal(2f, FindHeight(2.9f, 99f), 0.001f);
        // 15 m beyond the edge at x = 3 the usual bank is 15 m below the road, 2 - 15 = -13. The
        // left one with Height 3 is 1.5 m below it, 2 - 1.5 = 0.5. NaN means that the ray hit
        // nothing, and Assert.Equal takes two NaN as equal.
        Assert.Equal(hasBanks ? -13f : float.NaN, FindHeight(18f, 50f), 0.01f);
        Assert.Equal(!hasBanks ? float.NaN : hasOtherLeftBank ? 0.5f : -13f, FindHeight(-18f, 50f), 0.01f);
        Assert.Empty(_game.Errors);
    }

    [Fact]
    public void LiesOnTheGroundWhereverItWasBaked()
    {
        // Lies above the terrain but lacks its tag: a road that snapped to it would come out at 8.
        AddGround(Tags.Untagged, 6f, 0f, 100f);
        AddGround(Tags.Terrain, 1f, 0f, 48f);
        AddGround(Tags.Terrain, 4f, 48f, 100f);
        RoadBuilder road = CreateRoad(100f);
        road.groundSnapParams.Enabled = true;
        _game.Add(road);

        // The mean of the three pairs each way, 2 m above the ground.
        float[] heights = [.. road.data!.RoadPoints.Where(static (_, i) => i % 2 == 0).Select(static point => point.Y)];
        // Pairs stand 5 m apart, so pair 9 at z = 45 is the last on low ground. Pair 6 averages
        // pairs 3 to 9, all at 3. Pair 7 takes in one at 6, (6 × 3 + 6) / 7 = 3 + 3/7, and pair 8
        // takes in two.
        Assert.Equal([3f, 3f, 3f + 3f / 7f, 3f + 6f / 7f, 6f, 6f], new[] { 0, 6, 7, 8, 13, 20 }.Select(pair => MathF.Round(heights[pair], 4)), Near);
        // The centre line runs 2 m below the road points: 3 - 2 = 1.
        Assert.Equal(1f, road.GetRoadCenterlinePoints()![0].Y, 0.001f);

        // It keeps its place until somebody lays it anew.
        road.groundSnapParams.Enabled = false;
        // Switching off and on, which the tuple does from left to right, builds the mesh again
        // from the stored points. The new width and the missing snap show only after Create lays
        // new points: half of 8 to the left, at the height of the path.
        road.roadParams.Width = 8f;
        (road.IsEnabled, road.IsEnabled) = (false, true);
        Assert.Equal(new Vector3(-3f, 3f, 0f), road.data.RoadPoints[0]);
        Assert.Single(road.Object.Children);
        road.Create(createVertices: true);
        Assert.Equal(new Vector3(-4f, 2f, 0f), road.data.RoadPoints[0]);
    }

    [Fact]
    public void LeavesTheWorkToOthersWhileALevelLoads()
    {
        MeshBuildQueue.BeginCollecting();
        RoadBuilder road = _game.Add(CreateRoad(100f));
        RoadBuilder switchedOff = _game.Add(CreateRoad(100f));
        _game.RunFrames(2);
        Assert.Equal((false, 21), (road.IsCreated, road.GetRoadCenterlinePoints()!.Count));

        // Switched off while its work is waiting, so StopCollecting, which does that work, must
        // pass it over.
        switchedOff.IsEnabled = false;
        MeshBuildQueue.StopCollecting();
        Assert.True(road.IsCreated);
        Assert.Single(road.Object.Children);
        Assert.Empty(switchedOff.Object.Children);

        Mesh mesh = road.Object.GetInChildren<MeshRenderer>()!.Mesh!;
        // The generated mesh belongs to the road and must go with its object, or it would be left
        // behind.
        road.Object.Destroy();
        _game.RunFrames();
        Assert.True(mesh.IsDestroyed);
        Assert.Empty(_game.Errors);
    }

    [Fact]
    public void BakingKeepsItsPlaceWithTheLevel()
    {
        using var content = new TemporaryFolder();
        string file = content.Write("levels/7.json", """
            {
              "objects": [
                { "name": "hill", "tag": "terrain", "position": [0, 3, 0], "BoxCollider": { "size": [100, 2, 200] } },
                { "name": "way", "PiecePath": { "pathPieces": [ { "length": 4 } ] } },
                { "name": "road", "RoadBuilder": { "pathSource": "/way:PiecePath", "groundSnapParams": { "enabled": true, "aboveGroundAmount": 0.5 } } }
              ]
            }
            """);
        var assets = new AssetStore(content.Path, ContentTypes.OfProgram);
        Assert.Equal(1, LevelBaker.Bake(assets, "7"));
        // The hill's box is 2 high around y = 3, so its top is at 4 and the road at 4.5. A path of
        // 4 m is shorter than one step, which leaves only its two ends.
        Assert.Contains("\"roadPoints\": [[-3, 4.5, 0], [3, 4.5, 0], [-3, 4.5, 4], [3, 4.5, 4]]", File.ReadAllText(file), StringComparison.Ordinal);
        Assert.Equal(1, LevelBaker.Bake(new AssetStore(content.Path, ContentTypes.OfProgram), "7"));
    }

    [Fact]
    public void BakingAgainMovesNoRoadThatTheLandComesUpTo()
    {
        using var content = new TemporaryFolder();
        Directory.CreateDirectory(content.Find("levels"));
        string file = content.Find("levels/7.json");
        File.WriteAllText(content.Find("earth.json"), "{}");
        File.WriteAllText(file, """
            {
              "objects": [
                { "name": "way", "position": [-50, 10, 20], "PiecePath": { "pathPieces": [ { "length": 60 } ] } },
                {
                  "name": "road",
                  "RoadBuilder": { "pathSource": "/way:PiecePath", "groundSnapParams": { "enabled": true, "aboveGroundAmount": 0.5, "smoothTerrain": true } }
                },
                {
                  "name": "land",
                  "MeshGenerator": {
                    "generatorType": "Terrain", "terrainWidth": 100, "terrainDepth": 100, "terrainNoiseHeight": 4, "terrainNoiseScale": 30,
                    "generateCollider": true, "terrainRoadSnapSources": [ "/road:RoadBuilder" ], "customData": { "material": "earth.json" }
                  }
                }
              ]
            }
            """);
        // Road and land depend on each other: the road snaps to the land, and the land names the
        // road in terrainRoadSnapSources. Three bakes in a row show whether they push each other
        // along. A new AssetStore makes each bake read the file that the last one wrote.
        string[] baked = [.. Enumerable.Range(0, 3).Select(_ =>
        {
            Assert.Equal(1, LevelBaker.Bake(new AssetStore(content.Path, ContentTypes.OfProgram), "7"));
            return File.ReadAllText(file);
        })];
        Assert.Contains("roadPoints", baked[0], StringComparison.Ordinal);
        // The first right-hand point would be this one, x = -50 + 3, had the road kept the height
        // of its path. Its absence shows that the road did snap.
        Assert.DoesNotContain("[-47, 10, 20]", baked[0], StringComparison.Ordinal);
        Assert.Equal([baked[0], baked[0]], baked[1..]);
    }

    /// <summary>A bridge along the route bends with it, in play as well as here.</summary>
    [Fact]
    public void BakingFindsGroundThatFollowsTheRoute()
    {
        using var content = new TemporaryFolder();
        Directory.CreateDirectory(content.Find("levels"));
        string file = content.Find("levels/7.json");
        File.WriteAllText(content.Find("stone.json"), "{}");
        File.WriteAllText(file, """
            {
              "objects": [
                { "name": "bridge", "position": [0, 6, 0], "MeshGenerator": { "sizeX": 9, "boxPivot": "BottomCenter", "followLevelPath": true, "customData": { "material": "stone.json" } } },
                {
                  "name": "level", "LevelMetaData": {}, "LevelPath": {},
                  "children": [ { "name": "way", "rotation": [0, 90, 0], "PiecePath": { "useAsPlayerPath": true, "pathPieces": [ { "length": 40 } ] } } ]
                },
                { "name": "road", "RoadBuilder": { "pathSource": "/level/way:PiecePath", "groundSnapParams": { "enabled": true, "onlyTerrain": false, "aboveGroundAmount": 0.5 } } }
              ]
            }
            """);
        Assert.Equal(1, LevelBaker.Bake(new AssetStore(content.Path, ContentTypes.OfProgram), "7"));
        // The way is turned by 90 degrees, so it runs along x with its right side towards -z, and
        // its last right-hand point is at x = 40, z = -3. The bridge is found there, 6 + 0.5, only
        // if it was bent along the route before the road looked for ground.
        Assert.Contains("[40, 6.5, -3]", File.ReadAllText(file), StringComparison.Ordinal);
    }

    /// <summary>There is a challenge that tilts whole levels, whose roads were laid before.</summary>
    [Fact]
    public void RoadsTiltWithTheirLevel()
    {
        List<Vector3> Lay(float x) => [new(x - 3f, 0f, 0f), new(x + 3f, 0f, 0f), new(x - 3f, 0f, 90f), new(x + 3f, 0f, 90f)];
        var path = new PiecePath { UseAsPlayerPath = true, PathPieces = [new PathPiece { Length = 60f }] };
        var way = new SceneObject("way") { Components = { path }, Transform = { LocalPosition = new Vector3(0f, 0f, 20f) } };
        var road = new RoadBuilder { pathSource = path, data = new RoadBuilderData { RoadPoints = Lay(0f) }, bankParams = { DrawRoadBanks = false } };
        var strip = new Road
        {
            Path = path, BankParams = { DrawRoadBanks = false },
            DONT_TOUCH_RoadCreationData = new StripRoad.DONT_TOUCH_RoadData { RoadPoints = Lay(20f), PiecePathPosition = new Vector3(0f, 0f, 20f) },
        };
        var bridge = new MeshGenerator { followLevelPath = true, boxPivot = MeshGenerator.BoxPivot.BottomCenter, zAxisOffset = 40f, customData = { Material = new Material() } };
        // Holds the meshes back until the level is tilted and its path initialised, so that they
        // are built from points stored while it lay flat.
        MeshBuildQueue.BeginCollecting();
        SceneObject level = _game.Scene.Add(new SceneObject("level")
        {
            Components = { new LevelMetaData(), new LevelPath() },
            Children = { way, new SceneObject("road") { Components = { road } }, new SceneObject("strip") { Components = { strip } }, new SceneObject("bridge") { Components = { bridge } } },
        });
        level.Transform.LocalRotation = Rotations.About(Vector3.UnitX, 10f);
        LevelPath.Instance!.InitializePath();
        MeshBuildQueue.StopCollecting();

        foreach (float x in (float[])[0f, 20f, 40f])
        {
            // The road lies at x = 0, the strip at 20 and the bridge at 40. A place on the flat
            // level is carried through the tilt, and a surface must be found at that height.
            Vector3 place = level.Transform.ToWorldPoint(new Vector3(x, 0f, 70f));
            Assert.Equal(place.Y, FindHeight(place.X, place.Z), 0.01f);
        }

        Assert.Equal(level.Transform.ToWorldPoint(new Vector3(0f, -2f, 90f)), road.GetRoadCenterlinePoints()![1]);
        Assert.Empty(_game.Errors);
    }

    [Fact]
    public void SaysWhyThereIsNoRoad()
    {
        RoadBuilder road = _game.Add(new RoadBuilder(), "lost");
        _game.RunFrames();
        Assert.False(road.IsCreated);
        Assert.Contains("no path", Assert.Single(_game.Errors));
    }

    /// <summary>
    /// Each entry names a kind of damage and does it to a healthy road. In the last one only the
    /// middle of three pairs holds a NaN, so a look at both ends would not find it.
    /// </summary>
    public static TheoryData<string, Action<RoadBuilder>> HarmfulNumbers => new()
    {
        { "crumbs", static road => road.meshOptimizationParams.TriangleSize = 0f },
        { "no squares", static road => road.meshOptimizationParams.SplitMeshSize = 0f },
        { "a million squares", static road => road.meshOptimizationParams.SplitMeshSize = 0.01f },
        { "no width", static road => road.roadParams.Width = float.NaN },
        { "endless banks", static road => (road.bankParams.Width, road.bankParams.Height, road.bankParams.TriCount) = (float.PositiveInfinity, float.NaN, 1_000_000) },
        { "a curve of nothing", static road => road.bankParams.Profile = new Curve(new CurveKey(float.NaN, 1f), new CurveKey(1f, float.NaN)) },
        { "points that lie nowhere", static road => road.data = new RoadBuilderData { RoadPoints = [new(0f), new(1f), new(float.NaN), new(1f), new(0f, 2f, 9f), new(1f, 2f, 9f)] } },
    };

    [Theory]
    [MemberData(nameof(HarmfulNumbers))]
    public void HarmfulNumbersAreMendedAndNamed(string name, Action<RoadBuilder> spoil)
    {
        RoadBuilder road = CreateRoad(1000f);
        spoil(road);
        _game.Add(road);

        // What takes long is what has many corners, on machines of any speed.
        int corners = road.Object.GetAllInChildren<MeshRenderer>().Sum(static part => part.Mesh!.Vertices.Count);
        Assert.True(corners < 150_000, $"A road with {name} has {corners} corners.");
        // One message for the whole road, even where several settings are bad at once, as with the
        // endless banks.
        Assert.Single(_game.Errors);
        Assert.True(road.IsCreated);
        Assert.NotEmpty(road.Object.GetAllInChildren<MeshCollider>());
        Assert.All(road.Object.GetAllInChildren<MeshRenderer>(), static part => Assert.True(float.IsFinite(part.WorldBounds.Size.Length())));
    }

    private static bool Near(float a, float b) => MathF.Abs(a - b) < 0.001f;

    /// <summary>Straight on from 2 m above the origin.</summary>
    private static RoadBuilder CreateRoad(float length)
    {
        var path = new PiecePath { PathPieces = [new PathPiece { Length = length }] };
        _ = new SceneObject("path") { Components = { path }, Transform = { LocalPosition = new Vector3(0f, 2f, 0f) } };
        return new RoadBuilder { pathSource = path };
    }

    /// <summary>
    /// The box is 0.1 thick and its centre 0.05 lower, so height is that of its top.
    /// </summary>
    private void AddGround(string tag, float height, float from, float to)
    {
        var size = new Vector3(50f, 0.1f, to - from);
        _game.Scene.Add(new SceneObject("ground")
        {
            Tag = tag,
            Components = { new BoxCollider { Size = size } },
            Transform = { LocalPosition = new Vector3(0f, height - 0.05f, (from + to) / 2f) },
        });
    }

    /// <summary>
    /// Looks from y = 100 down to -100 and takes the first surface met, so what lies higher hides
    /// what is below. Gives NaN if there is none.
    /// </summary>
    private float FindHeight(float x, float z) =>
        _game.World.Physics.RayCast(new Vector3(x, 100f, z), -Vector3.UnitY, 200f, out RayHit hit) ? hit.Point.Y : float.NaN;
}
