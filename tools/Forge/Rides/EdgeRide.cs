using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Forge.Rides;

/// <summary>What came of one ride against an edge.</summary>
/// <param name="End">The rider passed, was stopped, or was thrown.</param>
/// <param name="Hop">Metres that the bike got higher than on the ground behind the edge.</param>
/// <param name="SpeedOut">km/h behind it; 0 if he didn't get there.</param>
public readonly record struct EdgeRide(EdgeRide.Ending End, float Hop, float SpeedOut)
{
    /// <summary>Metres from the start of a track to its edge.</summary>
    public const float EdgeZ = 30f;

    private const float RidingHeight = 0.785f;
    private const float Before = 0.6f;
    private const float Behind = 3f;

    public enum Ending
    {
        Stopped,
        Passed,
        Thrown,
    }

    /// <summary>Comes on the rear wheel with a given nose, so that nothing but speed and lean differs between two rides, and holds the gas.</summary>
    /// <param name="height">Metres from the ground before the edge to that behind it.</param>
    /// <param name="nose">Degrees above level.</param>
    public static EdgeRide Ride(TrialBike bike, TrackProfile track, float height, float speed, float nose)
    {
        using TrialRide ride = TrialRide.Start(bike, track, EdgeZ - 8f);
        Vector3 axle = ride.Bike.RearWheel.Position, centre = ride.Bike.Position;
        Quaternion turn = Rotations.About(Vector3.UnitX, -nose);
        Vector3 raised = axle + Vector3.Transform(centre - axle, turn);
        float front = Vector3.Transform(ride.Bike.FrontWheel.Position - axle, turn).Z + axle.Z;
        ride.Bike.Body.SetPose(raised + new Vector3(0f, 0f, EdgeZ - Before - ride.Bike.FrontWheel.Radius - front), turn * ride.Bike.Body.Rotation);
        ride.Bike.Body.Velocity = new Vector3(0f, 0f, speed / 3.6f);

        const float fallen = 1f, patience = 2.5f, hopTime = 0.6f;
        float top = 0f, speedOut = 0f, end = patience;
        while (ride.Time < end && ride.Bike.IsAlive && ride.Bike.Position.Y > -fallen)
        {
            ride.Press(speedOut == 0f ? 1f : 0f);
            ride.Step();
            top = MathF.Max(top, ride.Bike.Position.Y - RidingHeight);
            if (speedOut == 0f && ride.Bike.Position.Z > EdgeZ + Behind) (speedOut, end) = (ride.SpeedKMH, ride.Time + hopTime);
        }

        Ending ending = !ride.Bike.IsAlive ? Ending.Thrown : speedOut > 0f ? Ending.Passed : Ending.Stopped;
        return new EdgeRide(ending, top - height, speedOut);
    }
}
