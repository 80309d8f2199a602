/*
 * Drives a platform along under a standing bike and tells how far the bike falls back on it. The
 * platform has to be in the yard before the ride starts, and the starting place is taken after
 * that, since Place needs both. Move then advances the ride, and LeftBehind can be read at any
 * time between moves.
 */
using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Forge.Rides;

/// <summary>A bike that stands on a platform which carries it ahead.</summary>
public sealed class PlatformTrip : IDisposable
{
    private readonly RigidBody _platform = new() { Mass = 50000f, HasGravity = false, Locks = MotionLocks.PositionY | MotionLocks.AllTurns };
    private readonly float _start;

    public PlatformTrip(TrialBike bike)
    {
        TrialYard yard = bike.CreateYard();
        SceneObject thing = yard.AddBox(new Vector3(0f, -0.25f, 5f), new Vector3(4f, 0.5f, 10f));
        thing.Layer = Layers.PhysicsMovingPlatform;
        thing.Components.Add(_platform);
        Ride = TrialRide.Start(bike, yard);
        _start = Place;
    }

    public TrialRide Ride { get; }

    /// <summary>Metres that the bike has rolled back on the platform.</summary>
    public float LeftBehind => _start - Place;

    private float Place => Ride.Bike.Position.Z - _platform.Position.Z;

    /// <param name="speed">In m/s.</param>
    public void Move(float speed, float seconds)
    {
        // Half a step of slack keeps rounding in the summed time from adding a step: with steps of
        // 0.02 s, 1 s gives 50.
        for (float time = 0f; time < seconds - Clock.StepTime / 2f; time += Clock.StepTime)
        {
            // Set anew before each step, so that the bike's push on the platform can't add up.
            _platform.Velocity = new Vector3(0f, 0f, speed);
            Ride.Step();
        }
    }

    public void Dispose() => Ride.Dispose();
}
