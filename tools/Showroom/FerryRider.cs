using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Levels;

namespace Korvalo.Showroom;

/// <summary>Rides onto each ferry on its way, waits there until it has arrived, and rides on.</summary>
public sealed class FerryRider : Component
{
    /// <summary>Kilometres per hour.</summary>
    private const float Pace = 20f;

    private readonly OpenRoad _road = new(Vector3.Zero, Vector3.UnitZ) { GameState = GameState.Running };
    private readonly BikeHands _hands = new();
    private BikeController _bike = null!;
    private Vector3 _start;

    /// <summary>What carries the bike, and where it lets it off.</summary>
    public List<(Transform Deck, Vector3 End)> Ferries { get; } = [];

    /// <summary>Metres from the start.</summary>
    public float TrackEnd { get; set; }

    /// <summary>The bike is back at its start.</summary>
    public event Action? StartsAgain;

    protected override void OnWake()
    {
        _bike = Object.Get<BikeController>()!;
        _bike.Level = _road;
        _bike.Controls = _hands;
        _start = Transform.Position;
    }

    protected override void OnPhysicsStep()
    {
        _road.GameTime += Clock.StepTime;
        if (_bike.Position.Z > TrackEnd) StartAgain();

        float speed = _bike.Velocity.Length() * 3.6f;
        _hands.Move = IsOnTheWay() ? -1f : speed < Pace ? 1f : 0f;
    }

    private bool IsOnTheWay()
    {
        foreach ((Transform deck, Vector3 end) in Ferries)
        {
            bool isAboard = MathF.Abs(_bike.Position.Z - deck.Position.Z) < 1f;
            if (isAboard && Vector3.Distance(deck.Position, end) > 0.05f) return true;
        }

        return false;
    }

    private void StartAgain()
    {
        RigidBody body = _bike.Body;
        body.SetPose(_start, Quaternion.Identity);
        body.Velocity = Vector3.Zero;
        body.AngularVelocity = Vector3.Zero;
        StartsAgain?.Invoke();
    }
}
