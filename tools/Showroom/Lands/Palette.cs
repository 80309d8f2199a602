/*
 * Gives the colour and finish of a surface by its name, from a table filled once when the class is
 * first used.
 */
using Korvalo.Engine.Maths;
using Korvalo.Game.Scenery.Lands;

namespace Korvalo.Showroom.Lands;

/// <summary>The usual colours and finishes of made things, by the names that models use.</summary>
internal static class Palette
{
    /// <summary>
    /// The numbers are roughness, metal and glow, in that order. Names must match exactly, capitals
    /// included.
    /// </summary>
    private static readonly Dictionary<string, Paint> Paints = new()
    {
        ["paint"] = New("#FF4A26", 0.32f, 0f, 0f),
        ["paint_3"] = New("#24305E", 0.36f, 0f, 0f),
        ["wood"] = New("#D99A5B", 0.8f, 0f, 0f),
        ["wood_dark"] = New("#A0623A", 0.8f, 0f, 0f),
        ["ink"] = New("#2A2F4A", 0.6f, 0f, 0f),
        ["steel"] = New("#C6CDD8", 0.28f, 0.9f, 0f),
        ["signal"] = New("#FF5A2B", 0.45f, 0f, 0f),
        ["sun_yellow"] = New("#FFC531", 0.45f, 0f, 0f),
        ["lagoon"] = New("#14AFA8", 0.45f, 0f, 0f),
        ["white"] = New("#FFF8EC", 0.5f, 0f, 0f),
        ["lamp"] = New("#FFE9A8", 0.4f, 0f, 1f),
        ["neon"] = New("#FF5FA8", 0.4f, 0f, 1f),
        ["neon_2"] = New("#3FE0E6", 0.4f, 0f, 1f),
    };

    /// <summary>
    /// An unknown name raises no error but gives white with the default finish of Paint, so a
    /// misspelt surface shows up as plain white.
    /// </summary>
    public static Paint Of(string name) => Paints.GetValueOrDefault(name, new Paint(Colour.White));

    private static Paint New(string colour, float rough, float metal, float glow) => new(Colour.FromHex(colour), rough, metal, glow);
}
