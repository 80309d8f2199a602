/*
 * Tests what a bike does when its wheels leave the ground or the ground turns over: a jump, loops,
 * wheelies and leaning. Each trial starts a fresh ride on a straight track, steps it by hand with
 * chosen gas and lean, and keeps the extremes it sees on the way. Most verdicts also need the bike
 * to be alive at the end, as a thrown rider can leave harmless-looking numbers.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;

namespace Korvalo.Forge.Rides;

/// <summary>Jumps, loops and wheelies.</summary>
public static class StuntTrials
{
    /// <summary>
    /// Where the kicker and the loops begin, in metres forward. Run-up and end of track are
    /// reckoned from it.
    /// </summary>
    private const float RampZ = 40f;

    public static readonly Trial[] All =
    [
        new("kicker of 30 deg at 60 km/h", "lands on both wheels, rides on", Jump),
        new("loop of 8 m radius", "passed with gas alone", bike => Loop(bike, 8f, 70f)),
        new("loop of 3 m radius at 50 km/h", "passed at an even pace", bike => Loop(bike, 3.1f, 50f, isFullGas: false)),
        new("loop of 10 m radius at full speed", "passed without scraping: < 20 deg off its line", bike => Loop(bike, 10f, 100f)),
        new("wheelie of 10 s at 35 km/h", "held for 9 s by leaning", HoldWheelie),
        new("lean of 3 s without gas, standing", "lifts a wheel by 20 to 50 deg, and no more", LeanAlone),
        new("gas and lean of 0.5 s from rest", "the nose comes down by itself", LetGoOfWheelie),
    ];

    private static Outcome Jump(TrialBike bike)
    {
        // The straight begins at -5, so its 45 m end at RampZ. The bend then rises 8 * (1 - cos
        // 30°) = 1.07 m and the lip another 0.75 m.
        TrackProfile kicker = TrackProfile.From(-5f, 0f).Straight(RampZ + 5f).Bend(8f, 30f).Straight(1.5f);
        // Both names hold the same profile, but the lip's height is read before Step adds its
        // point, so the drop ends at 0. Turn is needed because Step keeps the slope of 30 deg, and
        // the landing would climb.
        TrackProfile track = kicker.Step(-kicker.End.Y).Turn(0f).Straight(90f);

        using TrialRide ride = TrialRide.Start(bike, track, RampZ - 12f);
        return Jump(ride);
    }

    internal static Outcome Jump(TrialRide ride)
    {
        ride.SetSpeed(60f);
        var rider = new RiderRule(ride.Bike, ride.Hands) { WantedSpeed = 60f };
        var landing = new Landing(ride);
        // The rider acts before the step and the landing is watched after it, so each look sees
        // the result of the latest input.
        while (ride.Time < 6f && ride.Bike.IsAlive)
        {
            rider.Act();
            ride.Step();
            landing.Watch();
        }

        bool isOk = ride.Bike.IsAlive && landing.IsDone && landing.SecondWheelDelay < 0.3f && MathF.Abs(ride.NoseUp) < 15f;
        return new Outcome(isOk,
            $"{landing.AirTime:F1} s of air, lands at {landing.NoseAtTouch:F0} deg, " +
            $"second wheel {landing.SecondWheelDelay:F2} s later{(ride.Bike.IsAlive ? "" : ", thrown")}");
    }

    private static Outcome Loop(TrialBike bike, float radius, float entrySpeed, bool isFullGas = true)
    {
        using TrialRide ride = TrialRide.Start(bike, TrackProfile.From(-5f, 0f).Straight(RampZ + 65f), RampZ - 35f);
        var loop = new LoopTrack(ride.Yard, new Vector2(RampZ, 0f), radius);

        ride.SetSpeed(entrySpeed);
        float slowest = 200f, furthestOff = 0f;
        // The ride ends 20 m past the foot of the loop, or after 10 s if the bike fell back or got
        // stuck; the same distance is asked for again in the verdict.
        while (ride.Bike.Position.Z < RampZ + 20f && ride.Time < 10f && ride.Bike.IsAlive)
        {
            loop.Update(ride.Bike.Position);
            ride.Press(isFullGas || ride.SpeedKMH < entrySpeed ? 1f : 0f);
            ride.Step();
            slowest = MathF.Min(slowest, ride.SpeedKMH);
            // In the air the wheels have no ground to compare with, so those steps are left out.
            if (ride.Bike.AreBothWheelsOnGround) furthestOff = MathF.Max(furthestOff, GetAngleToGround(ride.Bike));
        }

        bool isOk = loop.HasPassedTop && ride.Bike.IsAlive && ride.Bike.Position.Z >= RampZ + 20f && furthestOff < 20f;
        return new Outcome(isOk, $"{(loop.HasPassedTop ? "over the top" : "fell")}, slowest {slowest:F0} km/h, " +
            $"out at {ride.SpeedKMH:F0} km/h, at most {furthestOff:F0} deg off the ground's line");
    }

    /// <summary>
    /// The angle depends on direction alone, so the sum of the normals needn't be halved. In a loop
    /// the wheels stand on different slopes: normals at 10 and 20 deg give a line at 15.
    /// </summary>
    private static float GetAngleToGround(BikeController bike) =>
        Vectors.AngleBetween(bike.Up, bike.FrontWheel.GroundNormal + bike.RearWheel.GroundNormal);

    private static Outcome LeanAlone(TrialBike bike)
    {
        float highest = 0f, lowest = 90f;
        // Leans each way on a ride of its own; the weaker side decides, and a thrown bike counts
        // as 0 deg and fails.
        foreach (float lean in (ReadOnlySpan<float>)[-1f, 1f])
        {
            using TrialRide ride = TrialRide.Start(bike, TrackProfile.From(-5f, 0f).Straight(30f), startZ: 15f);
            ride.Press(0f, lean);
            for (int i = 0; i < 150; i++)
            {
                ride.Step();
                // Takes in the overshoot on the way up, whereas lowest uses the angle at which the
                // bike rests after 3 s.
                highest = MathF.Max(highest, MathF.Abs(ride.NoseUp));
            }

            lowest = MathF.Min(lowest, ride.Bike.IsAlive ? MathF.Abs(ride.NoseUp) : 0f);
        }

        return new Outcome(lowest > 20f && highest < 50f, $"balances at {lowest:F0} deg, at most {highest:F0} on the way");
    }

    private static Outcome LetGoOfWheelie(TrialBike bike)
    {
        using TrialRide ride = TrialRide.Start(bike, TrackProfile.From(-5f, 0f).Straight(100f));
        // Negative lean raises the nose.
        ride.Press(1f, -1f);
        ride.StepFor(0.5f);
        ride.Press(0f);
        float highest = 0f;
        for (int i = 0; i < 100; i++)
        {
            ride.Step();
            highest = MathF.Max(highest, ride.NoseUp);
        }

        return new Outcome(ride.Bike is { IsAlive: true, AreBothWheelsOnGround: true }, $"nose up to {highest:F0} deg, {(ride.Bike.IsAlive ? "rides on" : "thrown")}");
    }

    private static Outcome HoldWheelie(TrialBike bike)
    {
        using TrialRide ride = TrialRide.Start(bike, TrackProfile.From(-5f, 0f).Straight(200f));
        ride.SetSpeed(35f);
        float held = 0f;
        for (int i = 0; i < 500 && ride.Bike.IsAlive; i++)
        {
            // Looks a quarter of a second ahead, so that the lean eases off before the nose
            // overshoots. A negative pitch rate lifts the nose: at 30 deg and -1 rad/s this gives
            // 44 deg, within the band where no lean is applied.
            float noseSoon = ride.NoseUp - ride.Bike.PitchRate * Rotations.ToDegrees * 0.25f;
            float lean = noseSoon < 35f ? -1f : noseSoon > 45f ? 1f : 0f;
            ride.Press(ride.SpeedKMH < 35f ? 1f : 0f, lean);
            ride.Step();
            // Adds up all steps in a wheelie, even with breaks between them. Of the 10 s, less
            // than 1 s may be lost, the lift included.
            if (ride.Bike.IsDoingWheelie) held += Clock.StepTime;
        }

        return new Outcome(held > 9f, $"{held:F1} s, nose {ride.NoseUp:F0} deg");
    }
}
