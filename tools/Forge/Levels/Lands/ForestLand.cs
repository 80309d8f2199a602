/*
 * Grows a woodland around the track. Dress first has Wilds make the terrain, since the view takes
 * it as its ground, then plants near and distant trees, lays verges along the way and lines up
 * more trees through Ridge. The lantern look ends with street lanterns and warm lamps that the
 * other looks do not get.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Game.Data;
using Korvalo.Game.Scenery.Lands;
using Korvalo.Game.Terrain;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>A way through the woods: hills, trees and rivers come up to it on both sides.</summary>
public sealed class ForestLand : Land
{
    /// <summary>
    /// Shared by Looks and the test at the end of Dress, so that the name offered and the name
    /// checked stay the same.
    /// </summary>
    private const string Lanterns = "forest_lantern";

    public override Theme Theme => Theme.Forest;

    public override string Colours => "mountain";

    public override IReadOnlyList<string> Looks => ["forest_rust", "forest_gold", "forest_storm", "forest_frost", "forest_moss", "forest_heather", "forest_ember", Lanterns, "mountain_morning", "forest_homecoming", "forest_evening"];

    public override string Bridge => "models/trestle.glb";

    /// <summary>Most of the cliff is hidden here.</summary>
    public override TrackLand CreateGround(LevelDraft draft) =>
        new() { Tufts = [Load(draft, "grass")], TuftCount = 10f, Stone = Load(draft, "rock_boulder"), StoneCount = 2f };

    public override void Dress(LevelDraft draft)
    {
        RandomSource random = draft.Random;
        // Of the terrain's settings only the noise seed is drawn at random; heights, scales and
        // blend layers are fixed. Levels therefore differ in where their hills lie, not in their
        // character.
        MeshGenerator land = Wilds.Grow(draft, new MeshGenerator
        {
            terrainNoiseSeed = random.Whole(1, 1000),
            terrainNoiseHeightRange = new Vector2(0f, 60f),
            terrainNoiseScaleRange = new Vector2(20f, 200f),
            terrainNoiseParams = new TerrainNoiseParameters { Enabled = true, Mountainousness = 0.35f, Organic = 0.5f, Ruggedness = 0.3f, Variety = 0.15f },
            terrainBlend = new TerrainBlendSettings
            {
                Layers =
                [
                    new() { TextureIndex = 2, type = TerrainBlendSettings.AutomaticPaintType.Slope, rangeMin = 0.55f, falloff = 0.1f },
                    new() { TextureIndex = 1, mode = TerrainBlendSettings.LayerMode.Scatter, scatterScale = 26f, scatterDensity = 0.42f, scatterSoftness = 0.05f },
                    new() { TextureIndex = 0 },
                ],
            },
        }, low: 9f);
        // Full models stand from 9 to 36 and their _far versions from 36 to 110. The ranges meet
        // at 36, so moving one end without the other leaves a bare strip or mixes far models in
        // among the near ones.
        var view = new LandView
        {
            Ground = land,
            Stands = Wilds.FindStands(draft),
            FarSize = random.Between(0.9f, 1.3f),
            CloudDistance = random.Between(70f, 130f),
            Crops =
            [
                new LandCrop { Thing = Load(draft, "broadleaf"), Count = 18f, Clearings = -0.1f, Away = new Vector2(9f, 36f) },
                new LandCrop { Thing = Load(draft, "pine"), Count = 12f, Clearings = 0f, Away = new Vector2(9f, 36f) },
                new LandCrop { Thing = Load(draft, "broadleaf_far"), Count = 70f, Clearings = -0.1f, Away = new Vector2(36f, 110f) },
                new LandCrop { Thing = Load(draft, "pine_far"), Count = 42f, Clearings = 0f, Away = new Vector2(36f, 110f) },
            ],
        };
        // Each template is loaded once and then listed as often as needed; the repeats in the
        // verges are the same object.
        Template grass = Load(draft, "grass"), flowers = Load(draft, "flowers"), bush = Load(draft, "bush_far"), stone = Load(draft, "rock_boulder");
        Ridge.AddView(
            draft,
            view,
            new LandVerge { Things = [grass, grass, flowers] },
            new LandVerge { Things = [grass, bush, flowers, bush, stone], Across = new Vector2(-9f, -2.8f), Distance = 2.2f });
        // Ridge.Line takes asset paths, unlike the verges and crops, which take loaded templates.
        Ridge.Line(draft, ["models/broadleaf.glb", "models/pine.glb", "models/broadleaf.glb"], (7f, 22f), (5f, 7.5f), (1f, 1.6f), (0.6f, 0.8f));
        // Everything below is for the lantern look alone; scenery meant for all looks has to go
        // above this line.
        if (draft.Design.Look != Lanterns) return;
        // Ranges with equal ends, such as (0.9f, 0.9f), leave nothing to vary, so the lanterns
        // match one another.
        Ridge.Line(draft, ["templates/props/street_lantern.json"], (17f, 27f), (2f, 2.1f), (0.9f, 0.9f), (0.2f, 0.2f), turns: false);
        FrontLights.Add(draft, Colour.FromHex("#FFB870"), 2f);
    }

    private static Template Load(LevelDraft draft, string model) => draft.Assets.Load<Template>($"models/{model}.glb");
}
