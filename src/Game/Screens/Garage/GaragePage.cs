/*
 * Shows the garage and passes the player's input on to the BikeSelectionUI that the main menu
 * holds. OnEnabled fills the row of bikes, gives the menu's shared buttons their work for this
 * page and hands the page to the garage with Open; OnDisabled unhooks the page keys and calls
 * Close. The choice of a bike is made in BikeSelectionUI, while ShowBike brings the info panel,
 * the marked tile and the scroll position in line with it.
 */
using System.Numerics;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Framework.Lists;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell.Input;

namespace Korvalo.Game.Screens.Garage;

/// <summary>The garage as it is seen: the bike in the middle, what there is to know of it at the left, and all others in a row at its feet.</summary>
public sealed class GaragePage : SlabPage
{
    private const float SlabWidth = 660f;

    /// <summary>The slab's stripes lie over the picture, but it is so narrow there that things may stand in their middle.</summary>
    private const float StripeShare = 130f;

    private const string Ride = "Ride";

    private static readonly Insets WidePadding = new(290f, 34f, 60f, 4f);
    private static readonly ButtonSize StepSize = new()
    {
        Height = 132f, LeastWidth = 96f, Tread = 0f, Sink = 4f, Corners = new Vector4(22f), Lean = Surfaces.Lean, PaddingLeft = 0f, PaddingRight = 0f, IconSize = 62f,
        ShadowBlur = 0f, ShadowOffset = Vector2.Zero,
    };

    private static readonly ButtonLook StepLook = new(Engine.UI.Palette.Chip.WithAlpha(0.72f), Engine.UI.Palette.Chip.WithAlpha(0.72f), Engine.Maths.Colour.Clear);

    private readonly BikeInfoPanel _bikeInfoPanel = new();
    private readonly UIElement _buttons = new("bikes") { Layout = new RowLayout(12f) { Alignment = Spot.BottomLeft, Padding = WidePadding } };
    private readonly ScrollView _bikeSelectionScroll = new(ScrollAxes.Horizontal, "all bikes");
    private readonly ScrollRectFocus _focus = new();
    private readonly GenericButton _previous;
    private readonly GenericButton _next;
    private readonly GenericButton _testDriveButton;
    private readonly UIElement _rail = new("rail") { Place = Place.BottomRight(0f, 0f) };
    /// <summary>
    /// Filled once by FillRow and kept for later openings; entries are found by OwnBike, as their
    /// index may differ from that in the bike data.
    /// </summary>
    private readonly List<BikeSelectButton> _bikeSelectButtons = [];

    public GaragePage()
        : base(SlabWidth, "garage")
    {
        _previous = Step("Previous", isNext: false);
        _next = Step("Next", isNext: true);
        // The garage is looked up at the press, not when the page is built, so it needn't exist
        // yet at that time.
        _testDriveButton = new GenericButton("Test\nDrive", static () => Garage?.OnTestDrivePressed()) { Icon = "Ad", Size = ButtonSize.RightRail with { PaddingRight = 42f } };
        _bikeSelectionScroll.Content.Children.Add(_buttons);
        _bikeSelectionScroll.Content.Layout = new RowLayout();
        _bikeSelectionScroll.Components.Add(_focus);
        _rail.Children.Add([_testDriveButton, _bikeInfoPanel.ActionButton]);
        Slab.Children.Add(_bikeInfoPanel);
        View.Children.Add([Room, _bikeSelectionScroll, _previous, _next]);

        // The row of bikes comes from below the slab.
        View.SiblingIndex = 0;
        // The rail is a child of the page itself, not of View, which has just been moved to the
        // back.
        Children.Add(_rail);
        SizeChanged += Arrange;
    }

    /// <summary>In whose middle the bike is shown.</summary>
    public UIElement Room { get; } = new("room");

    public GenericButton UpgradeButton => _bikeInfoPanel.UpgradeMenuButton;

    public IReadOnlyList<BikeSelectButton> BikeSelectButtons => _bikeSelectButtons;

    /// <summary>
    /// Looked up anew at each use and null without a main menu, so callers have to allow for that.
    /// </summary>
    private static BikeSelectionUI? Garage => MainMenuUI.Instance?.CustomizeBikeUI;

    /// <summary>
    /// Also false when there is no main menu.
    /// </summary>
    private static bool HearsKeys => MainMenuUI.Instance is { HearsKeys: true };

    public void ShowBike(Bike bike, bool isChanged)
    {
        // The panel moves to its new values only if the bike has changed; otherwise they are set
        // at once.
        _bikeInfoPanel.SetForBike(bike, instant: !isChanged);
        Mark(bike);
        ScrollTo(bike);
    }

    /// <summary>It has become the player's.</summary>
    public void RefreshBike() => _bikeInfoPanel.SetForBike(_bikeInfoPanel.DisplayedBike, instant: true);

    public void ScrollTo(Bike bike)
    {
        // A bike without a tile leaves the row where it is.
        if (_bikeSelectButtons.Find(tile => tile.OwnBike == bike) is { } tile) _focus.MoveToTargetRectTransform(tile.Rect);
    }

