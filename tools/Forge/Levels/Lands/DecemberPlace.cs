using Korvalo.Game.Scenery.Lands;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>What one corner of the village has of its own in December, by the look of its level.</summary>
internal sealed record DecemberPlace
{
    /// <summary>Pieces of 6 m that one rides on; without any there are lanes under snow.</summary>
    public string[] Ways { get; private init; } = [];

    /// <summary>Metres from there down to the land, or to a floor.</summary>
    public float Depth { get; private init; } = 8f;

    /// <summary>Pieces of 12 m behind all of it, for what lies below a roof.</summary>
    public string[] Walls { get; private init; } = [];

    /// <summary>Metres of the land's hills.</summary>
    public float Roll { get; private init; } = 4f;

    public FarLand Far { get; private init; } = FarLand.Downs;

    /// <summary>Pines in 100 metres of the way.</summary>
    public float Pines { get; private init; } = 60f;

    /// <summary>What its villages are built of.</summary>
    public string House { get; private init; } = "cottage_snow";

    /// <summary>How bright the lamps before it are.</summary>
    public float Light { get; private init; }

    public string LightColour { get; private init; } = "#FFE2B8";

    public bool HasMoon { get; private init; }

    public ThingRow[] Rows { get; private init; } = [];

    public static DecemberPlace Of(string look) => look switch
    {
        "village_eve" => new() { Ways = ["belfry_way", "belfry_way_2"], Depth = 15f, Light = 0.9f, Rows = [new("church_snow", 26f, 44f, 34f, 60f, 1.35f), new("cottage_snow", 18f, 40f, 8f, 16f, 1.2f)] },
        "village_crisp" => new() { Ways = ["pond_way", "pond_way_2", "pond_way_3"], Depth = 3.4f, Roll = 0f, Pines = 0f, Rows = [new("pine_snow", 30f, 52f, 4f, 9f, 1.6f), new("hen_sledge", 9f, 20f, 16f, 30f, 1.8f)] },
        "village_fort" => new() { Ways = ["fort_way", "fort_way_2"], Depth = 7f, Pines = 20f, Rows = [new("cottage_snow", 24f, 40f, 16f, 30f, 1.2f)] },
        "village_advent" => new() { Ways = ["advent_way", "advent_way_2", "advent_way_3", "advent_way_4"], Depth = 9f, Light = 0.9f, Rows = [new("present", 13f, 20f, 12f, 22f, 5f), new("present_blue", 21f, 30f, 12f, 20f, 7f)] },
        "village_clock" => new() { Ways = ["clock_way", "clock_way_2"], Depth = 5.6f, Walls = ["clock_bay", "clock_bay", "clock_bay_2"], Light = 1.2f, LightColour = "#FFD8A0" },
        "village_lift" => new() { Ways = ["piste_way", "piste_way_2"], Depth = 20f, Roll = 7f, Far = FarLand.Peaks, Pines = 90f },
        "village_bells" => new() { Ways = ["organ_way", "organ_way_2"], Depth = 9f, Light = 1f, LightColour = "#FFE8C8", HasMoon = true, Rows = [new("church_snow", 34f, 50f, 40f, 70f, 1.2f)] },
        "village_street" => new() { Ways = ["bunk_way", "bunk_way_2"], Depth = 7.5f, Roll = 0f, Light = 1f, LightColour = "#FFDCC8", Rows = [new("cottage_snow", 13f, 16f, 12f, 19f, 1.25f), new("cottage_snow", 26f, 34f, 12f, 20f, 1.4f)] },
        "village_ginger" => new() { Ways = ["ginger_way", "ginger_way_2"], House = "gingerbread_office", Depth = 7f, Pines = 30f, Rows = [new("jelly", 14f, 24f, 18f, 34f, 2.2f), new("gingerbread_office", 26f, 36f, 22f, 40f, 1.5f)] },
        "village_snow" => new() { Rows = [new("cottage_snow", 13f, 20f, 15f, 26f, 1.1f)] },
        _ => new(),
    };
}
