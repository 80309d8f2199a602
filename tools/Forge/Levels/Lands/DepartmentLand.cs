/*
 * Builds the levels inside and around the works from a table with one Department for each look.
 * Ground, ramps, deck and colours are passed on from a shared IndustryLand, while CreateCarriers
 * and Dress look up the Department by the draft's look and read everything special from it.
 * CreateCarriers lays the pieces one rides on and the legs below them. Dress then chooses between
 * an open plain with chimneys and a closed hall, and adds moon, things and lamps where the entry
 * asks for them.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data;
using Korvalo.Game.Scenery.Lands;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>Parts of the works where one rides over what they make, keep or throw away. Each look is another one.</summary>
public sealed class DepartmentLand : Land
{
    /// <summary>
    /// One instance serves every level of this class, and only as a source of values: it is never
    /// dressed itself.
    /// </summary>
    private static readonly IndustryLand Usual = new();

    /// <summary>
    /// The keys are the names of the looks, and what an entry leaves out comes from the defaults in
    /// Department. So industry_blue, which sets only ways, a row and IsOutdoors, gets a floor 5.6 m
    /// down, legs and no lamps. A key written twice raises no error, as the later entry replaces
    /// the earlier one.
    /// </summary>
    private static readonly Dictionary<string, Department> All = new()
    {
        ["industry_smoke"] = new() { Ways = ["locker_way"], Light = 0.6f, LightColour = "#FFE0C0", IsOutdoors = true, Rows = [new("time_cards", 14f, 17f, 70f, 95f, 3.2f)] },
        ["industry_blue"] = new() { Ways = ["belt_way"], IsOutdoors = true, Rows = [new("overalls", 9f, 15f, 16f, 26f, 1.5f)] },
        ["industry_glow"] = new() { Ways = ["soup_way", "soup_way_2"], Light = 1.5f, LightColour = "#FFE3B0", IsOutdoors = true, HasIron = true, Tower = "stock_pot" },
        ["industry_post"] = new() { Ways = ["parcel_way", "parcel_way_2"], Light = 1.3f, LightColour = "#FFE2B4", Thing = "parcels", Rows = [new("parcels", 12f, 17f, 9f, 15f, 2.4f)] },
        ["industry_bakery"] = new() { Ways = ["bread_way"], Light = 0.8f, LightColour = "#FFF0D0", Thing = "bread_roll", Rows = [new("hot_stove", 15f, 16f, 12f, 16f, 1.7f)] },
        ["industry_roofs"] = new() { Ways = ["roof_way"], Depth = 9f, Light = 0.8f, LightColour = "#FFD0A8", Thing = "chimney_2", IsOutdoors = true, Roll = 3f, Rows = [new("smoke_bank", 31f, 40f, 12f, 18f, 1.4f), new("smoke_bank", 46f, 80f, 8f, 14f, 2.1f)] },
        ["industry_canteen"] = new() { Ways = ["canteen_counter"], Depth = 2.8f, IsOnStilts = false, Light = 1f, LightColour = "#FFE6B8", Rows = [new("canteen_table", 6f, 6f, 9f, 9f, 1f), new("canteen_table", 10f, 10f, 9f, 9f, 1f)] },
        ["industry_scrap"] = new() { Ways = ["scrap_way"], Light = 0.6f, LightColour = "#FFF6C8", IsOutdoors = true, Rows = [new("rejects", 8f, 18f, 9f, 15f, 2.2f), new("tower_crane", 38f, 50f, 60f, 90f, 1f)] },
        ["industry_midnight"] = new() { Ways = ["night_way"], Light = 1f, LightColour = "#D8E4FF", IsOutdoors = true, HasMoon = true, Rows = [new("last_hammer", 13f, 20f, 22f, 34f, 1.5f)] },
        ["industry_spring"] = new() { Ways = ["key_way"], Piece = 4f, Light = 1.2f, LightColour = "#FFE8C0", Rows = [new("great_organ", 15f, 16f, 40f, 60f, 1f)] },
        ["industry_morning"] = new() { Ways = ["hand_way"], Light = 1f, LightColour = "#FFE6D0", Rows = [new("waving_arm", 12f, 15f, 17f, 24f, 1.1f)] },
    };

    public override Theme Theme => Theme.Industry;

    public override string Colours => Usual.Colours;

    /// <summary>
    /// Taken from the table, so a new entry there is offered as a look without a change here.
    /// </summary>
    public override IReadOnlyList<string> Looks { get; } = [.. All.Keys];

    public override RampLook Ramps => Usual.Ramps;

    public override string Deck => Usual.Deck;

    public override TrackLand CreateGround(LevelDraft draft) => Usual.CreateGround(draft);

    public override IEnumerable<TrackPart> CreateCarriers(LevelDraft draft)
    {
        const float stilt = 4.2f, size = 1.6f;
        // A look that isn't in the table throws a KeyNotFoundException here and in Dress, as there
        // is no default department.
        Department own = All[draft.Design.Look];
        yield return new TrackModels { Models = [.. own.Ways.Select(way => Load(draft, way))], Distance = own.Piece };

        // Where the floor falls off below its edge, one sees what it stands on.
        if (own.IsOnStilts) yield return new TrackModels { Models = [Load(draft, "pipe_leg")], Distance = 6f, Up = -own.Depth - stilt * size, Size = size };
    }

    public override void Dress(LevelDraft draft)
    {
        Department own = All[draft.Design.Look];
        // Starts as a closed hall, with no far land and no clouds; the outdoor branch below
        // overwrites both. Dip and Roll share one value, which is 0 for all looks but
        // industry_roofs.
        var view = new LandView { Drop = own.Depth, Dip = own.Roll, Roll = own.Roll, Rise = 0f, Far = FarLand.None, CloudDistance = 0f };
        List<LandPart> parts = [.. own.Rows.Select(row => row.Create(draft))];
        if (own.IsOutdoors)
        {
            (view.Far, view.CloudDistance) = (FarLand.Plain, draft.Random.Between(70f, 110f));
            // Read only in this branch, so HasIron and Tower change nothing for a department that
            // lies in a hall.
            if (own.HasIron) parts.Add(IndustryLand.PourIron(draft));
            parts.Add(new Works());
            parts.Add(new LandRow { Things = [Load(draft, "chimney")], Away = new Vector2(55f, 80f), Distance = new Vector2(14f, 34f), Size = new Vector2(0.95f, 1.2f) });
            parts.Add(new LandRow { Things = [Load(draft, own.Tower)], IsFar = true, Away = new Vector2(108f, 136f), Distance = new Vector2(28f, 50f), Size = new Vector2(1.4f, 1.7f) });
        }
        else
        {
            // Its pieces meet.
            parts.Add(new ThingRow("hall_bay", 21f, 21f, 12f, 12f, 1f).Create(draft));
        }

        Ridge.AddView(draft, view, [.. parts]);
        // Comes after AddView so that pits it may have put into the view are gone as well. It
        // holds for all departments, in halls and outdoors.
        view.Pits.Clear();
        if (own.HasMoon) draft.Add(new SceneObject("Moon") { Components = { new Moon { Ahead = 9f, Height = 9f, Route = draft.Route } } });
        // The empty default means no such things. Without this test the path would become
        // "models/.glb".
        if (own.Thing.Length > 0) Ridge.Line(draft, [$"models/{own.Thing}.glb"], (12f, 34f), (1.3f, 1.4f), (1f, 1.3f), (0f, 0f));
        if (own.Light > 0f) FrontLights.Add(draft, Colour.FromHex(own.LightColour), own.Light, 12f);
    }

    private static Template Load(LevelDraft draft, string model) => draft.Assets.Load<Template>($"models/{model}.glb");

    private sealed class Department
    {
        /// <summary>Pieces that one rides on.</summary>
        public required string[] Ways { get; init; }

        /// <summary>Metres of each of them.</summary>
        public float Piece { get; init; } = 6f;

        /// <summary>Metres from there to the floor.</summary>
        public float Depth { get; init; } = 5.6f;

        /// <summary>
        /// Turned off only for industry_canteen, whose floor lies just 2.8 m down; CreateCarriers
        /// then yields the ways alone.
        /// </summary>
        public bool IsOnStilts { get; init; } = true;

        /// <summary>How bright the lamps before it are.</summary>
        public float Light { get; init; }

        /// <summary>
        /// Each entry that sets Light also sets a colour, so this white reaches no lamp as the
        /// table stands.
        /// </summary>
        public string LightColour { get; init; } = "#FFFFFF";

        /// <summary>What lies at the far edge of the way now and then.</summary>
        public string Thing { get; init; } = "";

        /// <summary>It lies before chimneys and halls, and not in one.</summary>
        public bool IsOutdoors { get; init; }

        /// <summary>What is highest behind it.</summary>
        public string Tower { get; init; } = "cooling_tower";

        public bool HasIron { get; init; }

        public bool HasMoon { get; init; }

        /// <summary>Metres of its hills.</summary>
        public float Roll { get; init; }

        /// <summary>
        /// Empty and not null by default, so Dress can go through it without a test.
        /// </summary>
        public ThingRow[] Rows { get; init; } = [];
    }
}
