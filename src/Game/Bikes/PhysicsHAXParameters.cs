namespace Korvalo.Game.Bikes;

/// <summary>Helps that keep the bike rideable. Rates in rad/s, torques in N·m.</summary>
public sealed class PhysicsHAXParameters
{
    public float MaxAngularVelocityOnGround = 1.5f;
    public float MaxAngularVelocityOnGroundFlipping = 1.5f;

    /// <summary>Degrees off the ground at which a rider who only leans balances the bike.</summary>
    public float HighestLean = 40f;

    /// <summary>Degrees before that within which the lean grows weaker.</summary>
    public float LeanFade = 20f;

    /// <summary>Seconds that the rider looks ahead while balancing.</summary>
    public float LeanForesight = 0.2f;

    /// <summary>Degrees beyond which there is no balance any more: the bike falls over unless the rider leans the other way.</summary>
    public float LastBalance = 55f;

    /// <summary>Share of its strength that a lean backwards keeps under gas, wherever the bike is.</summary>
    public float LeanLeftUnderGas01 = 0.5f;

    /// <summary>Share of the pitch rate that a nose loses on its way up to a high wheelie, so that there is time to catch it.</summary>
    public float WheelieCalm01 = 0.5f;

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

    /// <summary>Share of its speed that a bike loses per second in the air. On the ground its body's own drag counts.</summary>
    public float DragInAir = 0.01f;

    /// <summary>Metres per second squared that it falls faster than other things, so that flights stay short although they keep their speed.</summary>
    public float ExtraFall = 4f;

    /// <summary>Degrees off the ground up to which a bike lands well, and from which on no landing is worse.</summary>
    public float StraightLanding = 20f;

    public float WorstLanding = 50f;

    /// <summary>Metres per second into the ground that throw the rider off when he lands well, and when he lands as badly as can be.</summary>
    public float HardestStraightLanding = 23f;

    public float HardestCrookedLanding = 4.5f;

    /// <summary>Share of those up to which a landing costs nothing.</summary>
    public float FreeLanding01 = 0.45f;

    /// <summary>Share of its speed that a bike loses in a landing that is just survived.</summary>
    public float LandingLoss01 = 0.4f;

    /// <summary>Rocks the bike after such a landing.</summary>
    public float WobbleTorque = 900f;

    /// <summary>Metres per second that a rider may lose at once at a wall before he goes over the bars.</summary>
    public float HardestStop = 15f;
}
