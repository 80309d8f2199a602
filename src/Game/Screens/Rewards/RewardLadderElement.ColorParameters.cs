/*
 * Holds the four colours in which a pillar and its number are drawn: ChooseColours takes Current
 * for the selected step, Completed for others that are not locked, and builds the rest from the
 * ladder's look.
 */
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Screens.Rewards;

public partial class RewardLadderElement
{
    /// <param name="Top">Of the pillar, down to the next colour.</param>
    protected sealed record ColorParameters(Colour Top, Colour Bottom, Colour Edge, Colour Number)
    {
        public static readonly ColorParameters Current = Make("#FFF3DC", "#E9C98F", "#FFFFFF", "#F4511E");
        public static readonly ColorParameters Completed = Make("#FFB52E", "#E8560F", "#FFD768", "#7A2A05");

        /// <summary>Still ahead, in a colour of its own.</summary>
        public static ColorParameters Of(Colour edge, Colour number) => new(edge.Brighten(0.6f), edge.Brighten(0.27f), edge, Colour.Lerp(edge, number, 0.55f));

        /// <summary>
        /// Keeps the record's own order, since four strings in a row would be swapped unnoticed.
        /// </summary>
        private static ColorParameters Make(string top, string bottom, string edge, string number) =>
            new(Colour.FromHex(top), Colour.FromHex(bottom), Colour.FromHex(edge), Colour.FromHex(number));
    }
}
