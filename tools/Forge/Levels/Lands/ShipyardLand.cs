/*
 * Gives BrasshavenLand the theme, the colours and the single quarter of a shipyard; all other
 * behaviour is inherited.
 */
using Korvalo.Game.Data;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>Where the ships of Brasshaven are hammered together.</summary>
public sealed class ShipyardLand : BrasshavenLand
{
    /// <summary>
    /// Built once and shared by all instances, so its quarters must not be altered. The key matches
    /// Colours, and lookups are case-sensitive.
    /// </summary>
    private static readonly Dictionary<string, Quarter> All = new()
    {
        ["brass_rivets"] = new()
        {
            Ways = ["plate_way"], Depth = 8f, IsAfloat = true, Town = [58f, 80f], Light = 1.4f, LightColour = "#FFDCA0",
            Rows = [new("hull_ribs", 24f, 27f, 54f, 66f, 1.2f), new("tower_crane", 40f, 50f, 36f, 60f, 1.2f)],
        },
    };

    public override Theme Theme => Theme.Industry;

    public override string Colours => "brass_rivets";

    private protected override IReadOnlyDictionary<string, Quarter> Quarters => All;
}
