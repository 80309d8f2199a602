/*
 * Pays a jackpot on a breakdown that has been paid before, and shows the box anew. The breakdown
 * and the player's balance change first, then Show reads the new totals, and last the doubled
 * state is put back if there was one.
 */
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.InGame;

/// <content>For developers: a jackpot on what was paid already.</content>
public sealed partial class LevelRewardView
{
    /// <param name="currencies">Coins, bike parts or both.</param>
    public void ForceJackpot(LevelRewardBreakdown breakdown, params ReadOnlySpan<Currency> currencies)
    {
        // Remembered here because Show sets the multiplier back to 1.
        bool isDoubled = _multiplier == 2;
        foreach (Currency currency in currencies) PayJackpotOn(breakdown, currency);
        Show(breakdown, waitForLanding: false);
        if (!isDoubled) return;
        _multiplier = 2;
        _doubleButton.IsActiveItself = false;
        // Ends the counts from 0 that Show began, so that the count from single to double can take
        // their place.
        CancelCountUps();
        CountToDouble(delay: 0f);
    }

    private static void PayJackpotOn(LevelRewardBreakdown breakdown, Currency currency)
    {
        int total = breakdown.GetTotal(currency), factor = SponsorTrack.Track?.GetJackpotMultiplier(currency) ?? 1;
        // A currency that has had its jackpot is passed over, so a second call pays nothing more.
        if (total <= 0 || factor < 2 || breakdown.GetWasJackpot(currency)) return;
        var result = new SponsorTrack.RewardResult
        {
            BaseAmount = breakdown.GetBase(currency), BoostedAmount = total, Amount = total * factor, Currency = currency, WasJackpot = true, JackpotMultiplier = factor,
        };
        breakdown.HitJackpot(currency, factor);
        // Only the difference is paid: a total of 100 with factor 3, already doubled, brings (300
        // - 100) * 2 = 400.
        LocalDataManager.Instance?.ModifyCurrency((result.Amount - total) * breakdown.PaidMultiplier, currency);
        SponsorTrack.ReportJackpot(result);
    }
}
