using System.Numerics;
using Korvalo.Engine.Animation;
using Korvalo.Engine.Animation.Rigs;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Bikes.Rider;

/// <content>How he sits: the clips lean his back, and this puts his hip where it belongs. Hands and feet hold on by themselves.</content>
public sealed partial class DriverAnimations
{
    private static readonly int RIGHT = Animator.IdOf("Right");
    private static readonly int LEFT = Animator.IdOf("Left");
    private static readonly int FROM_RIGHT = Animator.IdOf("FromRight");
    private static readonly int FROM_LEFT = Animator.IdOf("FromLeft");

    /// <summary>
    /// Moved by the clips: its local z is 1 when he leans fully forward, and -1 fully back; y is how many metres his hip is above
    /// where he rides, and x is 1 when his right hand is off the bar.
    /// </summary>
    public Transform? AnimationHelperTransform;

    /// <summary>Holds the hip. Its offset counts in the hip's axes: ahead is -y there, and up is z.</summary>
    public PositionConstraint? HipConstraint;

    /// <summary>Two that turn the hip. Each has the thing that it points at as its first child.</summary>
    public AimConstraint[] HipRotationConstraints = [];

    /// <summary>Metres from the hip's place to where it is when he leans back; only y and z count, here and below.</summary>
    public Vector3 BackwardPosition;

    public Vector3 IdlePosition;
    public Vector3 ForwardPosition;

    /// <summary>Turns the hip as he leans, by what <see cref="HipRotationConstraintsData"/> says.</summary>
    public bool OverrideHipRotation;

    public RotationConstraints? HipRotationConstraintsData;

    /// <summary>Where the two things that the hip points at are without any lean.</summary>
    public Transform[] HipRotationTargets = [];

    /// <summary>How quickly he goes from one end straight to the other, as a share of the usual pace.</summary>
    public float SpeedFactorOnEndToEndAnimations = 0.5f;

    /// <summary>How his hip moves in a jump, from its beginning (0) to its end (1).</summary>
    public Curve? JumpHipPositionCurve;

    /// <summary>In seconds.</summary>
    public float JumpAnimationTime = 0.5f;

    /// <summary>In metres.</summary>
    public float JumpAnimationAmplitude = 0.5f;

    public Transform? HeadTransform;

    /// <summary>How his head is turned on a bike that goes backwards.</summary>
    public Quaternion HeadRotationInReverseMode = Quaternion.Identity;

    /// <summary>The hip's place on the bike.</summary>
    public Transform? HipPositionTarget;

    /// <summary>What the hip is held to: at its place on the bike, but never too low.</summary>
    public Transform? HipPositionHelper;

    /// <summary>Its local height is the lowest for the hip.</summary>
    public Transform? MinAllowedHipYPosition;

    private readonly List<Transform> _hipRotationTargetTransforms = [];
    private float _hipOffset;
    private bool _isJumpAnimationOn;
    private float _jumpTimer;
    private bool _flipForwardDown;
    private bool _flipBackwadDown;
    private bool _isAnimatingLeft;
    private bool _isAnimatingRight;
    private bool _isHeadReversed;

    private bool IsFlipDown => _ghostBikeController?.IsFlipDown ?? _bikeController is { IsPressingFlip: true };

    private bool IsFlipBackwardDown => _ghostBikeController?.IsFlipBackwardDown ?? _bikeController is { Controls.IsPressingFlipBackward: true };

    /// <summary>Lets the rider of a bike that goes backwards look where it goes.</summary>
    public void ReverseHead() => _isHeadReversed = true;

    /// <summary>Metres that his hip is raised, until somebody says otherwise.</summary>
    public void SetHipOffset(float offset) => _hipOffset = offset;

    /// <summary>He pushes himself off.</summary>
    public void OnJump()
    {
        _jumpTimer = 0f;
        _isJumpAnimationOn = true;
    }

