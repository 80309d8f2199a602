using Korvalo.Engine.Maths;
using Korvalo.Game.Bikes;

namespace Korvalo.Showroom;

/// <summary>Rides a bike by two rules: a steady pace, and level in the air.</summary>
public sealed class SteadyHands
{
    private readonly BikeHands _hands = new();
    private readonly BikeController _bike;

    public SteadyHands(BikeController bike)
    {
        _bike = bike;
        bike.Controls = _hands;
    }

    /// <summary>Kilometres per hour.</summary>
    public float Pace { get; set; } = 32f;

    /// <summary>To be called in each physics step or frame.</summary>
    public void Act()
    {
        _hands.Move = _bike.Velocity.Length() * 3.6f < Pace ? 1f : 0f;
        float noseUp = MathF.Asin(Math.Clamp(_bike.Forward.Y, -1f, 1f)) * Rotations.ToDegrees - _bike.PitchRate * 15f;
        _hands.Lean = _bike.IsAnyWheelOnGround || MathF.Abs(noseUp) < 6f ? 0f : MathF.Sign(noseUp);
    }
}
