/*
 * Follows land from pictures on disk to ground that rays can hit: a level is written to a
 * temporary folder, baked, loaded in a TestGame and probed from above. The other tests check how a
 * row of samples is divided into ranges, and which message appears for height maps or settings
 * that make no sense. Baking has to come before the game loads the level, and frames have to run
 * before the land is looked at.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Forge.Levels;
using Korvalo.Game.Terrain;
using Korvalo.Game.Terrain.Baked;

namespace Korvalo.Game.Tests.Terrain;

public sealed class TerrainCreatorTests
{
    /// <summary>3 by 3 pixels of 16 bits: white in the upper right corner, half as bright in the lower left one, and 100 of 65535 in the middle.</summary>
    private const string Heights = "iVBORw0KGgoAAAANSUhEUgAAAAMAAAADEAAAAAAj0zYgAAAAFUlEQVR42mNgAIL//0FkChA3gBgMACXeAuOpcxQMAAAAAElFTkSuQmCC";

    /// <summary>2 by 2 pixels: green above, red and black below.</summary>
    private const string Paint = "iVBORw0KGgoAAAANSUhEUgAAAAIAAAACCAIAAAD91JpzAAAAD0lEQVR42mNg+M8ARUAAABrzAv5lyKrhAAAAAElFTkSuQmCC";

    /// <summary>Only what belongs to the land is built anew; where something was to stand in it, it is open.</summary>
    [Fact]
    public void PicturesBecomeLandToRideOn()
    {
        // Declared before the game and therefore disposed after it, so the files exist as long as
        // the game may read them.
        using var content = new TemporaryFolder();
        Directory.CreateDirectory(content.Find("land"));
        File.WriteAllBytes(content.Find("land/heights.png"), Convert.FromBase64String(Heights));
        File.WriteAllBytes(content.Find("land/paint.png"), Convert.FromBase64String(Paint));
        content.Write("levels/7.json", """
            {
              "objects": [
                {
                  "name": "land",
                  "position": [100, 5, 0],
                  "TerrainCreator": {
                    "lowTerrainParams": { "triSize": 8 },
                    "terrainData": { "heights": "land/heights.png", "weights": "land/paint.png", "size": [80, 20, 160] },
                    "holeParams": { "holeColliders": ["hole:BoxCollider"] }
                  },
                  "children": [{ "name": "hole", "position": [40, 0, 40], "BoxCollider": { "size": [30, 9, 30] }, "children": [{ "name": "sign" }] }]
                }
              ]
            }
            """);
        LevelBaker.Bake(new AssetStore(content.Path, ContentTypes.OfProgram), "7");

        using var game = new TestGame(content: content.Path);
        game.World.Scenes.Sources.Add(new SceneFolder(game.World.Assets, "levels"));
        game.World.Scenes.Load("7");
        game.RunFrames(3);
        TerrainCreator land = game.World.Scenes.Get<TerrainCreator>()!;
        Assert.True(land.IsCreated);
        // Triangles of size 8 divide 160 by 80 into 20 rows along Z with 10 values each along X.
        Assert.Equal((20, 10), (land.TerrainParams.HeightMap!.Length, land.TerrainParams.HeightMap[0].Array.Length));
        // The land stands at height 5 and is 20 high: half brightness gives 5 + 10 = 15, white 25
        // and black 5. The lower left pixel lies at the smallest X and Z, so the picture's upper
        // edge is at the far end of Z. The box is 30 wide around (40, 40) and covers 25 to 55, so
        // that ray finds nothing.
        Assert.Equal([15f, 25f, 5f, 5f, null], new[] { (0.1f, 0.1f), (79.9f, 159.9f), (79.9f, 0.1f), (0.1f, 159.9f), (40f, 40f) }.Select(place => Feel(game, place)));
        Mesh[] pieces = [.. land.Object.GetAllInChildren<MeshRenderer>().Select(static part => part.Mesh!)];
        // The corner at the land's origin must carry the lower left pixel, which is red: full
        // weight for the first layer and none for the second. The vertices are in world
        // coordinates, hence 100.
        Assert.Equal([1f, 0f], pieces.SelectMany(static piece => piece.Vertices.Zip(piece.TextureCoordinates[1])).First(static corner => corner.First is { X: 100f, Z: 0f }).Second is var paint ? [paint.X, paint.Y] : []);

        // Building again must replace the pieces and destroy the old meshes, but leave the
        // children that came with the level.
        land.Build();
        game.RunFrames();
        Assert.All(pieces, static piece => Assert.True(piece.IsDestroyed));
        Assert.NotNull(land.Object.FindChild("hole")!.FindChild("sign"));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void LastPiecesTakeWhatIsLeft()
    {
        (int First, int Last, int Number)[] ranges = [.. BakedLand.FindRanges(100, 6)];
        // Ranges advance by 6 samples. Only the first two overlap, from 5 to 6; later ones start
        // on the sample where the one before ends, so no gap opens.
        Assert.Equal([(0, 6, 0), (5, 11, 1), (11, 17, 2)], ranges[..3]);
        // Another range from 89 would end at 95 and leave 4 samples, too few for one of 6, so the
        // last one runs on to 99.
        Assert.Equal([(83, 89, 14), (89, 99, 16)], ranges[^2..]);
        // The number is set to zero on purpose, as only the extent matters here.
        Assert.Equal([(0, 1, 0)], BakedLand.FindRanges(2, 1).Select(static range => range with { Number = 0 }));
    }

    /// <summary>Maps of any form end in a message, or in land, but never in a level that can't be loaded.</summary>
    [Theory]
    [InlineData(0, 0, "is missing")]
    [InlineData(1, 5, "at least two rows")]
    [InlineData(5, 1, "at least two rows")]
    [InlineData(5, 5, "LowTerrainGridSize")]
    public void NonsenseIsToldOnce(int rows, int columns, string told)
    {
        using var game = new TestGame();
        TerrainCreator land = game.Add(new TerrainCreator { TerrainParams = { Size = new Vector3(10f), HeightMap = [.. Enumerable.Repeat(new Serializable2dArray(new float[columns]), rows)] } });
        // Set before the first frame runs, so that it is in force when the land is created. Unlike
        // a bad height map it is reported without preventing the land, as the last assertion
        // shows.
        land.MeshOptimizationParams.LowTerrainGridSize = 0f;
        game.RunFrames(2);
        // Two frames have run, so a message repeated in each frame would fail here.
        Assert.Contains(told, Assert.Single(game.Errors));
        Assert.Equal(rows > 1 && columns > 1, land.IsCreated);
    }

    /// <summary>
    /// Casts a ray straight down from height 90, with X moved by the land's position of 100.
    /// Rounding to whole metres absorbs the slope between a corner and the probe 0.1 beside it;
    /// null means that nothing was hit.
    /// </summary>
    private static float? Feel(TestGame game, (float X, float Z) place)
    {
        bool isHit = game.World.Physics.RayCast(new Vector3(100f + place.X, 90f, place.Z), -Vector3.UnitY, 200f, out RayHit hit);
        return isHit ? MathF.Round(hit.Point.Y) : null;
    }
}
