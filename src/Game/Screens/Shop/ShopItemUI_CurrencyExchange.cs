/*
 * Shows one exchange offer and carries it out once the player agrees. Refresh writes the amount
 * and price when the card is enabled and whenever the sponsors change, while Fit sizes the picture
 * and amount to the card's width. A click only opens a popup; its right button calls OnBuy, which
 * reads the offer again and books both sides.
 */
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
public sealed class ShopItemUI_CurrencyExchange : ShopItemUI_Large
{
    private const float HeapShare = 0.98f;
    private const float AmountShare = 0.21f;
    private const float HeapFoot = 226f;

    private static readonly TextStyle AmountStyle = TextStyles.Big with
    {
        LeastSize = 40f, Spacing = -0.04f, Wraps = false, Alignment = TextAlignment.Centre, ShadowDrop = 6f, Shadow = Palette.Shadow.WithAlpha(0.4f),
    };

    private readonly CurrencyExchangItemSO _offer;
    private readonly Image _heap = new("heap") { KeepsAspect = true };
    private readonly Label _titleLabel = new("", AmountStyle);

    public ShopItemUI_CurrencyExchange(CurrencyExchangItemSO offer)
        : base("exchange")
    {
        _offer = offer;
        _heap.Texture = offer.Illustration;
        Face.Children.Add([_heap, _titleLabel]);
    }

    /// <summary>Asks whether the player means it, and says what the sponsors add.</summary>
    public override void OnClick()
    {
        _offer.GetPrice(out Currency paid, out int price);
        // Who cannot pay gets no question; the check itself deals with telling him.
        if (!LocalDataManager.CanAffordOpenPopUp(paid, price, flashNoResource: true)) return;
        _offer.GetRewardCurrencyAndAmount(out Currency gained, out int basis);
        // The sentence is worked out from the plain reward, while the question below names the
        // boosted amount that is really booked.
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
        // Written anew each time, since a disabled card does not listen and may have missed a
        // change of sponsors. The event is static, so OnDisabled has to let go of it.
        base.OnEnabled();
        Refresh();
        SponsorTrack.SponsorsChanged += Refresh;
    }

    protected override void OnDisabled() => SponsorTrack.SponsorsChanged -= Refresh;

    private protected override void Fit(float width)
    {
        // The heap keeps the proportion 448 to 400: a card 448 wide gets one of about 439 by 392,
        // and an amount in size 94, rounded from 94.08.
        float heap = width * HeapShare;
        _heap.Place = Place.Bottom(HeapFoot, heap, heap * 400f / 448f, right: 12f);
        _titleLabel.Style = AmountStyle with { Size = MathF.Round(width * AmountShare) };
        _titleLabel.Place = Place.AlongBottom(96f, 140f, 10f, 24f);
    }

    /// <summary>The sponsors may add more than before.</summary>
    private void Refresh()
    {
        _offer.GetRewardCurrencyAndAmount(out Currency gained, out _);
        // Stripe and amount share the colour of what is gained, white while there is no game data.
        StripeColour = GameData.Instance?.UIColorsSO.GetCurrencyTextColor(gained) ?? Colour.White;
        _titleLabel.Text = _offer.GetBoostedRewardAmount().ToString("N0", null);
        _titleLabel.Colour = StripeColour;
        _offer.GetPrice(out Currency paid, out int price);
        PriceLabel.SetPrice(paid, price);
    }

    /// <summary>It is paid and booked before anything flies.</summary>
    private void OnBuy()
    {
        _offer.GetPrice(out Currency paid, out int price);
        // Checked again because the balance may have changed while the popup was open. Without a
        // save or enough to pay, nothing is booked.
        if (LocalDataManager.Instance is not { } save || !LocalDataManager.CanAffordOpenPopUp(paid, price)) return;
        _offer.GetRewardCurrencyAndAmount(out Currency gained, out _);
        // Taken once, so that the sum booked and the sum shown flying are the same. It may differ
        // from the one in the question if the sponsors changed meanwhile.
        int amount = _offer.GetBoostedRewardAmount();
        save.ModifyCurrency(-price, paid);
        save.ModifyCurrency(amount, gained, particleData: new ObjectPool.ParticleEffectData
        {
            Parent = MainMenuUI.Instance?.Transform,
            Currency = gained,
            Amount = Helpers.GetGainString(gained, amount),
            Title = "Currency Exchanged",
        });
    }
}
