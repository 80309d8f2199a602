using Korvalo.Game.Data.Challenges;

namespace Korvalo.Game.Challenges;

/// <content>The challenges that the player is at.</content>
public static partial class LevelChallengeController
{
    /// <summary>Raised when those of a run have all begun.</summary>
    public static event Action? AllChallengesStarted
    {
        add { }
        remove { }
    }

    public static bool HasActiveChallenges => false;

    /// <summary>Called once, when levels can be played.</summary>
    public static void Init()
    {
    }

    public static void Shutdown()
    {
    }

    /// <summary>True as well where there is no challenge.</summary>
    public static bool AreActiveChallengesCompletedAtFinishLine() => true;

    /// <summary>Those that the player has not fulfilled yet.</summary>
    public static List<LevelChallengeType> GetFailedChallengeTypes() => [];

    /// <summary>The rider is dead.</summary>
    public static void SetChallengesFailed()
    {
    }

    public static bool IsChallengeTypeActive(LevelChallengeType type) => false;

    /// <summary>What the player reads after the last life; empty while there are more.</summary>
    public static string GetOutOfLivesString() => "";

    /// <summary>What the player reads when this challenge is failed.</summary>
    public static string GetCustomDeathMessage(LevelChallengeType type) => "";
}
