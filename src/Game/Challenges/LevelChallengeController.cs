using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Challenges;

/// <summary>The challenge of the coming run, and those that are done.</summary>
public static partial class LevelChallengeController
{
    private static readonly (Currency Currency, int Amount)[] Rewards =
        [(Currency.Coins, 500), (Currency.Coins, 1000), (Currency.Gems, 1), (Currency.Gems, 2)];

    /// <summary>Which of the level's challenges the player has picked; -1 for none.</summary>
    public static int SelectedChallengeIndex { get; private set; } = -1;

    private static LevelDataManager Levels => LevelDataManager.Instance!;

    public static bool IsChallengeCompletedInData(int level, int index) =>
        LocalDataManager.Instance?.LevelChallengesCompleted is { } completed
        && completed.TryGetValue(level, out List<string>? done)
        && done.Contains(Levels.LevelChallengeData.GetChallengeIDFromIndex(level, index));

    /// <summary>True as well for a level without challenges.</summary>
    public static bool AreAllChallengesCompletedInData(int level) =>
        Enumerable.Range(0, Levels.GetLevelData(level).GetChallengeCount()).All(index => IsChallengeCompletedInData(level, index));

    public static Currency GetRewardCurrencyAtIndex(int levelId, int challengeIndex) =>
        Rewards[GetRewardIndex(levelId, challengeIndex)].Currency;

    /// <summary>Before what the sponsors add.</summary>
    public static int GetRewardAmountAtIndex(int levelId, int challengeIndex) => Rewards[GetRewardIndex(levelId, challengeIndex)].Amount;

    /// <summary>The last challenge of a level pays most, and in a bonus level more than elsewhere.</summary>
    public static int GetRewardIndex(int levelId, int challengeIndex)
    {
        LevelData level = Levels.GetLevelData(levelId);
        int end = level.IsBonusLevel ? Rewards.Length : Rewards.Length - 1;
        return Math.Clamp(challengeIndex + end - level.GetChallengeCount(), 0, Rewards.Length - 1);
    }
}
