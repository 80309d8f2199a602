/*
 * Judges how a bike takes ledges, logs and walls by riding at them with many speeds and looking
 * for results that break the expected order. Sweep goes through the speeds one by one with Ride,
 * where the rider may lean back on the way. SweepNoses leaves the riding to EdgeSweep, which sets
 * the nose beforehand, and LeanAgainstWalls holds gas and lean against a wall. Each sums up its
 * rides in one Outcome.
 */
namespace Korvalo.Forge.Rides;

/// <summary>Edges and logs at every speed. What comes of them must follow from speed and lean: neighbouring speeds end alike.</summary>
public static class EdgeTrials
{
    private const float EdgeZ = EdgeRide.EdgeZ;
    /// <summary>
    /// Height of the bike's position on level ground. Taken off a measured height, it leaves the
    /// rise above the ground before the edge.
    /// </summary>
    private const float RidingHeight = 0.785f;
    private const float Slowest = 20f;
    private const float Fastest = 100f;
    private const float Stride = 2f;

    public static readonly Trial[] All =
    [
        new("ledge of 60 cm at 20 to 100 km/h, no lean", "stops the bike, from one speed on throws the rider", bike => Sweep(bike, EdgeSweep.Ledge(0.6f), 0.6f, isLeaning: false, isPassed: false)),
        new("ledge of 60 cm at 20 to 100 km/h, leaning", "passed, hop < 0.6 m, faster in is faster out", bike => Sweep(bike, EdgeSweep.Ledge(0.6f), 0.6f, isLeaning: true, isPassed: true)),
        new("ledge of 80 cm at 20 to 100 km/h, leaning", "passed, hop < 0.6 m, faster in is faster out", bike => Sweep(bike, EdgeSweep.Ledge(0.8f), 0.8f, isLeaning: true, isPassed: true)),
        new("container of 70 cm at 20 to 100 km/h, leaning", "passed, hop < 0.6 m, faster in is faster out", bike => Sweep(bike, EdgeSweep.Ledge(0.7f, 6f), 0.7f, isLeaning: true, isPassed: true)),
        new("log of 35 cm at 20 to 100 km/h, no lean", "passed, hop < 0.6 m, faster in is faster out", bike => Sweep(bike, EdgeSweep.Log(0.35f, 0.45f), 0.35f, isLeaning: false, isPassed: true)),
        new("log of 50 cm at 20 to 100 km/h, leaning", "passed, hop < 0.6 m, faster in is faster out", bike => Sweep(bike, EdgeSweep.Log(0.5f, 0.45f), 0.5f, isLeaning: true, isPassed: true)),
        new("walls of 2 to 3 m at 20 to 50 km/h, gas and lean held", "stand, with the rider on it", LeanAgainstWalls),
        .. EdgeSweep.All.Select(static sweep => new Trial($"{sweep.Name}, nose -8 to 40 deg", "stopped, faster passed, fastest thrown; hop < 0.8 m", bike => SweepNoses(bike, sweep))),
    ];

    /// <summary>Whatever the lean, there are no islands of luck among the speeds.</summary>
    private static Outcome SweepNoses(TrialBike bike, EdgeSweep sweep)
    {
        const int stride = 5;
        const float highestHop = 0.8f;
        EdgeSweepRow[] rows = [.. EdgeSweep.Noses.Select(nose => sweep.Ride(bike, nose, stride))];
        // A row is out of order if a ride ends earlier in the sequence stopped, passed, thrown
        // than the one 5 km/h slower. The number of changes is only reported and doesn't decide.
        string disordered = string.Join(", ", rows.Where(static row => !row.IsInOrder).Select(static row => $"{row.Nose:F0}"));
        float hop = rows.Max(static row => row.HighestHop);
        return new Outcome(disordered.Length == 0 && hop < highestHop,
            $"{rows.Sum(static row => row.Changes)} changes in {rows.Length} sweeps, hop {hop:F2} m{(disordered.Length > 0 ? $", by chance at {disordered} deg" : "")}");
    }

