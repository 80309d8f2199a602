using Korvalo.Game.Data.Saving;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels;

/// <summary>The secrets that players find in levels.</summary>
public partial class SecretCollectibleManager : Singleton<SecretCollectibleManager>
{
    /// <summary>The save has a 1 for each secret found, in the order of the level's secrets.</summary>
    public static int GetAmountOfSecretCollectiblesCollectedInLevel(int levelIndex) =>
        LocalDataManager.Instance?.LevelSecretCollectibles.GetValueOrNull(levelIndex)?.Count(static secret => secret == '1') ?? 0;
}
