/*
 * Lets a RiderRule take a bike over a see-saw and through the mixed course. In each loop the hands
 * are set first, then the ride is stepped, until the bike is past the goal, the time is up or the
 * rider is thrown. The inner FinishCourse takes a ride and a course that are already built, so
 * ChallengeTrials can use it with changed bikes.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;

namespace Korvalo.Forge.Rides;

/// <summary>A see-saw and a whole course, ridden by a simple rule.</summary>
public static class CourseTrials
{
    /// <summary>
    /// Metres before the loop at which full gas takes over from the rule.
    /// </summary>
    private const float LoopRunUp = 40f;

    public static readonly Trial[] All =
    [
        new("see-saw plank", "tips over and is left at its far end", CrossSeeSaw),
        new("mixed course of 300 m", "finished by a simple rule", FinishCourse),
    ];

    private static Outcome CrossSeeSaw(TrialBike bike)
    {
        const float footZ = 20f, length = 8f;
        TrackProfile flat = TrackProfile.From(-10f, 0f).Straight(80f);
        using TrialRide ride = TrialRide.Start(bike, flat);
        RigidBody plank = SeeSaw.Build(ride.Yard, new Vector2(footZ, 0f), length, 1f);
        var rider = new RiderRule(ride.Bike, ride.Hands) { WantedSpeed = 18f };

        float highest = 0f, tilt = 0f;
        // The goal is at z = 20 + 8 + 6 = 34, which leaves 6 m behind the length of the plank.
        while (ride.Bike.Position.Z < footZ + length + 6f && ride.Time < 15f && ride.Bike.IsAlive)
        {
            rider.Act();
            ride.Step();
            highest = MathF.Max(highest, ride.Bike.Position.Y);
            // Overwritten at each step, so the last value decides. It is positive while the
            // plank's forward end points down, and must end above 5 degrees.
            tilt = MathF.Asin(-plank.Transform.Forward.Y) * Rotations.ToDegrees;
        }

        bool isOver = ride.Bike.IsAlive && ride.Bike.Position.Z >= footZ + length + 6f;
        return new Outcome(isOver && tilt > 5f,
            $"{(isOver ? "over" : "not over")} after {ride.Time:F1} s, plank tipped to {tilt:F0} deg, bike {highest:F1} m high");
    }

    private static Outcome FinishCourse(TrialBike bike)
    {
        TrialYard yard = bike.CreateYard();
        var course = new MixedCourse(yard);
        using TrialRide ride = TrialRide.Start(bike, yard);
        return FinishCourse(ride, course);
    }

    internal static Outcome FinishCourse(TrialRide ride, MixedCourse course)
    {
        // The z at which the loop's first profile begins.
        float loopZ = course.Loop.Profiles[0].Points[0].X;
        var rider = new RiderRule(ride.Bike, ride.Hands) { WantedSpeed = 45f };
        while (ride.Bike.Position.Z < course.GoalZ && ride.Time < 60f && ride.Bike.IsAlive)
        {
            // The loop has to know the bike's position before each step, also while the bike is
            // far from it.
            course.Loop.Update(ride.Bike.Position);
            // From 40 m before the loop's start to 12 m behind it: for a loop at 100, between 60
            // and 112.
            bool isAtLoop = ride.Bike.Position.Z > loopZ - LoopRunUp && ride.Bike.Position.Z < loopZ + 12f;
            // Here the rule is not asked at all, since its wanted speed could hold the bike back
            // on the run-up.
            if (isAtLoop) ride.Press(1f);
            else rider.Act();
            ride.Step();
        }

        bool isDone = ride.Bike.IsAlive && ride.Bike.Position.Z >= course.GoalZ;
        // "Stuck" means alive but short of the goal when the 60 s are over.
        string end = isDone ? "finished" : ride.Bike.IsAlive ? "stuck" : "thrown";
        return new Outcome(isDone, $"{end} at {ride.Bike.Position.Z:F0} of {course.GoalZ:F0} m after {ride.Time:F1} s");
    }
}
