using Korvalo.Engine.Maths;

namespace Korvalo.Game.Online.League;

/// <summary>A rank of the league, with the steps that lead through it.</summary>
public sealed class LeagueDivision
{
    public string name = "";
    public List<LeagueStep> leagueSteps = [];

    /// <summary>The icon of its badge.</summary>
    public string RankSprite = "";

    /// <summary>Of its steps and banners.</summary>
    public Colour GradientColor = Colour.White;

    public Colour TextColor = Colour.White;

    public string Name => name;

    public IReadOnlyList<LeagueStep> LeagueSteps => leagueSteps;

    public int GetIndexOfStep(LeagueStep step) => leagueSteps.IndexOf(step);
}
