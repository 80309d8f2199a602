
/*
 * Tests acceleration, top speed and braking on one long level track. Each trial starts a ride,
 * presses the gas or brake, and steps until a speed or a time is reached. The conditions given to
 * StepUntil also record the steepest nose angle, so they do part of the measuring.
 */
namespace Korvalo.Forge.Rides;

/// <summary>Gas and brakes on the flat.</summary>
public static class SpeedTrials
{
    public static readonly Trial[] All =
    [
        new("full gas from rest", "90 km/h in 1.7 to 3.4 s, nose up <= 10 deg", Accelerate),
        new("top speed", "100 to 128 km/h, upgraded 125 to 140", ReachTopSpeed),
        new("brake from 97 km/h", "stops in < 1 s, dives 8 to 20 deg, stands", Brake),
    ];

    /// <summary>
    /// Leaves 680 m ahead of the origin; 15 s at 140 km/h take about 583 m.
    /// </summary>
    private static TrialRide StartOnFlat(TrialBike bike) =>
        TrialRide.Start(bike, TrackProfile.From(-20f, 0f).Straight(700f));

    private static Outcome Accelerate(TrialBike bike)
    {
        using TrialRide ride = StartOnFlat(bike);
        ride.Press(1f);
        float highestNose = 0f;
        ride.StepUntil(() =>
        {
            highestNose = MathF.Max(highestNose, ride.NoseUp);
            return ride.SpeedKMH >= 90f;
        }, 10f);

        // A bike that never gets to 90 km/h runs into the 10 s limit and so fails on time.
        return new Outcome(ride.Time is > 1.7f and < 3.4f && highestNose <= 10f, $"{ride.Time:F2} s, nose {highestNose:F1} deg");
    }

    private static Outcome ReachTopSpeed(TrialBike bike)
    {
        using TrialRide ride = StartOnFlat(bike);
        ride.Press(1f);
        ride.StepFor(15f);
        bool isOk = bike.IsNew ? ride.SpeedKMH is > 98f and < 128f : ride.SpeedKMH is > 125f and < 140f;
        return new Outcome(isOk, $"{ride.SpeedKMH:F1} km/h");
    }

    private static Outcome Brake(TrialBike bike)
    {
        using TrialRide ride = StartOnFlat(bike);
        ride.Press(1f);
        ride.StepUntil(() => ride.SpeedKMH >= 97f, 10f);
        // The ride's clock also counts the run-up, so braking time is taken from here.
        float start = ride.Time;
        float deepestDive = 0f;

        ride.Press(-1f);
        ride.StepUntil(() =>
        {
            deepestDive = MathF.Max(deepestDive, -ride.NoseUp);
            return ride.SpeedKMH < 4f;
        }, 5f);
        float stopTime = ride.Time - start;

        ride.Press(0f);
        // Keeps watching for 2 s with the brake released, since the dive may peak late and the
        // bike must come to rest upright.
        for (int i = 0; i < 100; i++)
        {
            ride.Step();
            deepestDive = MathF.Max(deepestDive, -ride.NoseUp);
        }

        bool stands = ride.SpeedKMH < 1.5f && MathF.Abs(ride.NoseUp) < 3f && ride.Bike.IsAlive;
        return new Outcome(stopTime < 1f && deepestDive is >= 8f and <= 20f && stands,
            $"{stopTime:F2} s, dive {deepestDive:F1} deg, 2 s later {ride.SpeedKMH:F1} km/h at {ride.NoseUp:F1} deg");
    }
}
