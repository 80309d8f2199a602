using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Data;
using Korvalo.Game.Scenery.Lands;
using Korvalo.Game.Scenery.Ramps;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>On the backs of steam pipes through a works at dusk, over rivers of iron.</summary>
public sealed class IndustryLand : Land
{
    public override Theme Theme => Theme.Industry;

    public override string Colours => "industry";

    public override RampLook Ramps { get; } = new(
        RampData.RampMaterial.MetalRusty, RampData.PlankMaterial.Wood, RampData.BorderMaterial.Striped, RampData.SupportStandMaterial.MetalRusty);

    public override string Deck => "models/platform_metal.glb";

    public override TrackLand CreateGround(LevelDraft draft) => new() { HasGround = false };

    public override IEnumerable<TrackPart> CreateCarriers(LevelDraft draft)
    {
        yield return new TrackModels { Models = [Load(draft, "steam_pipe")] };
        yield return new TrackModels { Models = [Load(draft, "pipe_leg")], Distance = 6f, Up = -6.2f };
        yield return new TrackModels { Models = [Load(draft, "pipe_leg")], Distance = 6f, Up = -10.4f };
    }

    public override void Dress(LevelDraft draft)
    {
        RandomSource random = draft.Random;
        Ridge.AddView(
            draft,
            new LandView { Water = draft.Assets.Load<Material>("materials/water/molten.json"), Drop = 6.5f, Roll = 1.2f, Rise = 0.03f, Far = FarLand.None, CloudDistance = 0f },
            new LandRow { Things = [Find(draft, "chimney")], Away = new Vector2(55f, 80f), Distance = new Vector2(14f, 34f), Size = new Vector2(0.95f, 1.2f) },
            new LandRow { Things = [Find(draft, "cooling_tower")], IsFar = true, Away = new Vector2(108f, 136f), Distance = new Vector2(32f, 60f), Size = new Vector2(1.4f, 1.7f) });
        Ridge.Line(draft, ["models/valve.glb"], (5f, 24f), (1.15f, 1.16f), (1f, 1f), (0f, 0f), turns: false);
        FrontLights.Add(draft, Colour.FromHex("#FFE3B0"), 1.9f);
    }

    private static Mesh Load(LevelDraft draft, string model) => draft.Assets.Load<Mesh>($"models/{model}.glb");

    private static Template Find(LevelDraft draft, string model) => draft.Assets.Load<Template>($"models/{model}.glb");
}
