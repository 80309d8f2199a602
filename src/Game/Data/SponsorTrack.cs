using Korvalo.Engine.Diagnostics;

namespace Korvalo.Game.Data;

/// <summary>What the sponsors of the player's bikes add to earnings.</summary>
public static partial class SponsorTrack
{
    public static event Action<RewardResult>? JackpotHit;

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
}
