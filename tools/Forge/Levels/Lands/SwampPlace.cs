using Korvalo.Game.Scenery.Lands;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>What one corner of the swamp has of its own, by the look of its level.</summary>
internal sealed record SwampPlace
{
    /// <summary>At night fireflies are out, and the way needs light from the front.</summary>
    public bool IsDark { get; private init; }

    /// <summary>In 100 metres of the track.</summary>
    public float Trees { get; private init; } = 46f;

    public float TreeSize { get; private init; } = 1f;

    /// <summary>Slivers of light on the water, in 100 metres of the track.</summary>
    public float Glints { get; private init; } = 340f;

    public FarLand Far { get; private init; } = FarLand.None;

    /// <summary>Half the moon's width, in degrees; 0 for none.</summary>
    public float MoonSize { get; private init; } = 7f;

    /// <summary>Degrees from the horizon up to its middle.</summary>
    public float MoonHeight { get; private init; } = 6.5f;

    /// <summary>Metres from the way down to the water.</summary>
    public float Flood { get; private init; } = 1.6f;

    /// <summary>What carries the way in place of mossy banks: a piece that is repeated, with its upper side at its origin.</summary>
    public string Deck { get; private init; } = "";

    /// <summary>Metres of that piece.</summary>
    public float DeckLength { get; private init; }

    /// <summary>The bark of that piece, where it should not be as dark as that of the trees.</summary>
    public string DeckBark { get; private init; } = "";

    public Neighbour[] Neighbours { get; private init; } = [];

    public static SwampPlace Of(string look) => look switch
    {
        "swamp_mist" => new SwampPlace { MoonHeight = 4f, Neighbours = [new("hopping_frog", 6f, 1.3f, Near: 12f)] },
        "swamp_porches" => new SwampPlace { Deck = "pier", DeckLength = 6f, MoonSize = 0f, Trees = 26f, Neighbours = [new("stilt_hut", 9f, 1.1f, LandFooting.Wading, Near: 22f), new("canoe", 7f, 1.3f)] },
        "swamp_noon" => new SwampPlace { MoonSize = 0f, Trees = 40f, Neighbours = [new("blinking_log", 9f, 1.1f), new("log", 12f, 1.6f)] },
        "swamp_mud" => new SwampPlace { MoonSize = 0f, Glints = 200f, Trees = 24f, Far = FarLand.Downs, Neighbours = [new("tube_pig", 22f, 1.5f)] },
        "swamp_moon" => new SwampPlace { IsDark = true, MoonSize = 6f, MoonHeight = 9f, Trees = 34f, Neighbours = [new("stilt_hut", 4f, 1.2f, LandFooting.Wading, Near: 34f)] },
        "swamp_ghost" => new SwampPlace { Deck = "branch_way", DeckLength = 10f, Flood = 6f, IsDark = true, MoonSize = 0f, Trees = 64f, TreeSize = 1.25f, Neighbours = [new("ghost_light", 9f, 1.8f, Near: 14f)] },
        "swamp_mirror" => new SwampPlace { MoonSize = 5f, MoonHeight = 2.5f, Trees = 5f, Far = FarLand.Isles, Neighbours = [new("grey_heron", 14f, 1.5f, LandFooting.Wading)] },
        "swamp_dim" => new SwampPlace { MoonSize = 0f, Trees = 76f, TreeSize = 1.7f, Glints = 240f },
        "swamp_gala" => new SwampPlace { IsDark = true, MoonSize = 11f, MoonHeight = 3f, Trees = 38f, Neighbours = [new("frog_boat", 12f, 1.6f, Near: 15f)] },
        "swamp_bath" => new SwampPlace { MoonSize = 0f, Trees = 24f, Neighbours = [new("rubber_duck", 18f, 4f), new("soap", 6f, 2f), new("bathtub", 6f, 1.4f)] },
        "swamp_fireflies" => new SwampPlace { IsDark = true, Deck = "trunk", DeckLength = 24f, DeckBark = "#B4805E" },
        _ => new SwampPlace { IsDark = true },
    };
}
