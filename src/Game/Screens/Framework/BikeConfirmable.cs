using Korvalo.Game.Data;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Online.Analytics;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Screens.Rewards;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Framework;

/// <summary>Asks whether the player wants to buy a bike, and sells it: on the right for its own currency, on the left for bike parts.</summary>
public sealed class BikeConfirmable : Confirmable
{
    private static int _sponsorsGained;

    public Bike Bike { get; private set; }

    public Action? PurchasedCallback { get; private set; }

    /// <summary>Asks the player, unless there is not enough to pay with.</summary>
    public static void OpenPurchase(BikeDataSO? data, Action? onPurchased = null)
    {
        if (data is null)
        {
            D.LogError($"{nameof(BikeConfirmable)}: no bike data, cannot open the purchase");
            return;
        }

        if (BikeDataManager.Instance?.CanAffordBikeOpenPopUp(data.BikeType) != true) return;
        new BikeBuilder()
            .SetBike(data.BikeType)
            .SetPurchasedCallback(onPurchased)
            .SetTitleAndDescr("Purchase Bike", $"Do you want to buy {data.Name}?")
            .SetImage(data.BikeSprite)
            .SetRightButton(new ButtonArgs(data.Price, data.CurrencyUsedToUnlock))
            .SetLeftButton(BikeDataManager.HasPartsOption(data) ? new ButtonArgs(data.BlueprintPrice, Currency.BikeParts) : null)
            .BuildAndOpen();
    }

    /// <summary>The price of a bike, or both of them, for screens that show it on a button of their own.</summary>
    public static ButtonArgs PriceButton(BikeDataSO data) => BikeDataManager.HasPartsOption(data)
        ? new ButtonArgs(data.Price, data.CurrencyUsedToUnlock, data.BlueprintPrice, Currency.BikeParts)
        : new ButtonArgs(data.Price, data.CurrencyUsedToUnlock);

    /// <summary>Shows the player a new bike, and then the sponsors that it has brought.</summary>
    public static void RunBikeAcquiredCeremony(Bike bike, int sponsorsBefore)
    {
        MainMenuUI.Instance?.CustomizeBikeUI?.OnBikePurchased();
        FirebaseAnalytics.SetBikePurchased($"{bike}");
        if (BikeDataManager.Instance is { } bikes) RewardCeremonyManager.Instance?.OpenBikeRewardScreen(bikes.GetBikeDataForBike(bike));
        ShowSponsorsGainedAfterCeremony(sponsorsBefore);
    }

    public static void ShowSponsorsGainedAfterCeremony(int sponsorsBefore)
    {
        if (SponsorTrack.TotalSponsors <= sponsorsBefore || RewardCeremonyManager.Instance is not { } ceremonies) return;
        SponsorTrack.ReportSponsorsGained(sponsorsBefore);
        _sponsorsGained = SponsorTrack.TotalSponsors - sponsorsBefore;
        ceremonies.CeremonyClose -= OnBikeCeremonyClosed;
        ceremonies.CeremonyClose += OnBikeCeremonyClosed;
    }

    public override bool OnRightBClicked()
    {
        if (BikeDataManager.Instance?.GetBikeDataForBike(Bike) is not { } data || !TryPurchase(data.CurrencyUsedToUnlock)) return false;
        RightBCallback?.Invoke();
        return true;
    }

    public override void OnLeftBClicked()
    {
        if (TryPurchase(Currency.BikeParts)) LeftBCallback?.Invoke();
    }

    private static void OnBikeCeremonyClosed()
    {
        RewardCeremonyManager.Instance?.CeremonyClose -= OnBikeCeremonyClosed;
        MainMenuUI.Instance?.ShowSponsorsGainedThenOpenTrack(_sponsorsGained);
    }

    private bool TryPurchase(Currency currency)
    {
        int sponsorsBefore = SponsorTrack.TotalSponsors;
        if (BikeDataManager.Instance?.TryPurchaseBike(Bike, currency, shouldEquip: true) != true) return false;
        RunBikeAcquiredCeremony(Bike, sponsorsBefore);
        PurchasedCallback?.Invoke();
        return true;
    }

    public sealed class BikeBuilder : BaseBuilder<BikeConfirmable, BikeBuilder>
    {
        public BikeBuilder SetBike(Bike bike) => Set(made => made.Bike = bike);

        /// <summary>Called once the bike is the player's, whatever was paid.</summary>
        public BikeBuilder SetPurchasedCallback(Action? callback) => Set(made => made.PurchasedCallback = callback);
    }
}
