/*
 * Measures how a bike turns in the air and how it comes down. Each entry of All joins a name and
 * an expectation to a method that starts a TrialRide in the air above the level track, steps it,
 * gathers figures on the way and judges them in an Outcome. Tilt, speed and pressed keys are set
 * before the steps that they should affect. Methods that compare several falls start a new ride
 * for each one, and every ride is disposed when its scope ends.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Forge.Rides;

/// <summary>Flips and landings.</summary>
public static class AirTrials
{
    /// <summary>
    /// Metres. Drop subtracts it from the bike's height, so that a bounce counts from the riding
    /// position; GetLoss adds it to the height of the start.
    /// </summary>
    private const float RidingHeight = 0.785f;

    private static readonly TrackProfile Flat = TrackProfile.From(-20f, 0f).Straight(200f);
    /// <summary>
    /// Seconds from the start to the first, second and third full turn. Flip accepts 0.7 to 1.2
    /// times each, so the first may come between 0.7 and 1.2 s and the third between 1.26 and 2.16
    /// s.
    /// </summary>
    private static readonly float[] FlipTimes = [1f, 1.5f, 1.8f];

    public static readonly Trial[] All =
    [
        new("one, two, three air flips", "about 1.0, 1.5, 1.8 s", Flip),
        new("lean of 0.4 s released", "stops turning within 0.6 s", ReleaseLean),
        new("drop of 2 m", "soft: compression < 0.75", bike => Drop(bike, 2f, 0.75f)),
        new("drop of 5 m", "hard but rideable", bike => Drop(bike, 5f, 1f)),
        new("drop of 12 m", "hard but rideable", bike => Drop(bike, 12f, 1f)),
        new("45 crooked landings", "1 to 5 m, nose -20 to 20 deg: all rideable", LandCrookedly),
        new("landings that go wrong", "small jumps forgive; the worse, the dearer, up to a crash", LandBadly),
        new("flight of 2 s at 90 km/h", "keeps 93 % of its speed", KeepSpeed),
    ];

    private static Outcome Flip(TrialBike bike)
    {
        using TrialRide ride = TrialRide.StartInAir(bike, Flat, 300f);
        ride.Press(0f, -1f);
        var times = new List<float>();
        float turned = 0f;
        while (times.Count < FlipTimes.Length && ride.Time < 5f)
        {
            ride.Step();
            // A lean of -1 turns the bike at a negative pitch rate, hence the minus. The sum is in
            // radians.
            turned -= ride.Bike.PitchRate * Clock.StepTime;
            // The count of noted turns sets the next mark: 2 pi for the first, 4 pi for the
            // second, 6 pi for the third.
            if (turned >= MathF.Tau * (times.Count + 1)) times.Add(ride.Time);
        }

        // Fewer than three turns within 5 s fail here already; the loop below then checks only
        // those that were noted.
        bool isOk = times.Count == FlipTimes.Length;
        for (int i = 0; i < times.Count; i++) isOk &= times[i] / FlipTimes[i] is > 0.7f and < 1.2f;
        return new Outcome(isOk, string.Join(", ", times.Select(time => $"{time:F2}")) + " s");
    }

    private static Outcome ReleaseLean(TrialBike bike)
    {
        using TrialRide ride = TrialRide.StartInAir(bike, Flat, 300f);
        ride.Press(0f, -1f);
        ride.StepFor(0.4f);
        ride.Press(0f);
        float released = ride.Time;
        float turned = 0f;
        // The condition also adds up the turn, so the reported angle relies on being asked once
        // per step. Below 0.5 radians per second, about 29 degrees, the bike counts as no longer
        // turning. Running into the limit of 5 s fails the trial by its time.
        ride.StepUntil(() =>
        {
            turned -= ride.Bike.PitchRate * Clock.StepTime;
            return MathF.Abs(ride.Bike.PitchRate) < 0.5f;
        }, 5f);

        float time = ride.Time - released;
        return new Outcome(time <= 0.6f, $"{time:F2} s, {turned * Rotations.ToDegrees:F0} deg further");
    }

    private static Outcome Drop(TrialBike bike, float height, float largestCompression)
    {
        using TrialRide ride = TrialRide.StartInAir(bike, Flat, height);
        ride.SetSpeed(30f);
        float compression = 0f, highestBounce = 0f;
        bool hasLanded = false;
        // The steps go on after the landing, so that later bounces count and the verdict below is
        // about how the bike ends up, not how it first touches.
        for (int i = 0; i < 150; i++)
        {
            ride.Step();
            hasLanded |= ride.Bike.AreBothWheelsOnGround;
            compression = MathF.Max(compression, MathF.Max(ride.Bike.FrontWheel.Compression, ride.Bike.RearWheel.Compression));
            // Rising counts only once both wheels have touched together; otherwise the height of
            // the fall itself would pass for a bounce.
            if (hasLanded && ride.Bike.Velocity.Y > 0f) highestBounce = MathF.Max(highestBounce, ride.Bike.Position.Y - RidingHeight);
        }

        bool isRideable = ride.Bike.IsAlive && ride.Bike.AreBothWheelsOnGround && MathF.Abs(ride.NoseUp) < 5f;
        return new Outcome(isRideable && compression <= largestCompression && highestBounce < 0.5f,
            $"compression {compression:F2}, bounce {highestBounce:F2} m, {(isRideable ? "rides on" : "thrown")}");
    }

    /// <summary>A lean of a moment tilts the bike, then it falls and has to save itself.</summary>
    private static Outcome LandCrookedly(TrialBike bike)
    {
        int rideable = 0, ridden = 0;
        float worstNose = 0f;
        string worst = "";
        // 5 heights with 9 angles each make the 45 landings.
        for (float height = 1f; height <= 5f; height++)
        {
            for (float nose = -20f; nose <= 20f; nose += 5f)
            {
                using TrialRide ride = TrialRide.StartInAir(bike, Flat, height);
                // Tilt and speed are set directly on the body before the first step; no lean is
                // pressed.
                ride.Bike.Body.Rotation = Rotations.FromEuler(new Vector3(-nose, 0f, 0f));
                ride.Bike.Body.Velocity = new Vector3(0f, 0f, 12f);
                float steepest = 0f;
                for (int i = 0; i < 150; i++)
                {
                    ride.Step();
                    // The tilt in the air is left out, only what the bike shows with a wheel on
                    // the ground counts.
                    if (ride.Bike.IsAnyWheelOnGround) steepest = MathF.Max(steepest, MathF.Abs(ride.NoseUp));
                }

                ridden++;
                bool isRideable = ride.Bike.IsAlive && ride.Bike.AreBothWheelsOnGround && MathF.Abs(ride.NoseUp) < 10f;
                if (isRideable) rideable++;
                // Only what the landing adds to the tilt at the start is compared: a nose of -20
                // degrees that reaches 26 gives 6. The skip comes after the counting, so it
                // affects nothing but the report.
                if (steepest - MathF.Abs(nose) <= worstNose) continue;
                worstNose = steepest - MathF.Abs(nose);
                worst = $"{height:F0} m at {nose:F0} deg";
            }
        }

        return new Outcome(rideable == ridden, $"{rideable} of {ridden}; worst {worst}: {worstNose:F0} deg beyond");
    }

    private static Outcome LandBadly(TrialBike bike)
    {
        float well = GetLoss(bike, 3f, 0f), beginners = GetLoss(bike, 0.7f, 40f);
        float crooked = GetLoss(bike, 3f, 40f), deep = GetLoss(bike, 12f, 0f), worst = GetLoss(bike, 3f, 60f);
        // Good landings and small jumps may cost less than 2 %, rough ones between 8 and 50 %. The
        // last has to be a crash, for which GetLoss returns exactly 1.
        bool isOk = well < 0.02f && beginners < 0.02f && crooked is > 0.08f and < 0.5f && deep is > 0.08f and < 0.5f && worst == 1f;
        return new Outcome(isOk, $"3 m {well:P0}, 0.7 m at 40 deg {beginners:P0}, 3 m at 40 {crooked:P0}, 12 m {deep:P0}, 3 m at 60 {worst:P0}");
    }

    /// <summary>The share of its speed that a landing costs at once; 1 for a crash.</summary>
    private static float GetLoss(TrialBike bike, float height, float nose)
    {
        const float speed = 12f;
        using TrialRide ride = TrialRide.StartInAir(bike, Flat, height + RidingHeight);
        ride.Bike.Body.Rotation = Rotations.FromEuler(new Vector3(-nose, 0f, 0f));
        ride.Bike.Body.Velocity = new Vector3(0f, 0f, speed);
        float before = speed;
        // The condition keeps the forward speed of the last check without ground contact, so the
        // impact itself is not yet in it. If a wheel touches at once, the speed of the start
        // stays.
        ride.StepUntil(() =>
        {
            if (ride.Bike.IsAnyWheelOnGround) return true;
            before = ride.Bike.Velocity.Z;
            return false;
        }, 4f);
        ride.StepFor(0.06f);
        // Taken 0.06 s after the touch, so that the impact has acted. From 12 m/s down to 10.2,
        // the loss is 1 - 0.85 - 0.05 = 0.1; anything up to 5 % counts as none.
        float after = ride.Bike.Velocity.Z;
        // The speed is already noted; these two seconds only give a crash time to show in IsAlive.
        ride.StepFor(2f);

        // What rolling costs in that time is no fault of the landing.
        return ride.Bike.IsAlive ? MathF.Max(0f, 1f - after / before - 0.05f) : 1f;
    }

    private static Outcome KeepSpeed(TrialBike bike)
    {
        const float speed = 25f;
        using TrialRide ride = TrialRide.StartInAir(bike, Flat, 60f);
        ride.Bike.Body.Velocity = new Vector3(0f, 0f, speed);
        ride.StepFor(2f);
        // Only the forward part counts, so speed gained by falling does not help. From 25 m/s,
        // more than 23.25 must be left.
        return new Outcome(ride.Bike.Velocity.Z > 0.93f * speed, $"{ride.Bike.Velocity.Z / speed:P0}");
    }
}
