using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Game.Data;
using Korvalo.Game.Scenery.Lands;
using Korvalo.Game.Scenery.Ramps;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>Over the roofs of a goods train on a quay by the sea, where the cranes are painted as giraffes.</summary>
public class DepotLand : Land
{
    /// <summary>Metres from the path down to the rails.</summary>
    protected const float Wagons = 3.58f;

    /// <summary>Metres down to a sea that nobody sees. Where there is one, the land isn't dug away under gaps.</summary>
    protected const float Deep = 60f;

    private const string Dawn = "depot_dawn", Night = "depot_signals";

    public override Theme Theme => Theme.Depot;

    public override string Colours => "depot";

    public override RampLook Ramps { get; } = new(
        RampData.RampMaterial.Plywood, RampData.PlankMaterial.Wood, RampData.BorderMaterial.Striped, RampData.SupportStandMaterial.Steel);

    public override string Deck => "models/platform_metal.glb";

    public override TrackLand CreateGround(LevelDraft draft)
    {
        // By night another train stands beside this one.
        float quay = draft.Design.Look == Night ? 5.5f : 3f;
        return new TrackLand
        {
            Shape = new TrackShape
            {
                Under = Wagons + 0.24f, Half = 3f, Bulge = 0f, Depth = 3f, Hem = 0f, Rough = 0f, Back = [new(quay, 0f), new(quay + 0.1f, 4f), new(quay + 0.2f, 20f)],
            },
        };
    }

    public override IEnumerable<TrackPart> CreateCarriers(LevelDraft draft)
    {
        yield return new TrackModels { Models = [Find(draft, "platform_metal")] };
        yield return new TrackModels
        {
            Models = [Find(draft, "tank_wagon"), Find(draft, "box_wagon"), draft.Assets.Load<Template>("templates/props/container_wagon.json")],
            Distance = 10.4f, Up = -Wagons,
            Tints = { ["lagoon"] = [Colour.FromHex("#FF5A2B"), Colour.FromHex("#14AFA8"), Colour.FromHex("#FFC531")] },
        };
        yield return new TrackModels { Models = [Find(draft, "rails")], Up = -Wagons };
    }

    public override void Dress(LevelDraft draft)
    {
        RandomSource random = draft.Random;
        Ridge.AddView(
            draft,
            new LandView { IsLevel = true, Drop = 14f, Roll = 0f, Rise = 0f, Sea = 5.4f, Far = FarLand.Plain, CloudDistance = random.Between(90f, 140f) },
            new LandRow { Things = [Find(draft, "giraffe")], IsFar = true, Away = new Vector2(120f, 170f), Distance = new Vector2(34f, 56f), Size = new Vector2(2.9f, 3.4f) },
            new LandRow { Things = [Find(draft, "freighter")], Away = new Vector2(70f, 95f), Distance = new Vector2(90f, 140f), Size = new Vector2(1f, 1.2f) });
        Ridge.Line(draft, ["models/gull.glb"], (5f, 26f), (1.55f, 1.7f), (1.2f, 1.4f), (0f, 0f));
        if (draft.Design.Look == Dawn) Ridge.Line(draft, ["templates/props/floodlight_warm.json"], (18f, 28f), (1.7f, 1.75f), (1f, 1f), (0f, 0f), turns: false);
        Ridge.Line(draft, ["models/bollard.glb"], (9f, 14f), (4.4f, 4.5f), (1f, 1.2f), (Wagons + 0.2f, Wagons + 0.2f));
    }

    /// <summary>One thing after the other behind the way, each as far from it as the others, also where that is open.</summary>
    /// <param name="distance">Metres from one to the next, at least and at most.</param>
    protected static LandRow Line(LevelDraft draft, float away, (float From, float To) distance, float up, params string[] models) => new()
    {
        Things = [.. models.Select(model => Find(draft, model))], IsFar = true, Away = new Vector2(away), Distance = new Vector2(distance.From, distance.To), Up = up,
    };

    protected static Template Find(LevelDraft draft, string model) => draft.Assets.Load<Template>($"models/{model}.glb");
}
