namespace Korvalo.Game.Cameras.Garage;

/// <summary>Turns a camera in the garage. A drag may begin anywhere beside the interface.</summary>
public sealed class OneAxisGarageCameraHandler : OneAxisCamera
{
    private const float LeastSpeed = 0.001f;

    public bool useCameraLimitAngles = true;

    private protected override bool HasLimits => useCameraLimitAngles;

    protected override void OnFrame()
    {
        if (TurnByHand()) return;
        if (returnToOriginalSpot) RotateCameraBackToOriginalRotation();
        else if (MathF.Abs(AutoRotatingSpeed) > LeastSpeed) RotateCamera(AutoRotatingSpeed * World.Clock.FrameTime, 0f);
    }
}
