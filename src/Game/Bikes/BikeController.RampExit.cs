/*
 * Watches how far both wheels are pressed in to tell when the bike leaves a curved ramp. Steps
 * with both wheels pressed are counted, and once the front comes free after enough of them, an
 * exit is in progress until the rear comes free too or the bike gets too slow. During the exit the
 * spin is stopped in each step in which only the rear is pressed, and the rear suspension may be
 * told to give no push.
 */
using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Bikes;

/// <summary>Leaving curved ramps, for bikes that want help with it.</summary>
public sealed partial class BikeController
{
    private bool _isRampExitInProgress;
    private int _numberOfFramesInsideRamp;

    /// <summary>The rear suspension gives no push while the bike leaves a curved ramp.</summary>
    public bool ShouldSkipRearWheelForce =>
        _isRampExitInProgress && RampExitSmoothingParams.DontAddForceToRearWheelWhenExitingRamp;

    /// <summary>Smooths the moment in which only the rear wheel is still pressed into a curved ramp.</summary>
    private void UpdateBikeBehaviourOnRampExit()
    {
        RampExitSmoothingParameters ramp = RampExitSmoothingParams;
        if (ramp.SkipRampSmoothing) return;

        if (Velocity.Length() < ramp.MinSpeed)
        {
            _numberOfFramesInsideRamp = 0;
            if (_isRampExitInProgress && ramp.KillAngularVelocityOneFrameAfterRampExit && !IsPressingFlip)
            {
                Body.AngularVelocity = Vector3.Zero;
            }

            _isRampExitInProgress = false;
            return;
        }

        bool isFrontPressed = FrontWheel.IsOnGround && FrontWheel.Compression > ramp.MinSuspensionCompressing;
        bool isRearPressed = RearWheel.IsOnGround && RearWheel.Compression > ramp.MinSuspensionCompressing;
        float lean = Vectors.SignedAngle(RearWheel.GroundNormal, Up, Body.Transform.Right);
        bool canLift = ramp.AddAlsoTorque && !IsPressingFlip && lean > 0f;
        float lift = -Torque.FlipBackwardTorqueOnGround * ramp.TorqueFactor;

        if (isFrontPressed && isRearPressed)
        {
            _numberOfFramesInsideRamp++;
            if (canLift) AddTorqueToWheel(1, lift);
        }
        else if (!isRearPressed)
        {
            _numberOfFramesInsideRamp = 0;
            _isRampExitInProgress = false;
        }
        else if (_isRampExitInProgress)
        {
            Body.AngularVelocity = Vector3.Zero;
            // The lift grows with the lean: a lean of 5 gives 1.5 times the torque, 10 gives
            // twice.
            if (canLift) AddTorqueToWheel(1, lift * (lean / 10f + 1f));
        }
        else if (_numberOfFramesInsideRamp >= ramp.FrameCountRequiredForDetectingRampExit)
        {
            // This step only notes the exit; the spin is stopped from the next one on.
            _isRampExitInProgress = true;
        }
        else
        {
            _numberOfFramesInsideRamp = 0;
        }
    }
}
