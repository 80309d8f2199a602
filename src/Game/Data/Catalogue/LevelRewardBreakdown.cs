/*
 * Sums up rewards by currency, keeping the base apart from what sponsors and jackpots add. Add
 * takes in one reward at a time, and HitJackpot then raises what has been gathered so far, so a
 * reward added after it isn't multiplied. The getters by currency read the same fields, and
 * PaidMultiplier stays out of all sums but GetTotalPaid.
 */
using Korvalo.Game.Shell;

namespace Korvalo.Game.Data.Catalogue;

/// <summary>What one run has paid, for the pages that show it.</summary>
public sealed class LevelRewardBreakdown
{
    public int CoinsBase;

    /// <summary>All that was paid above the base: sponsors and jackpots.</summary>
    public int CoinsFromSponsors;

    /// <summary>Bike parts.</summary>
    public int BlueprintsBase;

    public int BlueprintsFromSponsors;
    public int Gems;
    public bool CoinJackpot;
    public bool BlueprintJackpot;

    /// <summary>By how much a jackpot on coins has multiplied them.</summary>
    public int CoinJackpotMultiplier = 1;

    public int BlueprintJackpotMultiplier = 1;

    /// <summary>2 once the player has doubled the reward.</summary>
    public int PaidMultiplier = 1;

    public int CoinsTotal => CoinsBase + CoinsFromSponsors;

    /// <summary>
    /// Leaves out PaidMultiplier, as CoinsTotal does; GetTotalPaid has it.
    /// </summary>
    public int BlueprintsTotal => BlueprintsBase + BlueprintsFromSponsors;

    public bool WasJackpot => CoinJackpot || BlueprintJackpot;

    public bool HasAnything => CoinsTotal > 0 || BlueprintsTotal > 0 || Gems > 0;

    public void Add(SponsorTrack.RewardResult result)
    {
        // A reward of nothing changes no field, not even the jackpot flags.
        if (result.Amount <= 0) return;
        switch (result.Currency)
        {
            case Currency.Coins:
                CoinsBase += result.BaseAmount;
                CoinsFromSponsors += result.SponsorBonus;
                CoinJackpot |= result.WasJackpot;
                // Only a jackpot sets the factor, so a plain reward added later keeps the earlier
                // one, as |= keeps the flag.
                if (result.WasJackpot) CoinJackpotMultiplier = result.JackpotMultiplier;
                break;
            case Currency.BikeParts:
                BlueprintsBase += result.BaseAmount;
                BlueprintsFromSponsors += result.SponsorBonus;
                BlueprintJackpot |= result.WasJackpot;
                if (result.WasJackpot) BlueprintJackpotMultiplier = result.JackpotMultiplier;
                break;
            case Currency.Gems:
                // Gems have no field for a sponsors' part, so the whole amount goes here.
                Gems += result.Amount;
                break;
        }
    }

    /// <summary>Multiplies what a currency has paid.</summary>
    public void HitJackpot(Currency currency, int factor)
    {
        // Only the increase is added, and the base stays as it was: with 100 base, 20 from
        // sponsors and factor 3, 240 more makes 360 in total.
        int more = GetTotal(currency) * (factor - 1);
        if (currency == Currency.Coins) (CoinsFromSponsors, CoinJackpot, CoinJackpotMultiplier) = (CoinsFromSponsors + more, true, factor);
        else if (currency == Currency.BikeParts) (BlueprintsFromSponsors, BlueprintJackpot, BlueprintJackpotMultiplier) = (BlueprintsFromSponsors + more, true, factor);
    }

    /// <summary>Adds what the sponsors have no part in.</summary>
    public void AddUnboosted(Currency currency, int amount) =>
        Add(new SponsorTrack.RewardResult { BaseAmount = amount, Amount = amount, Currency = currency });

    public int GetBase(Currency currency) => currency switch
    {
        Currency.Coins => CoinsBase,
        Currency.Gems => Gems,
        Currency.BikeParts => BlueprintsBase,
        _ => 0,
    };

    /// <summary>
    /// Gems give 0 here, since GetBase already returns all of them and GetTotal adds the two.
    /// </summary>
    public int GetFromSponsors(Currency currency) => currency switch
    {
        Currency.Coins => CoinsFromSponsors,
        Currency.BikeParts => BlueprintsFromSponsors,
        _ => 0,
    };

    public int GetTotal(Currency currency) => GetBase(currency) + GetFromSponsors(currency);

    /// <summary>
    /// With a total of 360 and a PaidMultiplier of 2 this is 720, while the stored amounts stay the
    /// same.
    /// </summary>
    public int GetTotalPaid(Currency currency) => PaidMultiplier * GetTotal(currency);

    public bool GetWasJackpot(Currency currency) => currency switch
    {
        Currency.Coins => CoinJackpot,
        Currency.BikeParts => BlueprintJackpot,
        _ => false,
    };

    /// <summary>By how much a jackpot has multiplied a currency; 1 without one.</summary>
    public int GetJackpotMultiplier(Currency currency) => !GetWasJackpot(currency)
        ? 1
        : Math.Max(1, currency == Currency.Coins ? CoinJackpotMultiplier : BlueprintJackpotMultiplier);
}
