/*
 * Rides bikes whose size, wheels or direction a challenge has changed. Each trial passes a change
 * to CreateRoad, and the ChallengeRoad applies it to the bike that it gets as its player, followed
 * by the bike's stats. Changed sizes and wheels are tried on the mixed course with the rule from
 * CourseTrials; the backward bike and the one without a front wheel ride on level ground from
 * Start, with keys pressed here.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;

namespace Korvalo.Forge.Rides;

/// <summary>The odd bikes that challenges make of a plain one.</summary>
public static class ChallengeTrials
{
    private static readonly TrackProfile Flat = TrackProfile.From(-50f, 0f).Straight(500f);

    public static readonly Trial[] All =
    [
        new("bike of half again the size", "finishes the mixed course", bike => FinishCourse(bike, static big => big.ScaleBike(1.5f))),
        new("bike of two thirds the size", "finishes the mixed course", bike => FinishCourse(bike, static small => small.ScaleBike(0.65f))),
        new("big wheels", "finish the mixed course", bike => FinishCourse(bike, GiveBigWheels)),
        new("bike that faces backwards", "60 km/h within 5 s, then stops, upright", RideBackwards),
        new("bike without front wheel", "ridden 60 m on its rear wheel", RideOnRearWheel),
    ];

    private static Outcome FinishCourse(TrialBike bike, Action<BikeController> change)
    {
        // The course is built into the yard before the ride starts in it, and the same course is
        // later asked for its loop and goal.
        TrialYard yard = bike.CreateYard();
        var course = new MixedCourse(yard);
        using TrialRide ride = TrialRide.Start(bike, CreateRoad(bike, change), yard, new Vector3(0f, 0f, 5f));
        Outcome outcome = CourseTrials.FinishCourse(ride, course);
        // Only added to the report, to show that the size has changed; the verdict stays that of
        // the course.
        float wheelbase = Vector3.Distance(ride.Bike.FrontWheel.Transform.LocalPosition, ride.Bike.RearWheel.Transform.LocalPosition);
        return outcome with { Measured = $"{outcome.Measured}, axles {wheelbase:F2} m apart" };
    }

    private static void GiveBigWheels(BikeController bike)
    {
        foreach (Wheel wheel in bike.Wheels)
        {
            wheel.Resize(1.5f, 1.5f);
            wheel.SetLooserSuspension(0.847f, 0.892f);
        }

        // Larger wheels reach further down, so the bike is lifted by 0.5 m.
        bike.Holder.Transform.Position += new Vector3(0f, 0.5f, 0f);
        bike.SetBigWheels();
    }

    private static Outcome RideBackwards(TrialBike bike)
    {
        using TrialRide ride = Start(bike, static reversed => reversed.SetReverseBike());
        ride.Press(1f);
        // Measured along the road, not along the bike: it has to move towards positive z while its
        // front points the other way.
        bool isFast = ride.StepUntil(() => ride.Bike.Velocity.Z * 3.6f >= 60f, 5f);
        // Read before braking, so the report gives the time of speeding up alone.
        float time = ride.Time;
        ride.Press(-1f);
        bool stops = ride.StepUntil(() => ride.SpeedKMH < 5f, 3f);
        // An Up.Y over 0.95 allows about 18 degrees of tilt. Forward.Z under -0.9 makes sure that
        // the bike still faces backwards, within about 26 degrees.
        bool isUpright = ride.Bike.Up.Y > 0.95f && ride.Bike.Forward.Z < -0.9f;
        return new Outcome(isFast && stops && isUpright, $"{(isFast ? "60 km/h" : $"{ride.SpeedKMH:F0} km/h")} after {time:F1} s, {(stops ? "stops" : "rolls on")}, {(isUpright ? "upright" : "fallen")}");
    }

    /// <summary>The rider keeps the nose up by leaning.</summary>
    private static Outcome RideOnRearWheel(TrialBike bike)
    {
        using TrialRide ride = Start(bike, static half =>
        {
            half.SetNoFronWheelChallenge(1f);
            half.FrontWheel.DisableWheel();
        });
        float start = ride.Bike.Position.Z, scraped = 0f;
        while (ride.Bike.Position.Z < start + 60f && ride.Time < 15f && ride.Bike.IsAlive)
        {
            // Where the nose will be in a quarter of a second if it goes on turning like this; a
            // rising nose has a negative pitch rate. At 25 degrees and rising by 60 per second it
            // gives 40, so the rider leans against it early.
            float noseSoon = ride.NoseUp - ride.Bike.PitchRate * Rotations.ToDegrees * 0.25f;
            // Gas only below 30 km/h. The lean is -1 to raise the nose below 20 degrees, 1 to
            // lower it above 35, and none between.
            ride.Press(ride.SpeedKMH < 30f ? 1f : 0f, noseSoon < 20f ? -1f : noseSoon > 35f ? 1f : 0f);
            ride.Step();
            // The first 3 s are left out, as the nose has yet to come up. After that, less than 1
            // s of contact in all is allowed.
            if (ride.Time > 3f && ride.Bike.IsOnBodyCollision) scraped += Clock.StepTime;
        }

        bool isThere = ride.Bike.IsAlive && ride.Bike.Position.Z >= start + 60f;
        return new Outcome(isThere && scraped < 1f, $"{ride.Bike.Position.Z - start:F0} m in {ride.Time:F1} s, scraped for {scraped:F1} s, nose {ride.NoseUp:F0} deg");
    }

    /// <summary>Bikes of another size take their stats anew.</summary>
    private static ChallengeRoad CreateRoad(TrialBike bike, Action<BikeController> change) => new(changed =>
    {
        // The change has to come first, so that the stats are applied to the bike in its new form.
        change(changed);
        changed.ApplyStats(bike.Stats);
    });

    private static TrialRide Start(TrialBike bike, Action<BikeController> change)
    {
        TrialYard yard = bike.CreateYard();
        yard.Build(Flat);
        return TrialRide.Start(bike, CreateRoad(bike, change), yard, new Vector3(0f, 0f, 5f));
    }
}
