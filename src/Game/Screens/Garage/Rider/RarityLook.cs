/*
 * Gives six colours for a rarity from a fixed table, parsed from hex once when the type is first
 * used.
 */
using Korvalo.Engine.Maths;
using Korvalo.Game.Data;

namespace Korvalo.Game.Screens.Garage.Rider;

/// <summary>The colours of a card by the rarity of what is on it, and those of the light behind a prize.</summary>
internal readonly record struct RarityLook(Colour Top, Colour Bottom, Colour Tread, Colour Glow, Colour Ground, Colour Edge)
{
    /// <summary>
    /// Rows are found by the number of the ItemRarity value, so their order must follow the enum.
    /// </summary>
    private static readonly RarityLook[] All =
    [
        Make("#3E7484", "#2A5461", "#1B3B46", "#5FB4C4", "#236577", "#0A1A20"),
        Make("#2DB870", "#1A8650", "#0F5A33", "#8FF0B4", "#1A8650", "#06231A"),
        Make("#4AA3EA", "#2C80C4", "#17507F", "#8FD3FF", "#2370B4", "#0B2140"),
        Make("#E9588F", "#C2316A", "#7E1B42", "#FF9DBD", "#BC2C67", "#2B0C2A"),
        Make("#FFB52E", "#FF8A1F", "#B8560A", "#FFE88F", "#F87B1C", "#6A1A08"),
    ];

    /// <summary>
    /// Numbers outside the table take the nearest end: 7 gives the last row, -1 the first.
    /// </summary>
    public static RarityLook Of(ItemRarity rarity) => All[Math.Clamp((int)rarity, 0, All.Length - 1)];

    private static RarityLook Make(string top, string bottom, string tread, string glow, string ground, string edge) => new(
        Colour.FromHex(top), Colour.FromHex(bottom), Colour.FromHex(tread), Colour.FromHex(glow), Colour.FromHex(ground), Colour.FromHex(edge));
}
