using Korvalo.Engine.Content;
using Korvalo.Forge.Rides;
using Korvalo.Game.Challenges;
using Korvalo.Game.Data.Catalogue;

namespace Korvalo.Forge.Levels;

/// <summary>Finds out whether riders can win the challenges of a level.</summary>
/// <param name="level">The name of its file without ending.</param>
public sealed class ChallengeProof(AssetStore assets, string level)
{
    private readonly LevelChallengeData _list = assets.Load<LevelChallengeData>(ChallengeList.File);

    /// <summary>How many there are, easiest first.</summary>
    public int Count => int.TryParse(level, out int id) ? _list.GetChallengesForLevel(id).Count : 0;

    public string Describe(int challenge) => string.Join(" + ", _list.GetChallengesInLevelForChallengeSet(int.Parse(level), challenge));

    /// <summary>Lets somebody try it until he wins, or knows no other way.</summary>
    public LevelRide Ride(int challenge, RiderKind rider)
    {
        Bike bike = _list.Levels.Find(listed => $"{listed.LevelId}" == level)!.Challenges[challenge].FindBike() ?? default;
        if (bike != default) rider = rider with { Bike = GarageBikes.GetStats(bike, isNew: rider.Bike == Game.Bikes.BikeStatValues.Stock) };
        LevelChallengeController.SetChallenge(challenge);
        try
        {
            return rider.Ride(stats => new RiddenLevel(assets, level, stats, bike));
        }
        finally
        {
            LevelChallengeController.ClearSelectedChallenge();
        }
    }
}
