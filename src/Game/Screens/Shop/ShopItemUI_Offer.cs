/*
 * Builds a shop card that sells a bundle of things for one price. The constructor sets what stays
 * fixed: the picture or the 3D preview, the name and the tags. OnEnabled fills in what may differ
 * at each showing, namely the things in the preview, the contents text and the price. Fit is
 * called by the base class whenever it arranges the card, and gets the width as it would be at the
 * card's usual height. OnClick then either opens the larger preview in the menu or goes straight
 * to the sale.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Data.Shop;
using Korvalo.Game.Screens.Garage.Rider;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Shop;

/// <summary>A card with several things for one price. A press shows them more closely, or asks at once.</summary>
public sealed class ShopItemUI_Offer : ShopItemUI_Large
{
    private static readonly TextStyle NameStyle = TextStyles.Head with
    {
        LeastSize = 34f, Wraps = false, Alignment = TextAlignment.Centre, ShadowDrop = 5f, Shadow = Palette.Shadow.WithAlpha(0.4f),
    };

    private static readonly TextStyle ContentsStyle = TextStyles.Note with { Alignment = TextAlignment.Centre };
    private static readonly TextStyle TagStyle = TextStyles.Note with { Weight = 800, Wraps = false };

    /// <summary>From the belt to the top of a high hat.</summary>
    private static readonly Bounds UpperBody = Bounds.Around(new Vector3(0f, 1.68f, 0f), new Vector3(0.5f, 1.5f, 0.5f));

    private readonly IapItemSO _offer;
    private readonly Image _picture = new("picture") { KeepsAspect = true };
    private readonly WorldSpacePreview _preview = new() { CanBeTurned = false, Margin = 0f };
    private readonly Label _name;
    private readonly Label _contents = new("", ContentsStyle);
    private readonly UIElement _tags = new("tags") { Layout = new RowLayout(10f), Place = Place.TopLeft(64f, 22f) };

    public ShopItemUI_Offer(IapItemSO offer)
        : base("offer")
    {
        _offer = offer;
        _picture.Texture = offer.iapSprite;
        _name = new Label(offer.Name, NameStyle);
        // Tags stand from left to right in the order they are added here, and are not read again
        // when the card is shown anew.
        IapItemSO.TagArgs tags = offer.tagArguments;
        if (tags.UseNewTag) AddTag("New", Palette.Go);
        if (tags.UseSpecialOfferTag) AddTag(tags.SpecialOfferText, Palette.Flame);
        if (tags.UseValueTag) AddTag(tags.ValueText, Palette.Berry);
        // An offer with its own sprite shows that, and one without gets the preview, so just one
        // of the two ever joins the card.
        Face.Children.Add([offer.iapSprite is null ? _preview : _picture, _name, _contents, _tags]);
    }

    public IapItemSO Offer => _offer;

    public override void OnClick()
    {
        // The popup wins when both flags are set: showPreview with showPopup goes to the sale.
        // Without a menu the first branch does nothing.
        if (_offer.showPreview && !_offer.showPopup) MainMenuUI.Instance?.SetToPreviewShopPack(_offer);
        else OfferSale.Ask(_offer);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        ShowThings();
        _contents.Text = _offer.GetShopContentsText();
        _offer.GetPrice(out Currency currency, out int price);
        PriceLabel.SetPrice(currency, price);
    }

    private protected override void Fit(float width)
    {
        // Both get the same place, since it costs nothing to set it on the one that is not on the
        // card.
        _picture.Place = _preview.Place = Place.AlongBottom(356f, 226f, 30f, 10f);
        _name.Place = Place.AlongBottom(64f, 172f, 20f, 34f);
        _contents.Place = Place.AlongBottom(36f, 136f, 20f, 40f);
    }

    /// <summary>Who only gets things for the upper half is seen from near.</summary>
    private void ShowThings()
    {
        // With a sprite the preview is not on the card, so it needs no filling.
        if (_offer.iapSprite is not null) return;
        _preview.SetAccordingToOffer(_offer);
        if (_offer.storeItems.TrueForAll(static item => item is { storeItemType: RewardData.Type.Character, equipSlot: ItemEquipmentSlot.Head or ItemEquipmentSlot.Torso })) _preview.Frame(UpperBody);
    }

    private void AddTag(string text, Colour colour) => _tags.Children.Add(new Shape(Surfaces.Tag with { Top = colour, Bottom = colour })
    {
        IsTouchTarget = false,
        Layout = new RowLayout { Padding = new Insets(20f, 8f, 20f, 8f) },
        Children = { new Label(text, TagStyle) },
    });
}
