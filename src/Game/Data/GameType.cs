namespace Korvalo.Game.Data;

/// <summary>What a level is played for.</summary>
public enum GameType
{
    Null = 0,
    SinglePlayer = 1,
    Tournament = 2,
    Ranked = 3,
    FriendlyChallenge = 4,
    Repaly = 5,
    Event = 6,
    League = 7,
    Challenges = 8,
    Brasshaven = 9,
}
