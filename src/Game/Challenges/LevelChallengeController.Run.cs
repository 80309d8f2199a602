namespace Korvalo.Game.Challenges;

/// <content>The challenges that the player is at.</content>
public static partial class LevelChallengeController
{
    public static bool HasActiveChallenges => false;

    public static bool IsChallengeTypeActive(LevelChallengeType type) => false;

    /// <summary>What the player reads after the last life; empty while there are more.</summary>
    public static string GetOutOfLivesString() => "";

    /// <summary>What the player reads when this challenge is failed.</summary>
    public static string GetCustomDeathMessage(LevelChallengeType type) => "";
}
