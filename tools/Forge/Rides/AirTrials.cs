using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Forge.Rides;

/// <summary>Flips and landings.</summary>
public static class AirTrials
{
    private const float RidingHeight = 0.785f;

    private static readonly TrackProfile Flat = TrackProfile.From(-20f, 0f).Straight(200f);
    private static readonly float[] FlipTimes = [1f, 1.5f, 1.8f];

    public static readonly Trial[] All =
    [
        new("one, two, three air flips", "about 1.0, 1.5, 1.8 s", Flip),
        new("lean of 0.4 s released", "stops turning within 0.6 s", ReleaseLean),
        new("drop of 2 m", "soft: compression < 0.75", bike => Drop(bike, 2f, 0.75f)),
        new("drop of 5 m", "hard but rideable", bike => Drop(bike, 5f, 1f)),
        new("drop of 12 m", "hard but rideable", bike => Drop(bike, 12f, 1f)),
        new("45 crooked landings", "1 to 5 m, nose -20 to 20 deg: all rideable", LandCrookedly),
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
            turned -= ride.Bike.PitchRate * Clock.StepTime;
            if (turned >= MathF.Tau * (times.Count + 1)) times.Add(ride.Time);
        }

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
        for (int i = 0; i < 150; i++)
        {
            ride.Step();
            hasLanded |= ride.Bike.AreBothWheelsOnGround;
            compression = MathF.Max(compression, MathF.Max(ride.Bike.FrontWheel.Compression, ride.Bike.RearWheel.Compression));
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
        for (float height = 1f; height <= 5f; height++)
        {
            for (float nose = -20f; nose <= 20f; nose += 5f)
            {
                using TrialRide ride = TrialRide.StartInAir(bike, Flat, height);
                ride.Bike.Body.Rotation = Rotations.FromEuler(new Vector3(-nose, 0f, 0f));
                ride.Bike.Body.Velocity = new Vector3(0f, 0f, 12f);
                float steepest = 0f;
                for (int i = 0; i < 150; i++)
                {
                    ride.Step();
                    if (ride.Bike.IsAnyWheelOnGround) steepest = MathF.Max(steepest, MathF.Abs(ride.NoseUp));
                }

                ridden++;
                bool isRideable = ride.Bike.IsAlive && ride.Bike.AreBothWheelsOnGround && MathF.Abs(ride.NoseUp) < 10f;
                if (isRideable) rideable++;
                if (steepest - MathF.Abs(nose) <= worstNose) continue;
                worstNose = steepest - MathF.Abs(nose);
                worst = $"{height:F0} m at {nose:F0} deg";
            }
        }

        return new Outcome(rideable == ridden, $"{rideable} of {ridden}; worst {worst}: {worstNose:F0} deg beyond");
    }
}
