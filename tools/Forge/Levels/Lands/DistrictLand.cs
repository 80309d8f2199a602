/*
 * Builds every city look from one table: the look named in the draft picks a District record,
 * which decides the way underfoot, the drop below it and the scenery. CreateCarriers lays the
 * record's way pieces in place of ground, and Dress turns the same record into a view, rows of
 * things, towns and lamps. Records with Walls are dressed as interiors, the others as open city.
 * Colours and ramps are borrowed from RooftopLand.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Game.Data;
using Korvalo.Game.Scenery.Lands;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>Parts of the city that a race leads through. Each look is another one, with a ground of its own.</summary>
public sealed class DistrictLand : Land
{
    private static readonly RooftopLand Usual = new();

    /// <summary>
    /// The keys double as the list of looks, so a new entry is offered without any further change,
    /// and a look that is not a key makes the lookups throw. Zero and empty values work as
    /// switches: city_glass sets no Light, Sea or Walls, so it gets no lamps, no river and no bays.
    /// </summary>
    private static readonly Dictionary<string, District> All = new()
    {
        ["city_clear"] = new() { Ways = ["pool_way", "pool_way", "pool_way_2"], Depth = 14f },
        ["city_pink"] = new() { Ways = ["jam_way", "jam_way_2", "jam_way_3"], Depth = 12f, IsLit = true },
        ["city_museum"] = new() { Ways = ["museum_way", "museum_way_2", "museum_way_3"], Depth = 5.8f, Walls = ["museum_bay", "museum_bay_2", "museum_bay_3"], Away = 13f, Light = 1.1f, LightColour = "#FFE9C8" },
        ["city_steel"] = new() { Ways = ["steel_way"], Depth = 34f, Rows = [new("steel_frame", 24f, 34f, 26f, 40f, 1f)] },
        ["city_blue"] = new() { Ways = ["skate_way", "skate_way_2", "skate_way_3"], Depth = 6f, IsLit = true, Light = 1f, LightColour = "#FFD9B0" },
        ["city_glass"] = new() { Ways = ["parade_way", "parade_way_2", "parade_way_3"], Depth = 10f },
        ["city_metro"] = new() { Ways = ["metro_way", "metro_way_2", "metro_way", "metro_way_3"], Depth = 3.5f, Walls = ["metro_bay", "metro_bay_2"], Away = 11f, Light = 1.3f, LightColour = "#FFF0D0" },
        ["city_garden"] = new() { Ways = ["garden_way", "garden_way_2"], Depth = 6f, Rows = [new("house_row", 12f, 12f, 12f, 12f, 1f), new("house_row_2", 27f, 27f, 12f, 12f, 1.2f)] },
        ["city_span"] = new() { Ways = ["span_way"], Depth = 20f, Sea = 11f, IsLit = true, Rows = [new("freighter", 50f, 70f, 90f, 140f, 1f)] },
        ["city_race"] = new() { Ways = ["race_way", "race_way_2", "race_way_3", "race_way_4"], Depth = 8f, Rows = [new("house_row_2", 11f, 11f, 12f, 12f, 1f)] },
        ["city_panes"] = new() { Ways = ["pane_way", "pane_way_2"], Depth = 34f, IsLit = true, Light = 0.8f, LightColour = "#BFE8FF", Rows = [new("glass_tower", 34f, 44f, 24f, 40f, 1f)] },
    };

    public override Theme Theme => Theme.City;

    public override string Colours => Usual.Colours;

    public override IReadOnlyList<string> Looks { get; } = [.. All.Keys];

    public override RampLook Ramps => Usual.Ramps;

    public override TrackLand CreateGround(LevelDraft draft) => new() { HasGround = false };

    public override IEnumerable<TrackPart> CreateCarriers(LevelDraft draft)
    {
        // This is an iterator, so the lookup and the loading happen when the result is enumerated,
        // not when the method is called.
        yield return new TrackModels { Models = [.. All[draft.Design.Look].Ways.Select(way => Load(draft, way))], Distance = 6f };
    }

    public override void Dress(LevelDraft draft)
    {
        District own = All[draft.Design.Look];
        // A Sea above zero also levels the land and puts a plain in the distance. For city_span
        // the street is 20 m down and the river 11 m, so the water stands 9 m above the street.
        var view = new LandView { IsCarried = true, Drop = own.Depth, Roll = 0f, Rise = 0f, IsLevel = own.Sea > 0f, Sea = own.Sea, Far = own.Sea > 0f ? FarLand.Plain : FarLand.None, CloudDistance = 0f };
        List<LandPart> parts = [.. own.Rows.Select(row => row.Create(draft))];
        // Interiors keep the CloudDistance of 0 from above and get neither towns nor a crane;
        // their Rows, if a record has some, are still added.
        if (own.Walls.Length > 0)
        {
            // Its pieces meet, also behind gaps, and its floor is level.
            view.Dip = 0f;
            parts.Add(new LandRow { Things = [.. own.Walls.Select(wall => Load(draft, wall))], Away = new Vector2(own.Away), Distance = new Vector2(12f) });
        }
        else
        {
            view.CloudDistance = draft.Random.Between(90f, 140f);
            // Where there is a river the near town is left out, and only the far one is built.
            if (own.Sea == 0f) parts.Add(new Town { IsLit = own.IsLit });
            parts.Add(new Town { IsFar = true, IsLit = own.IsLit });
            // Up rises metre for metre with Depth, so that the crane keeps its height relative to
            // the way: a Depth of 14 gives -3, one of 34 gives 17.
            parts.Add(new LandRow { Things = [Load(draft, "tower_crane")], Away = new Vector2(60f, 66f), Distance = new Vector2(45f, 90f), Up = own.Depth - 17f });
        }

        Ridge.AddView(draft, view, [.. parts]);
        // This has to follow AddView, so that pits which that call may put into the view are
        // cleared as well.
        if (own.Walls.Length > 0) view.Pits.Clear();
        // Lamps stand 12 m apart, and 7.2 m over wide pits, where FrontLights shortens the step to
        // 0.6 of it.
        if (own.Light > 0f) FrontLights.Add(draft, Colour.FromHex(own.LightColour), own.Light, 12f);
    }

    private static Template Load(LevelDraft draft, string model) => draft.Assets.Load<Template>($"models/{model}.glb");

    private sealed class District
    {
        /// <summary>Pieces of 6 m that one rides on.</summary>
        public required string[] Ways { get; init; }

        /// <summary>Metres from there down to the street, or to a floor.</summary>
        public required float Depth { get; init; }

        /// <summary>Pieces of 12 m behind all of it, for what lies below a roof.</summary>
        public string[] Walls { get; init; } = [];

        /// <summary>Metres from the way to that.</summary>
        public float Away { get; init; }

        /// <summary>Metres down to a river; 0 for none.</summary>
        public float Sea { get; init; }

        /// <summary>People have their lights on.</summary>
        public bool IsLit { get; init; }

        /// <summary>How bright the lamps before it are.</summary>
        public float Light { get; init; }

        /// <summary>
        /// Read only when Light is above zero; a record that sets Light alone gets white lamps.
        /// </summary>
        public string LightColour { get; init; } = "#FFFFFF";

        public ThingRow[] Rows { get; init; } = [];
    }
}
