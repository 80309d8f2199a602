namespace Korvalo.Game.Levels;

/// <summary>How a run has ended.</summary>
public enum GameResult
{
    Null = 0,
    Victory = 1,
    Defeat = 2,
    Tie = 3,
}
