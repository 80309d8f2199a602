/*
 * Builds the elements of the reward panel and hands them to a LevelRewardView, which callers reach
 * through View. The constructor makes a header and three currency rows, stacks them in a column
 * above a button, and passes them all on by reference. The box itself keeps no amounts and only
 * settles the layout.
 */
using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework;

namespace Korvalo.Game.Screens.InGame;

/// <summary>The box in which a won level shows what it has paid.</summary>
internal sealed class LevelRewardBox : Shape
{
    private const float Padding = 34f;
    /// <summary>
    /// The panel's width of 560 less the padding on both sides: 560 - 2 * 34 = 492.
    /// </summary>
    private const float RowWidth = 492f;
    private const float ButtonHeight = 108f;

    private static readonly TextStyle Amount = new() { Size = 56f, Weight = 900, LineHeight = 1.1f, Spacing = -0.03f, Wraps = false };
    private static readonly TextStyle Bonus = Amount with { Size = 40f, Weight = 800 };

    public LevelRewardBox()
        : base(Surfaces.Panel)
    {
        Place = Place.TopRight(56f, 56f, 560f, 504f);
        var header = new Label("Sponsors", TextStyles.Note) { Place = Place.TopRight(0f, 0f), Colour = Palette.Mist };
        var headerLine = new UIElement("header") { BestSize = new(RowWidth, 34f), Children = { header } };
        LevelRewardView.Row coins = MakeRow(), gems = MakeRow(), parts = MakeRow();
        // The lower inset of 34 + 108 = 142 keeps the column clear of the button along the bottom
        // edge.
        var rows = new UIElement("rows")
        {
            Place = Place.Fill(Padding, 0f, Padding, Padding + ButtonHeight),
            Layout = new ColumnLayout(12f) { Alignment = Spot.Left },
            Children = { headerLine, coins.Line!, gems.Line!, parts.Line! },
        };
        var button = new GenericButton("Double it") { Type = GenericButtonType.Free, Icon = "Ad", Place = Place.AlongBottom(ButtonHeight, Padding, Padding, Padding) };
        Children.Add([rows, button]);
        View = new LevelRewardView
        {
            root = this,
            bonusRoot = headerLine,
            bonusHeader = header,
            coins = coins,
            gems = gems,
            blueprints = parts,
            doubleButtonRoot = button,
            doubleButton = button,
            content = rows,
        };
        // Runs after the initializer, when the view already holds its elements.
        View.Init();
    }

    public LevelRewardView View { get; }

    /// <summary>
    /// Root and text are the same label on either side, so hiding a root hides that amount but
    /// leaves the line in the column.
    /// </summary>
    private static LevelRewardView.Row MakeRow()
    {
        var own = new Label("", Amount) { Place = Place.Left(0f) };
        var sponsors = new Label("", Bonus) { Place = Place.Right(0f) };
        return new LevelRewardView.Row
        {
            Line = new UIElement("row") { BestSize = new(RowWidth, 62f), Children = { own, sponsors } },
            Root = own,
            BaseText = own,
            SponsorRoot = sponsors,
            SponsorText = sponsors,
        };
    }
}
