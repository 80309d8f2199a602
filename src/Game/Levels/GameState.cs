namespace Korvalo.Game.Levels;

/// <summary>How far a run has come.</summary>
public enum GameState
{
    Null = 0,
    NotStarted = 1,
    Running = 2,
    GameOver = 3,
}
