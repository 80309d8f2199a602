/*
 * Checks how cities are laid out, baked into level files and built again, and how decorations are
 * drawn by weight. The layout is tested on bare numbers over many seeds. The baking test writes a
 * level into a temporary folder, bakes it twice, loads it in a second game and compares the world
 * boxes of blocks, roads and houses. The remaining tests call the generator and the spawner
 * directly, with parts missing or lists empty.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Forge.Levels;
using Korvalo.Game.Levels;
using Korvalo.Game.Scenery.Towns;

namespace Korvalo.Game.Tests.Scenery;

public sealed class CityGeneratorTests : IDisposable
{
    private readonly TestGame _game = new();

    public void Dispose() => _game.Dispose();

    /// <summary>Whatever chance decides, roads lie on whole tiles, inside the city, with room for three to eight tiles between them.</summary>
    [Theory]
    [InlineData(500f, 12f)]
    [InlineData(40f, 4f)]
    [InlineData(11f, 12f)]
    public void RoadsLeaveRoomForBlocks(float size, float tile)
    {
        for (int seed = 0; seed < 50; seed++)
        {
            // The source of chance is shared, so it is seeded before each layout. A layout that
            // fails can then be built again from its seed.
            RandomSource.Shared.Seed(seed);
            List<float> lines = CityGrid.BuildRoadLinesSnapped(-size / 2f, size / 2f, tile, 3, 8);
            // A city smaller than one tile gets no road at all, as with 11 and 12. The checks
            // below then pass on empty lists.
            Assert.Equal(size < tile, lines.Count == 0);
            // A line is the middle of a road one tile wide, so it must keep half a tile from the
            // edge. For 500 and 12 the limit is 244 and the last whole tile is 240, where the road
            // ends at 246, inside 250.
            Assert.All(lines, line => Assert.True(line % tile == 0f && MathF.Abs(line) <= (size - tile) / 2f));
            int[] gaps = [.. lines.Zip(lines.Skip(1), (from, to) => (int)((to - from) / tile))];
            // Gaps run from middle to middle, so they count one tile of road: 4 to 9 here means 3
            // to 8 free tiles. The last gap is left out, as it takes what remains.
            Assert.All(gaps.SkipLast(1), static gap => Assert.InRange(gap, 4, 9));
            // The second axis has just two lines and so one row of blocks, which counts each gap
            // once. A gap of 4 tiles of 12 leaves a block of 36, and a gap of 1 leaves none.
            Assert.Equal(gaps.Where(static gap => gap > 1).Sum(gap => (gap - 1) * tile), CityGrid.ComputeBlockAreas(lines, [0f, 5f * tile], tile).Sum(static block => block.Size.X));
        }
    }

    /// <summary>Houses stand in their blocks, beside each other. The level keeps them, and the next bake leaves them alone.</summary>
    [Fact]
    public void BakingBuildsACity()
    {
        // The city is moved and turned by a quarter, so places that were not carried into the
        // world would show. A quarter turn keeps walls parallel to the world's axes, so that their
        // boxes still fit tightly.
        const string city = """
            {
              "objects": [
                { "name": "level", "LevelMetaData": {}, "LevelPath": {} },
                {
                  "name": "city",
                  "position": [300, 2, 10],
                  "rotation": [0, 90, 0],
                  "CityGenerator": {
                    "buildingPrefabs": ["templates/towns/house_day.json", "templates/towns/building_site.json"],
                    "straightRoad": { "roadPrefab": "templates/towns/street.json", "length": 12 },
                    "crossRoads": { "roadPrefab": "templates/towns/street_crossing.json", "length": 12 },
                    "planeGeneratorPresets": "data/presets/surfaces.json",
                    "citySize": [300, 240]
                  }
                }
              ]
            }
            """;
        using var content = new TemporaryFolder();
        string file = content.Write("levels/7.json", city);
        // The game's own folders are only linked, but "levels" is not among them. Baking therefore
        // writes to the copy in the temporary folder.
        foreach (string folder in (string[])["data", "materials", "models", "templates", "textures", "shaders"])
            Directory.CreateSymbolicLink(content.Find(folder), _game.World.Assets.GetFullPath(folder));
        var assets = new AssetStore(content.Path, ContentTypes.OfProgram);
        Assert.Equal(1, LevelBaker.Bake(assets, "7"));
        string written = File.ReadAllText(file);
        Assert.DoesNotContain("changes", written);
        // A new store has loaded nothing yet, so this bake has to read what the first one wrote.
        // The text must come out the same to the last character.
        LevelBaker.Bake(new AssetStore(content.Path, ContentTypes.OfProgram), "7");
        Assert.Equal(written, File.ReadAllText(file));

        using var game = new TestGame(content: content.Path);
        game.World.Scenes.Sources.Add(new SceneFolder(game.World.Assets, "levels"));
        game.World.Scenes.Load("7");
        game.RunFrames(5);
        Assert.Empty(game.Errors);
        SceneObject place = game.World.Scenes.GetAll<CityGenerator>().Single().Object;
        Bounds[] blocks = GetRooms("GapPlanes"), roads = GetRooms("Roads"), houses = GetRooms("Buildings");
        Assert.True(blocks.Length >= 4 && houses.Length >= blocks.Length);
        // Growing the block by 0.01 lets boxes that only touch count as overlapping, as with a
        // house that stands on flat ground. Exactly one block may hold each house, and must
        // enclose it in X and Z.
        Assert.All(houses, house => Assert.Single(blocks, block => block.Grow(0.01f).Overlaps(house) && block.Min.X < house.Min.X && block.Max.X > house.Max.X && block.Min.Z < house.Min.Z && block.Max.Z > house.Max.Z));
        for (int i = 0; i < houses.Length; i++) Assert.DoesNotContain(houses.Skip(i + 1), other => other.Overlaps(houses[i]));
        // Roads border on blocks, so each block is shrunk by 0.1 before the comparison. Height is
        // left out, because road and block may lie at different levels.
        Assert.All(roads, road => Assert.DoesNotContain(blocks, block => block.Grow(-0.1f) is var inner && inner.Min.X < road.Max.X && inner.Max.X > road.Min.X && inner.Min.Z < road.Max.Z && inner.Max.Z > road.Min.Z));
        // Centres are rounded to whole units, so two pieces laid on the same place count as one
        // and the numbers differ.
        Assert.Equal(roads.Length, roads.Select(static road => Vector3.Round(road.Centre)).Distinct().Count());

        // A restart leaves every roof on its house.
        Assert.True(LevelRenewal.TryRenew(place.Scene!));
        // The order counts as well: each child must have the same box at the same position in its
        // list as before.
        Assert.Equal([.. blocks, .. roads, .. houses], GetRooms("GapPlanes").Concat(GetRooms("Roads")).Concat(GetRooms("Buildings")));

        // Old houses would stand on new roads.
        SceneObject old = place.FindChild("Buildings")!;
        // As long as the roads are there, Bake keeps what stands. Only once they are gone does it
        // replace the houses too.
        place.Get<CityGenerator>()!.Bake();
        Assert.False(old.IsDestroyed);
        // No frame passes before the next Bake, so the roads have to disappear at once.
        place.FindChild("Roads")!.DestroyNow();
        place.Get<CityGenerator>()!.Bake();
        Assert.True(old.IsDestroyed);

        // Gives one world box for each child of the named part, joined from all renderers below
        // it. Renderers without a mesh are passed over.
        Bounds[] GetRooms(string part) => [.. place.FindChild(part)!.Children.Select(static thing =>
            thing.GetAllInChildren<MeshRenderer>().Where(static shown => shown.Mesh is not null).Aggregate(Bounds.Empty, static (room, shown) => room.Include(shown.WorldBounds)))];
    }

    /// <summary>Each way of doing without something, and what it tells.</summary>
    [Fact]
    public void CitiesDoWithoutWhatIsMissing()
    {
        CityGenerator city = _game.Add(new CityGenerator { citySize = new Vector2(100f) });
        city.GenerateRoads();
        city.GenerateBuildings();
        Assert.DoesNotContain(city.Object.Children, static child => child.Name != "GapPlanes");
        // Both calls lack something, yet only one error may come, and nothing but the ground of
        // the blocks may be built.
        Assert.Contains("Straight road prefab missing.", Assert.Single(_game.Errors));

        city.straightRoad = new() { RoadPrefab = new Template("road", static () => new SceneObject("road")), Length = 10f };
        city.GenerateRoads();
        SceneObject[] pieces = [.. city.Object.FindChild("Roads")!.Children];
        // Without a piece for crossings, both roads lay a straight piece there. Places that hold
        // exactly two pieces are therefore the crossings.
        int crossed = pieces.GroupBy(static piece => Vector3.Round(piece.Transform.Position)).Count(static group => group.Count() == 2);
        // Whole tiles of 10 that stay inside a city of 100 lie at -40 to 40, which makes nine
        // pieces for each road. Four crossings, asked for below, need at least two roads each way.
        Assert.Equal(pieces.Length, 9 * (pieces.Length / 9));
        Assert.True(crossed >= 4);

        // Nothing here may take for ever.
        (city.buildingPrefabs, city.worldUnitsPerGridUnit, city.plotSpacing, city.buildingDepthRange) = ([null, new Template("shed", static () => new SceneObject("shed"))], 0f, -1f, Vector2.Zero);
        city.GenerateBuildings();
        // The shed has no mesh and so no size to plan a plot with. It is left out and named in the
        // errors, and the null beside it must not stop the run.
        Assert.Empty(city.Object.FindChild("Buildings")!.Children);
        Assert.Contains(_game.Errors, static error => error.Contains("shed", StringComparison.Ordinal));
    }

    [Fact]
    public void DecorationsComeUpByTheirWeight()
    {
        var spawner = new DecorationSpawner { Decorations = [new() { Weight = 1f }, new() { Weight = 0f }, new() { Weight = 3f }] };
        RandomSource.Shared.Seed(1);
        // Weights of 1, 0 and 3 share 4000 draws into about 1000, none and 3000. The groups are
        // sorted by index, so counts[0] belongs to index 0 and counts[1] to index 2, with a ratio
        // near 3.
        int[] counts = [.. Enumerable.Range(0, 4000).Select(_ => spawner.GetWeightedIndex()).GroupBy(static index => index).OrderBy(static group => group.Key).Select(static group => group.Count())];
        Assert.Equal(2, counts.Length);
        Assert.InRange(counts[1] / (float)counts[0], 2.7f, 3.3f);
        spawner.Decorations = [];
        // Without decorations there is no index to give, and -1 says so.
        Assert.Equal(-1, spawner.GetWeightedIndex());
    }
}
