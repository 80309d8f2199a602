using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Game.Data;
using Korvalo.Game.Scenery.Lands;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>A fair that belongs to no season. Each hour has a ground of its own, from a carousel's rim to the gravel of a fishbowl.</summary>
public sealed class FairLand : Land
{
    private const string Candy = "fair_candy", Clouds = "fair_clouds", Bulbs = "fair_bulbs", Tent = "fair_tent", Bowl = "fishbowl";

    public override Theme Theme => Theme.Special;

    public override string Colours => Candy;

    public override IReadOnlyList<string> Looks { get; } = [Candy, Clouds, Bulbs, Tent, Bowl];

    public override TrackLand CreateGround(LevelDraft draft) => new() { HasGround = false };

    public override IEnumerable<TrackPart> CreateCarriers(LevelDraft draft)
    {
        string way = draft.Design.Look switch { Clouds => "cloud_way", Bulbs => "coaster_way", Tent => "ring_way", Bowl => "pebble_way", _ => "carousel_way" };
        yield return new TrackModels { Models = [Load(draft, way)], Distance = 6f };
    }

    public override void Dress(LevelDraft draft)
    {
        (LandView view, LandRow[] rows) = draft.Design.Look switch
        {
            Tent => (View(14f, 0f, 0f), (LandRow[])[Line(draft, (30f, 30f), (12f, 12f), 1f, 6f, "tent_wall")]),
            Bowl => (View(5f, 3f, 0.1f, Sow(draft, "bowl_weed", 34f, (7f, 60f), (0.9f, 2.2f))), [Line(draft, (70f, 70f), (110f, 130f), 1f, -7f, "watching_cat")]),
            Clouds => (View(9f, 8f, 0.05f), [Line(draft, (38f, 60f), (44f, 70f), 1f, -3f, "big_top", "helter_skelter")]),
            Bulbs => (View(9f, 2f, 0.04f, Sow(draft, "bulb_mast", 26f, (14f, 90f), (0.8f, 1.3f))),
                [Line(draft, (48f, 48f), (24f, 24f), 1f, 0f, "coaster_hill"), Line(draft, (24f, 34f), (30f, 50f), 0.9f, 0f, "big_top", "helter_skelter")]),
            _ => (View(9f, 4f, 0.08f),
                [Line(draft, (24f, 40f), (20f, 34f), 0.95f, 0f, "big_top", "helter_skelter", "big_top"), Line(draft, (62f, 62f), (24f, 24f), 1.1f, 0f, "coaster_hill")]),
        };

        // One sees its wall through gaps as well.
        if (draft.Design.Look == Tent) rows[0].IsFar = true;
        Ridge.AddView(draft, view, rows);
    }

    private static LandView View(float drop, float roll, float rise, params List<LandCrop> crops) =>
        new() { IsCarried = true, Drop = drop, Roll = roll, Rise = rise, Far = FarLand.None, CloudDistance = 0f, Crops = crops };

    private static LandCrop Sow(LevelDraft draft, string model, float count, (float From, float To) away, (float From, float To) size) =>
        new() { Thing = Load(draft, model), Count = count, Away = new Vector2(away.From, away.To), Size = new Vector2(size.From, size.To) };

    private static LandRow Line(LevelDraft draft, (float From, float To) away, (float From, float To) distance, float size, float up, params string[] models) => new()
    {
        Things = [.. models.Select(model => Load(draft, model))], Away = new Vector2(away.From, away.To), Distance = new Vector2(distance.From, distance.To),
        Size = new Vector2(0.9f, 1.1f) * size, Up = up,
    };

    private static Template Load(LevelDraft draft, string model) => draft.Assets.Load<Template>($"models/{model}.glb");
}
