using Korvalo.Engine.Maths;

namespace Korvalo.Game.Screens.Rewards;

/// <summary>How wide the pillars of a ladder are, and how those ahead are coloured.</summary>
/// <param name="Width">Of a pillar.</param>
/// <param name="Gap">From one to the next.</param>
/// <param name="Rise">Units from one up to the next.</param>
/// <param name="NumberSize">Units that the number on it is high.</param>
/// <param name="Top">Of a pillar that is still to be won, down to the next colour.</param>
/// <param name="Edge">The light on its upper end.</param>
public sealed record LadderLook(float Width, float Gap, float Rise, float NumberSize, Colour Top, Colour Bottom, Colour Edge, Colour Number)
{
    /// <summary>Wide steps through the land.</summary>
    public static readonly LadderLook Land = Make(172f, 16f, 46f, 62f, "#2F5F6C", "#153540", "#6FA0AC", "#A9C3C8");

    /// <summary>Narrow ones through the night.</summary>
    public static readonly LadderLook Night = Make(120f, 12f, 42f, 46f, "#43389A", "#231E5E", "#8C7CF0", "#B9B0FF");

    private static LadderLook Make(float width, float gap, float rise, float number, string top, string bottom, string edge, string ink) =>
        new(width, gap, rise, number, Colour.FromHex(top), Colour.FromHex(bottom), Colour.FromHex(edge), Colour.FromHex(ink));
}
