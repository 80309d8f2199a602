/*
 * Runs MeshGenerators of the terrain kind in a game and checks that the land drawn, the land that
 * is solid and the heights given by GetTerrainHeightAtWorld agree. Create applies a test's
 * settings before it adds the land to the game, so the first build has them already; later changes
 * need a call of Generate. Rays from above find the solid ground, and GetShown finds what is
 * drawn. The game gathers complaints in Errors, and tests expect none or exactly one. Land reaches
 * from its object towards negative x and positive z.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Models;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Rendering.Effects;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Roads;
using Korvalo.Game.Scenery.Scatter;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.LevelBuilding;
using Korvalo.Game.Terrain;
using Korvalo.Game.Terrain.Presets;

namespace Korvalo.Game.Tests.Terrain;

public sealed class MeshGeneratorLandTests : IDisposable
{
    private readonly TestGame _game = new();

    public void Dispose() => _game.Dispose();

    /// <summary>What is seen, ridden on and asked for is the same ground, straight and along a path, wherever its object stands.</summary>
    [Theory]
    [InlineData(false, 3f)]
    [InlineData(true, 3f)]
    [InlineData(true, 1f)]
    public void GroundIsWhereItIsToldToBe(bool followsSpline, float cellSize)
    {
        MeshGenerator land = Create(land => (land.followSpline, land.terrainCellSize) = (followsSpline, cellSize));
        land.Generate();
        // Small cells make so many triangles that the solid ground is split into three strips;
        // with cells of 3 metres one is enough.
        Assert.Equal(cellSize < 3f ? 3 : 1, land.Object.GetAllInChildren<Collider>().Count);
        foreach (Vector3 place in (ReadOnlySpan<Vector3>)[new(-40f, 900f, 40f), new(-17f, -50f, 71f)])
        {
            float height = land.GetTerrainHeightAtWorld(place with { Y = 20f });
            Assert.True(_game.World.Physics.RayCast(place with { Y = 90f }, -Vector3.UnitY, 200f, out RayHit hit));
            // The asked height and the solid surface may differ a little between corners, hence
            // the 0.6.
            Assert.Equal(hit.Point.Y, height, 0.6f);
        }

        // Land along a path has no height away from it and says so with float.MinValue. Straight
        // land goes on outwards with the height of its edge, so that 110 and 900 give the same.
        if (followsSpline) Assert.Equal(float.MinValue, land.GetTerrainHeightAtWorld(new Vector3(900f, 0f, 0f)));
        else Assert.Equal(land.GetTerrainHeightAtWorld(new Vector3(10f, 0f, 900f)), land.GetTerrainHeightAtWorld(new Vector3(10f, 0f, 110f)));
        land.IsEnabled = false;
        // Land that is switched off has no height either, even over its own ground.
        Assert.Equal(float.MinValue, land.GetTerrainHeightAtWorld(new Vector3(-10f, 0f, 40f)));
        Assert.Empty(_game.Errors);
    }

    /// <summary>The route runs along x, through the middle of the land.</summary>
    [Fact]
    public void LandIsLevelAndPaintedAlongTheRoute()
    {
        var path = new PiecePath { UseAsPlayerPath = true, PathPieces = [new PathPiece { Length = 100f }] };
        var way = new SceneObject("way") { Components = { path }, Transform = { LocalRotation = Rotations.FromEuler(new Vector3(0f, 90f, 0f)) } };
        _game.Scene.Add(new SceneObject("level") { Components = { new LevelMetaData(), new LevelPath() }, Children = { way } });
        // The path has to be laid before the land is built, since the land reads the route from
        // it.
        LevelPath.Instance!.InitializePath();
        MeshGenerator land = Create(static land =>
        {
            land.terrainPlayerPathSnap!.Enabled = true;
            land.terrainPathPaints!.Add(new TerrainPathPaintSettings { Enabled = true, Channel = TerrainTextureChannel.Ch3 });
        });
        // Create has built the land at the origin. Now it spans x from 0 to 100 and z from -50 to
        // 50, with the route at z = 0 in its middle.
        land.Transform.Position = new Vector3(100f, 3f, -50f);
        // How much the land falls over 8 metres across the route. Taken before Generate, so the
        // heights are still those built at the old place.
        float wild = land.GetTerrainHeightAtWorld(new Vector3(40f, 0f, 4f)) - land.GetTerrainHeightAtWorld(new Vector3(40f, 0f, -4f));
        land.Generate();
        float level = land.GetTerrainHeightAtWorld(new Vector3(40f, 0f, 4f)) - land.GetTerrainHeightAtWorld(new Vector3(40f, 0f, -4f));
        Assert.True(MathF.Abs(level) < MathF.Abs(wild) * 0.5f, $"{level} of {wild} are left.");

        Mesh mesh = GetShown(land)[0].Mesh!;
        // Corners are in the land's own space, where the route lies at z = 50. A reach of 1.6 is
        // just over half a cell of 3 metres, so a row of corners is found.
        int onRoute = mesh.Vertices.FindIndex(static corner => MathF.Abs(corner.Z - 50f) < 1.6f && corner.X is > -60f and < -40f);
        int beside = mesh.Vertices.FindIndex(static corner => MathF.Abs(corner.Z - 50f) > 6f);
        // Ch3 is the third channel and therefore Z of the colour.
        Assert.InRange(mesh.Colours[onRoute].Z, 0.7f, 1f);
        Assert.Equal(0f, mesh.Colours[beside].Z);
        Assert.Empty(_game.Errors);
    }

    /// <summary>Bikes roll from land onto roads without a step. Where two roads meet, the land stays below both, and a road that lies nowhere changes nothing.</summary>
    [Fact]
    public void LandComesUpToRoadsWhereTheyBeginAndEnd()
    {
        // Lays a level road 6 metres wide at height 2, as six pairs of left and right points. A
        // start of NaN makes z NaN in all of them.
        RoadBuilder Lay(float from, float to)
        {
            var road = new RoadBuilder
            {
                data = new RoadBuilderData { RoadPoints = [.. Enumerable.Range(0, 6).SelectMany(i => (Vector3[])[new(-53f, 2f, from + (to - from) * i / 5f), new(-47f, 2f, from + (to - from) * i / 5f)])] },
                groundSnapParams = { SmoothTerrain = true, AboveGroundAmount = 1f },
            };
            _ = new SceneObject("road") { Components = { road } };
            return road;
        }

        // Two roads that meet at z = 50, and one that lies nowhere.
        MeshGenerator land = Create(land => (land.terrainCellSize, land.terrainRoadSnapSources) = (1f, [Lay(10f, 50f), Lay(50f, 90f), Lay(float.NaN, 0f)]));
        // The land is kept 1 below the road at 2, so it is at 1 along the way and where both meet.
        // Only at the free ends, 10 and 90, does it come up to 2.
        foreach ((float z, float height) in (ReadOnlySpan<(float, float)>)[(10f, 2f), (30f, 1f), (50f, 1f), (70f, 1f), (90f, 2f)])
        {
            Assert.Equal(height, land.GetTerrainHeightAtWorld(new Vector3(-50f, 0f, z)), 0.1f);
        }
    }

    /// <summary>Nor does a slope bury one edge of it.</summary>
    [Theory]
    [InlineData(3f)]
    [InlineData(5f)]
    public void RoadsAreNowhereBelowTheGround(float cellSize)
    {
        var road = new RoadBuilder
        {
            data = new RoadBuilderData { RoadPoints = [.. Enumerable.Range(0, 21).SelectMany(static i => (Vector3[])[new(-52.5f, 5f + i * 0.5f, 5f * i), new(-47.5f, 5f + i * 0.5f, 5f * i)])] },
            roadParams = { Width = 5f },
            groundSnapParams = { SmoothTerrain = true, AboveGroundAmount = 0.05f },
        };
        _ = new SceneObject("road") { Components = { road } };
        // Hills of up to 60 stand far above the road, which climbs from 5 to 15, so the land has
        // to be cut down to it. With cells of 5 metres, as wide as the road, corners beside it
        // decide how high the ground is under its edges.
        MeshGenerator land = Create(land =>
        {
            (land.terrainCellSize, land.terrainRoadSnapSources, land.terrainNoiseHeightRange) = (cellSize, [road], new Vector2(0f, 60f));
            land.terrainNoiseParams = new TerrainNoiseParameters { Enabled = true };
        });
        for (float z = 6f; z < 94f; z += 1f)
        {
            // Tries the whole width of the road, not only its middle, since on a slope one edge
            // may be buried while the middle is free.
            for (float x = -52.4f; x < -47f; x += 0.7f)
            {
                Assert.True(_game.World.Physics.RayCast(new Vector3(x, 200f, z), -Vector3.UnitY, 400f, out RayHit hit));
                // The road is at 5 + z / 10, and the ground may not be higher: 10 at z = 50, for
                // example.
                Assert.InRange(hit.Point.Y, 0f, 5f + z * 0.1f);
            }
        }
    }

    /// <summary>Large land is laid strip by strip.</summary>
    [Fact]
    public void LoadingWaitsUntilAllGroundIsThere()
    {
        // Has to come before the land is added, so that its building is gathered and waits for
        // StartMeshBuilding.
        MeshBuildQueue.BeginCollecting();
        MeshGenerator land = Create(static land => land.terrainCellSize = 1f);
        bool isDone = false;
        MeshBuildQueue.StartMeshBuilding(() => isDone = true);
        _game.RunUntil(() => isDone);
        Assert.Equal(3, land.Object.GetAllInChildren<Collider>().Count);
        // One ray for each metre of depth, so that a strip left out or a gap between two would be
        // found.
        for (float z = 0.5f; z < 100f; z += 1f) Assert.True(_game.World.Physics.RayCast(new Vector3(-50f, 90f, z), -Vector3.UnitY, 200f, out _));

        land.Object.DestroyNow();
        _game.RunFrames();
        // The strips must go together with the land they belong to.
        Assert.False(_game.World.Physics.RayCast(new Vector3(-50f, 90f, 50f), -Vector3.UnitY, 200f, out _));
        Assert.Empty(_game.Errors);
    }

    /// <summary>Nothing is drawn twice, and nothing old stays.</summary>
    [Fact]
    public void PiecesTakeThePlaceOfTheWhole()
    {
        MeshGenerator land = Create(static land => (land.terrainWidth, land.terrainLod!.chunkSize) = (150f, 50f));
        Mesh old = GetShown(land)[0].Mesh!;
        // 150 by 100 metres in pieces of 50 are 3 by 2, each with 2 levels of detail.
        Assert.Equal(3 * 2 * 2, GetShown(land).Count);
        Assert.Equal([0.3f, 0.18f], land.Object.GetInChildren<LevelOfDetailGroup>()!.Levels.Select(static level => level.Size));

        // Equal distances break the rule that each is lower than the one before, so the land is
        // built whole, with one complaint.
        land.terrainLod!.distances = [0.3f, 0.3f];
        land.Generate();
        _game.RunFrames();
        // The mesh of an old piece is destroyed and not just hidden; otherwise it would stay in
        // memory after each build.
        Assert.True(old.IsDestroyed);
        Assert.Single(GetShown(land));
        Assert.Contains("Terrain Lod Distances on 'land' must be between 0 and 1 and each lower than the one before it. Got [0.3, 0.3].", Assert.Single(_game.Errors));

        land.generatorType = MeshGenerator.GeneratorType.Box;
        land.Generate();
        // The same object must drop its land when it becomes a box.
        Assert.Equal(4f, Assert.Single(GetShown(land)).Mesh!.Bounds.Size.X);
    }

    /// <summary>Players look to the left of their way. Wrecks fall to the right, too.</summary>
    [Fact]
    public void LandThatNobodySeesIsSolidAllTheSame()
    {
        var way = new PiecePath { PathPieces = [new PathPiece { Length = 100f }] };
        _game.Scene.Add(new SceneObject("way") { Components = { way }, Transform = { LocalPosition = new Vector3(-200f, 0f, 0f) } });
        MeshGenerator land = Create(land =>
        {
            (land.terrainWidth, land.terrainCellSize, land.terrainSeenFrom) = (300f, 2f, way);
            land.terrainColours = _game.World.Assets.Load<ColourScheme>("data/colours/mountain.json");
        });
        // Joins the bounds of everything that is drawn, in world space.
        Bounds seen = GetShown(land).Aggregate(Bounds.Empty, static (all, part) => all.Include(part.WorldBounds));
        Assert.Equal(-300f, seen.Min.X);
        // The way is at x = -200. Land is drawn as far as the left edge at -300, but ends between
        // 10 and 50 metres to the right of the way.
        Assert.InRange(seen.Max.X, -190f, -150f);
        // Far to the right, where nothing is drawn, the ground still has to stop a ray.
        Assert.True(_game.World.Physics.RayCast(new Vector3(-20f, 90f, 50f), -Vector3.UnitY, 200f, out _));
    }

    /// <summary>Nobody rides on far hills, but woods grow there.</summary>
    [Fact]
    public void ThingsStandOnLandThatIsOnlySeen()
    {
        MeshGenerator land = Create(static land => land.generateCollider = false);
        // With no collider a ray would miss, so the finder must get the ground from the land
        // itself.
        Assert.True(new GroundFinder(_game.World).TryFind(new Vector3(-40f, 90f, 40f), -Vector3.UnitY, 200f, LayerMask.Default, new SceneObject("tree"), out GroundHit hit));
        Assert.Equal(land.GetTerrainHeightAtWorld(hit.Point), hit.Point.Y, 0.6f);
    }

    /// <summary>What is thrown off a road comes to rest beside it. Nothing gets farther, but woods grow there.</summary>
    [Fact]
    public void LandThatNoWheelFeelsIsSolidOnlyBesideItsRoads()
    {
        var road = new RoadBuilder
        {
            data = new RoadBuilderData { RoadPoints = [new(-13f, 2f, 0f), new(-7f, 2f, 0f), new(-13f, 2f, 100f), new(-7f, 2f, 100f)] },
            groundSnapParams = { SmoothTerrain = true, SmoothTerrainWidth = 20f },
        };
        _ = new SceneObject("road") { Components = { road } };
        MeshGenerator land = Create(land => land.terrainRoadSnapSources = [road]);
        // The first build took place on another layer, so the land has to be built again for the
        // new one to count.
        land.Object.Layer = Layers.Harmless;
        land.Generate();
        // The road covers x from -13 to -7. The first two places are 5 and 13 metres from its
        // edges, within the 20 that are smoothed; the last is 47 away.
        foreach ((float x, bool isSolid) in (ReadOnlySpan<(float, bool)>)[(-2f, true), (-26f, true), (-60f, false)])
        {
            var above = new Vector3(x, 90f, 50f);
            Assert.Equal(isSolid, _game.World.Physics.RayCast(above, -Vector3.UnitY, 200f, out _));
            // Ground is found at all three places, solid or not.
            Assert.True(new GroundFinder(_game.World).TryFind(above, -Vector3.UnitY, 200f, LayerMask.All, new SceneObject("tree"), out GroundHit hit));
            Assert.Equal(land.GetTerrainHeightAtWorld(hit.Point), hit.Point.Y, 0.6f);
        }
    }

    /// <summary>Whoever adds one in play says only afterwards that it is land.</summary>
    [Fact]
    public void LandNeedsNoMaterial()
    {
        // Added with its default kind and no material, and made land only afterwards.
        MeshGenerator land = _game.Add(new MeshGenerator(), "land");
        land.generatorType = MeshGenerator.GeneratorType.Terrain;
        land.Generate();
        _game.RunFrames();
        Assert.Equal(0f, land.GetTerrainHeightAtWorld(Vector3.Zero));
        Assert.Empty(_game.Errors);
    }

    [Fact]
    public void PicturesComeFromTheLibrary()
    {
        TerrainMeshPresets presets = _game.World.Assets.Load<TerrainMeshPresets>("data/presets/terrain.json");
        MeshGenerator land = Create(land =>
        {
            land.terrainPresetsSO = presets;
            land.terrainBlend!.CopyFrom(presets.Presets[0].Blend);
        });
        Material material = GetShown(land)[0].Material!;
        // The land gets a material of its own. Textures set on the shared one would turn up on
        // every other land that uses it, which the last check rules out.
        Assert.NotSame(presets.BaseMaterial, material);
        Assert.Same(presets.TextureLibrary!.GetEntry(2)!.Texture, material.GetTexture("_Tex1"));
        Assert.Equal(new Vector4(1f, 1f, 0f, 0f), material.GetVector("_Tex3_Tiling"));
        Assert.Null(presets.BaseMaterial!.GetTexture("_Tex1"));
    }

    /// <summary>Sculpted land survives files, and a try with another cell size.</summary>
    [Fact]
    public void SculptedLandIsKept()
    {
        // 6 metres in cells of 3 give 3 by 3 corners. The hills are off, so a height is just what
        // was sculpted, and the fifth offset is the middle corner at (-3, 3).
        MeshGenerator land = Create(static land => (land.terrainWidth, land.terrainDepth, land.terrainNoiseParams!.Enabled) = (6f, 6f, false));
        land.terrainOffsets = [0f, 0f, 0f, 0f, 1.234f, 0f, 0f, 0f, 0f];
        land.Generate();
        Assert.Equal(1.234f, land.GetTerrainHeightAtWorld(new Vector3(-3f, 0f, 3f)), 0.0001f);

        land.terrainCellSize = 2f;
        land.Generate();
        land.Generate();
        // Cells of 2 metres need 4 by 4 corners. The nine offsets don't fit and are left out, not
        // stretched, and two builds complain only once.
        Assert.Equal(0f, land.GetTerrainHeightAtWorld(new Vector3(-3f, 0f, 3f)));
        Assert.Contains("terrainOffsets has 9 corners and the land 16", Assert.Single(_game.Errors));
        // The offsets were kept meanwhile, so they fit again and go into the file.
        land.terrainCellSize = 3f;

        using var folder = new TemporaryFolder();
        var assets = new AssetStore(folder.Path, ContentTypes.OfProgram);
        land.customData = new MeshGeneratorPresets.PresetData();
        new ContentWriter(assets).WriteTemplate("land.json", land.Object);
        SceneObject copy = assets.Load<Template>("land.json").Create();
        _game.Scene.Add(copy);
        // Files hold whole centimetres, so 1.234 comes back as 1.23.
        Assert.Equal(1.23f, copy.Get<MeshGenerator>()!.GetTerrainHeightAtWorld(new Vector3(-3f, 0f, 3f)), 0.0001f);
        // The closing quote makes this look for the exact name, so a longer one that begins alike
        // may be there.
        Assert.DoesNotContain("terrainOffsets\"", File.ReadAllText(Path.Combine(folder.Path, "land.json")));
    }

    /// <summary>
    /// Each row has a word the complaint must contain and a setting that breaks the land. Some
    /// would divide by zero, others would loop almost without end if they were taken as they are.
    /// </summary>
    public static TheoryData<string, Action<MeshGenerator>> Nonsense => new()
    {
        { "terrainCellSize", static land => land.terrainCellSize = 0f },
        { "terrainWidth", static land => land.terrainWidth = float.NaN },
        { "terrainDepth", static land => land.terrainDepth = float.PositiveInfinity },
        { "Erosion", static land => land.terrainNoiseParams!.Erosion = 1e9f },
        { "PlateCount", static land => (land.terrainNoiseParams!.AlgorithmType, land.terrainNoiseParams.PlateCount) = (TerrainAlgorithmType.TectonicPlates, int.MaxValue) },
        { "Iterations", static land => (land.terrainNoiseParams!.AlgorithmType, land.terrainNoiseParams.Iterations) = (TerrainAlgorithmType.HydraulicErosion, int.MinValue) },
        { "chunkSize", static land => (land.terrainWidth, land.terrainDepth, land.terrainLod!.chunkSize) = (300f, 300f, 0f) },
    };

    [Theory]
    [MemberData(nameof(Nonsense))]
    public void NonsenseIsToldOnceAndNeverHangsALevel(string told, Action<MeshGenerator> set)
    {
        MeshGenerator land = Create(set);
        _game.RunFrames();
        // A bad value must not keep the land from being finished, or loading would wait for it.
        Assert.True(land.IsBuilt);
        Assert.Contains(told, Assert.Single(_game.Errors));
        // Land that shows nothing passes as well; what is shown must have finite bounds.
        Assert.All(GetShown(land), static renderer => Assert.True(float.IsFinite(renderer.Mesh!.Bounds.Size.Length())));
    }

    /// <summary>
    /// Counts only renderers that are running and have a mesh, so pieces that were switched off or
    /// emptied don't count as shown.
    /// </summary>
    private static List<MeshRenderer> GetShown(MeshGenerator land) =>
        [.. land.Object.GetAllInChildren<MeshRenderer>().Where(static renderer => renderer is { IsRunning: true, Mesh: not null })];

    /// <summary>
    /// Hills are on before the test's own settings are applied, so that these can switch them off
    /// again. The name "land" shows up in complaints.
    /// </summary>
    private MeshGenerator Create(Action<MeshGenerator> set)
    {
        var land = new MeshGenerator { generatorType = MeshGenerator.GeneratorType.Terrain, customData = { Material = new Material() } };
        (land.terrainNoiseParams!.Enabled, land.terrainNoiseScaleT) = (true, 0.2f);
        set(land);
        return _game.Add(land, "land");
    }
}
