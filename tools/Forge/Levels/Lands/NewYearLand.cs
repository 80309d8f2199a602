/*
 * Builds a ride over city roofs, with all that differs between its looks kept in one table of
 * quarters. The keys of the table are also the Looks by which Land.Of finds the class, so a new
 * entry is enough to add a look. CreateGround turns the ground off, and CreateCarriers puts the
 * quarter's houses in its place. Dress looks up the same quarter for the rows behind, the front
 * lights and the things on the roofs.
 */
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Game.Data;
using Korvalo.Game.Scenery.Lands;
using Korvalo.Game.Scenery.Ramps;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>From roof to roof through the city on New Year's Eve, over flats where they celebrate. Each look is another quarter, with houses of its own.</summary>
public sealed class NewYearLand : Land
{
    /// <summary>
    /// Entries name just what departs from the defaults in Quarter. So neon_balcony has no rows, a
    /// light of 3.2 and plain air boxes, while neon_dawn sets its light to 0. A key written twice
    /// would not fail: the later entry would replace the earlier.
    /// </summary>
    private static readonly Dictionary<string, Quarter> All = new()
    {
        ["neon_roofs"] = new() { Houses = ["party_house"], Walls = ["#5C74C4", "#C2606A", "#7F62B8", "#D08A4E"], Rows = [new("dancing_house", 34f, 40f, 50f, 90f, 4f, 30f), new("dancing_house_2", 46f, 54f, 50f, 90f, 4f, 33f)] },
        ["neon_rain"] = new() { Houses = ["neon_house"], Walls = ["#7A4AA8", "#4A6FB0", "#9A4C9C", "#5A4A9C"], Rows = [new("neon_hotel", 30f, 38f, 30f, 50f, 1.7f, 32f), new("neon_cinema", 44f, 52f, 30f, 50f, 1.9f, 34f)] },
        ["neon_fireworks"] = new() { Houses = ["stand_house"], Walls = ["#2A8078", "#2A6A88", "#3A9478"], Thing = "lamp_mast", Rows = [new("lamp_mast", 28f, 34f, 26f, 40f, 5f, 24f)] },
        ["neon_kitchen"] = new() { Houses = ["kitchen_house"], Walls = ["#F0A27A", "#E8C070", "#E88A80"], Thing = "pot", Rows = [new("neon_grill", 34f, 40f, 80f, 120f, 2f, 33f), new("neon_cafe", 44f, 52f, 60f, 100f, 2f, 35f)] },
        ["neon_tram"] = new() { Houses = ["tram_house"], Walls = ["#3E6C88", "#4A6078", "#2F7C8C"], Rows = [new("neon_cinema", 36f, 44f, 44f, 80f, 1.8f, 34f)] },
        ["neon_balcony"] = new() { Houses = ["balcony_house"], Walls = ["#F0A088", "#E8808C", "#C070B0", "#F0B870"] },
        ["neon_fuse"] = new() { Houses = ["rocket_house"], Walls = ["#8C3A4C", "#6A3060", "#9A4A3A"], Thing = "rocket_bundle" },
        ["neon_dawn"] = new() { Houses = ["sleepy_house"], Walls = ["#C9D6F2", "#E8B4B4", "#A9C6E8", "#F0D8B0"], Light = 0f },
        ["neon_midnight"] = new() { Houses = ["party_house"], Walls = ["#7A3A68", "#A0502C", "#5A3A7A", "#B87030"] },
        ["neon_morning"] = new() { Houses = ["gate_house"], Walls = ["#E0785A", "#D8606C", "#E89A5A"], Light = 1.2f, Thing = "suitcases" },
        ["neon_karaoke"] = new() { Houses = ["speaker_house"], Walls = ["#3A2A6A", "#1A5A74", "#7A2A6A"] },
    };

    public override Theme Theme => Theme.CityNight;

    public override string Colours => "city_neon";

    public override IReadOnlyList<string> Looks { get; } = [.. All.Keys];

    public override RampLook Ramps { get; } = new(
        RampData.RampMaterial.Plywood, RampData.PlankMaterial.Wood, RampData.BorderMaterial.Steel, RampData.SupportStandMaterial.Steel);

    public override string Deck => "models/platform_metal.glb";

    public override TrackLand CreateGround(LevelDraft draft) => new()
    {
        HasGround = false,
        Shape = new TrackShape { Bulge = 0f, Depth = 3f, Back = [new(3.4f, 0f), new(3.5f, 30f)] },
    };

    public override IEnumerable<TrackPart> CreateCarriers(LevelDraft draft)
    {
        // Throws for a look that isn't in the table. Land.Of doesn't lead here with one, since it
        // matches Looks, which are the same keys.
        Quarter own = All[draft.Design.Look];
        // The distance of 12 is the length of the houses, so they join without gaps. Walls are
        // turned from hex text into the tints of the part named "plaster".
        yield return new TrackModels
        {
            Models = [.. own.Houses.Select(house => draft.Assets.Load<Template>($"models/{house}.glb"))], Distance = 12f,
            Tints = { ["plaster"] = [.. own.Walls.Select(Colour.FromHex)] },
        };
    }

    public override void Dress(LevelDraft draft)
    {
        Quarter own = All[draft.Design.Look];
        // The near and the far town stand in each quarter; the rows from the table are added to
        // them and may be none.
        Ridge.AddView(
            draft,
            new LandView { IsLevel = true, Drop = 34f, Roll = 0f, Rise = 0.17f, Far = FarLand.Plain, CloudDistance = 0f },
            [new Town { IsLit = true }, new Town { IsFar = true, IsLit = true }, .. own.Rows.Select(row => row.Create(draft))]);
        // A light of 0 means no lamps at all, as in neon_dawn, rather than lamps that are dark.
        if (own.Light > 0f) FrontLights.Add(draft, Colour.FromHex("#FFE4C4"), own.Light);
        // Where a quarter names no Thing, both paths are the air box: neon_tram gets air boxes
        // alone, neon_kitchen air boxes and pots.
        Ridge.Line(draft, ["models/air_box.glb", $"models/{own.Thing}.glb"], (9f, 30f), (2.8f, 3f), (1f, 1f), (0f, 0f), turns: false);
        Ridge.Line(draft, ["models/stair_hut.glb", "models/water_tank.glb"], (20f, 44f), (3.3f, 3.4f), (1f, 1f), (0f, 0f), turns: false);
    }

    /// <summary>
    /// Houses and Walls are required because CreateCarriers can't build a street without them; the
    /// rest has defaults that suit an ordinary night.
    /// </summary>
    private sealed class Quarter
    {
        /// <summary>Houses of 12 m whose roofs one rides on.</summary>
        public required string[] Houses { get; init; }

        /// <summary>The colours of their plaster.</summary>
        public required string[] Walls { get; init; }

        /// <summary>What stands on the roofs beside air boxes.</summary>
        public string Thing { get; init; } = "air_box";

        /// <summary>How bright the lamps before it are.</summary>
        public float Light { get; init; } = 3.2f;

        public ThingRow[] Rows { get; init; } = [];
    }
}
