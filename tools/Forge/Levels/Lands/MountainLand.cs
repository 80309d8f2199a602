using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Models;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Data;
using Korvalo.Game.Scenery.Lands;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>A grassy ridge before a wooded valley and a snowy range.</summary>
public sealed class MountainLand : Land
{
    public override Theme Theme => Theme.Forest;

    public override void LayGround(LevelDraft draft) => Ridge.LayGround(draft, () => new TrackLand
    {
        Colours = draft.Assets.Load<ColourScheme>("data/colours/mountain.json"),
        Tufts = [draft.Assets.Load<Template>("models/grass.glb")],
        Stone = draft.Assets.Load<Template>("models/rock_boulder.glb"),
    });

    public override void Dress(LevelDraft draft)
    {
        RandomSource random = draft.Random;
        Ridge.AddView(draft, new LandView
        {
            Colours = draft.Assets.Load<ColourScheme>("data/colours/mountain.json"),
            Water = draft.Assets.Load<Material>("materials/water/light.json"),
            Drop = random.Between(8f, 11f),
            Roll = random.Between(4f, 7f),
            FarSize = random.Between(0.8f, 1.3f),
            CloudDistance = random.Between(70f, 130f),
            Crops =
            [
                new LandCrop
                {
                    Thing = draft.Assets.Load<Template>("models/pine_far.glb"),
                    NearThing = draft.Assets.Load<Template>("models/pine.glb"),
                    Count = random.Between(110f, 170f),
                    Clearings = random.Between(-0.2f, 0.05f),
                },
            ],
        });
        Ridge.Line(draft, ["models/pine.glb", "models/pine.glb", "models/broadleaf.glb"], (5f, 19f), (3.8f, 5.8f), (1f, 1.6f), (0.6f, 1.4f));
        Ridge.Line(draft, ["models/bush.glb", "models/rock_tooth.glb", "models/rock_boulder.glb"], (12f, 34f), (2.6f, 3.2f), (0.7f, 1.1f), (0.2f, 0.3f));
    }
}
