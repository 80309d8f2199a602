namespace Korvalo.Game.Bikes;

/// <summary>Why the rider died.</summary>
public enum FailReason
{
    Unknown = 0,
    Killzone = 1,
    Explosion = 2,
    Hazard = 3,
    Custom = 4,
    TooSlowForTiltedRamp = 5,
}
