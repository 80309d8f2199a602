using Korvalo.Engine.Content;
using Korvalo.Forge.Rides;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Challenges;

namespace Korvalo.Forge.Levels;

/// <summary>Whether riders can win a kind of challenge, in the first level that asks for it.</summary>
/// <param name="Name">The bike and the kind.</param>
/// <param name="Ride">None where no level has that kind.</param>
public readonly record struct KindProof(string Name, int Level, LevelRide? Ride)
{
    private static readonly (string Bike, RiderKind Rider)[] Riders = [("stock", RiderKind.Good), ("upgraded", RiderKind.Upgraded)];

    /// <summary>Rides all whose name holds the words, one after the other.</summary>
    public static IEnumerable<KindProof> RideAll(string words)
    {
        var assets = new AssetStore();
        var challenges = (
            from level in assets.Load<LevelChallengeData>(ChallengeList.File).Levels
            from challenge in level.Challenges.Select((challenge, place) => (challenge.ChallengeId, Place: place))
            from kind in challenge.ChallengeId.Split('_').Select(Enum.Parse<LevelChallengeType>)
            select (kind, level.LevelId, challenge.Place)).ToLookup(static each => each.kind);
        return
            from kind in Enum.GetValues<LevelChallengeType>()
            from rider in Riders
            let name = $"{rider.Bike} challenge {kind}"
            where name.Contains(words, StringComparison.OrdinalIgnoreCase)
            let first = challenges[kind].FirstOrDefault()
            select new KindProof(name, first.LevelId, challenges.Contains(kind) ? new ChallengeProof(assets, $"{first.LevelId}").Ride(first.Place, rider.Rider) : null);
    }
}
