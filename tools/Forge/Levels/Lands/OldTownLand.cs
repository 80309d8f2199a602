using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Game.Data;
using Korvalo.Game.Scenery.Lands;
using Korvalo.Game.Scenery.Ramps;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>A street on arches over the canals of an old town, in the blue hour.</summary>
public sealed class OldTownLand : Land
{
    /// <summary>Metres from the street down to the water, and from there to its ground.</summary>
    private const float Canal = 4.2f, Depth = 2f;

    public override Theme Theme => Theme.OldTown;

    public override string Colours => "oldtown";

    public override RampLook Ramps { get; } = new(
        RampData.RampMaterial.Wood, RampData.PlankMaterial.Wood, RampData.BorderMaterial.Wood, RampData.SupportStandMaterial.Wood);

    public override TrackLand CreateGround(LevelDraft draft) => new() { HasGround = false };

    public override IEnumerable<TrackPart> CreateCarriers(LevelDraft draft)
    {
        yield return new TrackModels { Models = [Load(draft, "quay_arch")], Distance = 9f };
    }

    public override void Dress(LevelDraft draft)
    {
        RandomSource random = draft.Random;
        Ridge.AddView(
            draft,
            new LandView
            {
                IsCarried = true, Flood = Canal, Drop = Canal + Depth, Roll = 0f, Rise = 0f, Glints = 90f, Far = FarLand.None, CloudDistance = random.Between(110f, 160f),
                Crops =
                [
                    new LandCrop
                    {
                        Thing = Load(draft, "gondola"), Count = 5f, Away = new Vector2(5f, 18f), Size = new Vector2(0.8f, 1f),
                        FacesTrack = true, Clearings = -1f, Footing = LandFooting.Afloat,
                    },
                ],
            },
            LineHouses(draft, 30f, -0.6f, 1f),
            LineHouses(draft, 50f, 0.4f, 1.1f),
            LineHouses(draft, 76f, 1.5f, 1.2f),
            new LandRow { Things = [Load(draft, "church")], Away = new Vector2(84f, 105f), Distance = new Vector2(45f, 90f), Size = new Vector2(1.5f, 1.9f), Up = 3f },
            new LandRow { Things = [.. GetHouses(draft)], IsFar = true, Away = new Vector2(124f, 170f), Distance = new Vector2(9f, 16f), Size = new Vector2(1.7f, 2.1f), Up = 2f });
        Ridge.Line(draft, ["templates/props/street_lantern.json"], (16f, 27f), (1.5f, 1.52f), (0.9f, 0.9f), (0f, 0f), turns: false);
        Ridge.Line(draft, ["models/paper_lanterns.glb"], (12f, 24f), (4f, 9f), (1f, 1f), (-0.4f, -1f), turns: false);
        FrontLights.Add(draft, Colour.FromHex("#FFE2BC"), 3.4f);
    }

    /// <summary>House by house, each in another colour.</summary>
    private static LandRow LineHouses(LevelDraft draft, float away, float up, float size) => new()
    {
        Things = [.. GetHouses(draft)],
        Away = new Vector2(away, away + 1.2f),
        Distance = new Vector2(5.6f, 6f) * size,
        Size = new Vector2(size, size),
        Up = up + Depth,
        Tints = { ["plaster_2"] = [Colour.FromHex("#C07A74"), Colour.FromHex("#B98A4E"), Colour.FromHex("#8C4652"), Colour.FromHex("#C9B08C"), Colour.FromHex("#6E6A8C")] },
    };

    private static IEnumerable<Template> GetHouses(LevelDraft draft) => ((string[])["gable_1", "gable_2", "gable_3"]).Select(name => Load(draft, name));

    private static Template Load(LevelDraft draft, string model) => draft.Assets.Load<Template>($"models/{model}.glb");
}
