/*
 * Turns the freeze, limit and spring settings into the state of a ConfigurableJoint. SetUpPhysics
 * calls SetMotion, SetAxes and SetTurns in turn, when the thing is enabled and again at a
 * checkpoint. Position and rotation follow one scheme: all three axes get the same motion and an
 * empty drive, then a limited thing has its chosen axis opened again.
 */
using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels;

/// <content>What holds it in its place.</content>
public sealed partial class PhysicsObject
{
    /// <summary>
    /// The second number is a tenth of the first: a force of 5000 gives 5000 and 500. Without a
    /// spring the drive is empty.
    /// </summary>
    private static JointDrive GetDrive(bool isOn, float force) => isOn ? new JointDrive(force, force / 10f) : new JointDrive();

    private void SetMotion(ConfigurableJoint joint)
    {
        // Freezing wins over limiting; with neither, all three axes are free and the method ends
        // early.
        JointMotion usual = FreezePosition || LimitPosition ? JointMotion.Locked : JointMotion.Free;
        joint.XMotion = joint.YMotion = joint.ZMotion = usual;
        joint.XDrive = joint.YDrive = joint.ZDrive = new JointDrive();
        if (FreezePosition || !LimitPosition) return;

        joint.LinearLimit = new JointLimit(MovingAxis.MoveAmount);
        JointDrive drive = GetDrive(MovingAxis.UseSpring, MovingAxis.SpringForce);
        switch (MovingAxis.Axis)
        {
            case Axis.X: (joint.XMotion, joint.XDrive) = (JointMotion.Limited, drive); break;
            case Axis.Y: (joint.YMotion, joint.YDrive) = (JointMotion.Limited, drive); break;
            case Axis.Z: (joint.ZMotion, joint.ZDrive) = (JointMotion.Limited, drive); break;
            default: D.LogError("Define Axis", this); break;
        }
    }

    /// <summary>
    /// Global turns the world's X and Y into the thing's own directions at its present pose, so the
    /// result depends on how it is turned during the call.
    /// </summary>
    private void SetAxes(ConfigurableJoint joint)
    {
        (joint.Axis, joint.SecondaryAxis) = RotationAxis.AxisMode switch
        {
            RotatingType.Global => (Transform.ToLocalDirection(Vector3.UnitX), Transform.ToLocalDirection(Vector3.UnitY)),
            RotatingType.Local => (Vector3.UnitX, Vector3.UnitY),
            _ => (Transform.Right, Transform.Up),
        };
        // A missing or destroyed anchor object falls back to the thing's own origin.
        joint.Anchor = RotationAxis is { OverrideAnchoredPosition: true, OverrideAnchoredPositionTransform: { IsDestroyed: false } anchor }
            ? Transform.ToLocalPoint(anchor.Transform.Position)
            : Vector3.Zero;
    }

    private void SetTurns(ConfigurableJoint joint)
    {
        JointMotion usual = FreezeRotation || LimitRotation ? JointMotion.Locked : JointMotion.Free;
        joint.AngularXMotion = joint.AngularYMotion = joint.AngularZMotion = usual;
        joint.AngularXDrive = joint.AngularYZDrive = new JointDrive();
        if (FreezeRotation || !LimitRotation) return;

        // Without a maximum angle the chosen axis turns freely, though a spring can still pull on
        // it.
        JointMotion motion = RotationAxis.UseMaxAngle ? JointMotion.Limited : JointMotion.Free;
        JointDrive drive = GetDrive(RotationAxis.UseSpring, RotationAxis.SpringForce);
        var limit = new JointLimit(RotationAxis.MaxAngle);
        switch (RotationAxis.Axis)
        {
            // X takes a lower and an upper limit, so 5 degrees becomes -5 to 5. Y and Z take one
            // limit each and share a drive.
            case Axis.X:
                (joint.AngularXMotion, joint.AngularXDrive) = (motion, drive);
                (joint.LowAngularXLimit, joint.HighAngularXLimit) = (new JointLimit(-RotationAxis.MaxAngle), limit);
                break;
            case Axis.Y: (joint.AngularYMotion, joint.AngularYZDrive, joint.AngularYLimit) = (motion, drive, limit); break;
            case Axis.Z: (joint.AngularZMotion, joint.AngularYZDrive, joint.AngularZLimit) = (motion, drive, limit); break;
            default: D.LogError("Define Axis", this); break;
        }
    }
}