    /// <summary>The main button may just have given way to another.</summary>
    public void KeepFocus()
    {
        // A selection that is still active is left alone, so the player's place isn't lost at each
        // update.
        if (World!.UI.Selected is { IsActive: true }) return;
        GenericButton? ride = MainMenuUI.Instance?.ContinueButton;
        // The ride button is preferred. When it is missing or hidden, the panel's action button
        // takes the focus.
        PopupController.SelectOnScreen(ride is { IsActive: true } ? ride : _bikeInfoPanel.ActionButton);
    }

    public void AnimateStep(bool isNext) => (isNext ? _next : _previous).AnimateClick();

    public void ShowTestDrive(bool isShown, bool isUnlocked)
    {
        _testDriveButton.IsActiveItself = isShown;
        // The caption is the same in both cases; only the type of the button tells an unlocked
        // test drive from one that isn't.
        _testDriveButton.SetText(isUnlocked ? GenericButtonType.Free : GenericButtonType.Default, "Test\nDrive");
        // All tiles are refreshed, not just that of the bike shown, so their marks stay in step
        // with the button.
        foreach (BikeSelectButton tile in _bikeSelectButtons) tile.SetAdAndOwnedImageActivity();
    }

    protected override void OnEnabled()
    {
        if (MainMenuUI.Instance is not { } menu || Garage is not { } garage) return;
        // Comes before garage.Open, so that the tiles are there to be marked and scrolled to as
        // soon as the garage shows a bike.
        FillRow();
        _bikeInfoPanel.SetContext(BikeInfoPanel.Context.Customization, garage.OnUpgradeButtonsPressed, garage.TryToBuyBike);
        // The continue button belongs to the menu and serves other pages too, so its action and
        // caption are set at every opening.
        menu.SetContinueButtonCallback(garage.OnContinueButtonPressed);
        menu.ContinueButton.Text = Ride;
        menu.SetSideButton("Rider", garage.BackToPreviouslySelectedUI);
        garage.Open(this);
        Arrange();
        // Paired with the removal in OnDisabled; without it, each further opening would add the
        // handler again and one press would move several bikes on.
        InputManager.Instance?.PageLeft += OnPageLeft;
        InputManager.Instance?.PageRight += OnPageRight;
    }

    protected override void OnDisabled()
    {
        if (MainMenuUI.Instance is not { } menu || Garage is not { } garage) return;
        // Of what the menu was given in OnEnabled, only the caption is put back here. The button's
        // action and the side button stay until they are set anew.
        menu.ContinueButton.Text = "Play";
        InputManager.Instance?.PageLeft -= OnPageLeft;
        InputManager.Instance?.PageRight -= OnPageRight;
        garage.Close();
    }

    private static void OnPageLeft()
    {
        // The page keys arrive through the InputManager whatever is on top, so the menu is asked
        // whether it listens at present.
        if (HearsKeys) Garage?.SelectPreviousBike();
    }

    private static void OnPageRight()
    {
        if (HearsKeys) Garage?.SelectNextBike(isNext: true);
    }

    private static GenericButton Step(string icon, bool isNext) => new("", () => Garage?.SelectNextBike(isNext)) { Icon = icon, Size = StepSize, Look = StepLook };

    private void FillRow()
    {
        // Later openings keep the tiles they find. If the bike data was missing, the row is still
        // empty and the next opening tries again.
        if (_bikeSelectButtons.Count > 0 || BikeDataManager.Instance is not { } bikes) return;
        List<BikeDataSO?> all = bikes.BikeDataStorageSO.BikeDataSOsOrdered;
        for (int i = 0; i < all.Count; i++)
        {
            // Empty entries get no tile, but the index counts on. With a gap at 1, the entry at 2
            // becomes the second tile and is still given 2, its place in the ordered data.
            if (all[i] is not { } bike) continue;
            var tile = new BikeSelectButton();
            tile.SetBikeButton(bike, i, Garage);
            _bikeSelectButtons.Add(tile);
        }

        _buttons.Children.Add([.. _bikeSelectButtons]);
    }

    private void Mark(Bike bike)
    {
        // Every tile is set, so the mark on the former bike goes out in the same pass.
        foreach (BikeSelectButton tile in _bikeSelectButtons) tile.HighlightButton(tile.OwnBike == bike);
    }

    private void Arrange()
    {
        _bikeInfoPanel.IsUpright = IsUpright;
        Room.Place = IsUpright ? Place.Fill(0f, 80f, 0f, 130f) : Place.Fill(-StripeShare, 70f, 0f, 150f);
        // On a wide page the row reaches 260 to the left, under the slab. The left padding of 290
        // makes up for it, so the first tile starts 30 inside the view; change the two together.
        _bikeSelectionScroll.Place = IsUpright ? Place.AlongBottom(210f, 16f) : Place.AlongBottom(210f, 176f, left: -2f * StripeShare);
        // Only the left padding differs: an upright page has no such overhang, so 40 is enough
        // there.
        _buttons.Layout!.Padding = IsUpright ? WidePadding with { Left = 40f } : WidePadding;

        // Above the price it leaves the way to the rider free.
        _rail.Layout = IsUpright ? new ColumnLayout(14f) { Alignment = Spot.BottomRight } : new RowLayout(-14f) { Alignment = Spot.BottomRight };
        // The two arrows share the same height on a wide page, 74 above the middle, and go back to
        // the middle on an upright one.
        _previous.Place = Place.Left(IsUpright ? 20f : 2f, up: IsUpright ? 0f : 74f);
        _next.Place = Place.Right(24f, up: IsUpright ? 0f : 74f);
    }
}
