using Korvalo.Engine.Content;

namespace Korvalo.Game.Data.Rewards;

/// <summary>A ladder that screens can show.</summary>
public abstract class RewardLadderData : DataAsset
{
    public abstract List<RewardStepData> GetRewards();
}
