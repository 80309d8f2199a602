using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Bikes.Rider;

/// <summary>Holds a limb to the rest of a rider who tumbles. It takes measure when he crashes, and does nothing before.</summary>
public sealed class RagdollJoint : Component
{
    private const float NearlyStraight = 6f;

    /// <summary>What the limb hangs on.</summary>
    public RigidBody? ConnectedBody;

    /// <summary>The far end of an elbow's or knee's limb: such a joint bends one way only, and never beyond straight.</summary>
    public Transform? Tip;

    /// <summary>Degrees that it swings to each side; for elbows and knees, how far they close.</summary>
    public float Reach = 45f;

    /// <summary>Degrees that it twists to each side.</summary>
    public float Twist = 20f;

    /// <summary>For hips: degrees from straight to as far as they fold, whatever the rider's pose was. 0 for joints that swing to all sides alike.</summary>
    public float Fold;

    public void TakeHold() => Object.Components.Add(Fold > 0f ? CreateHip() : Tip is null ? CreateBall() : CreateHinge(Tip.Position));

    private ConfigurableJoint CreateHip()
    {
        Vector3 down = -ConnectedBody!.Transform.Up, thigh = Transform.Up;
        float bend = Vectors.AngleBetween(down, thigh);
        Vector3 axis = bend > NearlyStraight ? Vector3.Cross(down, thigh) : Transform.Right;
        return new ConfigurableJoint
        {
            ConnectedBody = ConnectedBody,
            Axis = Transform.ToLocalDirection(axis.ToDirection()),
            SecondaryAxis = Vector3.UnitY,
            XMotion = JointMotion.Locked,
            YMotion = JointMotion.Locked,
            ZMotion = JointMotion.Locked,
            AngularXMotion = JointMotion.Limited,
            AngularYMotion = JointMotion.Limited,
            AngularZMotion = JointMotion.Limited,
            LowAngularXLimit = new JointLimit(MathF.Min(0f, -bend)),
            HighAngularXLimit = new JointLimit(MathF.Max(0f, Fold - bend)),
            AngularYLimit = new JointLimit(Twist),
            AngularZLimit = new JointLimit(Twist),
        };
    }

    private ConfigurableJoint CreateBall() => new()
    {
        ConnectedBody = ConnectedBody,

        // Bones lie along their y axis.
        Axis = Vector3.UnitY,
        SecondaryAxis = Vector3.UnitX,
        XMotion = JointMotion.Locked,
        YMotion = JointMotion.Locked,
        ZMotion = JointMotion.Locked,
        AngularXMotion = JointMotion.Limited,
        AngularYMotion = JointMotion.Limited,
        AngularZMotion = JointMotion.Limited,
        LowAngularXLimit = new JointLimit(-Twist),
        HighAngularXLimit = new JointLimit(Twist),
        AngularYLimit = new JointLimit(Reach),
        AngularZLimit = new JointLimit(Reach),
    };

    private HingeJoint CreateHinge(Vector3 tip)
    {
        Vector3 upper = Transform.Position - ConnectedBody!.Transform.Position;
        Vector3 lower = tip - Transform.Position;
        float bend = Vectors.AngleBetween(upper, lower);
        Vector3 axis = bend > NearlyStraight ? Vector3.Cross(upper, lower) : Transform.Right;
        return new HingeJoint
        {
            ConnectedBody = ConnectedBody,
            Axis = Transform.ToLocalDirection(axis.ToDirection()),
            HasLimits = true,
            LowestAngle = MathF.Min(0f, NearlyStraight - bend),
            HighestAngle = MathF.Max(0f, Reach - bend),
        };
    }
}
