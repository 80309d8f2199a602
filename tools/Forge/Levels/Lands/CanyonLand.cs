/*
 * Describes a canyon level through overrides of Land: CreateGround gives the shape and stones of
 * the ground, and Dress adds the view behind the way and two lines of things along it. Both work
 * on the LevelDraft they are given, and the class keeps no state.
 */
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Data;
using Korvalo.Game.Scenery.Lands;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>The edge of a red plateau, above a gorge full of pillars and table mountains.</summary>
public sealed class CanyonLand : Land
{
    public override Theme Theme => Theme.Canyon;

    public override string Colours => "canyon";

    /// <summary>
    /// The Back points start gently and then plunge: the second number gains 2.2 over the first
    /// 1.5, but 9.5 from 3 to 4.
    /// </summary>
    public override TrackLand CreateGround(LevelDraft draft) => new()
    {
        Stone = draft.Assets.Load<Template>("models/rock_boulder.glb"),
        StoneCount = 5f,
        Shape = new TrackShape { Depth = 13f, Layers = 1f, Back = [new(1.5f, 0.3f), new(3f, 2.5f), new(4f, 12f), new(6f, 30f)] },
    };

    public override void Dress(LevelDraft draft)
    {
        RandomSource random = draft.Random;
        // Drop, far size and cloud distance are drawn in this order from one random source, so
        // reordering these lines gives each another draw.
        Ridge.AddView(draft, new LandView
        {
            Water = draft.Assets.Load<Material>("materials/water/river.json"),
            Drop = random.Between(20f, 28f),
            Roll = 3.3f,
            Rise = 0.16f,
            Far = FarLand.Mesas,
            FarSize = random.Between(0.8f, 1.25f),
            CloudDistance = random.Between(90f, 180f),
            Crops = [new LandCrop { Thing = draft.Assets.Load<Template>("models/rock_tooth.glb"), Count = 14f, Away = new(14f, 50f), Size = new(1.5f, 4f) }],
        });
        Ridge.Line(draft, ["models/cactus.glb"], (8f, 28f), (2.2f, 2.8f), (0.7f, 1.2f), (0.2f, 0.3f));
        Ridge.Line(draft, ["models/rock_tooth.glb", "models/rock_boulder.glb", "models/rock_slab.glb"], (6f, 24f), (2.5f, 3.3f), (0.7f, 1.3f), (0.2f, 0.6f));
    }
}
