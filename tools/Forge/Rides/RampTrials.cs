/*
 * Tries ramps made by RampCreator from a few parameters: a flat deck, a kicker, a hollow, waves
 * and a loop. Each trial describes its shape and has Start put it over level ground with a bike.
 * Deck and kicker are then ridden and judged by the trials for smoothness and stunts, while the
 * others steer their own loop and compare the bike with the built ramp or with fixed bounds.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Scenery.Ramps;

namespace Korvalo.Forge.Rides;

/// <summary>Rides over ramps that levels build from a few numbers.</summary>
public static class RampTrials
{
    /// <summary>
    /// Metres along the ground where the ramps begin, except for the deck, which starts behind the
    /// bike.
    /// </summary>
    private const float RampZ = 45f;

    public static readonly Trial[] All =
    [
        new("built deck of many pieces, 10 s at 90 km/h", "no hop over 1 cm, no drift", Cruise),
        new("built kicker of 30 deg at 60 km/h", "lands on both wheels, rides on", Jump),
        new("built waves of 2 m at 40 to 140 km/h", "never through the deck", CrossWaves),
        new("built loop of 8 m radius", "passed with gas alone", Loop),
        new("built hollow of 10 m radius at 30 to 90 km/h", "both wheels stay on it", FollowHollow),
    ];

    private static Outcome Cruise(TrialBike bike)
    {
        // The deck runs from -10 to 450 m, raised 1 m above the ground. Ten seconds at 90 km/h
        // cover 250 m, so the ride from -5 ends well before the deck does.
        var deck = new RampCreator.RampParameters { Length = 460f, Height = 0f, OverridePresision = true, TriOptimization_MaxLength = 1f };
        using TrialRide ride = Start(bike, deck, new Vector3(0f, 1f, -10f), -5f, out _);
        return SmoothnessTrials.Cruise(ride);
    }

    private static Outcome Jump(TrialBike bike)
    {
        var kicker = new RampCreator.RampParameters
        {
            RampType = RampCreator.RampType.Circle,
            CircleData = new RampCreator.Circle { Radius = 8f, InscribedAngle = 30f },
        };
        using TrialRide ride = Start(bike, kicker, new Vector3(0f, 0f, RampZ), RampZ - 12f, out _);
        return StuntTrials.Jump(ride);
    }

    private static Outcome FollowHollow(TrialBike bike)
    {
        var hollow = new RampCreator.RampParameters
        {
            RampType = RampCreator.RampType.Circle,
            CircleData = new RampCreator.Circle { Radius = 10f, InscribedAngle = 50f },
        };
        // Summed over the rides at 30, 50, 70 and 90 km/h, so the two steps allowed below are for
        // all four together.
        int stepsOff = 0;
        for (float speed = 30f; speed <= 90f; speed += 20f)
        {
            using TrialRide ride = Start(bike, hollow, new Vector3(0f, 0f, RampZ), RampZ - 12f, out RampCreator ramp);
            ride.SetSpeed(speed);
            // Stops 0.3 m short of the ramp's end, because the front wheel leaves the surface
            // there and would be counted.
            while (ride.Bike.FrontWheel.Position.Z < ramp.GetPoint(1f).Z - 0.3f && ride.Time < 5f)
            {
                ride.Press(ride.SpeedKMH < speed ? 1f : 0f);
                ride.Step();
                if (!ride.Bike.AreBothWheelsOnGround) stepsOff++;
            }
        }

        return new Outcome(stepsOff <= 2, $"{stepsOff} steps with a wheel in the air");
    }

    private static Outcome CrossWaves(TrialBike bike)
    {
        // Nine keys that alternate between 0 and 1 give four crests and leave both ends low, so
        // the bike can ride on from the ground.
        CurveKey[] crests = [.. Enumerable.Range(0, 9).Select(static i => new CurveKey(i, i % 2))];
        var waves = new RampCreator.RampParameters { Length = 96f, Height = 2f, CustomCurve = new Curve(crests) };
        float deepest = 0f;
        for (float speed = 40f; speed <= 140f; speed += 20f)
        {
            using TrialRide ride = Start(bike, waves, new Vector3(0f, 0f, RampZ), RampZ - 12f, out RampCreator ramp);
            ride.SetSpeed(speed);
            while (ride.Bike.Position.Z < RampZ + 94f && ride.Time < 12f && ride.Bike.IsAlive)
            {
                ride.Press(ride.SpeedKMH < speed ? 1f : 0f);
                ride.Step();
                // The share of the ramp's 96 m that lies behind the bike: at Z 93 it is (93 - 45)
                // / 96 = 0.5. The loop ends at 94 m, which keeps it below 1.
                float along = (ride.Bike.Position.Z - RampZ) / 96f;
                // Positive only while the bike is lower than the deck at the same place. Jumps
                // over a crest give negative values, which the maximum drops.
                if (along > 0f) deepest = MathF.Max(deepest, ramp.GetPoint(along).Y - ride.Bike.Position.Y);
            }
        }

        return new Outcome(deepest < 0.2f, $"bike at most {deepest:F2} m below the deck");
    }

    private static Outcome Loop(TrialBike bike)
    {
        var loop = new RampCreator.RampParameters { RampType = RampCreator.RampType.Loop };
        using TrialRide ride = Start(bike, loop, new Vector3(0f, 0f, RampZ), RampZ - 35f, out _);
        ride.SetSpeed(70f);
        (float slowest, float highest) = (100f, 0f);
        // The time limit ends rides that stall or roll back, and these then fail for not getting
        // past the loop.
        while (ride.Bike.Position.Z < RampZ + 20f && ride.Time < 10f && ride.Bike.IsAlive)
        {
            ride.Press(1f);
            ride.Step();
            slowest = MathF.Min(slowest, ride.SpeedKMH);
            highest = MathF.Max(highest, ride.Bike.Position.Y);
        }

        // The top of a loop of 8 m radius is at 16 m, so a height of 14 m shows that the bike went
        // round and not merely through below.
        bool isOk = highest > 14f && ride.Bike.IsAlive && ride.Bike.Position.Z >= RampZ + 20f;
        return new Outcome(isOk, $"up to {highest:F1} m, slowest {slowest:F0} km/h, out at {ride.SpeedKMH:F0} km/h, nose {ride.NoseUp:F0} deg");
    }

    /// <summary>Puts a ramp over level ground, and a bike before it or on it.</summary>
    private static TrialRide Start(TrialBike bike, RampCreator.RampParameters shape, Vector3 place, float startZ, out RampCreator ramp)
    {
        TrialYard yard = bike.CreateYard();
        // Level ground from -20 to 480 m, which reaches past the end of the longest ramp.
        yard.Build(TrackProfile.From(-20f, 0f).Straight(500f));
        ramp = new RampCreator { RampParams = shape };
        yard.Scene.Add(new SceneObject("ramp") { Components = { ramp }, Transform = { LocalPosition = place } });
        // Must come before the ride starts, and before callers ask the ramp for points.
        ramp.CreateRamp();
        // The bike starts at the ramp's own height, which puts it on the raised deck at 1 m and on
        // the ground for ramps placed at 0.
        return TrialRide.Start(bike, new OpenRoad(Vector3.Zero, new Vector3(0f, 0f, 100f)), yard, new Vector3(0f, place.Y, startZ));
    }
}
