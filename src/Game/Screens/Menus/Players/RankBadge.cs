using Korvalo.Engine.UI;
using Korvalo.Game.Data.Rewards;

namespace Korvalo.Game.Screens.Menus.Players;

/// <summary>A rank of the league, with a word or number below it.</summary>
internal sealed class RankBadge : UIElement
{
    private const int Highest = 9;

    /// <param name="rank">From 0 for the lowest.</param>
    public RankBadge(int rank, string text, float size)
        : base("rank")
    {
        Layout = new ColumnLayout(2f) { Alignment = Spot.Bottom };
        Children.Add([new IconImage($"Rank{Math.Clamp(rank, 0, Highest)}", size), new Label(text, TextStyles.Body with { Weight = 800, Wraps = false }) { Colour = Palette.Cream }]);
    }

    /// <summary>The rank that so many wins lead to, with those beyond the last step.</summary>
    public static RankBadge OfWins(int wins, string name, float size)
    {
        LeagueController? league = LeagueController.Instance;
        int beyond = wins > 0 ? league?.GetWinDifferenceFromLegend(wins) ?? 0 : 0;
        return new RankBadge(league?.leagueData.GetRank(wins) ?? 0, beyond > 0 ? $"{name} +{beyond}" : name, size);
    }
}
