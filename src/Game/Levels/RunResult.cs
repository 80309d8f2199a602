using Korvalo.Game.Data.Experience;

namespace Korvalo.Game.Levels;

/// <summary>
/// What a run has come to at the goal. It is worked out once, before anything is saved: the save, the pages and those who keep races all go by it.
/// </summary>
public sealed record RunResult
{
    public int LevelID { get; init; }

    /// <summary>In seconds.</summary>
    public float Time { get; init; }

    /// <summary>With missions left undone or an opponent ahead the goal is reached in vain.</summary>
    public bool IsWon { get; init; }

    /// <summary>1 to 3, by the time.</summary>
    public int Stars { get; init; }

    /// <summary>What the player had of this level so far.</summary>
    public int StarsBefore { get; init; }

    /// <summary>In seconds; 999999 if the level was never finished.</summary>
    public float BestTimeBefore { get; init; }

    /// <summary>Quicker than ever. Challenges and practice have no record.</summary>
    public bool IsBestTime { get; init; }

    /// <summary>The tricks by kind, and all of them last.</summary>
    public IReadOnlyList<TrickTotal> Tricks { get; init; } = new TrickTotal[3];

    /// <summary>The factor of their points, for the time.</summary>
    public float TrickFactor { get; init; } = 1f;
}