    private void KeepHipAboveSeat()
    {
        if (HipPositionHelper is not { } helper || HipPositionTarget is not { } target) return;
        helper.SetPose(target.Position, target.Rotation);
        if (MinAllowedHipYPosition is null) return;
        float lowest = MinAllowedHipYPosition.LocalPosition.Y - (HipConstraint?.Offset.Z ?? 0f);
        if (helper.LocalPosition.Y < lowest) helper.LocalPosition = helper.LocalPosition with { Y = lowest };
    }

    private void UpdateLean()
    {
        (bool wentForward, bool wentBackward) = GetNewFlips();
        if (wentForward || wentBackward)
        {
            SetTrigger(wentForward ? RIGHT : LEFT);
            _isAnimatingRight = wentForward;
            _isAnimatingLeft = !wentForward;
            SetAnimatorSpeed(GetLeanSpeed());
        }

        if (IsFlipDown) return;
        if (_isAnimatingLeft) SetTrigger(FROM_LEFT);
        if (_isAnimatingRight) SetTrigger(FROM_RIGHT);
        _isAnimatingLeft = _isAnimatingRight = false;
        SetAnimatorSpeed(1f);
    }

    /// <summary>Which way he began to lean in this frame.</summary>
    private (bool Forward, bool Backward) GetNewFlips()
    {
        if (_ghostBikeController is { } ghost) return (ghost.WasFlipForwardDownedThisFrame, ghost.WasFlipBackwardDownedThisFrame);
        (bool wasForward, bool wasBackward) = (_flipForwardDown, _flipBackwadDown);
        _flipForwardDown = _bikeController is { IsPressingFlipForward: true };
        _flipBackwadDown = IsFlipBackwardDown;
        return (_flipForwardDown && !wasForward, _flipBackwadDown && !wasBackward);
    }

    private float GetLeanSpeed()
    {
        float target = IsFlipBackwardDown ? -1f : 1f;
        float way = MathF.Abs(target - (AnimationHelperTransform?.LocalPosition.Z ?? 0f));
        return float.Lerp(1f, SpeedFactorOnEndToEndAnimations, Numbers.Clamp01(way - 1f));
    }

    private void SetTrigger(int trigger)
    {
        foreach (Animator each in AllAnimators) each.SetTrigger(trigger);
    }

    private void UpdateHip()
    {
        Vector3 helper = AnimationHelperTransform?.LocalPosition ?? default;
        float lean = Math.Clamp(helper.Z, -1f, 1f);
        Vector3 place = Vector3.Lerp(IdlePosition, lean > 0f ? ForwardPosition : BackwardPosition, MathF.Abs(lean));
        HipConstraint?.Offset = new Vector3(0f, -place.Z, place.Y + helper.Y + GetJumpBounce() + _hipOffset);
        RightArm?.Weight = 1f - Numbers.Clamp01(helper.X);
        if (OverrideHipRotation) TurnHip(lean);
    }

    private float GetJumpBounce()
    {
        if (!_isJumpAnimationOn || JumpHipPositionCurve is null) return 0f;
        float height = JumpAnimationAmplitude * JumpHipPositionCurve.At(_jumpTimer / JumpAnimationTime);
        _jumpTimer += World.Clock.FrameTime;
        _isJumpAnimationOn = _jumpTimer <= JumpAnimationTime;
        return height;
    }

    private void TurnHip(float lean)
    {
        if (HipRotationConstraintsData is not { } data) return;
        float[] leant = lean > 0f ? data.ForwardRotationDeltaOffsets : data.BackwardRotationDeltaOffsets;
        for (int i = 0; i < _hipRotationTargetTransforms.Count; i++)
        {
            if (HipRotationConstraints[i].Constrained is not { } bone) continue;
            float turn = float.Lerp(data.IdleRotationDeltaOffsets[i], leant[i], MathF.Abs(lean));
            Vector3 way = HipRotationTargets[i].Position - bone.Position;
            _hipRotationTargetTransforms[i].Position = bone.Position + Vector3.Transform(way, Rotations.About(bone.Right, -turn));
        }
    }
}
