/*
 * Decides in each physics step whether the ball collider is solid or a mere trigger, and what
 * counts as ground when the suspension isn't enough. OnPhysicsStep calls UpdateContactFan after
 * the suspension, so IsOnGround already holds its result there. The collision callbacks write the
 * same ground point and normal from the ball's contacts and note the step, which WasTouchingBall
 * reads in the next one. ModificationEvent, hooked to the body, edits those contacts.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;

namespace Korvalo.Game.Bikes;

/// <summary>The tyre's own touch: what the suspension can't see, and when the solid ball has to help.</summary>
public sealed partial class Wheel
{
    private const int ContactRays = 25;
    private const int GhostContactRays = 10;
    private const float ContactMargin = 0.01f;
    private const float SteepStep = 15f;
    private const float SoftTouchSpeed = 5f;

    /// <summary>Degrees from its lowest point up to which the tyre rolls over what it touches. Above that it runs into it.</summary>
    public float HighestRolledOver = 80f;

    private int _fixedStep;
    /// <summary>
    /// Starts at -1 so that step 1, the first, doesn't count as touched: -1 is less than 1 - 1.
    /// </summary>
    private int _lastOnCollisionStayStep = -1;
    private float _velo;
    private Vector3 _oldGroundPoint;

    private bool WasTouchingBall => _lastOnCollisionStayStep >= _fixedStep - 1;

    void ICollisionListener.OnCollisionBegun(in Collision collision)
    {
        // Has to come before StandOnTouched, which sets IsOnGround: after it, the bike would hear
        // of no landing.
        if (!IsOnGround && collision.Contacts.Length > 0) _bike?.OnWheelPhysicsCollision(collision.Contacts[0].Normal);
        StandOnTouched(collision);
    }

    void ICollisionListener.OnCollisionStayed(in Collision collision) => StandOnTouched(collision);

    /// <summary>What the solid ball touches becomes the ground.</summary>
    private void StandOnTouched(in Collision collision)
    {
        if (!_isAlive || collision.Contacts.Length == 0) return;
        ContactPoint last = collision.Contacts[^1];
        _lastOnCollisionStayStep = _fixedStep;
        IsOnGround = true;
        GroundNormal = last.Normal;
        GroundPoint = last.Point;
    }

    private void UpdateContactFan()
    {
        IsAtWall = IsBeforeWall();
        // In the air or just after a touch the ball is solid; with ground from the suspension
        // alone it is a trigger. SoftenImpact and StandOnBall may overrule this below, so it has
        // to come first.
        _collider.IsTrigger = IsPassingStep || (!WasTouchingBall && IsOnGround);
        if (IsPassingStep) return;

        TyreTouch touch = FeelAround();
        if (!touch.IsAny) return;

        bool isBallInSteepGround = touch.LargestAngle > HighestRolledOver && touch.Nearest.Distance <= _collider.Radius;
        if (IsFastSteepImpact(touch)) SoftenImpact(touch.Nearest);
        else if (!IsOnGround || isBallInSteepGround) StandOnBall(touch);

        if (_ghost is not null || touch.AheadAngle <= SteepStep) return;
        Nylkyttaako = true;
        NylkytysGroundForward = AlongGround(touch.Ahead.Normal);
    }

    private TyreTouch FeelAround()
    {
        int rays = _ghost is null ? ContactRays : GhostContactRays;
        Vector3 centre = Position;
        TyreTouch touch = default;
        for (int i = 0; i < rays; i++)
        {
            // 25 rays stand 15 degrees apart, and the last repeats the first. Both sides fold into
            // 0 to 180, so 270 is handed on as 90, and isAhead tells the sides apart.
            float angle = 360f * i / (rays - 1);
            if (!_surroundings.RayCast(centre, DownTurned(angle), Radius + ContactMargin, out RayHit hit)) continue;
            bool isAhead = Vectors.AngleBetween(_ahead, hit.Point - centre) < 90f;
            touch.Add(hit, angle > 180f ? 360f - angle : angle, isAhead);
        }

        return touch;
    }

    private bool IsFastSteepImpact(in TyreTouch touch) =>
        Velocity.Length() > 15f
        && !_otherWheel.IsOnGround
        && touch.LargestAngle > 45f
        && touch.Nearest.Distance > 0.8f * _collider.Radius;

    /// <summary>A fast hit from the side gives way instead of throwing the bike back.</summary>
    private void SoftenImpact(in RayHit nearest)
    {
        if (!ShouldSkipForce && _bike is not { UseNewPhysics2025: true })
        {
            Vector3 velocity = Velocity;
            if (Vectors.AngleBetween(nearest.Normal, velocity) > 90f)
            {
                // The dot product is negative here, so this pushes along the normal: at -6 it adds
                // 6 m/s, which cancels the speed into the surface and leaves the speed along it.
                _body.AddForce(-nearest.Normal * Vector3.Dot(velocity, nearest.Normal), ForceMode.VelocityChange);
            }
            else if (nearest.Distance <= _collider.Radius)
            {
                // 0 at the ball's radius, 0.5 at 0.9 of it, and nearly 1 towards 0.8, where
                // IsFastSteepImpact ends.
                float depth = 1f - Numbers.Clamp01((nearest.Distance / _collider.Radius - 0.8f) / 0.2f);
                _body.AddForce(nearest.Normal * depth, ForceMode.VelocityChange);
            }
        }

        // Kept before StandOn overwrites it: GetSpinSpeed measures the way between both points,
        // and equal ones would give no spin.
        _oldGroundPoint = GroundPoint;
        StandOn(nearest);
        _collider.IsTrigger = true;
    }

    private void StandOnBall(in TyreTouch touch)
    {
        if (!WasTouchingBall)
        {
            _oldGroundPoint = GroundPoint;
            StandOn(touch.Nearest);
        }

        if (Velocity.Length() < SoftTouchSpeed && touch.HasDirection) GroundNormal = touch.Nearest.Normal;
        _collider.IsTrigger = false;
    }

    private void StandOn(in RayHit ground)
    {
        IsOnGround = true;
        GroundPoint = ground.Point;
        GroundNormal = ground.Normal;
    }

    /// <summary>The ball slides without bounce, and only within the tyre's width.</summary>
    private void ModificationEvent(in ContactPair pair)
    {
        // The hook belongs to the whole body, so pairs of its other colliders have to pass
        // unchanged.
        if (IsDisabled || pair.Own != _collider) return;
        pair.Friction = 0f;
        pair.Bounciness = 0f;
        for (int i = 0; i < pair.Count; i++)
        {
            if (!pair.Has(i)) continue;
            ContactPoint contact = pair[i];
            bool isApart = contact.Separation > 0f && _velo > SoftTouchSpeed;
            if (isApart || IsBesideTyre(contact.Point)) pair.Drop(i);
        }
    }

    private bool IsBesideTyre(Vector3 point)
    {
        if (contactHalfWidth <= 0f) return false;
        Vector3 axle = Vector3.Transform(Vector3.UnitX, _body.Rotation);
        // Measured along the axle from the body's centre of mass, not from the wheel.
        return MathF.Abs(Vector3.Dot(axle, point - _body.WorldCentreOfMass)) > contactHalfWidth;
    }
}
