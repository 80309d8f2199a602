namespace Korvalo.Game.Bikes;

/// <summary>Torques in N·m. The first five torques come from the bike's stats.</summary>
public sealed class TorqueParameters
{
    public float FlipTorqueOnAir;
    public float FlipForwardTorqueOnGround;
    public float FlipBackwardTorqueOnGround;
    public float BrakingTorque;

    /// <summary>Pitch rate, rad/s, at which the doubled ground flip has faded to its plain strength.</summary>
    public float AngularVelocityLimitOnGroundToStillApplyTorque = 1f;

    /// <summary>Speed, km/h, from which the brakes pull the nose down with full strength.</summary>
    public float MaxBrakeTorqueSpeedKMH = 200f;

    /// <summary>Extra strength of a lean that stops or turns round a running flip.</summary>
    public float AirTorqueInReverseDirectionFactor = 1.5f;
}
