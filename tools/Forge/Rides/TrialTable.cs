using Korvalo.Game.Bikes;

namespace Korvalo.Forge.Rides;

/// <summary>All that a bike must be able to do: each trial with a stock and with an upgraded bike, on triangles and on boxes, and with those of the garage.</summary>
public static class TrialTable
{
    public static readonly Trial[] Trials =
    [
        .. SpeedTrials.All,
        .. AirTrials.All,
        .. SmoothnessTrials.All,
        .. ObstacleTrials.All,
        .. EdgeTrials.All,
        .. HillTrials.All,
        .. StuntTrials.All,
        .. RampTrials.All,
        .. BridgeTrials.All,
        .. SurfaceTrials.All,
        .. ExtendedTrials.All,
        .. TrainTrials.All,
        .. TownTrials.All,
        .. LandTrials.All,
        .. RoadTrials.All,
        .. CourseTrials.All,
        .. EventTrials.All,
        .. ChallengeTrials.All,
    ];

    /// <summary>Those that tell one bike of the garage from another.</summary>
    private static readonly Trial[] Characters =
    [
        .. SpeedTrials.All,
        .. AirTrials.All,
        .. ObstacleTrials.All,
        .. HillTrials.All,
        .. StuntTrials.All,
        .. CourseTrials.All,
    ];

    private static TrialBike[] CreateBikes(BikeTweaks tweaks) =>
    [
        new("stock", BikeStatValues.Stock, tweaks.Create, GroundKind.Mesh),
        new("upgraded", BikeStatValues.FullyUpgraded, tweaks.Create, GroundKind.Mesh) { IsNew = false },
        new("stock", BikeStatValues.Stock, tweaks.Create, GroundKind.Boxes),
        new("upgraded", BikeStatValues.FullyUpgraded, tweaks.Create, GroundKind.Boxes) { IsNew = false },
    ];

    /// <summary>Rides all whose line holds the words, several at a time, and answers in their order.</summary>
    public static TrialResult[] RideAll(BikeTweaks tweaks, string words = "", Action<string, TrialRide>? onRideEnded = null)
    {
        var rides = (
            from ride in CreateBikes(tweaks).Select(static bike => (bike, Trials)).Concat(GarageBikes.Create(tweaks).Select(static bike => (bike, Trials: Characters)))
            from trial in ride.Trials
            let bike = ride.bike
            let name = $"{bike.Name} {bike.Ground.ToString().ToLowerInvariant()} {trial.Name}"
            where name.Contains(words, StringComparison.OrdinalIgnoreCase)
            select (name, trial, bike: bike with { OnRideEnded = ride => onRideEnded?.Invoke(name, ride) })).ToArray();

        var results = new TrialResult[rides.Length];
        Parallel.For(0, rides.Length, i => results[i] = new TrialResult(rides[i].name, rides[i].trial, rides[i].trial.Ride(rides[i].bike)));
        return results;
    }
}
