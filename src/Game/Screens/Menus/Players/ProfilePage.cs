/*
 * Lays out what both profile pages share: the head with name and flag, the league ranks, the races
 * and a preview of the rider. A subclass hands in its title element, then places Races and adds
 * its own parts in its constructor, which runs after this one. It calls Show whenever there is a
 * profile to display; Show replaces the ranks but reuses the race columns.
 */
using Korvalo.Common.Players;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Garage.Rider;
using Korvalo.Game.Screens.Races.League;

namespace Korvalo.Game.Screens.Menus.Players;

/// <summary>Who somebody is: name and country, ranks of the league, races against friends, and the rider himself.</summary>
public abstract class ProfilePage : BaseCustomContent
{
    /// <summary>
    /// Even figures keep the digits equally wide, so numbers of the same length take the same room.
    /// </summary>
    private protected static readonly TextStyle Figures = TextStyles.Hero with { Size = 130f, HasEvenFigures = true, Wraps = false };

    private const float SlabWidth = 1150f;

    private readonly UIElement _ranks = new("ranks") { Layout = new RowLayout(34f) { Alignment = Spot.BottomLeft } };
    private readonly Image _flagImage = new("flag") { BestSize = new(84f, 56f), KeepsAspect = true };
    private readonly WorldSpacePreview _worldImage = new();
    private readonly Label _won = new("", Figures);
    private readonly Label _lost = new("", Figures);
    private readonly Label _percent = new("", Figures) { Colour = Palette.Sun };

    private protected ProfilePage(string name, UIElement title)
        : base(name)
    {
        Place = Place.Fill();
        Head = new UIElement("head") { Place = Place.TopLeft(92f, 36f, null, 120f), Layout = new RowLayout(30f), Children = { title, _flagImage } };
        Page.Slab.Children.Add([Head, _ranks, Races]);
        Page.View.Children.Add(_worldImage);
        // The rider's place depends on Page.IsUpright, so it is worked out again whenever the page
        // changes size, and once at the start.
        Page.SizeChanged += PlaceRider;
        PlaceRider();
        Children.Add([Page, new GenericButton("Back", CloseFromContent) { Size = ButtonSize.LeftRail, Place = Place.BottomLeft(0f, 0f) }]);
    }

    private protected SlabPage Page { get; } = new(SlabWidth, "profile", viewShare: 0.4f);

    /// <summary>The line of the name.</summary>
    private protected UIElement Head { get; }

    private protected UIElement Races { get; } = new("races") { Layout = new RowLayout(70f) { Alignment = Spot.TopLeft } };

    /// <summary>How many of a hundred races were won.</summary>
    internal static int GetWinPercentage(int wins, int losses) =>
        losses == 0 ? wins > 0 ? 100 : 0 : (int)MathF.Round(wins / (float)(wins + losses) * 100f, MidpointRounding.ToEven);

    /// <param name="top">Of the ranks, on the slab.</param>
    private protected void Show(PlayerProfileExtended profile, (int Wins, int Losses) races, string won, float top)
    {
        _flagImage.Texture = GameData.Instance?.GetFlagSprite(profile.Flag);
        _worldImage.SetAccordingToPlayerProfile(new PlayerProfileSimple { Name = profile.Name, Flag = profile.Flag, IsMale = profile.IsMale, Items = profile.Items });

        while (_ranks.Children.Count > 0) _ranks.Children[^1].DestroyNow();
        // The old badges have been destroyed by now, so showing a second profile doesn't pile its
        // ranks on those of the first.
        _ranks.Place = Place.TopLeft(92f, top, null, 240f);
        _ranks.Children.Add([LeagueBadgeUI.OfWins(profile.CurrentLeagueWins, "Now", 180f), LeagueBadgeUI.OfWins(profile.BestLeagueWins, "Best", 142f)]);
        // A missing history counts as empty and adds no badges beyond Now and Best.
        int[] reached = profile.LeagueRankHistory ?? [];
        for (int rank = 0; rank < reached.Length; rank++)
        {
            // The index is the rank and the value is the number written on its badge. A history of
            // 0, 2, 0, 1 gives two badges: rank 1 with "2" and rank 3 with "1".
            if (reached[rank] == 0) continue;
            var badge = new LeagueBadgeUI(94f);
            badge.SetRank(rank, $"{reached[rank]}");
            _ranks.Children.Add(badge);
        }

        (_won.Text, _lost.Text) = ($"{races.Wins}", $"{races.Losses}");
        // With 2 wins and 1 loss this is 66.67, rounded to 67. Without losses no division takes
        // place: any win gives 100, and no races at all give 0.
        _percent.Text = $"{GetWinPercentage(races.Wins, races.Losses)}<size=64>%</size>";
        // The columns hold the labels set above, so they are built on the first call and later
        // calls only change the texts. The word in won is therefore taken from the first call
        // alone.
        if (Races.Children.Count == 0) Races.Children.Add([Column(_won, won), Column(_lost, "lost"), Column(_percent, "")]);
    }

    /// <summary>
    /// The bottom inset lets the rider stand at the slab's edge when the page is upright, and 130
    /// above the bottom otherwise.
    /// </summary>
    private void PlaceRider() => _worldImage.Place = Place.Fill(0f, 60f, 0f, Page.IsUpright ? WorldSpacePreview.FootOnSlab : 130f);

    private static UIElement Column(Label number, string word) => new("number")
    {
        Layout = new ColumnLayout { Alignment = Spot.TopLeft }, Children = { number, new Label(word, TextStyles.Body with { Weight = 700, Wraps = false }) { Colour = Palette.Mist } },
    };
}
