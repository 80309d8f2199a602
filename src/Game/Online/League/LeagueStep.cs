/*
 * Tells how the step at an index stands by comparing that index with the wins in the player's
 * save, and hands out its rewards. Progress isn't held here but read anew at each use, so
 * LocalDataManager and, for checkpoints and claims, LeagueController must exist by then. A claim
 * passes the status check, is booked in the save, pays out and is last told to the controller.
 */
using Korvalo.Common.Players;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.Adverts;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Online.League;

/// <summary>A step of the league.</summary>
public sealed class LeagueStep : RewardStepData
{
    /// <summary>Who has reached it doesn't fall below it.</summary>
    public bool checkpoint;

    public RewardData Reward => Rewards[0];

    private static LeagueSaveData Progress => LocalDataManager.Instance!.LeagueSaveData;

    private static LeagueData League => LeagueController.Instance!.leagueData;

    /// <summary>
    /// Claimed is tested first, so a claimed step stays claimed even if the wins are below its
    /// index.
    /// </summary>
    public override ElementStatus GetRewardStatus(int index) =>
        Progress.RewardStepsClaimed.Contains(index) ? ElementStatus.Claimed
        : Progress.CurrentWins >= index ? ElementStatus.Unclaimed
        : ElementStatus.Locked;

    public override FrameStatus GetFrameStatus(int index) => Progress.CurrentWins >= index ? FrameStatus.Filled : FrameStatus.Empty;

    public override void OnRewardClaimed(int index, float multiplier)
    {
        if (Rewards.Length == 0)
        {
            D.LogError("trying to claim claim reward from a step that does not have one");
            return;
        }

        if (GetRewardStatus(index) != ElementStatus.Unclaimed) return;
        LeagueSaveData progress = Progress;
        // Booked before anything is given, so that a second call for this index stops at the check
        // above.
        progress.RewardStepsClaimed.Add(index);
        LocalDataManager.Instance!.LeagueSaveData = progress;
        foreach (RewardData reward in Rewards)
        {
            reward.GiveReward(equip: false, showRewardEffect: true, giveReplacementReward: true, reward.GetSponsorMultiplier() * multiplier);
        }

        LeagueController.Instance!.OnRewardClaimed();
    }

    public override bool IsSelected(int index) => index == Progress.CurrentWins;

    public override bool EnableCheckpointMarker(int index) => index < Progress.CurrentWins && League.IsStepCheckpoint(index);

    public override bool GetIsCheckpointActive(int index) => Progress.CurrentWins >= index;

    public override bool UseCgForCheckpoint() => true;

    public override AdManager.AdType GetDoubleAdType() => AdManager.AdType.league_double_reward;

    /// <summary>Only the highest checkpoint that is reached has its text, or the very first one on the way there.</summary>
    public override bool GetIsCheckpointTextEnabled(int index)
    {
        if (LeagueController.Instance!.IsFirstCheckpointAndNoCpReached(index)) return true;
        int wins = Progress.CurrentWins;
        if (wins < index || wins >= League.GetTotalStepsCount() || !League.IsStepCheckpoint(index)) return false;
        // A higher checkpoint that is reached takes the text over. With checkpoints at 5 and 10
        // and 12 wins, step 5 meets 10 and has none, while step 10 finds nothing at 11 or 12 and
        // keeps it.
        for (int later = index + 1; later <= wins; later++)
        {
            if (League.IsStepCheckpoint(later)) return false;
        }

        return true;
    }
}
