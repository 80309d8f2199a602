/*
 * Turns the held gas or brake into a change of the bike's motion, one physics step per call of
 * UpdateGasAndBrake. That method takes speed over the ground and a place on the force curve, then
 * chooses Brake, which takes speed away directly, or Drive, which pushes at the rear wheel. Behind
 * the goal gas no longer counts, and both paths weaken the brake by the speed that EnterGoal
 * stored and end in StopWhenSlow.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Bikes;

/// <summary>Gas and brake.</summary>
public sealed partial class BikeController
{
    private const float TOP_SPEED_PLATEAU_01 = 0.8f;
    private const float FORCE_SCALE_FROM_KMH = 96f;
    private const float TOP_SPEED_FALLOFF_KMH = 4f;
    private const float PLATEAU_DRAG_BALANCE_KMH = 100f;
    private const float ReverseSpeedKMH = 40f;
    private const float ClimbingBelowSpeed = 8f;
    private const float SteepClimb = 30f;
    /// <summary>
    /// Metres per second. Entering the goal at 10 gives half strength, and the default modifier of
    /// 0.5 leaves 0.25.
    /// </summary>
    private const float FullGoalBrakeSpeed = 20f;
    private const float FullSpinBrakeRate = 20f;

    /// <summary>
    /// Holds only until the next UpdateGasAndBrake, which clears it before it can return early.
    /// </summary>
    private bool _fakeFlipBackward;
    private Vector3 goalEntrySpeed;
    private float goalEntryBrakeModifier = 0.5f;

    /// <summary>How hard the bike brakes behind the goal: softly when it came slowly.</summary>
    private float GoalBrakeStrength => MathF.Min(goalEntrySpeed.Length() / FullGoalBrakeSpeed, 1f) * goalEntryBrakeModifier;

    /// <summary>Brakes and climbs turn the bike over, unless it rides backwards or on ice.</summary>
    private bool CanBrakesTurnBike => !_isReverseBike && !_isSuperSlippery;

    /// <summary>Behind the goal nobody leans back any more, and fast bikes would go over their front wheel.</summary>
    private bool IsWinnerTipping => Level.IsGoalReached && !RearWheel.IsOnGround;

    /// <summary>Behind the goal the bike brakes, whatever the player still holds: gas would throw it over backwards.</summary>
    private bool IsUnderGas => IsPressingGas && !Level.IsGoalReached;

    private void UpdateGasAndBrake()
    {
        _fakeFlipBackward = false;
        if (!IsUnderGas && !IsPressingBrake) return;

        Vector3 velocity = VelocityOverGround;
        Vector3 direction = GetDriveDirection(velocity);
        float speedKMH = velocity.Length() * KmhPerMetrePerSecond;
        float curveTime = GetCurveTime(speedKMH, IsUnderGas);

        // Braking needs a wheel on the ground, driving the rear one. A held brake therefore first
        // stops the bike and then, through Drive, pushes it backwards until the curve time nears
        // 1.
        if (IsAgainstMotion(direction, velocity) && IsAnyWheelOnGround && curveTime > 0.05f) Brake(speedKMH);
        else if (RearWheel.IsOnGround && curveTime < 0.999f) Drive(direction, speedKMH, curveTime);
    }

    private Vector3 GetDriveDirection(Vector3 velocity)
    {
        Vector3 along = RearWheel.GroundForward;
        if (!RearWheel.Nylkyttaako || velocity.LengthSquared() >= ClimbingBelowSpeed * ClimbingBelowSpeed) return along;
        // Four fifths of the wheel's own climbing direction and one fifth of the ground's. The
        // shortened vector also weakens the drive, since Drive multiplies it by the force.
        return Vector3.Lerp(RearWheel.NylkytysGroundForward, along, 0.2f) * 0.8f;
    }

    private bool IsAgainstMotion(Vector3 direction, Vector3 velocity)
    {
        // Up to 1 m/s the bike counts as standing, so a held brake goes over to reversing.
        if (velocity.LengthSquared() <= 1f) return false;
        float angle = Vectors.AngleBetween(direction, velocity);
        return (IsPressingBrake && angle < 90f) || (IsUnderGas && angle > 90f);
    }

    /// <summary>Place on the force curve. Fast bikes stay on its plateau until shortly before their own top speed.</summary>
    private float GetCurveTime(float speedKMH, bool isGas)
    {
        float top = Force.MaxSpeedKMH;
        if (top <= MIN_TOP_SPEED_KMH || speedKMH <= FORCE_SCALE_FROM_KMH)
        {
            // May exceed 1: with the brake, 20 km/h gives 0.5 and 60 gives 1.5, which ends the
            // push in reverse.
            return speedKMH / (isGas ? MIN_TOP_SPEED_KMH : ReverseSpeedKMH);
        }

        if (!isGas)
        {
            return speedKMH <= top - 24f ? TOP_SPEED_PLATEAU_01 : (speedKMH + MIN_TOP_SPEED_KMH - top) / MIN_TOP_SPEED_KMH;
        }

        float plateauEnd = MathF.Max(MIN_TOP_SPEED_KMH, top - TOP_SPEED_FALLOFF_KMH);
        // With a top speed of 150 and a plateau that ends at 146, 148 km/h is halfway and gives
        // 0.9. The lower bound keeps the divisor from getting tiny.
        float beyond = (speedKMH - plateauEnd) / MathF.Max(0.01f, top - plateauEnd);
        return TOP_SPEED_PLATEAU_01 + (1f - TOP_SPEED_PLATEAU_01) * Numbers.Clamp01(beyond);
    }

    private void Brake(float speedKMH)
    {
        if (CanBrakesTurnBike && !IsWinnerTipping) Dive(Torque.BrakingTorque * Numbers.Clamp01(speedKMH / Torque.MaxBrakeTorqueSpeedKMH));

        float loss = Force.BrakingSpeed * Clock.StepTime;
        if (Level.IsGoalReached && IsPressingBrake)
        {
            BrakeSpin();
            if (StopWhenSlow()) return;
            loss *= GoalBrakeStrength;
        }

        if (_isSuperSlippery) loss *= _superSlipperyBrakeMultiplier;
        // Aims at the speed of the ground, so on a moving platform the bike comes to rest relative
        // to it.
        Body.Velocity = Vectors.MoveTowards(Velocity, GroundVelocity, loss);
    }

    /// <summary>Brakes lower the nose; gas that stops a bike from rolling back lifts it.</summary>
    private void Dive(float torque)
    {
        if (!IsUnderGas) AddTorqueToWheel(FrontWheel.IsOnGround ? 0 : 1, torque);
        else if (RearWheel.IsOnGround) AddTorqueToWheel(1, -torque);
        else AddTorqueToWheel(0, -20f * torque);
    }

    private void Drive(Vector3 direction, float speedKMH, float curveTime)
    {
        float share = GetForceShare(speedKMH, curveTime);
        if (IsOnCustomGround) share *= CustomGroundSlowingDownPercentage;
        // With gas and brake both held, the brake decides the direction.
        Vector3 driveDirection = IsPressingBrake ? -direction : direction;
        // Grows with the step: 0.02 s multiplies MaxForce by 20, so another step length changes
        // the push.
        Vector3 force = driveDirection * (share * Force.MaxForce * Clock.StepTime * 1000f);
        // Strengthens the force as well, and that stays even where the point is replaced below.
        Vector3 point = HelpClimb(ref force);

        if (_isReverseBike || _isBigWheels) point = Position;
        else if (Force.ShouldUseCustomForcePointHelper) point = Vector3.Lerp(point, Position, Numbers.Clamp01(Force.CustomForcePointHelperAmount01));

        // Only gas is cut, so the bike can still back away from the wall.
        if (FrontWheel.IsAtWall && IsUnderGas) force = Vector3.Zero;
        if (FrontWheel.IsPenetrating) force = WithoutPushInto(FrontWheel.PentrationNormal, force);
        if (Level.IsGoalReached && IsPressingBrake && !TurnIntoGoalBrake(ref force)) return;
        if (_isSuperSlippery) force *= _superSlipperyGasMultiplier;

        if (_isReverseBike && IsUnderGas) Body.AddForce(force);
        else Body.AddForceAt(force, point);

        bool isReversingUphill = !_isReverseBike && IsPressingBrake && !IsPressingFlip && driveDirection.Y > 0.5f;
        if (isReversingUphill) _fakeFlipBackward = true;
    }

    /// <summary>Strengthens the drive of a rear wheel that climbs steeply. Answers where it acts.</summary>
    private Vector3 HelpClimb(ref Vector3 force)
    {
        // Measured against the bike's own nose, not the horizon, so a wheelie on flat ground
        // counts too.
        float climb = Vectors.AngleBetween(RearWheel.GroundForward, Forward);
        if (climb <= SteepClimb || _isReverseBike) return RearWheel.GroundPoint;

        float climb01 = Numbers.Clamp01(climb / 90f);
        // At 45 degrees half of the bonus applies: a WheelieBonus of 1.4 makes the force 1.2 times
        // as strong.
        force *= 1f + climb01 * (WheelieBonus - 1f);
        return Vector3.Lerp(RearWheel.GroundPoint, Position, Numbers.Clamp01(climb01 * PhysicsHAX.WheelieHelper01));
    }

    private float GetForceShare(float speedKMH, float curveTime) => Numbers.Clamp01(Force.ForceCurve.At(curveTime)) * GetTopSpeedForceScale(speedKMH);

    private float GetTopSpeedForceScale(float speedKMH)
    {
        float top = Force.MaxSpeedKMH;
        if (speedKMH <= FORCE_SCALE_FROM_KMH || top <= MIN_TOP_SPEED_KMH) return 1f;

        // Grows from 1 to top / MIN_TOP_SPEED_KMH within 24 km/h, so the curve's plateau can carry
        // a faster bike.
        float scale = 1f + Numbers.Clamp01((speedKMH - FORCE_SCALE_FROM_KMH) / 24f) * (top / MIN_TOP_SPEED_KMH - 1f);
        if (speedKMH <= MIN_TOP_SPEED_KMH) return scale;

        float beyond = Numbers.Clamp01((speedKMH - MIN_TOP_SPEED_KMH) / MathF.Max(0.01f, top - MIN_TOP_SPEED_KMH));
        // Starts from the scale above without a jump and ends at top / 100, which is 1.5 for a top
        // speed of 150.
        return scale + (top / PLATEAU_DRAG_BALANCE_KMH - scale) * beyond;
    }

    private static Vector3 WithoutPushInto(Vector3 normal, Vector3 force)
    {
        float push = Vector3.Dot(force, normal);
        float lengthSquared = normal.LengthSquared();
        // Takes away only the part that points into the surface: force (3, -4, 0) against normal
        // (0, 2, 0) leaves (3, 0, 0). Dividing by the squared length allows normals of any length,
        // and a zero normal changes nothing.
        return push <= 0f && lengthSquared > 0f ? force - normal * (push / lengthSquared) : force;
    }

    /// <summary>Behind the goal the drive works against the motion. False once the bike stands.</summary>
    private bool TurnIntoGoalBrake(ref Vector3 force)
    {
        force *= GoalBrakeStrength;
        BrakeSpin();
        if (StopWhenSlow()) return false;
        // A push along the motion is turned straight against it at the same strength; one that
        // already opposes it stays.
        if (Vector3.Dot(Velocity, force) > 0f) force = -Velocity.ToDirection() * force.Length();
        Body.AngularVelocity = Vector3.Zero;
        return true;
    }

    private void BrakeSpin()
    {
        if (!CanBrakesTurnBike) return;
        Vector3 spin = Body.AngularVelocity;
        // Fades with the spin: a rate of 5 gets a quarter of the torque, 20 or more all of it.
        Body.AddTorque(-spin.ToDirection() * MathF.Min(spin.Length() / FullSpinBrakeRate, 1f) * Torque.BrakingTorque);
    }

    /// <summary>
    /// True tells the caller to apply nothing more in this step, or the standing bike would be set
    /// moving again. Speed here is that in the world, not over a platform.
    /// </summary>
    private bool StopWhenSlow()
    {
        if (Velocity.Length() >= 1f) return false;
        Body.Velocity = Vector3.Zero;
        return true;
    }
}
