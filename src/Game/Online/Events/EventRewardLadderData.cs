using Korvalo.Game.Data.Rewards;

namespace Korvalo.Game.Online.Events;

/// <summary>An event: wins lead up its ladder to the grand prize, and losses cost lives.</summary>
public sealed class EventRewardLadderData : RewardLadderData
{
    public string EventName = "";
    public string GrandPrizeName = "";

    /// <summary>Saves know the event by it.</summary>
    public int ID;

    public int lives = 3;

    /// <summary>Only the checkpoint that was reached last is marked, and who has won nothing loses nothing.</summary>
    public bool ShowOnlyCurrentCheckpoint;

    public List<EventRewardStepData> rewards = [];

    public List<EventRewardStepData> GetRewardsWithoutConvert => rewards;

    public override List<RewardStepData> GetRewards() => [.. rewards];

    /// <summary>Its name in statistics.</summary>
    public string GetEventNameWithoutSpace() => EventName.Replace(' ', '_');

    /// <summary>Everything to wear that it gives.</summary>
    public RewardData[] GetAllItemPrizes() =>
        [.. rewards.SelectMany(static step => step.Rewards).Where(static reward => reward.storeItemType == RewardData.Type.Character)];
}
