/*
 * Works out what a challenge pays and hands it over once. An id is turned into an index first, and
 * GetRewardIndex then picks a row of one small table for both the currency and the amount.
 * GiveChallengeRewards takes the id off the saved unclaimed list, which
 * SaveChallengeCompletedToLocalData fills, and only then pays, so a win must be recorded before it
 * can be paid.
 */
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Pools;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Data.Challenges;

/// <content>What challenges pay, once each.</content>
public static partial class ChallengeProgress
{
    /// <summary>
    /// Ordered from least to most, because GetRewardIndex counts back from the end; a row added
    /// here changes what existing levels pay.
    /// </summary>
    private static readonly (Currency Currency, int Amount)[] Rewards =
        [(Currency.Coins, 500), (Currency.Coins, 1000), (Currency.Gems, 1), (Currency.Gems, 2)];

    public static Currency GetRewardCurrencyAtIndex(int levelId, int challengeIndex) => Rewards[GetRewardIndex(levelId, challengeIndex)].Currency;

    public static Currency GetRewardCurrencyAtIndex(int levelId, string challengeId) => GetRewardCurrencyAtIndex(levelId, FindIndex(levelId, challengeId));

    /// <summary>Before what the sponsors add.</summary>
    public static int GetRewardAmountAtIndex(int levelId, int challengeIndex) => Rewards[GetRewardIndex(levelId, challengeIndex)].Amount;

    /// <inheritdoc cref="GetRewardAmountAtIndex(int, int)"/>
    public static int GetRewardAmountAtIndex(int levelId, string challengeId) => GetRewardAmountAtIndex(levelId, FindIndex(levelId, challengeId));

    /// <summary>The last challenge of a level pays most, and in a bonus level more than elsewhere.</summary>
    public static int GetRewardIndex(int levelId, int challengeIndex)
    {
        LevelData level = Levels.GetLevelData(levelId);
        int end = level.IsBonusLevel ? Rewards.Length : Rewards.Length - 1;
        // The last challenge lands on row end - 1. With three challenges an ordinary level uses
        // rows 0, 1, 2 and a bonus level 1, 2, 3. With five in an ordinary level, index 0 gives
        // -2, which the clamp lifts to 0.
        return Math.Clamp(challengeIndex + end - level.GetChallengeCount(), 0, Rewards.Length - 1);
    }

    /// <summary>Pays for a challenge that the player has won and not been paid for.</summary>
    public static void GiveChallengeRewards(int lvlID, string challengeId, float multiplier)
    {
        if (LocalDataManager.Instance is not { } save) return;
        Dictionary<int, List<string>> unclaimed = save.LevelChallengeRewardsUnClaimed;
        if (!unclaimed.TryGetValue(lvlID, out List<string>? waiting) || !waiting.Remove(challengeId))
        {
            D.LogError($"could not find reward? {lvlID} {challengeId}");
            return;
        }

        // Booked first: whatever fails later, nobody is paid twice.
        if (waiting.Count == 0) unclaimed.Remove(lvlID);
        save.LevelChallengeRewardsUnClaimed = unclaimed;
        Currency currency = GetRewardCurrencyAtIndex(lvlID, challengeId);
        // Halves go to the even number: 1 gem times 1.5 gives 2, and times 2.5 gives 2 as well.
        int amount = (int)MathF.Round(GetRewardAmountAtIndex(lvlID, challengeId) * multiplier, MidpointRounding.ToEven);
        save.GiveEarnedCurrency(amount, currency, particleData: new ObjectPool.ParticleEffectData
        {
            Currency = currency,
            Amount = Helpers.GetCurrencyAmountText(currency, SponsorTrack.GetBoostedAmount(amount, currency)),
            Title = "Challenge Completed",
        });
    }

    private static int FindIndex(int levelId, string challengeId) => Levels.LevelChallengeData.GetChallengeIndexFromId(levelId, challengeId);
}
