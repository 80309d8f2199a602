using System.Collections;
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Bikes;

/// <summary>What the ground does to the bike: jumps, water, and platforms that carry it along.</summary>
public sealed partial class BikeController
{
    private const int MOVING_PLATFORM_GRACE_STEPS = 5;
    private const float WaterBrake = 30f;
    private const float SteepestJumpableTilt = 45f;

    private Vector3 _up;
    private Vector3 _previousPhysicsPlatformVelocity;
    private int _stepsOffMovingPhysicsPlatform = MOVING_PLATFORM_GRACE_STEPS;

    public bool IsOnCustomGround => FrontWheel.IsOnCustomGround || RearWheel.IsOnCustomGround;

    /// <summary>How much of the drive force and the top speed the ground leaves.</summary>
    public float CustomGroundSlowingDownPercentage => MathF.Min(
        FrontWheel.IsOnCustomGround ? FrontWheel.CustomGroundSlowingDownPercentage : 1f,
        RearWheel.IsOnCustomGround ? RearWheel.CustomGroundSlowingDownPercentage : 1f);

    public bool IsOnMovingPhysicsPlatform => FrontWheel.IsOnMovingPhysicsPlatform || RearWheel.IsOnMovingPhysicsPlatform;

    /// <summary>Metres per second over the platform, or over the ground where that is less.</summary>
    public float RelativeMovingPlatformSpeed => MathF.Min(Velocity.Length(), (Velocity - _previousPhysicsPlatformVelocity).Length());

    /// <summary>How the ground under the wheels moves.</summary>
    private Vector3 GroundVelocity => IsOnMovingPhysicsPlatform ? _previousPhysicsPlatformVelocity : Vector3.Zero;

    private Vector3 VelocityOverGround => Velocity - GroundVelocity;

    private void UpdateJump()
    {
        IsPressingJump = Controls.TakeJump();
        if (!IsPressingJump || !IsAnyWheelOnGround) return;

        Vector3 normals = Vector3.Zero;
        foreach (Wheel wheel in Wheels)
        {
            if (wheel.IsOnGround) normals += wheel.GroundNormal;
        }

        _up = normals.ToDirection();
        StartRoutine(JumpLater());
    }

    /// <summary>A jump fires some time after its press, wherever the bike is by then and even if its rider has crashed.</summary>
    private IEnumerator JumpLater()
    {
        yield return Wait.GameSeconds(Force.JumpDelay);
        if (IsOnTiltingRamp && MathF.Abs(TiltingRampAngle) >= SteepestJumpableTilt) yield break;
        Body.AddForce(_up * Force.JumpForce, ForceMode.VelocityChange);
    }

    /// <summary>Water pulls the bike down to a share of its top speed.</summary>
    private void UpdateSlowDownZones()
    {
        if (!IsAlive || !IsOnCustomGround) return;
        float allowed = Force.MaxSpeedKMH * CustomGroundSlowingDownPercentage / KmhPerMetrePerSecond;
        if (Velocity.Length() <= allowed) return;
        Body.Velocity = Vectors.MoveTowards(Velocity, Velocity.ToDirection() * allowed, WaterBrake * Clock.StepTime);
    }

    /// <summary>Ground that speeds up or slows down takes the bike with it.</summary>
    private void UpdateMovingPhysicsPlatforms()
    {
        if (!IsOnMovingPhysicsPlatform)
        {
            if (_stepsOffMovingPhysicsPlatform < MOVING_PLATFORM_GRACE_STEPS) _stepsOffMovingPhysicsPlatform++;
            else _previousPhysicsPlatformVelocity = Vector3.Zero;
            return;
        }

        _stepsOffMovingPhysicsPlatform = 0;
        Vector3 platformVelocity = GetPlatformVelocity();
        Vector3 change = platformVelocity - _previousPhysicsPlatformVelocity;
        Body.AddForce(change * MathF.Abs(Vector3.Dot(Forward, change.ToDirection())), ForceMode.VelocityChange);
        _previousPhysicsPlatformVelocity = platformVelocity;

        // Drag slows the bike down to the speed of its ground, not to that of the world. It takes its share of this push, too.
        float drag = Body.LinearDrag * Clock.StepTime;
        Body.AddForce(platformVelocity * (drag / (1f - drag)), ForceMode.VelocityChange);
    }

    /// <summary>Of two platforms the faster one counts.</summary>
    private Vector3 GetPlatformVelocity()
    {
        if (!FrontWheel.IsOnMovingPhysicsPlatform) return RearWheel.MovingPhysicsPlatformSpeed;
        if (!RearWheel.IsOnMovingPhysicsPlatform) return FrontWheel.MovingPhysicsPlatformSpeed;
        (Vector3 front, Vector3 rear) = (FrontWheel.MovingPhysicsPlatformSpeed, RearWheel.MovingPhysicsPlatformSpeed);
        return rear.LengthSquared() > front.LengthSquared() ? rear : front;
    }
}
