using Korvalo.Game.Levels.Route;

namespace Korvalo.Game.Levels;

/// <content>Where the level hides its secrets.</content>
public partial class LevelController
{
    /// <summary>Also of those that were found before.</summary>
    public List<PathPosition> GetSecretCollectiblePositions() =>
        [.. GetSecretCollectibles().Select(static secret => LevelPath.Instance!.GetClosestPathPosition(secret.Position))];

    internal IReadOnlyList<SecretCollectible> GetSecretCollectibles() =>
        MetaData?.Object.GetAllInChildren<SecretCollectible>(includeInactive: true) ?? [];
}
