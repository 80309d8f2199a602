/*
 * Pairs each land's colour file name with a game theme, as fixed values that LandLook turns into
 * colours, light and air.
 */
using Korvalo.Game.Data;

namespace Korvalo.Showroom.Lands;

/// <summary>The lands.</summary>
internal static class LandLooks
{
    public static readonly LandLook Mountain = new("mountain", Theme.Forest);
    public static readonly LandLook Canyon = new("canyon", Theme.Canyon);
    public static readonly LandLook Snow = new("snow", Theme.Tundra);
    public static readonly LandLook City = new("city", Theme.CityNight);
    public static readonly LandLook Depot = new("depot", Theme.Depot);
    public static readonly LandLook Industry = new("industry", Theme.Industry);
    /// <summary>
    /// The name picks data/colours/city_day.json, while the theme is plain City; the City land
    /// above takes CityNight.
    /// </summary>
    public static readonly LandLook Roofs = new("city_day", Theme.City);
    public static readonly LandLook Tropic = new("tropic", Theme.Tropic);
    public static readonly LandLook Dunes = new("dunes", Theme.Dunes);
    public static readonly LandLook Swamp = new("swamp", Theme.Swamp);
    public static readonly LandLook Village = new("village", Theme.Village);
    public static readonly LandLook OldTown = new("oldtown", Theme.OldTown);
    public static readonly LandLook Dream = new("special", Theme.Special);

    /// <summary>
    /// Makes a new array at each call, so reordering one result leaves the next as it was. A new
    /// land must be listed here by hand.
    /// </summary>
    public static LandLook[] All => [Mountain, Canyon, Snow, City, Depot, Industry, Roofs, Tropic, Dunes, Swamp, Village, OldTown, Dream];
}
