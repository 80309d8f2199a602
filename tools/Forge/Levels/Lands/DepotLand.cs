using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Data;
using Korvalo.Game.Scenery.Lands;
using Korvalo.Game.Scenery.Ramps;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>Over the roofs of a goods train on a quay by the sea, where the cranes are painted as giraffes.</summary>
public sealed class DepotLand : Land
{
    /// <summary>Metres from the path down to the rails.</summary>
    private const float Wagons = 3.58f;

    public override Theme Theme => Theme.Depot;

    public override string Colours => "depot";

    public override RampLook Ramps { get; } = new(
        RampData.RampMaterial.Plywood, RampData.PlankMaterial.Wood, RampData.BorderMaterial.Striped, RampData.SupportStandMaterial.Steel);

    public override string Deck => "models/platform_metal.glb";

    public override TrackLand CreateGround(LevelDraft draft) => new()
    {
        Shape = new TrackShape { Under = Wagons + 0.24f, Half = 3f, Bulge = 0f, Depth = 3f, Hem = 0f, Rough = 0f, Back = [new(3f, 0f), new(3.1f, 4f), new(3.2f, 20f)] },
    };

    public override IEnumerable<TrackPart> CreateCarriers(LevelDraft draft)
    {
        yield return new TrackModels { Models = [Load(draft, "platform_metal")] };
        yield return new TrackModels { Models = [Load(draft, "tank_wagon"), Load(draft, "tank_wagon")], Distance = 10.4f, Up = -Wagons };
        yield return new TrackModels { Models = [Load(draft, "rails")], Up = -Wagons };
    }

    public override void Dress(LevelDraft draft)
    {
        RandomSource random = draft.Random;
        Ridge.AddView(
            draft,
            new LandView { IsLevel = true, Drop = 14f, Roll = 0f, Rise = 0f, Sea = 5.4f, Far = FarLand.None, CloudDistance = random.Between(90f, 140f) },
            new LandRow { Things = [Find(draft, "giraffe")], IsFar = true, Away = new Vector2(120f, 170f), Distance = new Vector2(40f, 62f), Size = new Vector2(2.9f, 3.4f) },
            new LandRow { Things = [Find(draft, "freighter")], Away = new Vector2(70f, 95f), Distance = new Vector2(90f, 140f), Size = new Vector2(1f, 1.2f) });
    }

    private static Mesh Load(LevelDraft draft, string model) => draft.Assets.Load<Mesh>($"models/{model}.glb");

    private static Template Find(LevelDraft draft, string model) => draft.Assets.Load<Template>($"models/{model}.glb");
}
