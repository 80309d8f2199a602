using Korvalo.Game.Data;

namespace Korvalo.Game.Scenery;

public static partial class WeatherController
{
    /// <param name="intensity">How quickly it falls or drifts; 1 is normal.</param>
    /// <param name="prewarm">It is there at once, as if it had gone on for a while.</param>
    public sealed partial class WeatherData(Weather weather, float intensity, float lerpTime = 0f, bool prewarm = true)
    {
        public Weather Weather = weather;

        public float Intensity = intensity;

        /// <summary>In seconds.</summary>
        public float LerpTime = lerpTime;

        public bool Prewarm = prewarm;
    }
}
