using System.Collections;
using Korvalo.Engine.Cameras;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Cameras;

/// <content>Shakes whichever camera is live.</content>
public sealed partial class CameraController
{
    /// <summary>The strength of a shake of 1.</summary>
    public float ShakeIntensityMax = 10f;

    /// <summary>In seconds, where nothing else is asked for.</summary>
    public float ShakeDuration = 0.1f;

    /// <param name="time">In seconds; below 0 for the usual time.</param>
    public void ShakeCamera(float intensity, float time = -1f)
    {
        if (_brain.LiveCamera?.Noise is { } noise && Object.IsActive) StartRoutine(Shake(noise, intensity, time < 0f ? ShakeDuration : time));
    }

    /// <param name="intensity01">0 is none, 1 the strongest.</param>
    public void ShakeCamera01(float intensity01, float time = -1f) => ShakeCamera(intensity01 * ShakeIntensityMax, time);

    private static IEnumerator Shake(CameraNoise noise, float intensity, float time)
    {
        try
        {
            noise.Gain = intensity;
            yield return Wait.GameSeconds(time);
        }
        finally
        {
            // A new bike ends all routines at once.
            noise.Gain = 0f;
        }
    }
}
