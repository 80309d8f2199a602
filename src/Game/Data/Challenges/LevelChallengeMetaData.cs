namespace Korvalo.Game.Data.Challenges;

/// <summary>What has to be known of a challenge before its level is loaded.</summary>
public abstract class LevelChallengeMetaData
{
    public abstract LevelChallengeType Type { get; }
}
