namespace Korvalo.Game.Levels;

/// <content>What the online services leave here for others to read.</content>
public partial class LevelController
{
    /// <summary>The settings that hold for all players have been read.</summary>
    public bool IsFirebaseDbSuccess { get; set; }

    /// <summary>Above 0, statistics are gathered in every level.</summary>
    public int IsGatheringRealTimeDatabaseLevelData { get; set; }

    /// <summary>The version that the game must have for races against others.</summary>
    public float ForcedMultiplayerVersion { get; set; }

    /// <summary>The version that the game must have for events.</summary>
    public float ForcedEventVersion { get; set; }
}
