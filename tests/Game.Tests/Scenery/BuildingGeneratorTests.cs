/*
 * Checks the houses of the towns, first as bare meshes and then as objects in a scene. The tests
 * of BuildingWalls and Parapet call them directly and compare corners, picture coordinates and
 * volumes. The others load templates, let the houses build themselves in the test game and look at
 * bounds, collision and reported errors; BuildingGeneratorCombiner stacks such houses and
 * PrefabScatter strews them. A module of the flats is 4 m wide and a floor 4 m high, and the
 * expected sizes follow from that.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Scenery.Scatter;
using Korvalo.Game.Scenery.Towns;
using Korvalo.Game.Shell.LevelBuilding;
using Korvalo.Game.Terrain.Presets;
using static Korvalo.Game.Scenery.Towns.BuildingGenerator;

namespace Korvalo.Game.Tests.Scenery;

public sealed class BuildingGeneratorTests : IDisposable
{
    private readonly TestGame _game = new();

    public void Dispose() => _game.Dispose();

    /// <summary>A wall of 7 modules and 3 floors. Three modules and two floors are in the picture, so that the last face shows a third of it.</summary>
    [Fact]
    public void WallsShowTheirPartOfThePicture()
    {
        var look = new BuildingCreatorDataSO.BuildingData { WindowsPerRow = 3, WindowsPerColumn = 2 };
        Wall[] wall = [Wall.Around(new Vector3(28f, 12f, 8f), 0f)[0]];
        Mesh stretched = BuildingWalls.Stretch(wall, 4f, look, new BuildingData { Floors = 3, FacadeTexture = 2 });
        // Seven modules need faces of three, three and one, with 4 corners each. Picture 2 starts
        // at 2 / 8 of the width, and one module of three shows a third of 1 / 8, which is 1 / 24.
        // Upwards the face runs on to 3 / 2 = 1.5 pictures.
        Assert.Equal((12, new Vector2(1f / 4f, 0f), new Vector2(1f / 4f + 1f / 24f, 1.5f)), Describe(stretched));
        Mesh tiled = BuildingWalls.Tile(wall, look, 2);
        // Here the wall is also cut where the picture ends upwards. That makes 3 × 2 faces, and
        // the last one shows one floor of two.
        Assert.Equal((24, new Vector2(1f / 4f, 0f), new Vector2(1f / 4f + 1f / 24f, 0.5f)), Describe(tiled));

        // No picture is so small that a wall never ends.
        (look.WindowsPerRow, look.WindowsPerColumn) = (0, 0);
        // A count of 0 is taken as 1, which gives each of the 7 × 3 modules a face of its own.
        Assert.Equal(7 * 3 * 4, BuildingWalls.Tile(wall, look, 2).Vertices.Count);

        // The last face of the wall, upmost if there are several.
        static (int Corners, Vector2 From, Vector2 To) Describe(Mesh mesh)
        {
            // The fourth and the second corner from the end lie across from each other, so they
            // span the face's whole part of the picture.
            Vector4 from = mesh.TextureCoordinates[0][^4], to = mesh.TextureCoordinates[0][^2];
            return (mesh.Vertices.Count, new Vector2(from.X, from.Y), new Vector2(to.X, to.Y));
        }
    }

    /// <summary>Each place has one of eight shops, whole and upright, whichever way it is cut.</summary>
    [Fact]
    public void GroundFloorsHaveAShopInEachPlace()
    {
        var look = new BuildingCreatorDataSO.BuildingData();
        Mesh shops = Slice(1);
        // The walls are 24 m around and 12 m high, which makes 6 × 3 places of 4 m with 6 corners
        // each.
        Assert.Equal(108, shops.Vertices.Count);
        for (int i = 0; i < 108; i += 6)
        {
            Vector4[] places = [.. shops.TextureCoordinates[0][i..(i + 6)]];
            // Times 8, the edges of a shop become whole numbers: one from 3 / 8 to 4 / 8 gives 3
            // and 4. A shop that is cut off, or a place that shows parts of two, would fail.
            float shop = places.Min(static place => place.X) * 8f;
            Assert.Equal((MathF.Round(shop), MathF.Round(shop) + 1f), (shop, places.Max(static place => place.X) * 8f));
            // Corners at the top or bottom of a floor have to meet the picture's edge, and corners
            // in between must not.
            Assert.All(Enumerable.Range(i, 6), corner => Assert.Equal(shops.Vertices[corner].Y % 4f == 0f, places[corner - i].Y is 0f or 1f));
        }

        Assert.True(shops.TextureCoordinates[0].Select(static place => place.Z).Distinct().Count() > 4);
        Assert.Equal(shops.TextureCoordinates[0], Slice(1).TextureCoordinates[0]);
        Assert.NotEqual(shops.TextureCoordinates[0], Slice(2).TextureCoordinates[0]);

        Mesh Slice(int seed) => BuildingWalls.Slice(Wall.Around(new Vector3(8f, 12f, 4f), 0f), look, new RandomSource(seed));
    }

    /// <summary>
    /// The ledge is centred on the edge of the roof, so its volume is 52 m around × thickness ×
    /// height: 52 × 0.5 × 1 = 26. Zeros are raised to 0.01 each, and a thickness of 50 m is cut to
    /// 4.999, just under half the depth of 10.
    /// </summary>
    [Theory]
    [InlineData(0.5f, 1f, 26f)]
    [InlineData(0f, 0f, 0.0052f)]
    [InlineData(50f, 2f, 519.896f)]
    public void LedgesAreClosedAllAround(float thickness, float height, float volume)
    {
        var ledge = new Mesh();
        Parapet.Build(ledge, new Vector2(16f, 10f), 8f, thickness, height, 4f);
        (float found, int openEdges) = Solid.Measure(ledge);
        Assert.Equal((64, 0), (ledge.Vertices.Count, openEdges));
        Assert.Equal(volume, found, 0.01f);
        // The middle of the ledge is level with the roof, so half of its height stands out above
        // it.
        Assert.Equal(8f, ledge.Bounds.Centre.Y, 0.001f);
    }

    /// <summary>What is seen, and what a bike meets from above: the roof, and its ledge.</summary>
    [Theory]
    [InlineData("house_day", 0, 12f)]
    [InlineData("house_night", 2, 20f)]
    [InlineData("building_site", 1, 16f)]
    public void RoofsCanBeRiddenOn(string template, int floorsBelow, float roof)
    {
        // The roof lies at (floors below + 3) × 4, for example (2 + 3) × 4 = 20. Four by three
        // modules cover 16 m by 12 m, so x = 17 is beside the house.
        BuildingGenerator house = Build(template, house => (house.Width, house.Depth, house.buildingData.Floors, house.FloorOffset) = (4, 3, 3, floorsBelow));
        Assert.Empty(_game.Errors);
        Assert.Equal(roof, HeightAt(8f, 6f), 0.001f);
        Assert.Equal(house.GenerateParapet ? roof + 0.5f : roof, HeightAt(8f, 0.1f), 0.001f);
        Assert.Equal(-1f, HeightAt(17f, 6f));

        Bounds walls = Get(house, "Building").WorldBounds;
        Assert.Equal((new Vector3(0f, floorsBelow * 4f, 0f), new Vector3(16f, roof, 12f)), (walls.Min, walls.Max));
        Bounds top = house.Object.FindBelow("Building/Roof")!.GetAllInChildren<MeshRenderer>().Single(static part => part.Mesh is not null).WorldBounds;
        Assert.Equal((new Vector3(0f, roof, 0f), new Vector3(16f, roof, 12f)), (top.Min, top.Max));

        // It is built in place of the old one, and gone where nothing is wanted.
        Mesh old = Get(house, "Building").Mesh!;
        house.buildingData.GeneratorType = GeneratorType.Empty;
        house.Create();
        Assert.True(old.IsDestroyed);
        Assert.Equal(-1f, HeightAt(8f, 6f));
        house.buildingData.GeneratorType = GeneratorType.CityDay;
        house.Create();
        Assert.Equal(roof, HeightAt(8f, 6f), 0.001f);
        Mesh last = Get(house, "Building").Mesh!;
        // Disabling frees the mesh and the collision, and enabling builds both again from the same
        // numbers.
        house.IsEnabled = false;
        Assert.Equal((true, -1f), (last.IsDestroyed, HeightAt(8f, 6f)));
        house.IsEnabled = true;
        Assert.Equal(roof, HeightAt(8f, 6f), 0.001f);
    }

    [Fact]
    public void OddNumbersGetTheNearestSoundOnes()
    {
        BuildingGenerator house = Build("house_day", static house => (house.Width, house.Depth, house.buildingData.Floors) = (-4, int.MaxValue, 0));
        // Width and floors are raised to 1 and the depth is cut to 200, with one error for the
        // whole house.
        Assert.Equal((1, 200, 1), (house.Width, house.Depth, house.buildingData.Floors));
        Assert.Contains("Depth", Assert.Single(_game.Errors));
    }

    /// <summary>Shops are as wide as two modules of the flats above them.</summary>
    [Fact]
    public void BlocksStandOnEachOther()
    {
        _game.World.Assets.Load<Template>("templates/towns/shop_house_day.json").Instantiate(_game.Scene);
        BuildingGeneratorCombiner house = _game.Scene.Get<BuildingGeneratorCombiner>()!;
        (house.width, house.depth, house.roofTexture) = (5, 3, 2);
        // This is the third block beside those of the template, so that each entry of
        // buildingDatas has one.
        house.buildings.Add(Build("house_day", static _ => { }));
        house.buildingDatas = [new() { GeneratorType = GeneratorType.GroundFloorDay, Floors = 1 }, new() { Floors = 10 }, new() { Floors = 5 }];
        house.Create();
        // Each block starts on top of the floors below it: 0, 1 and 1 + 10 = 11. Five shops of 8 m
        // are as long as ten modules of 4 m, so width and depth are doubled above the ground
        // floor.
        Assert.Equal([(0, 5, 3, false), (1, 10, 6, false), (11, 10, 6, true)],
            house.buildings.Select(static block => (block!.FloorOffset, block.Width, block.Depth, block.GenerateRoof && block.GenerateParapet && block.RoofTexture == 2)));
        Bounds[] blocks = [.. house.buildings.Select(static block => Get(block!, "Building").WorldBounds)];
        Assert.Equal([new Bounds(Vector3.Zero, new Vector3(40f, 4f, 24f)), new Bounds(new Vector3(0f, 4f, 0f), new Vector3(40f, 44f, 24f)), new Bounds(new Vector3(0f, 44f, 0f), new Vector3(40f, 64f, 24f))], blocks);

        // Without the missing block nobody has a roof.
        house.buildings[2] = null;
        house.Create();
        Assert.DoesNotContain(house.buildings, static block => block is { GenerateRoof: true });
        house.Randomize();
        // Two entries are left for the two remaining blocks, where three had been set.
        Assert.Equal([GeneratorType.GroundFloorDay, GeneratorType.CityDay], house.buildingDatas.Select(static data => data!.GeneratorType));
    }

    /// <summary>Each has its own size as soon as it stands there, also where the level waits for its turn to build.</summary>
    [Fact]
    public void StrewnHousesDiffer()
    {
        _game.Scene.Add(new SceneObject("ground") { Components = { new BoxCollider { Size = new Vector3(400f, 1f, 400f) } } });
        MeshBuildQueue.BeginCollecting();
        var town = new PrefabScatter { ScatterTheseList = [_game.World.Assets.Load<Template>("templates/towns/house_day.json")], minimumDistance = 90f, scatterSeed = 3, randomizeNoiseOnScatter = false };
        _game.Scene.Add(new SceneObject("town") { Components = { new BoxCollider { Size = new Vector3(300f, 1f, 300f) }, town }, Transform = { LocalPosition = new Vector3(0f, 90f, 0f) } });
        MeshBuildQueue.StopCollecting();
        Vector3[] sizes = [.. town.ScatteredObjects.Select(static house => Get(house.Get<BuildingGenerator>()!, "Building").WorldBounds.Size)];
        // With only a few houses the next check would say little. It lets no more than one house
        // repeat a size.
        Assert.True(sizes.Length > 4);
        Assert.True(sizes.Distinct().Count() > sizes.Length - 2);
        Assert.All(sizes, static size => Assert.True(size is { X: >= 20f and < 60f, Y: >= 20f and < 60f, Z: >= 20f and < 40f }));
    }

    private static MeshRenderer Get(BuildingGenerator house, string part) => house.Object.FindChild(part)!.Get<MeshRenderer>()!;

    /// <summary>Of what lies uppermost; −1 where nothing is solid.</summary>
    private float HeightAt(float x, float z) =>
        _game.World.Physics.RayCast(new Vector3(x, 200f, z), -Vector3.UnitY, 400f, out RayHit hit) ? hit.Point.Y : -1f;

    /// <summary>
    /// The template's house is not in the scene yet when the numbers are set, so its first walls
    /// are already built from them.
    /// </summary>
    private BuildingGenerator Build(string template, Action<BuildingGenerator> set)
    {
        SceneObject house = _game.World.Assets.Load<Template>($"templates/towns/{template}.json").Create();
        BuildingGenerator building = house.Get<BuildingGenerator>()!;
        set(building);
        _game.Scene.Add(house);
        return building;
    }
}
