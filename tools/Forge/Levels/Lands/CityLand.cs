using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data;
using Korvalo.Game.Scenery.Lands;
using Korvalo.Game.Scenery.Ramps;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>A way over stacks of containers in a harbour at night, before a town with lit windows.</summary>
public sealed class CityLand : Land
{
    public override Theme Theme => Theme.CityNight;

    public override string Colours => "city";

    public override RampLook Ramps { get; } = new(
        RampData.RampMaterial.Plywood, RampData.PlankMaterial.Wood, RampData.BorderMaterial.Steel, RampData.SupportStandMaterial.Steel);

    public override string Deck => "models/platform_metal.glb";

    public override TrackLand CreateGround(LevelDraft draft) => new()
    {
        HasContainers = true,
        Shape = new TrackShape { Bulge = 0f, Depth = 3f, Hem = 0f, Rough = 0f, EdgeGlow = 0.2f, Back = [new(1f, 0f), new(1.05f, 0.4f), new(1.1f, 30f)] },
    };

    public override void Dress(LevelDraft draft)
    {
        RandomSource random = draft.Random;
        Ridge.AddView(draft, new LandView
        {
            Water = draft.Assets.Load<Material>("materials/water/river.json"),
            Drop = ChooseDrop(draft),
            Roll = 0f,
            Rise = 0f,
            Far = FarLand.Harbour,
            FarSize = random.Between(0.9f, 1.3f),
            CloudDistance = 0f,
        });
        Ridge.Line(draft, ["templates/props/floodlight.json"], (18f, 30f), (2f, 2.1f), (1f, 1.3f), (0f, 0f), turns: false);
        LightFronts(draft);
        Ridge.Line(draft, ["models/cone.glb", "models/barrel.glb", "models/tyre_stack.glb"], (9f, 30f), (1.3f, 1.4f), (0.9f, 1f), (0f, 0f));
    }

    /// <summary>The quays lie a little above the water.</summary>
    private static float ChooseDrop(LevelDraft draft)
    {
        const float quay = 1.5f, least = 3.5f;
        float usual = draft.Random.Between(6f, 9f);
        return MathF.Max(least, draft.Pits.Select(pit => (draft.HeightAt(pit.From) ?? pit.Floor + usual) - pit.Floor - quay).Append(usual).Min());
    }

    /// <summary>Lamps behind the camera, for all that faces it. Over pits they hang higher, where bikes fly.</summary>
    private static void LightFronts(LevelDraft draft)
    {
        const float distance = 18f, reach = 19f, angle = 40f, wide = 10f, flight = 5f;
        float height = 0f;
        bool isOverPit = false;
        for (float z = draft.StartOfLand; z < draft.EndOfLand; z += isOverPit ? distance * 0.6f : distance)
        {
            isOverPit = draft.Pits.Any(pit => pit.To - pit.From > wide && pit.From - wide < z && z < pit.To + wide);
            height = draft.HeightAt(z) ?? height;
            float up = isOverPit ? flight : 0f;
            var light = new SceneObject("Front light")
            {
                Components = { new Lamp { Colour = Colour.FromHex("#FFE4B8"), Intensity = 3.2f, Reach = reach + up, Angle = angle } },
            };
            light.Transform.SetLocalPose(new Vector3(8.5f, height + up + 7f, z), Rotations.Look(new Vector3(-8.5f, -7f, 0.6f), Vector3.UnitY));
            draft.Add(light);
        }
    }
}
