using Korvalo.Game.Scenery.Lands;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>What one place of the polar night has of its own, by the look of its level. Each has another light.</summary>
internal sealed record PolarPlace
{
    /// <summary>Pieces of 6 m that one rides on in place of snow.</summary>
    public string[] Ways { get; private init; } = [];

    /// <summary>Metres from the way down to the land behind it, or to the sea.</summary>
    public float Depth { get; private init; } = 7f;

    /// <summary>The land is open water with ice in it, so many metres below the way.</summary>
    public float Flood { get; private init; }

    /// <summary>Pieces of 12 m behind all of it, for what lies below the ice.</summary>
    public string[] Walls { get; private init; } = [];

    public FarLand Far { get; private init; } = FarLand.Peaks;

    public float FarSize { get; private init; } = 1f;

    /// <summary>Pines in 100 metres of the track.</summary>
    public float Trees { get; private init; } = 90f;

    /// <summary>Half the moon's width, in degrees; 0 for none.</summary>
    public float MoonSize { get; private init; }

    public float MoonHeight { get; private init; } = 10f;

    public string MoonColour { get; private init; } = "#F4F8FF";

    public int Stars { get; private init; } = 260;

    /// <summary>The colours of its northern lights.</summary>
    public string[] Lights { get; private init; } = [];

    /// <summary>How much the edge of the way shines by itself.</summary>
    public float EdgeGlow { get; private init; } = 0.35f;

    /// <summary>The lamps before the way, and how bright they are.</summary>
    public string Lamp { get; private init; } = "#E6EEFF";

    public float LampLight { get; private init; } = 0.9f;

    /// <summary>What stands beside the way and lights it.</summary>
    public string Beacon { get; private init; } = "";

    /// <summary>Houses with lit windows in the valley.</summary>
    public bool HasVillage { get; private init; }

    public ThingRow[] Rows { get; private init; } = [];

    public Neighbour[] Neighbours { get; private init; } = [];

    public static IReadOnlyDictionary<string, PolarPlace> All { get; } = new Dictionary<string, PolarPlace>
    {
        ["snow_moon"] = new() { Flood = 1.7f, Trees = 0f, Far = FarLand.Isles, FarSize = 0.8f, MoonSize = 7.5f, MoonHeight = 8f, Rows = [new("iceberg", 26f, 70f, 24f, 46f, 1.5f)], Neighbours = [new("night_fisher", 9f, 1.3f, Near: 9f), new("night_fisher_2", 9f, 1.3f, Near: 9f)] },
        ["snow_aurora"] = new() { Ways = ["rink_way", "rink_way_2"], Flood = 1.7f, Trees = 0f, Lights = ["#38FFB0", "#30D8E8", "#8A5CFF"], LampLight = 1.1f, Rows = [new("rink_stand", 13f, 13f, 12f, 36f, 1f, Up: 3.6f)] },
        ["snow_lantern"] = new() { Ways = ["spa_way", "spa_way_2"], Depth = 9f, Trees = 60f, HasVillage = true, Stars = 120, Lamp = "#FFE0B0", LampLight = 1.1f },
        ["snow_blue"] = new() { Flood = 1.7f, Trees = 0f, Far = FarLand.Plain, Stars = 0, LampLight = 0f, EdgeGlow = 0.15f, Rows = [new("iceberg", 20f, 40f, 30f, 60f, 2.2f), new("iceberg", 60f, 100f, 24f, 50f, 4f)] },
        ["snow_copper"] = new() { Depth = 13f, FarSize = 1.1f, Trees = 70f, HasVillage = true, MoonSize = 12f, MoonHeight = 15f, MoonColour = "#FF8A4C", Lamp = "#FFD8C0" },
        ["snow_freezer"] = new() { Ways = ["freezer_way", "freezer_way_2", "freezer_way_3"], Depth = 6f, Walls = ["freezer_bay", "freezer_bay_2"], Stars = 0, Lamp = "#D4F0FF", LampLight = 1.2f },
        ["snow_gale"] = new() { Ways = ["bus_way", "bus_way_2", "bus_way_3"], Depth = 6f, Trees = 70f, HasVillage = true, Stars = 0, Lamp = "#FFF0C8", LampLight = 1.1f },
        ["snow_grin"] = new() { Ways = ["grin_way", "grin_way_2", "grin_way_3"], Depth = 14f, Trees = 0f, FarSize = 1.5f, Lights = ["#3C7CFF"], Lamp = "#CFE4FF", Rows = [new("iceberg", 24f, 50f, 26f, 50f, 3f)] },
        ["snow_trail"] = new() { Lights = ["#FF4FA8", "#B04CFF"], Trees = 190f, Depth = 4f, Beacon = "templates/props/snowball_lantern.json", Lamp = "#FFD8EC" },
        ["snow_sunrise"] = new() { Depth = 12f, Far = FarLand.Downs, FarSize = 0.5f, Trees = 50f, Stars = 0, LampLight = 0f, EdgeGlow = 0.1f },
    };
}
