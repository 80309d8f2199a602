using Korvalo.Engine.Maths;

namespace Korvalo.Game.Screens.Rewards;

public sealed partial class RewardLadderElement
{
    /// <param name="Top">Of the pillar, down to the next colour.</param>
    private sealed record ColorParameters(Colour Top, Colour Bottom, Colour Edge, Colour Number)
    {
        public static readonly ColorParameters NextDivision = Make("#A8720F", "#4A3208", "#FFC933", "#FFE08A");
        public static readonly ColorParameters Current = Make("#FFF3DC", "#E9C98F", "#FFFFFF", "#F4511E");
        public static readonly ColorParameters Completed = Make("#FFB52E", "#E8560F", "#FFD768", "#7A2A05");

        private static ColorParameters Make(string top, string bottom, string edge, string number) =>
            new(Colour.FromHex(top), Colour.FromHex(bottom), Colour.FromHex(edge), Colour.FromHex(number));
    }
}
