/*
 * Rides over surfaces that a MeshGenerator grows along a spline, and over ridges that a TrackLand
 * makes from a profile. Start and StartOnRidge build the yard and the ride; most trials then hand
 * it to SmoothnessTrials.Cruise, so that grown roads meet the same limits as plain ground.
 * CrossHills steps its rides itself, because on hills the height has to be compared with the
 * spline.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Models;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Scenery.Lands;
using Korvalo.Game.Terrain;

namespace Korvalo.Forge.Rides;

/// <summary>Rides over roads that levels grow along a spline.</summary>
public static class SurfaceTrials
{
    private static readonly ColourScheme Colours = new AssetStore().Load<ColourScheme>("data/colours/mountain.json");

    public static readonly Trial[] All =
    [
        new("grown road of many pieces, 10 s at 90 km/h", "no hop over 1 cm, no drift", Cruise),
        new("grown pipe of 3 m, 10 s at 90 km/h", "no hop over 1 cm, no drift", CruisePipe),
        new("grown tunnel, 10 s at 90 km/h", "no hop over 1 cm, no drift", CruiseTunnel),
        new("thin half-pipe, 10 s at 90 km/h", "no hop over 1 cm, no drift", CruiseHalfPipe),
        new("grown road between hills and pits, 10 s at 90 km/h", "no hop over 1 cm, no drift", CruiseBetweenVolumes),
        new("grown ridge of many pieces, 10 s at 90 km/h", "no hop over 1 cm, no drift", CruiseRidge),
        new("the same ridge round three bends", "no hop over 1 cm, less than 1 cm off", CruiseRoundBends),
        new("grown hills of 3 m at 30 to 120 km/h", "never through the road", CrossHills),
    ];

    /// <summary>
    /// Long enough for a cruise: 650 steps at 25 m/s cover 325 m.
    /// </summary>
    private static readonly Vector3[] Level = [Vector3.Zero, new(0f, 0f, 230f), new(0f, 0f, 460f)];

    private static Outcome Cruise(TrialBike bike)
    {
        using TrialRide ride = Start(bike, Level, new MeshGenerator(), out _);
        return SmoothnessTrials.Cruise(ride);
    }

    private static Outcome CruisePipe(TrialBike bike)
    {
        // SizeX is the pipe's full width, as Start takes half of it to find the top.
        var pipe = new MeshGenerator { generatorType = MeshGenerator.GeneratorType.Cylinder, SizeX = 3f, circleSegments = 30 };
        using TrialRide ride = Start(bike, Level, pipe, out _);
        return SmoothnessTrials.Cruise(ride);
    }

    private static Outcome CruiseTunnel(TrialBike bike)
    {
        var tunnel = new MeshGenerator { generatorType = MeshGenerator.GeneratorType.Tunnel, SizeX = 8f, SizeZ = 8f, circleSegments = 30 };
        using TrialRide ride = Start(bike, Level, tunnel, out _);
        return SmoothnessTrials.Cruise(ride);
    }

    private static Outcome CruiseHalfPipe(TrialBike bike)
    {
        using TrialRide ride = Start(bike, Level, new MeshGenerator { generatorType = MeshGenerator.GeneratorType.Profile }, out _);
        return SmoothnessTrials.Cruise(ride);
    }

    /// <summary>The way itself stays level, but has small cells and fans wherever something is beside it.</summary>
    private static Outcome CruiseBetweenVolumes(TrialBike bike)
    {
        var road = new MeshGenerator { SizeX = 12f, SizeY = 2f };
        // Volumes stand every 11 m, in turn 4 m left and right of the middle. Even with the blend
        // added they reach 1.9 m, which leaves 2.1 m to the bike's line. Every third one is
        // carved, and as sides alternate, pits come on both: number 0 at x = -4, number 3 at x =
        // 4.
        for (int i = 0; i < 40; i++)
            road.volumes.Add(new SurfaceVolume { Center = new Vector3(i % 2 * 8f - 4f, 0f, i * 11f + 9f), Radius = 1.5f, Blend = 0.4f, Carve = i % 3 == 0 });
        using TrialRide ride = Start(bike, Level, road, out _);
        return SmoothnessTrials.Cruise(ride);
    }

    /// <summary>The ground of most levels, with all the corners that were drawn.</summary>
    private static Outcome CruiseRidge(TrialBike bike)
    {
        using TrialRide ride = StartOnRidge(bike, new OpenRoad(Vector3.Zero, new Vector3(0f, 0f, 100f)), null);
        return SmoothnessTrials.Cruise(ride);
    }

    private static Outcome CruiseRoundBends(TrialBike bike)
    {
        // Pairs with 0 degrees are straights given by length, the others bends given by radius and
        // angle.
        var road = new CurvedRoad((90f, 0f), (28f, -180f), (30f, 0f), (28f, 120f), (20f, 0f), (20f, -90f), (200f, 0f));
        using TrialRide ride = StartOnRidge(bike, road, road.Path);
        // World X says nothing about drift once the road turns, so the position is first laid out
        // along the straightened path, where X is the distance beside it.
        return SmoothnessTrials.Cruise(ride, () => road.Path.Straighten(ride.Bike.Position).X, 0.01f);
    }

    /// <summary>
    /// The line is drawn straight in either case. The route bends it and must match the road the
    /// bike follows; null leaves it straight.
    /// </summary>
    private static TrialRide StartOnRidge(TrialBike bike, OpenRoad road, PiecePath? route)
    {
        TrialYard yard = bike.CreateYard();
        var ridge = new TrackLand { Line = [.. TrackProfile.From(-20f, 0f).Straight(500f).Points], IsExact = true, Colours = Colours, Route = route };
        yard.Scene.Add(new SceneObject("ridge") { Components = { ridge } });
        return TrialRide.Start(bike, road, yard, Vector3.Zero);
    }

    private static Outcome CrossHills(TrialBike bike)
    {
        // Knots lie 15 m apart, with odd ones 3 m high. Number 1 is kept at 0 for a level start,
        // so the first top is number 3, at 45 m along the spline.
        Vector3[] line = [.. Enumerable.Range(0, 16).Select(static i => new Vector3(0f, i < 2 ? 0f : i % 2 * 3f, i * 15f))];
        float deepest = 0f;
        for (float speed = 30f; speed <= 120f; speed += 30f)
        {
            using TrialRide ride = Start(bike, line, new MeshGenerator(), out SplineContainer way);
            ride.SetSpeed(speed);
            // The last knot lies at 225 m, which is 215 in the yard as the road starts at -10.
            // Stopping at 205 keeps the bike from riding off the end.
            while (ride.Bike.Position.Z < 205f && ride.Time < 30f && ride.Bike.IsAlive)
            {
                ride.Press(ride.SpeedKMH < speed ? 1f : 0f);
                ride.Step();
                // The spline counts from its own object, which is moved but not turned or scaled,
                // so subtracting its position is enough.
                Vector3 bikeOnWay = ride.Bike.Position - way.Transform.Position;
                // Positive when the bike is below the road. In the air it is negative and changes
                // nothing, as deepest starts at 0.
                deepest = MathF.Max(deepest, way.Spline!.Nearest(bikeOnWay).Point.Y - bikeOnWay.Y);
            }
        }

        return new Outcome(deepest < 0.2f, $"bike at most {deepest:F2} m below the road");
    }

    /// <summary>Lays a road with its seams under the wheels over level ground, and puts a bike on it.</summary>
    private static TrialRide Start(TrialBike bike, Vector3[] line, MeshGenerator road, out SplineContainer way)
    {
        TrialYard yard = bike.CreateYard();
        way = new SplineContainer();
        foreach (Vector3 place in line) way.Spline!.Add(new Knot(place), TangentMode.AutoSmooth);
        (road.followSpline, road.boxPivot) = (true, MeshGenerator.BoxPivot.BottomCenter);
        (road.triangleDensityModifier, road.useSmartTriDensity, road.customData.Material) = (4, false, new Material("textured"));

        // The way of a pipe or tunnel is its middle.
        float top = road.generatorType switch
        {
            MeshGenerator.GeneratorType.Cylinder => road.SizeX / 2f,
            MeshGenerator.GeneratorType.Tunnel => road.tunnelWallThickness - road.SizeZ / 2f,
            _ => 0f,
        };
        // Puts the riding surface at a height of 1 m for each shape: a 3 m pipe has its top at
        // 1.5, so its middle goes to -0.5. The road starts at -10, 5 m behind the bike.
        var origin = new Vector3(0f, 1f - top, -10f);
        yard.Scene.Add(new SceneObject("road") { Components = { way, road }, Transform = { LocalPosition = origin } });
        return TrialRide.Start(bike, new OpenRoad(Vector3.Zero, new Vector3(0f, 0f, 100f)), yard, new Vector3(0f, origin.Y + top, -5f));
    }
}
