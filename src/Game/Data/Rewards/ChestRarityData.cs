using Korvalo.Engine.Content;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Data.Rewards;

/// <summary>What may be in the chests of a rarity.</summary>
public sealed class ChestRarityData : DataAsset
{
    public Texture? Sprite;
    public ChestRarityContainer[] Rewards = [];

    /// <summary>One of them by chance.</summary>
    public RewardData GetReward()
    {
        int roll = Random.Shared.Next(GetTotalWeight() + 1);
        int sum = 0;
        foreach (ChestRarityContainer entry in Rewards)
        {
            sum += entry.Weight;
            if (sum >= roll) return entry.Reward;
        }

        D.LogError($"Error! Could not find the roll??, random number: {roll}");
        return Rewards[^1].Reward;
    }

    public int GetTotalWeight() => Rewards.Sum(static entry => entry.Weight);

    /// <summary>Opens one without a ceremony.</summary>
    public void GetChestReward()
    {
        RewardData reward = GetReward();
        reward.GiveReward(equip: false, showRewardEffect: true, giveReplacementReward: true, reward.GetSponsorMultiplier());
    }

    /// <summary>A reward and how often it comes, in comparison with the others.</summary>
    public sealed class ChestRarityContainer
    {
        public int Weight;
        public RewardData Reward = new();
    }
}
