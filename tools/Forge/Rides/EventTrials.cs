/*
 * Puts a bike through single events and checks times, speeds and heights against fixed limits. A
 * trial sets up its track or platform, steps the ride until something happens or a time limit runs
 * out, and notes figures on the way. The order of these readings matters, as the ride only moves
 * forward and a value not taken in time is gone. The verdict and the figures go into an Outcome.
 */
using System.Numerics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Forge.Rides;

/// <summary>What happens on the way: jumps, water, platforms, crashes and the goal.</summary>
public static class EventTrials
{
    private static readonly TrackProfile Flat = TrackProfile.From(-20f, 0f).Straight(300f);

    public static readonly Trial[] All =
    [
        new("jump at 30 km/h", "0.1 s after the press, 0.3 to 1 m high", Jump),
        new("water at full speed", "slowed to 3/4 of the top speed, then let go", Wade),
        new("platform sets off at 3 m/s", "takes the bike along: < 1 m left behind in 1 s", SetOffOnPlatform),
        new("platform at a steady 6 m/s", "carries the bike for 10 s: it rolls < 10 cm", StayOnPlatform),
        new("beam at head height at 50 km/h", "rider thrown, wreck slides to a halt", HitBeam),
        new("goal at 80 km/h", "stands by itself within 3 s", ReachGoal),
    ];

    private static Outcome Jump(TrialBike bike)
    {
        using TrialRide ride = TrialRide.Start(bike, Flat);
        ride.SetSpeed(30f);
        float ridingHeight = ride.Bike.Position.Y;
        var landing = new Landing(ride);

        ride.Hands.PressJump();
        ride.StepUntil(() => ride.Bike.Velocity.Y > 1f, 2f);
        // The time of the ride is taken as the delay without subtracting a start, so a step put in
        // before the press would lengthen it.
        float delay = ride.Time;
        for (int i = 0; i < 100; i++)
        {
            ride.Step();
            landing.Watch();
        }

        float height = landing.Highest - ridingHeight;
        // The jump must also have ended in a landing, with the bike within 5 degrees of level
        // after the hundred steps.
        bool isOk = delay is > 0.08f and < 0.16f && height is > 0.3f and < 1f && landing.IsDone && MathF.Abs(ride.NoseUp) < 5f;
        return new Outcome(isOk, $"after {delay:F2} s, {height:F2} m high, {landing.AirTime:F2} s of air");
    }

    private static Outcome Wade(TrialBike bike)
    {
        const float shore = 180f;
        TrialYard yard = bike.CreateYard();
        // The first piece ends at the shore, the water covers the next 60 m, and 200 m of dry
        // track follow. The water is built by itself because the tag goes to a whole object.
        yard.Build(TrackProfile.From(-20f, 0f).Straight(shore + 20f));
        SceneObject water = yard.Build(TrackProfile.From(shore, 0f).Straight(60f));
        water.Tag = Tags.Water;
        // The pieces need the tag too, since tagging the parent doesn't change its children.
        foreach (SceneObject piece in water.Children) piece.Tag = Tags.Water;
        yard.Build(TrackProfile.From(shore + 60f, 0f).Straight(200f));

        using TrialRide ride = TrialRide.Start(bike, yard);
        // Three quarters of the top speed: 90 km/h for a new bike, 105 for the other.
        float allowed = (bike.IsNew ? 120f : 140f) * 0.75f;
        ride.Press(1f);
        ride.StepUntil(() => ride.Bike.Position.Z > shore - 1f, 20f);
        float before = ride.SpeedKMH;
        ride.StepUntil(() => ride.Bike.Position.Z > shore + 55f, 20f);
        float within = ride.SpeedKMH;
        ride.StepUntil(() => ride.Bike.Position.Z > shore + 200f, 20f);

        // The bike must come in faster than the water allows, or the slowing would prove nothing,
        // and must gain speed again behind it.
        bool isOk = before > allowed + 3f && within <= allowed + 1f && ride.SpeedKMH > within + 3f;
        return new Outcome(isOk, $"{before:F0} km/h before, {within:F0} within, {ride.SpeedKMH:F0} after");
    }

    private static Outcome SetOffOnPlatform(TrialBike bike)
    {
        using var trip = new PlatformTrip(bike);
        trip.Move(3f, seconds: 1f);
        return new Outcome(MathF.Abs(trip.LeftBehind) < 1f && trip.Ride.Bike.AreBothWheelsOnGround,
            $"{trip.LeftBehind:F2} m left behind, bike at {trip.Ride.Bike.Velocity.Z:F1} m/s");
    }

    private static Outcome StayOnPlatform(TrialBike bike)
    {
        using var trip = new PlatformTrip(bike);
        trip.Move(6f, seconds: 1f);
        // The first second, in which the platform sets off, stays out of the result: 0.40 m left
        // behind after it and 0.43 m at the end make 3 cm rolled.
        float before = trip.LeftBehind;
        trip.Move(6f, seconds: 10f);
        float rolled = trip.LeftBehind - before;
        return new Outcome(MathF.Abs(rolled) < 0.1f, $"rolls {rolled * 100f:F1} cm, bike at {trip.Ride.Bike.Velocity.Z:F1} m/s");
    }

    private static Outcome HitBeam(TrialBike bike)
    {
        using TrialRide ride = TrialRide.Start(bike, Flat);
        ride.Yard.AddBox(new Vector3(0f, 1.8f, 15f), new Vector3(4f, 0.3f, 0.3f));
        ride.SetSpeed(50f);
        bool isThrown = ride.StepUntil(() => !ride.Bike.IsAlive, 5f);
        float place = ride.Bike.Position.Z;
        ride.StepFor(6f);

        // Low speed alone would also fit a wreck that has come to rest below the ground or on top
        // of something, so the height is checked as well.
        bool liesOnGround = ride.SpeedKMH < 3f && ride.Bike.Position.Y is > 0f and < 1f;
        return new Outcome(isThrown && liesOnGround,
            $"{(isThrown ? "thrown" : "not thrown")} at {place:F0} m, " +
            $"wreck slides {ride.Bike.Position.Z - place:F0} m, then {ride.SpeedKMH:F1} km/h");
    }

    private static Outcome ReachGoal(TrialBike bike)
    {
        using TrialRide ride = TrialRide.Start(bike, Flat);
        ride.SetSpeed(80f);
        ride.Step();
        ride.Bike.EnterGoal(null);
        float start = ride.Bike.Position.Z, steepest = 0f;
        ride.StepUntil(() =>
        {
            // The condition also serves to record the steepest nose while the bike brakes.
            steepest = MathF.Max(steepest, MathF.Abs(ride.NoseUp));
            return ride.SpeedKMH < 1f;
        }, 5f);
        // Read before the two further seconds, which only show whether the bike stays upright and
        // at rest.
        float time = ride.Time;
        float way = ride.Bike.Position.Z - start;
        ride.StepFor(2f);

        bool stands = ride.SpeedKMH < 1f && MathF.Abs(ride.NoseUp) < 3f && ride.Bike.IsAlive;
        return new Outcome(stands && time < 3f,
            $"{time:F1} s, {way:F0} m, nose {steepest:F0} deg, then {ride.SpeedKMH:F1} km/h at {ride.NoseUp:F0} deg");
    }
}
