using System.Collections;
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels;

namespace Korvalo.Game.Bikes;

/// <summary>Gas, brake, jump and moving ground.</summary>
public sealed partial class BikeController
{
    private const float TOP_SPEED_PLATEAU_01 = 0.8f;
    private const float FORCE_SCALE_FROM_KMH = 96f;
    private const float TOP_SPEED_FALLOFF_KMH = 4f;
    private const float PLATEAU_DRAG_BALANCE_KMH = 100f;
    private const int MOVING_PLATFORM_GRACE_STEPS = 5;
    private const float ReverseSpeedKMH = 40f;
    private const float ClimbingBelowSpeed = 8f;
    private const float SteepClimb = 30f;
    private const float WaterBrake = 30f;

    private bool _fakeFlipBackward;
    private Vector3 _up;
    private Vector3 _previousPhysicsPlatformVelocity;
    private int _stepsOffMovingPhysicsPlatform = MOVING_PLATFORM_GRACE_STEPS;
    private Vector3 goalEntrySpeed;
    private float goalEntryBrakeModifier = 0.5f;

    public void ReachGoal(float brakeModifier)
    {
        if (!IsAlive) return;
        goalEntrySpeed = Velocity;
        goalEntryBrakeModifier = brakeModifier;
        Level.IsGoalReached = true;
    }

    private void UpdateGasAndBrake()
    {
        _fakeFlipBackward = false;
        if (!IsPressingGas && !IsPressingBrake) return;

        Vector3 velocity = Velocity;
        Vector3 direction = GetDriveDirection(velocity);
        float speedKMH = velocity.Length() * KmhPerMetrePerSecond;
        float curveTime = GetCurveTime(speedKMH);

        if (IsAgainstMotion(direction, velocity) && IsAnyWheelOnGround && curveTime > 0.05f) Brake(speedKMH);
        else if (RearWheel.IsOnGround && curveTime < 0.999f) Drive(direction, speedKMH, curveTime);
    }

    private Vector3 GetDriveDirection(Vector3 velocity)
    {
        Vector3 along = RearWheel.GroundForward;
        if (!RearWheel.Nylkyttaako || velocity.LengthSquared() >= ClimbingBelowSpeed * ClimbingBelowSpeed) return along;
        return Vector3.Lerp(RearWheel.NylkytysGroundForward, along, 0.2f) * 0.8f;
    }

    private bool IsAgainstMotion(Vector3 direction, Vector3 velocity)
    {
        if (velocity.LengthSquared() <= 1f) return false;
        float angle = Vectors.AngleBetween(direction, velocity);
        return (IsPressingBrake && angle < 90f) || (IsPressingGas && angle > 90f);
    }

    /// <summary>Place on the force curve. Fast bikes stay on its plateau until shortly before their own top speed.</summary>
    private float GetCurveTime(float speedKMH)
    {
        float top = Force.MaxSpeedKMH;
        if (top <= MIN_TOP_SPEED_KMH || speedKMH <= FORCE_SCALE_FROM_KMH)
        {
            return speedKMH / (IsPressingGas ? MIN_TOP_SPEED_KMH : ReverseSpeedKMH);
        }

        if (!IsPressingGas)
        {
            return speedKMH <= top - 24f ? TOP_SPEED_PLATEAU_01 : (speedKMH + MIN_TOP_SPEED_KMH - top) / MIN_TOP_SPEED_KMH;
        }

        float plateauEnd = MathF.Max(MIN_TOP_SPEED_KMH, top - TOP_SPEED_FALLOFF_KMH);
        float beyond = (speedKMH - plateauEnd) / MathF.Max(0.01f, top - plateauEnd);
        return TOP_SPEED_PLATEAU_01 + (1f - TOP_SPEED_PLATEAU_01) * Numbers.Clamp01(beyond);
    }

    private void Brake(float speedKMH)
    {
        float torque = Torque.BrakingTorque * Numbers.Clamp01(speedKMH / Torque.MaxBrakeTorqueSpeedKMH);
        if (!IsPressingGas) AddTorqueToWheel(FrontWheel.IsOnGround ? 0 : 1, torque);
        else if (RearWheel.IsOnGround) AddTorqueToWheel(1, -torque);
        else AddTorqueToWheel(0, -20f * torque);

        float loss = Force.BrakingSpeed * Clock.StepTime;
        if (Level.IsGoalReached)
        {
            BrakeSpin();
            if (StopWhenSlow()) return;
            loss *= GoalBrakeStrength;
        }

        Body.Velocity = Vectors.MoveTowards(Velocity, Vector3.Zero, loss);
    }

