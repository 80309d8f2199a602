using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data;
using Korvalo.Game.Scenery.Lands;
using Korvalo.Game.Scenery.Ramps;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>On the backs of steam pipes through a works at dusk, over rivers of iron.</summary>
public sealed class IndustryLand : Land
{
    /// <summary>Metres from the path down to the ground, where it is lowest.</summary>
    private const float Drop = 5.5f;

    /// <summary>Metres from the path down to where legs hold its pipe.</summary>
    private const float Pipe = 2.1f;

    public override Theme Theme => Theme.Industry;

    public override string Colours => "industry";

    public override RampLook Ramps { get; } = new(
        RampData.RampMaterial.MetalRusty, RampData.PlankMaterial.Wood, RampData.BorderMaterial.Striped, RampData.SupportStandMaterial.MetalRusty);

    public override string Deck => "models/platform_metal.glb";

    public override TrackLand CreateGround(LevelDraft draft) => new()
    {
        HasGround = false,
        Shape = new TrackShape { Half = 1f, Bulge = 0f, Depth = 3f, Back = [new(0.1f, 0.2f), new(0.2f, 20f)] },
    };

    public override IEnumerable<TrackPart> CreateCarriers(LevelDraft draft)
    {
        // Wheels are dark, so that they need a lighter grating than pipes have elsewhere.
        yield return new TrackModels
        {
            Models = [Find(draft, "steam_pipe")],
            Tints = { ["iron"] = [Colour.FromHex("#8FA6AC")], ["soot_light"] = [Ridge.LoadColours(draft).Colours.GetValueOrDefault("pipe", Colour.FromHex("#456F77"))] },
        };
        const float tall = 4.2f, flare = 1.6f;
        float most = draft.Ground.Max(static piece => piece.Points.Max(static point => point.Y)) - draft.Ground.Min(static piece => piece.Points.Min(static point => point.Y));

        // Each storey of them is as wide as the feet of the one above.
        (float top, float size) = (Pipe, 1f);
        while (top < most + Drop)
        {
            top += tall * size;
            yield return new TrackModels { Models = [Find(draft, "pipe_leg")], Distance = 6f, Up = -top, Size = size };
            size *= flare;
        }
    }

    public override void Dress(LevelDraft draft)
    {
        RandomSource random = draft.Random;
        var view = new LandView { IsLevel = true, Drop = Drop, Roll = 1.2f, Rise = 0.03f, Far = FarLand.Plain, CloudDistance = random.Between(70f, 110f) };
        Ridge.AddView(
            draft,
            view,
            PourIron(draft),
            new Works(),
            new Works { IsFar = true, Away = new Vector2(165f, 175f), Distance = new Vector2(60f, 80f) },
            new LandRow { Things = [Find(draft, "chimney")], Away = new Vector2(55f, 80f), Distance = new Vector2(14f, 34f), Size = new Vector2(0.95f, 1.2f) },
            new LandRow { Things = [Find(draft, "cooling_tower")], IsFar = true, Away = new Vector2(108f, 136f), Distance = new Vector2(28f, 50f), Size = new Vector2(1.4f, 1.7f) });

        // Iron runs over the ground, and hollows nothing out.
        view.Pits.Clear();
        Ridge.Line(draft, ["models/valve.glb"], (14f, 40f), (1.15f, 1.16f), (1f, 1f), (0f, 0f), turns: false);
        FrontLights.Add(draft, Colour.FromHex("#FFE3B0"), 1.5f, 12f);
    }

    /// <summary>Iron runs through all pits that have water elsewhere, and lights them up.</summary>
    internal static IronRivers PourIron(LevelDraft draft)
    {
        List<LandPit> pits = [.. draft.Pits.Where(static pit => pit.HasWater)];
        foreach (LandPit pit in pits) AddGlow(draft, pit);
        return new IronRivers { Furnace = Find(draft, "furnace"), Embers = draft.Assets.Load<Template>("templates/props/embers.json"), Pits = pits };
    }

    /// <summary>Iron lights up what is above it.</summary>
    private static void AddGlow(LevelDraft draft, LandPit pit)
    {
        var place = new Vector3(-5f, pit.Floor + 1.5f, (pit.From + pit.To) * 0.5f);
        var glow = new SceneObject("Glow") { Components = { new Lamp { Colour = Colour.FromHex("#FF8426"), Intensity = 4.2f, Reach = 17f, Angle = 85f } } };
        glow.Transform.SetLocalPose(place, Rotations.Look(new Vector3(5f, 6f, 0.5f), Vector3.UnitY));
        draft.Add(glow);
    }

    private static Template Find(LevelDraft draft, string model) => draft.Assets.Load<Template>($"models/{model}.glb");
}
