
/*
 * Rides a bike at kerbs and staircases and reports for each ride whether it kept its bounds and
 * what was measured. Each trial lays a track whose obstacle begins at KerbZ, starts a ride some
 * metres short of it, then picks the controls and makes a step in turn until the bike is past or
 * the time is up. The kerb trials work gas and lean themselves, while the stairs leave both to a
 * RiderRule.
 */
namespace Korvalo.Forge.Rides;

/// <summary>Kerbs and stairs.</summary>
public static class ObstacleTrials
{
    /// <summary>
    /// Metres along the track where the first step rises. The tracks begin at -5, so a straight of
    /// KerbZ + 5 = 30 m ends just there.
    /// </summary>
    private const float KerbZ = 25f;

    public static readonly Trial[] All =
    [
        new("kerb of 10 cm at 30 km/h", "swallowed: nose < 12 deg, speed kept", SwallowKerb),
        new("kerb of 40 cm at 15 km/h, no lean", "stops the bike or costs most speed", bike => ClimbKerb(bike, leans: false)),
        new("kerb of 40 cm at 15 km/h, leaning", "both wheels get up", bike => ClimbKerb(bike, leans: true)),
        new("staircase of 8 steps of 25 cm", "climbed to the top", bike => ClimbStairs(bike, 0.25f, 0.6f, 30f)),
        new("36 staircases", "climbed to the top", ClimbManyStairs),
    ];

    private static TrackProfile Kerb(float height) => TrackProfile.From(-5f, 0f).Straight(KerbZ + 5f).Step(height).Straight(60f);

    private static Outcome SwallowKerb(TrialBike bike)
    {
        using TrialRide ride = TrialRide.Start(bike, Kerb(0.1f), KerbZ - 8f);
        ride.SetSpeed(30f);
        float steepest = 0f, slowest = 100f;
        // The 14 m take about 1.7 s at 30 km/h, so the limit of 4 s only ends rides that got
        // stuck. A thrown rider doesn't end the loop, but fails the check after it.
        while (ride.Bike.Position.Z < KerbZ + 6f && ride.Time < 4f)
        {
            // Full gas below the speed and none above it keeps the bike near 30 km/h without any
            // brake.
            ride.Press(ride.SpeedKMH < 30f ? 1f : 0f);
            ride.Step();
            steepest = MathF.Max(steepest, MathF.Abs(ride.NoseUp));
            slowest = MathF.Min(slowest, ride.SpeedKMH);
        }

        return new Outcome(ride.Bike.IsAlive && ride.Bike.Position.Z >= KerbZ + 6f && steepest < 12f && slowest > 24f,
            $"nose {steepest:F1} deg, never below {slowest:F0} km/h");
    }

    private static Outcome ClimbKerb(TrialBike bike, bool leans)
    {
        using TrialRide ride = TrialRide.Start(bike, Kerb(0.4f), KerbZ - 8f);
        ride.SetSpeed(15f);
        while (ride.Bike.Position.Z < KerbZ + 5f && ride.Time < 6f && ride.Bike.IsAlive)
        {
            // Positive before the kerb, negative once the front wheel is beyond it. Leaning back
            // starts 2.2 m ahead, about half a second at 15 km/h, and pauses when the nose reaches
            // 35 deg. From 0.3 m beyond, leaning forward takes the weight off the rear wheel until
            // the nose is down to 10 deg.
            float toKerb = KerbZ - ride.Bike.FrontWheel.Position.Z;
            bool liftsFront = toKerb is < 2.2f and > -0.1f && ride.NoseUp < 35f;
            bool liftsRear = toKerb < -0.3f && ride.NoseUp > 10f;
            float lean = liftsFront ? -1f : liftsRear ? 1f : 0f;
            ride.Press(ride.SpeedKMH < 15f ? 1f : 0f, leans ? lean : 0f);
            ride.Step();
        }

        bool isUp = ride.Bike.IsAlive && ride.Bike.Position.Z >= KerbZ + 5f;
        // Without leaning, the trial is passed only if the bike does not get up.
        return new Outcome(isUp == leans,
            $"{(isUp ? "up" : "not up")} after {ride.Time:F1} s, nose {ride.NoseUp:F0} deg, {(ride.Bike.IsAlive ? "rider well" : "rider thrown")}");
    }

    /// <summary>Low and high steps, short and long ones, taken slowly and fast.</summary>
    private static Outcome ClimbManyStairs(TrialBike bike)
    {
        int climbed = 0, tried = 0;
        var failures = new List<string>();
        foreach (float height in (float[])[0.15f, 0.2f, 0.25f, 0.3f])
        {
            foreach (float depth in (float[])[0.4f, 0.6f, 0.9f])
            {
                foreach (float speed in (float[])[20f, 30f, 45f])
                {
                    tried++;
                    // Each of the 4 x 3 x 3 = 36 combinations gets its own track and ride, and a
                    // failure doesn't stop the rest, so the report can list them all, such as
                    // "30x40 cm at 45".
                    if (ClimbStairs(bike, height, depth, speed).IsOk) climbed++;
                    else failures.Add($"{height * 100f:F0}x{depth * 100f:F0} cm at {speed:F0}");
                }
            }
        }

        return new Outcome(climbed == tried, $"{climbed} of {tried}{(failures.Count > 0 ? $", not {string.Join(", ", failures)}" : "")}");
    }

    private static Outcome ClimbStairs(TrialBike bike, float height, float depth, float speed)
    {
        TrackProfile stairs = TrackProfile.From(-5f, 0f).Straight(KerbZ + 5f);
        for (int i = 0; i < 8; i++) stairs.Step(height).Straight(depth);
        stairs.Straight(30f);

        using TrialRide ride = TrialRide.Start(bike, stairs, KerbZ - 15f);
        var rider = new RiderRule(ride.Bike, ride.Hands) { WantedSpeed = speed };
        // Even the deepest steps, 8 x 0.9 = 7.2 m, end before the 10 m that must be reached, so a
        // bike that gets there has climbed them all.
        while (ride.Bike.Position.Z < KerbZ + 10f && ride.Time < 10f && ride.Bike.IsAlive)
        {
            rider.Act();
            ride.Step();
        }

        bool isUp = ride.Bike.IsAlive && ride.Bike.Position.Z >= KerbZ + 10f;
        return new Outcome(isUp, $"{(isUp ? "up" : "not up")} after {ride.Time:F1} s at {ride.SpeedKMH:F0} km/h");
    }
}
