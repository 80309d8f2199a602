/*
 * Dresses the looks tropic_rain and tropic_shower as woods that stand in water. Land.Of finds the
 * class through Looks. CreateGround gives both looks the same ground, and Dress sows the crops,
 * hands them to Ridge in one view and then lines the way with palms and bushes. Find, Sow and
 * LinePalms are inherited from TropicLand.
 */
using Korvalo.Engine.Maths;
using Korvalo.Game.Scenery.Lands;
using Korvalo.Game.Scenery.Ramps;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>Wet woods on the inside of an island, over dark rivers. Where it clears up, an old temple looks out of them.</summary>
public sealed class JungleLand : TropicLand
{
    private const string Temple = "tropic_shower";

    public override string Colours => "tropic_rain";

    public override IReadOnlyList<string> Looks => [Colours, Temple];

    public override RampLook Ramps { get; } = new(
        RampData.RampMaterial.WoodMossy, RampData.PlankMaterial.WoodMossy, RampData.BorderMaterial.WoodMossy, RampData.SupportStandMaterial.Bamboo);

    public override TrackLand CreateGround(LevelDraft draft) => new()
    {
        Tufts = [Find(draft, "grass")],
        Stone = Find(draft, "rock_boulder"),
        StoneCount = 5f,
        Shape = new TrackShape { Seed = 5f, Depth = 7f, Hem = 0.26f, Rough = 0.6f, Back = [new(1.5f, 0.2f), new(4f, 0.9f), new(7f, 3f), new(10f, 12f)] },
    };

    public override void Dress(LevelDraft draft)
    {
        // The temple needs an open view, so its look keeps the woods back: near mangroves start at
        // 28 instead of 10 and palms at 28 instead of 16, while the far mangroves thin out from
        // 130 to 70.
        bool hasTemple = draft.Design.Look == Temple;
        RandomSource random = draft.Random;
        LandCrop near = Sow(draft, "mangrove", 9f, hasTemple ? (28f, 44f) : (10f, 26f), (0.9f, 1.4f)), trees = Sow(draft, "mangrove_far", hasTemple ? 70f : 130f, (28f, 112f), (1.3f, 2.6f)), palms = Sow(draft, "palm_far", 60f, (hasTemple ? 28f : 16f, 90f), (1.3f, 2.2f));
        // Must be set before Ridge gets the view. The bushes are sown later and keep the footing
        // that Sow gave them.
        near.Footing = trees.Footing = palms.Footing = LandFooting.Wading;
        var view = new LandView
        {
            Flood = 4.5f, Drop = 5f, Roll = 3.4f, Rise = 0.05f, Far = FarLand.Peaks, FarSize = random.Between(0.7f, 0.9f), CloudDistance = random.Between(60f, 90f),
            Crops = [near, trees, palms, Sow(draft, "bush_far", 60f, (6f, 30f), (1.6f, 3.2f))],
        };
        if (hasTemple)
            Ridge.AddView(draft, view, new LandGroup { Things = [new LandProp { Template = Find(draft, "old_temple"), Sink = 1f }], Distance = 110f, Away = 62f, Room = 24f });
        else
            Ridge.AddView(draft, view);

        LinePalms(draft, (7f, 20f));
        Ridge.Line(draft, ["models/bush.glb"], (6f, 14f), (2.2f, 4.4f), (1.2f, 2f), (0f, 0.4f));
    }
}
