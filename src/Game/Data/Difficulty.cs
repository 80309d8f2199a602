namespace Korvalo.Game.Data;

/// <summary>How hard a level is. Content holds the numbers.</summary>
public enum Difficulty
{
    Null = 0,
    Easy = 1,
    Medium = 2,
    Hard = 3,
    Extreme = 4,
}
