using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Scenery.Lands;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>The same villages in December: snow on their roofs, and light in their windows.</summary>
public sealed class DecemberLand : VillageLand
{
    public override string Colours => "village_snow";

    public override IReadOnlyList<string> Looks { get; } = ["village_snow", "village_crisp", "village_eve", "village_bells"];

    public override string Deck => "models/bell_beam.glb";

    public override TrackLand CreateGround(LevelDraft draft) => new() { Stone = Load(draft, "rock_boulder"), StoneCount = 5f };

    public override void Dress(LevelDraft draft)
    {
        RandomSource random = draft.Random;
        var view = new LandView
        {
            Water = draft.Assets.Load<Material>("materials/water/light.json"),
            Drop = random.Between(7f, 9f),
            Roll = random.Between(4f, 6f),
            Flood = draft.Design.Ponds,
            Cover = LandCover.Fields,
            Far = FarLand.Downs,
            FarSize = random.Between(0.8f, 1.2f),
            Crops =
            [
                new LandCrop { Thing = Load(draft, "pine_snow_far"), Count = random.Between(50f, 80f), Clearings = 0.05f, Away = new Vector2(20f, 110f) },
                new LandCrop { Thing = Load(draft, "broadleaf_far"), Count = random.Between(12f, 22f), Clearings = 0.05f, Away = new Vector2(24f, 110f) },
            ],
        };
        Ridge.AddView(draft, view, CreateVillage(draft, "cottage_snow", "church_snow"));
        LineWay(draft);
    }

    protected override void LineWay(LevelDraft draft) =>
        Ridge.Line(draft, ["models/pine_snow.glb", "models/pine_snow.glb", "models/hedge.glb"], (9f, 26f), (3f, 5f), (0.8f, 1.2f), (0.1f, 0.5f));
}
