/*
 * Popup content that offers two ways to a bike a challenge asks for: buying it, or a test drive
 * for an advert. Open queues it with the bike's name as title, and SetData must fill it before
 * either button is of use. Both ways end in Succeed, which calls back to whoever opened it and
 * closes the window.
 */
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Online.Adverts;
using Korvalo.Game.Screens.Framework;

namespace Korvalo.Game.Screens.Menus.Levels;

/// <summary>A challenge is ridden on a bike that the player doesn't have: it can be bought, or tried for an advert.</summary>
public sealed class ChallengeSpecificBikeNeededUI : BaseCustomContent
{
    /// <summary>
    /// This button and the next have the same best size and the same flexible share, so they split
    /// the row evenly whatever their texts.
    /// </summary>
    private readonly GenericButton _adButton = new("Test drive") { Type = GenericButtonType.Free, Icon = "Ad", BestSize = new(1f, 0f), Flexible = new(1f, 0f) };
    private readonly GenericButton _buyButton = new() { BestSize = new(1f, 0f), Flexible = new(1f, 0f) };
    private readonly Label _descriptionText = new("", TextStyles.Body with { Size = 36f }) { Flexible = new(0f, 1f), VerticalAlignment = VerticalAlignment.Top };

    /// <summary>Stands on the window's upper edge.</summary>
    private readonly Image _bikeImage = new("bike") { Place = Place.TopRight(96f, -330f, 560f, 385f), IgnoresLayout = true, KeepsAspect = true };

    private BikeDataSO? _bikeData;
    /// <summary>
    /// Kept from SetData until one of the two ways has succeeded; closing the window otherwise
    /// never calls it.
    /// </summary>
    private Action? _onActionDone;

    public ChallengeSpecificBikeNeededUI()
        : base("bike needed")
    {
        Layout = new ColumnLayout(24f) { FillsAcross = true, Padding = new Insets(0f, 20f, 0f, 6f) };
        _adButton.OnClick = OnAdClicked;
        _buyButton.OnClick = OnBuyClicked;
        Children.Add([_descriptionText, new UIElement("buttons") { Layout = new RowLayout(22f), Children = { _adButton, _buyButton } }, _bikeImage]);
    }

    /// <summary>Tells the player what a level needs.</summary>
    /// <param name="onSuccess">Called once the player can ride the bike.</param>
    public static void Open(Bike neededBike, Action onSuccess) => PopupController.Instance?.EnqueueRequest(
        CustomContentType.ChallengeSpecificBikeNeeded,
        BikeDataManager.Instance?.GetBikeDataForBike(neededBike).Name,
        content => ((ChallengeSpecificBikeNeededUI)content).SetData(neededBike, onSuccess));

    /// <inheritdoc cref="Open"/>
    public void SetData(Bike neededBike, Action onSuccess)
    {
        _onActionDone = onSuccess;
        // Picture, price and text below are read from this data, and the handlers use it later, so
        // it is set before them.
        _bikeData = BikeDataManager.Instance!.GetBikeDataForBike(neededBike);
        _bikeImage.Texture = _bikeData.BikeSprite;
        BikeConfirmable.PriceButton(_bikeData).ApplyTo(_buyButton);

        // It can still be pressed, to say that there is none.
        bool hasAdvert = AdManager.IsAdAvailable(AdManager.AdType.testdrive);
        // Without an advert the button looks disabled but still reaches OnAdClicked, which then
        // gives the message. Its text is passed back in unchanged.
        _adButton.SetText(hasAdvert ? GenericButtonType.Free : GenericButtonType.Disabled, _adButton.Text, keepPressable: true);

        // The colours in the text fall back to a new set's defaults while the game data isn't
        // there.
        UIColorsSO colours = GameData.Instance?.UIColors ?? new UIColorsSO();
        _descriptionText.Text = "The BIKER challenge requires this specific bike.\n\n"
            + $"Watch an ad to <b><color=#{colours.GoldColor.ToHex()}>TEST DRIVE</color></b> or <b><color=#{colours.Gems.ToHex()}>BUY</color></b> the <uppercase>{_bikeData.Name}</uppercase>!";
    }

    /// <summary>
    /// Succeed is handed on as the callback, so opening the purchase alone neither closes this
    /// window nor tells the caller.
    /// </summary>
    public void OnBuyClicked() => BikeConfirmable.OpenPurchase(_bikeData, Succeed);

    public void OnAdClicked()
    {
        // Asked again on the press, since an advert may have come or gone since SetData chose the
        // button's look.
        if (AdManager.IsAdAvailable(AdManager.AdType.testdrive)) AdManager.TryToShowRewarded(AdManager.AdType.testdrive, OnAdWatched, null);
        else ConfirmableTemplateProvider.NoAdAvailable();
    }

    /// <summary>The advert has earned a ride.</summary>
    internal void OnAdWatched()
    {
        // The test drive is set before Succeed, because the callback may go straight on to the
        // ride and needs the bike to be usable by then. The data's id is the number of the Bike
        // value.
        BikeDataManager.Instance?.SetTestDriveBike((Bike)_bikeData!.id);
        Succeed();
    }

    private void Succeed()
    {
        // The caller is told first, while this window is still open, and the closing comes after.
        Callbacks.Raise(_onActionDone, this);
        CloseAllFromContent();
    }
}
