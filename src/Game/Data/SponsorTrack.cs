using System.Globalization;
using Korvalo.Engine.Diagnostics;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Data;

/// <summary>What the sponsors of the player's bikes add to earnings.</summary>
public static partial class SponsorTrack
{
    private static readonly List<SponsorMilestone> PendingUnlocked = [];

    public static event Action<RewardResult>? JackpotHit;

    /// <summary>The player's bikes bring other sponsors than before.</summary>
    public static event Action? SponsorsChanged;

    /// <summary>Without it, sponsors add nothing.</summary>
    public static SponsorTrackSO? Track => GameData.Instance?.SponsorTrackSO;

    /// <summary>Those of all the player's bikes.</summary>
    public static int TotalSponsors => BikeDataManager.Instance?.GetTotalSponsors() ?? 0;

    /// <summary>Those of all bikes with all their stages.</summary>
    public static int MaxSponsors => BikeDataManager.Instance?.GetMaxTotalSponsors() ?? 0;

    public static float CoinMultiplier => Track?.GetCoinMultiplier(TotalSponsors) ?? 1f;

    public static float BlueprintMultiplier => Track?.GetBlueprintMultiplier(TotalSponsors) ?? 1f;

    public static int CoinJackpotChance => Track?.GetJackpotChance(SponsorBuff.CoinJackpotChance, TotalSponsors) ?? 0;

    public static int BlueprintJackpotChance => Track?.GetJackpotChance(SponsorBuff.BlueprintJackpotChance, TotalSponsors) ?? 0;

    public static int MilestonesReached => Track?.GetMilestonesReached(TotalSponsors) ?? 0;

    public static SponsorMilestone? NextMilestone => Track?.GetNextMilestone(TotalSponsors);

    public static float GetMultiplier(Currency currency) => currency switch
    {
        Currency.BikeParts => BlueprintMultiplier,
        Currency.Coins => CoinMultiplier,
        _ => 1f,
    };

    /// <summary>An amount with what the sponsors add to it.</summary>
    public static int GetBoostedAmount(int baseAmount, Currency currency) =>
        baseAmount <= 0 ? 0 : Math.Max(1, (int)MathF.Round(GetMultiplier(currency) * baseAmount));

    public static int GetBonusAmount(int baseAmount, Currency currency) => baseAmount <= 0 ? 0 : GetBoostedAmount(baseAmount, currency) - baseAmount;

    /// <summary>What they add, with icons; empty where that is nothing.</summary>
    public static string GetBonusLine(int baseAmount, Currency currency, bool sponsorIconFirst)
    {
        int bonus = GetBonusAmount(baseAmount, currency);
        if (bonus <= 0) return "";
        string sponsor = Helpers.GetIconString(IconNames.Sponsor), money = Helpers.GetIconString(Helpers.GetIconName(currency));
        return sponsorIconFirst ? $"{sponsor}+{bonus:N0}{money}" : $"+{bonus:N0}{money}{sponsor}";
    }

    public static string GetBonusSentence(int baseAmount, Currency currency) =>
        GetBonusLine(baseAmount, currency, sponsorIconFirst: true) is { Length: > 0 } line ? $"Includes {line} from your sponsors" : "";

    public static string FormatBonusMultiplier(float bonusMultiplier) => bonusMultiplier.ToString("0.00", CultureInfo.InvariantCulture) + "x";

    /// <param name="allowJackpot">It may become several times as much.</param>
    public static RewardResult ApplyToReward(int baseAmount, Currency currency, bool allowJackpot)
    {
        int boosted = baseAmount > 0 ? GetBoostedAmount(baseAmount, currency) : baseAmount;
        bool isJackpot = baseAmount > 0 && allowJackpot && RollJackpot(currency);
        int factor = isJackpot ? Track!.GetJackpotMultiplier(currency) : 1;
        return new RewardResult
        {
            BaseAmount = baseAmount,
            BoostedAmount = boosted,
            Amount = boosted * factor,
            Currency = currency,
            WasJackpot = isJackpot,
            JackpotMultiplier = factor,
        };
    }

    public static void ReportJackpot(RewardResult result)
    {
        if (result.WasJackpot) Callbacks.Raise(JackpotHit, result);
    }

    /// <summary>The player has more sponsors than before, by what was just bought.</summary>
    /// <returns>What they bring that is new.</returns>
    public static List<SponsorMilestone> ReportSponsorsGained(int sponsorsBefore)
    {
        List<SponsorMilestone> gained = Track?.GetMilestonesBetween(sponsorsBefore, TotalSponsors) ?? [];
        PendingUnlocked.AddRange(gained.Except(PendingUnlocked));
        return gained;
    }

    /// <summary>What is new since this was asked last.</summary>
    public static List<SponsorMilestone> ConsumeUnlockedMilestones()
    {
        List<SponsorMilestone> unlocked = [.. PendingUnlocked];
        PendingUnlocked.Clear();
        return unlocked;
    }

    public static void ReportSponsorsChanged() => Callbacks.Raise(SponsorsChanged);

    /// <summary>What became of an amount that the player earned.</summary>
    public struct RewardResult
    {
        /// <summary>Before the sponsors.</summary>
        public int BaseAmount;

        /// <summary>With what the sponsors add.</summary>
        public int BoostedAmount;

        /// <summary>What is paid: a jackpot included.</summary>
        public int Amount;

        public Currency Currency;
        public bool WasJackpot;

        /// <summary>1 without a jackpot.</summary>
        public int JackpotMultiplier;

        public readonly int SponsorBonus => Amount - BaseAmount;

        public readonly int JackpotBonus => Amount - BoostedAmount;
    }
}
