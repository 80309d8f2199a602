using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Game.Bikes;
using Korvalo.Game.Challenges;
using Korvalo.Game.Data.Challenges;

namespace Korvalo.Forge.Rides;

/// <summary>
/// A beginner who knows four things: gas up to a speed, brake above it, lean so that the bike lies like the ground ahead,
/// and go slower at a high step and lift the front wheel onto it.
/// </summary>
public sealed class RiderRule(BikeController bike, BikeHands hands)
{
    /// <summary>Seconds in which a lean lifts the front wheel high enough.</summary>
    private const float LiftingTime = 0.45f;

    /// <summary>Steps above this share of its wheels' radius stop a bike whose rider doesn't lift them.</summary>
    private const float HighStep = 0.85f;

    /// <summary>What is steeper before it than this is a wall to ride up, and no step.</summary>
    private const float SteepestBeforeStep = 0.7f;

    /// <summary>On walls and in loops what lies ahead is no step, by the height of the bike's up direction.</summary>
    private const float SteepestWithSteps = 0.7f;

    private readonly GroundAhead _ground = new(bike);

    /// <summary>km/h</summary>
    public float WantedSpeed = 50f;

    /// <summary>km/h at high steps. The faster, the earlier the front wheel has to rise.</summary>
    public float StepSpeed = 16f;

    /// <summary>How far a bike may lie from the ground ahead before the rider leans, degrees.</summary>
    public float Patience = 8f;

    /// <summary>-1 on a bike that faces backwards: what leads is its tail, and leaning works the other way round.</summary>
    private readonly float _facing = LevelChallengeController.IsChallengeTypeActive(LevelChallengeType.Reverse) ? -1f : 1f;

    /// <summary>Degrees by which what leads is higher than what follows.</summary>
    private float NoseUp => _facing * MathF.Asin(Math.Clamp(bike.Forward.Y, -1f, 1f)) * Rotations.ToDegrees;

    public void Act()
    {
        _ground.Look();
        float toStep = bike.IsAnyWheelOnGround && bike.Up.Y > SteepestWithSteps ? GetDistanceToHighStep() : float.PositiveInfinity;
        float wanted = toStep < 8f ? MathF.Min(WantedSpeed, StepSpeed) : WantedSpeed;
        float speed = bike.Velocity.Length() * 3.6f;
        float move = speed > wanted + 8f ? -1f : speed < wanted ? 1f : 0f;
        hands.Move = bike.IsAnyWheelOnGround ? move : 0f;
        hands.Lean = _facing * GetLean(toStep);
    }

    private float GetLean(float toStep)
    {
        if (toStep < MathF.Max(2.2f, bike.Velocity.Length() * LiftingTime)) return NoseUp < 30f ? -1f : 0f;
        if (bike.AreBothWheelsOnGround) return 0f;

        float turningUp = -_facing * bike.PitchRate * Rotations.ToDegrees;
        float error = GetSlopeAhead() - (NoseUp + turningUp * 0.25f);
        return MathF.Abs(error) < Patience ? 0f : error > 0f ? -1f : 1f;
    }

    /// <summary>The ground's slope, in degrees, where the bike will be in a moment.</summary>
    private float GetSlopeAhead()
    {
        float forwardSpeed = Vector3.Dot(bike.Velocity, bike.LevelForward);
        float ahead = forwardSpeed * (bike.IsAnyWheelOnGround ? 0.1f : GetTimeToLanding());
        ahead = Math.Clamp(ahead, 0f, GroundAhead.Reach - 3f);

        float behind = _ground.HeightAt(ahead - 0.7f), beyond = _ground.HeightAt(ahead + 0.7f);
        if (float.IsNegativeInfinity(behind) || float.IsNegativeInfinity(beyond)) return 0f;
        return MathF.Atan2(beyond - behind, 1.4f) * Rotations.ToDegrees;
    }

    private float GetTimeToLanding()
    {
        float gravity = 9.81f + bike.PhysicsHAX.ExtraFall;
        float forwardSpeed = Vector3.Dot(bike.Velocity, bike.LevelForward);
        for (float time = 0.1f; time < 1.5f; time += 0.1f)
        {
            float height = bike.Position.Y + bike.Velocity.Y * time - gravity * time * time / 2f;
            if (_ground.HeightAt(forwardSpeed * time) > height - 0.6f) return time;
        }

        return 1.5f;
    }

    /// <summary>Metres from the leading wheel to the next step that it can't roll over.</summary>
    private float GetDistanceToHighStep()
    {
        float wheel = bike.Wheels.Max(wheel => Vector3.Dot(wheel.Position - bike.Position, bike.LevelForward));
        float height = _ground.HeightAt(wheel);
        float lastRise = 0f;
        for (float ahead = GroundAhead.Stride; ahead < GroundAhead.Reach - wheel; ahead += GroundAhead.Stride)
        {
            float next = _ground.HeightAt(wheel + ahead);
            float rise = next - height;
            bool isHigh = rise > HighStep * bike.FrontWheel.Radius && rise < 1f;
            if (isHigh && lastRise < SteepestBeforeStep * GroundAhead.Stride) return ahead;
            (height, lastRise) = (next, rise);
        }

        return float.PositiveInfinity;
    }
}
