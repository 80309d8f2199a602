using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Levels;

namespace Korvalo.Forge.Rides;

/// <summary>
/// A beginner who knows four things: gas up to a speed, brake above it, lean so that the bike lies like the ground ahead,
/// and go slowly at a high step and lift the front wheel onto it.
/// </summary>
public sealed class RiderRule(BikeController bike, BikeHands hands)
{
    private const float Reach = 14f;
    private const float EyeHeight = 6f;
    private const float StepSpeed = 16f;

    /// <summary>Steps above this share of its wheels' radius stop a bike whose rider doesn't lift them.</summary>
    private const float HighStep = 0.85f;

    private readonly Surroundings _view = new(bike.World.Physics, Layers.WheelMask);

    /// <summary>km/h</summary>
    public float WantedSpeed = 50f;

    /// <summary>How far a bike may lie from the ground ahead before the rider leans, degrees.</summary>
    public float Patience = 8f;

    private float NoseUp => MathF.Asin(Math.Clamp(bike.Forward.Y, -1f, 1f)) * Rotations.ToDegrees;

    public void Act()
    {
        _view.LookAround(bike.Position, Reach);

        float toStep = bike.IsAnyWheelOnGround ? GetDistanceToHighStep() : float.PositiveInfinity;
        float wanted = toStep < 8f ? MathF.Min(WantedSpeed, StepSpeed) : WantedSpeed;
        float speed = bike.Velocity.Length() * 3.6f;
        float move = speed > wanted + 8f ? -1f : speed < wanted ? 1f : 0f;
        hands.Move = bike.IsAnyWheelOnGround ? move : 0f;
        hands.Lean = GetLean(toStep);
    }

    private float GetLean(float toStep)
    {
        if (toStep < 2.2f) return NoseUp < 30f ? -1f : 0f;
        if (bike.AreBothWheelsOnGround) return 0f;

        float turningUp = -bike.PitchRate * Rotations.ToDegrees;
        float error = GetSlopeAhead() - (NoseUp + turningUp * 0.25f);
        return MathF.Abs(error) < Patience ? 0f : error > 0f ? -1f : 1f;
    }

    /// <summary>The ground's slope, in degrees, where the bike will be in a moment.</summary>
    private float GetSlopeAhead()
    {
        float forwardSpeed = Vector3.Dot(bike.Velocity, bike.LevelForward);
        float ahead = forwardSpeed * (bike.IsAnyWheelOnGround ? 0.1f : GetTimeToLanding());
        Vector3 place = bike.Position + bike.LevelForward * Math.Clamp(ahead, 0f, Reach - 3f);

        float behind = GetHeight(place - bike.LevelForward * 0.7f), beyond = GetHeight(place + bike.LevelForward * 0.7f);
        if (float.IsNegativeInfinity(behind) || float.IsNegativeInfinity(beyond)) return 0f;
        return MathF.Atan2(beyond - behind, 1.4f) * Rotations.ToDegrees;
    }

    private float GetTimeToLanding()
    {
        const float gravity = 9.81f;
        for (float time = 0.1f; time < 1.5f; time += 0.1f)
        {
            Vector3 place = bike.Position + bike.Velocity * time - Vector3.UnitY * (gravity * time * time / 2f);
            if (GetHeight(place) > place.Y - 0.6f) return time;
        }

        return 1.5f;
    }

    /// <summary>Metres from the front wheel to the next step that it can't roll over.</summary>
    private float GetDistanceToHighStep()
    {
        const float stride = 0.15f;
        float height = GetHeight(bike.FrontWheel.Position);
        for (float ahead = stride; ahead < 8f; ahead += stride)
        {
            float next = GetHeight(bike.FrontWheel.Position + bike.LevelForward * ahead);
            float step = next - height;
            if (step > HighStep * bike.FrontWheel.Radius && step < 1f) return ahead;
            height = next;
        }

        return float.PositiveInfinity;
    }

    private float GetHeight(Vector3 place)
    {
        var eye = new Vector3(place.X, bike.Position.Y + EyeHeight, place.Z);
        return _view.RayCast(eye, -Vector3.UnitY, EyeHeight + Reach, out RayHit hit) ? hit.Point.Y : float.NegativeInfinity;
    }
}
