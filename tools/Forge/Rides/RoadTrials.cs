/*
 * Builds a road along a path in a fresh yard, rides a bike over it and turns the ride into an
 * outcome. Two kinds of road are laid, one by a RoadBuilder and one by a Road that is told to
 * create itself. Both are in the yard's scene before the ride starts. Level and curved rides are
 * judged by SmoothnessTrials, while hills are measured here by how far the bike sinks.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Roads;
using Korvalo.Game.Roads.Strips;
using Korvalo.Game.Shell;

namespace Korvalo.Forge.Rides;

/// <summary>Rides over roads that are laid along a path, banks and all.</summary>
public static class RoadTrials
{
    /// <summary>
    /// The texts are not read by the rides: speeds and limits named here have to be changed in the
    /// methods too.
    /// </summary>
    public static readonly Trial[] All =
    [
        new("laid road of many pieces, 10 s at 90 km/h", "no hop over 1 cm, no drift", Cruise),
        new("laid road with curves of 40 and 30 m radius", "stays on the route at 90 km/h", FollowCurves),
        new("road between hanging walls, 10 s at 90 km/h", "no hop over 1 cm, no drift", CruiseOnStrip),
        new("road between hanging walls with curves of 40 and 30 m radius", "stays on the route at 90 km/h", FollowCurvesOnStrip),
        new("laid road over hills of 3 m at 30 to 120 km/h", "never through the road", CrossHills),
    ];

    private static Outcome Cruise(TrialBike bike)
    {
        using TrialRide ride = Start(bike, new CurvedRoad((460f, 0f)));
        return SmoothnessTrials.Cruise(ride);
    }

    private static Outcome FollowCurves(TrialBike bike)
    {
        var path = new CurvedRoad((60f, 0f), (40f, 90f), (30f, -120f), (60f, 0f));
        using TrialRide ride = Start(bike, path);
        return SmoothnessTrials.FollowCurves(ride, path);
    }

    private static Outcome CruiseOnStrip(TrialBike bike)
    {
        using TrialRide ride = StartOnStrip(bike, new CurvedRoad((460f, 0f)));
        return SmoothnessTrials.Cruise(ride);
    }

    private static Outcome FollowCurvesOnStrip(TrialBike bike)
    {
        var path = new CurvedRoad((60f, 0f), (40f, 90f), (30f, -120f), (60f, 0f));
        using TrialRide ride = StartOnStrip(bike, path);
        return SmoothnessTrials.FollowCurves(ride, path);
    }

    private static Outcome CrossHills(TrialBike bike)
    {
        // Kept over all four speeds, so one bad ride fails the trial. Starting at 0, it ignores a
        // bike that stays above the road.
        float deepest = 0f;
        for (float speed = 30f; speed <= 120f; speed += 30f)
        {
            var way = new SplineContainer();
            // Knots 0 to 2 lie at height 0, then 3 m and 0 m alternate: the first crest is at 60
            // m, the last knot at 300 m.
            for (int i = 0; i < 16; i++) way.Spline!.Add(new Knot(new Vector3(0f, i < 2 ? 0f : i % 2 * 3f, i * 20f)), TangentMode.AutoSmooth);
            var path = new SplineHelper();
            _ = new SceneObject("hills") { Components = { way, path } };
            using TrialRide ride = Start(bike, new OpenRoad(Vector3.Zero, Vector3.UnitZ), path);
            ride.SetSpeed(speed);
            // Ends 20 m before the last knot, as a ray past the road's end would count as
            // infinitely deep. At 30 km/h the 275 m take about 33 s, within the 40 s.
            while (ride.Bike.Position.Z < 280f && ride.Time < 40f && ride.Bike.IsAlive)
            {
                ride.Press(ride.SpeedKMH < speed ? 1f : 0f);
                ride.Step();
                deepest = MathF.Max(deepest, GetDepth(ride));
            }
        }

        return new Outcome(deepest < 0.2f, $"bike at most {deepest:F2} m below the road");
    }

    /// <summary>Metres that the bike is below the road.</summary>
    private static float GetDepth(TrialRide ride)
    {
        Vector3 place = ride.Bike.Position;
        // Begins 20 m above the bike, so that a road over a sunken bike is still hit. A road at 3
        // m and a bike at 2.9 m give 0.1; no road gives infinity, which fails the trial.
        bool isOverRoad = ride.Yard.World.Physics.RayCast(place + Vector3.UnitY * 20f, -Vector3.UnitY, 100f, out RayHit hit, 1 << Layers.Default);
        return isOverRoad ? hit.Point.Y - place.Y : float.PositiveInfinity;
    }

    private static TrialRide Start(TrialBike bike, CurvedRoad road) => Start(bike, road, road.Path);

    private static TrialRide StartOnStrip(TrialBike bike, CurvedRoad level)
    {
        TrialYard yard = bike.CreateYard();
        var road = new Road { Path = level.Path };
        yard.Scene.Add(new SceneObject("road") { Components = { road } });
        road.Create(createVertices: true);
        return TrialRide.Start(bike, level, yard, new Vector3(0f, 0f, 5f));
    }

    /// <summary>
    /// The ride follows the level and the road follows the path, so both must describe the same
    /// line.
    /// </summary>
    private static TrialRide Start(TrialBike bike, OpenRoad level, Component path)
    {
        TrialYard yard = bike.CreateYard();
        yard.Scene.Add(new SceneObject("road") { Components = { new RoadBuilder { pathSource = path } } });
        return TrialRide.Start(bike, level, yard, new Vector3(0f, 0f, 5f));
    }
}
