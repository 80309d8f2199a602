using Korvalo.Engine.Diagnostics;
using Korvalo.Game.Cameras;
using Korvalo.Game.Data;

namespace Korvalo.Game.Levels.Air;

public static partial class WeatherController
{
    /// <summary>A weather. It changes at once, without anything between.</summary>
    /// <param name="intensity">How quickly it falls or drifts; 1 is normal.</param>
    /// <param name="prewarm">It is there at once, as if it had gone on for a while.</param>
    public sealed class WeatherData(Weather weather, float intensity, float lerpTime = 0f, bool prewarm = true) : ZoneController.ZoneData(lerpTime)
    {
        public Weather Weather = weather;

        public float Intensity = intensity;

        public bool Prewarm = prewarm;

        public override void LerpStarted()
        {
        }

        public override void LerpToOtherZone(ZoneController.ZoneData otherZone, float lerp01) => (otherZone as WeatherData)?.SetAsUsedValues();

        public override void SetAsUsedValues() => Callbacks.Raise(CameraEvents.WeatherChanged, this);
    }
}
