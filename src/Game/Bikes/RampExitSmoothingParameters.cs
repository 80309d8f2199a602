namespace Korvalo.Game.Bikes;

/// <summary>Keeps a bike that leaves a curved ramp from being thrown over. Off unless a bike asks for it.</summary>
public sealed class RampExitSmoothingParameters
{
    public bool SkipRampSmoothing = true;
    public bool AddAlsoTorque;
    public bool DontAddForceToRearWheelWhenExitingRamp;
    public bool KillAngularVelocityOneFrameAfterRampExit = true;
    public float TorqueFactor = 1f;

    /// <summary>m/s</summary>
    public float MinSpeed = 10f;

    public int FrameCountRequiredForDetectingRampExit = 5;
    public float MinSuspensionCompressing = 0.15f;
}
