/*
 * Sets up a harbour level at night, where the way runs on containers and Dress puts water, a far
 * harbour, lamps and small things around it. How far the land lies below depends on the pits in
 * the draft, which ChooseDrop reads while the view is being built.
 */
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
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

    /// <summary>
    /// The Back points go from 0 to 30 within 0.1, so the stack ends in an almost sheer wall.
    /// </summary>
    public override TrackLand CreateGround(LevelDraft draft) => new()
    {
        Carrier = TrackCarrier.Containers,
        Shape = new TrackShape { Bulge = 0f, Depth = 3f, Hem = 0f, Rough = 0f, EdgeGlow = 0.2f, Back = [new(1f, 0f), new(1.05f, 0.4f), new(1.1f, 30f)] },
    };

    public override void Dress(LevelDraft draft)
    {
        RandomSource random = draft.Random;
        Ridge.AddView(draft, new LandView
        {
            Water = draft.Assets.Load<Material>("materials/water/river.json"),
            Drop = ChooseDrop(draft),

            // Hills between its parts would be strange in a harbour.
            IsLevel = draft.Route is not null,
            Roll = 0f,
            Rise = 0f,
            Far = FarLand.Harbour,
            FarSize = random.Between(0.9f, 1.3f),
            CloudDistance = 0f,
        });
        Ridge.Line(draft, ["templates/props/floodlight.json"], (18f, 30f), (2f, 2.1f), (1f, 1.3f), (0f, 0f), turns: false);
        FrontLights.Add(draft, Colour.FromHex("#FFE4B8"), 3.2f);
        Ridge.Line(draft, ["models/cone.glb", "models/barrel.glb", "models/tyre_stack.glb"], (9f, 30f), (1.3f, 1.4f), (0.9f, 1f), (0f, 0f));
    }

    /// <summary>The quays lie a little above the water.</summary>
    private static float ChooseDrop(LevelDraft draft)
    {
        const float quay = 1.5f, least = 3.5f;
        // Serves three times: it stands in for the depth of a pit where HeightAt gives null, it
        // caps the result, and it keeps Min from throwing when there are no pits.
        float usual = draft.Random.Between(6f, 9f);
        // The shallowest pit less the quay decides, within 3.5 and the usual drop. With a usual
        // drop of 8, a pit 6.5 deep gives 5, one 4 deep gives 2.5 and so 3.5, and one without a
        // height at its start gives 8 - 1.5 = 6.5.
        return MathF.Max(least, draft.Pits.Select(pit => (draft.HeightAt(pit.From) ?? pit.Floor + usual) - pit.Floor - quay).Append(usual).Min());
    }
}
