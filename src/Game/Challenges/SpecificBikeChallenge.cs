using Korvalo.Game.Data.Challenges;
using Korvalo.Game.Data.Garage;

namespace Korvalo.Game.Challenges;

/// <summary>The run is ridden on a certain bike, whether or not the player has it.</summary>
public sealed class SpecificBikeChallenge : LevelChallenge
{
    public Bike Bike;

    public override LevelChallengeType Type => LevelChallengeType.SpecificBike;

    protected override void OnStarted() => BikeDataManager.Instance?.SetOverridedBike(Bike);

    protected override void OnEnded() => BikeDataManager.Instance?.SetOverridedBike(Bike.Null);
}
