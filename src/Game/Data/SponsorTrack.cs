using Korvalo.Engine.Diagnostics;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Data;

/// <summary>What the sponsors of the player's bikes add to earnings.</summary>
public static partial class SponsorTrack
{
    public static event Action<RewardResult>? JackpotHit;

    /// <summary>The player's bikes bring other sponsors than before.</summary>
    public static event Action? SponsorsChanged;

    /// <summary>Those of all the player's bikes.</summary>
    public static int TotalSponsors => BikeDataManager.Instance?.GetTotalSponsors() ?? 0;

    /// <summary>An amount with what the sponsors add to it.</summary>
    public static int GetBoostedAmount(int baseAmount, Currency currency) => Math.Max(0, baseAmount);

    public static RewardResult ApplyToReward(int baseAmount, Currency currency, bool allowJackpot) => new()
    {
        BaseAmount = baseAmount,
        BoostedAmount = baseAmount,
        Amount = baseAmount,
        Currency = currency,
        JackpotMultiplier = 1,
    };

    public static void ReportJackpot(RewardResult result)
    {
        if (result.WasJackpot) Callbacks.Raise(JackpotHit, result);
    }

    /// <summary>Lets the menu show what the sponsors beyond so many bring.</summary>
    public static void ReportSponsorsGained(int sponsorsBefore)
    {
    }

    public static void ReportSponsorsChanged() => Callbacks.Raise(SponsorsChanged);

    /// <summary>A finished level is about to pay.</summary>
    public static void CountLevelReward()
    {
        if (LocalDataManager.Instance is { } save) save.LevelRewardsPaid++;
    }
}
