/*
 * Rides a bike by the rule of SteadyHands in each physics step, and sets it back once its z passes
 * TrackEnd. It must sit on the object with the BikeController, as OnWake looks for it there before
 * giving it a road and hands.
 */
using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Levels;

namespace Korvalo.Showroom;

/// <summary>Rides a bike along a straight yard, and back to the start at the end.</summary>
public sealed class YardRider : Component
{
    /// <summary>Metres from the start.</summary>
    public float TrackEnd = 50f;

    private readonly OpenRoad _road = new(Vector3.Zero, Vector3.UnitZ) { GameState = GameState.Running };
    private BikeController _bike = null!;
    private SteadyHands _hands = null!;

    protected override void OnWake()
    {
        _bike = Object.Get<BikeController>()!;
        _bike.Level = _road;
        _hands = new SteadyHands(_bike);
    }

    protected override void OnPhysicsStep()
    {
        _road.GameTime += Clock.StepTime;
        if (_bike.Position.Z > TrackEnd) StartAgain();
        _hands.Act();
    }

    private void StartAgain()
    {
        RigidBody body = _bike.Body;
        // The start is a fixed place near the origin, wherever the bike was first put.
        body.SetPose(new Vector3(0f, 0.8f, 0f), Quaternion.Identity);
        // Without clearing both velocities the bike would start again with the speed and spin it
        // had at the end.
        body.Velocity = Vector3.Zero;
        body.AngularVelocity = Vector3.Zero;
    }
}
