/*
 * Measures how steadily a bike holds its height and its line at about 90 km/h. The private methods
 * build a yard and a ride and pass it to internal overloads, which step it and judge it, so that
 * trials on other grounds can share the same measurement and limits. Cruise runs a fixed number of
 * steps over level ground, while FollowCurves rides until 95 % of a road lies behind the bike.
 */
using System.Numerics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Route;

namespace Korvalo.Forge.Rides;

/// <summary>Long rides over ground made of many pieces.</summary>
public static class SmoothnessTrials
{
    private static readonly TrackProfile Flat = TrackProfile.From(-20f, 0f).Straight(500f);

    public static readonly Trial[] All =
    [
        new("10 s at 90 km/h over many pieces", "no hop over 1 cm, no drift", Cruise),
        new("curves of 40 and 30 m radius", "stays on the route at 90 km/h", FollowCurves),
    ];

    private static Outcome Cruise(TrialBike bike)
    {
        using TrialRide ride = TrialRide.Start(bike, Flat);
        return Cruise(ride);
    }

    internal static Outcome Cruise(TrialRide ride) => Cruise(ride, () => ride.Bike.Position.X, 0.001f);

    /// <param name="getDrift">Metres beside the way.</param>
    /// <param name="mostDrift">In bends bikes get a little off with each step, and are put back with the next.</param>
    internal static Outcome Cruise(TrialRide ride, Func<float> getDrift, float mostDrift)
    {
        ride.SetSpeed(90f);
        // These steps go unmeasured, so that the jolt of being set down and brought up to speed
        // doesn't count as hop.
        for (int i = 0; i < 150; i++) StepAt90(ride);

        float lowest = float.MaxValue, highest = float.MinValue, drift = 0f;
        for (int i = 0; i < 500; i++)
        {
            StepAt90(ride);
            lowest = MathF.Min(lowest, ride.Bike.Position.Y);
            highest = MathF.Max(highest, ride.Bike.Position.Y);
            drift = MathF.Max(drift, MathF.Abs(getDrift()));
        }

        float hop = highest - lowest;
        // Hop spans the whole ride, so a slow climb counts like a bump: the way must be level.
        return new Outcome(hop < 0.01f && drift < mostDrift,
            $"hop {hop * 100f:F2} cm, drift {drift * 1000f:F2} mm, {ride.SpeedKMH:F0} km/h");
    }

    internal static void StepAt90(TrialRide ride)
    {
        // Half gas would be ideal; a steady hand on the throttle stands in for it.
        ride.Press(0f);
        // Makes up the whole difference to 25 m/s (90 km/h) within one step: at 24 m/s and 0.02 s
        // a step, that is 50 m/s² times the mass.
        ride.Bike.Body.AddForce(ride.Bike.Forward * ((25f - ride.Bike.Velocity.Length()) * ride.Bike.Body.Mass / Clock.StepTime));
        ride.Step();
    }

    private static Outcome FollowCurves(TrialBike bike)
    {
        var path = new CurvedRoad((60f, 0f), (40f, 90f), (30f, -120f), (60f, 0f));
        TrialYard yard = bike.CreateYard();
        yard.AddBox(new Vector3(0f, -0.5f, 100f), new Vector3(400f, 1f, 400f));
        using TrialRide ride = TrialRide.Start(bike, path, yard, new Vector3(0f, 0f, 5f));
        return FollowCurves(ride, path);
    }

    internal static Outcome FollowCurves(TrialRide ride, CurvedRoad path)
    {
        float drift = 0f;
        // The time limit ends a ride that got stuck, which then fails on its progress.
        while (ride.Bike.LevelProgress01 < 0.95f && ride.Time < 30f)
        {
            ride.Press(ride.SpeedKMH < 90f ? 1f : 0f);
            ride.Step();
            PathPosition place = path.GetPathPosition(ride.Bike.Position, 2);
            // Up cross forward points level to the side, so height and distance along the road
            // don't count as drift.
            Vector3 side = Vector3.Cross(Vector3.UnitY, place.Forward);
            drift = MathF.Max(drift, MathF.Abs(Vector3.Dot(side, ride.Bike.Position - place.Position)));
        }

        bool isOk = ride.Bike.LevelProgress01 >= 0.95f && drift < 0.05f && ride.Bike.IsAlive;
        return new Outcome(isOk,
            $"{ride.Time:F1} s for {path.Length * 0.95f:F0} m, {drift * 100f:F1} cm off, {ride.SpeedKMH:F0} km/h at the end");
    }
}
