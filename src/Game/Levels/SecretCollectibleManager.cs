using Korvalo.Game.Data.Saving;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels;

/// <summary>The secrets that players find in levels.</summary>
public partial class SecretCollectibleManager : Singleton<SecretCollectibleManager>
{
    /// <summary>Coins for each secret.</summary>
    public const int COIN_REWARD = 500;

    /// <summary>What the player is shown for one.</summary>
    public static int PaidCoinReward => COIN_REWARD;

    /// <summary>The save has a 1 for each secret found, in the order of the level's secrets.</summary>
    public static int GetAmountOfSecretCollectiblesCollectedInLevel(int levelIndex) =>
        LocalDataManager.Instance?.LevelSecretCollectibles.GetValueOrNull(levelIndex)?.Count(static secret => secret == '1') ?? 0;
}
