/*
 * Builds a hanging bridge in a yard and rides a bike along it. Start is the common way in: it lays
 * the ground, hangs the bridge and places the bike. Cruise leaves the measuring to
 * SmoothnessTrials, while Cross steps its own rides at several speeds and watches how low the bike
 * gets.
 */
using System.Numerics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Scenery.Ropes;

namespace Korvalo.Forge.Rides;

/// <summary>Rides over bridges that hang from ropes.</summary>
public static class BridgeTrials
{
    public static readonly Trial[] All =
    [
        new("taut rope bridge, 10 s at 90 km/h", "no hop over 1 cm, no drift", Cruise),
        new("rope bridge of 24 m, 1.5 m deep, at 30 to 90 km/h", "never through the planks, rides on", static bike => Cross(bike, 0f)),
        new("the same bridge, giving 0.4 m under the bike", "never through the planks, rides on", static bike => Cross(bike, 0.4f)),
    ];

    /// <summary>
    /// The bridge begins at z = -10, 1 m above the ground, and the bike starts on it at z = -5. 10
    /// s at 90 km/h are 250 m, well within its 460 m.
    /// </summary>
    private static Outcome Cruise(TrialBike bike)
    {
        using TrialRide ride = Start(bike, new Vector3(0f, 1f, -10f), 460f, 0f, -5f);
        return SmoothnessTrials.Cruise(ride);
    }

    /// <param name="give">Metres that it sinks under a bike.</param>
    private static Outcome Cross(TrialBike bike, float give)
    {
        // The bridge spans z = 45 to 69; the bike starts at 33 and has to reach 77. A depth of 1.5
        // m makes a HangAmount of 1.5 / (0.75 * 24), about 0.083.
        const float from = 45f, length = 24f;
        float lowest = 0f;
        bool isOk = true;
        // Rides at 30, 50, 70 and 90 km/h. A failed one does not end the loop, and the lowest
        // point is taken over all four.
        for (float speed = 30f; speed <= 90f; speed += 20f)
        {
            using TrialRide ride = Start(bike, new Vector3(0f, 0f, from), length, 1.5f / (0.75f * length), from - 12f, give, hasGap: true);
            ride.SetSpeed(speed);
            while (ride.Bike.Position.Z < from + length + 8f && ride.Time < 12f && ride.Bike.IsAlive)
            {
                ride.Press(ride.SpeedKMH < speed ? 1f : 0f);
                ride.Step();
                lowest = MathF.Min(lowest, ride.Bike.Position.Y);
            }

            isOk &= ride.Bike.IsAlive && ride.Bike.Position.Z >= from + length + 8f;
        }

        // The depth of 1.5 m and a margin of 0.1 m, plus what the bridge gives: the limit is -1.6
        // m, or -2 m with a give of 0.4.
        return new Outcome(isOk && lowest > -1.6f - give, $"lowest {lowest:F2} m");
    }

    /// <summary>Hangs a bridge over level ground or over a gap in it, and puts a bike before it or on it.</summary>
    private static TrialRide Start(TrialBike bike, Vector3 place, float length, float hang, float startZ, float give = 0f, bool hasGap = false)
    {
        TrialYard yard = bike.CreateYard();
        // The ground starts at -20, so a length of place.Z + 20 ends it just where the bridge
        // begins; the second piece starts where the bridge ends. Between them nothing else holds
        // the bike.
        yard.Build(TrackProfile.From(-20f, 0f).Straight(hasGap ? place.Z + 20f : 500f));
        if (hasGap) yard.Build(TrackProfile.From(place.Z + length, 0f).Straight(60f));
        // A child of the bridge, so its position counts from the bridge's start.
        var end = new SceneObject("end") { Transform = { LocalPosition = new Vector3(0f, 0f, length) } };
        var thing = new SceneObject("bridge") { Children = { end }, Transform = { LocalPosition = place } };
        thing.Components.Add(new HangingBridgeCreator { CreateFromPrefab = false, EndTransform = end.Transform, HangAmount = hang, GiveAmount = give });
        yard.Scene.Add(thing);
        return TrialRide.Start(bike, new OpenRoad(Vector3.Zero, new Vector3(0f, 0f, 100f)), yard, new Vector3(0f, place.Y, startZ));
    }
}