    private void Drive(Vector3 direction, float speedKMH, float curveTime)
    {
        ForceParameters parameters = Force;
        float share = Numbers.Clamp01(parameters.ForceCurve.At(curveTime)) * GetTopSpeedForceScale(speedKMH);
        if (IsOnCustomGround) share *= CustomGroundSlowingDownPercentage;
        Vector3 driveDirection = IsPressingBrake ? -direction : direction;
        Vector3 force = driveDirection * (share * parameters.MaxForce * Clock.StepTime * 1000f);
        Vector3 point = RearWheel.GroundPoint;

        float climb = Vectors.AngleBetween(RearWheel.GroundForward, Forward);
        if (climb > SteepClimb)
        {
            float climb01 = Numbers.Clamp01(climb / 90f);
            force *= 1f + climb01 * (WheelieBonus - 1f);
            point = Vector3.Lerp(point, Position, Numbers.Clamp01(climb01 * PhysicsHAX.WheelieHelper01));
        }

        if (parameters.ShouldUseCustomForcePointHelper)
        {
            point = Vector3.Lerp(point, Position, Numbers.Clamp01(parameters.CustomForcePointHelperAmount01));
        }

        if (FrontWheel.IsPenetrating) force = WithoutPushInto(FrontWheel.PentrationNormal, force);

        if (Level.IsGoalReached && IsPressingBrake)
        {
            force *= GoalBrakeStrength;
            BrakeSpin();
            if (StopWhenSlow()) return;
            if (Vector3.Dot(Velocity, force) > 0f) force = -Velocity.ToDirection() * force.Length();
            Body.AngularVelocity = Vector3.Zero;
        }

        Body.AddForceAt(force, point);

        bool isReversingUphill = IsPressingBrake && !IsPressingFlip && driveDirection.Y > 0.5f;
        if (isReversingUphill) _fakeFlipBackward = true;
    }

    private float GetTopSpeedForceScale(float speedKMH)
    {
        float top = Force.MaxSpeedKMH;
        if (speedKMH <= FORCE_SCALE_FROM_KMH || top <= MIN_TOP_SPEED_KMH) return 1f;

        float scale = 1f + Numbers.Clamp01((speedKMH - FORCE_SCALE_FROM_KMH) / 24f) * (top / MIN_TOP_SPEED_KMH - 1f);
        if (speedKMH <= MIN_TOP_SPEED_KMH) return scale;

        float beyond = Numbers.Clamp01((speedKMH - MIN_TOP_SPEED_KMH) / MathF.Max(0.01f, top - MIN_TOP_SPEED_KMH));
        return scale + (top / PLATEAU_DRAG_BALANCE_KMH - scale) * beyond;
    }

    private static Vector3 WithoutPushInto(Vector3 normal, Vector3 force)
    {
        float push = Vector3.Dot(force, normal);
        float lengthSquared = normal.LengthSquared();
        return push <= 0f && lengthSquared > 0f ? force - normal * (push / lengthSquared) : force;
    }

    private float GoalBrakeStrength => MathF.Min(goalEntrySpeed.Length() / 20f, 1f) * goalEntryBrakeModifier;

    private void BrakeSpin()
    {
        Vector3 spin = Body.AngularVelocity;
        Body.AddTorque(-spin.ToDirection() * MathF.Min(spin.Length() / 20f, 1f) * Torque.BrakingTorque);
    }

    private bool StopWhenSlow()
    {
        if (Velocity.Length() >= 1f) return false;
        Body.Velocity = Vector3.Zero;
        return true;
    }

    private void UpdateJump()
    {
        if (!Controls.TakeJump() || !IsAnyWheelOnGround) return;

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
        bool isOnPlatform = false;
        Vector3 platformVelocity = Vector3.Zero;
        foreach (Wheel wheel in Wheels)
        {
            if (!wheel.IsOnMovingPhysicsPlatform) continue;
            bool isFaster = wheel.MovingPhysicsPlatformSpeed.LengthSquared() > platformVelocity.LengthSquared();
            if (!isOnPlatform || isFaster) platformVelocity = wheel.MovingPhysicsPlatformSpeed;
            isOnPlatform = true;
        }

        if (!isOnPlatform)
        {
            if (_stepsOffMovingPhysicsPlatform < MOVING_PLATFORM_GRACE_STEPS) _stepsOffMovingPhysicsPlatform++;
            else _previousPhysicsPlatformVelocity = Vector3.Zero;
            return;
        }

        _stepsOffMovingPhysicsPlatform = 0;
        Vector3 change = platformVelocity - _previousPhysicsPlatformVelocity;
        Body.AddForce(change * MathF.Abs(Vector3.Dot(Forward, change.ToDirection())), ForceMode.VelocityChange);
        _previousPhysicsPlatformVelocity = platformVelocity;
    }
}
