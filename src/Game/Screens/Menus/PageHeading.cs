using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework;

namespace Korvalo.Game.Screens.Menus;

/// <summary>What a page of the menu is called, in its upper left corner, with a second line if there is more to say.</summary>
public sealed class PageHeading : UIElement
{
    /// <summary>On a phone held upright the menu's top bar takes the whole width, so the heading stands below it.</summary>
    public const float TallTop = 96f;

    private const float Left = 88f;
    private const float Top = 40f;
    private const float TallLeft = 60f;

    private static readonly TextStyle Big = TextStyles.Big with { Wraps = false, ReadsMarks = false };

    private readonly Label _title;
    private readonly Label _note = new("", TextStyles.Title with { Wraps = false }) { Colour = Palette.Mist, IsActiveItself = false };
    private UIElement? _page;

    /// <param name="isName">It names a bike or a player: larger, and without marks.</param>
    public PageHeading(string title = "", bool isName = false)
        : base("heading")
    {
        _title = new Label(title, isName ? Big : TextStyles.Head with { Wraps = false });
        Row = new UIElement("row") { Layout = new RowLayout(24f), Children = { _title } };
        Layout = new ColumnLayout(6f) { Alignment = Spot.TopLeft };
        Children.Add([Row, _note]);
        Arrange();
    }

    public string Title { get => _title.Text; set => _title.Text = value; }

    /// <summary>The second line; empty for none.</summary>
    public string Note
    {
        get => _note.Text;
        set
        {
            _note.Text = value;
            _note.IsActiveItself = value.Length > 0;
        }
    }

    /// <summary>The line of the title, for what belongs beside it.</summary>
    public UIElement Row { get; }

    protected override void OnEnabled()
    {
        _page = Parent as UIElement;
        _page?.SizeChanged += Arrange;
        Arrange();
    }

    protected override void OnDisabled() => _page?.SizeChanged -= Arrange;

    private void Arrange()
    {
        bool isTall = _page is { Rect.Size: var room } && room.Y > room.X && GetInParents<SlabPage>() is null;
        Place = isTall ? Place.TopLeft(TallLeft, TallTop) : Place.TopLeft(Left, Top);
    }
}
