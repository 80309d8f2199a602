/*
 * Dresses a fairground whose looks fall into groups, each with its own way pieces, view and rows.
 * CreateCarriers and Dress switch on the look separately, so a look can share its way with one
 * group and its scenery with none, as the swans do. View, Sky and Lake build the views, Sow makes
 * crops and Line makes rows, and Ridge puts the result into the draft.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Game.Data;
using Korvalo.Game.Scenery.Lands;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>A fair that belongs to no season. Each corner has a ground of its own, from a carousel's rim to the gravel of a fishbowl.</summary>
public sealed class FairLand : Land
{
    /// <summary>
    /// These have to be constants, since the switches below use them as patterns.
    /// </summary>
    private const string Candy = "fair_candy", Gallop = "fair_gallop", Swans = "fair_swans", Farewell = "fair_farewell";
    private const string Clouds = "fair_clouds", Tea = "fair_tea", Bulbs = "fair_bulbs", Coaster = "fair_coaster", Tent = "fair_tent", Wire = "fair_wire", Bowl = "fishbowl";

    public override Theme Theme => Theme.Special;

    public override string Colours => Candy;

    /// <summary>
    /// Candy, Gallop and Farewell are named in no switch and so get the carousel way and the
    /// default scenery. A new look added here does the same until it is given a case.
    /// </summary>
    public override IReadOnlyList<string> Looks { get; } = [Candy, Gallop, Swans, Farewell, Clouds, Tea, Bulbs, Coaster, Tent, Wire, Bowl];

    public override TrackLand CreateGround(LevelDraft draft) => new() { HasGround = false };

    public override IEnumerable<TrackPart> CreateCarriers(LevelDraft draft)
    {
        // Swans end in the last arm too and ride on carousel_way, although Dress gives them a lake
        // of their own.
        string way = draft.Design.Look switch
        {
            Clouds or Tea => "cloud_way",
            Bulbs or Coaster => "coaster_way",
            Tent or Wire => "ring_way",
            Bowl => "pebble_way",
            _ => "carousel_way",
        };
        yield return new TrackModels { Models = [Load(draft, way)], Distance = 6f };
    }

    /// <summary>
    /// Only the arm that matches is evaluated, so a level loads the models of its own look and no
    /// others.
    /// </summary>
    public override void Dress(LevelDraft draft)
    {
        (LandView view, LandRow[] rows) = draft.Design.Look switch
        {
            // One sees the tent's wall through gaps as well, and from up in the air the cloth above it.
            Tent or Wire => (View(14f, 0f, 0f),
                (LandRow[])[Line(draft, (30f, 30f), (10.7f, 10.7f), 1f, 6f, true, "tent_wall"), Line(draft, (46f, 46f), (20f, 20f), 2.2f, 6f, true, "tent_wall")]),
            Bowl => (View(5f, 3f, 0.1f, Sow(draft, "bowl_weed", 34f, (7f, 60f), (0.9f, 2.2f))), [Line(draft, (70f, 70f), (92f, 96f), 1f, -7f, false, "watching_cat")]),
            Clouds or Tea => (Sky(), [Line(draft, (38f, 60f), (44f, 70f), 1f, -3f, false, "big_top", "helter_skelter")]),
            Bulbs or Coaster => (View(9f, 2f, 0.04f, Sow(draft, "bulb_mast", 26f, (14f, 90f), (0.8f, 1.3f))),
                [Line(draft, (48f, 48f), (24f, 24f), 1f, 0f, false, "coaster_hill"), Line(draft, (24f, 34f), (30f, 50f), 0.9f, 0f, false, "big_top", "helter_skelter")]),
            Swans => (Lake(draft), [Line(draft, (62f, 62f), (24f, 24f), 1.1f, 0f, false, "coaster_hill")]),
            _ => (View(9f, 4f, 0.08f),
                [Line(draft, (24f, 40f), (20f, 34f), 0.95f, 0f, false, "big_top", "helter_skelter", "big_top"), Line(draft, (62f, 62f), (24f, 24f), 1.1f, 0f, false, "coaster_hill")]),
        };
        Ridge.AddView(draft, view, rows);
        // Without a distance the lamps stand 18 m apart, or 10.8 m over wide pits.
        if (draft.Design.Look is Bulbs or Coaster) FrontLights.Add(draft, Colour.FromHex("#FFE4B4"), 3.4f);
    }

    /// <summary>A lake where everybody else is a swan as well.</summary>
    private static LandView Lake(LevelDraft draft)
    {
        // Sow sets neither the facing nor the footing, so both are changed here before the crop
        // goes into the view.
        LandCrop swans = Sow(draft, "swan_boat", 5f, (12f, 60f), (1f, 1.5f));
        (swans.FacesTrack, swans.Footing) = (true, LandFooting.Afloat);
        LandView view = View(4f, 2f, 0.02f, swans);
        view.Flood = 1.7f;
        return view;
    }

    /// <summary>Clouds below, and clouds above them.</summary>
    private static LandView Sky()
    {
        // View switches clouds off with a distance of 0, so the distance is set again afterwards.
        LandView view = View(9f, 8f, 0.05f);
        view.CloudDistance = 26f;
        return view;
    }

    /// <summary>
    /// The crops at the end of a call are gathered into a new list; a call without them gives an
    /// empty list, not null.
    /// </summary>
    private static LandView View(float drop, float roll, float rise, params List<LandCrop> crops) =>
        new() { IsCarried = true, Drop = drop, Roll = roll, Rise = rise, Far = FarLand.None, CloudDistance = 0f, Crops = crops };

    private static LandCrop Sow(LevelDraft draft, string model, float count, (float From, float To) away, (float From, float To) size) =>
        new() { Thing = Load(draft, model), Count = count, Away = new Vector2(away.From, away.To), Size = new Vector2(size.From, size.To) };

    /// <summary>
    /// One size becomes a range of a tenth to either side: 2.2 gives 1.98 to 2.42. Equal ends in a
    /// range, as in (30f, 30f), fix the value, which the tent walls need to stand in an even row.
    /// </summary>
    private static LandRow Line(LevelDraft draft, (float From, float To) away, (float From, float To) distance, float size, float up, bool isFar, params string[] models) => new()
    {
        Things = [.. models.Select(model => Load(draft, model))], Away = new Vector2(away.From, away.To), Distance = new Vector2(distance.From, distance.To),
        Size = new Vector2(0.9f, 1.1f) * size, Up = up, IsFar = isFar,
    };

    private static Template Load(LevelDraft draft, string model) => draft.Assets.Load<Template>($"models/{model}.glb");
}
