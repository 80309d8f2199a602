namespace Korvalo.Game.Bikes;

/// <summary>Helps that keep the bike rideable. Rates in rad/s, torques in N·m.</summary>
public sealed class PhysicsHAXParameters
{
    public float MaxAngularVelocityOnGround = 1.5f;
    public float MaxAngularVelocityOnGroundFlipping = 1.5f;

    /// <summary>Degrees by which ground may turn from one wheel to the other and still be a curve that the bike turns with, as in loops.</summary>
    public float SteepestCurve = 35f;

    /// <summary>Share of each step's news of such a curve that is believed at once.</summary>
    public float CurveTrust = 0.3f;

    /// <summary>Largest change of the pitch rate per second in the air without leaning.</summary>
    public float AngularVelocitySlowingDownSpeedOnAir = 14f;

    /// <summary>Lowers a front wheel that gas alone has lifted. A lean switches it off, so wheelies remain the rider's choice.</summary>
    public float AntiWheelieTorque = 900f;

    /// <summary>How far a steep climb moves the drive force towards the body.</summary>
    public float WheelieHelper01 = 0.8f;
}
