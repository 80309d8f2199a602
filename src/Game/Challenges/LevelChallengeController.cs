using Korvalo.Game.Data.Catalogue;

namespace Korvalo.Game.Challenges;

/// <summary>The challenge of the coming run, its rules while it is ridden, and what has been won.</summary>
public static partial class LevelChallengeController
{
    /// <summary>Which of the level's challenges the player has picked; -1 for none.</summary>
    public static int SelectedChallengeIndex { get; private set; } = -1;

    private static LevelDataManager Levels => LevelDataManager.Instance!;

    /// <summary>Picks one of a level's challenges for its next run and those that follow.</summary>
    public static void SetChallenge(int index) => SelectedChallengeIndex = index;

    public static void ClearSelectedChallenge() => SelectedChallengeIndex = -1;
}
