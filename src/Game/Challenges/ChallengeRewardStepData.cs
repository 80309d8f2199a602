/*
 * Presents the currency reward of one challenge as a reward step, so that whatever shows and pays
 * steps can handle it. The constructor reads currency and amount once from ChallengeProgress,
 * while the status is asked of the level at each call. A claim goes back to ChallengeProgress with
 * the IDs of level and challenge.
 */
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Challenges;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Online.Adverts;

namespace Korvalo.Game.Challenges;

/// <summary>The reward of a challenge, shown as if it were a ladder of one step.</summary>
public sealed class ChallengeRewardStepData : RewardStepData
{
    public const int STEP_INDEX = 0;

    private readonly LevelData _level;
    private readonly int _challengeIndex;

    public ChallengeRewardStepData(LevelData level, int challengeIndex)
    {
        (_level, _challengeIndex) = (level, challengeIndex);
        Rewards =
        [
            new RewardData
            {
                storeItemType = RewardData.Type.Currency,
                currency = ChallengeProgress.GetRewardCurrencyAtIndex(level.ID, challengeIndex),
                amount = ChallengeProgress.GetRewardAmountAtIndex(level.ID, challengeIndex),
            },
        ];
    }

    /// <summary>
    /// Whenever the level has nothing to claim here, for whatever reason, the answer is Claimed.
    /// </summary>
    public override ElementStatus GetRewardStatus(int index) => _level.HasChallengeRewardToClaim(_challengeIndex) ? ElementStatus.Unclaimed : ElementStatus.Claimed;

    public override FrameStatus GetFrameStatus(int index) => FrameStatus.Empty;

    /// <summary>
    /// The multiplier is only passed on; the amount in Rewards stays as it was built.
    /// </summary>
    public override void OnRewardClaimed(int index, float multiplier) =>
        ChallengeProgress.GiveChallengeRewards(_level.ID, _level.GetChallengeID(_challengeIndex), multiplier);

    public override bool IsSelected(int index) => false;

    public override bool EnableCheckpointMarker(int index) => false;

    public override bool GetIsCheckpointActive(int index) => false;

    public override bool UseCgForCheckpoint() => false;

    public override AdManager.AdType GetDoubleAdType() => AdManager.AdType.challenge_double_reward;
}
