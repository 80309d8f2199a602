using Korvalo.Engine.UI;
using Korvalo.Game.Online.League;

namespace Korvalo.Game.Screens.Races.League;

/// <summary>The badge of a division, with a word or number below it.</summary>
internal sealed class LeagueBadgeUI : UIElement
{
    private readonly IconImage reachedRankImage;
    private readonly Label reachedRankText = new("", TextStyles.Body with { Weight = 800, Wraps = false });

    public LeagueBadgeUI(float size)
        : base("rank")
    {
        reachedRankImage = new IconImage("Rank0", size);
        Layout = new ColumnLayout(2f) { Alignment = Spot.Bottom };
        Children.Add([reachedRankImage, reachedRankText]);
    }

    /// <summary>The division that so many wins lead to, with those beyond the last step.</summary>
    public static LeagueBadgeUI OfWins(int wins, string name, float size)
    {
        LeagueController? league = LeagueController.Instance;
        int beyond = wins > 0 ? league?.GetWinDifferenceFromLegend(wins) ?? 0 : 0;
        var badge = new LeagueBadgeUI(size);
        badge.SetRank(league?.leagueData.GetRank(wins) ?? 0, beyond > 0 ? $"{name} +{beyond}" : name);
        return badge;
    }

    /// <param name="division">From 0 for the lowest. Profiles of others may name one that this game doesn't know: it gets the highest.</param>
    /// <param name="text">Nothing leaves the badge alone.</param>
    public void SetRank(int division, string text)
    {
        if (LeagueController.Instance is not { leagueData.LeagueDivisions: { Count: > 0 } divisions }) return;
        LeagueDivision shown = divisions[Math.Clamp(division, 0, divisions.Count - 1)];
        reachedRankImage.Icon = Icons.Find(shown.RankSprite);
        (reachedRankText.Text, reachedRankText.Colour, reachedRankText.IsActiveItself) = (text, shown.TextColor, text.Length > 0);
    }
}
