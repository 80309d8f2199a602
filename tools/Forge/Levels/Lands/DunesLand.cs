/*
 * Sets up a desert crest: stony ground, wooden ramps, and dunes on both the near relief and the
 * horizon. Dress draws the depth, roll and far size from the draft's random source, then scatters
 * pillars, one large gate and a crop that depends on the look, which CreateSights chooses. Pots
 * are lined up last, through Ridge.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Data;
using Korvalo.Game.Scenery.Lands;
using Korvalo.Game.Scenery.Ramps;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>The crest of a dune, in a desert that has buried a town.</summary>
public sealed class DunesLand : Land
{
    public override Theme Theme => Theme.Dunes;

    public override string Colours => "dunes";

    public override RampLook Ramps { get; } = new(
        RampData.RampMaterial.Duckboard, RampData.PlankMaterial.Wood, RampData.BorderMaterial.Wood, RampData.SupportStandMaterial.Wood);

    public override TrackLand CreateGround(LevelDraft draft) => new()
    {
        Stone = Load(draft, "rock_slab"),
        StoneCount = 2f,
        Shape = new TrackShape { Seed = 2f, Depth = 7f, Bulge = 1.4f, Rough = 0.4f, Hem = 0.1f, Back = [new(1.6f, 0.2f), new(4f, 1.4f), new(9f, 4.5f), new(14f, 14f)] },
    };

    public override void Dress(LevelDraft draft)
    {
        RandomSource random = draft.Random;
        // Initialisers run from top to bottom, so Drop, Roll and FarSize take their random values
        // in that order; moving one changes which draw each of them gets.
        Ridge.AddView(draft, new LandView
        {
            Water = draft.Assets.Load<Material>("materials/water/river.json"),
            Drop = random.Between(5f, 7f),
            Roll = random.Between(3.4f, 4.6f),
            Rise = 0.07f,
            Relief = LandRelief.Dunes,
            Far = FarLand.Dunes,
            FarSize = random.Between(0.85f, 1.2f),
            CloudDistance = 0f,
            Crops =
            [
                new LandCrop
                {
                    // The numbers of each crop are ranges passed on as they are; nothing is drawn
                    // for them here.
                    Thing = Load(draft, "pillar"), Count = 10f, Away = new Vector2(13f, 60f),
                    Size = new Vector2(0.9f, 1.5f), Clearings = 0f,
                },
                new LandCrop
                {
                    Thing = Load(draft, "ruin_gate"), Count = 1f, Away = new Vector2(35f, 100f),
                    Size = new Vector2(1f, 1.7f), FacesTrack = true, Clearings = -1f,
                },
                CreateSights(draft),
            ],
        });
        Ridge.Line(draft, ["models/pot.glb"], (12f, 30f), (2.3f, 3f), (0.8f, 1.2f), (0.1f, 0.2f));
    }

    /// <summary>What stands near enough to be seen between two sections: each hour of the desert has its own.</summary>
    private static LandCrop CreateSights(LevelDraft draft)
    {
        (string model, float count, Vector2 away, Vector2 size) = draft.Design.Look switch
        {
            "dunes_red" => ("palm", 12f, new Vector2(11f, 45f), new Vector2(1f, 1.7f)),
            "dunes_stars" => ("camp_tent", 5f, new Vector2(16f, 50f), new Vector2(1f, 1.5f)),
            _ => ("ruin_gate", 6f, new Vector2(16f, 45f), new Vector2(0.6f, 1f)),
        };
        // Looks without a case of their own get six small gates, sized 0.6 to 1, besides the
        // single gate of 1 to 1.7 that stands from 35 outwards in Dress. Whichever model is
        // chosen, it faces the track.
        return new LandCrop { Thing = Load(draft, model), Count = count, Away = away, Size = size, FacesTrack = true, Clearings = 0f };
    }

    /// <summary>
    /// Adds the folder and extension, so callers pass bare model names; the river material is
    /// loaded by its full path instead.
    /// </summary>
    private static Template Load(LevelDraft draft, string model) => draft.Assets.Load<Template>($"models/{model}.glb");
}
