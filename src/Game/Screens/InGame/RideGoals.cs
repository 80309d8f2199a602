using Korvalo.Engine.UI;
using Korvalo.Game.Screens.InGame.Challenges;
using Korvalo.Game.Screens.InGame.Missions;

namespace Korvalo.Game.Screens.InGame;

/// <summary>What a ride asks for besides its finish: the rules of a challenge on the left, the missions of a second round on the right.</summary>
internal sealed class RideGoals : UIElement
{
    private const float Edge = 46f;
    private const float Gap = 10f;

    /// <summary>Units beside a goal that are taken.</summary>
    private const float Side = Edge + GoalRow.Width + 34f;

    /// <summary>Below the money boxes and the pause button.</summary>
    private const float Top = 142f;

    /// <summary>On phones held upright the way reaches nearly from one side to the other.</summary>
    private const float TopUpright = 196f;

    private readonly UIElement _challenges = new("challenges") { Layout = new ColumnLayout(Gap) };
    private readonly UIElement _missions = new("missions") { Place = Place.Fill() };

    public RideGoals()
        : base("goals")
    {
        Place = Place.Fill();
        Components.Add(Challenges = new InGameUI_LevelChallengeManager(_challenges));
        Components.Add(Missions = new MissionsController(_missions));
        Children.Add([_challenges, _missions]);
        SizeChanged += Fit;
        Fit();
    }

    public InGameUI_LevelChallengeManager Challenges { get; }

    public MissionsController Missions { get; }

    public bool HasAny => Challenges.HasRows || Missions.IsSecondRoundOn;

    public bool IsUpright => Rect.Size.Y > Rect.Size.X;

    /// <param name="page">The page that is opened. A rider who has fallen sees why.</param>
    public void ShowWith(InGameUI_Base? page)
    {
        _challenges.IsActiveItself = page is InGameUI_On or InGameUI_Lost;
        _missions.IsActiveItself = page is InGameUI_On or InGameUI_Lost or InGameUI_Won;
    }

    /// <summary>A strip from side to side that no goal covers: beside them, or below them on phones held upright.</summary>
    /// <param name="top">Where it begins if nothing is in the way.</param>
    /// <param name="isCentred">As much stays free on both sides.</param>
    public Place FindRoom(float height, float top, float left, float right, bool isCentred = false)
    {
        if (!HasAny) return Place.AlongTop(height, top, left, right);
        if (IsUpright) return Place.AlongTop(height, TopUpright + MathF.Max(_challenges.GetDemand(1).Best, Missions.Height) + Gap, left, right);
        return Place.AlongTop(height, top, isCentred || Challenges.HasRows ? Side : left, isCentred || Missions.IsSecondRoundOn ? Side : right);
    }

    private void Fit()
    {
        float top = IsUpright ? TopUpright : Top;
        _challenges.Place = Place.TopLeft(Edge, top);
        Missions.SetTop(top + Gap);
    }
}
