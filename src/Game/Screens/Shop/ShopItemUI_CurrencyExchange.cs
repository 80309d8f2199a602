using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Data.Shop;
using Korvalo.Game.Pools;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Shop;

/// <summary>A card that changes gems into coins, tickets or bike parts, as often as the player likes.</summary>
public sealed class ShopItemUI_CurrencyExchange : ShopItemUI
{
    /// <summary>At this height everything on it has its own size.</summary>
    private const float UsualHeight = 560f;

    private const float Corner = 34f;
    private const float HeapShare = 0.98f;
    private const float AmountShare = 0.21f;
    private const float HeapFoot = 226f;

    private static readonly ShapeStyle Ground = new()
    {
        Top = Colour.FromHex("#3C8092"), Bottom = Colour.FromHex("#1F4A57"), Corners = new Vector4(Corner), Lean = Surfaces.Lean,
    };

    private static readonly ShapeStyle Tread = Surfaces.Plain(Palette.Ink8, Corner) with
    {
        Lean = Surfaces.Lean, Shadow = Palette.Shadow.WithAlpha(0.4f), ShadowOffset = new Vector2(0f, -14f), ShadowBlur = 36f,
    };

    private static readonly TextStyle AmountStyle = TextStyles.Big with
    {
        LeastSize = 40f, Spacing = -0.04f, Wraps = false, Alignment = TextAlignment.Centre, ShadowDrop = 6f, Shadow = Palette.Shadow.WithAlpha(0.4f),
    };

    private static readonly ButtonSize PriceSize = ButtonSize.Normal with { Height = 96f, Text = ButtonSize.Normal.Text with { Size = 42f } };

    /// <summary>From where to where, in shares of the card's width, and how bright.</summary>
    private static readonly (float From, float To, float Light)[] Stripes = [(0.26f, 0.42f, 0.4f), (0.48f, 0.64f, 0.28f), (0.70f, 0.86f, 0.14f)];

    private readonly CurrencyExchangItemSO _offer;
    private readonly UIElement _face = new("face");
    private readonly Image _heap = new("heap") { KeepsAspect = true };
    private readonly Label _titleLabel = new("", AmountStyle);
    private readonly GenericButton _priceLabel = new() { Size = PriceSize, IsTouchable = false };
    private Colour _colour;
    private float _sink;

    public ShopItemUI_CurrencyExchange(CurrencyExchangItemSO offer)
        : base("exchange")
    {
        _offer = offer;
        FocusCorners = new Vector4(Corner);
        _heap.Texture = offer.Illustration;
        _face.Children.Add([_heap, _titleLabel, _priceLabel]);
        Children.Add(_face);
        SizeChanged += Arrange;
    }

    /// <summary>Asks whether the player means it, and says what the sponsors add.</summary>
    public override void OnClick()
    {
        _offer.GetPrice(out Currency paid, out int price);
        if (!LocalDataManager.CanAffordOpenPopUp(paid, price, flashNoResource: true)) return;
        _offer.GetRewardCurrencyAndAmount(out Currency gained, out int basis);
        string bonus = SponsorTrack.GetBonusSentence(basis, gained);
        string question = $"<size=150%><b>Buy {_offer.GetBoostedRewardAmount():N0}{Helpers.GetIconString(Helpers.GetIconName(gained))}?</b></size>";
        new Confirmable.Builder()
            .SetTitleAndDescr("Convert Gems", bonus.Length > 0 ? $"{question}\n{bonus}" : question)
            .SetImage(_offer.Illustration)
            .SetRightButton(new Confirmable.ButtonArgs(price, paid))
            .SetRightCallback(OnBuy)
            .SetLeftButton(new Confirmable.ButtonArgs("Back", style: GenericButtonType.Default))
            .BuildAndOpen();
    }

    protected override void OnEnabled()
    {
        Refresh();
        Arrange();
        SponsorTrack.SponsorsChanged += Refresh;
    }

    protected override void OnDisabled() => SponsorTrack.SponsorsChanged -= Refresh;

    protected override void OnStateChanged()
    {
        _sink = IsPressed ? PressDepth : 0f;
        Arrange();
    }

    protected override void Paint(Painter painter)
    {
        base.Paint(painter);
        float size = Rect.Size.Y / UsualHeight;
        Rectangle area = Rect.Area;
        painter.Shape(area with { Y = area.Y - 12f * size }, Tread);
        area = area with { Y = area.Y - _sink };
        float light = IsHovered && !IsPressed ? 1.1f : 1f;
        painter.Shape(area, Ground with { Top = Ground.Top.Brighten(light), Bottom = Ground.Bottom.Brighten(light) });
        foreach ((float from, float to, float share) in Stripes)
        {
            // They fade out before the foot, and keep their line with the card's edges.
            float height = area.Height * 0.75f;
            float aside = MathF.Tan(float.DegreesToRadians(Surfaces.Lean)) * (area.Height - height) * 0.5f;
            var stripe = new Rectangle(area.X + area.Width * from + aside, area.Top - height, area.Width * (to - from), height);
            painter.Shape(stripe, new ShapeStyle { Top = _colour.WithAlpha(share), Bottom = _colour.WithAlpha(0f), Lean = Surfaces.Lean });
        }
    }

    /// <summary>The sponsors may add more than before.</summary>
    private void Refresh()
    {
        _offer.GetRewardCurrencyAndAmount(out Currency gained, out _);
        _colour = GameData.Instance?.UIColorsSO.GetCurrencyTextColor(gained) ?? Colour.White;
        _titleLabel.Text = _offer.GetBoostedRewardAmount().ToString("N0", null);
        _titleLabel.Colour = _colour;
        _offer.GetPrice(out Currency paid, out int price);
        _priceLabel.SetPrice(paid, price);
    }

    /// <summary>It is paid and booked before anything flies.</summary>
    private void OnBuy()
    {
        _offer.GetPrice(out Currency paid, out int price);
        if (LocalDataManager.Instance is not { } save || !LocalDataManager.CanAffordOpenPopUp(paid, price)) return;
        _offer.GetRewardCurrencyAndAmount(out Currency gained, out _);
        int amount = _offer.GetBoostedRewardAmount();
        save.ModifyCurrency(-price, paid);
        save.ModifyCurrency(amount, gained, particleData: new ObjectPool.ParticleEffectData
        {
            Parent = MainMenuUI.Instance?.Transform,
            Currency = gained,
            Amount = Helpers.GetCurrencyAmountText(gained, amount),
            Title = "Currency Exchanged",
        });
    }

    private void Arrange()
    {
        Vector2 size = Rect.Size;
        float growth = size.Y / UsualHeight;
        if (growth <= 0f) return;
        float width = size.X / growth;
        _face.Place = Place.Centre(width, UsualHeight, up: -_sink);
        _face.Rect.LocalScale = new Vector3(growth, growth, 1f);
        float heap = width * HeapShare, height = heap * 400f / 448f;
        _heap.Place = Place.Bottom(HeapFoot, heap, height, right: 12f);
        _titleLabel.Style = AmountStyle with { Size = MathF.Round(width * AmountShare) };
        _titleLabel.Place = Place.AlongBottom(96f, 140f, 10f, 24f);
        _priceLabel.Place = Place.AlongBottom(96f, 28f, 10f, 52f);
    }
}
