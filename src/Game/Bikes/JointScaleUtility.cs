using Korvalo.Engine.Physics;

namespace Korvalo.Game.Bikes;

/// <summary>Makes joints fit a body that has become larger or smaller.</summary>
public static class JointScaleUtility
{
    /// <summary>Call it once for each joint and scale: it multiplies what is there.</summary>
    /// <exception cref="ArgumentOutOfRangeException">The scale is no size.</exception>
    public static void ApplyOnce(ConfigurableJoint joint, float scale)
    {
        ArgumentNullException.ThrowIfNull(joint);
        float gain = scale * scale;
        if (!(scale > 0f) || !float.IsFinite(scale) || gain == 0f || !float.IsFinite(gain)) throw new ArgumentOutOfRangeException(nameof(scale), scale, "A size above 0 is needed.");

        joint.LinearLimit = new JointLimit(joint.LinearLimit.Limit * scale, joint.LinearLimit.ContactDistance * scale);
        joint.ProjectionDistance *= scale;
        joint.TargetPosition *= scale;
        joint.TargetVelocity *= scale;

        joint.XDrive = ScaleDrive(joint.XDrive, 1f, scale);
        joint.YDrive = ScaleDrive(joint.YDrive, 1f, scale);
        joint.ZDrive = ScaleDrive(joint.ZDrive, 1f, scale);
        joint.AngularXDrive = ScaleDrive(joint.AngularXDrive, gain, gain);
        joint.AngularYZDrive = ScaleDrive(joint.AngularYZDrive, gain, gain);
        joint.SlerpDrive = ScaleDrive(joint.SlerpDrive, gain, gain);
        joint.AngularXLimitSpring = ScaleLimitSpring(joint.AngularXLimitSpring, gain);
        joint.AngularYZLimitSpring = ScaleLimitSpring(joint.AngularYZLimitSpring, gain);

        joint.BreakForce *= scale;
        joint.BreakTorque *= gain;
    }

    /// <summary>Spring and damper of a drive that takes them for a mass of one stay as they are.</summary>
    public static JointDrive ScaleDrive(JointDrive drive, float forceGainMultiplier, float limitMultiplier)
    {
        drive.MaximumForce = MathF.Min(drive.MaximumForce * limitMultiplier, float.MaxValue);
        if (drive.UsesAcceleration) return drive;
        drive.PositionSpring *= forceGainMultiplier;
        drive.PositionDamper *= forceGainMultiplier;
        return drive;
    }

    public static LimitSpring ScaleLimitSpring(LimitSpring limitSpring, float multiplier) => new(limitSpring.Spring * multiplier, limitSpring.Damper * multiplier);
}
