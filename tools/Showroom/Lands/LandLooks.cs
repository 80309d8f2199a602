using System.Numerics;

namespace Korvalo.Showroom.Lands;

/// <summary>The looks of the four lands.</summary>
internal static class LandLooks
{
    public static readonly LandLook Mountain = new()
    {
        Name = "mountain",
        Sun = "#FFE2AE",
        SunPower = 2.3f,
        ToSun = new Vector3(0.55f, 0.62f, 0.62f),
        SkyLight = "#8FB7EE",
        GroundLight = "#9DB36A",
        Fill = 0.58f,
        Fog = ("#BFE0EA", 12f, 483f, 14f),
    };

    public static readonly LandLook Canyon = new()
    {
        Name = "canyon",
        Sun = "#FFD08A",
        SunPower = 2.5f,
        ToSun = new Vector3(0.6f, 0.55f, -0.55f),
        SkyLight = "#9DB4E6",
        GroundLight = "#E08A55",
        Fill = 0.55f,
        Fog = ("#F8C79A", 12f, 483f, 14f),
    };

    public static readonly LandLook Snow = new()
    {
        Name = "snow",
        Sun = "#FFAE85",
        SunPower = 2.0f,
        ToSun = new Vector3(0.35f, 0.3f, 0.75f),
        SkyLight = "#7C8FE0",
        GroundLight = "#8C86C8",
        Fill = 0.62f,
        Fog = ("#B79BD0", 10f, 374f, 12f),
    };

    public static readonly LandLook City = new()
    {
        Name = "city",
        Sun = "#9DB4FF",
        SunPower = 0.75f,
        ToSun = new Vector3(0.55f, 0.8f, -0.4f),
        SkyLight = "#4A5FB8",
        GroundLight = "#5A3F78",
        Fill = 0.5f,
        Fog = ("#5D449A", 10f, 374f, 12f),
    };
}
