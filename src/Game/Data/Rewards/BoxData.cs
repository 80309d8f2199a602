using Newtonsoft.Json;

namespace Korvalo.Game.Data.Rewards;

/// <summary>A chest that the player has been given. The save keeps it until what is in it is paid.</summary>
public sealed class BoxData
{
    public BoxRarity Rarity;

    /// <summary>Presses that may still make it a better one.</summary>
    public int ChancesLeft;

    public int ChancesTotal;

    /// <summary>As many as the player sees. Somewhat later than they are used up.</summary>
    [JsonIgnore]
    public int ChancesLeftUI;

    /// <summary>What is in it. Nobody knows before it opens.</summary>
    public RewardData? rewardGot;

    /// <summary>It can't become better than the best.</summary>
    public void UpgradeRarity()
    {
        if (Rarity < BoxRarity.Legendary) Rarity++;
        if (Rarity == BoxRarity.Legendary) ChancesLeft = 0;
    }
}
