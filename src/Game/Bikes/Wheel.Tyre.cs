using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;

namespace Korvalo.Game.Bikes;

/// <summary>The tyre's own touch: what the suspension can't see, and when the solid ball has to help.</summary>
public sealed partial class Wheel
{
    private const int ContactRays = 25;
    private const float ContactMargin = 0.01f;
    private const float SteepStep = 15f;

    private void UpdateContactFan()
    {
        _collider.IsTrigger = !WasTouchingBall && IsOnGround;

        TyreTouch touch = FeelAround();
        if (!touch.IsAny) return;

        bool isBallInSteepGround = touch.LargestAngle > 65f && touch.Nearest.Distance <= _collider.Radius;
        if (IsFastSteepImpact(touch)) SoftenImpact(touch.Nearest);
        else if (!IsOnGround || isBallInSteepGround) StandOnBall(touch);

        if (touch.AheadAngle <= SteepStep) return;
        Nylkyttaako = true;
        NylkytysGroundForward = AlongGround(touch.Ahead.Normal);
    }

    private TyreTouch FeelAround()
    {
        Vector3 centre = Position;
        TyreTouch touch = default;
        for (int i = 0; i < ContactRays; i++)
        {
            float angle = 360f * i / (ContactRays - 1);
            if (!_surroundings.RayCast(centre, DownTurned(angle), Radius + ContactMargin, out RayHit hit)) continue;
            bool isAhead = Vectors.AngleBetween(_body.Transform.Forward, hit.Point - centre) < 90f;
            touch.Add(hit, angle > 180f ? 360f - angle : angle, isAhead);
        }

        return touch;
    }

    private bool IsFastSteepImpact(in TyreTouch touch) =>
        _bike.Velocity.Length() > 15f
        && !_otherWheel.IsOnGround
        && touch.LargestAngle > 45f
        && touch.Nearest.Distance > 0.8f * _collider.Radius;

    /// <summary>A fast hit from the side gives way instead of throwing the bike back.</summary>
    private void SoftenImpact(in RayHit nearest)
    {
        if (!ShouldSkipForce && !_bike.UseNewPhysics2025)
        {
            Vector3 velocity = _bike.Velocity;
            if (Vectors.AngleBetween(nearest.Normal, velocity) > 90f)
            {
                _body.AddForce(-nearest.Normal * Vector3.Dot(velocity, nearest.Normal), ForceMode.VelocityChange);
            }
            else if (nearest.Distance <= _collider.Radius)
            {
                float depth = 1f - Numbers.Clamp01((nearest.Distance / _collider.Radius - 0.8f) / 0.2f);
                _body.AddForce(nearest.Normal * depth, ForceMode.VelocityChange);
            }
        }

        StandOn(nearest);
        _collider.IsTrigger = true;
    }

    private void StandOnBall(in TyreTouch touch)
    {
        if (!WasTouchingBall) StandOn(touch.Nearest);
        if (_bike.Velocity.Length() < 5f && touch.HasDirection) GroundNormal = touch.Nearest.Normal;
        _collider.IsTrigger = false;
    }

    private void StandOn(in RayHit ground)
    {
        IsOnGround = true;
        GroundPoint = ground.Point;
        GroundNormal = ground.Normal;
    }
}
