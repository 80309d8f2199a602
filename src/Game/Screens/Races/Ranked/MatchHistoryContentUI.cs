/*
 * Shows the player's league matches in a scrolling list on a slab, with the trophy count on the
 * view and a button back. Open queues the page with the popup controller, and its callback hands
 * the known matches to SetData, which creates the pictures and the list. Until then there is no
 * list, so Arrange, which also runs at every change of size, has to do without one.
 */
using Korvalo.Engine.UI;
using Korvalo.Game.Online.League;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Framework.Lists;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Screens.Menus.Levels;

namespace Korvalo.Game.Screens.Races.Ranked;

/// <summary>The player's matches in the league, the newest first, before the land in which it is raced.</summary>
public sealed class MatchHistoryContentUI : BaseCustomContent
{
    private const float SlabWidth = 1080f;
    private const float ListWidth = 880f;

    private readonly SlabPage _page = new(SlabWidth, "matches", viewShare: 0.2f);
    private readonly TrophyCount _trophies = new();
    private ScrollList<MatchHistoryData>? _osv;
    private LevelPictures? _pictures;

    public MatchHistoryContentUI()
        : base("matches")
    {
        Place = Place.Fill();
        _page.Slab.Children.Add(new PageHeading("League matches"));
        _page.View.Children.Add(_trophies);
        Children.Add([_page, new GenericButton("Back", CloseFromContent) { Size = ButtonSize.LeftRail, Place = Place.BottomLeft(0f, 0f) }]);
        SizeChanged += Arrange;
    }

    /// <summary>Opens it with all that is known.</summary>
    public static void Open() => PopupController.Instance?.EnqueueRequest(
        CustomContentType.MatchHistory, null, static content => ((MatchHistoryContentUI)content).SetData(LeagueManager.MatchHistory));

    public void SetData(IReadOnlyList<MatchHistoryData> matches)
    {
        _pictures = new LevelPictures(World!);
        // A row is given the pictures that the field holds when the row is made, so they must be
        // there before the list shows anything.
        _osv = new ScrollList<MatchHistoryData>(() => new MatchHistoryElementUI(_pictures))
        {
            CellSize = new(0f, 116f), Spacing = new(0f, 18f), Padding = new Insets(0f, 16f, 0f, 190f), Empty = new Label("No races yet", TextStyles.Title) { Place = Place.TopLeft(20f, 30f) },
        };
        _page.Slab.Children.Add(_osv);
        // An earlier change of size found no list to place, and another may not come, so the new
        // list is placed here.
        Arrange();
        _osv.Show(matches);
    }

    /// <summary>
    /// The pictures last only while the page is enabled. There are none if it is disabled before
    /// SetData.
    /// </summary>
    protected override void OnDisabled() => _pictures?.FreeAll();

    private void Arrange()
    {
        bool isUpright = _page.IsUpright;

        // News that come in meanwhile have their place above it.
        _trophies.Place = Place.TopRight(60f, isUpright ? 130f : 270f, 640f, 220f);
        _osv?.IsLeaning = !isUpright;
        float aside = Slab.FindOverhang(Rect.Size.Y);
        // What the overhang takes from the width it adds to the distance from the left, so the two
        // always make 976: 880 and 96 without it, 830 and 146 for an overhang of 50.
        _osv?.Place = isUpright ? Place.Fill(40f, 120f, 40f) : Place.AlongLeft(ListWidth - aside, 96f + aside, 130f);
    }
}
