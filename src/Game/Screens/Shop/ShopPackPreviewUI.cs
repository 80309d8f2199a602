/*
 * Shows one offer at full size: a card for each thing in it, the player wearing it all, the price
 * button and, for a seasonal offer, a countdown. SetOffer must be called before the element is
 * enabled, because OnEnabled reads the offer and builds the view from it. From then on currency
 * changes refresh the price, and the timer rewrites the contents text. OnDisabled takes off the
 * currency handler and ends the timer, so the two methods must stay in step.
 */
using Korvalo.Engine.Rendering;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Data.Shop;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Garage.Rider;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Screens.Shop;

/// <summary>An offer of the shop, with the player in all of it, and the way to buy it.</summary>
internal sealed class ShopPackPreviewUI : UIElement
{
    private readonly OutfitView _view = new();
    private readonly Label _contents = new("", TextStyles.Title with { ShadowDrop = 4f, Shadow = Palette.Ink9.WithAlpha(0.55f), Wraps = false });
    private readonly ResourceCounters _gems = new(Currency.Gems);
    private readonly GenericButton _buyButton;
    private IapItemSO? _offer;
    private CountdownTimer? _timer;

    public ShopPackPreviewUI()
        : base("offer")
    {
        Place = Place.Fill();
        // Made here and not at the field, since a field initializer can't refer to the instance
        // method Buy.
        _buyButton = new GenericButton("", Buy) { Size = ButtonSize.RightRailMain, Place = Place.BottomRight(0f, 0f) };
        Children.Add([_view, _contents, _gems, _buyButton]);
        SizeChanged += Arrange;
    }

    /// <summary>
    /// Only stores the offer; a view that is already open doesn't change until it is enabled again.
    /// </summary>
    public void SetOffer(IapItemSO offer) => _offer = offer;

    protected override void OnEnabled()
    {
        // Set before the offer is checked, so the way back to the shop works even on an empty
        // view.
        if (MainMenuUI.Instance is { } menu) menu.SetBackButtonCallback(() => menu.SetMainMenuState(MainMenuState.Shop));
        if (_offer is not { } offer) return;
        _view.Title = offer.Name;
        // The highest rarity among the things stands for the whole offer.
        _view.Begin(offer.storeItems.Max(static item => item.GetRewardRarity()));
        foreach (RewardData item in offer.storeItems)
        {
            VisualItemUI card = _view.AddCard(item.IsOwned);
            // Things with item data of their own draw themselves; the rest, such as paint jobs,
            // need a picture looked up for them.
            if (item.GetSingleItemData() is { } thing) card.SetImageAccordingToRarity(thing);
            else card.SetPicture(FindPicture(item), item.GetRewardRarity());
        }

        _view.Hero.SetAccordingToOffer(offer);
        ShowPrice();
        CountDown(offer);
        Arrange();
        LocalDataManager.CurrencyChanged += OnCurrencyChanged;
        PopupController.SelectOnScreen(_buyButton);
    }

    protected override void OnDisabled()
    {
        // Harmless if OnEnabled left early, as taking off a handler that was never added does
        // nothing.
        LocalDataManager.CurrencyChanged -= OnCurrencyChanged;
        // Listeners go before Stop, so nothing raised while stopping can reach the label or switch
        // the menu.
        _timer?.RemoveAllListeners();
        _timer?.Stop();
        _timer = null;
    }

    /// <summary>A paint job has the picture of its bike.</summary>
    private static Texture? FindPicture(RewardData item) =>
        item.storeItemType == RewardData.Type.BikeItem ? BikeDataManager.Instance?.GetBikeDataForBike(item.bike).BikeSprite : item.GetRewardIcon();

    private void Buy()
    {
        if (_offer is not null) OfferSale.Ask(_offer);
    }

    private void OnCurrencyChanged(LocalDataManager.CurrencyChangeArgs change) => ShowPrice();

    private void ShowPrice()
    {
        // The offer can't be null here: the callers run only once OnEnabled has found one, and
        // nothing sets it back to null.
        _offer!.GetPrice(out Currency currency, out int price);
        _buyButton.SetMainPrice(new Confirmable.ButtonArgs(price, currency));
    }

    /// <summary>What belongs to a season says how long there is to make up one's mind.</summary>
    private void CountDown(IapItemSO offer)
    {
        string contents = offer.GetShopContentsText();
        _contents.Text = contents;
        // The remaining time is read only for a seasonal offer. At zero or less no timer starts,
        // and the plain contents text stays.
        if (!offer.IsInSeason() || GlobalSettings.GetRemainingSeasonalEventDuration() is var left && left <= TimeSpan.Zero) return;
        _timer = new CountdownTimer(left);
        // When the season ends under the player's eyes, the menu goes back to the shop.
        _timer.TimerEnd += static () => MainMenuUI.Instance?.SetMainMenuState(MainMenuState.Shop);
        // Each tick builds on the captured text, not on the label's, or the time lines would pile
        // up.
        _timer.TimerUpdateString += time => _contents.Text = $"{contents}\n{Helpers.GetTimeLeftString(time)}";
        _timer.Start();
    }

    private void Arrange()
    {
        bool isUpright = Rect.Size.Y > Rect.Size.X;
        _contents.Place = Place.TopLeft(96f, 222f);
        _gems.Place = isUpright ? Place.TopRight(92f, 226f) : Place.TopRight(40f, 32f);
    }
}
