/*
 * Shows one wearable thing with its price strip, and keeps a single card lit across the shop. A
 * press raises the static ItemSelected event, which each enabled card hears, and a card lights up
 * if it is the one that was sent. SelectNone sends null through the same event, so all of them go
 * dark. Cards listen just while they are enabled, and OnEnabled catches up by asking the shop's
 * preview controller what is selected. Refresh can be called at any time to read price and advert
 * state again.
 */
using System.Numerics;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Screens.Garage.Rider;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Shop;

/// <summary>A card with something to wear. A press doesn't buy it yet: it shows how it suits the player.</summary>
public sealed class ShopItemUI_SingleItem : ShopItemUI
{
    private const float ClickSeconds = 0.5f;
    private const float StartScale = 0.93f;
    private const float PriceHeight = 62f;

    private static readonly TextStyle PriceStyle = new() { Size = 38f, LeastSize = 24f, Weight = 900, LineHeight = 1f, Spacing = -0.03f, Wraps = false, Alignment = TextAlignment.Centre };
    private static readonly ShapeStyle Strip = Surfaces.Plain(Palette.Ink9.WithAlpha(0.72f), 16f) with { Lean = Surfaces.Lean };
    private static readonly ShapeStyle GiftStrip = Strip with { Top = Colour.FromHex("#2FC47B"), Bottom = Colour.FromHex("#1C9455") };

    private readonly VisualItemUI _visuals = new() { PictureShare = 0.78f };
    private readonly Shape _strip = new(Strip) { Place = Place.AlongBottom(PriceHeight, 14f, 2f, 22f), IsTouchTarget = false };
    private readonly Label _priceLabel = new("", PriceStyle) { Place = Place.Fill(16f, 0f, 16f) };
    /// <summary>
    /// Made once in the constructor and reused, so a press needs no new delegate for its tween.
    /// </summary>
    private readonly Action<float> _grow;
    /// <summary>
    /// Null until the first press, then the id of the latest tween, even after that has ended.
    /// </summary>
    private int? _clickTweenId;

    public ShopItemUI_SingleItem(SingleItemData data)
        : base("thing")
    {
        Data = data;
        FocusCorners = new Vector4(VisualItemUI.Corner);
        _grow = size => Rect.LocalScale = new Vector3(size, size, 1f);
        _strip.Children.Add(_priceLabel);
        Children.Add([_visuals, _strip]);
    }

    /// <summary>The player has pressed one, or turned away from all of them: every card and the preview hear of it.</summary>
    public static event Action<ShopItemUI_SingleItem?>? ItemSelected;

    public SingleItemData Data { get; }

    /// <summary>Turns away from whatever is chosen.</summary>
    public static void SelectNone() => Callbacks.Raise(ItemSelected, null);

    public override void OnClick()
    {
        // A quick second press would otherwise leave two tweens writing the same scale.
        World!.Tweens.Cancel(_clickTweenId);
        // The card jumps to 0.93 of its size and springs back within half a second, going a little
        // past 1 before it settles. It needs a World, so the card must be in the scene.
        _clickTweenId = World.Tweens.Run(StartScale, 1f, ClickSeconds, _grow).With(Easing.EaseOutBack).InRealTime().Id;
        Callbacks.Raise(ItemSelected, this, this);
    }

    public void SetSelected(bool isSelected) => _visuals.SetIsSelected(isSelected);

    /// <summary>Shows its picture and its price, or that an advert pays for it.</summary>
    public void Refresh()
    {
        bool isAdItem = ShopCharacterPreviewController.IsFree(Data);
        _visuals.IsGift = isAdItem;
        _visuals.SetImageAccordingToRarity(Data);
        _strip.Style = isAdItem ? GiftStrip : Strip;
        // The price is asked for even when an advert pays, but then neither its text nor its
        // currency is used.
        string price = Data.GetPrice(out Currency currency, out _);
        _priceLabel.Text = isAdItem ? ShopCharacterPreviewController.UnlockText : price;
        _priceLabel.Colour = isAdItem ? Colour.White : GameData.Instance?.UIColorsSO.GetCurrencyTextColor(currency) ?? Colour.White;
    }

    protected override void OnEnabled()
    {
        ItemSelected += OnItemSelected;
        // What was chosen while this card was disabled went unheard, so the state is taken from
        // the controller. Here the data is compared, not the card; with no controller the card is
        // unlit.
        SetSelected(ShopController.Instance?.PreviewController?.SelectedItem == Data);
        Refresh();
    }

    /// <summary>
    /// The event is static and would keep a removed card alive and listening if it weren't taken
    /// off.
    /// </summary>
    protected override void OnDisabled() => ItemSelected -= OnItemSelected;

    protected override void OnStateChanged()
    {
        _visuals.Sink = IsPressed ? PressDepth : 0f;
        // A pressed card sinks and loses its hover glow, even with the pointer still on it.
        _visuals.Colour = IsHovered && !IsPressed ? new Colour(1.12f, 1.12f, 1.12f) : Colour.White;
    }

    /// <summary>
    /// Null never equals this card, so turning away from everything darkens it too.
    /// </summary>
    private void OnItemSelected(ShopItemUI_SingleItem? card) => SetSelected(card == this);
}
