/*
 * Builds snowy levels whose woods and roadside things depend on the look. Dress first lays out the
 * view with its pines, then lines the route with pines and rocks, and last picks crocuses,
 * floodlights or neither. Random numbers are drawn in the order the code is written, so moving an
 * initialiser or a call changes what the later ones get.
 */
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Data;
using Korvalo.Game.Scenery.Lands;
using Korvalo.Game.Scenery.Ramps;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>Drifts of snow at sunset, lit by floodlights, before snowy woods and mountains.</summary>
public sealed class SnowLand : Land
{
    private const string Morning = "snow_morning";
    private const string Night = "snow_night";
    private const string Thaw = "snow_thaw";

    public override Theme Theme => Theme.Tundra;

    public override string Colours => "snow";

    public override RampLook Ramps { get; } = new(
        RampData.RampMaterial.WoodSnowy, RampData.PlankMaterial.WoodSnowy, RampData.BorderMaterial.WoodSnowy, RampData.SupportStandMaterial.WoodSnowy);

    public override string Block => "models/ice_block.glb";

    /// <summary>
    /// Back reaches 14, beyond the 5 of Ridge.RockBack, so a level with a route gets the rock drop
    /// instead; this gentler slope holds only without one.
    /// </summary>
    public override TrackLand CreateGround(LevelDraft draft) => new()
    {
        Stone = draft.Assets.Load<Template>("models/rock_boulder.glb"),
        StoneCount = 5f,
        Shape = new TrackShape { Seed = 5f, Hem = 0.2f, Back = [new(1.6f, 0.1f), new(5f, 0.9f), new(11f, 3.5f), new(14f, 14f)] },
    };

    public override void Dress(LevelDraft draft)
    {
        RandomSource random = draft.Random;
        Ridge.AddView(draft, new LandView
        {
            Water = draft.Assets.Load<Material>("materials/water/cold.json"),
            Drop = random.Between(6f, 9f),
            Roll = random.Between(4f, 6f),
            FarSize = random.Between(0.8f, 1.2f),
            CloudDistance = random.Between(70f, 130f),
            Crops =
            [
                new LandCrop
                {
                    // Count is drawn in every look and thinned afterwards: in the morning 90 to
                    // 150 becomes 54 to 90, and later draws stay in step.
                    Thing = draft.Assets.Load<Template>("models/pine_snow_far.glb"),
                    NearThing = draft.Assets.Load<Template>("models/pine_snow.glb"),
                    Count = random.Between(90f, 150f) * (draft.Design.Look == Morning ? 0.6f : 1f),
                    Clearings = random.Between(-0.15f, 0.1f),
                },
            ],
        });
        // Sink grows with distance, as both follow one share: a pine 3.8 m back is sunk 0.3 m, one
        // 7.5 m back 1.2 m.
        Ridge.Line(draft, ["models/pine_snow.glb"], (6f, 24f), (3.8f, 7.5f), (0.9f, 1.6f), (0.3f, 1.2f));
        // Ridge.Line does not look at what other calls placed, so rocks keep to a strip of their
        // own, between floodlights at 2.3 m and pines at 3.8 m.
        Ridge.Line(draft, ["models/rock_boulder.glb", "models/rock_tooth.glb"], (12f, 34f), (2.5f, 2.9f), (0.6f, 1f), (0.3f, 0.4f));
        if (draft.Design.Look == Morning) return;
        if (draft.Design.Look == Thaw)
        {
            // Ridge.Line rounds sizes to tenths, so 0.16 to 0.34 comes out as 0.2 or 0.3.
            Ridge.Line(draft, ["models/springing_crocus.glb"], (2f, 6f), (2.1f, 3.6f), (0.16f, 0.34f), (0.05f, 0.2f));
            return;
        }

        Ridge.Line(draft, ["templates/props/floodlight_warm.json"], draft.Design.Look == Night ? (13f, 22f) : (26f, 44f), (2.2f, 2.3f), (1f, 1f), (0f, 0f), turns: false);
    }
}
