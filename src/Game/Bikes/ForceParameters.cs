using Korvalo.Engine.Maths;

namespace Korvalo.Game.Bikes;

/// <summary>Drive, brakes and jump. Top speed, drive force and brakes come from the bike's stats.</summary>
public sealed class ForceParameters
{
    public float MaxSpeedKMH = 100f;
    public float MaxForce;

    /// <summary>Speed lost per second of braking, m/s².</summary>
    public float BrakingSpeed;

    /// <summary>Upward speed, m/s, that a jump gives; multiplied by the jump stat.</summary>
    public float JumpForce = 3.4f;

    /// <summary>Seconds from the press to the jump.</summary>
    public float JumpDelay = 0.5f;

    /// <summary>Share of the drive force over speed: 0.8 is the end of the plateau, 1 the top speed.</summary>
    public Curve ForceCurve = new(new CurveKey(0f, 0.25f), new CurveKey(0.8f, 0.25f), new CurveKey(1f, 0f));

    /// <summary>Lets the drive force act nearer to the body, so that gas alone doesn't loop the bike.</summary>
    public bool ShouldUseCustomForcePointHelper = true;

    /// <summary>How much nearer, 0 to 1.</summary>
    public float CustomForcePointHelperAmount01 = 0.74f;
}
