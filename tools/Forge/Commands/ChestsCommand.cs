/*
 * Draws a million rewards from the chest of every BoxRarity and prints the share of each reward
 * beside the share that its weight promises. The figures are for people to compare: the exit code
 * is 0 whatever they are.
 */
using Korvalo.Engine.Content;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Rewards;

namespace Korvalo.Forge.Commands;

/// <summary>Opens very many chests and counts what was in them.</summary>
internal sealed class ChestsCommand : Command
{
    private const int Count = 1_000_000;

    public override string Arguments => "";

    public override string Description => "Opens a million chests of each rarity, and prints how often each reward came beside how often it should.";

    public override int Run(IReadOnlyList<string> arguments)
    {
        var assets = new AssetStore(ContentFolder.Path, ContentTypes.OfProgram);
        foreach (string rarity in Enum.GetNames<BoxRarity>())
        {
            var chest = assets.Load<ChestRarityData>($"data/chests/{rarity.ToLowerInvariant()}.json");
            // Every reward starts at zero, so that one that never comes is still printed. The
            // counting below reads before it adds, and would throw for a reward that isn't in this
            // list.
            Dictionary<RewardData, int> found = chest.Rewards.ToDictionary(static entry => entry.Reward, static _ => 0);
            for (int i = 0; i < Count; i++) found[chest.GetReward()]++;
            foreach (ChestRarityData.ChestRarityContainer entry in chest.Rewards)
            {
                RewardData reward = entry.Reward;
                // The upper bound is exclusive: an amount of 10 and an amountMax of 21 print as
                // "10 to 20".
                string name = reward.storeItemType == RewardData.Type.RandomItem ? $"{reward.rarity} item" : $"{reward.amount} to {reward.amountMax - 1} {reward.currency}";
                Console.WriteLine($"{rarity,-10} {name,-26} {100f * found[reward] / Count,6:F2} %  of {100f * entry.Weight / chest.GetTotalWeight(),5:F1} %");
            }
        }

        return 0;
    }
}
