using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Bikes;

/// <summary>Leaning, flips and the helps that keep the bike from looping by itself.</summary>
public sealed partial class BikeController
{
    private const float WithoutFrontWheelFlip = 1.5f;

    private float _prevAngularVelocity;
    private float _groundTurnRate;

    /// <summary>A front wheel that leans against a wall carries nothing.</summary>
    private bool IsStandingOnBothWheels => AreBothWheelsOnGround && !FrontWheel.IsAtWall;

    /// <summary>A sunk wheel tips the bike about the other one.</summary>
    public void OnWheelPenetrating(bool isRearWheel, float extraTorqueFactor)
    {
        float factor = UseNewPhysics2025 ? extraTorqueFactor : 1f;
        if (isRearWheel) AddTorqueToWheel(0, factor * Torque.FlipForwardTorqueOnGround);
        else AddTorqueToWheel(1, -factor * Torque.FlipBackwardTorqueOnGround);
    }

    /// <summary>
    /// Turns the bike about a wheel with a couple of twice the amount; positive lowers the nose.
    /// </summary>
    private void AddTorqueToWheel(int index, float amount)
    {
        Vector3 centre = Wheels[index].Position;
        Vector3 force = Forward * amount;
        Body.AddForceAt(-force, centre - Up);
        Body.AddForceAt(force, centre + Up);
    }

    private void UpdateTorque()
    {
        bool isForward = IsPressingFlipForward;
        if (!isForward && !IsPressingFlipBackward) return;

        float side = isForward ? 1f : -1f;
        float rate = PitchRate;
        bool isTurningThatWay = side == (rate >= 0f ? 1f : -1f);
        TorqueParameters torque = Torque;

        if (IsAnyWheelOnGround)
        {
            float strength = isForward ? torque.FlipForwardTorqueOnGround : torque.FlipBackwardTorqueOnGround;
            float turning = isTurningThatWay ? MathF.Abs(rate) / torque.AngularVelocityLimitOnGroundToStillApplyTorque : 0f;
            if (IsNoFrontWheelChallenge) strength *= WithoutFrontWheelFlip;
            strength *= GetLeanShare(isForward);
            int wheel = isForward ? (FrontWheel.IsOnGround ? 0 : 1) : (RearWheel.IsOnGround ? 1 : 0);
            AddTorqueToWheel(wheel, side * strength * (2f - MathF.Min(turning, 1f)));
            return;
        }

        if (!isTurningThatWay) side *= torque.AirTorqueInReverseDirectionFactor;
        Body.AddTorque(Body.Transform.Right * (side * torque.FlipTorqueOnAir * _airTorqueMultiplier));
    }

    /// <summary>Gives the help of <see cref="PhysicsHAX"/>.</summary>
    private void HAX_Physics()
    {
        PhysicsHAXParameters hax = PhysicsHAX;
        bool isFlipping = IsPressingFlip;
        float rate = PitchRate;
        float limit = isFlipping ? hax.MaxAngularVelocityOnGroundFlipping : hax.MaxAngularVelocityOnGround;
        UpdateGroundTurnRate();

        if (IsAnyWheelOnGround)
        {
            float risingLimit = limit * (1f - hax.WheelieCalm01 * Numbers.Clamp01(GetLift(isForward: false) / hax.HighestLean));
            PitchRate = Math.Clamp(rate, _groundTurnRate - risingLimit, _groundTurnRate + limit);
        }
        else if (!isFlipping)
        {
            float largestChange = hax.AngularVelocitySlowingDownSpeedOnAir * Clock.StepTime;
            PitchRate = Numbers.MoveTowards(_prevAngularVelocity, rate, largestChange);
        }

        _prevAngularVelocity = PitchRate;
        Body.AngularDrag = IsAnyWheelOnGround || isFlipping ? AngularDrag : AngularDragWithoutLeanOnAir;

        if (IsUnderGas && RearWheel.IsOnGround && !FrontWheel.IsOnGround && !isFlipping)
        {
            AddTorqueToWheel(0, hax.AntiWheelieTorque * (1f - Numbers.Clamp01(Velocity.Length() / 100f)));
        }
    }

    /// <summary>
    /// Who only leans lifts a wheel and balances there. It takes gas to throw the bike over, and that gives the rider time to think.
    /// </summary>
    /// <returns>Share of the lean's torque; below 0 the rider holds against the swing of the bike.</returns>
    private float GetLeanShare(bool isForward)
    {
        if (IsStandingOnBothWheels) return 1f;
        float lift = GetLift(isForward);
        float liftSoon = lift + (isForward ? PitchRate : -PitchRate) * Rotations.ToDegrees * PhysicsHAX.LeanForesight;
        float share = lift > PhysicsHAX.LastBalance ? 0f : Math.Clamp((PhysicsHAX.HighestLean - liftSoon) / PhysicsHAX.LeanFade, -1f, 1f);
        return IsUnderGas && !isForward && !FrontWheel.IsAtWall ? MathF.Max(share, PhysicsHAX.LeanLeftUnderGas01) : share;
    }

    /// <summary>Degrees by which the bike has tipped off the ground on one wheel.</summary>
    private float GetLift(bool isForward)
    {
        if (IsStandingOnBothWheels) return 0f;
        Wheel wheel = RearWheel.IsOnGround ? RearWheel : FrontWheel;
        float angle = Vectors.SignedAngle(wheel.GroundNormal, Up, Body.Transform.Right);
        return isForward ? angle : -angle;
    }

    /// <summary>
    /// In a loop the ground itself turns, and the bike must turn with it. Kerbs and steps are no curves, and neither is what only one
    /// wheel feels.
    /// </summary>
    private void UpdateGroundTurnRate()
    {
        float turnRate = 0f;
        if (AreBothWheelsOnGround)
        {
            float angle = Vectors.SignedAngle(RearWheel.GroundNormal, FrontWheel.GroundNormal, Body.Transform.Right);
            float length = Vector3.Distance(RearWheel.GroundPoint, FrontWheel.GroundPoint);
            if (MathF.Abs(angle) < PhysicsHAX.SteepestCurve && length > 0f) turnRate = angle * Rotations.ToRadians / length * Vector3.Dot(VelocityOverGround, Forward);
        }

        _groundTurnRate += (turnRate - _groundTurnRate) * PhysicsHAX.CurveTrust;
    }
}
