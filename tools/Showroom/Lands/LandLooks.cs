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
        Sky = ("#3E8FE0", "#8CCBF2", "#FDEBC8"),
        Glow = ("#FFE3A0", 0.55f),
        Fog = ("#BFE0EA", 12f, 483f, 14f),
        Colours = new Dictionary<string, string>
        {
            ["path"] = "#E9B878",
            ["edge"] = "#9CC94A",
            ["turf"] = "#6FBB45",
            ["cliff"] = "#B9744A",
            ["cliff_dark"] = "#84504B",
            ["field"] = "#5FB04F",
            ["field_light"] = "#A5D75B",
            ["ridge"] = "#6E8CC0",
            ["ridge_top"] = "#FFFFFF",
            ["cloud"] = "#FFFFFF",
        },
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
        Sky = ("#2E9BC9", "#9ADCD8", "#FFE0AE"),
        Glow = ("#FFD58A", 0.6f),
        Fog = ("#F8C79A", 12f, 483f, 14f),
        Colours = new Dictionary<string, string>
        {
            ["path"] = "#F7B56B",
            ["edge"] = "#FFCB86",
            ["turf"] = "#EE9650",
            ["cliff"] = "#C64E31",
            ["cliff_dark"] = "#9A3634",
            ["field"] = "#DE7440",
            ["field_light"] = "#F3A25C",
            ["ridge"] = "#C9553F",
            ["ridge_top"] = "#F0935C",
            ["cloud"] = "#FFF3DC",
            ["rock"] = "#C04A33",
            ["rock_light"] = "#EE8A54",
            ["leaf"] = "#7FA650",
            ["leaf_light"] = "#B5C060",
        },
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
        Sky = ("#2B3A86", "#8B78C9", "#FFB48C"),
        Glow = ("#FFC08A", 0.7f),
        Fog = ("#B79BD0", 10f, 374f, 12f),
        Colours = new Dictionary<string, string>
        {
            ["path"] = "#DCE4FF",
            ["edge"] = "#FFFFFF",
            ["turf"] = "#F0F4FF",
            ["cliff"] = "#5C6BB0",
            ["cliff_dark"] = "#434E90",
            ["field"] = "#C3CDF5",
            ["field_light"] = "#F0F4FF",
            ["ridge"] = "#6470B5",
            ["ridge_top"] = "#F6F7FF",
            ["cloud"] = "#F4D0D8",
            ["rock"] = "#6572B0",
            ["rock_light"] = "#F0F4FF",
            ["pine"] = "#2C6C80",
            ["pine_light"] = "#4A8C98",
        },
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
        Sky = ("#12174A", "#4A3C92", "#E0699A"),
        Glow = ("#C77BB0", 0.1f),
        Fog = ("#5D449A", 10f, 374f, 12f),
        Colours = new Dictionary<string, string>
        {
            ["path"] = "#7A80AE",
            ["edge"] = "#FFC531",
            ["turf"] = "#6A709C",
            ["cliff"] = "#4B5086",
            ["cliff_dark"] = "#363A6C",
            ["field"] = "#3F4478",
            ["field_light"] = "#565CA0",
            ["ridge"] = "#2C2F6A",
            ["ridge_top"] = "#3A3D80",
            ["cloud"] = "#6A5AA8",
            ["rock"] = "#5D6390",
            ["rock_light"] = "#9A9FC8",
        },
    };
}
