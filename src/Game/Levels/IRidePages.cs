using System.Numerics;

namespace Korvalo.Game.Levels;

/// <summary>What a ride wants players to see over it. Where there are no pages, it goes on without.</summary>
public interface IRidePages
{
    /// <summary>Those that show the rides at present.</summary>
    static IRidePages? Current { get; set; }

    /// <summary>A ride begins, or is watched.</summary>
    void OnStartLevel();

    /// <summary>From now on, or after a moment of grace, the first touch of the controls starts the clock.</summary>
    void AwaitStart(bool isImmediate);

    /// <summary>The player has found a money box.</summary>
    void AnimateNewCollectedCollectible(Vector3 worldPosition);

    /// <summary>The ride has ended.</summary>
    void ShowResult(LevelController run);

    void GoToMenu(bool goToLevels);
}
