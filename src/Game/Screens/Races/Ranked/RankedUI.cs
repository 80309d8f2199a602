/*
 * Shows the ten best on a slab, the rider and the trophy count on the view, and buttons to the
 * matches and the league. Each time it is enabled it arranges itself, dresses the rider, selects
 * the league button and asks for the leaderboard. The answer comes later through one of two local
 * callbacks, and both end the waiting. Only one request runs at a time, and rows from an earlier
 * answer stay until a new one replaces them.
 */
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online;
using Korvalo.Game.Online.League;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Framework.Lists;
using Korvalo.Game.Screens.Framework.Widgets;
using Korvalo.Game.Screens.Garage.Rider;
using Korvalo.Game.Screens.Menus;

namespace Korvalo.Game.Screens.Races.Ranked;

/// <summary>Where the player stands among all others: the ten best of the league, his own trophies, and the way to his matches.</summary>
internal sealed class RankedUI : UIElement
{
    private const float SlabWidth = 1080f;
    private const float ListWidth = 880f;
    private const float MostApart = 20f;

    private readonly SlabPage _page = new(SlabWidth, "ranked", viewShare: 0.36f);
    private readonly ScrollList<LeaderboardData> _best = new(static () => new LeaderboardRow())
    {
        CellSize = new(0f, 61f), Spacing = new(0f, 9f), Padding = new Insets(0f, 4f, 0f, 20f), Empty = new Label("Nobody answers", TextStyles.Title) { Place = Place.TopLeft(20f, 30f) },
    };

    private readonly WaitingWheel _wheel = new(76f) { Place = Place.TopLeft(440f, 420f, 76f, 76f).About(Spot.Centre), IsActiveItself = false };
    private readonly WorldSpacePreview _rider = new();
    private readonly GenericButton _league = new("League", OnLeaguePressed) { Type = GenericButtonType.Highlight, Size = ButtonSize.RightRail };
    /// <summary>
    /// True from the request until its answer. Both callbacks must clear it, or no later Ask would
    /// get beyond its first line.
    /// </summary>
    private bool _isAsking;

    public RankedUI()
        : base("ranked")
    {
        Place = Place.Fill();
        _page.Slab.Children.Add([_best, _wheel, new PageHeading("The ten best") { Note = "Levels on which others race against them" }]);
        _page.View.Children.Add([_rider, new TrophyCount { Place = Place.TopRight(60f, 130f, 640f, 220f) }]);
        Children.Add(
        [
            _page,
            new UIElement("ways")
            {
                Place = Place.BottomRight(0f, 0f),
                Layout = new RowLayout(-14f) { Alignment = Spot.BottomRight },
                Children = { new GenericButton("Matches", MatchHistoryContentUI.Open) { Icon = "History", Size = ButtonSize.RightRail }, _league },
            },
        ]);
        SizeChanged += Arrange;
    }

    protected override void OnEnabled()
    {
        Arrange();
        // A profile without items gives an empty list instead of null.
        _rider.SetCharacterItems(LocalProfileProvider.GetSimple().Items ?? [], LocalProfileProvider.IsMale);
        PopupController.SelectOnScreen(_league);
        Ask();
    }

    private static void OnLeaguePressed() => MainMenuUI.Instance?.SetMainMenuToLeagueState();

    /// <summary>What was known before is shown until there is an answer.</summary>
    private void Ask()
    {
        // The page can be left and enabled again before the answer is there. The request under way
        // then serves for both.
        if (_isAsking) return;
        _isAsking = true;
        // The wheel turns only where there are no rows to look at; otherwise the list is renewed
        // without a sign of waiting.
        _wheel.IsActiveItself = _best.Entries.Count == 0;
        // Comes after the flag and the wheel are set, so that even an answer given at once leaves
        // both off.
        FirebaseDb.GetOrderedLeaderboard(Show, OnMissing);

        void Show(LeaderboardData[] best)
        {
            _isAsking = _wheel.IsActiveItself = false;
            _best.Show(best);
        }

        void OnMissing()
        {
            _isAsking = _wheel.IsActiveItself = false;
            // Rows from an earlier answer outlast a failure; only a list that has none is given an
            // empty answer.
            if (_best.Entries.Count == 0) _best.Show([]);
            // The list is brought up to date even when the page is no longer active, but the
            // question would then disturb another screen.
            if (IsActive) ConfirmableTemplateProvider.YesNo("Failed to connect", "Failed to connect, try again?", AskAgain);
        }
    }

    /// <summary>Who has gone elsewhere meanwhile isn't called back.</summary>
    private void AskAgain()
    {
        // Checked again, because the player can leave the page between the question and his
        // answer.
        if (IsActive) Ask();
    }

    private void Arrange()
    {
        bool isUpright = _page.IsUpright;
        _best.IsLeaning = !isUpright;
        _rider.Place = isUpright ? Place.AlongLeft(560f, 60f, 10f, WorldSpacePreview.FootOnSlab) : Place.Fill(0f, 310f, 0f, 110f);

        // Where there is more height than on a wide screen, some of it sets the rows apart from the heading.
        float apart = Math.Clamp(Rect.Size.Y - 1080f, 0f, MostApart);
        // Only the wide arrangement uses the extra distance: up to a height of 1080 the last value
        // is 160, at 1090 it is 170, and from 1100 on it stays at 180.
        _best.Place = isUpright ? Place.Fill(40f, 186f, 40f, 130f) : Place.AlongLeft(ListWidth, 188f, 160f + apart);
    }
}
