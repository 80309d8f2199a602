/*
 * Tells how one step of the event ladder stands and pays out its rewards. The step keeps no
 * progress and doesn't know its own place: callers pass its zero-based index, and the answers are
 * worked out anew from the saved progress. Rewards go by the highest wins, while frames, selection
 * and checkpoints go by the current wins.
 */
using Korvalo.Game.Data;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.Adverts;

namespace Korvalo.Game.Online.Events;

/// <summary>A step of a weekly event.</summary>
public sealed class EventRewardStepData : RewardStepData
{
    /// <summary>Who runs out of lives above it comes back here.</summary>
    public bool IsCheckpoint;

    private static EventProgressData Progress => LocalDataManager.Instance!.EventProgressData;

    private static EventDataManager Events => EventDataManager.Instance!;

    /// <summary>
    /// Three highest wins open indexes 0 to 2. A claimed mark comes before wins, and a missing list
    /// or entry counts as not claimed.
    /// </summary>
    public override ElementStatus GetRewardStatus(int index) =>
        Progress.PrizesClaimed?.ElementAtOrDefault(index) == 1 ? ElementStatus.Claimed
        : Progress.HighestWins > index ? ElementStatus.Unclaimed
        : ElementStatus.Locked;

    /// <summary>
    /// With two current wins, indexes 0 and 1 are filled, 2 is half and the rest are empty.
    /// </summary>
    public override FrameStatus GetFrameStatus(int index) =>
        index == Progress.CurrentWins ? FrameStatus.Half : index < Progress.CurrentWins ? FrameStatus.Filled : FrameStatus.Empty;

    public override void OnRewardClaimed(int index, float multiplier)
    {
        // An advert may report back twice, or after the week has changed.
        if (GetRewardStatus(index) != ElementStatus.Unclaimed) return;
        Events.OnRewardClaimed(index);
        // An outfit is several rewards led by a character. Its parts are given without being
        // equipped or shown; otherwise the first reward is shown.
        bool isOutfit = Rewards.Length > 1 && Rewards[0].storeItemType == RewardData.Type.Character;
        foreach (RewardData reward in Rewards)
        {
            bool isShown = !isOutfit && reward == Rewards[0];
            reward.GiveReward(equip: !isOutfit, isShown, giveReplacementReward: true, reward.GetSponsorMultiplier() * multiplier);
        }
    }

    public override bool IsSelected(int index) => index == Progress.CurrentWins;

    /// <summary>
    /// In the first case three wins mark index 2, and zero wins match no index.
    /// </summary>
    public override bool EnableCheckpointMarker(int index) =>
        Events.GetCurrentEvent() is { ShowOnlyCurrentCheckpoint: true } ? !Events.IsEventCompleted() && Progress.CurrentWins == index + 1 : IsCheckpoint;

    public override bool GetIsCheckpointActive(int index) => Progress.CurrentWins > index;

    public override bool UseCgForCheckpoint() => Events.GetCurrentEvent()?.ShowOnlyCurrentCheckpoint == true;

    public override AdManager.AdType GetDoubleAdType() => AdManager.AdType.event_double_reward;
}
