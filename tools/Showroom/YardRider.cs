using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Levels;

namespace Korvalo.Showroom;

/// <summary>Rides a bike along a straight yard by three rules: a steady pace, level in the air, and back to the start at the end.</summary>
public sealed class YardRider : Component
{
    /// <summary>Kilometres per hour.</summary>
    public float Pace = 32f;

    /// <summary>Metres from the start.</summary>
    public float TrackEnd = 50f;

    private readonly OpenRoad _road = new(Vector3.Zero, Vector3.UnitZ) { GameState = GameState.Running };
    private readonly BikeHands _hands = new();
    private BikeController _bike = null!;

    protected override void OnWake()
    {
        _bike = Object.Get<BikeController>()!;
        _bike.Level = _road;
        _bike.Controls = _hands;
    }

    protected override void OnPhysicsStep()
    {
        _road.GameTime += Clock.StepTime;
        if (_bike.Position.Z > TrackEnd) StartAgain();

        _hands.Move = _bike.Velocity.Length() * 3.6f < Pace ? 1f : 0f;
        float noseUp = MathF.Asin(Math.Clamp(_bike.Forward.Y, -1f, 1f)) * Rotations.ToDegrees - _bike.PitchRate * 15f;
        _hands.Lean = _bike.IsAnyWheelOnGround || MathF.Abs(noseUp) < 6f ? 0f : MathF.Sign(noseUp);
    }

    private void StartAgain()
    {
        RigidBody body = _bike.Body;
        body.SetPose(new Vector3(0f, 0.8f, 0f), Quaternion.Identity);
        body.Velocity = Vector3.Zero;
        body.AngularVelocity = Vector3.Zero;
    }
}
