namespace Korvalo.Game.Data.Rewards;

public sealed partial class ChestRarityData
{
    /// <summary>A reward and how often it comes, in comparison with the others.</summary>
    public sealed class ChestRarityContainer
    {
        public int Weight;
        public RewardData Reward = new();
    }
}
