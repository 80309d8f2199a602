using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Game.Data;
using Korvalo.Game.Scenery.Lands;
using Korvalo.Game.Scenery.Ramps;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>A long beach in a warm sea, before green islands.</summary>
public sealed class TropicLand : Land
{
    public override Theme Theme => Theme.Tropic;

    public override string Colours => "tropic";

    public override RampLook Ramps { get; } = new(
        RampData.RampMaterial.Bamboo, RampData.PlankMaterial.Wood, RampData.BorderMaterial.Wood, RampData.SupportStandMaterial.Bamboo);

    public override TrackLand CreateGround(LevelDraft draft) => new()
    {
        Stone = Load(draft, "rock_boulder"),
        StoneCount = 2f,
        Shape = new TrackShape { Seed = 3f, Depth = 5f, Rough = 0.45f, Hem = 0.16f, Back = [new(1.5f, 0.1f), new(4f, 0.5f), new(8f, 2.6f), new(12f, 12f)] },
    };

    public override void Dress(LevelDraft draft)
    {
        RandomSource random = draft.Random;
        Ridge.AddView(draft, new LandView
        {
            Flood = 3f,
            Drop = 4.4f,
            Roll = random.Between(2.6f, 3.4f),
            Rise = 0f,
            Far = FarLand.Isles,
            FarSize = random.Between(0.85f, 1.2f),
            CloudDistance = random.Between(80f, 130f),
            Crops =
            [
                new LandCrop
                {
                    Thing = Load(draft, "palm_far"), NearThing = Load(draft, "palm"), Count = 60f,
                    Away = new Vector2(18f, 110f), Size = new Vector2(0.9f, 1.5f), Clearings = -1f,
                },
                new LandCrop
                {
                    Thing = Load(draft, "stilt_hut"), Count = 2.2f, Away = new Vector2(16f, 70f), Size = new Vector2(1f, 1.2f),
                    FacesTrack = true, Clearings = -1f, Footing = LandFooting.Afloat,
                },
            ],
        });
        Ridge.Line(draft, ["models/palm.glb"], (5f, 17f), (4.4f, 7.4f), (0.7f, 1f), (0.5f, 1.8f));
        Ridge.Line(draft, ["models/surfboard.glb"], (18f, 44f), (2.4f, 3f), (0.9f, 1.1f), (0.1f, 0.2f));
    }

    private static Template Load(LevelDraft draft, string model) => draft.Assets.Load<Template>($"models/{model}.glb");
}
