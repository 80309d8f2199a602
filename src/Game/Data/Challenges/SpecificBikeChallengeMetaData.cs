namespace Korvalo.Game.Data.Challenges;

/// <summary>The bike that a challenge is ridden on.</summary>
public sealed class SpecificBikeChallengeMetaData : LevelChallengeMetaData
{
    public Bike Bike;

    public override LevelChallengeType Type => LevelChallengeType.SpecificBike;
}
