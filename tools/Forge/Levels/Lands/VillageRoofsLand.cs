/*
 * Replaces the ground of the village land with rows of roofs and houses under the way and its
 * roadside things with chimneys, while the view still comes from the inherited Dress.
 */
using Korvalo.Engine.Maths;
using Korvalo.Game.Scenery.Lands;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>The same villages, ridden from roof to roof.</summary>
public sealed class VillageRoofsLand : VillageLand
{
    /// <summary>
    /// This name must also be in June of VillageLand, or Dress would add the harvest.
    /// </summary>
    public override IReadOnlyList<string> Looks => ["village_roofs"];

    public override TrackLand CreateGround(LevelDraft draft) => new()
    {
        HasGround = false,
        Shape = new TrackShape { Bulge = 0f, Depth = 3f, Back = [new(3.4f, 0f), new(3.5f, 30f)] },
    };

    public override IEnumerable<TrackPart> CreateCarriers(LevelDraft draft)
    {
        // Houses hang at 1.6 - 2.59 = -0.99, so they stay 1.6 above the roofs' origin at -2.59.
        // One comes for every two roofs, as 12.2 is twice 6.1.
        const float roofHeight = 2.59f, eaves = 1.6f;
        yield return new TrackModels { Models = [Load(draft, "roofs")], Distance = 6.1f, Up = -roofHeight };
        yield return new TrackModels
        {
            Models = [Load(draft, "roof_house")], Distance = 12.2f, Up = eaves - roofHeight,
            Tints = { ["plaster"] = [Colour.FromHex("#FFF8EC"), Colour.FromHex("#F7DFB4"), Colour.FromHex("#F2C9A0")] },
        };
    }

    protected override void LineWay(LevelDraft draft) =>
        Ridge.Line(draft, ["models/chimney_1.glb", "models/chimney_2.glb", "models/chimney_3.glb"], (9f, 22f), (1.3f, 1.6f), (0.8f, 1.1f), (0.4f, 0.6f), turns: false);
}
