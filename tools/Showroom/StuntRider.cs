using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Levels;

namespace Korvalo.Showroom;

/// <summary>Rides along a straight yard, with a backflip at a certain place that always succeeds, and back to the start at the end.</summary>
public sealed class StuntRider : Component
{
    /// <summary>In m/s.</summary>
    private const float Speed = 10f, Leap = 7f;

    /// <summary>Seconds in the air. Whatever pulls at the bike, he flies as he wants to.</summary>
    private const float Flight = 1.3f;

    private readonly OpenRoad _road = new(Vector3.Zero, Vector3.UnitZ) { GameState = GameState.Running };
    private BikeController _bike = null!;
    private SteadyHands _hands = null!;
    private Vector3 _start;
    private float? _flown;

    /// <summary>Metres along the yard where he takes off.</summary>
    public float TakeOff { get; set; } = 20f;

    /// <summary>Metres along the yard.</summary>
    public float TrackEnd { get; set; } = 60f;

    protected override void OnWake()
    {
        _bike = Object.Get<BikeController>()!;
        _bike.Level = _road;
        _hands = new SteadyHands(_bike);
        _start = Transform.Position;
    }

    protected override void OnPhysicsStep()
    {
        _road.GameTime += Clock.StepTime;
        RigidBody body = _bike.Body;
        if (_bike.Position.Z > TrackEnd)
        {
            body.SetPose(_start, Quaternion.Identity);
            body.Velocity = new Vector3(0f, 0f, Speed);
            body.AngularVelocity = Vector3.Zero;
            _flown = null;
        }

        if (_flown is null && _bike.Position.Z > TakeOff) _flown = 0f;
        if (_flown < Flight)
        {
            _flown += Clock.StepTime;
            body.Velocity = new Vector3(0f, Leap * (1f - 2f * _flown.Value / Flight), Speed);
            body.SetPose(body.Position, Rotations.About(Vector3.UnitX, -360f * MathF.Min(1f, _flown.Value / Flight)));
            body.AngularVelocity = Vector3.Zero;
            return;
        }

        _hands.Act();
    }
}
