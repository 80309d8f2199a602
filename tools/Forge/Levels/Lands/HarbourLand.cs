/*
 * Holds the harbour's looks as a table of Quarter records, keyed by look, and hands it to
 * BrasshavenLand through Quarters. There is no building code here, so a change to a look is made
 * in its record, and a change to how records are used belongs in the base class.
 */
using Korvalo.Game.Data;
using Korvalo.Game.Scenery.Lands;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>Quays, streets, shops and halls of Brasshaven, and what lies off and below it.</summary>
public sealed class HarbourLand : BrasshavenLand
{
    /// <summary>
    /// Records set only what differs from the defaults of Quarter. Those with Walls have no Town,
    /// and crops with an Afloat footing appear only where IsAfloat is set; brass_deep is sunken
    /// instead and leaves its crops on the default footing. Rows, Crops, Ways and Walls use bare
    /// model names, while Things hold full template paths. Every record sets Light, but brass_fog,
    /// brass_noon, brass_luggage and brass_shop leave its colour to the default.
    /// </summary>
    private static readonly Dictionary<string, Quarter> All = new()
    {
        ["brass_fog"] = new()
        {
            Ways = ["quay_arch"], WayLength = 9f, Depth = 4.2f, IsAfloat = true, Town = [30f, 50f, 76f], Light = 2f,
            Rows = [new("brass_ship", 22f, 26f, 60f, 90f, 0.7f)], Crops = [new("bell_buoy", 7f, 7f, 18f, 1f, 1.4f, LandFooting.Afloat)], Things = ["templates/props/street_lantern.json"],
        },
        ["brass_noon"] = new() { Ways = ["spring_way"], Depth = 9f, Town = [15f, 30f, 50f], Light = 1.2f, Things = ["templates/props/street_lantern.json"] },
        ["brass_luggage"] = new() { Ways = ["luggage_way", "luggage_way_2", "luggage_way_3"], Depth = 6.4f, Walls = ["luggage_bay", "luggage_bay_2", "luggage_bay_3", "luggage_bay_2"], Away = 11f, Light = 1.5f },
        ["brass_oil"] = new()
        {
            Ways = ["deck_way"], Depth = 2.4f, IsAfloat = true, Light = 1.4f, LightColour = "#FFC890",
            Rows = [new("brass_ship", 34f, 60f, 50f, 80f, 1f), new("key_tower", 70f, 110f, 60f, 110f, 1.4f), new("probably", 18f, 26f, 70f, 120f, 1f)],
            Crops = [new("bell_buoy", 6f, 8f, 26f, 1f, 1.5f, LandFooting.Afloat)],
        },
        ["brass_clock"] = new() { Ways = ["minute_way"], Depth = 9f, Walls = ["cog_bay", "pendulum_bay", "cog_bay"], WallSize = 1.3f, Away = 14f, Light = 1.6f, LightColour = "#FFDCA0" },
        ["brass_shop"] = new() { Ways = ["table_way"], Depth = 8f, Walls = ["shop_bay", "shop_bay_2"], WallSize = 1.15f, Away = 12f, Light = 1.4f },
        ["brass_deep"] = new()
        {
            Ways = ["reef_way"], Depth = 7f, IsSunken = true, Roll = 4f, Light = 1.6f, LightColour = "#FFE8C8", Rows = [new("wreck_bow", 30f, 44f, 60f, 100f, 1.4f)],
            Crops = [new("bowl_weed", 30f, 7f, 60f, 0.8f, 2f), new("jellyfish", 6f, 9f, 30f, 1f, 2f), new("fish_castle", 4f, 9f, 26f, 0.8f, 1.2f), new("treasure_chest", 4f, 8f, 20f, 1f, 1.6f)],
        },
        ["brass_launch"] = new()
        {
            Ways = ["launch_way"], Depth = 6.2f, IsAfloat = true, Town = [38f, 56f, 80f], Light = 1.8f, LightColour = "#FFD8B0",
            Rows = [new("probably", 20f, 26f, 34f, 60f, 0.9f), new("tower_crane", 44f, 52f, 60f, 90f, 1f)], Crops = [new("toy_ship", 7f, 7f, 16f, 0.7f, 1f, LandFooting.Afloat)],
        },
    };

    public override Theme Theme => Theme.OldTown;

    /// <summary>
    /// Also a key of the table, so renaming that look does not by itself rename the colours.
    /// </summary>
    public override string Colours => "brass_fog";

    /// <summary>
    /// One static table serves all instances, and the read-only type keeps the base class from
    /// changing it by accident.
    /// </summary>
    private protected override IReadOnlyDictionary<string, Quarter> Quarters => All;
}
