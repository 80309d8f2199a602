/*
 * Dresses open country seen from the wagons that DepotLand provides, with geese or sunflowers
 * depending on the look. Ground and view both start from the inherited Wagons height, and Dress
 * adds fields, a row of poplars, one building and a line of gulls.
 */
using System.Numerics;
using Korvalo.Game.Scenery.Lands;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>Over the roofs of a goods train that crosses the open country: meadows full of geese, or fields of sunflowers.</summary>
public sealed class FieldsLand : DepotLand
{
    private const string Geese = "goose_meadow";

    public override string Colours => "sunflower_evening";

    public override IReadOnlyList<string> Looks => [Colours, Geese];

    /// <summary>
    /// Under and Drop in Dress both build on Wagons, so a change of that height moves them
    /// together.
    /// </summary>
    public override TrackLand CreateGround(LevelDraft draft) => new()
    {
        Shape = new TrackShape { Under = Wagons + 0.24f, Half = 3f, Bulge = 0.8f, Depth = 3f, Rough = 0.3f, Back = [new(1.6f, 0.25f), new(5f, 2f), new(8f, 6f)] },
    };

    public override void Dress(LevelDraft draft)
    {
        // Decides both the crops and the building: geese come with a barn, and any other look gets
        // sunflowers and a windmill.
        bool hasGeese = draft.Design.Look == Geese;
        // The nine poplars run slantwise through their group, from X 8, Z -16 to X -8, Z 16. The
        // remainder i * 5 % 6 goes 0, 5, 4, 3 and so on, which mixes sizes between 0.9 and 1.2
        // without a random draw.
        Ridge.AddView(
            draft,
            new LandView
            {
                Drop = Wagons + 2.4f, Roll = 2f, Rise = 0.05f, Sea = Deep, Far = FarLand.Downs, FarSize = 0.8f, CloudDistance = draft.Random.Between(70f, 110f),
                Crops = hasGeese
                    ? [Sow(draft, "goose_far", 230f, 9f, (1.2f, 1.7f), faces: false), Sow(draft, "broadleaf_far", 14f, 40f, (1f, 1.6f), faces: false)]
                    : [Sow(draft, "sunflower_far", 760f, 11f, (1.6f, 2.2f), faces: true)],
            },
            new LandGroup
            {
                Things = [.. Enumerable.Range(0, 9).Select(i => new LandProp { Template = Find(draft, "poplar"), X = 8f - 2f * i, Z = 4f * (i - 4), Turn = i * 77f, Size = 0.9f + 0.06f * (i * 5 % 6), Sink = 0.3f })],
                Distance = 70f, Away = 44f, Room = 10f,
            },
            new LandGroup
            {
                Things = [new LandProp { Template = Find(draft, hasGeese ? "barn" : "windmill"), Turn = 20f, Size = hasGeese ? 1.4f : 1.1f }],
                Distance = 130f, Away = 34f, Room = 9f,
            });
        Ridge.Line(draft, ["models/gull.glb"], (12f, 36f), (1.55f, 1.7f), (1.2f, 1.4f), (0f, 0f));
    }

    /// <summary>
    /// Only the near edge of a field varies; the far edge is 90 for all, so from must stay below
    /// that.
    /// </summary>
    private static LandCrop Sow(LevelDraft draft, string thing, float count, float from, (float From, float To) size, bool faces) => new()
    {
        Thing = Find(draft, thing), Count = count, Clearings = -0.5f, Away = new Vector2(from, 90f), Size = new Vector2(size.From, size.To), FacesTrack = faces,
    };
}
