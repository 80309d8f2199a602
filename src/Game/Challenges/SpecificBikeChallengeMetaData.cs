using Korvalo.Game.Data;

namespace Korvalo.Game.Challenges;

/// <summary>The bike that a challenge is ridden on.</summary>
public sealed class SpecificBikeChallengeMetaData : LevelChallengeMetaData
{
    public Bike Bike;

    public override LevelChallengeType Type => LevelChallengeType.SpecificBike;
}
