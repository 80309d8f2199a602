using Korvalo.Engine.Maths;

namespace Korvalo.Showroom.Lands;

/// <summary>The usual colours and finishes of things by the names that models use.</summary>
internal static class Palette
{
    private static readonly Dictionary<string, Paint> Paints = new()
    {
        ["paint"] = New("#FF4A26", 0.32f, 0f, 0f),
        ["paint_2"] = New("#FFF1DC", 0.36f, 0f, 0f),
        ["paint_3"] = New("#24305E", 0.36f, 0f, 0f),
        ["trim"] = New("#FFB627", 0.3f, 0.3f, 0f),
        ["rubber"] = New("#2C2E36", 0.85f, 0f, 0f),
        ["seat"] = New("#33364A", 0.75f, 0f, 0f),
        ["steel"] = New("#C6CDD8", 0.28f, 0.9f, 0f),
        ["iron"] = New("#5D6577", 0.42f, 0.7f, 0f),
        ["black"] = New("#363A48", 0.45f, 0.2f, 0f),
        ["jersey"] = New("#FF4A26", 0.8f, 0f, 0f),
        ["jersey_2"] = New("#FFF1DC", 0.8f, 0f, 0f),
        ["jersey_3"] = New("#24305E", 0.8f, 0f, 0f),
        ["trousers"] = New("#2F3B6B", 0.8f, 0f, 0f),
        ["trousers_2"] = New("#FFF1DC", 0.8f, 0f, 0f),
        ["boots"] = New("#F4EDE2", 0.5f, 0f, 0f),
        ["boots_2"] = New("#363A48", 0.55f, 0f, 0f),
        ["gloves"] = New("#FFB627", 0.7f, 0f, 0f),
        ["helmet"] = New("#FFF1DC", 0.22f, 0f, 0f),
        ["helmet_2"] = New("#FF4A26", 0.22f, 0f, 0f),
        ["helmet_3"] = New("#24305E", 0.25f, 0f, 0f),
        ["lens"] = New("#2F9BF0", 0.06f, 0.55f, 0f),
        ["hair"] = New("#8A4B2A", 0.6f, 0f, 0f),
        ["wood"] = New("#D99A5B", 0.8f, 0f, 0f),
        ["wood_dark"] = New("#A0623A", 0.85f, 0f, 0f),
        ["rock"] = New("#8D93A6", 0.9f, 0f, 0f),
        ["rock_light"] = New("#B3B4BE", 0.9f, 0f, 0f),
        ["leaf"] = New("#58B548", 0.85f, 0f, 0f),
        ["leaf_light"] = New("#9BD24F", 0.85f, 0f, 0f),
        ["pine"] = New("#23876B", 0.85f, 0f, 0f),
        ["pine_light"] = New("#3FA878", 0.85f, 0f, 0f),
        ["bark"] = New("#8A5A44", 0.9f, 0f, 0f),
        ["snow"] = New("#F3F7FF", 0.7f, 0f, 0f),
        ["signal"] = New("#FF5A2B", 0.45f, 0f, 0f),
        ["sun_yellow"] = New("#FFC531", 0.45f, 0f, 0f),
        ["lagoon"] = New("#14AFA8", 0.45f, 0f, 0f),
        ["white"] = New("#FFF8EC", 0.5f, 0f, 0f),
        ["ink"] = New("#2A2F4A", 0.6f, 0f, 0f),
        ["lamp"] = New("#FFE9A8", 0.4f, 0f, 1f),
        ["neon"] = New("#FF5FA8", 0.4f, 0f, 1f),
        ["neon_2"] = New("#3FE0E6", 0.4f, 0f, 1f),
        ["path"] = New("#E8B878", 0.9f, 0f, 0f),
        ["edge"] = New("#B6DE55", 0.9f, 0f, 0f),
        ["turf"] = New("#7CC548", 0.9f, 0f, 0f),
        ["cliff"] = New("#B06A45", 0.95f, 0f, 0f),
        ["cliff_dark"] = New("#7F4A45", 0.95f, 0f, 0f),
        ["field"] = New("#6DBB4C", 0.95f, 0f, 0f),
        ["field_light"] = New("#A6D65A", 0.95f, 0f, 0f),
        ["ridge"] = New("#6F86B5", 0.95f, 0f, 0f),
        ["ridge_top"] = New("#FFFFFF", 0.95f, 0f, 0f),
        ["cloud"] = New("#FFFFFF", 1f, 0f, 0f),
    };

    public static Paint Of(string name) => Paints.GetValueOrDefault(name, new Paint(Colour.White));

    private static Paint New(string colour, float rough, float metal, float glow) => new(Colour.FromHex(colour), rough, metal, glow);
}
