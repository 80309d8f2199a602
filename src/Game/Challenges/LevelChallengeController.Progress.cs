/*
 * Passes questions about won challenges and their rewards on to ChallengeProgress, with arguments
 * and results unchanged and nothing kept here. SaveChallengeCompletedToLocalData is the one that
 * adds something: it takes the level from the present run and the index from
 * SelectedChallengeIndex. It therefore needs a run that still exists and a selection that hasn't
 * been cleared or changed since the ride. OnGameFinished calls it after a victory if each rule
 * still counts as fulfilled, but not with cheated challenges or in a test run.
 */
using Korvalo.Game.Data.Challenges;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Challenges;

/// <content>What has been won is kept by <see cref="ChallengeProgress"/>. Whoever asks here is sent on.</content>
public static partial class LevelChallengeController
{
    public static string GetChallengeId(int level, int index) => ChallengeProgress.GetChallengeId(level, index);

    public static bool IsChallengeCompletedInData(int level, int index) => ChallengeProgress.IsChallengeCompletedInData(level, index);

    public static bool AreAllChallengesCompletedInData(int level) => ChallengeProgress.AreAllChallengesCompletedInData(level);

    public static bool HasCompletedAnyChallenge() => ChallengeProgress.HasCompletedAnyChallenge();

    public static bool IsEachTypeOfChallengeCompleted() => ChallengeProgress.IsEachTypeOfChallengeCompleted();

    public static int GetCompletedChallengesCount() => ChallengeProgress.GetCompletedChallengesCount();

    public static int GetTotalCountOfChallenges() => ChallengeProgress.GetTotalCountOfChallenges();

    public static int GetRewardIndex(int levelId, int challengeIndex) => ChallengeProgress.GetRewardIndex(levelId, challengeIndex);

    public static Currency GetRewardCurrencyAtIndex(int levelId, int challengeIndex) => ChallengeProgress.GetRewardCurrencyAtIndex(levelId, challengeIndex);

    public static int GetRewardAmountAtIndex(int levelId, int challengeIndex) => ChallengeProgress.GetRewardAmountAtIndex(levelId, challengeIndex);

    /// <summary>
    /// Finds the challenge by its string id, where the overload above takes its index.
    /// </summary>
    public static Currency GetRewardCurrencyAtIndex(int levelId, string challengeId) => ChallengeProgress.GetRewardCurrencyAtIndex(levelId, challengeId);

    public static int GetRewardAmountAtIndex(int levelId, string challengeId) => ChallengeProgress.GetRewardAmountAtIndex(levelId, challengeId);

    public static void GiveChallengeRewards(int levelId, string challengeId, float multiplier) => ChallengeProgress.GiveChallengeRewards(levelId, challengeId, multiplier);

    /// <summary>Keeps that the chosen challenge of this level is won.</summary>
    public static void SaveChallengeCompletedToLocalData() => ChallengeProgress.SaveChallengeCompletedToLocalData(Run!.LevelID, SelectedChallengeIndex);

    public static void CHEAT_CompleteChallengesInLevel(int levelId) => ChallengeProgress.CHEAT_CompleteChallengesInLevel(levelId);
}
