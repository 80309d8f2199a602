/*
 * Builds beach levels in four variants, chosen by the look. Dress prepares the palms, then each
 * case calls AddSea for the islands and what floats between them, and lines the route with palms
 * and mostly some smaller things. The protected helpers are there for derived lands too: Sow makes
 * a crop, Float turns one into something afloat, and AddSea and LinePalms pass their settings on
 * to Ridge.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Game.Data;
using Korvalo.Game.Scenery.Lands;
using Korvalo.Game.Scenery.Ramps;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>A long beach in a warm sea, before green islands. On some of them palms stand close, a plane has come down, or ships lie.</summary>
public class TropicLand : Land
{
    private const string Grove = "tropic_glare", Airfield = "tropic_airfield", Wrecks = "tropic_wrecks";

    public override Theme Theme => Theme.Tropic;

    public override string Colours => "tropic";

    public override RampLook Ramps { get; } = new(
        RampData.RampMaterial.Bamboo, RampData.PlankMaterial.Wood, RampData.BorderMaterial.Wood, RampData.SupportStandMaterial.Bamboo);

    /// <summary>
    /// Back ends at 12, beyond the 5 of Ridge.RockBack, so this flat beach slope remains only in
    /// levels without a route.
    /// </summary>
    public override TrackLand CreateGround(LevelDraft draft) => new()
    {
        Stone = Find(draft, "rock_boulder"),
        StoneCount = 2f,
        Shape = new TrackShape { Seed = 3f, Depth = 5f, Rough = 0.45f, Hem = 0.16f, Back = [new(1.5f, 0.1f), new(4f, 0.5f), new(8f, 2.6f), new(12f, 12f)] },
    };

    public override void Dress(LevelDraft draft)
    {
        // Both crops are made before the look is known, so their models must exist for each look,
        // though only the default case uses the huts.
        LandCrop palms = Sow(draft, "palm_far", 60f, (18f, 110f), (0.9f, 1.5f)), huts = Float(draft, "stilt_hut", 2.2f, (16f, 70f), (1f, 1.2f));
        palms.NearThing = Find(draft, "palm");
        switch (draft.Design.Look)
        {
            // Dense grove: palms rise from 60 to 420 in 100 m, and those beside the route stand
            // 2.5 to 7 m apart instead of the default 5 to 17. The crop is new in each Dress, so
            // changing Count affects no other level.
            case Grove:
                palms.Count = 420f;
                AddSea(draft, 2f, [palms]);
                LinePalms(draft, (2.5f, 7f));
                return;
            case Airfield:
                AddSea(draft, 1.4f, [palms, Float(draft, "life_raft", 7f, (9f, 50f), (1f, 1.2f))]);
                LinePalms(draft, (24f, 50f));
                // Luggage ends 3.6 m behind the route and palms begin at 4.4 m, so the two strips
                // stay apart.
                Ridge.Line(draft, ["models/suitcases.glb"], (7f, 20f), (1.75f, 3.6f), (0.9f, 1.1f), (0f, 0.4f));
                return;
            case Wrecks:
                // A drop of 2.8 leaves the land just 0.2 m above the sea, which lies 3 m below the
                // way.
                AddSea(
                    draft,
                    2.8f,
                    [palms, Float(draft, "barrel_raft", 12f, (8f, 60f), (1f, 1.2f))],
                    new LandRow { Things = [Find(draft, "wreck_bow")], Away = new Vector2(46f, 90f), Distance = new Vector2(60f, 90f), Size = new Vector2(1f, 1.5f), Turn = new Vector2(-40f, 40f), Up = 1f });
                LinePalms(draft, (16f, 40f));
                Ridge.Line(draft, ["models/barrel.glb", "models/powder_barrel.glb"], (8f, 24f), (1.9f, 3.4f), (0.9f, 1.1f), (0.1f, 0.5f));
                return;
            // Any look not named above ends here. The drop of 4.4 puts the land 1.4 m under the
            // sea, so only hills higher than that stand out as islands.
            default:
                AddSea(draft, 4.4f, [palms, huts]);
                LinePalms(draft, (5f, 17f));
                Ridge.Line(draft, ["models/surfboard.glb"], (18f, 44f), (2.4f, 3f), (0.9f, 1.1f), (0.1f, 0.2f));
                return;
        }
    }

    /// <param name="drop">Metres from the way down to the land between hills and hollows. The sea lies 3 m lower than the way.</param>
    protected static void AddSea(LevelDraft draft, float drop, List<LandCrop> crops, params ReadOnlySpan<LandPart> parts)
    {
        // Roll, FarSize and CloudDistance are drawn in this order, ahead of anything Ridge.Line
        // draws; reordering them changes the whole level.
        RandomSource random = draft.Random;
        var view = new LandView
        {
            Flood = 3f, Drop = drop, Roll = random.Between(2.6f, 3.4f), Rise = 0f, Far = FarLand.Isles, FarSize = random.Between(0.85f, 1.2f), CloudDistance = random.Between(80f, 130f), Crops = crops,
        };
        Ridge.AddView(draft, view, parts);
    }

    /// <summary>
    /// The farther back a palm stands, the deeper it is sunk: 0.5 m at 4.4 m, up to 1.8 m at 7.4 m.
    /// </summary>
    protected static void LinePalms(LevelDraft draft, (float From, float To) distance) =>
        Ridge.Line(draft, ["models/palm.glb"], distance, (4.4f, 7.4f), (0.7f, 1f), (0.5f, 1.8f));

    /// <summary>What grows or lies on the islands.</summary>
    /// <param name="count">In 100 metres of the way.</param>
    protected static LandCrop Sow(LevelDraft draft, string thing, float count, (float From, float To) away, (float From, float To) size) => new()
    {
        Thing = Find(draft, thing), Count = count, Away = new Vector2(away.From, away.To), Size = new Vector2(size.From, size.To), Clearings = -1f,
    };

    /// <summary>What lies on the sea, and shows its best side.</summary>
    /// <param name="count">In 100 metres of the way.</param>
    protected static LandCrop Float(LevelDraft draft, string thing, float count, (float From, float To) away, (float From, float To) size)
    {
        // Sow returns a new crop, so it can be changed here; its Clearings of -1 stays.
        LandCrop crop = Sow(draft, thing, count, away, size);
        (crop.FacesTrack, crop.Footing) = (true, LandFooting.Afloat);
        return crop;
    }

    /// <summary>
    /// Takes the bare model name, whereas Ridge.Line wants the full path with its ending.
    /// </summary>
    protected static Template Find(LevelDraft draft, string model) => draft.Assets.Load<Template>($"models/{model}.glb");
}
