/*
 * Checks the JSON data of the game by loading it through the asset store of a running test game
 * and looking up entries for the values of the enums that serve as keys. xUnit makes a new
 * instance for each test, so each has its own game, which Dispose ends. Some lookups have their
 * result dropped; their failures can show only as an exception or in the game's error list, so two
 * tests end by asserting that this list is empty.
 */
using Korvalo.Engine.Content;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Challenges;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Themes;
using Korvalo.Game.Levels.Air;
using Korvalo.Game.Scenery.Towns;
using Korvalo.Game.Shell.Packing;
using Korvalo.Game.Terrain.Presets;

namespace Korvalo.Game.Tests.Data;

/// <summary>What the game asks of its own data, beyond what the check of content files sees.</summary>
public sealed class AuthoredDataTests : IDisposable
{
    private readonly TestGame _game = new();

    private AssetStore Assets => _game.World.Assets;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void EveryThemeHasItsLooksAndEveryChallengeItsWords()
    {
        var atmosphere = Assets.Load<AtmosphereParametersSO>("data/atmosphere.json");
        var dust = Assets.Load<DustEffectSO>("data/dust.json");
        var themes = Assets.Load<LevelThemeSO>("data/themes.json");
        foreach (Theme theme in Enum.GetValues<Theme>())
        {
            // Asked for None too, before the line below skips it: None needs theme info, but no
            // atmosphere or dust.
            themes.GetCorrectThemeInfo(theme);
            if (theme == Theme.None) continue;
            atmosphere.SetTheme(theme, Weather.Clear);
            Assert.True(dust.GetDustParameters(theme).IsDustEnabled, $"{theme} has no dust.");
        }

        var challenges = Assets.Load<LevelChallengeAssetLibraryUI>("data/challenge_texts.json");
        foreach (LevelChallengeType type in Enum.GetValues<LevelChallengeType>()) challenges.GetData(type);
        Assert.Empty(_game.Errors);
    }

    [Fact]
    public void EveryKindOfGroundAndBuildingCanBeMade()
    {
        var roads = Assets.Load<RoadMaterialSO>("data/presets/roads.json");
        var surfaces = Assets.Load<MeshGeneratorPresets>("data/presets/surfaces.json");
        var buildings = Assets.Load<BuildingCreatorDataSO>("data/presets/buildings.json");
        Assert.All(Enum.GetValues<RoadStyle>(), style => Assert.NotNull(roads.GetMaterials(style).Bank));
        // Enum.GetValues sorts by value, so [1..] leaves out the lowest member, which needs no
        // preset.
        Assert.All(Enum.GetValues<MeshGeneratorPresets.Type>()[1..], type => Assert.NotNull(surfaces.GetPreset(type)!.Material));
        Assert.All(Enum.GetValues<BuildingGenerator.GeneratorType>(), type => Assert.Equal(type, buildings.GetData(type).Generator));

        // Presets must be handed out as copies: 99 is written to one, and the next one asked for
        // must still have the authored 4.
        surfaces.GetPreset(MeshGeneratorPresets.Type.Snow)!.TileWidth = 99f;
        Assert.Equal(4f, surfaces.GetPreset(MeshGeneratorPresets.Type.Snow)!.TileWidth);

        var terrain = Assets.Load<TerrainMeshPresets>("data/presets/terrain.json");
        var layers = terrain.Presets.SelectMany(static preset => preset.Blend.Layers);
        Assert.All(layers, layer => Assert.NotNull(terrain.TextureLibrary!.GetEntry(layer.TextureIndex)!.Texture));
        Assert.Null(terrain.RiverMaterials!.GetMaterial(-1));
    }

    [Fact]
    public void BikesCostWhatTheirTiersSayAndCanBeRidden()
    {
        var bikes = Assets.Load<BikeDataStorageSO>("data/bikes.json");
        // Place 0 is empty and Motocross stands at 1, hence the Skip(1) below.
        Assert.Null(bikes.BikeDataSOsOrdered[0]);
        Assert.Equal(Bike.Motocross, bikes.BikeDataSOsOrdered[1]!.BikeType);
        Assert.All(bikes.BikeDataSOsOrdered.Skip(1), bike => Assert.InRange(bikes.GetBikeMass(bike!.BikeType), 180f, 320f));

        foreach (string path in Assets.ListFiles().Where(static path => path.StartsWith("data/bikes/", StringComparison.Ordinal)))
        {
            var bike = Assets.Load<BikeDataSO>(path);
            Assert.Equal((int)bike.BikeType, bike.id);
            // FillPrices overwrites the costs of this same object, so their text must be taken
            // first. Comparing texts covers all serialized prices at once.
            string prices = JsonHelpers.Serialize(bike.UpgradeCosts);
            bikes.FillPrices(bike);
            Assert.True(prices == JsonHelpers.Serialize(bike.UpgradeCosts), $"{path}: run \"forge prices\", for the tiers have changed.");
        }

        Assert.Empty(_game.Errors);
    }
}
