/*
 * Lays out the wardrobe screen and joins its buttons to a CustomizePlayerUI, which holds the
 * current slot and decides what may be equipped. Presses go out to that wardrobe; what is to be
 * seen comes in through Fill, ShowChoice, ShowBody and ShowFreeItem. Enabling the page takes over
 * the menu's buttons, hands the page to the wardrobe with Open and listens for the paging input.
 * Disabling it undoes the listening, closes the wardrobe and gives the continue button its usual
 * text.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Input;

namespace Korvalo.Game.Screens.Garage.Rider;

/// <summary>The wardrobe as it is seen: at the left what the player owns, nine things at a time, beside it the rider who shows them.</summary>
internal sealed class RiderPage : SlabPage
{
    private const float SlabWidth = 980f;
    private const int Columns = 3;

    /// <summary>
    /// _tabs is built from this in the same order, and Fill and OpenTab rely on equal indices.
    /// </summary>
    private static readonly ItemEquipmentSlot[] Slots = [ItemEquipmentSlot.Head, ItemEquipmentSlot.Torso, ItemEquipmentSlot.Legs];
    /// <summary>
    /// How far the slab's edge moves sideways for each unit down.
    /// </summary>
    private static readonly float LeanShare = MathF.Tan(float.DegreesToRadians(Surfaces.Lean));

    private static readonly ButtonSize StepSize = new()
    {
        Height = 112f, LeastWidth = 100f, Tread = 0f, Sink = 4f, Corners = new Vector4(24f), Lean = Surfaces.Lean, PaddingLeft = 0f, PaddingRight = 0f, IconSize = 62f,
        ShadowBlur = 0f, ShadowOffset = Vector2.Zero,
    };

    private static readonly ButtonLook StepLook = new(Palette.Ink9, Palette.Ink9, Colour.Clear);

    private readonly SlotTab[] _tabs;
    private readonly SingleItemPreviewUI[] _cards;
    private readonly GenericButton _previous;
    private readonly GenericButton _next;
    /// <summary>
    /// The cast chooses the constructor that takes an Icon and not a name; Fill sets the icon for
    /// the slot.
    /// </summary>
    private readonly IconImage _shadow = new((Icon?)null, 430f) { Colour = Palette.Mist.WithAlpha(0.13f) };
    private readonly GenericButton _shop = new("Shop") { Icon = "Shop", Type = GenericButtonType.Highlight };
    private readonly FreeItemButton _freeItem;
    private readonly GenericButton _body = new() { Size = ButtonSize.Small };
    private readonly ChangeFlagButtonUI _flag = new();
    private readonly ItemInfoBoxUI _info = new();
    private readonly CustomizePlayerUI _wardrobe;

    public RiderPage()
        : this(MainMenuUI.Instance?.CustomizePlayerUI ?? new CustomizePlayerUI())
    {
    }

    public RiderPage(CustomizePlayerUI wardrobe)
        : base(SlabWidth, "rider", viewShare: 0.45f)
    {
        _wardrobe = wardrobe;
        _tabs = [.. Slots.Select(slot => new SlotTab(VisualItemUI.FindIcon(slot), () => wardrobe.Toggle(slot)))];
        _cards = [.. Enumerable.Range(0, Columns * Columns).Select(_ => new SingleItemPreviewUI(wardrobe))];
        _previous = Step("Previous", wardrobe.OnPreviousRowPressed);
        _next = Step("Next", wardrobe.OnNextRowPressed);
        _freeItem = new FreeItemButton(wardrobe.OnFreeItemPressed);
        _body.OnClick = wardrobe.OnSwapGenderPressed;
        _shop.OnClick = wardrobe.GoToShop;
        Slab.Children.Add([_shadow, .. _tabs, _previous, _next, .. _cards, _shop]);
        View.Children.Add([Room, _freeItem, _body, _flag, _info]);
        SizeChanged += Arrange;
    }

    /// <summary>In whose middle the rider is shown.</summary>
    public UIElement Room { get; } = new("room");

    public void Fill(ItemEquipmentSlot slot, List<SingleItemData> items, bool hasPrevious, bool hasNext)
    {
        for (int i = 0; i < _tabs.Length; i++) _tabs[i].IsOn = Slots[i] == slot;
        // Cards beyond the end of the list get null, so that none keeps an item of the page
        // before. Items past the ninth aren't shown.
        for (int i = 0; i < _cards.Length; i++) _cards[i].SetItem(i < items.Count ? items[i] : null);
        Mark(_previous, hasPrevious);
        Mark(_next, hasNext);

        // Who owns nothing but what everybody has sees where there is more.
        bool isPoor = items.Count <= 1 && !hasPrevious;
        // The large icon lies behind the cards and is seen only when there is at most one item and
        // no earlier row.
        _shadow.IsActiveItself = isPoor;
        _shadow.Icon = VisualItemUI.FindIcon(slot);
        // Offered only where the menu has a shop to go to.
        _shop.IsActiveItself = isPoor && HasShop();
    }

    public void ShowChoice(SingleItemData item)
    {
        foreach (SingleItemPreviewUI card in _cards) card.Refresh();
        _info.SetItemInfo(item);
        if (MainMenuUI.Instance is not { } menu) return;
        // The wardrobe must know the new choice before this is called, as the button's text and
        // look follow its CanEquip.
        bool canEquip = _wardrobe.CanEquip;
        menu.ContinueButton.SetText(canEquip ? GenericButtonType.Highlight : GenericButtonType.Disabled, canEquip ? "Equip" : "Equipped");
    }

    public void ShowBody(bool isMale) => _body.Text = $"Switch {Helpers.GetIconString(isMale ? IconNames.Male : IconNames.Female)}";

    public void ShowFreeItem(SingleItemData? item) => _freeItem.Show(item);

    protected override void OnEnabled()
    {
        if (MainMenuUI.Instance is not { } menu) return;
        menu.SetBackButtonCallback(_wardrobe.BackToPreviouslySelectedUI);
        menu.SetContinueButtonCallback(_wardrobe.OnEquipPressed);
        if (HasShop()) menu.SetSideButton("Shop", _wardrobe.GoToShop);
        // The callbacks are set before the wardrobe opens, and the page is arranged after it.
        _wardrobe.Open(this);
        Arrange();
        InputManager.Instance?.PageLeft += OpenPreviousTab;
        InputManager.Instance?.PageRight += OpenNextTab;
    }

    protected override void OnDisabled()
    {
        // Must match what OnEnabled adds, or each return to the page would add another handler and
        // one press would turn several tabs.
        InputManager.Instance?.PageLeft -= OpenPreviousTab;
        InputManager.Instance?.PageRight -= OpenNextTab;
        _wardrobe.Close();
        // The button belongs to the menu and outlives this page, so the text from ShowChoice is
        // replaced.
        MainMenuUI.Instance?.ContinueButton.SetText(GenericButtonType.Highlight, "Play");
    }

    private static bool HasShop() => MainMenuUI.Instance?.HasScreen(MainMenuState.Shop) == true;

    private static GenericButton Step(string icon, Action act) => new("", act) { Icon = icon, Size = StepSize, Look = StepLook };

    private static void Mark(GenericButton step, bool leadsOn)
    {
        step.IsInteractable = leadsOn;
        step.TextColour = leadsOn ? Colour.White : Palette.Mist.WithAlpha(0.4f);
    }

    private void OpenPreviousTab() => OpenTab(-1);

    private void OpenNextTab() => OpenTab(1);

    private void OpenTab(int by)
    {
        // While a popup is open, paging must not change the wardrobe behind it.
        if (PopupController.Instance?.IsAnyOpen() == true) return;
        // Adding the length keeps the remainder from being negative, so the tabs go round: from
        // Head, index 0, one back is (0 - 1 + 3) % 3 = 2, Legs; from Legs one on is 3 % 3 = 0,
        // Head.
        _wardrobe.Toggle(Slots[(Array.IndexOf(Slots, _wardrobe.CurrentSlot) + by + Slots.Length) % Slots.Length]);
    }

    /// <summary>The cards stand along the edge of the slab, which leans.</summary>
    private void Arrange()
    {
        float left = IsUpright ? 60f : 92f, top = IsUpright ? 34f : 40f;
        for (int i = 0; i < _tabs.Length; i++) _tabs[i].Place = Place.TopLeft(left + i * 210f, top, 196f, 112f);
        _previous.Place = IsUpright ? Place.TopRight(164f, top) : Place.TopLeft(724f, top);
        _next.Place = IsUpright ? Place.TopRight(60f, top) : Place.TopLeft(828f, top);
        // At the height of middle a card's shift is nothing. It is half the page's height, or a
        // fixed 420 when upright.
        float first = IsUpright ? 178f : 202f, step = IsUpright ? 228f : 238f, middle = IsUpright ? 420f : Rect.Size.Y * 0.5f;
        for (int i = 0; i < _cards.Length; i++)
        {
            // Whole-number division gives the row: card 5 is in row 1 and, by the remainder below,
            // in column 2.
            float down = first + i / Columns * step;
            // 98 is half a card's height, so the lean is measured at its centre. Upright, the
            // first row's centre is at 178 + 98 = 276, which is 144 above the middle, and its
            // cards move by 144 * LeanShare to the right.
            _cards[i].Place = Place.TopLeft(98f + i % Columns * 298f - LeanShare * (down + 98f - middle), down, 264f, 196f);
        }

        Room.Place = IsUpright ? Place.Fill(0f, 90f) : Place.Fill(-130f, 100f, 200f);
        float shadowSize = IsUpright ? 300f : 430f;
        // Half its size is taken off, so the icon stays centred on left + 398 at either size. The
        // shop button, 420 wide from left + 188, has the same centre.
        _shadow.Place = Place.TopLeft(left + 398f - shadowSize * 0.5f, top + 335f, shadowSize, shadowSize);
        _shop.Place = Place.TopLeft(left + 188f, top + (IsUpright ? 690f : 745f), 420f);
        _freeItem.Place = IsUpright ? Place.TopLeft(40f, 150f, 236f, 176f) : Place.TopRight(44f, 150f, 236f, 176f);
        _body.Place = Place.TopRight(44f, IsUpright ? 250f : 366f);
        _flag.Place = Place.TopRight(44f, IsUpright ? 352f : 468f, 132f, 88f);
        _info.Place = Place.BottomRight(52f, IsUpright ? 30f : 190f, 740f);
    }
}
