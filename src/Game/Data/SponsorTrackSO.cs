using Korvalo.Engine.Content;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Data;

/// <summary>What sponsors bring, by how many there are.</summary>
public sealed class SponsorTrackSO : DataAsset
{
    public List<SponsorMilestone> milestones = [];
    public int coinJackpotMultiplier = 5;
    public int blueprintJackpotMultiplier = 5;

    /// <summary>So many rewards without a jackpot bring one for sure.</summary>
    public int jackpotPityRolls = 25;

    public int baseJackpotChancePercent = 1;

    /// <summary>The first rewards of a player are never jackpots.</summary>
    public int levelsBeforeJackpotCanHappen = 1;

    /// <summary>One of the rewards from here to <see cref="forcedCoinJackpotLastLevel"/> is a jackpot for everybody.</summary>
    public int forcedCoinJackpotFirstLevel = 8;

    public int forcedCoinJackpotLastLevel = 15;
    public int maxCoinGainPercent = 3720;
    public int maxBlueprintGainPercent = 3500;
    public int maxJackpotChancePercent = 16;

    public int GetBuffPercent(SponsorBuff buff, int sponsors) =>
        Math.Min(milestones.Where(step => step.Buff == buff && step.SponsorsRequired <= sponsors).Sum(static step => step.Value), GetCapForBuff(buff));

    public int GetCapForBuff(SponsorBuff buff) => buff switch
    {
        SponsorBuff.CoinGain => maxCoinGainPercent,
        SponsorBuff.BlueprintGain => maxBlueprintGainPercent,
        _ => maxJackpotChancePercent,
    };

    public float GetCoinMultiplier(int sponsors) => 1f + GetBuffPercent(SponsorBuff.CoinGain, sponsors) / 100f;

    public float GetBlueprintMultiplier(int sponsors) => 1f + GetBuffPercent(SponsorBuff.BlueprintGain, sponsors) / 100f;

    public int GetJackpotChance(SponsorBuff buff, int sponsors) =>
        Math.Min(baseJackpotChancePercent + GetBuffPercent(buff, sponsors), maxJackpotChancePercent);

    public int GetJackpotMultiplier(Currency currency) => currency == Currency.BikeParts ? blueprintJackpotMultiplier : coinJackpotMultiplier;

    public int GetMilestonesReached(int sponsors) => milestones.Count(step => step.SponsorsRequired <= sponsors);

    public SponsorMilestone? GetNextMilestone(int sponsors) =>
        milestones.Where(step => step.SponsorsRequired > sponsors).MinBy(static step => step.SponsorsRequired);

    /// <summary>Those that are reached on the way from one count to a higher one.</summary>
    public List<SponsorMilestone> GetMilestonesBetween(int from, int to) =>
        [.. milestones.Where(step => step.SponsorsRequired > from && step.SponsorsRequired <= to).OrderBy(static step => step.SponsorsRequired)];

    /// <summary>What the player has in all, once a milestone is reached.</summary>
    public string GetBuffDescription(SponsorMilestone? milestone)
    {
        if (milestone is null) return "";
        bool isCoins = milestone.Buff is SponsorBuff.CoinGain or SponsorBuff.CoinJackpotChance;
        string icon = Helpers.GetIconString(isCoins ? IconNames.Coin : IconNames.Blueprint);
        return milestone.Buff is SponsorBuff.CoinGain or SponsorBuff.BlueprintGain
            ? $"{icon} {SponsorTrack.FormatBonusMultiplier(GetBuffPercent(milestone.Buff, milestone.SponsorsRequired) / 100f)}"
            : $"{GetJackpotChance(milestone.Buff, milestone.SponsorsRequired)}% {icon} <uppercase>jackpot chance</uppercase>";
    }
}
