using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data;
using Korvalo.Game.Scenery.Lands;
using Korvalo.Game.Scenery.Ramps;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>Mossy banks in still water, among mangroves under a large moon.</summary>
public sealed class SwampLand : Land
{
    public override Theme Theme => Theme.Swamp;

    public override string Colours => "swamp";

    public override RampLook Ramps { get; } = new(
        RampData.RampMaterial.WoodMossy, RampData.PlankMaterial.WoodMossy, RampData.BorderMaterial.WoodMossy, RampData.SupportStandMaterial.WoodMossy);

    public override TrackLand CreateGround(LevelDraft draft) => new()
    {
        Tufts = [Load(draft, "grass")],
        Stone = Load(draft, "rock_boulder"),
        StoneCount = 3f,
        Shape = new TrackShape { Seed = 4f, Depth = 4f, Hem = 0.22f, Back = [new(1.5f, 0.2f), new(3f, 1f), new(5f, 2.6f), new(8f, 10f)] },
    };

    public override void Dress(LevelDraft draft)
    {
        RandomSource random = draft.Random;
        Ridge.AddView(draft, new LandView
        {
            Flood = 1.6f,
            Drop = 2.6f,
            Roll = random.Between(1.4f, 2f),
            Rise = 0f,
            Glints = 340f,
            Far = FarLand.None,
            CloudDistance = 0f,
            Crops =
            [
                new LandCrop
                {
                    Thing = Load(draft, "mangrove"), Count = 5f, Away = new Vector2(9f, 26f),
                    Size = new Vector2(0.9f, 1.3f), Clearings = -1f, Footing = LandFooting.Wading,
                },
                new LandCrop
                {
                    Thing = Load(draft, "mangrove_far"), Count = 46f, Away = new Vector2(36f, 118f),
                    Size = new Vector2(1.1f, 1.9f), Clearings = 0f, Footing = LandFooting.Wading,
                },
                new LandCrop
                {
                    Thing = Load(draft, "lily"), Count = 40f, Away = new Vector2(5f, 24f),
                    Size = new Vector2(0.8f, 1.5f), Clearings = -0.2f, Footing = LandFooting.Afloat,
                },
            ],
        });
        draft.Add(new SceneObject("Moon") { Components = { new Moon { Ahead = 7f, Route = draft.Route } } });
        for (float z = draft.StartOfLand, height = 0f; z < draft.EndOfLand; z += random.Between(7f, 13f))
        {
            height = draft.HeightAt(z) ?? height;
            draft.Place("Fireflies", "effects/fireflies.json", new Vector3(-random.Between(1f, 8f), height, z));
        }

        FrontLights.Add(draft, Colour.FromHex("#F0FFD8"), 3.6f);
        Ridge.Line(draft, ["models/mushrooms.glb"], (6f, 20f), (1.6f, 2.2f), (0.8f, 1.2f), (0f, 0.1f));
    }

    private static Template Load(LevelDraft draft, string model) => draft.Assets.Load<Template>($"models/{model}.glb");
}
