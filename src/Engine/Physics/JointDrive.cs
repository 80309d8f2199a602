namespace Korvalo.Engine.Physics;

/// <summary>A spring with a damper that pulls a joint towards its target. Without spring and damper there is none.</summary>
public record struct JointDrive
{
    public JointDrive()
    {
    }

    public JointDrive(float positionSpring, float positionDamper)
    {
        PositionSpring = positionSpring;
        PositionDamper = positionDamper;
    }

    /// <summary>Newtons per metre away from the target, or newton-metres per radian.</summary>
    public float PositionSpring;

    /// <summary>Newtons per metre per second away from the target velocity, or newton-metres per radian per second.</summary>
    public float PositionDamper;

    /// <summary>Newtons or newton-metres that it never exceeds.</summary>
    public float MaximumForce = float.MaxValue;

    /// <summary>Takes spring and damper for a mass of one, so that heavy and light things move alike.</summary>
    public bool UsesAcceleration;

    internal readonly bool IsOn => (PositionSpring > 0f || PositionDamper > 0f) && MaximumForce > 0f;
}
