/*
 * Builds a sea without land, where repeated models carry the way. CreateGround turns the ground
 * off, and the one carrier from CreateCarriers takes its place. Dress floats small things near the
 * way and, in two of the looks, sets a row of big ones far off. Both methods switch on the draft's
 * look, and the last arm of each serves tropic_pier.
 */
using System.Numerics;
using Korvalo.Game.Scenery.Lands;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>Far out at sea, where only what people built carries a way: piers between huts, boats that lie stem to stern, the rim of a tiled bay.</summary>
public sealed class LagoonLand : TropicLand
{
    private const string Harbour = "tropic_dusk", Bath = "tropic_bath";

    public override string Colours => "tropic_pier";

    public override IReadOnlyList<string> Looks => [Colours, Harbour, Bath];

    public override TrackLand CreateGround(LevelDraft draft) => new() { HasGround = false };

    public override IEnumerable<TrackPart> CreateCarriers(LevelDraft draft)
    {
        // A new look needs an arm here and another in Dress. Without them it gets the pier and the
        // stilt huts.
        yield return draft.Design.Look switch
        {
            Harbour => new TrackModels { Models = [Find(draft, "boat_way")], Distance = 12f },
            Bath => new TrackModels { Models = [Find(draft, "tile_way")], Distance = 12f },
            _ => new TrackModels { Models = [Find(draft, "pier")], Distance = 6f },
        };
    }

    public override void Dress(LevelDraft draft)
    {
        (List<LandCrop> crops, LandPart[] parts) = draft.Design.Look switch
        {
            Harbour => (
                new List<LandCrop> { Float(draft, "fishing_boat", 26f, (6f, 60f), (1.1f, 2f)), Float(draft, "canoe", 14f, (5f, 40f), (1f, 1.5f)), Float(draft, "tugboat", 7f, (12f, 70f), (1.2f, 1.8f)) },
                [Line(draft, "freighter", (75f, 110f), (60f, 100f), (0.9f, 1.3f))]),
            Bath => (
                [Float(draft, "rubber_duck", 34f, (6f, 80f), (2f, 7f)), Float(draft, "soap", 7f, (7f, 40f), (1.5f, 2.4f)), Float(draft, "bathtub", 6f, (8f, 60f), (1f, 1.5f))],
                [Line(draft, "great_tap", (60f, 80f), (90f, 130f), (1f, 1.3f))]),
            _ => (new List<LandCrop> { Float(draft, "stilt_hut", 9f, (14f, 80f), (1f, 1.4f)), Float(draft, "canoe", 6f, (6f, 40f), (1f, 1.2f)) }, System.Array.Empty<LandPart>()),
        };

        // No land comes up to the water.
        Ridge.AddView(
            draft,
            new LandView { IsCarried = true, Flood = 1.5f, Drop = 6f, Roll = 0f, Rise = 0f, Far = FarLand.Isles, FarSize = draft.Random.Between(0.6f, 0.9f), CloudDistance = draft.Random.Between(80f, 130f), Crops = crops },
            parts);
        // Ranges with equal ends, such as 0.9 to 0.9, leave nothing to chance, so the lanterns
        // match each other.
        if (draft.Design.Look == Harbour) Ridge.Line(draft, ["templates/props/street_lantern.json"], (20f, 30f), (1.35f, 1.4f), (0.9f, 0.9f), (0f, 0f), turns: false);
    }

    /// <summary>
    /// Makes a row for the view, which Ridge.AddView takes as a part. Up counts from the sea's
    /// floor: Drop 6 less Flood 1.5 in Dress gives 4.5, which is the height of the water. Change
    /// those numbers and this one together, or the row sinks or hovers.
    /// </summary>
    private static LandRow Line(LevelDraft draft, string thing, (float From, float To) away, (float From, float To) distance, (float From, float To) size) => new()
    {
        Things = [Find(draft, thing)], Away = new Vector2(away.From, away.To), Distance = new Vector2(distance.From, distance.To), Size = new Vector2(size.From, size.To), Up = 4.5f,
    };
}
