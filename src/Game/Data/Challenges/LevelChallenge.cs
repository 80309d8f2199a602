namespace Korvalo.Game.Data.Challenges;

/// <summary>One rule of a challenge, with the numbers that a level gives it. Each level that loads has rules of its own.</summary>
public abstract partial class LevelChallenge
{
    public abstract LevelChallengeType Type { get; }
}
