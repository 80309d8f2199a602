using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Data.Rewards;

/// <summary>A rank of the league, with the steps that lead through it.</summary>
public sealed class LeagueDivision
{
    public string name = "";
    public List<LeagueStep> leagueSteps = [];
    public Texture? RankSprite;
    public Colour GradientColor = Colour.White;
    public Colour TextColor = Colour.White;

    public string Name => name;

    public IReadOnlyList<LeagueStep> LeagueSteps => leagueSteps;

    public int GetIndexOfStep(LeagueStep step) => leagueSteps.IndexOf(step);
}
