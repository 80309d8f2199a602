
/*
 * Builds side views of hills, slopes and crests, rides each with the given bike, and judges the
 * ride by limits on place, speed and nose angle. Each trial in the list pairs its name and its
 * demand with a method that returns an Outcome. A method makes a fresh ride for each track and
 * disposes of it afterwards. Most of the gas is plain full throttle; only the climb leaves it to a
 * RiderRule, until the bike is over the top.
 */
namespace Korvalo.Forge.Rides;

/// <summary>Climbing, standing on a slope, and going over the top.</summary>
public static class HillTrials
{
    /// <summary>
    /// Where the flat run-up ends. Tracks with a run-up begin at -5, so their first straight is
    /// FootZ + 5 long: -5 + 50 = 45.
    /// </summary>
    private const float FootZ = 45f;

    public static readonly Trial[] All =
    [
        new("hill of 30 deg from a run-up", "climbed and held at the top", bike => Climb(bike, 30f)),
        new("hill of 45 deg from a run-up", "climbed and held at the top", bike => Climb(bike, 45f)),
        new("start on a slope of 20 deg", "pulls away, nose < 45 deg", StartOnSlope),
        new("waiting on slopes of -35 to 35 deg", "lies along the slope, on both wheels", WaitOnSlopes),
        new("5 crests at full gas, no lean", "rider stays on: nose < 30 deg", CrossCrests),
    ];

    private static Outcome Climb(TrialBike bike, float slope)
    {
        // Flat run-up, a bend up, 14 m of slope, a bend back to level and 40 m of flat top. That
        // last part is level, so taking its 40 m off the end's X gives the z of the crest.
        TrackProfile hill = TrackProfile.From(-5f, 0f).Straight(FootZ + 5f).Bend(6f, slope).Straight(14f).Bend(6f, -slope).Straight(40f);
        float topZ = hill.End.X - 40f;

        using TrialRide ride = TrialRide.Start(bike, hill, 5f);
        var rider = new RiderRule(ride.Bike, ride.Hands);
        while (ride.Bike.Position.Z < topZ + 3f && ride.Time < 15f && ride.Bike.IsAlive)
        {
            // Runs up at 60 km/h and slows to 25 from 10 m before the crest, so that little speed
            // is left to brake away on top.
            rider.WantedSpeed = ride.Bike.Position.Z < topZ - 10f ? 60f : 25f;
            rider.Act();
            ride.Step();
        }

        float climbed = ride.Time;
        bool isUp = ride.Bike.IsAlive && ride.Bike.Position.Z >= topZ + 3f;
        // Brakes for 4 s at most. The limit counts from the end of the climb, so a slow climb
        // doesn't shorten it.
        while (ride.SpeedKMH > 4f && ride.Time < climbed + 4f)
        {
            ride.Press(-1f);
            ride.Step();
        }

        // Lets go of the controls for 1.5 s: a bike that only stood because of the brake can roll
        // off now, and then fails by its speed or by its place behind the crest.
        ride.Press(0f);
        ride.StepFor(1.5f);
        bool isHeld = isUp && ride.Bike.IsAlive && ride.SpeedKMH < 4f && ride.Bike.Position.Z > topZ;
        return new Outcome(isHeld,
            $"{(isUp ? $"up after {climbed:F1} s" : "not up")}, {(isHeld ? "held" : "not held")} " +
            $"{ride.Bike.Position.Z - topZ:F1} m behind the crest");
    }

    private static Outcome WaitOnSlopes(TrialBike bike)
    {
        float worst = 0f;
        var mistakes = new List<string>();
        // 15 slopes, from -35 to 35 in steps of 5. One failure doesn't end the trial, so the
        // outcome can name each angle that went wrong.
        for (float angle = -35f; angle <= 35f; angle += 5f)
        {
            // The slope begins at z = -15, so at z = 10 the track is no longer at height 0: at 35
            // deg it is about 17.5 m up. No step follows, so the bike is judged as Start leaves
            // it.
            TrackProfile slope = TrackProfile.From(-15f, 0f).Turn(angle).Straight(60f);
            using TrialRide ride = TrialRide.Start(bike, slope, 10f, slope.HeightAt(10f));
            float away = MathF.Abs(ride.NoseUp - angle);
            worst = MathF.Max(worst, away);
            if (away > 5f || !ride.Bike.AreBothWheelsOnGround || !ride.Bike.IsAlive) mistakes.Add($"{angle:F0}");
        }

        return new Outcome(mistakes.Count == 0, $"{worst:F1} deg off the slope{(mistakes.Count > 0 ? $", falls at {string.Join(", ", mistakes)}" : "")}");
    }

    private static Outcome StartOnSlope(TrialBike bike)
    {
        TrackProfile slope = TrackProfile.From(-5f, 0f).Turn(20f).Straight(120f);
        using TrialRide ride = TrialRide.Start(bike, slope, 10f, slope.HeightAt(10f));
        ride.Press(1f);
        float start = ride.Bike.Position.Z, steepest = 0f;
        // 150 steps are the 3 s that the outcome speaks of, at 0.02 s each.
        for (int i = 0; i < 150; i++)
        {
            ride.Step();
            steepest = MathF.Max(steepest, ride.NoseUp);
        }

        // The nose is measured from level ground, not from the slope: of the 45 deg, the slope
        // itself takes 20.
        bool isOk = ride.Bike.IsAlive && ride.Bike.Position.Z > start + 10f && steepest < 45f;
        return new Outcome(isOk, $"{ride.Bike.Position.Z - start:F0} m in 3 s, {ride.SpeedKMH:F0} km/h, nose {steepest:F0} deg");
    }

    /// <summary>Over a crest the front wheel rises by itself; gas must not throw the rider then.</summary>
    private static Outcome CrossCrests(TrialBike bike)
    {
        (float Radius, float Slope)[] crests = [(300f, 15f), (300f, 30f), (100f, 30f), (60f, 20f), (60f, 40f)];
        int crossed = 0;
        float steepest = 0f;
        foreach ((float radius, float slope) in crests)
        {
            TrackProfile crest = TrackProfile.From(-5f, 0f).Straight(FootZ + 5f).Bend(radius, -slope).Straight(250f);
            using TrialRide ride = TrialRide.Start(bike, crest);
            ride.Press(1f);
            // The condition also keeps the record of the nose, as it is asked during the ride. It
            // only ends the ride early when the rider is off.
            ride.StepUntil(() =>
            {
                steepest = MathF.Max(steepest, ride.NoseUp);
                return !ride.Bike.IsAlive;
            }, 9f);
            if (ride.Bike.IsAlive) crossed++;
        }

        // Crossed means alive when the ride ended. The steepest nose is that of all five rides
        // together, so a single bad crest fails the trial.
        return new Outcome(crossed == crests.Length && steepest < 30f, $"{crossed} of {crests.Length}, nose {steepest:F0} deg");
    }
}
