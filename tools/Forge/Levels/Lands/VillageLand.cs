/*
 * Dresses the surroundings of village levels in one of two seasons, which IsJune reads from the
 * design's look. CreateGround chooses the tufts and stones beside the way. Dress describes the
 * wider view, hands it to Ridge.AddView with groups of houses, trees and animals, and ends with
 * LineWay, which a derived land can replace while it keeps the view. Nothing is remembered between
 * calls: each method asks the draft again.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Data;
using Korvalo.Game.Scenery.Lands;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>A way between fields on the last day of harvest, before villages with red roofs and rows of poplars.</summary>
public class VillageLand : Land
{
    /// <summary>Looks of May and June. All others are of the last day of harvest.</summary>
    private static readonly string[] June = ["village_may", "village_dawn", "village_noon", "village_lavender", "village_fair", "village_roofs"];

    public override Theme Theme => Theme.Village;

    public override string Colours => "village";

    /// <summary>
    /// Grass is listed twice and so fills two of the three tuft entries. Only the tall tufts follow
    /// the season: flowers in June, wheat otherwise.
    /// </summary>
    public override TrackLand CreateGround(LevelDraft draft) => new()
    {
        Tufts = [Load(draft, "grass"), Load(draft, "grass"), Load(draft, "flowers")],
        TuftCount = 10f,
        TallTufts = [Load(draft, IsJune(draft) ? "flowers" : "wheat")],
        TallTuftCount = 16f,
        Stone = Load(draft, "rock_boulder"),
        StoneCount = 5f,
    };

    public override void Dress(LevelDraft draft)
    {
        RandomSource random = draft.Random;
        bool isJune = IsJune(draft);
        // Random values are drawn in the order written here: drop, roll, far size, then the count
        // of broadleaf trees. Moving or adding a draw gives existing seeds other surroundings.
        var view = new LandView
        {
            Water = draft.Assets.Load<Material>("materials/water/light.json"),
            Drop = random.Between(7f, 9f),
            Roll = random.Between(4f, 6f),
            Flood = draft.Design.Ponds,
            Glints = draft.Design.Ponds > 0f ? 30f : 0f,
            Cover = LandCover.Fields,
            Far = FarLand.Downs,
            FarSize = random.Between(0.8f, 1.2f),
            Crops =
            [
                new LandCrop { Thing = Load(draft, "broadleaf_far"), Count = random.Between(30f, 50f), Clearings = 0.05f, Away = new Vector2(24f, 110f) },
                new LandCrop { Thing = Load(draft, isJune ? "apple_tree" : "sheaf"), Count = isJune ? 14f : 60f, Clearings = 0.1f, Away = new Vector2(13f, 40f), Size = new Vector2(0.9f, 1.3f) },
            ],
        };
        // With ponds the village stands alone; poplars and the group of the season, pasture or
        // harvest, come only where there are none.
        LandGroup[] groups = draft.Design.Ponds > 0f ? [CreateVillage(draft)] : [CreateVillage(draft), CreatePoplars(draft), isJune ? CreatePasture(draft) : CreateHarvest(draft)];
        Ridge.AddView(draft, view, groups);
        LineWay(draft);
    }

    /// <summary>Puts things beside the way.</summary>
    protected virtual void LineWay(LevelDraft draft)
    {
        bool isJune = IsJune(draft);
        Ridge.Line(draft, isJune ? GetPaths("flowers", "flowers", "hedge", "flowers", "milk_can") : GetPaths("sheaf", "sheaf", "hay_bale"), (5f, 16f), (2.4f, 4f), (0.8f, 1.1f), (0.1f, 0.5f));
        Ridge.Line(draft, isJune ? GetPaths("cow", "scarecrow", "cow") : GetPaths("scarecrow"), (38f, 70f), (2.6f, 3.2f), (1.1f, 1.3f), (0.1f, 0.3f), turns: false);
    }

    /// <summary>
    /// Places are counted from the church at 0, 0; the farthest house, at 2, 20, is about 20.1 away
    /// from it. Both models are parameters, so that the same plan can be built of others.
    /// </summary>
    internal static LandGroup CreateVillage(LevelDraft draft, string house = "cottage", string church = "church")
    {
        (float X, float Z, float Turn)[] houses = [(10f, -8f, -20f), (7f, 11f, -15f), (-6f, -12f, 5f), (-10f, 13f, 30f), (13f, 2f, 80f), (-16f, -1f, -20f), (2f, 20f, 10f)];
        return new LandGroup
        {
            Things = [Put(draft, church, 0f, 0f, 8f, 1.2f), .. houses.Select(place => Put(draft, house, place.X, place.Z, place.Turn, 1.1f))],
            Distance = 120f,
            Away = 50f,
            Room = 24f,
        };
    }

    /// <summary>They lead the eye into the distance.</summary>
    private static LandGroup CreatePoplars(LevelDraft draft) => new()
    {
        Things = [.. Enumerable.Range(0, 12).Select(i => Put(draft, "poplar", 14f - 2.6f * i, 2.9f * (i - 6), i * 77f, 0.8f + 0.05f * (i * 5 % 6)))],
        Distance = 95f,
        Away = 46f,
        Room = 12f,
    };

    /// <summary>
    /// The whole name must match, case included; a look that isn't listed gets the harvest.
    /// </summary>
    private static bool IsJune(LevelDraft draft) => June.Contains(draft.Design.Look);

    private static LandGroup CreatePasture(LevelDraft draft) => new()
    {
        Things = [Put(draft, "barn", -6f, 0f, 20f, 1.1f), Put(draft, "cow", 4f, -5f, 70f, 1.1f), Put(draft, "cow", 7f, 3f, -30f, 1f), Put(draft, "cow", 2f, 8f, 160f, 1.1f), Put(draft, "apple_tree", -3f, 11f, 0f, 1.1f)],
        Distance = 70f,
        Away = 22f,
        Room = 10f,
    };

    /// <summary>
    /// Sheaves stand in three columns and four rows, as i / 3 drops the remainder: i = 7 is column
    /// 1, row 2, which gives X = 2.6 - 8 = -5.4 and Z = 5.2 - 4 = 1.2.
    /// </summary>
    private static LandGroup CreateHarvest(LevelDraft draft) => new()
    {
        Things = [Put(draft, "harvest_cart", 0f, 0f, 14f, 1.2f), .. Enumerable.Range(0, 12).Select(i => Put(draft, "sheaf", 2.6f * (i % 3) - 8f, 2.6f * (i / 3) - 4f, i * 50f, 1f))],
        Distance = 70f,
        Away = 20f,
        Room = 8f,
    };

    private static LandProp Put(LevelDraft draft, string model, float x, float z, float turn, float size) =>
        new() { Template = Load(draft, model), X = x, Z = z, Turn = turn, Size = size, Sink = 0.3f };

    protected static Template Load(LevelDraft draft, string model) => draft.Assets.Load<Template>($"models/{model}.glb");

    /// <summary>
    /// Ridge.Line takes paths, where crops and props take loaded templates.
    /// </summary>
    private static string[] GetPaths(params string[] models) => [.. models.Select(static model => $"models/{model}.glb")];
}
