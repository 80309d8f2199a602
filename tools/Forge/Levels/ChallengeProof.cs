using Korvalo.Engine.Content;
using Korvalo.Forge.Rides;
using Korvalo.Game.Challenges;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Shell.Packing;

namespace Korvalo.Forge.Levels;

/// <summary>Finds out whether riders can win the challenges of a level.</summary>
/// <param name="level">The name of its file without ending.</param>
public sealed class ChallengeProof(AssetStore assets, string level)
{
    private readonly LevelChallengeData _list = assets.Load<LevelChallengeData>(ChallengeList.File);

    /// <summary>How many there are, easiest first.</summary>
    public int Count => int.TryParse(level, out int id) ? _list.GetChallengesForLevel(id).Count : 0;

    public string Describe(int challenge) => string.Join(" + ", _list.GetChallengesInLevelForChallengeSet(int.Parse(level), challenge));

    /// <summary>What the second round asks for, as a challenge; nothing in levels without one. For riders a flip is a flip.</summary>
    public List<LevelChallenge> GetSecondRound()
    {
        var rules = new List<LevelChallenge>();
        LevelData[] levels = JsonHelpers.DeserializeObject<LevelData[]>(File.ReadAllText(assets.GetFullPath("Json/Levels.json"))) ?? [];
        if (Array.Find(levels, listed => $"{listed.ID}" == level) is not { Missions: { } missions }) return rules;
        if (missions.FrontFlips + missions.BackFlips is > 0 and var flips) rules.Add(new FlipChallenge { Flips = flips });
        if (missions.WheelieDistance > 0f) rules.Add(new WheelieChallenge { WheelieDistance = missions.WheelieDistance });
        return rules;
    }

    /// <summary>Lets somebody try the second round in the same way.</summary>
    public LevelRide RideSecondRound(List<LevelChallenge> missions, RiderKind rider)
    {
        LevelMetaData.NewMetaDataLoaded += Ask;
        LevelChallengeController.SetChallenge(0);
        try
        {
            return rider.Ride(stats => new RiddenLevel(assets, level, stats));
        }
        finally
        {
            LevelChallengeController.ClearSelectedChallenge();
            LevelMetaData.NewMetaDataLoaded -= Ask;
        }

        void Ask(LevelMetaData data) => data.LevelChallengeSets = [new LevelMetaData.LevelChallengeSet { Challenges = missions }];
    }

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
