using Korvalo.Game.Data;

namespace Korvalo.Showroom.Lands;

/// <summary>The four lands.</summary>
internal static class LandLooks
{
    public static readonly LandLook Mountain = new("mountain", Theme.Forest);
    public static readonly LandLook Canyon = new("canyon", Theme.Canyon);
    public static readonly LandLook Snow = new("snow", Theme.Tundra);
    public static readonly LandLook City = new("city", Theme.CityNight);

    public static LandLook[] All => [Mountain, Canyon, Snow, City];
}
