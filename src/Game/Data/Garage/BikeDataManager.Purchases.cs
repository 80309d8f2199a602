using Korvalo.Engine.Diagnostics;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.Saves;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Data.Garage;

/// <content>How the player comes by bikes.</content>
public sealed partial class BikeDataManager
{
    private const string UnlockAchievement = "achievement_garage_expansion";

    /// <summary>The player has got a bike. The second value says whether to ride it from now on.</summary>
    public static event Action<Bike, bool>? BikeUnlocked;

    public static int GetBikePriceIn(BikeDataSO data, Currency currency) =>
        currency == Currency.BikeParts ? data.BlueprintPrice : data.Price;

    /// <summary>Whether a bike can be built from parts as well.</summary>
    public static bool HasPartsOption(BikeDataSO? data) => data is { BlueprintPrice: > 0 };

    /// <summary>Takes a price. What costs nothing is always paid; if there is not enough, the player is told.</summary>
    public static bool TryPay(Currency currency, int price)
    {
        if (price <= 0) return true;
        if (!LocalDataManager.CanAffordOpenPopUp(currency, price, true)) return false;
        LocalDataManager.Instance!.ModifyCurrency(-price, currency);
        return true;
    }

    public int GetBlueprintPriceForBike(Bike bike) => GetBikeDataForBike(bike).BlueprintPrice;

    public BikeTier GetTierForBike(Bike bike) => GetBikeDataForBike(bike).Tier;

    public bool CanAffordBikeWith(Bike bike, Currency currency)
    {
        BikeDataSO data = GetBikeDataForBike(bike);
        if (currency == Currency.BikeParts && !HasPartsOption(data)) return false;
        return LocalDataManager.CanAfford(currency, GetBikePriceIn(data, currency));
    }

    public bool CanAffordBike(Bike bike) =>
        CanAffordBikeWith(bike, GetBikeDataForBike(bike).CurrencyUsedToUnlock) || CanAffordBikeWith(bike, Currency.BikeParts);

    /// <summary>As <see cref="CanAffordBike"/>; if there is not enough, the player is told.</summary>
    public bool CanAffordBikeOpenPopUp(Bike bike)
    {
        if (CanAffordBike(bike)) return true;
        BikeDataSO data = GetBikeDataForBike(bike);
        LocalDataManager.CanAffordOpenPopUp(data.CurrencyUsedToUnlock, data.Price, true);
        return false;
    }

    /// <summary>Buys a bike with its own currency or with parts. Says whether that worked.</summary>
    public bool TryPurchaseBike(Bike bike, Currency currency, bool shouldEquip)
    {
        if (!IsListed(bike)) return Refuse($"no bike data for {bike}, cannot buy it");
        if (IsBikeOpen(bike))
        {
            ReportOwned(bike);
            return false;
        }

        BikeDataSO data = GetBikeDataForBike(bike);
        if (currency == Currency.BikeParts && !HasPartsOption(data)) return Refuse($"{bike} has no bike part price");
        if (currency != Currency.BikeParts && currency != data.CurrencyUsedToUnlock) return Refuse($"{bike} cannot be paid in {currency}");
        if (!TryPay(currency, GetBikePriceIn(data, currency))) return false;
        UnlockBike(bike, shouldEquip);
        return true;

        static bool Refuse(string reason)
        {
            D.LogError($"{nameof(BikeDataManager)}: {reason}");
            return false;
        }
    }

    /// <summary>Gives the player a bike, unless nobody can ride it yet: who gives one asks <see cref="IsListed"/> before.</summary>
    public void UnlockBike(Bike bike, bool shouldEquip)
    {
        if (LocalDataManager.Instance is not { } save) return;
        if (!IsListed(bike))
        {
            D.LogError($"{nameof(BikeDataManager)}: {bike} can't be ridden yet, so the player doesn't get it");
            return;
        }

        if (IsBikeOpen(bike))
        {
            ReportOwned(bike);
            return;
        }

        save.PlayerBikes = [.. save.PlayerBikes, (int)bike];
        SponsorTrack.ReportSponsorsChanged();
        Callbacks.Raise(BikeUnlocked, bike, shouldEquip, this);
        AchievementManager.AchievementProgressed(UnlockAchievement);
        SaveSync.PushNow();
    }

    /// <summary>For developers. The last bike stays: nobody can do without one.</summary>
    public void RemoveBike(Bike bike)
    {
        if (LocalDataManager.Instance is { PlayerBikes.Length: > 1 } save) save.PlayerBikes = [.. save.PlayerBikes.Where(owned => owned != (int)bike)];
    }

    private static void ReportOwned(Bike bike) => D.LogError($"Bike already owned! {bike}");
}