    private static Outcome LeanAgainstWalls(TrialBike bike)
    {
        const float runUp = 8f, patience = 4f, highestNose = 55f;
        float steepest = 0f;
        var mistakes = new List<string>();
        foreach (float height in (float[])[2f, 2.5f, 3f])
        {
            for (float speed = Slowest; speed <= 50f; speed += 5f)
            {
                using TrialRide ride = TrialRide.Start(bike, EdgeSweep.Ledge(height), EdgeZ - runUp);
                ride.SetSpeed(speed);
                float nose = 0f;
                while (ride.Time < patience && ride.Bike.IsAlive)
                {
                    float toWall = EdgeZ - ride.Bike.FrontWheel.Position.Z;
                    // Until half a metre before the wall the gas only keeps up the speed; from
                    // there on it stays open, even when the wall has stopped the bike. The lean
                    // sets in earlier, at 2.2 m.
                    ride.Press(toWall < 0.5f || ride.SpeedKMH < speed ? 1f : 0f, toWall < 2.2f ? -1f : 0f);
                    ride.Step();
                    nose = MathF.Max(nose, ride.NoseUp);
                }

                steepest = MathF.Max(steepest, nose);
                // The steepest nose of the whole ride counts, even if the bike has come down again
                // by the end.
                if (!ride.Bike.IsAlive || nose > highestNose) mistakes.Add($"{height:F1} m at {speed:F0}");
            }
        }

        return new Outcome(mistakes.Count == 0, $"nose {steepest:F0} deg{(mistakes.Count > 0 ? $", falls at {string.Join(", ", mistakes)}" : "")}");
    }

    private static Outcome Sweep(TrialBike bike, TrackProfile track, float height, bool isLeaning, bool isPassed)
    {
        const float highestHop = 0.6f, tolerance = 6f;
        (float hop, float hopSpeed, float thrownFrom) = (0f, 0f, float.PositiveInfinity);
        (float lastOut, float slowestOut, float fastestOut) = (0f, float.PositiveInfinity, 0f);
        var mistakes = new List<string>();
        for (float speed = Slowest; speed <= Fastest; speed += Stride)
        {
            (bool isAlive, float top, float speedOut) = Ride(bike, track, speed, isLeaning);
            // The ground behind the edge is higher by height, so that is taken off: a top of 0.9 m
            // over a ledge of 0.6 m is a hop of 0.3 m.
            if (top - height > hop) (hop, hopSpeed) = (top - height, speed);
            if (!isAlive) thrownFrom = MathF.Min(thrownFrom, speed);
            // A speed is a mistake if the bike gets behind the edge against expectation or fails
            // to, if the rider falls where he should pass, if he stays on although a slower ride
            // threw him (infinity until one does), or if the bike comes out over 6 km/h slower
            // than at the speed before.
            if (speedOut > 0f != isPassed || (isPassed && !isAlive) || (isAlive && speed > thrownFrom) || speedOut < lastOut - tolerance) mistakes.Add($"{speed:F0}");
            (lastOut, slowestOut, fastestOut) = (speedOut, MathF.Min(slowestOut, speedOut), MathF.Max(fastestOut, speedOut));
        }

        string end = isPassed ? $"out at {slowestOut:F0} to {fastestOut:F0} km/h" : $"thrown from {thrownFrom:F0} km/h on";
        return new Outcome(mistakes.Count == 0 && hop < highestHop,
            $"{end}, hop {MathF.Max(0f, hop):F2} m at {hopSpeed:F0}{(mistakes.Count > 0 ? $", not so at {string.Join(", ", mistakes)}" : "")}");
    }

    /// <returns>Whether the rider stays on, how high the bike gets, and its speed behind the edge; 0 if it doesn't get there.</returns>
    private static (bool IsAlive, float Top, float SpeedOut) Ride(TrialBike bike, TrackProfile track, float speed, bool isLeaning)
    {
        const float runUp = 16f, behind = 3f, leaningTime = 0.5f, wantedNose = 30f;
        using TrialRide ride = TrialRide.Start(bike, track, EdgeZ - runUp);
        ride.SetSpeed(speed);
        float top = 0f, speedOut = 0f;
        while (ride.Time < 4f && ride.Bike.IsAlive)
        {
            float toEdge = EdgeZ - ride.Bike.FrontWheel.Position.Z;
            // The lean begins half a second ahead: 10 m at 72 km/h, which is 20 m/s. At 100 km/h
            // it's 13.9 m, which still fits into the run-up of 16 m.
            bool isNear = toEdge < MathF.Max(2.2f, speed / 3.6f * leaningTime);
            // Gas only makes up for lost speed and ends behind the edge. The lean pauses while the
            // nose is 30 degrees up, and ends at the edge.
            ride.Press(speedOut == 0f && ride.SpeedKMH < speed ? 1f : 0f, isLeaning && isNear && toEdge > 0f && ride.NoseUp < wantedNose ? -1f : 0f);
            ride.Step();
            if (toEdge < 0.5f) top = MathF.Max(top, ride.Bike.Position.Y - RidingHeight);
            // Set once, since 0 means that the bike isn't there yet. The ride goes on afterwards,
            // so a late fall still counts.
            if (speedOut == 0f && ride.Bike.Position.Z > EdgeZ + behind) speedOut = ride.SpeedKMH;
        }

        return (ride.Bike.IsAlive, top, speedOut);
    }
}
